using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.Curtain;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Storage;

namespace Korvane.Game.UI.KeyHints;

/// <summary>
/// Teaches the keys for walking, for driving and for weapons, each set once on a machine: until all of it has been tried, or the
/// player has had time enough. The menu lists them for ever.
/// </summary>
public sealed class KeyHintsPresenter(
    IViewService views, ILocalPlayerProvider players, IVehicleInteractionService vehicles, WeaponInteractionService weapons, ICurtainService curtain,
    InputSystem input, InterfaceSystem screens, Preferences preferences) : Presenter<KeyHintsView>(views.GetViewProvider<KeyHintsViewProvider>()), IUpdate
{
    private const float LongestSeconds = 120;

    private readonly List<(KeyHint Hint, InputAction Action)> _untried = [];
    private readonly HashSet<KeyHint> _tried = []; // a ride or a weapon that comes in between teaches nobody to walk again
    private KeySet? _fitting; // null for a passenger, and for fingers, which have their buttons
    private InputAction? _tapped; // it may be up again before the frame looks
    private InputAction? _taken; // by a window that it has closed, as Escape does, until the key is up
    private float _shownSeconds;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        players.GetPlayerOnSpawned(_ => Screen.Show());
    }

    public void Update(float delta)
    {
        if (View is not { } view || curtain.IsShown)
            return;

        var fitting = input.State.Device == InputDevice.Touch ? null
            : weapons.HasWeapon ? KeySet.Armed
            : !vehicles.InVehicle ? KeySet.OnFoot
            : input["Vehicle"].Enabled || _fitting == KeySet.AtWheel ? KeySet.AtWheel
            : null;
        if (!ReferenceEquals(fitting, _fitting))
            Teach(view, _fitting = fitting);
        view.MakeRoom(input.IsTyping);
        if (_untried.Count == 0 || input.IsTyping)
            return;

        _shownSeconds += delta;
        TickWhatIsPressed(view);
        if (_untried.Count > 0 && _shownSeconds < LongestSeconds)
            return;

        preferences.Set(KeyOf(_fitting!), 1);
        Teach(view, null);
    }

    protected override void Attach(KeyHintsView view) { }

    protected override void Detach(KeyHintsView view) => Teach(view, _fitting = null);

    private static string KeyOf(KeySet keys) => $"keysLearned{keys.TitleKey}";

    private void Teach(KeyHintsView view, KeySet? keys)
    {
        if (keys is not null && preferences.Has(KeyOf(keys)))
            keys = null;

        _shownSeconds = 0;
        _untried.ForEach(entry => entry.Action.Performed -= OnPerformed);
        _untried.Clear();
        var hints = keys?.First ?? [];
        _untried.AddRange(hints.Where(hint => !_tried.Contains(hint)).SelectMany(hint => hint.Actions.Select(action => (hint, input.Find(action)))));
        _untried.ForEach(entry => entry.Action.Performed += OnPerformed);
        view.Show(keys);
        foreach (var hint in hints.Where(_tried.Contains))
            view.Tick(hint);
    }

    private void TickWhatIsPressed(KeyHintsView view)
    {
        if (_taken is { IsPressed: false })
            _taken = null;
        foreach (var (hint, action) in _untried)
        {
            if (action != _taken && (action.IsPressed || action == _tapped))
            {
                Tick(view, hint);
                return;
            }
        }
    }

    private void Tick(KeyHintsView view, KeyHint tried)
    {
        _tried.Add(tried);
        view.Tick(tried);
        foreach (var entry in _untried.FindAll(entry => entry.Hint == tried))
        {
            entry.Action.Performed -= OnPerformed;
            _untried.Remove(entry);
        }
    }

    private void OnPerformed(InputEvent press) =>
        (_tapped, _taken) = screens.KeyOwner is null ? (press.Action, null) : (_tapped, press.Action);
}
