using Korvane.Game.Infrastructure.Scope;

namespace Korvane.Game.Core.Player.Network;

/// <summary>
/// All that a player shares over the network, as the features name it. There is room for 64 parts that have a state, and for
/// many more that only carry calls.
/// </summary>
public static class PlayerNetworkComponents
{
    private static readonly PlayerPart[] Parts = [.. Features.All.SelectMany(static feature => feature.PlayerParts).OrderBy(static part => part.Place)];

    public static void AddTo(GameObject player)
    {
        foreach (var part in Parts)
            part.AddTo(player);
    }
}
