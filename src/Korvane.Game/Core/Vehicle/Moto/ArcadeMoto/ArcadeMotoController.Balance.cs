/*
 * Turns steering and the ground below into changes of angular velocity, one axis at a time: yaw
 * about the body's up, roll about its forward, pitch about its right. Each method measures the
 * present rate about its axis and adds only the difference to the rate it wants, which leaves the
 * other two axes alone. Simulate calls them last in a fixed step, and only while the motorcycle is
 * upright and not crashed.
 */
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Maths;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>Where it turns, how far it leans and where its nose points.</summary>
public sealed partial class ArcadeMotoController
{
    private Vector3 LeanReference => IsRecentlyGrounded ? GroundNormal : Vector3.UnitY;

    private void ApplySteering(float delta)
    {
        var handling = Tuning.Handling;
        // Falls to 0 at standstill, so it can't turn on the spot; the floor of 0.1 keeps the
        // divisor above zero.
        var speedFactor = Math.Clamp(Velocity.X0Z().Length() / Math.Max(handling.YawFullSpeedFraction * MaxSpeedInMeters, 0.1f), 0, 1);
        var scale = float.Lerp(1, handling.HighSpeedYawScale, NormalizedSpeed) * speedFactor;
        var boost = HasHandbrakeInput && IsGrounded ? handling.HandbrakeYawBoost : 0;
        var target = CurrentSteer * (handling.MaxYawRate + boost) * scale * ToRadians;
        target = LimitSlip(IsReversing ? -target : target);
        var current = Vector3.Dot(Rigidbody.AngularVelocity, Rigidbody.Up);
        var step = (IsGrounded ? 1 : handling.AirYawScale) * handling.YawAcceleration * ToRadians * delta;
        Rigidbody.AngularVelocity += Rigidbody.Up * (Smooth.MoveTowards(current, target, step) - current);
    }

    /// <summary>Turns it back to where it goes when it slides too far sideways.</summary>
    private float LimitSlip(float target)
    {
        var (flat, heading) = (Velocity.X0Z(), Rigidbody.Forward.X0Z());
        if (flat.Length() < Tuning.Handling.MinSlipSpeed || heading.LengthSquared() < 0.0001f)
            return target;

        // Rolling backwards, the tail leads, so slip is measured from there and stays within 90
        // degrees.
        if (Vector3.Dot(flat, heading) < 0)
            heading = -heading;
        var slip = SignedAngle(heading, flat, Vector3.UnitY);
        var excess = MathF.Abs(slip) - Tuning.Handling.MaxSlipAngle * ToRadians;
        if (excess <= 0)
            return target;

        var back = excess * Tuning.Handling.SlipRecoveryRate;
        // With a limit of 20 degrees, a slip of 30 and a recovery rate of 3, back is 30 degrees
        // per second. Steering that would widen the slip counts as 0.
        return slip > 0 ? Math.Max(target, 0) + back : Math.Min(target, 0) - back;
    }

    /// <summary>The lean is reached within this step, whatever pushes against it.</summary>
    private void ApplyRoll(float delta)
    {
        var (forward, up) = (Rigidbody.Forward, Rigidbody.Up);
        var wanted = Vector3.Transform(LeanReference, Quaternion.CreateFromAxisAngle(forward, WantedLean(_steerData)));
        var angle = SignedAngle(Across(up, forward), Across(wanted, forward), forward);
        var response = (IsRecentlyGrounded ? 1 : Tuning.Handling.AirRollScale) * Tuning.Handling.RollResponse;
        var most = Tuning.Handling.MaxRollRate * ToRadians;
        // A response of 10 at a step of 0.02 s closes a fifth of the angle; 1 / delta would close
        // all of it, and anything higher would overshoot.
        var rate = Math.Clamp(angle * Math.Min(response, 1 / delta), -most, most);
        Rigidbody.AngularVelocity += forward * (rate - Vector3.Dot(Rigidbody.AngularVelocity, forward));
    }

    private void ApplyPitch(float delta)
    {
        var handling = Tuning.Handling;
        var right = Rigidbody.Right;
        var pitch = Vector3.Dot(Rigidbody.AngularVelocity, right);
        var most = handling.MaxPitchRate * ToRadians;
        var next = Math.Clamp(pitch, -most, most);
        // On the ground there is only damping, which leaves the pitch to the springs. In the air a
        // term that vanishes when the nose is level is added.
        next += delta * (IsRecentlyGrounded
            ? -next * handling.GroundPitchDamping
            : handling.AirPitchRestore * Rigidbody.Forward.Y - next * handling.AirPitchDamping);
        Rigidbody.AngularVelocity += right * (next - pitch);
    }
}
