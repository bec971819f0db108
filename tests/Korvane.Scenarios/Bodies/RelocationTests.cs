/*
 * Teleports a player from the server while they are in the middle of something and checks where
 * and in which state they end up. Begin brings the player into the named situation, partly by keys
 * and partly by orders from the server, and returns while it is still going on. The test then
 * teleports, waits 120 frames and compares the goal, the client's place and the server's place.
 */
using System.Numerics;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.ScriptedAnimation;
using Korvane.Game.Core.PlayerEffects;

namespace Korvane.Scenarios.Bodies;

public class RelocationTests
{
    private static readonly Vector3 Goal = new(50, 0, 50);

    [Theory]
    [InlineData("climbing")]
    [InlineData("lying")]
    [InlineData("knocked out")]
    [InlineData("jumping")]
    [InlineData("falling deep")]
    [InlineData("gesturing")]
    public void Whoever_is_ordered_elsewhere_stands_or_lies_there(string doing)
    {
        // The box is 2.2 m high and reaches from z = 5 to z = 8; the climbing case needs it, and
        // the goal lies well clear of it.
        using var gym = new Gym(static scene => Gym.AddBox(scene, new(0, 1.1f, 6.5f), new(10, 2.2f, 3)));
        Begin(gym, doing);

        gym.OnServer<TrackedNetworkTransform>().ServerTeleport(Goal);
        gym.Frame(120);

        Assert.True(Vector3.Distance(Goal, gym.Place) < 1, $"is at {gym.Place}, {gym.Doing.Name}");
        // The lying case is a ragdoll at first too, but has to be standing by now. Only with
        // IsKnocked set does the player stay down.
        Assert.Equal(doing == "knocked out" ? typeof(RagdollState) : typeof(IdleState), gym.Doing);
        Assert.True(Vector3.Distance(gym.Place, gym.OnServer<TrackedNetworkTransform>().Transform.Position) < 0.3f);
    }

    private static void Begin(Gym gym, string doing)
    {
        switch (doing)
        {
            case "climbing":
                // Walking stops about 0.8 m before the box, so that the jump key starts a climb;
                // 20 frames later the player is still to be on the way up.
                gym.Hold("w");
                gym.RunUntil(() => gym.Place.Z > 4.2f);
                gym.Release("w");
                gym.Tap("space");
                gym.RunUntil(() => gym.Doing == typeof(ParkourState), 1);
                gym.Frame(20);
                break;
            case "lying":
                gym.OnServer<NetworkPlayerEffectProvider>().Server.TargetStartShock();
                gym.RunUntil(() => gym.Doing == typeof(RagdollState), 1);
                break;
            case "knocked out":
                // The flag is set on the server and must have reached the client before the
                // ragdoll state is entered there.
                gym.OnServer<SyncDataFromServer>().Server.IsKnocked = true;
                gym.RunUntil(() => gym.Player.SyncDataFromServer.IsKnocked, 1);
                using (gym.Host.Enter())
                    gym.Player.ActionStateMachine!.Enter<RagdollState, RagdollStateData>(default);
                gym.Frame(30);
                break;
            case "jumping":
                gym.Tap("space");
                gym.Frame(10);
                break;
            case "falling deep":
                gym.Player.Transform.Position = new(0, 60, 0);
                gym.Frame(60);
                break;
            case "gesturing":
                using (gym.Host.Enter())
                    Assert.True(gym.Service<ScriptedAnimationService>().TryPlay("furniture_lying", returnToMotionOnEnd: false, null));
                gym.Frame(10);
                break;
        }
    }
}
