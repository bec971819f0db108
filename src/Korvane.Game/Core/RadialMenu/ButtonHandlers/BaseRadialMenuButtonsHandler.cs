using Korvane.Game.Core.RadialMenu.StateHandlers;
using Korvane.Game.UI.RadialMenu;

namespace Korvane.Game.Core.RadialMenu.ButtonHandlers;

/// <summary>Knows what each button of one ring does. A feature adds a line to the handler of its ring, which names the service to ask.</summary>
public abstract class BaseRadialMenuButtonsHandler : IDisposable
{
    private readonly Dictionary<int, Action> _buttonActions = [];
    private readonly List<IButtonStateHandler> _buttonStateHandlers = [];
    private RingTools _tools = null!; // Initialize comes before any ring

    protected RadialMenuService Menus => _tools.Menus;
    protected IRadialMenuPresenter Presenter => _tools.Presenter;

    public void Initialize(RingTools tools)
    {
        _tools = tools;
        AddActions();
    }

    public virtual void Handle(int id) => _buttonActions.GetValueOrDefault(id)?.Invoke();

    /// <summary>The ring is on the screen, also when the player steps back to it.</summary>
    public void HandleOpen()
    {
        foreach (var state in _buttonStateHandlers)
        {
            state.HandleOpen();
            OnButtonStateChanged(state.ButtonId, state.IsAlternative());
        }

        OnHandleOpen();
    }

    public void HandleClose()
    {
        foreach (var state in _buttonStateHandlers)
            state.HandleClose();
        OnHandleClose();
    }

    public void Dispose()
    {
        foreach (var state in _buttonStateHandlers)
        {
            state.StateChanged -= OnButtonStateChanged;
            state.HandleClose();
        }
    }

    protected abstract void AddActions();

    protected virtual void OnHandleOpen()
    {
    }

    protected virtual void OnHandleClose()
    {
    }

    /// <summary>The ring stays open.</summary>
    protected void Add(Enum button, Action action) => _buttonActions[Convert.ToInt32(button, provider: null)] = action;

    /// <summary>The ring closes first, since a feature may open something itself.</summary>
    protected void Add<TService>(Enum button, Action<TService> answer) where TService : class => Add(button, () => Ask(answer));

    protected void AddSubMenu<TMenu>(Enum button) where TMenu : BaseRadialMenuButtonsHandler => Add(button, Menus.ShowSubMenu<TMenu>);

    protected void AddState(IButtonStateHandler state)
    {
        state.StateChanged += OnButtonStateChanged;
        _buttonStateHandlers.Add(state);
    }

    protected void Ask<TService>(Action<TService> answer) where TService : class
    {
        Menus.UnloadMenu();
        _tools.Ask(answer);
    }

    /// <summary>For services that open rings themselves and so can't come by the constructor.</summary>
    protected T Get<T>() where T : notnull => _tools.Factory.Resolve<T>();

    private void OnButtonStateChanged(int id, bool isAlternative) => Presenter.SetButtonAlternativeState(id, isAlternative);
}
