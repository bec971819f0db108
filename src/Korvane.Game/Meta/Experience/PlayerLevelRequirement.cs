/*
 * Compares a player's level with a minimum: 0 lets everybody through, while without an experience
 * provider any higher minimum fails.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.Game.Meta.Experience;

public static class PlayerLevelRequirement
{
    public static bool IsSatisfied(IPlayer player, uint minimumLevel) =>
        minimumLevel == 0 || player.NetworkProviders.Get<INetworkExperienceProvider>()?.Experience.Level >= minimumLevel;
}
