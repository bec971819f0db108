using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Streaming;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.WorldGrid;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle.Network;

/// <summary>
/// Steers the body of a vehicle that another client simulates along the path that arrives. It keeps the other's speed
/// and closes the gap softly, so it still pushes and can be pushed. One that falls too far behind is put on its place.
/// </summary>
public class ReconcilingVehicleNetworkTransform : ExtrapolatingNetworkTransform, IFixedUpdate
{
    /// <summary>A greater turn between two poses is no movement.</summary>
    private const float MaxRotationSampleDegrees = 45;

    private const float NearGoal = 10; // metres

    private readonly VehicleMotionCheck _check = new(); // on a server, as is the next
    private Vector3? _goal;
    private INetworkVelocitySync _input = null!; // both are set when the vehicle is created on a client
    private IOwnershipStreamable _streamable = null!;
    private Vector3 _targetPosition;
    private Quaternion _targetRotation = Quaternion.Identity;
    private Vector3 _targetVelocity;
    private Vector3 _targetAngularVelocity;
    private Vector3 _linearCorrection;
    private bool _hasTarget;
    private double _sampledAt; // wall time

    public ReconcilingVehicleNetworkTransform() =>
        (SyncDirection, CoordinateSpace) = (SyncDirection.ClientToServer, CoordinateSpace.World);

    public ReconcilingConfig Config { get; init; } = new();

    /// <summary>How fast the driver lets it slide to its right, in m/s.</summary>
    public float Slide { get; private set; }

    protected Body Body { get; private set; } = null!; // the third of them

    /// <summary>Another machine decides where this vehicle is, and its body can follow.</summary>
    protected bool IsReconciling => IsClient && !HasAuthority && _streamable is { HasStreamer: true, IsStruck: false } && Body is { IsOn: true } && !Body.IsKinematic;

    protected bool HasTarget => _hasTarget;

    public void FixedUpdate(float delta)
    {
        if (!IsReconciling)
            ResetTracking();
        if (_hasTarget)
            Follow(delta);
    }

    /// <summary>For a server that sends driver and vehicle elsewhere: the one leap that isn't refused.</summary>
    public void Expect(Vector3 goal) => _goal = goal;

    public override void ResetState()
    {
        base.ResetState();
        ResetTracking();
    }

    protected override void OnCreated() => (Body, _input, _streamable) =
        (Object.Find<Body>()!, Object.Get<INetworkVelocitySync>(), Object.Get<IOwnershipStreamable>());

    /// <summary>An impossible claim reaches nobody, and whoever made it is put back to where the vehicle was.</summary>
    protected override void OnClientToServerSync(TransformSyncData syncData)
    {
        var here = new TransformSnapshot(0, 0, Target.Position, Target.Rotation, Target.LocalScale);
        var claim = syncData.IsFinite ? syncData.ApplyTo(here).Position : default;
        // What it may do anyway doesn't use the leap up: the goal can be close by.
        if (syncData.IsFinite && (_check.Believes(here.Position, claim,
            Object.Get<NetworkVehicleModel>().MaxSpeed, Owner, Owner?.RemoteTime ?? 0, Host.Time.RealTime) || IsGoal(claim)))
            base.OnClientToServerSync(syncData);
        else
            ServerTeleport(WorldGridUtils.ClampToWorld(here.Position), here.Rotation);
    }

    private bool IsGoal(Vector3 place)
    {
        if (_goal is not { } goal || Vector3.Distance(goal, place) > NearGoal)
            return false;

        _goal = null;
        return true;
    }

    /// <summary>Its speed belonged to the way that it was on.</summary>
    protected override void OnTeleport(Vector3 destination, Quaternion rotation)
    {
        base.OnTeleport(WorldGridUtils.ClampToWorld(destination), rotation);
        if (IsServer)
            Object.Find<NetworkOwnershipStreamable>()?.RestAt(Target.Position, rotation);
        if (!IsClient || Body is not { } body) // a client without content has none
            return;

        if (body is { IsOn: true, IsKinematic: false })
            (body.Velocity, body.AngularVelocity) = (Vector3.Zero, Vector3.Zero);
        if (!_streamable.HasStreamer)
            body.IsKinematic = true; // until the vehicle has looked for the ground there, and settles
    }

    /// <summary>One that rests or was struck isn't moved by what its driver has sent.</summary>
    protected override void UpdateClientInterpolation()
    {
        if (_streamable is { HasStreamer: true, IsStruck: false })
            base.UpdateClientInterpolation();
    }

