/*
 * Tells a player's staff level by way of their admin provider. A null player, or one without that
 * provider, has level None, and HasAdminLevel is then false even if None is required.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.Game.Core.Admin;

public static class PlayerAdminExtensions
{
    public static bool IsAdmin(this IPlayer? player) => player.GetAdminLevel() != EAdminLevel.None;

    public static bool HasAdminLevel(this IPlayer? player, EAdminLevel required) =>
        player.GetAdminProvider()?.HasLevel(required) == true;

    public static EAdminLevel GetAdminLevel(this IPlayer? player) => player.GetAdminProvider()?.Level ?? EAdminLevel.None;

    /// <summary>Null before the spawn.</summary>
    public static INetworkAdminProvider? GetAdminProvider(this IPlayer? player) => player?.NetworkProviders.Get<INetworkAdminProvider>();
}
