/*
 * Knocks a player out in a simulated scene and checks how the body comes to rest, both on the
 * player's own client and, in two of the tests, on a second client that watches. A Gym holds the
 * scene; KnockOut forces the ragdoll state, frames are run until the body has had time to settle,
 * and only then is the pose measured. HeightOf reads how high the body lies, and Trunk reads its
 * direction and how far the legs are bent.
 */
using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Quillon;
using Quillon.Animation;

namespace Korvane.Scenarios.Bodies;

public class LyingTests
{
    /// <summary>
    /// Z of the wall's near face: AddWall centres a box 1 m deep at Wall + 0.5, so a gap of 0.32
    /// puts the player at z = 9.18.
    /// </summary>
    private const float Wall = 9.5f;

    /// <summary>Each client lets the body fall by itself, so both have to end flat.</summary>
    [Theory]
    [InlineData(180, 0.32f)]
    [InlineData(225, 0.32f)]
    [InlineData(225, 0.4f)]
    [InlineData(225, 0.56f)]
    [InlineData(270, 0.56f)]
    [InlineData(180, 0.56f, 120)]
    public void Who_is_knocked_out_beside_a_wall_lies_flat_for_everybody(float turn, float gap, float push = 0)
    {
        // The second client needs the wall too, because it simulates the fall in a scene of its
        // own.
        using var gym = new Gym(AddWall);
        var seen = gym.SeenBy(gym.AddClient(AddWall), gym.Client);
        KnockOut(gym, new(0, 0, Wall - gap), turn, push);
        gym.Frame(240);

        Assert.InRange(HeightOf(gym.Player), 0, 0.35f);
        Assert.InRange(HeightOf(seen), 0, 0.35f);
    }

    [Theory]
    [InlineData("running", -150, 215)]
    [InlineData("running", 60, 290)]
    [InlineData("sit_chair", 150, 100)]
    [InlineData("sit_ground", 60, 290)]
    [InlineData("crashing", 0, 0)]
    public void Whatever_somebody_did_they_end_up_stretched_out_and_alike_for_everybody(string doing, float push, float turn)
    {
        using var gym = new Gym();
        var seen = gym.SeenBy(gym.AddClient(), gym.Client);
        gym.Player.Transform.LocalEuler = new(0, turn, 0);
        if (doing == "running")
        {
            gym.Hold("leftShift", "w");
        }
        else if (doing == "crashing")
        {
            gym.Player.Transform.Position = new(0, 7, 0);
            gym.RunUntil(() => gym.Doing == typeof(RagdollState), 3);
        }
        else
        {
            // The animation must not return to motion at its end, or the player could be back on
            // their feet before the blow.
            using (gym.Host.Enter())
                Assert.True(gym.Service<ScriptedAnimationService>().TryPlay(doing, returnToMotionOnEnd: false, null));
        }

        gym.Frame(45);
        // In the crashing case the player is a ragdoll already, so this enters the state a second
        // time.
        KnockOut(gym, push);
        gym.Frame(300);

        var (own, other) = (new Trunk(gym.Player), new Trunk(seen));
        Assert.All([own, other], static trunk =>
        {
            // A straight body gives 180 degrees and someone sitting upright about 90. The leg with
            // the larger dot product counts, as it has the smaller angle: products of -1 and -0.5
            // give 120 degrees.
            Assert.InRange(trunk.DegreesToLegs, 110, 180); // nobody sits or is folded
            Assert.InRange(trunk.Way.Y, -0.4f, 0.4f);
        });
        // A dot product of 0.7 lets the two bodies point about 45 degrees apart.
        Assert.InRange(Vector3.Dot(own.Way, other.Way), 0.7f, 1);
        Assert.Equal(own.IsOnBack, other.IsOnBack);
    }

    [Fact]
    public void Who_lies_on_a_slope_stays_there()
    {
        using var gym = new Gym(static scene => Gym.AddRamp(scene, new(0, 0, 5), new(0, 8, 35)));
        KnockOut(gym, new(0, 4.1f, 20), 90, 120);
        gym.Frame(180);
        // The first 180 frames are for falling and settling; from here on the body may move 5 cm
        // at most.
        var place = gym.Place;
        gym.Frame(180);

        Assert.Equal(0, Vector3.Distance(place, gym.Place), 0.05f);
    }

    private static void AddWall(Scene scene) => Gym.AddBox(scene, new(0, 2, Wall + 0.5f), new(40, 4, 1));

    private static void KnockOut(Gym gym, Vector3 place, float turn, float push)
    {
        using (gym.Host.Enter())
            (gym.Player.Transform.Position, gym.Player.Transform.LocalEuler) = (place, new(0, turn, 0));
        gym.Frame(40);
        KnockOut(gym, push);
    }

    private static void KnockOut(Gym gym, float push)
    {
        // The push acts against the player's forward direction, so a positive value throws them
        // backwards and -150 throws them forwards.
        using (gym.Host.Enter())
        {
            gym.Player.ActionStateMachine!.Enter<RagdollState, RagdollStateData>(
                new(false, false, EActiveRagdollAnimation.None, gym.Player.Forward * -push, UseSetVelocity: false));
        }
    }

    /// <summary>Of the hips or the neck, whichever is higher.</summary>
    private static float HeightOf(IPlayer player)
    {
        // The neck comes from the posed skeleton in the player's own space and has to be converted
        // to world space before it is compared with the hips.
        var body = player.Transform.Object.Get<SkeletonAnimator>().Body;
        return Math.Max(player.Ragdoll.Hips.Position.Y, player.Transform.ToWorldPoint(body.PositionOf(HumanRig.Bone("Neck"))).Y);
    }

    private sealed class Trunk(IPlayer player)
    {
        private readonly PosedBody _body = player.Transform.Object.Get<SkeletonAnimator>().Body;

        public Vector3 Way => Between("Hips", "Neck");
        public bool IsOnBack => player.Animation.IsLyingOnBack;

        /// <summary>To the leg that is bent more.</summary>
        public float DegreesToLegs => float.RadiansToDegrees(MathF.Acos(
            Math.Max(Vector3.Dot(Way, Between("LeftUpLeg", "LeftLeg")), Vector3.Dot(Way, Between("RightUpLeg", "RightLeg")))));

        /// <summary>
        /// Only the direction counts, so the difference of two bone positions is rotated into world
        /// space and the player's position is not needed.
        /// </summary>
        private Vector3 Between(string from, string to) => Vector3.Normalize(
            Vector3.Transform(_body.PositionOf(HumanRig.Bone(to)) - _body.PositionOf(HumanRig.Bone(from)), player.Transform.Rotation));
    }
}
