/*
 * Ties the local player's vehicle to the interface: the boarding key, the driver's panel, and the
 * change between interactions on foot and in a seat. OnEntered and OnExited switch these over; the
 * panel is shown to a driver only. Attach fills it and subscribes to the vehicle's state listener,
 * and Detach undoes that. _listener is set between those two and steers Update: with it, speed,
 * horn and throttle are handled, without it just the visibility of the boarding button.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Triggers.TriggerDetection.InteractionButton;
using Korvane.Game.Core.Vehicle.StateListener;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.UI;

/// <summary>
/// The key for getting in and out, and the driver's panel instead of what is shown on foot. Whoever steps on the gas with
/// the engine off means to start it.
/// </summary>
public sealed class VehicleViewPresenter : Presenter<VehicleView>, IUpdate
{
    private const float WayOutSpeed = 15; // km/h; faster, the road matters more

    private readonly ILocalPlayerProvider _players;
    private readonly IVehicleInteractionService _vehicles;
    private readonly TriggerInteractionService _interactions;
    private readonly IViewService _views;
    private readonly ISharedInputMap _shared;
    private readonly IVehicleInputMap _pedals;
    private readonly CarInputManager _input;
    private InputButtonController? _boarding; // null before the spawn
    private IVehicleStateListener? _listener; // null while the panel shows no vehicle
    private BoardingButtonDisplayer? _boardingButton; // likewise
    private bool _isOnGas, _isHonking;

    public VehicleViewPresenter(ILocalPlayerProvider players, IVehicleInteractionService vehicles, IViewService views,
        IInputService input, TriggerInteractionService interactions, CarInputManager carInput)
        : base(views.GetViewProvider<VehicleDriverViewProvider>())
    {
        (_players, _vehicles, _views, _interactions, _input) = (players, vehicles, views, interactions, carInput);
        (_shared, _pedals) = (input.GetInputMap<ISharedInputMap>(), input.GetInputMap<IVehicleInputMap>());
    }

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        _vehicles.Entered += OnEntered;
        _vehicles.Exited += OnExited;
        // Follow sets _boarding as soon as there is a player; OnEntered and OnExited rely on it.
        _players.GetPlayerOnSpawned(Follow);
    }

    public override void Dispose()
    {
        _vehicles.Entered -= OnEntered;
        _vehicles.Exited -= OnExited;
        // The key is subscribed only while its button is active. Removing a handler that isn't
        // there does nothing, so no check is needed.
        _shared.BoardingPerformed -= GetInOrOut;
        base.Dispose();
    }

    public void Update(float delta)
    {
        if (_listener is null)
        {
            // Only a definite no hides the button: without a player the left side is null, and
            // null == false is false.
            _boardingButton?.IsOutOfSight = _players.Player?.Possibility.HasPossibility(_vehicles.InVehicle ? EPossibility.VehicleGetOut : EPossibility.VehicleGetIn) == false;
            return;
        }

        View!.ChangeSpeed(_listener.Speed);
        _boardingButton?.IsOutOfSight = _listener.Speed >= WayOutSpeed;
        Honk(_pedals.Horn);
        // The engine is turned only in the frame in which the pedal passes 0.1. With the engine
        // off, throttle 0, 0.05, 0.4, 0.9 calls TurnEngine once, at 0.4; a pedal held down doesn't
        // call it again until it has been released.
        var wasOnGas = _isOnGas;
        _isOnGas = _pedals.Throttle > 0.1f;
        if (_isOnGas && !wasOnGas && !_listener.IsEngineRunning)
            _vehicles.TurnEngine();
    }

    protected override void Attach(VehicleView view)
    {
        // A missing seat or vehicle fails the pattern just as a passenger's seat does, and
        // _listener stays null.
        if (_vehicles is not { Seat.IsDriver: true, Vehicle: { } vehicle })
            return;

        // Kept in a field so that Detach unsubscribes from this same object, whatever vehicle the
        // service names by then.
        _listener = vehicle.StateListener;
        _listener.EngineStateChanged += view.ChangeEngineState;
        _listener.FuelChanged += view.ChangeFuel;
        _input.StartStopEngine += _vehicles.TurnEngine;
        // The events tell changes only, so the present values are pushed once by hand.
        view.SetFuelType(vehicle.Model.FuelType);
        view.SetMaxSpeed(_listener.MaxSpeed);
        view.ChangeEngineState(_listener.IsEngineRunning);
        view.ChangeFuel(_listener.Fuel);
        if (_listener is IVehicleLightsStateListener beams)
        {
            beams.LowBeamsChanged += ShowBeams;
            beams.HighBeamsChanged += ShowBeams;
            // The argument doesn't matter: ShowBeams reads both beams from the listener, whichever
            // of them has changed.
            ShowBeams(default);
        }

        view.DisplayIndicators(_listener is IVehicleIndicatorsStateListener);
        if (_listener is not IVehicleIndicatorsStateListener indicators)
            return;

        indicators.IndicatorsStateChanged += view.ChangeIndicatorsState;
        view.ChangeIndicatorsState(indicators.IndicatorsState);
    }

    protected override void Detach(VehicleView view)
    {
        // Attach returned early, so nothing was subscribed.
        if (_listener is null)
            return;

        _listener.EngineStateChanged -= view.ChangeEngineState;
        _listener.FuelChanged -= view.ChangeFuel;
        _input.StartStopEngine -= _vehicles.TurnEngine;
        if (_listener is IVehicleLightsStateListener beams)
        {
            beams.LowBeamsChanged -= ShowBeams;
            beams.HighBeamsChanged -= ShowBeams;
        }

        if (_listener is IVehicleIndicatorsStateListener indicators)
            indicators.IndicatorsStateChanged -= view.ChangeIndicatorsState;
        // Ends a horn that is still held. If the service has no vehicle any more, only the flag is
        // reset and no command goes out.
        Honk(false);
        _listener = null;
        _boardingButton?.IsOutOfSight = false; // whoever has fallen off may want to get on again
    }

    private void ShowBeams(bool _)
    {
        // The cast and the ! hold because Attach tests for the interface before it subscribes or
        // calls this, and Detach unsubscribes before it clears _listener.
        var beams = (IVehicleLightsStateListener)_listener!;
        View!.ChangeBeams(beams.IsLowBeamsActive, beams.IsHighBeamsActive);
    }

    private void Follow(IPlayer player) => _boarding = player.LocalSystems.Get<IInputButtonBehaviour>()!
        .InitializeController(typeof(VehicleTriggerMarker), _boardingButton = new BoardingButtonDisplayer(_views, ListenToKey));

    private void ListenToKey(bool isActive)
    {
        // Removing first keeps it at one subscription. After two calls with true in a row, one
        // press would otherwise get the player in and straight out again.
        _shared.BoardingPerformed -= GetInOrOut;
        if (isActive)
            _shared.BoardingPerformed += GetInOrOut;
    }

    private void Honk(bool isHonking)
    {
        // Update calls this each frame, but only a change is sent: a horn held for 60 frames makes
        // one command with true and, on release, one with false.
        if (_isHonking == isHonking)
            return;

        _isHonking = isHonking;
        _vehicles.Vehicle?.NetworkVehicle.CmdHonk(isHonking);
    }

    /// <summary>
    /// The driver flag counts for getting in only; getting out is the same from any seat.
    /// </summary>
    private void GetInOrOut(bool isDriver)
    {
        if (_vehicles.InVehicle)
            _vehicles.GetOut();
        else
            _vehicles.GetIn(isDriver);
    }

    private void OnEntered()
    {
        _views.GetViewProvider<ActionInputViewProvider>().Hide();
        _views.GetViewProvider<RadioInputViewProvider>().Show();
        if (_vehicles.Seat!.IsDriver)
            Screen.Show();

        // The key stays, for getting out.
        var vehicle = _vehicles.Vehicle!;
        _boarding!.Handler.AddTrigger(vehicle.TriggerMarker!);
        _boarding.Disable();
        _interactions.Stop(EInteractionController.Player); // no key of a driver opens a door
        _interactions.Stop(EInteractionController.Special);
        _interactions.SetSelectedMarker(EInteractionController.Special, vehicle.TriggerMarker);
        _views.GetViewProvider<SharedInputViewProvider>().View?.ShowSeated(true);
        // The detector is set before the start, so the vehicle interactions begin with that of the
        // vehicle just entered.
        _interactions.SetDetector(EInteractionController.Vehicle, vehicle.TriggerDetector);
        _interactions.Start(EInteractionController.Vehicle);
    }

    private void OnExited()
    {
        // Those in the vehicle stop before those on foot start, the mirror of OnEntered, so the
        // two sets don't run side by side.
        _interactions.Stop(EInteractionController.Vehicle);
        _interactions.Start(EInteractionController.Special);
        _interactions.Start(EInteractionController.Player);
        _views.GetViewProvider<ActionInputViewProvider>().Show();
        _views.GetViewProvider<RadioInputViewProvider>().Hide();
        _views.GetViewProvider<SharedInputViewProvider>().View?.ShowSeated(false);
        // Passengers come through here too, though the panel wasn't shown for them.
        Screen.Hide();
        _boarding!.Enable();
    }
}
