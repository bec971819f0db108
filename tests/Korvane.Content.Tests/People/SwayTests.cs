/*
 * Evaluates an animator directly, without a host, and reads how Sway has turned a bone by applying
 * the bone's rotation to a vector that points straight down. The hair test advances its own clock
 * and moves the person. The coat and skirt tests hold the clock still and raise the thighs with
 * Legs.
 */
using System.Numerics;
using Korvane.Content.People;
using Korvane.Content.People.Body;
using Quillon;
using Quillon.Animation;
using Quillon.Maths;

namespace Korvane.Content.Tests.People;

public class SwayTests
{
    [Theory]
    [InlineData(1 / 240f)]
    [InlineData(1 / 10f, Label = "long frames don't shake it loose")]
    public void Hair_trails_behind_a_runner_and_comes_to_rest_after_the_stop(float frame)
    {
        // Sway reads this variable through its lambda and EndAfter advances it. Clock, position
        // and swing carry over between the calls, so the second one is the stop after the run.
        var (time, person) = (0.0, new GameObject("Runner"));
        var animator = person.Add(new SkeletonAnimator(HumanRig.Woman));
        animator.Constraints.Add(new Sway(() => time) { Weight = 1 });

        // The runner moves towards +Z, so a negative Z means that the hair trails. At rest it
        // points straight down, which is Y = -1.
        Assert.InRange(EndAfter(seconds: 2, speed: 4).Z, -0.7f, -0.15f);
        Assert.Equal(-1, EndAfter(seconds: 3, speed: 0).Y, 0.001f);

        Vector3 EndAfter(float seconds, float speed)
        {
            for (var end = time + seconds; time < end; time += frame)
            {
                person.Transform.LocalPosition += Vector3.UnitZ * (speed * frame);
                animator.Evaluate(frame);
            }

            return Vector3.Transform(-Vector3.UnitY, animator.Body.RotationOf(HumanRig.Bone("Hair")));
        }
    }

    /// <summary>
    /// Both tails follow the lower thigh, -30 of -30 and 35. On stairs they hang at 0, though both
    /// thighs are raised, and on a chair they lie along the seat.
    /// </summary>
    [Theory]
    [InlineData(-30, 35, -30, Label = "a stride")]
    [InlineData(20, 35, 0, Label = "stairs")]
    [InlineData(88, 92, 90, Label = "a chair")]
    public void Both_tails_of_a_coat_hang_straight_down_past_the_rear_leg(float left, float right, float expected)
    {
        foreach (var tail in (string[])["LeftTail", "RightTail"])
            Assert.Equal(expected, RaiseOf(tail, left, right), 3f);
    }

    /// <summary>
    /// The lower side is drawn up to about 20 degrees less than the higher one: 60 and -20 give 60
    /// and 40. For 10 and 0 that would be below 0, so the lower side keeps its own angle.
    /// </summary>
    [Theory]
    [InlineData(60, -20, 60, 40, Label = "running")]
    [InlineData(10, 0, 10, 0, Label = "a small step")]
    [InlineData(92, 88, 92, 88, Label = "a chair")]
    public void A_raised_thigh_draws_up_the_front_of_a_skirt_on_both_sides(float left, float right, float expectedLeft, float expectedRight)
    {
        Assert.Equal(expectedLeft, RaiseOf("LeftSkirt", left, right), 3f);
        Assert.Equal(expectedRight, RaiseOf("RightSkirt", left, right), 3f);
    }

    /// <returns>Degrees by which something hangs ahead of straight down, with the thighs raised by so many.</returns>
    private static float RaiseOf(string bone, float left, float right)
    {
        var person = new GameObject("Person");
        var animator = person.Add(new SkeletonAnimator(HumanRig.Man));
        // Legs goes in ahead of Sway, which has to see the thighs already raised.
        animator.Constraints.Add(new Legs(left, right) { Weight = 1 });
        animator.Constraints.Add(new Sway(static () => 0) { Weight = 1 });
        animator.Evaluate(0);

        var hanging = Vector3.Transform(-Vector3.UnitY, animator.Body.RotationOf(HumanRig.Bone(bone)));
        // Straight down gives 0, straight ahead 90, and behind the body is negative.
        return float.RadiansToDegrees(MathF.Atan2(hanging.Z, -hanging.Y));
    }

    /// <summary>Degrees by which the thighs are raised to the front.</summary>
    private sealed class Legs(float left, float right) : RigConstraint
    {
        protected override void Apply(PosedBody body, Transform origin, float weight)
        {
            // A positive turn about X would swing the thigh backwards, hence the minus.
            body.Rotate(HumanRig.Bone("LeftUpLeg"), Rotations.FromEuler(-left, 0, 0));
            body.Rotate(HumanRig.Bone("RightUpLeg"), Rotations.FromEuler(-right, 0, 0));
        }
    }
}