    protected override void Apply(TransformSnapshot interpolated, TransformSnapshot endGoal)
    {
        if (!IsReconciling)
        {
            base.Apply(interpolated, endGoal);
            return;
        }

        var position = WorldGridUtils.ClampToWorld(interpolated.Position);
        var seconds = (float)(Host.Time.WallTime - _sampledAt);
        if (!_hasTarget)
        {
            _targetVelocity = Body.Velocity;
        }
        else if (seconds > 0)
        {
            MakeUpForLostTime(position, seconds);
            SampleTargetAngularVelocity(interpolated.Rotation, seconds);
            SampleTargetVelocity(position, seconds);
        }
        (_targetPosition, _targetRotation, _hasTarget, _sampledAt) = (position, interpolated.Rotation, true, Host.Time.WallTime);
        Slide = Vector3.Dot(_input.Velocity, Vector3.Transform(Vector3.UnitX, endGoal.Rotation)); // both are as new as what arrives
    }

    private void ResetTracking() =>
        (_hasTarget, _targetAngularVelocity, _linearCorrection) = (false, Vector3.Zero, Vector3.Zero);

    /// <summary>
    /// A long frame gives physics only its first moments. What the path has covered in the rest, the vehicle does at once: if it
    /// chased after that, it would cut every bend, right through whoever its driver goes round.
    /// </summary>
    private void MakeUpForLostTime(Vector3 position, float seconds)
    {
        var simulated = Math.Min(Host.Time.Delta, Host.Time.MaxFixedSteps * Host.Time.FixedDelta);
        if (seconds > simulated + Host.Time.FixedDelta)
            Body.Teleport(Body.Position + (position - _targetPosition) * (1 - simulated / seconds), Body.Rotation);
    }

    /// <summary>A small correction within a very short frame looks like a wild spin, so what the driver tells limits it.</summary>
    private void SampleTargetAngularVelocity(Quaternion rotation, float seconds)
    {
        var turn = Rotations.TurnBetween(_targetRotation, rotation);
        if (turn.Length() > MaxRotationSampleDegrees * MathF.PI / 180)
            return;

        var sample = Smooth.MoveTowards(Vector3.Zero, turn / seconds, _input.AngularVelocity.Length() + Config.MaxCorrectionAngularSpeed);
        _targetAngularVelocity = Vector3.Lerp(_targetAngularVelocity, sample, Config.AngularFeedForwardSmoothing);
    }

    /// <summary>
    /// The speed that the driver tells comes on a way of its own: earlier than the path, and in fits on a bad line. Taken
    /// as it is, it would drag the vehicle sideways into every bend. So it only limits the speed of the path.
    /// </summary>
    private void SampleTargetVelocity(Vector3 position, float seconds)
    {
        var sample = Smooth.MoveTowards(Vector3.Zero, (position - _targetPosition) / seconds, _input.Velocity.Length() + Config.MaxPathDeviation);
        var turned = Vector3.Transform(_targetVelocity, Quaternion.CreateFromAxisAngle(Vector3.UnitY, _targetAngularVelocity.Y * seconds));
        _targetVelocity = Vector3.Lerp(turned, sample, Smooth.Share(Config.PathVelocitySmoothing, seconds));
    }

    /// <summary>Centres of mass are compared, since a leaning car turns about its own.</summary>
    private void Follow(float delta)
    {
        var center = Vector3.Transform(Body.WorldCenterOfMass - Body.Position, Quaternion.Conjugate(Body.Rotation));
        var error = _targetPosition + Vector3.Transform(center, _targetRotation) - Body.WorldCenterOfMass;
        if (error.Length() > Body.Velocity.Length() * ExtrapolationLimit + Config.TeleportMargin)
        {
            Body.Teleport(_targetPosition, _targetRotation);
            (Body.Velocity, Body.AngularVelocity) = (_input.Velocity, _input.AngularVelocity);
            (_linearCorrection, _targetAngularVelocity, _targetVelocity) = (Vector3.Zero, Vector3.Zero, _input.Velocity);
            return;
        }

        var wanted = Correction(error, Config.Deadzone, Config.PositionCorrectionSharpness, Config.MaxCorrectionSpeed);
        _linearCorrection = Vector3.Lerp(_linearCorrection, wanted, Smooth.Share(Config.CorrectionSmoothing, delta));
        Body.Velocity = _linearCorrection + _targetVelocity;
        Body.AngularVelocity = _targetAngularVelocity + Correction(Rotations.TurnBetween(Body.Rotation, _targetRotation),
            Config.RotationDeadzone * MathF.PI / 180, Config.RotationCorrectionSharpness, Config.MaxCorrectionAngularSpeed);
    }

    private static Vector3 Correction(Vector3 error, float deadzone, float sharpness, float most)
    {
        var length = error.Length();
        return length <= deadzone ? Vector3.Zero : error * Math.Min(sharpness, most / length);
    }
}
