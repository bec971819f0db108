/*
 * Checks a player's access to an armour item: with no required features it is open, otherwise one
 * match is enough, and a player without a fraction provider is refused.
 */
using Korvane.Game.Core.Inventory.Item;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;

namespace Korvane.Game.Core.Inventory;

public static class ArmorAccessUtils
{
    /// <summary>Some vests belong to a service.</summary>
    public static bool HasAccess(IPlayer player, ArmorClothesInventoryItemConfig armorConfig) => armorConfig.RequiredFractionFeatures.Count == 0
        || (player.NetworkProviders.Get<INetworkFractionProvider>() is { } fraction && armorConfig.RequiredFractionFeatures.Any(fraction.HasFeature));
}
