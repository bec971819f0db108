/*
 * Carries controls, lights and velocities of a motorcycle from the machine that has authority to
 * the others. Each update first settles whether the controller simulates here, then either
 * publishes the local values or applies the received ones. OnCreated must have run before, since
 * both ways use the components it looks up.
 */
using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Streaming;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>Lets a motorcycle steer, brake and shine in the same way on all machines.</summary>
public sealed partial class ArcadeMotoInputSync : VehicleInputSync, INetworkVelocitySync
{
    private ArcadeMotoController _controller = null!; // the three are set when the motorcycle is created on a client
    private VehicleLightsInputController _lights = null!;
    private IOwnershipStreamable _streamable = null!;

    public ArcadeMotoInputSync() => SyncDirection = SyncDirection.ClientToServer;

    [SyncVar(Check = nameof(CheckLever))] public partial float CurrentSteer { get; private set; }
    [SyncVar(Check = nameof(CheckLever))] public partial float ThrottleInput { get; private set; }
    [SyncVar(Check = nameof(CheckLever))] public partial float BrakeInput { get; private set; }
    [SyncVar(Check = nameof(CheckLever))] public partial float HandbrakeInput { get; private set; }
    [SyncVar(Check = nameof(CheckVelocity))] public partial Vector3 Velocity { get; private set; }
    [SyncVar(Check = nameof(CheckTurn))] public partial Vector3 AngularVelocity { get; private set; }
    [SyncVar] public partial bool LowBeamHeadLightsOn { get; private set; }
    [SyncVar] public partial bool HighBeamHeadLightsOn { get; private set; }
    [SyncVar] public partial EIndicatorsState IndicatorsOn { get; private set; }

    /// <summary>
    /// Clears only the synced values; the body keeps its speed.
    /// </summary>
    public void ResetVelocity() => (Velocity, AngularVelocity) = (Vector3.Zero, Vector3.Zero);

    public override void BatchedUpdate()
    {
        // Without a remote streamer nobody else would move it, so this machine simulates it even
        // without authority. SetValues reads the flag, so it is set first.
        _controller.IsSimulated = HasAuthority || !_streamable.HasRemoteStreamer;
        if (HasAuthority)
            GetValues();
        else
            SetValues();
    }

    protected override void OnCreated() => (_controller, _lights, _streamable) = (Object.Find<ArcadeMotoController>()!,
        Object.Find<VehicleLightsInputController>()!, Object.Get<IOwnershipStreamable>());

    private void GetValues()
    {
        CurrentSteer = _controller.CurrentSteer;
        ThrottleInput = _controller.ThrottleInput;
        BrakeInput = _controller.BrakeInput;
        HandbrakeInput = _controller.HandbrakeInput;
        LowBeamHeadLightsOn = _lights.IsLowBeamsActive;
        HighBeamHeadLightsOn = _lights.IsHighBeamsActive;
        IndicatorsOn = _lights.IndicatorsState;
        // The velocities are only published: SetValues doesn't put them on the body.
        Velocity = _controller.Velocity;
        AngularVelocity = _controller.Rigidbody.AngularVelocity;
    }

    private void SetValues()
    {
        // Comes before the early return, so that the lights also match on a motorcycle simulated
        // here.
        _lights.ApplyReplicatedState(IndicatorsOn, LowBeamHeadLightsOn, HighBeamHeadLightsOn);
        if (_controller.IsSimulated)
        {
            // The received levers are passed over in this case, so old throttle values can't drive
            // it on.
            _controller.SetParkInput(); // it stands by itself
            return;
        }

        // Written straight to the controller, which doesn't move the steering itself while
        // IsSimulated is false.
        _controller.CurrentSteer = CurrentSteer;
        _controller.ThrottleInput = ThrottleInput;
        _controller.BrakeInput = BrakeInput;
        _controller.HandbrakeInput = HandbrakeInput;
    }
}
