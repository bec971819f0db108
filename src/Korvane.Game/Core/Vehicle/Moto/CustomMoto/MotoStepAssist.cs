/*
 * Looks ahead of both wheels for a low step and gives the frame enough upward speed to clear it.
 * Apply runs once per step: it counts down the hold timer, asks LiftFor about each wheel and
 * writes the chassis velocity. For as long as the timer runs, it also makes up for speed lost
 * against the step, measured from the speed at which the climb began.
 */
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Physics;

namespace Korvane.Game.Core.Vehicle.Moto.CustomMoto;

/// <summary>Lifts the frame in time for a kerb, which a round wheel on a joint would hit like a wall.</summary>
internal sealed class MotoStepAssist(PhysicsWorld world, Body chassis, Body frontWheel, Body rearWheel, StepAssistData data)
{
    private readonly float _frontRadius = MotoPhysics.RadiusOf(frontWheel), _rearRadius = MotoPhysics.RadiusOf(rearWheel);
    private float _timer;
    private float _entrySpeed;

    public bool IsClimbing { get; private set; }
    public bool IsActive => _timer > 0;

    private QueryFilter Others => new(LayerMask.Sturdy) { Ignore = chassis.Object };

    public void Reset() => (_timer, IsClimbing) = (0, false);

    /// <param name="isRiding">Upright and on the ground.</param>
    public void Apply(bool isRiding, bool isBraking, float delta)
    {
        var velocity = chassis.Velocity;
        var speed = velocity.X0Z().Length();
        // Read before the timer is lowered, so that a climb still running keeps its first entry
        // speed instead of taking the reduced one.
        var wasActive = IsActive;
        (_timer, IsClimbing) = (Math.Max(_timer - delta, 0), false);
        // Leaving here also keeps a speed of zero from the division below; rolling backwards or
        // sideways gets no help.
        if (!isRiding || speed <= data.MinSpeed || Vector3.Dot(velocity, chassis.Forward) <= data.MinSpeed)
            return;

        var direction = velocity.X0Z() / speed;
        // Both wheels hang on one frame, so the greater need decides.
        var lift = Math.Max(LiftFor(frontWheel, _frontRadius, direction, speed), LiftFor(rearWheel, _rearRadius, direction, speed));
        if (lift > 0)
        {
            (IsClimbing, _timer, _entrySpeed) = (true, data.HoldTime, wasActive ? _entrySpeed : speed);
            // With a lift of 1.2 and an overshoot of 0.5, a vertical speed of 0.3 becomes 1.2, and
            // one of 3 is cut to 1.7.
            velocity.Y = Math.Clamp(velocity.Y, lift, lift + data.MaxOvershootVelocity);
        }

        // Also runs in the hold time after the step is out of sight. Entered at 10 m/s and slowed
        // to 6, it gets 1 m/s back, up to 70 %; braking gets nothing back.
        if (IsActive)
            chassis.Velocity = velocity + direction * (isBraking ? 0 : Math.Max(_entrySpeed * data.SpeedRetention - speed, 0));
    }

    /// <summary>Metres per second upwards that take the wheel over the step ahead; 0 without one.</summary>
    private float LiftFor(Body wheel, float radius, Vector3 direction, float speed)
    {
        var bottom = wheel.Position.Y - radius;
        var reach = Math.Max(data.MinLookAhead, data.LookAheadTime * speed);
        if (!world.Ray(wheel.Position with { Y = bottom + data.ForwardProbeHeight }, direction, out var face, reach, Others)
            || MathF.Abs(face.Normal.Y) > data.MaxSurfaceNormalY)
            return 0;

        // The second ray starts just above the highest step allowed and ends level with the
        // wheel's lowest point, so it finds no top that lies below the road.
        var depth = data.MaxStepHeight + data.TopProbeMargin;
        var above = (face.Point + direction * data.TopProbeOffset) with { Y = bottom + depth };
        if (!world.Ray(above, -Vector3.UnitY, out var top, depth, Others))
            return 0;

        var height = top.Point.Y - bottom;
        if (height <= data.MinStepHeight || height > data.MaxStepHeight)
            return 0;

        // Capping at the radius keeps the root real and uses the wheel's widest reach for higher
        // steps.
        var edge = Math.Min(height, radius); // the round wheel meets it before its lowest point does
        // A wheel of 0.24 m touches a 0.1 m edge 0.195 m ahead of its centre. With the face 0.6 m
        // away, 0.405 m are left; at 5 m/s that is 0.081 s, raised to 0.09, which gives a lift of
        // 1.11 m/s.
        var distance = Math.Max(face.Distance - MathF.Sqrt(2 * radius * edge - edge * edge), 0);
        return Math.Min(height / Math.Max(data.MinTimeToObstacle, distance / speed), data.MaxVerticalVelocity);
    }
}
