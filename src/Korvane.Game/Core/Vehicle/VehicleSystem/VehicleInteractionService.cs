/*
 * Turns the local player's wish to enter or leave a vehicle into server requests, and starts the
 * fitting step of the state machine when the answer agrees. Follow connects everything once the
 * player has spawned; until then requests are ignored. GetIn stores the vehicle, the granted
 * answer adds the seat, and the steps read both from here. Update carries out a wish that the
 * player's current action has held up. Seating forced by the server needs no request and goes
 * straight to GotInState.
 */
using System.Diagnostics.CodeAnalysis;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Triggers.TriggerDetection;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Seat;
using Korvane.Game.Core.Vehicle.VehicleSystem.States;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.EmptySpaceFinder;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.StateMachine;
using Korvane.Game.UI.Notification;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;
using VehicleAction = Korvane.Game.Core.Player.Actions.VehicleState;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>Asks the server for seats and ways out, and starts the steps there when it agrees.</summary>
public sealed class VehicleInteractionService(
    GameConfig<VehicleInteractionServiceConfig> config, ILocalPlayerProvider players, ICameraService camera,
    EmptySpaceFinder spaces, NetworkClient client, FrameTasks tasks, INotificationService notices)
    : IVehicleInteractionService, IScopeStart, IUpdate, IDisposable
{
    private INetworkVehicleInteractionProvider? _network; // the three are null before the spawn
    private VehicleInteractionStateMachine? _steps;
    private ITriggersHandler? _vehiclesNear;
    private CancellationTokenSource? _forcedWait; // for a vehicle that has not appeared yet
    private (bool IsDriver, double Until)? _wish; // of somebody who still swings a fist or lands from a jump

    public event Action? Entered;
    public event Action? Exited;
    public event Action<IState>? StateChanged;

    /// <summary>
    /// Written by GotInState and GotOutState, so it stays true while the player climbs out and
    /// turns false only on foot.
    /// </summary>
    public bool InVehicle { get; internal set; }
    public bool IsInTransition => _steps is { IsOnFoot: false, IsSeated: false };
    /// <summary>
    /// Already set when a request goes out, and kept after getting out, as is Seat. A value here
    /// does not mean that the player sits in it; InVehicle tells that.
    /// </summary>
    public IVehicle? Vehicle { get; private set; }
    public IVehicleSeat? Seat { get; private set; }

    private IPlayer Player => _steps!.Player;

    public void OnScopeStart() => players.GetPlayerOnSpawned(Follow);

    public void Dispose()
    {
        _forcedWait = _forcedWait.CancelToNull();
        // Without a spawned player nothing was subscribed, so there is nothing to undo.
        if (_steps is null)
            return;

        LetGo();
        _steps.StateChanged -= OnStateChanged;
        _network!.GetInResponseReceived -= OnGetInAnswered;
        _network.GetOutResponseReceived -= OnGetOutAnswered;
        _network.ForcedGotInReceived -= OnForcedGotIn;
        _network.ForcedGotOutReceived -= OnForcedGotOut;
        _steps = null;
    }

    public void Update(float delta)
    {
        if (_wish is not { } wish)
            return;

        if (CanSit())
        {
            // Starts over rather than resuming: the nearest vehicle and the permission are looked
            // up again, as both may have changed during the wait.
            GetIn(wish.IsDriver);
        }
        else if (Host.Current.Time.RealTime > wish.Until)
        {
            _wish = null;
            TellNo();
        }
    }

    public void GetIn(bool isDriver)
    {
        // Each call drops the waiting wish, even one that returns early, so at most one is
        // pending.
        _wish = null;
        if (InVehicle || _steps is not { IsOnFoot: true } || FindNearest() is not { } vehicle)
            return;

        if (!Player.Possibility.HasPossibility(EPossibility.VehicleGetIn))
        {
            TellNo();
            return;
        }

        if (!CanSit())
        {
            // With 2.5 seconds, a wish made at time 100 is tried on each update until 102.5 has
            // passed; then it is dropped and the player is told no.
            _wish = (isDriver, Host.Current.Time.RealTime + config.Value.WishSeconds);
            return;
        }

        // Stored before the answer so that TryFindGrantedSeat can compare the two; a later request
        // for another vehicle thereby makes the earlier answer stale.
        Vehicle = vehicle;
        // A passenger names only the vehicle and learns the seat from the answer, while a driver
        // asks for one particular seat. Without a driver seat nothing is sent.
        if (!isDriver)
            _network!.RequestGetInNearest(vehicle.NetworkVehicle.NetId);
        else if (vehicle.NetworkSeats.DriverSeat is { } seat)
            _network!.RequestGetInTarget(vehicle.NetworkVehicle.NetId, seat.Index);
    }

    public void GetOut()
    {
        // InVehicle is still true during the way out, so IsSeated is what stops a second request
        // then. The steps begin only in OnGetOutAnswered.
        if (InVehicle && _steps is { IsSeated: true } && Player.Possibility.HasPossibility(EPossibility.VehicleGetOut))
            _network!.RequestGetOut(Vehicle!.NetworkVehicle.NetId);
    }

    /// <summary>
    /// Cuts short whatever step is running and puts the player on foot where the body is. Take
    /// hooks it to the vehicle's destruction, and a forced exit calls it too.
    /// </summary>
    public void BreakInteraction()
    {
        if (_steps is { IsOnFoot: false } && !Player.Transform.Object.IsDestroyed && client.IsActive) // or all is being put away
            _steps.Enter<GotOutState>();
    }

    public void TurnEngine()
    {
        if (InVehicle)
            _network!.SendTurnEngine();
    }

    public void RequestBanish(IPlayer passenger)
    {
        if (InVehicle && Seat is { IsDriver: true } && Vehicle!.NetworkSeats.ContainsPlayer(passenger))
            _network!.RequestBanish(passenger);
    }

    public void RequestPutOutHandcuffed(uint vehicleNetId, uint targetNetId) =>
        _network?.RequestPutOutHandcuffed(vehicleNetId, targetNetId);

    public bool ContainsHandcuffed(IVehicle vehicle, out List<IPlayer> handcuffed)
    {
        // Copied into a list, so later changes of seats do not alter it; it is empty, not null,
        // when the result is false.
        handcuffed = [.. vehicle.NetworkSeats.GetAllPlayers().Where(player => player.SyncDataFromServer.IsHandcuffed)];
        return handcuffed.Count > 0;
    }

    internal void ReportEntered() => Entered?.Invoke();
    internal void ReportExited() => Exited?.Invoke();

    internal void EnableCamera()
    {
        // GetInState and GotInState both call this. The check spares the second call a new switch,
        // while the tagging below happens each time.
        if (camera.CurrentCameraType != ECameraType.Car)
        {
            camera.SetFollowTarget(ECameraType.Car, Vehicle!.CameraFollow.Transform);
            camera.SetOrbit(ECameraType.Car, Vehicle.Model.CameraConfig?.Orbit ?? VehicleCameraConfig.DefaultLightOrbit);
            if (Seat!.IsDriver)
                camera.SetVehicleStateListener(Vehicle.StateListener);
            camera.SwitchTo(ECameraType.Car);
        }

        TagVehicle();
    }

    internal void DisableCamera()
    {
        SwitchCameraToPlayer();
        UntagVehicle();
    }

    internal void SwitchCameraToPlayer()
    {
        if (camera.CurrentCameraType != ECameraType.Car)
            return;

        camera.SwitchTo(ECameraType.Player);
        camera.ClearVehicleStateListener();
        // Points the car camera back at the player, so that it does not go on following a vehicle
        // that may be destroyed.
        camera.SetFollowTarget(ECameraType.Car, Player.CameraTarget);
    }

    internal void TagVehicle() => Vehicle?.SetColliderTag("Player");
    internal void UntagVehicle() => Vehicle?.SetColliderTag("Untagged");

    /// <summary>The vehicle may vanish without taking the player along.</summary>
    internal void LetGo()
    {
        // Can be repeated, as when Dispose follows GotOutState: the tag is set to the same value
        // and removing an absent handler does nothing.
        UntagVehicle();
        Vehicle?.Destroying -= BreakInteraction;
    }

    private void Follow(IPlayer player)
    {
        _vehiclesNear = player.LocalSystems.Get<ITriggerDetector>()!.GetHandler(typeof(VehicleTriggerMarker));
        _network = player.NetworkProviders.Get<INetworkVehicleInteractionProvider>()!;
        _network.GetInResponseReceived += OnGetInAnswered;
        _network.GetOutResponseReceived += OnGetOutAnswered;
        _network.ForcedGotInReceived += OnForcedGotIn;
        _network.ForcedGotOutReceived += OnForcedGotOut;
        _steps = new VehicleInteractionStateMachine(config.Value, this, player);
        _steps.StateChanged += OnStateChanged;
    }

    private void TellNo() => notices.AddNotification(new NotificationData(ENotificationType.Warning, "_notAllowed", isLocalized: true));

    private void OnStateChanged(IState state) => StateChanged?.Invoke(state);

    private bool CanSit() => Player.ActionStateMachine!.CanEnter<VehicleAction>();

    /// <summary>
    /// Of those that stand, before any that drives past: that one would carry off whoever means the one behind it. Their sides count:
    /// before the door of a lorry the middle of the next car may be nearer than its own.
    /// </summary>
    private IVehicle? FindNearest() => _vehiclesNear!.DetectedTriggers.Select(static marker => ((VehicleTriggerMarker)marker).Vehicle).OfType<IVehicle>()
        .OrderBy(vehicle => vehicle.IsInitialized && MathF.Abs(vehicle.StateListener.Speed) > config.Value.FallOutThresholdSpeed)
        .ThenBy(vehicle => vehicle.BoxBounds.MetresTo(Player.Position)).FirstOrDefault();

    private void OnGetInAnswered(bool isSuccess, uint vehicleNetId, int seatIndex)
    {
        // An answer that arrives when the player is already boarding or seated is dropped, so it
        // cannot restart the steps.
        if (!isSuccess || !_steps!.IsOnFoot)
            return;

        if (!TryFindGrantedSeat(vehicleNetId, seatIndex, out var seat))
        {
            // The server has granted a seat that cannot be used here, so reporting GotOut gives it
            // up again.
            _network!.SendInteraction(EVehicleSeatState.GotOut); // somebody else may have it
            return;
        }

        Take(Vehicle!, seat);
        // A fallen motorcycle is mounted without boarding steps, and its crashed state is ended
        // before the player is seated.
        if (Vehicle is Motorcycle { Controller.IsCrashed: true } fallen)
        {
            fallen.DisableIsCrashed();
            _steps.Enter<GotInState>();
        }
        else if (FindWayIn(seat) is { } point)
        {
            // The boarding steps need the vehicle action to be running already; the direct ways
            // into GotInState leave that to its Enter.
            Player.ActionStateMachine!.Enter<VehicleAction>();
            // Only a door that exists, is whole and is not yet wide open needs the opening step.
            if (seat.Door is null or { IsWideOpened: true } or { IsBroken: true })
                _steps.Enter<GetInState, BoardingKeyPoint>(point);
            else
                _steps.Enter<OpenDoorState, BoardingKeyPoint>(point);
        }
        else
        {
            // With the way in blocked, the player is seated without any animation instead of being
            // refused.
            _steps.Enter<GotInState>();
        }
    }

    private bool TryFindGrantedSeat(uint vehicleNetId, int seatIndex, [NotNullWhen(true)] out IVehicleSeat? seat)
    {
        seat = null;
        // Checks again what may have changed since the request. If vehicle 7 was asked for last,
        // an answer for 9 fails here. The right is checked last because it depends on whether the
        // granted seat is the driver's.
        return Vehicle is { } vehicle && vehicle.NetworkVehicle.NetId == vehicleNetId
            && vehicle.NetworkSeats.TryGetSeat(seatIndex, out seat) && CanSit() && Player.Possibility.HasPossibility(
                seat.IsDriver ? EPossibility.VehicleDriver : EPossibility.VehiclePassenger);
    }

    private void Take(IVehicle vehicle, IVehicleSeat seat)
    {
        (Vehicle, Seat) = (vehicle, seat);
        // LetGo removes this handler, and GotOutState turns the collision back on.
        vehicle.Destroying += BreakInteraction;
        Player.ToggleVehicleCollision(false);
    }

    /// <summary>Null when something or somebody is in the way.</summary>
    private BoardingKeyPoint? FindWayIn(IVehicleSeat seat) =>
        !Vehicle!.NetworkSeats.IsBehindSomebody(seat) && seat.TryGetKeyPoint(seat.GetSitSide(Player.Position), out var point)
        && point.IsSpaceEmpty(seat.Transform, Player.ColliderData, Vehicle.Transform.Object, Player.Transform.Object)
            ? point : null;

    private void OnGetOutAnswered(bool isSuccess, uint vehicleNetId)
    {
        if (!isSuccess || _steps is not { IsSeated: true } || Vehicle!.NetworkVehicle.NetId != vehicleNetId)
            return;

        // Tries the gentlest way first. With a threshold of 10, a speed of 25 means a fall, while
        // exactly 10 still allows climbing out. Then come a free boarding point, a free place near
        // the seat, where a zero vector means none was found, and the fall as last resort.
        if (Vehicle.StateListener.Speed > config.Value.FallOutThresholdSpeed)
            _steps.Enter<FallOutState>();
        else if (Seat!.TryGetEmptyPoint(Player.ColliderData, Player.Transform.Object, out var point))
            _steps.Enter<GetOutState, BoardingKeyPoint>(point);
        else if (spaces.SpiralPass(Seat.Transform.Position, Player.ColliderData) is var place && place != Vector3.Zero)
            _steps.Enter<GotOutState, Vector3>(place);
        else
            _steps.Enter<FallOutState>();
    }

    private void OnForcedGotIn(uint vehicleNetId, int seatIndex)
    {
        // Cancels an earlier wait, so that only the latest forced seat is taken.
        _forcedWait = _forcedWait.CancelToNew();
        tasks.Detach(SitDownWhenThereAsync(vehicleNetId, seatIndex, _forcedWait.Token));
    }

    private void OnForcedGotOut()
    {
        // Cancelled first, or a wait still running could seat the player again after being put
        // out.
        _forcedWait = _forcedWait.CancelToNull();
        BreakInteraction();
    }

    /// <summary>The vehicle may appear on this client only after the player has been put into it.</summary>
    private async Task SitDownWhenThereAsync(uint vehicleNetId, int seatIndex, CancellationToken token)
    {
        // Looks the vehicle up afresh on each call, because it may appear or vanish between two
        // checks.
        IVehicle? Find() => client.Objects.GetValueOrDefault(vehicleNetId)?.Object.Find<IVehicle>();

        var end = Host.Current.Time.ScaledTime + config.Value.ForcedVehicleTimeout;
        await tasks.Until(() => Find() is { IsInitialized: true } || Host.Current.Time.ScaledTime > end, token: token);
        // The wait also ends on timeout, so its end alone does not prove that the vehicle is
        // there.
        if (Find() is not { IsInitialized: true } vehicle)
        {
            Log.Warning($"Vehicle {vehicleNetId}, which the server has put the player into, never appeared");
            return;
        }

        if (!vehicle.NetworkSeats.TryGetSeat(seatIndex, out var seat))
            return;

        if (!_steps!.IsOnFoot)
        {
            _steps.Forget(); // the old seat is left on the old vehicle
            // Has to come before Take, which overwrites Vehicle; afterwards the handler and the
            // tag would remain on the old one.
            LetGo();
        }

        Take(vehicle, seat);
        (vehicle as Motorcycle)?.DisableIsCrashed();
        // No boarding point or animation is involved: GotInState attaches the player to the seat
        // and reports it to the server.
        _steps.Enter<GotInState>();
    }
}
