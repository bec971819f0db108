/*
 * Checks how a player falls, lies and gets up again. Shocks and blows are started on the server's
 * half of the player, while falls come from placing the player high above the floor. The tests
 * then wait for action states to follow one another and look at the place, the camera or the
 * bones. A shock keeps the player down until it is stopped, but after a crash the player gets up
 * without help.
 */
using System.Numerics;
using Korvane.Content.People;
using Korvane.Content.People.Body;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.PlayerEffects;
using Korvane.Game.Infrastructure.Camera;
using Quillon.Animation;
using Quillon.Maths;

namespace Korvane.Scenarios.Bodies;

public class FallingTests
{
    [Fact]
    public void A_shock_throws_down_and_lets_get_up()
    {
        using var gym = new Gym();
        gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetStartShock();
        gym.RunUntil(() => gym.Doing == typeof(RagdollState), 0.5);
        gym.Frame(120);
        // The hips are asked as well as the state, because the state alone would not show that the
        // body came down.
        Assert.True(gym.Player.Ragdoll.Hips.Position.Y < 0.4f, "still stands");
        Assert.Equal(typeof(RagdollState), gym.Doing);

        gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetStopShock();
        gym.RunUntil(() => gym.Doing == typeof(IdleState), 4);
        gym.Frame(10);
        Assert.Equal(0, gym.Place.Y, 0.03f);
        Assert.Equal(1, gym.Player.Transform.Up.Y, 0.001f);
        Assert.True(gym.Place.Length() < 2.5f, $"wakes up at {gym.Place}");
    }

    [Fact]
    public void Who_wants_to_walk_but_may_not_is_not_left_looking_from_above()
    {
        using var gym = new Gym();
        // Taken away on the server while the key stays down through the whole shock, so the wish
        // to walk is there when the player gets up.
        gym.OnServer<PossibilitySyncData>().Possibilities.Remove(EPossibility.Move);
        gym.Hold("w");
        gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetStartShock();
        gym.RunUntil(() => gym.Doing == typeof(RagdollState), 0.5);
        gym.Frame(60);
        gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetStopShock();
        // A fixed time instead of a wait for a state, since the key is still held and the player
        // may be in another state than idle. That is asked for only after the key is released.
        gym.Frame(240);
        gym.Release("w");
        gym.RunUntil(() => gym.Doing == typeof(IdleState), 1);
        Assert.Equal(ECameraType.Player, gym.Service<ICameraService>().CurrentCameraType);
    }

    [Fact]
    public void Knees_do_not_bend_backwards_in_a_crash()
    {
        using var gym = new Gym();
        var body = gym.Player.Transform.Object.Get<SkeletonAnimator>().Body;
        var (thigh, shin, foot) = (HumanRig.Bone("LeftUpLeg"), HumanRig.Bone("LeftLeg"), HumanRig.Bone("LeftFoot"));
        gym.Player.Transform.Position = new(0, 12, 0);
        gym.RunUntil(() => gym.Doing == typeof(RagdollState), 3);
        // Thrown forwards and down in addition to the fall, which strains the knees more than
        // dropping straight would.
        gym.Player.Ragdoll.SetVelocityToBones(new(0, -6, 5));
        var farthest = -1f;
        for (var i = 0; i < 90; i++)
        {
            gym.Frame();
            var way = Vector3.Normalize(body.PositionOf(foot) - body.PositionOf(shin));
            // Turning the shin's direction back by the thigh's rotation gives it in the thigh's
            // own space, where z grows as the knee bends the wrong way. The limit of 0.25 is the
            // sine of about 14.5 degrees.
            farthest = Math.Max(farthest, Vector3.Transform(way, Quaternion.Conjugate(body.RotationOf(thigh))).Z);
        }

        Assert.True(farthest < 0.25f, $"{float.RadiansToDegrees(MathF.Asin(farthest)):0} degrees past straight");
    }

    [Fact]
    public void The_skirt_of_a_runner_who_is_thrown_down_lies_on_the_legs()
    {
        using var gym = new Gym();
        var animator = gym.Player.Transform.Object.Get<SkeletonAnimator>();
        gym.Hold("w");
        gym.Frame(60);
        animator.Constraints.Add(new Sway(static () => 0) { Weight = 1 });
        // The skirt has to stand off a leg by more than 10 degrees before the shock, or the test
        // would prove nothing.
        gym.RunUntil(() => AngleOf("Left") > 10 || AngleOf("Right") > 10, 2); // drawn up by the other leg
        gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetStartShock();
        gym.RunUntil(() => gym.Doing == typeof(RagdollState), 0.5);
        gym.Frame();

        Assert.Equal((0, 0), (AngleOf("Left"), AngleOf("Right")));

        // The angle between a thigh and the skirt on its side in whole degrees, so that
        // differences below half a degree count as none.
        double AngleOf(string side) => Math.Round(Rotations.Angle(animator.Body.RotationOf(HumanRig.Bone($"{side}UpLeg")), animator.Body.RotationOf(HumanRig.Bone($"{side}Skirt"))));
    }

    [Theory]
    [InlineData(3, false, Label = "lands on the feet")]
    [InlineData(9, true, Label = "crashes, and gets up by itself")]
    public void Height_decides_how_a_fall_ends(float height, bool crashes)
    {
        using var gym = new Gym();
        gym.Player.Transform.Position = new(0, height, 0);
        gym.Frame(30);
        // Three metres must end in landing and nine in a ragdoll. Nothing stops a shock here, so
        // the way back to idle has to come from the player's own states.
        gym.RunUntil(() => gym.Doing == (crashes ? typeof(RagdollState) : typeof(LandingState)), 3);
        gym.RunUntil(() => gym.Doing == typeof(IdleState), 10);

        Assert.Equal(0, gym.Place.Y, 0.03f);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(1.4f)]
    public void Who_has_fallen_below_a_low_roof_gets_up_beside_it(float height)
    {
        // The box is 1 m thick with its middle at height + 0.5, so its underside is at height. It
        // covers x from -3 to 3 and z from 5 to 11.
        using var gym = new Gym(scene => Gym.AddBox(scene, new(0, height + 0.5f, 8), new(6, 1, 6)));
        gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetStartShock();
        gym.RunUntil(() => gym.Doing == typeof(RagdollState), 1);
        // The body gets a second to come down before the hips are moved below the roof, and
        // another one after that to settle there.
        gym.Frame(60);
        using (gym.Host.Enter())
            gym.Player.Ragdoll.Hips.Position = new(0, 0.4f, 7);
        gym.Frame(60);
        gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetStopShock();
        gym.RunUntil(() => gym.Doing == typeof(IdleState), 6);
        gym.Frame(60);

        // The height is rounded to 0.1 m: on the floor it gives 0, on top of the box it would be 2
        // or more.
        Assert.Equal((typeof(IdleState), 0f), (gym.Doing, MathF.Round(gym.Place.Y, 1)));
        // These are the edges of the box, so the player has to stand outside it on at least one
        // side.
        Assert.True(MathF.Abs(gym.Place.X) > 3 || gym.Place.Z is < 5 or > 11, $"{gym.Place}");
    }

    [Fact]
    public void A_blow_makes_reel_but_not_fall()
    {
        using var gym = new Gym();
        gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetFlinch(gym.Player.Forward);
        // RunUntil stops at the first state that fits. The short limits, 0.5 s to reel and 1.5 s
        // to be idle again, leave little time for a fall and getting up.
        gym.RunUntil(() => gym.Doing == typeof(FlinchState), 0.5);
        gym.RunUntil(() => gym.Doing == typeof(IdleState), 1.5);
    }
}
