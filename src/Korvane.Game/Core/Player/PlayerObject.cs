using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.Dimension;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Network;

namespace Korvane.Game.Core.Player;

/// <summary>What a person is on every machine. A client adds a body, see <see cref="PlayerBody"/>.</summary>
public static class PlayerObject
{
    public static GameObject Build()
    {
        var player = new GameObject("Player") { Layer = Layers.Player };
        player.Add<NetworkObject>();
        PlayerNetworkComponents.AddTo(player);
        player.Add(new NetworkTeam { TeamId = nameof(EDimensionType.Default) });
        player.Add<PlayerLocalSystems>();
        player.Add<PlayerNetworkSystems>();
        player.Add<NetworkProviders>();
        return player;
    }
}
