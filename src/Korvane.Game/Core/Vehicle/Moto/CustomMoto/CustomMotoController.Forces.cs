/*
 * Turns the rider's inputs and the state of the wheels into torques, forces and direct changes of
 * velocity on the frame and both wheels of a jointed motorcycle. Steer, Brake and Drive follow the
 * controls, while the others keep it from sliding, falling over, creeping or taking off. Most of
 * it depends on whether both wheels touch the ground, and Balance keeps a countdown between calls
 * to outlast short hops.
 */
using Korvane.Game.Infrastructure.Data;
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Maths;
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle.Moto.CustomMoto;

/// <summary>What moves it, turns it and keeps it on its wheels.</summary>
public sealed partial class CustomMotoController
{
    private const float LeastShift = 0.002f; // metres; moving the centre of mass moves every collider

    /// <summary>
    /// Fork and handlebar get the same angle in degrees, which shrinks with speed. The handlebar
    /// turns from its built rotation, so nothing adds up over the calls.
    /// </summary>
    private void Steer(Rig rig)
    {
        var angle = rig.Fork.TargetAngle = SteerAngle(_data.SteerData);
        rig.Handlebar.LocalRotation = rig.HandlebarRotation * Rotations.FromEuler(0, angle, 0);
    }

    private void Brake(Rig rig)
    {
        var brakes = _data.BrakeData;
        // The handbrake goes before the brake pedal, which brakes only with the engine running and
        // while not rolling backwards; otherwise the default drag remains.
        rig.RearHub.BrakeTorque = TorqueOf(HasHandbrakeInput ? brakes.HandbrakeDriveData
            : HasBrakeInput && IsEngineRunning && !IsReversing ? brakes.BrakeDriveData
            : brakes.DefaultDriveData);
        rig.FrontHub.BrakeTorque = IsParkingBrakeEngaged ? TorqueOf(brakes.HandbrakeDriveData) : 0;

        // A wheel that only has to stand needs no spring, and its damper soon asks for all that the drive can give.
        static float TorqueOf(JointDriveData drive) => drive.Damper > 0 ? drive.MaximumForce : 0;
    }

    private void Drive(Rig rig)
    {
        var engine = _data.EngineData;
        // The brake pedal also drives backwards, but only until it rolls that way; from then on
        // just the feet push. Throttle does nothing with the handbrake on or from top speed on.
        var pedal = HasBrakeInput ? (IsReversing ? 0 : -1)
            : IsEngineRunning && HasThrottleInput && !HasHandbrakeInput && Speed < MaxSpeed ? 1
            : 0;
        // The wheel is spun in the air too; the frame is pushed only with both wheels down.
        rig.Rear.AddAngularAcceleration(rig.Rear.Right * (pedal * engine.WheelTorque));
        if (!IsGrounded)
            return;

        // Feet push forwards only with the engine off, and neither way above PushSpeed.
        var feet = Speed > engine.PushSpeed ? 0
            : !IsEngineRunning && HasThrottleInput ? 1
            : HasBrakeInput && !HasHandbrakeInput ? -1
            : 0;
        Rigidbody.AddForce(Rigidbody.Forward * (pedal * engine.AcccelerationForce + feet * engine.PushForce));

        // Speed counts falling as well, so the level part may be zero and is checked before
        // Normalize.
        var flat = Velocity.X0Z();
        if (CanControl && !HasThrottleInput && !IsReversing && Speed >= 1 && flat.LengthSquared() > 0)
            Rigidbody.AddAcceleration(Vector3.Normalize(flat) * -engine.Deceleration);
    }

    /// <summary>
    /// Each wheel keeps a share of its sideways speed: with 0.2 kept, 3 m/s loses 2.4, unless the
    /// limit allows less per call.
    /// </summary>
    private void HoldSideways(Rig rig)
    {
        if (!IsGrounded)
            return;

        var friction = _data.WheelFrictionData;
        Hold(rig.Front, friction.FrontWheelSideFriction);
        Hold(rig.Rear, HasHandbrakeInput ? friction.RearWheelHandbrakeSideFriction : friction.RearWheelSideFriction);

        void Hold(Body wheel, float kept)
        {
            var most = StabilizationData.MaxSideFrictionVelocityChange;
            wheel.Velocity -= wheel.Right * Math.Clamp((1 - kept) * Vector3.Dot(wheel.Velocity, wheel.Right), -most, most);
        }
    }

