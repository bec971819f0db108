/*
 * Checks that a blow reaches a person who stands aside, and counts once. The player enters the
 * melee state on the client, and a judge that answers the hit command on the server writes down
 * what arrives.
 */
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Network;
using Quillon.Network;

namespace Korvane.Scenarios.Bodies;

public class FightingTests
{
    [Fact]
    public void A_blow_turns_to_the_nearest_person_and_meets_once()
    {
        using var gym = new Gym();
        var judge = new Judge();
        gym.Server.Answer(judge);
        // About 0.8 m away and 50 degrees to the right of where the player looks, so a blow
        // straight ahead would not point at them.
        var other = gym.Server.Spawn((uint)ENetworkObject.Player, static built => built.Object.Transform.Position = new(0.6f, 0, 0.5f));
        gym.Frame(60);

        for (var blow = 1; blow <= 3; blow++)
        {
            using (gym.Host.Enter())
                gym.Player.ActionStateMachine!.Enter<MeleeCombatState>();
            gym.RunUntil(() => gym.Doing == typeof(IdleState));
            gym.Frame(10);
            // Compared after each blow, so a double hit cannot make up for one that missed.
            Assert.Equal(blow, judge.Hits.Count);
        }

        Assert.All(judge.Hits, hit => Assert.Equal((other.NetId, EHitType.Melee, 10), (hit.Receiver, hit.HitType, hit.Amount)));
    }

    private sealed class Judge : INetworkHitterCommands
    {
        public List<NetworkHitData> Hits { get; } = [];

        public void CmdMeleeHit(NetworkHitter hitter, NetworkHitData hitData, ClientConnection sender) => Hits.Add(hitData);
    }
}
