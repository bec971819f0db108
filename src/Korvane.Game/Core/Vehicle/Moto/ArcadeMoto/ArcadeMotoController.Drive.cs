/*
 * Computes the forces along and across the direction of travel for one fixed step. ApplyGrip takes
 * away sideways speed at each wheel, ApplyDrive chooses between the rider's feet and engine,
 * brakes and rolling resistance, and ApplyDrags limits the speed. They rely on the ground
 * direction and contacts that BatchedFixedUpdate has refreshed earlier in the same step. Most
 * results are accelerations, but pushing by foot and SlowDown write the velocity directly.
 */
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Maths;

namespace Korvane.Game.Core.Vehicle.Moto.ArcadeMoto;

/// <summary>What moves it along, holds it back and keeps it from sliding.</summary>
public sealed partial class ArcadeMotoController
{
    private void ApplyDrive(MotoSuspension suspension, float delta)
    {
        // The feet set the speed outright, so engine and brakes must not add to it in the same
        // step.
        if (PushWithFeet(delta))
            return;

        if (IsEngineRunning && HasThrottleInput && !HasBrakeInput && !HasHandbrakeInput && IsRearGrounded)
        {
            var load = Math.Max(Tuning.Grip.MinLoadFactor, suspension.Rear.NormalizedLoad);
            var traction = SurfaceGrip(suspension) * Tuning.Drive.MaxTractionAcceleration * load;
            var pull = ThrottleInput * Math.Min(_engineData.AcccelerationForce / Rigidbody.Mass, traction);
            // The pull fades with the square of the speed: three quarters are left at half the top
            // speed, nothing at the top.
            Rigidbody.AddAcceleration(_groundForward * (pull * (1 - NormalizedSpeed * NormalizedSpeed)));
        }

        ApplyBrakes(delta);
        if (IsGrounded && !HasThrottleInput)
            Roll(delta);
    }

    /// <summary>True when the rider's feet decide the speed: with the engine off, or backwards.</summary>
    private bool PushWithFeet(float delta)
    {
        var most = _engineData.PushSpeed / 3.6f;
        if (!CanControl || !IsGrounded || MathF.Abs(VelocitySpeed) > most * Tuning.Drive.PushSpeedTolerance)
            return false;

        // The brake alone means backing up; together with the handbrake it stays a brake.
        var isBacking = HasBrakeInput && !HasHandbrakeInput;
        if (!isBacking && IsEngineRunning)
            return false;

        // With the engine off and no input the goal is 0, so the feet also bring it to rest.
        var goal = isBacking ? -most * BrakeInput : most * ThrottleInput;
        var speed = Vector3.Dot(Rigidbody.Velocity, _groundForward);
        var next = Smooth.MoveTowards(speed, goal, _engineData.PushForce / Rigidbody.Mass * delta);
        Rigidbody.Velocity += _groundForward * (next - speed);
        return true;
    }

    /// <summary>They never push it backwards.</summary>
    private void ApplyBrakes(float delta)
    {
        var brake = Math.Max(BrakeInput, HandbrakeInput * Tuning.Drive.HandbrakeBrakeScale);
        var speed = Vector3.Dot(_groundForward, Velocity);
        if (!IsRecentlyGrounded || brake <= 0 || speed <= 0)
            return;

        var most = SurfaceGrip(_suspension!) * brake * Tuning.Drive.BrakeDeceleration;
        // speed / delta is the deceleration that ends in a standstill after this step: 0.1 m/s at
        // 0.02 s allows 5 m/s² at most.
        Rigidbody.AddAcceleration(_groundForward * -Math.Min(most, speed / delta));
    }

    private void Roll(float delta)
    {
        var flat = Velocity.X0Z();
        if (Speed >= 1 && CanControl && flat.LengthSquared() > 0.0001f)
            Rigidbody.AddAcceleration(Vector3.Normalize(flat) * -_engineData.Deceleration);
        // Stops it from creeping at rest. The brake alone is left out because it asks for backing
        // up.
        if (Speed < Tuning.Drive.HoldSpeedThreshold && (!HasBrakeInput || HasHandbrakeInput))
            SlowDown(Tuning.Drive.HoldDeceleration * delta);
    }

    /// <summary>
    /// The vertical speed is kept, so that gravity and springs go on undisturbed.
    /// </summary>
    private void SlowDown(float step) =>
        Rigidbody.Velocity = Smooth.MoveTowards(Velocity.X0Z(), Vector3.Zero, step) with { Y = Velocity.Y };

    private void ApplyGrip(MotoSuspension suspension, float delta)
    {
        var right = Rigidbody.Right;
        var lateral = Vector3.Dot(Velocity, right);
        if (MathF.Abs(lateral) < 0.001f)
            return;

        var surface = 1 + (suspension.Surface.SidewaysStiffness - 1) * Tuning.Grip.SurfaceInfluence;
        Hold(suspension.Front, _frictionData.FrontWheelSideFriction);
        Hold(suspension.Rear, HasHandbrakeInput
            ? _frictionData.RearWheelHandbrakeSideFriction
            : _frictionData.RearWheelSideFriction);

        void Hold(in MotoProbeResult wheel, float retention)
        {
            if (!wheel.HasContact)
                return;

            // Retention is the share of sideways speed that stays: 0.9 on a neutral surface under
            // full load gives a grip of 0.1, a tenth taken away per step.
            var grip = Math.Clamp((1 - retention) * surface * Math.Max(wheel.NormalizedLoad, Tuning.Grip.MinLoadFactor), 0, 1);
            var most = Tuning.Grip.MaxLateralAcceleration;
            // Each wheel answers for half the mass, so equal grip on both removes just that share.
            var force = right * (Math.Clamp(-lateral * grip / delta, -most, most) * Rigidbody.Mass / 2);
            var center = Rigidbody.WorldCenterOfMass;
            // A scale of 0 pushes at the centre of mass and causes no turning; 1 pushes at the
            // wheel's anchor with the full lever.
            Rigidbody.AddForceAt(force, Vector3.Lerp(center, wheel.Anchor, Tuning.Grip.YawCouplingScale));
        }
    }

    private void ApplyDrags(MotoSuspension suspension)
    {
        var drive = Tuning.Drive;
        if (IsRecentlyGrounded)
            Rigidbody.AddAcceleration(suspension.GroundNormal * (-drive.Downforce * NormalizedSpeed * NormalizedSpeed));
        else
            Rigidbody.AddAcceleration(Velocity * -drive.AirDrag);

        var flat = Velocity.X0Z();
        var excess = flat.Length() - drive.MaxSpeedOvershoot * MaxSpeedInMeters;
        if (excess > 0)
            Rigidbody.AddAcceleration(Vector3.Normalize(flat) * (-excess * drive.OverspeedDrag));
    }

    /// <summary>
    /// Ground better than the reference gives no extra, and the lower bound keeps some drive and
    /// braking on slippery ground.
    /// </summary>
    private float SurfaceGrip(MotoSuspension suspension) =>
        Math.Clamp(suspension.Surface.ForwardStiffness / Math.Max(Tuning.Drive.ReferenceSurfaceStiffness, 0.01f),
            Tuning.Drive.MinDriveSurfaceGrip, 1);
}
