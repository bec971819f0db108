using Korvane.Game.Infrastructure.Network;
using Quillon;
using Quillon.Network;

namespace Korvane.Game.Core.Player;

/// <summary>The networked parts of a person, in the order that client and server share.</summary>
public static class PlayerObject
{
    public static GameObject Build()
    {
        var player = new GameObject("Player");
        player.Add<NetworkObject>();
        player.Add(new ExtrapolatingNetworkTransform { SyncDirection = SyncDirection.ClientToServer });
        return player;
    }
}
