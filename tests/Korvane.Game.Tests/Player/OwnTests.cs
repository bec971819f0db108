/*
 * Follows one part of the local player through Own, from before the spawn to the end. A published
 * spawn message reaches LocalPlayerProvider, Own takes the money provider from that player and
 * calls its followers. Each follower brings two callbacks, one for arrival and one for leaving.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Messaging;

namespace Korvane.Game.Tests.Player;

public sealed class OwnTests
{
    [Fact]
    public void A_part_is_followed_from_the_spawn_until_the_city_ends()
    {
        var (spawned, heard) = (new Broker<LocalPlayerSpawnedMessage>(), new List<string>());
        var players = new LocalPlayerProvider(spawned);
        players.OnScopeStart();
        var money = new Own<INetworkMoneyProvider>(players);
        // Registered before there is a player, so neither callback runs yet.
        money.Follow(_ => heard.Add("early"), _ => heard.Add("early leaves"));
        Assert.Null(money.Value);
        Assert.Empty(heard);

        var player = PlayerObject.Build().Get<IPlayer>();
        spawned.Publish(new(player));
        // The player is already there, so the callback runs within Follow. It writes "late" only
        // if it got this very player's provider.
        money.Follow(line => heard.Add(line == player.NetworkProviders.Get<INetworkMoneyProvider>() ? "late" : "somebody else"), _ => heard.Add("late leaves"));
        Assert.Equal(["early", "late"], heard);

        // Disposing runs the leaving callbacks in the order of following.
        money.Dispose();
        Assert.Equal(["early", "late", "early leaves", "late leaves"], heard);
    }
}
