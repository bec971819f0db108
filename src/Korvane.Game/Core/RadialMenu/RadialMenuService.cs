using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI;
using Korvane.Game.UI.RadialMenu;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Interface;

namespace Korvane.Game.Core.RadialMenu;

/// <summary>Rings of things to do: one for the player, others about whatever is selected. A ring may lead to the next.</summary>
public sealed class RadialMenuService(
    IViewService views, IInputService input, InterfaceSystem screens, TriggerInteractionService triggers,
    DefaultRadialMenuButtonsHandler defaultMenu)
    : Presenter<RadialMenuView>(views.GetViewProvider<RadialMenuViewProvider>())
{
    private readonly Stack<BaseRadialMenuButtonsHandler> _stack = new(); // the top is on the screen
    private IReadOnlyList<ButtonViewData> _buttons = [];
    private ISharedInputMap? _sharedInputMap; // a map may be missing, like the next one
    private IUIInputMap? _uiInputMap;

    public bool IsOpen => _stack.Count > 0;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        if (input.TryGetInputMap(out _sharedInputMap))
            _sharedInputMap.RadialMenuPerformed += OnRadialMenuPerformed;
        if (input.TryGetInputMap(out _uiInputMap))
            _uiInputMap.CancelPerformed += OnCancel;
    }

    public override void Dispose()
    {
        _sharedInputMap?.RadialMenuPerformed -= OnRadialMenuPerformed;
        _uiInputMap?.CancelPerformed -= OnCancel;
        UnloadMenu();
        base.Dispose();
    }

    /// <summary>Replaces whatever ring is open.</summary>
    public void ShowMenu(BaseRadialMenuButtonsHandler menu)
    {
        CloseTop();
        _stack.Clear();
        OpenTop(menu);
    }

    /// <summary>The player can step back from it to the ring before.</summary>
    public void ShowSubMenu(BaseRadialMenuButtonsHandler menu)
    {
        CloseTop();
        OpenTop(menu);
    }

    public void UnloadMenu()
    {
        CloseTop();
        _stack.Clear();
        Screen.Hide();
    }

    /// <summary>Says which ring the special key opens at markers of exactly this class. The same key closes it.</summary>
    public void AddSpecialInteractionHandler<TMarker>(Action<TMarker> open) where TMarker : class, ITriggerMarker =>
        triggers.AddInteractionHandler<TMarker>(EInteractionController.Special, marker =>
        {
            if (IsOpen)
                UnloadMenu();
            else
                open((TMarker)marker);
        });

    protected override void Attach(RadialMenuView view)
    {
        view.ButtonClicked += OnButtonClicked;
        Fill();
    }

    protected override void Detach(RadialMenuView view) => view.ButtonClicked -= OnButtonClicked;

    private void OnRadialMenuPerformed()
    {
        if (IsOpen)
            UnloadMenu();
        else
            ShowMenu(defaultMenu);
    }

    private void OnCancel()
    {
        if (View is { } view && screens.KeyOwner == view)
            StepBack();
    }

    private void StepBack()
    {
        if (_stack.Count > 1)
        {
            CloseTop();
            _stack.Pop();
            OpenTop(_stack.Pop());
        }
        else if (IsOpen)
        {
            UnloadMenu();
        }
    }

    private void OpenTop(BaseRadialMenuButtonsHandler menu)
    {
        _stack.Push(menu);
        menu.Changed += Fill;
        menu.HandleOpen();
        Fill();
        Screen.Show();
    }

    private void CloseTop()
    {
        if (!_stack.TryPeek(out var menu))
            return;

        menu.Changed -= Fill;
        menu.HandleClose();
    }

    private void Fill()
    {
        if (!IsOpen)
            return;

        _buttons = [.. _stack.Peek().GetButtons()];
        View?.Initialize(_buttons);
    }

    private void OnButtonClicked(int index)
    {
        var button = _buttons[index];
        if (button.SubMenu is { } next)
        {
            ShowSubMenu(next);
            return;
        }

        if (!button.KeepsOpen)
            UnloadMenu(); // first, since the action may open something itself
        button.Action?.Invoke();
    }
}
