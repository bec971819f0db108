using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Quillon;
using Quillon.Animation;

namespace Korvane.Scenarios.Bodies;

public class LyingTests
{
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
        using var gym = new Gym(AddWall);
        var seen = gym.SeenBy(gym.AddClient(AddWall), gym.Client);
        KnockOut(gym, new(0, 0, Wall - gap), turn, push);
        gym.Frame(240);

        Assert.InRange(HeightOf(gym.Player), 0, 0.35f);
        Assert.InRange(HeightOf(seen), 0, 0.35f);
    }

    [Fact]
    public void Who_lies_on_a_slope_stays_there()
    {
        using var gym = new Gym(static scene => Gym.AddRamp(scene, new(0, 0, 5), new(0, 8, 35)));
        KnockOut(gym, new(0, 4.1f, 20), 90, 120);
        gym.Frame(180);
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
        using (gym.Host.Enter())
        {
            gym.Player.ActionStateMachine!.Enter<RagdollState, RagdollStateData>(
                new(false, false, EActiveRagdollAnimation.None, gym.Player.Forward * -push, UseSetVelocity: false));
        }
    }

    /// <summary>Of the hips or the neck, whichever is higher.</summary>
    private static float HeightOf(IPlayer player)
    {
        var body = player.Transform.Object.Get<SkeletonAnimator>().Body;
        return Math.Max(player.Ragdoll.Hips.Position.Y, player.Transform.ToWorldPoint(body.PositionOf(HumanRig.Bone("Neck"))).Y);
    }
}
