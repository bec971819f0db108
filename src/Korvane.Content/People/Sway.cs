using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Content.People.Shaping;
using Quillon;
using Quillon.Animation;
using Quillon.Maths;

namespace Korvane.Content.People;

/// <summary>
/// Lets long hair, skirts and the tails of coats swing: they hang on springs, fall behind in the wind of a run, and come to rest
/// late. Both tails of a coat hang straight down, past the leg that is farther behind.
/// </summary>
/// <param name="time">Seconds since any moment.</param>
public sealed class Sway(Func<double> time) : RigConstraint
{
    private const float LongestStep = 0.25f; // seconds; after a longer one everything hangs still
    private const float Slack = 20; // degrees between both thighs that the front of a skirt allows

    private static readonly int Head = HumanRig.Bone("Head"), Hair = HumanRig.Bone("Hair");
    private static readonly int[] Skirt = [HumanRig.Bone("LeftSkirt"), HumanRig.Bone("RightSkirt")];
    private static readonly int[] Tails = [HumanRig.Bone("LeftTail"), HumanRig.Bone("RightTail")];
    private static readonly int[] Thighs = [HumanRig.Bone("LeftUpLeg"), HumanRig.Bone("RightUpLeg")];

    private Pendulum _hair, _hem;
    private double _last;

    protected override bool IsDetail => true;

    protected override void Apply(PosedBody body, Transform origin, float weight)
    {
        var now = time();
        var delta = (float)(now - _last);
        _last = now;

        // Hair hangs down whatever the head does, and never swings into the back.
        var ahead = Vector3.Transform(Vector3.UnitZ, body.RotationOf(Head));
        var upright = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(ahead.X, ahead.Z));
        var hair = Vector2.Clamp(_hair.Swing(origin, body.PositionOf(Hair), delta) * 330, new(-26, -38), new(26, 2)) * weight;
        var isUpright = Vector3.Transform(Vector3.UnitY, body.RotationOf(Head)).Y;
        body.Rotate(Hair, Rotations.FromEuler(-hair.Y, 0, hair.X) * Quaternion.Slerp(body.RotationOf(Head), upright, Math.Clamp(isUpright, 0, 0.6f)));

        var hem = Vector2.Clamp(_hem.Swing(origin, body.PositionOf(0), delta) * 130, new(-4, -2), new(4, 3)) * weight;
        // On the lap of who sits it lies still.
        hem *= Math.Clamp(Vector3.Transform(Vector3.UnitY, body.RotationOf(Skirt[0])).Y * 2 - 0.6f, 0, 1);
        SpreadSkirt(body, hem, weight);
        HangTails(body, hem, weight);
    }

    /// <summary>The front of a skirt lies on the thighs without turning with them. A raised one draws it up on the other side too.</summary>
    private static void SpreadSkirt(PosedBody body, Vector2 hem, float weight)
    {
        var hips = body.RotationOf(0);
        var (left, right) = (WayOf(Thighs[0]), WayOf(Thighs[1]));
        for (var side = 0; side < 2; side++)
        {
            var (own, other) = side == 0 ? (left, right) : (right, left);
            var crossing = side == 0 ? -other.X : other.X; // who runs round a corner steps across
            var drawn = MathF.Max(RaiseOf(other) - RaiseOf(own) - Slack * Solid.Step(0.25f, 0.05f, crossing), 0);
            var spread = hips * Rotations.FromEuler(-drawn, 0, 0) * Rotations.Between(-Vector3.UnitY, own);
            body.Rotate(Skirt[side], Rotations.FromEuler(-hem.Y, hem.X * 1.5f, hem.X) * Quaternion.Slerp(body.RotationOf(Thighs[side]), spread, weight));
        }

        Vector3 WayOf(int thigh) => Vector3.Transform(-Vector3.UnitY, Quaternion.Conjugate(hips) * body.RotationOf(thigh));
        static float RaiseOf(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.Z, -way.Y));
    }

    /// <summary>Who sits or lies does so on their tails, which follow the thighs then.</summary>
    private static void HangTails(PosedBody body, Vector2 hem, float weight)
    {
        var hips = body.RotationOf(0);
        var ahead = Vector3.Transform(Vector3.UnitZ, hips);
        var upright = Solid.Step(0.6f, 0.9f, Vector3.Transform(Vector3.UnitY, hips).Y);
        var lean = MathF.Min(LeanOf(body, Thighs[0], ahead), LeanOf(body, Thighs[1], ahead));
        var hanging = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(ahead.X, ahead.Z)) * Rotations.FromEuler(-MathF.Min(lean, 0) - hem.Y, 0, hem.X);
        var share = upright * Solid.Step(75, 35, lean) * weight;
        foreach (var tail in Tails)
            body.Rotate(tail, Quaternion.Slerp(body.RotationOf(tail), hanging, share));
    }

    /// <returns>Degrees by which a leg is ahead of hanging straight down.</returns>
    private static float LeanOf(PosedBody body, int thigh, Vector3 ahead)
    {
        var along = Vector3.Transform(-Vector3.UnitY, body.RotationOf(thigh));
        return float.RadiansToDegrees(MathF.Atan2(along.X * ahead.X + along.Z * ahead.Z, -along.Y));
    }

    /// <summary>A weight that is pulled after the point it hangs on.</summary>
    private struct Pendulum
    {
        private const float Stiffness = 70, Damping = 5, Drag = 0.9f, Farthest = 0.12f, Step = 1 / 60f;

        private Vector3 _pivot, _pivotSpeed, _offset, _speed;

        /// <returns>Metres to the right and ahead of where it would rest.</returns>
        public Vector2 Swing(Transform origin, Vector3 place, float delta)
        {
            var pivot = origin.ToWorldPoint(place);
            if (delta > LongestStep || Vector3.DistanceSquared(pivot, _pivot) > 4)
            {
                (_pivotSpeed, _offset, _speed) = (default, default, default);
            }
            else if (delta > 0)
            {
                // Smoothed, since the places of others come in jerks.
                var gained = ((pivot - _pivot) / delta - _pivotSpeed) * Smooth.Share(20, delta);
                (_pivotSpeed, _speed) = (_pivotSpeed + gained, _speed - gained);
                var wind = origin.Parent is null ? _pivotSpeed * Drag : default;
                for (var left = delta; left > 0; left -= Step)
                {
                    _speed -= (_offset * Stiffness + _speed * Damping + wind) * Math.Min(left, Step);
                    _offset = Vector3.Clamp(_offset + _speed * Math.Min(left, Step), new(-Farthest), new(Farthest));
                }
            }

            _pivot = pivot;
            var seen = Vector3.Transform(_offset, Quaternion.Conjugate(origin.Rotation));
            return new(seen.X, seen.Z + seen.Y * -0.5f);
        }
    }
}