    private void Balance(float delta)
    {
        // Refilled while both wheels touch, so balancing goes on for BalanceSecondsInAir after
        // they leave the ground.
        _balanceCooldown = IsGrounded ? BalanceSecondsInAir : _balanceCooldown - delta;
        if (!IsUpright || _balanceCooldown < 0)
            return;

        var (steer, forward, up) = (_data.SteerData, Rigidbody.Forward, Rigidbody.Up);
        // Upright as far as the heading allows: the world's up without its part along the forward
        // axis. The wanted lean is then turned from there.
        var neutral = Vector3.Normalize(Across(Vector3.UnitY, forward));
        var target = Vector3.Transform(neutral, Quaternion.CreateFromAxisAngle(forward, WantedLean(steer)));
        CurrentLeanAngle = SignedAngle(neutral, up, forward) * 180 / MathF.PI;

        // More damping than stops the roll within one step would turn it round, and shake the frame.
        var damping = Math.Min(steer.BalanceDampingStrength, 1 / delta);
        // The cross product gives the sine of the angle still missing, so 30 degrees off pulls
        // with half of BalanceStrength.
        Rigidbody.AddAngularAcceleration(forward * (Vector3.Dot(Vector3.Cross(up, target), forward) * steer.BalanceStrength
            - Vector3.Dot(AngularVelocity, forward) * damping));
    }

    private void HoldWhenStopped(Rig rig)
    {
        var isIdle = IsGrounded && !HasThrottleInput && !HasBrakeInput && Speed < StabilizationData.HoldSpeedThreshold;
        if (!isIdle && !IsParkingBrakeEngaged)
            return;

        var most = StabilizationData.MaxHoldVelocityChange;
        // Limited on each axis, so a slow creep stops at once and a faster one over several calls.
        // Falling is left alone.
        Rigidbody.Velocity -= Vector3.Clamp(Velocity.X0Z(), new(-most), new(most));
        foreach (var wheel in (ReadOnlySpan<Body>)[rig.Front, rig.Rear])
        {
            // With the parking brake the wheels turn only as the frame does, as if locked to it.
            wheel.AngularVelocity = IsParkingBrakeEngaged
                ? AngularVelocity
                : Smooth.MoveTowards(wheel.AngularVelocity, Vector3.Zero, StabilizationData.MaxHoldAngularChange);
        }
    }

    private void LowerCenterOfMass(Rig rig)
    {
        // Measured from the rig's own centre, not the current one, so the drop doesn't add up.
        var center = rig.CenterOfMass - Vector3.UnitY * (StabilizationData.CenterOfMassSpeedDrop * NormalizedSpeed);
        if (Vector3.Distance(center, Rigidbody.CenterOfMass ?? default) >= LeastShift)
            Rigidbody.CenterOfMass = center;
    }

    private void Stabilize(Rig rig, float delta)
    {
        var (data, right, forward) = (StabilizationData, Rigidbody.Right, Rigidbody.Forward);
        var pitch = Vector3.Dot(AngularVelocity, right);
        // Skipped with just one wheel down. In the air, a raised nose makes forward.Y positive,
        // which turns it down again.
        if (IsFrontGrounded == IsRearGrounded)
            Rigidbody.AddAngularAcceleration(right
                * (IsGrounded ? -pitch * data.PitchDamping : data.AirPitchRestore * forward.Y - pitch * data.AirPitchDamping));

        rig.Steps.Apply(IsRecentlyGrounded && IsUpright, HasBrakeInput || HasHandbrakeInput, delta);
        // Pressing down and taking away upward speed would work against climbing a step.
        if (IsRecentlyGrounded && !rig.Steps.IsClimbing)
            StayOnRoad(data);

        // Cuts the rates directly and leaves yaw alone: 5 with a limit of 3 gets -2.
        foreach (var axis in (ReadOnlySpan<Vector3>)[right, forward])
        {
            var rate = Vector3.Dot(AngularVelocity, axis);
            Rigidbody.AngularVelocity += axis * (Math.Clamp(rate, -data.MaxPitchRollAngularVelocity, data.MaxPitchRollAngularVelocity) - rate);
        }
    }

    private void StayOnRoad(StabilizationData data)
    {
        if (IsUpright)
            Rigidbody.AddAcceleration(Rigidbody.Up * (-data.Downforce * NormalizedSpeed * NormalizedSpeed));

        // Riding up a slope is no kick: a forward.Y of 0.2 at 10 m/s explains 2 m/s of rise. Only
        // what exceeds that and MaxUpwardVelocity is reduced, by the absorbed share.
        var kick = Velocity.Y - (IsGrounded ? Rigidbody.Forward.Y * VelocitySpeed : 0) - data.MaxUpwardVelocity;
        if (kick > 0)
            Rigidbody.Velocity -= Vector3.UnitY * (kick * data.UpwardKickAbsorption);
    }
}
