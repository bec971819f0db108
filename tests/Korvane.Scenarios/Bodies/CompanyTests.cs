/*
 * Checks what happens when several people share a place, and whether one client sees another's
 * player as it is. The tests put people where they want them, run frames for the network to carry
 * that over, and then measure distances, heights or animation states. Players are read either from
 * the server's half or from a client's copy, and which one it is matters for the result.
 */
using System.Numerics;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.PlayerEffects;
using Quillon.Animation;

namespace Korvane.Scenarios.Bodies;

public class CompanyTests
{
    [Fact]
    public void People_do_not_walk_through_each_other()
    {
        using var gym = new Gym();
        var other = gym.AddClient();
        var stranger = other.LocalPlayer!.Object.Get<IPlayer>();
        // The stranger stands 5 m ahead and 5 cm off the line of walking, so the walker meets it
        // almost head on. The frames after this let the new place reach the walking client.
        stranger.Transform.Position = new(0.05f, 0, 5);
        gym.Frame(60);

        gym.Hold("w");
        var nearest = float.MaxValue;
        for (var i = 0; i < 240; i++)
        {
            gym.Frame();
            // The distance is to the stranger as the walker's own client has it. The smallest of
            // 240 frames is kept, since a walker who slips past would be far away again at the
            // end.
            nearest = Math.Min(nearest, Vector3.Distance(gym.Place, gym.SeenBy(gym.Client, other).Position));
        }

        Assert.InRange(nearest, 0.4f, 0.7f);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.1f)]
    public void Who_is_helped_up_by_somebody_on_top_of_them_steps_aside_and_throws_nobody(float aside)
    {
        using var gym = new Gym();
        var helper = gym.AddClient().LocalPlayer!.Object.Get<IPlayer>();
        gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetStartShock();
        gym.Frame(120);
        // The player may have slid while falling, so the helper is placed by the hips and not by
        // where the player stood.
        var place = gym.Player.Ragdoll.Hips.Position with { Y = 0 };
        helper.Transform.Position = place + new Vector3(aside, 0, 0);
        gym.Frame(90);
        gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetStopShock();
        var fastest = 0f;
        // Speed belongs to the last frame run, so each round reads it first and then runs the next
        // frame.
        for (var i = 0; i < 200; i++, gym.Frame())
            fastest = Math.Max(fastest, gym.Speed);

        // The helper must stay within 2 cm of its place: only the one who gets up moves aside.
        Assert.Equal(0, Vector3.Distance(helper.Position, place + new Vector3(aside, 0, 0)), 0.02f);
        Assert.InRange(Vector3.Distance(gym.Place, helper.Position), 0.45f, 0.6f);
        Assert.InRange(fastest, 0, 1);
    }

    [Fact]
    public void Two_who_come_to_one_place_at_once_part_gently()
    {
        using var gym = new Gym();
        var other = gym.AddClient().LocalPlayer!.Object.Get<IPlayer>();
        var place = new Vector3(0, 0, 20);
        (gym.Player.Transform.Position, other.Transform.Position) = (place, place);
        gym.Frame(120);

        // Both bounds are needed: the first shows that they parted, the second that the player was
        // not flung away from the shared place.
        Assert.InRange(Vector3.Distance(gym.Place, other.Position), 0.45f, 0.8f);
        Assert.InRange(Vector3.Distance(gym.Place, place), 0, 0.6f);
    }

    [Fact]
    public void The_name_comes_down_with_who_sits()
    {
        using var gym = new Gym();
        var people = new List<SyncDataFromClient>();
        // These people belong to no client, so nothing else plays them and the test writes their
        // state on the server's half itself.
        gym.Populate(1, (person, _) => people.Add(person.Object.Get<SyncDataFromClient>()));
        var names = gym.Client.Objects[people[0].NetId].Object.Get<NetworkNicknameProvider>();
        Assert.InRange(Height(), 1.45f, 1.65f);

        (people[0].ScriptedAnimationId, people[0].AnimationState) = ("sit_chair", EAnimationState.ScriptedAnimation);
        gym.Frame(120);

        Assert.InRange(Height(), 0.95f, 1.25f);

        // Measured afresh at each call, from the person's own origin up to the point that the name
        // follows.
        float Height() => names.FollowTransform.Position.Y - names.Transform.Position.Y;
    }

    [Fact]
    public void Who_drops_onto_somebody_comes_down_beside_them()
    {
        using var gym = new Gym();
        var stranger = gym.SeenBy(gym.Client, gym.AddClient());
        // The drop starts 2.5 m straight above the stranger, so without a push to the side the
        // player would end on top of them.
        gym.Player.Transform.Position = stranger.Position + Vector3.UnitY * 2.5f;
        gym.Frame(120);

        Assert.Equal(0, gym.Place.Y, 0.03f);
        Assert.InRange(Vector3.Distance(gym.Place, stranger.Position), 0.4f, 0.7f);
    }

    [Theory]
    [InlineData(false, Label = "after a crash")]
    [InlineData(true, Label = "after a shock")]
    public void In_the_eyes_of_others_a_fallen_body_lies_on_the_ground_and_not_in_it(bool isShock)
    {
        using var gym = new Gym();
        var seen = gym.SeenBy(gym.AddClient(), gym.Client);
        // Taken from the onlooker's copy, because the owner's skeleton can lie well while the copy
        // does not.
        var body = seen.Transform.Object.Get<SkeletonAnimator>().Body;
        if (isShock)
            gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetStartShock();
        else
            gym.Player.Transform.Position = new(0, 14, 5);
        gym.RunUntil(() => seen.Ragdoll.Enabled, 3);
        var (lowest, drift) = (float.MaxValue, 0f);
        // Ends after 300 frames or as soon as the body gets up. The lowest point is kept over all
        // rounds, but drift is overwritten, so only the last distance while lying is judged and a
        // lag during the fall does no harm.
        for (var i = 0; i < 300 && seen.Ragdoll.Enabled; i++, gym.Frame())
        {
            lowest = Math.Min(lowest, seen.Transform.ToWorldPoint(body.PositionOf(0)).Y);
            drift = Vector3.Distance(gym.Place, seen.Ragdoll.Hips.Position);
        }

        Assert.InRange(lowest, 0.05f, 0.5f);
        Assert.InRange(drift, 0, 0.8f);
    }

    [Fact]
    public void Others_see_the_same_movements()
    {
        using var gym = new Gym();
        var other = gym.AddClient();
        var seen = gym.SeenBy(other, gym.Client);
        gym.Hold("leftShift", "w");
        gym.Frame(90);
        Assert.IsType<LocomotionState>(seen.Animation.CurrentState);

        gym.Tap("space");
        // 18 frames are 0.3 s: the jump must have reached the onlooker by then and still be going
        // on.
        gym.Frame(18);
        Assert.IsType<JumpState>(seen.Animation.CurrentState);

        gym.Release("leftShift", "w");
        gym.Frame(150);
        Assert.IsType<IdleState>(seen.Animation.CurrentState);
        Assert.Equal(0, Vector3.Distance(gym.Place, seen.Position), 0.05f);
    }
}
