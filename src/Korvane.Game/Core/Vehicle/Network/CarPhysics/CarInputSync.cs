/*
 * Carries a car's controls, engine state, lamps and speed from the client that has authority to
 * the others. On each BatchedUpdate a machine either copies its CarController into the synced
 * properties or writes those properties back into its own controller. The controller's IsRemote
 * and IsEngineRemote flags are set just before and decide how much of the received state is used.
 * The velocities aren't written to the body here: ReconcilingVehicleNetworkTransform reads them to
 * steer it.
 */
using Korvane.Game.Core.Vehicle.Streaming;
using Quillon.Network;
using Quillon.Physics.Vehicles;

namespace Korvane.Game.Core.Vehicle.Network.CarPhysics;

/// <summary>Lets the wheels, the lamps and the engine of a car do the same on all machines.</summary>
public sealed partial class CarInputSync : VehicleInputSync, INetworkVelocitySync
{
    private CarController _controller = null!; // both are set when the car is created on a client that shows it
    private IOwnershipStreamable _streamable = null!;

    public CarInputSync() => SyncDirection = SyncDirection.ClientToServer;

    [SyncVar(Check = nameof(CheckLever))] public partial float GasInput { get; private set; }
    [SyncVar(Check = nameof(CheckLever))] public partial float BrakeInput { get; private set; }
    [SyncVar(Check = nameof(CheckLever))] public partial float SteerInput { get; private set; }
    [SyncVar(Check = nameof(CheckLever))] public partial float HandbrakeInput { get; private set; }
    [SyncVar(Check = nameof(CheckLever))] public partial float BoostInput { get; private set; }
    [SyncVar(Check = nameof(CheckLever))] public partial float ClutchInput { get; private set; }
    [SyncVar] public partial int Gear { get; private set; }
    [SyncVar] public partial int Direction { get; private set; } = 1;
    [SyncVar] public partial bool ChangingGear { get; private set; }
    [SyncVar(Check = nameof(CheckLever))] public partial float FuelInput { get; private set; } = 1;
    [SyncVar(Check = nameof(CheckRevs))] public partial float RPM { get; private set; }
    [SyncVar] public partial bool LowBeamHeadLightsOn { get; private set; }
    [SyncVar] public partial bool HighBeamHeadLightsOn { get; private set; }
    [SyncVar] public partial Indicators IndicatorsOn { get; private set; }
    /// <summary>
    /// Bounds the speed of the path in ReconcilingVehicleNetworkTransform: with 20 m/s told and the
    /// default deviation of 5, a sample counts for 25 at most. After a jump to the target the body
    /// takes it as it is.
    /// </summary>
    [SyncVar(Check = nameof(CheckVelocity))] public partial Vector3 Velocity { get; private set; }
    [SyncVar(Check = nameof(CheckTurn))] public partial Vector3 AngularVelocity { get; private set; }

    private ReconcilingVehicleNetworkTransform Path => field ??= Object.Get<ReconcilingVehicleNetworkTransform>();

    public void ResetVelocity() => (Velocity, AngularVelocity) = (Vector3.Zero, Vector3.Zero);

    public override void BatchedUpdate()
    {
        var isRemote = !HasAuthority && _streamable.HasRemoteStreamer;
        // Compares with the flag of the previous update, so it must run before the next
        // assignment. The torques are reset once, at the moment when another machine takes over.
        if (isRemote && !_controller.IsRemote)
            _controller.ResetWheelTorques();
        _controller.IsRemote = isRemote;
        _controller.IsEngineRemote = isRemote && RPM > 0; // drivers of the world itself don't tell theirs
        // Needs both flags from above, since SetControllerValues reads them.
        if (HasAuthority)
            GetControllerValues();
        else
            SetControllerValues();
    }

    protected override void OnCreated() =>
        (_controller, _streamable) = (Object.Find<CarController>()!, Object.Get<IOwnershipStreamable>());

    /// <summary>
    /// NaN and infinity become 0, as Math.Clamp would let NaN through. Otherwise -5 gives 0 and
    /// 70000 gives 65535.
    /// </summary>
    private static float CheckRevs(float rpm) => float.IsFinite(rpm) ? Math.Clamp(rpm, 0, ushort.MaxValue) : 0;

    private void GetControllerValues()
    {
        GasInput = _controller.Throttle;
        BrakeInput = _controller.Brake;
        SteerInput = _controller.Steer;
        HandbrakeInput = _controller.Handbrake;
        BoostInput = _controller.Boost;
        ClutchInput = _controller.Clutch;
        Gear = _controller.Gear;
        Direction = _controller.Direction;
        ChangingGear = _controller.IsChangingGear;
        FuelInput = _controller.Fuel;
        LowBeamHeadLightsOn = _controller.LowBeam;
        HighBeamHeadLightsOn = _controller.HighBeam;
        IndicatorsOn = _controller.Indicators;
        RPM = _controller.Rpm;
        Velocity = _controller.Body.Velocity;
        AngularVelocity = _controller.Body.AngularVelocity;
    }

    /// <summary>
    /// Also runs for a car that no remote client streams. It then gets zero on both pedals, but
    /// still takes the steering, handbrake and lamps that were last synced.
    /// </summary>
    private void SetControllerValues()
    {
        (_controller.Throttle, _controller.Brake) = _controller.IsRemote ? (GasInput, BrakeInput) : default; // nobody's feet are on an empty car's pedals
        _controller.RemoteSlide = Path.Slide;
        _controller.Steer = SteerInput;
        // Leaves only -1 or 1 whatever number arrives, and 0 counts as forward.
        _controller.Direction = Direction < 0 ? -1 : 1;
        _controller.LowBeam = LowBeamHeadLightsOn;
        _controller.Handbrake = HandbrakeInput;
        _controller.Boost = BoostInput;
        _controller.Indicators = IndicatorsOn;
        _controller.Clutch = ClutchInput;
        _controller.HighBeam = HighBeamHeadLightsOn;
        // Without revs from the other side the controller keeps its own gear, fuel and revs,
        // instead of being overwritten with synced values that nobody updates.
        if (_controller.IsEngineRemote)
            (_controller.Gear, _controller.IsChangingGear, _controller.Fuel, _controller.Rpm) = (Gear, ChangingGear, FuelInput, RPM);
    }
}
