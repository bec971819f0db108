/*
 * Ties a motorcycle's parts together: the controller that drives it, the input sync, the lights,
 * the sounds and the crash watch. OnModelReady does the wiring once the model stands; from then on
 * the controller gets fixed updates, and BatchedUpdate hands the regular work to the parts. Engine
 * changes come from NetworkVehicle and seat changes from NetworkSeats, and both end in the
 * controller. A crash goes the other way, from CrashBehaviour out through Crashed.
 */
using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Moto.CustomMoto;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Seat;
using Korvane.Game.Core.Vehicle.Sound;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.Update;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle;

public sealed class Motorcycle : BaseVehicle, ICrashable
{
    private const float MostRise = 2, MostSpin = 6; // metres and radians a second, with nobody on it

    private IAudioService _audio = null!; // comes by injection
    private CarInputManager _input = null!;
    private MotoSound? _motoSound; // both are null until the model stands
    private CrashBehaviour? _crashBehaviour;

    public BaseMotoController Controller => field ??= Object.Get<BaseMotoController>();
    public VehicleInputSync MotoNetwork => field ??= Object.Get<VehicleInputSync>();
    public VehicleLightsInputController Lights => field ??= Object.Get<VehicleLightsInputController>();

    /// <summary>Whoever leaves it faster than this, in km/h, lets it crash.</summary>
    public float DismountCrashSpeedKph { get; init; } = 10;

    public event Action<Vector3>? Crashed;

    public void Construct(IAudioService audio, CarInputManager input) => (_audio, _input) = (audio, input);

    /// <summary>
    /// Taking control away also parks the controller, and lets the motorcycle crash if this machine
    /// has authority and it is still too fast. At the default limit a speed of 10 only parks it,
    /// while 10.1 crashes it.
    /// </summary>
    public override void SetCanControl(bool canControl)
    {
        Controller.CanControl = canControl;
        Lights.SetCanControl(canControl);
        if (canControl)
            return;

        Controller.SetParkInput();
        if (MotoNetwork.HasAuthority && Controller.Speed > DismountCrashSpeedKph)
            Controller.CrashOnDismount();
    }

    public override void TurnLight() => Lights.TurnLight();
    public override void TurnHazard() => Lights.TurnHazard();

    public override void SetSink(bool isActive)
    {
        base.SetSink(isActive);
        Controller.SetSink(isActive);
    }

    /// <summary>The rider has fallen off.</summary>
    public void Crash() => Controller.IsCrashed = true;

    /// <summary>Somebody gets on.</summary>
    public void DisableIsCrashed() => Controller.ResetCrashState();

    public override void EnableInteriorSounds() => _motoSound?.EnableInteriorSounds();
    public override void DisableInteriorSounds() => _motoSound?.DisableInteriorSounds();

    public override void BatchedUpdate()
    {
        // The limits come first, so the sync and the controller work with the speeds that StayLow
        // has left.
        StayLow();
        MotoNetwork.BatchedUpdate();
        Controller.BatchedUpdate();
        _motoSound?.BatchedUpdate();
        base.BatchedUpdate();
    }

    protected override void OnModelReady()
    {
        var model = Object.FindInChildren<MotoModel>() ?? throw new InvalidDataException("The model is no motorcycle");
        Controller.InputManager = _input;
        model.Setup(this);
        Controller.Initialize();
        Controller.IgnoreBodyCollisions([.. Rigidbody.Colliders]);
        Object.Get<NetworkImpartialMotoModel>().ApplyControlData();
        // EngineStateChanged tells only of changes, so the state that the engine has by now is
        // copied by hand.
        Controller.IsEngineRunning = NetworkVehicle.IsEngineRunning;
        _crashBehaviour = new CrashBehaviour(Controller, model.Crash);
        _crashBehaviour.Crashed += velocity => Crashed?.Invoke(velocity);
        if (Model.SoundConfig is { } sounds)
            _motoSound = new MotoSound(_audio, this, sounds);
        else
            Log.Warning($"Model {Model.ModelId} has no sounds, the motorcycle rides in silence");
        // Stands after Initialize, so no fixed step reaches a controller that isn't set up.
        // OnStopClient takes it out again.
        UpdateService.AddFixedUpdatable(Controller);
        NetworkSeats.Changed += OnSeatStateChanged;
    }

    protected override void OnStopClient()
    {
        base.OnStopClient();
        UpdateService?.RemoveFixedUpdatable(Controller);
    }

    protected override void OnEnabled() => NetworkVehicle.EngineStateChanged += TurnEngine;
    protected override void OnDisabled() => NetworkVehicle.EngineStateChanged -= TurnEngine;

    protected override void OnDestroyed()
    {
        _motoSound?.Dispose();
        _crashBehaviour?.Dispose();
    }

    /// <summary>One that nobody rides tumbles along the road when it is hit, and not over the houses.</summary>
    private void StayLow()
    {
        if (NetworkSeats.SeatsSyncData.Count > 0 || Rigidbody.IsAsleep || Rigidbody.IsKinematic)
            return;

        var (velocity, spin) = (Rigidbody.Velocity, Rigidbody.AngularVelocity);
        // Only the climb is cut: (5, 4, 0) becomes (5, 2, 0), while a fall keeps its speed.
        if (velocity.Y > MostRise)
            Rigidbody.Velocity = velocity with { Y = MostRise };
        // Squares are compared, and the axis of the spin is kept: (0, 8, 0) gives 64 against 36
        // and becomes (0, 6, 0). Whatever gets past this check is longer than 6, so Normalize
        // isn't given a zero vector.
        if (spin.LengthSquared() > MostSpin * MostSpin)
            Rigidbody.AngularVelocity = Vector3.Normalize(spin) * MostSpin;
    }

    private void TurnEngine(bool isRunning) => Controller.IsEngineRunning = isRunning;

    private void OnSeatStateChanged(EVehicleSeatState state, IVehicleSeat seat, uint playerNetId)
    {
        // The pattern joins both states before the && applies, so either one resets only a
        // motorcycle that has crashed or whose up axis is more than 60 degrees off the vertical
        // (cosine below 0.5). The other branch needs the driver's seat to be left above the speed
        // limit.
        if (state is EVehicleSeatState.GetIn or EVehicleSeatState.GotIn && (Controller.IsCrashed || Rigidbody.Up.Y < 0.5f))
            DisableIsCrashed();
        else if (state is EVehicleSeatState.None or EVehicleSeatState.GotOut && seat.IsDriver
            && Controller.Speed > DismountCrashSpeedKph)
            Controller.CrashOnDismount();
    }
}
