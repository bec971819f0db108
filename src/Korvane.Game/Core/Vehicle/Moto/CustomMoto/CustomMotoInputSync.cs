/*
 * Carries a motorcycle's controls and velocities from the machine that has authority to the
 * others. On each BatchedUpdate the authority copies its controller into the synced properties,
 * while the others copy the controls back into theirs, or park the motorcycle when nobody streams
 * it remotely. The velocities are only published here and not written to a controller.
 */
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Streaming;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.Moto.CustomMoto;

/// <summary>Lets a motorcycle on joints steer and brake in the same way on all machines.</summary>
public sealed partial class CustomMotoInputSync : VehicleInputSync, INetworkVelocitySync
{
    private BaseMotoController _controller = null!; // both are set when the motorcycle is created on a client
    private IOwnershipStreamable _streamable = null!;

    public CustomMotoInputSync() => SyncDirection = SyncDirection.ClientToServer;

    [SyncVar(Check = nameof(CheckLever))] public partial float CurrentSteer { get; private set; }
    [SyncVar(Check = nameof(CheckLever))] public partial float ThrottleInput { get; private set; }
    [SyncVar(Check = nameof(CheckLever))] public partial float BrakeInput { get; private set; }
    /// <summary>
    /// Starts at full, so a machine that has received nothing yet applies the handbrake rather than
    /// letting the motorcycle roll.
    /// </summary>
    [SyncVar(Check = nameof(CheckLever))] public partial float HandbrakeInput { get; private set; } = 1;
    [SyncVar(Check = nameof(CheckVelocity))] public partial Vector3 Velocity { get; private set; }
    [SyncVar(Check = nameof(CheckTurn))] public partial Vector3 AngularVelocity { get; private set; }

    public override void BatchedUpdate()
    {
        var moto = _controller;
        // Authority is tested first, so the machine that produces the inputs doesn't have them
        // overwritten by synced values or by parking.
        if (HasAuthority)
        {
            (CurrentSteer, ThrottleInput, BrakeInput, HandbrakeInput) = (moto.CurrentSteer, moto.ThrottleInput, moto.BrakeInput, moto.HandbrakeInput);
            (Velocity, AngularVelocity) = (moto.Velocity, moto.AngularVelocity);
        }
        else if (!_streamable.HasRemoteStreamer)
        {
            moto.SetParkInput(); // it stands by itself
        }
        else
        {
            (moto.CurrentSteer, moto.ThrottleInput, moto.BrakeInput, moto.HandbrakeInput) = (CurrentSteer, ThrottleInput, BrakeInput, HandbrakeInput);
        }
    }

    /// <summary>
    /// Clears only the synced values; with authority, the next BatchedUpdate fills them again from
    /// the controller.
    /// </summary>
    public void ResetVelocity() => (Velocity, AngularVelocity) = (Vector3.Zero, Vector3.Zero);

    protected override void OnCreated() => (_controller, _streamable) = (Object.Find<BaseMotoController>()!, Object.Get<IOwnershipStreamable>());
}
