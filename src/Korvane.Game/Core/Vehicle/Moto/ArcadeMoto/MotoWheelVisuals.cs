using System.Numerics;
using Quillon.Maths;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>Shows the wheels where the probes found the ground, and feels the front one jump.</summary>
public sealed class MotoWheelVisuals(MotoRigData rig, MotoTuning tuning)
{
    private readonly Quaternion _forkBaseRotation = rig.Fork.LocalRotation;
    private readonly Vector3 _steerAxis = Vector3.Transform(Vector3.UnitY, rig.Fork.LocalRotation);
    private float _frontSpin, _rearSpin;
    private Vector3? _previousFront;
    private Vector3 _previousVelocity, _jolt;

    /// <summary>In the motorcycle's space.</summary>
    public Vector3 FrontWheelVelocityDifference => _jolt;

    /// <param name="steerAngle">Degrees.</param>
    /// <param name="forwardSpeed">Metres per second.</param>
    public void UpdateVisuals(MotoSuspension suspension, float steerAngle, float forwardSpeed, float delta)
    {
        var front = Center(rig.FrontLocalAnchor, suspension.Front, suspension.FrontWheel);
        var rear = Center(rig.RearLocalAnchor, suspension.Rear, suspension.RearWheel);
        var turn = Quaternion.CreateFromAxisAngle(_steerAxis, steerAngle * MathF.PI / 180);
        _frontSpin = Spin(_frontSpin, forwardSpeed, rig.FrontWheelRadius, delta);
        _rearSpin = Spin(_rearSpin, forwardSpeed, rig.RearWheelRadius, delta);
        var pivot = rig.Fork.LocalPosition;
        rig.FrontWheel.SetLocalPose(pivot + Vector3.Transform(front - pivot, turn),
            turn * Quaternion.CreateFromAxisAngle(Vector3.UnitX, _frontSpin));
        rig.RearWheel.SetLocalPose(rear, Quaternion.CreateFromAxisAngle(Vector3.UnitX, _rearSpin));
        rig.Fork.LocalRotation = turn * _forkBaseRotation;
        Feel(front, delta);
    }

    private Vector3 Center(Vector3 anchor, in MotoProbeResult wheel, MotoGroundProbe probe)
    {
        var data = tuning.Suspension;
        var lowest = probe.RestLength + data.VisualDroop;
        var length = wheel.HasContact
            ? Math.Clamp(wheel.Length, Math.Max(probe.RestLength - data.MaxCompression, probe.WheelRadius / 2), lowest)
            : lowest;
        return anchor - Vector3.UnitY * (length - probe.WheelRadius);
    }

    private static float Spin(float angle, float speed, float radius, float delta) =>
        (angle + speed / Math.Max(radius, 0.05f) * delta) % MathF.Tau;

    private void Feel(Vector3 front, float delta)
    {
        if (delta <= 0)
            return;

        var velocity = _previousFront is { } previous ? (front - previous) / delta : Vector3.Zero;
        var difference = _previousFront is null ? Vector3.Zero : velocity - _previousVelocity;
        (_previousFront, _previousVelocity) = (front, velocity);
        var impact = tuning.Impact;
        if (difference.Length() > impact.MaxWheelVelocityDifference)
            difference *= impact.MaxWheelVelocityDifference / difference.Length();
        _jolt = Vector3.Lerp(_jolt, difference, Math.Clamp(impact.WheelVelocityDifferenceSmoothing * delta, 0, 1));
    }
}
