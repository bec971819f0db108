/*
 * Turns a friend's position around a person, lets the gaze work in a running host and measures
 * where the right eye ends up looking.
 */
using System.Numerics;
using Korvane.Content.People;
using Korvane.Content.People.Body;
using Quillon;
using Quillon.Animation;
using Quillon.Animation.Tests;

namespace Korvane.Content.Tests.People;

public class GazeTests
{
    [Theory]
    [InlineData(30, 30, 4)]
    [InlineData(-75, -75, 8)]
    [InlineData(170, 0, 15)] // nobody looks behind
    public void Eyes_and_head_together_find_whoever_is_in_reach(float targetYaw, float expectedYaw, float tolerance)
    {
        using var host = new Host(new HostOptions());
        var (person, friend) = (new GameObject("Person"), new GameObject("Friend"));
        var animator = person.Add(new SkeletonAnimator(HumanRig.Man));
        // Yaw 0 is five metres straight ahead on +Z, about at eye height, and the turn moves the
        // friend around the person.
        friend.Transform.Position = Vector3.Transform(new Vector3(0, 1.69f, 5), Stage.Yaw(targetYaw));
        animator.Constraints.Add(new Gaze(() => host.Time.ScaledTime, seed: 1) { Weight = 1, Interest = () => friend.Transform.Position });
        host.Scenes.Active.Add(person);
        host.Scenes.Active.Add(friend);

        // Two seconds of frames, so that the gaze has settled before it is measured.
        for (var i = 0; i < 120; i++)
            host.Frame(1 / 60.0);

        // The eye's forward axis gives the yaw: (0.5, 0, 0.87) yields Atan2(0.5, 0.87), or 30
        // degrees.
        var look = Vector3.Transform(Vector3.UnitZ, animator.Body.RotationOf(HumanRig.Bone("RightEye")));
        Assert.Equal(expectedYaw, MathF.Atan2(look.X, look.Z) * 180 / MathF.PI, tolerance);
    }
}
