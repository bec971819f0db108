using Korvane.Game.Core.RadialMenu;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.UI.RadialMenu;

/// <summary>Shows a ring. What it is told about buttons holds until the next ring, also while the screen is still on its way.</summary>
public interface IRadialMenuPresenter
{
    event Action? BackRequested;

    /// <summary>With the id of the button.</summary>
    event Action<int>? ButtonClicked;

    /// <summary>In place of the ring that is shown.</summary>
    /// <param name="about">Whom it concerns; empty for the player's own ring and for things.</param>
    void LoadMenu(ButtonViewData[] buttons, string about);

    void UnloadMenu();

    /// <summary>It is seen, but can't be pressed.</summary>
    void DeactivateViewButton(int id);

    void SetButtonAlternativeState(int id, bool isAlternative);
}

public sealed class RadialMenuPresenter(IViewService views)
    : Presenter<RadialMenuView>(views.GetViewProvider<RadialMenuViewProvider>()), IRadialMenuPresenter
{
    private readonly HashSet<int> _deactivatedButtons = [];
    private readonly Dictionary<int, bool> _alternativeButtons = [];
    private ButtonViewData[] _buttons = [];
    private string _about = "";

    public event Action? BackRequested;
    public event Action<int>? ButtonClicked;

    public void LoadMenu(ButtonViewData[] buttons, string about)
    {
        _deactivatedButtons.Clear();
        _alternativeButtons.Clear();
        (_buttons, _about) = (buttons, about);
        View?.Initialize(buttons, about);
        Screen.Show();
    }

    public void UnloadMenu() => Screen.Hide();

    public void DeactivateViewButton(int id)
    {
        _deactivatedButtons.Add(id);
        View?.DeactivateButton(id);
    }

    public void SetButtonAlternativeState(int id, bool isAlternative)
    {
        _alternativeButtons[id] = isAlternative;
        View?.SetButtonAlternativeState(id, isAlternative);
    }

    protected override void Attach(RadialMenuView view)
    {
        view.Initialize(_buttons, _about);
        foreach (var id in _deactivatedButtons)
            view.DeactivateButton(id);
        foreach (var (id, isAlternative) in _alternativeButtons)
            view.SetButtonAlternativeState(id, isAlternative);
        view.ButtonClicked += OnButtonClicked;
        view.BackClicked += OnBackClicked;
    }

    protected override void Detach(RadialMenuView view)
    {
        view.ButtonClicked -= OnButtonClicked;
        view.BackClicked -= OnBackClicked;
    }

    private void OnButtonClicked(int id) => ButtonClicked?.Invoke(id);
    private void OnBackClicked() => BackRequested?.Invoke();
}
