/*
 * Moves a figure forward frame by frame and checks which way its hair bone points, once with short
 * frames and once with long ones.
 */
using System.Numerics;
using Korvane.Content.People;
using Korvane.Content.People.Body;

namespace Quillon.Animation.Tests.People;

public class SwayTests
{
    [Theory]
    [InlineData(1 / 240f)]
    [InlineData(1 / 10f, Label = "long frames don't shake it loose")]
    public void Hair_trails_behind_a_runner_and_comes_to_rest_after_the_stop(float frame)
    {
        var (time, person) = (0.0, new GameObject("Runner"));
        var animator = person.Add(new SkeletonAnimator(HumanRig.Woman));
        animator.Constraints.Add(new Sway(() => time) { Weight = 1 });

        // The run goes towards +Z, so trailing hair has a negative Z; at rest it hangs straight
        // down, with a Y of -1.
        Assert.InRange(EndAfter(seconds: 2, speed: 4).Z, -0.7f, -0.15f);
        Assert.Equal(-1, EndAfter(seconds: 3, speed: 0).Y, 0.001f);

        Vector3 EndAfter(float seconds, float speed)
        {
            // Sway reads the same time as its clock, so it has to advance with the frames; at 1/10
            // s and 4 m/s each step is 0.4 metres.
            for (var end = time + seconds; time < end; time += frame)
            {
                person.Transform.LocalPosition += Vector3.UnitZ * (speed * frame);
                animator.Evaluate(frame);
            }

            return Vector3.Transform(-Vector3.UnitY, animator.Body.RotationOf(HumanRig.Bone("Hair")));
        }
    }
}
