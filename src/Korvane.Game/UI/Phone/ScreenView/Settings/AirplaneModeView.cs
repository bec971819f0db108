/*
 * Shows one switch with a text for its state, and publishes AirModeChanged when the player flips
 * it. Initialize only stores the mediator and the state; Show puts that state on the switch and
 * the labels, so Initialize has to come first. The field _isOn follows the switch, so a page that
 * is hidden and shown again keeps the player's last choice.
 */
using Korvane.Game.Infrastructure;
using Korvane.Game.Meta.Phone.States;
using Korvane.Game.UI.Buttons;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView.Settings;

/// <summary>No calls and no messages, in either direction.</summary>
public sealed class AirplaneModeView : BaseSubView, ISettingsView
{
    private readonly SwitcherButton _modeSwitcher = new() { SwitchDuration = 0.2f };
    private readonly Label _state = new("_phoneFlightOff", TextRole.Strong), _hint = new("_phoneFlightOffHint", TextRole.Caption) { Wraps = true };
    private Mediator _mediator = null!; // given before it is shown
    private bool _isOn;

    public AirplaneModeView()
    {
        Add(new Row(gap: 14, padding: 18) { new Column(gap: 3) { _state, _hint }.Growing(), _modeSwitcher }.Painted(PhoneLooks.Card).At(Place.TopEdge()));
        _modeSwitcher.StateSwitched += OnModeStateSwitched;
    }

    public void Initialize(Mediator mediator, SettingsData data) => (_mediator, _isOn) = (mediator, data.AirModeIsOn);

    public override void Show()
    {
        base.Show();
        _modeSwitcher.Initialize(_isOn);
        ShowState();
    }

    private void OnModeStateSwitched(bool isEnabled)
    {
        // Stored first, as ShowState reads the field. The texts change at once, without waiting
        // for an answer to the message.
        _isOn = isEnabled;
        ShowState();
        _mediator.Publish(new AirModeChanged(isEnabled));
    }

    private void ShowState()
    {
        _state.SetKey(_isOn ? "_phoneFlightOn" : "_phoneFlightOff");
        _hint.SetKey(_isOn ? "_phoneFlightOnHint" : "_phoneFlightOffHint");
    }
}
