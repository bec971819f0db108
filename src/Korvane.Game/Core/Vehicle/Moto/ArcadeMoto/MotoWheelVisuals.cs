/*
 * Poses the wheels, fork and handlebar of a motorcycle whose rig is no longer simulated, and
 * measures how abruptly the front wheel moves. UpdateVisuals reads the probe results that the
 * suspension holds, so the suspension has to be evaluated first. Center turns each result into a
 * wheel position, Spin rolls the wheels on, and Feel compares the front position with the one of
 * the call before.
 */
namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>Shows the wheels where the probes found the ground, and feels the front one jump.</summary>
public sealed class MotoWheelVisuals(MotoRigData rig, MotoTuning tuning)
{
    private readonly Quaternion _forkBaseRotation = rig.Fork?.LocalRotation ?? Quaternion.Identity;
    private readonly Quaternion _handlebarBaseRotation = rig.Handlebar?.LocalRotation ?? Quaternion.Identity;
    /// <summary>
    /// Axis, pivot and base rotations are read once, so this has to be built while the handlebar
    /// points straight ahead. The fork goes first, then the handlebar; without both, the wheel
    /// turns upright about its own middle.
    /// </summary>
    private readonly Vector3 _steerAxis = Vector3.Transform(Vector3.UnitY, (rig.Fork ?? rig.Handlebar)?.LocalRotation ?? Quaternion.Identity);
    private readonly Vector3 _steerPivot = (rig.Fork ?? rig.Handlebar)?.LocalPosition ?? rig.FrontLocalAnchor;
    private float _frontSpin, _rearSpin;
    private Vector3? _previousFront;
    private Vector3 _previousVelocity, _jolt;

    /// <summary>In the motorcycle's space.</summary>
    public Vector3 FrontWheelVelocityDifference => _jolt;

    /// <param name="isOnSprings">Otherwise it lies, and the wheels are where they are built.</param>
    /// <param name="steerAngle">Degrees.</param>
    /// <param name="forwardSpeed">Metres per second.</param>
    public void UpdateVisuals(MotoSuspension suspension, bool isOnSprings, float steerAngle, float forwardSpeed, float delta)
    {
        var front = isOnSprings ? Center(rig.FrontLocalAnchor, suspension.Front, suspension.FrontWheel) : rig.FrontLocalAnchor;
        var rear = isOnSprings ? Center(rig.RearLocalAnchor, suspension.Rear, suspension.RearWheel) : rig.RearLocalAnchor;
        var turn = Quaternion.CreateFromAxisAngle(_steerAxis, steerAngle * MathF.PI / 180);
        _frontSpin = Spin(_frontSpin, forwardSpeed, rig.FrontWheelRadius, delta);
        _rearSpin = Spin(_rearSpin, forwardSpeed, rig.RearWheelRadius, delta);
        // The middle of the wheel swings round the pivot too. The spin is applied before the turn,
        // so the wheel keeps rolling about its own axle when steered.
        rig.FrontWheel.SetLocalPose(_steerPivot + Vector3.Transform(front - _steerPivot, turn),
            turn * Quaternion.CreateFromAxisAngle(Vector3.UnitX, _frontSpin));
        rig.RearWheel.SetLocalPose(rear, Quaternion.CreateFromAxisAngle(Vector3.UnitX, _rearSpin));
        rig.Fork?.LocalRotation = turn * _forkBaseRotation;
        rig.Handlebar?.LocalRotation = turn * _handlebarBaseRotation;
        Feel(front, delta);
    }

    /// <summary>
    /// A length equal to the wheel's radius leaves it where it was built; 0.36 with a radius of 0.3
    /// shows it 0.06 lower. Without contact it hangs at the lowest point.
    /// </summary>
    private Vector3 Center(Vector3 anchor, in MotoProbeResult wheel, MotoGroundProbe probe)
    {
        var data = tuning.Suspension;
        var lowest = probe.RestLength + data.VisualDroop;
        var length = wheel.HasContact
            ? Math.Clamp(wheel.Length, Math.Max(probe.RestLength - data.MaxCompression, probe.WheelRadius / 2), lowest)
            : lowest;
        return anchor - Vector3.UnitY * (length - probe.WheelRadius);
    }

    /// <summary>
    /// At 10 m/s, a radius of 0.3 and a step of 0.02 s add 0.67 radians. The remainder keeps the
    /// angle from growing until it loses precision.
    /// </summary>
    private static float Spin(float angle, float speed, float radius, float delta) =>
        (angle + speed / Math.Max(radius, 0.05f) * delta) % MathF.Tau;

    /// <summary>
    /// Takes the position before steering, so turning the handlebar is no jolt.
    /// </summary>
    private void Feel(Vector3 front, float delta)
    {
        if (delta <= 0)
            return;

        var velocity = _previousFront is { } previous ? (front - previous) / delta : Vector3.Zero;
        // The first call has nothing to compare with and yields none.
        var difference = _previousFront is null ? Vector3.Zero : velocity - _previousVelocity;
        (_previousFront, _previousVelocity) = (front, velocity);
        var impact = tuning.Impact;
        // Shortens the jolt to the limit but keeps its direction.
        if (difference.Length() > impact.MaxWheelVelocityDifference)
            difference *= impact.MaxWheelVelocityDifference / difference.Length();
        _jolt = Vector3.Lerp(_jolt, difference, Math.Clamp(impact.WheelVelocityDifferenceSmoothing * delta, 0, 1));
    }
}
