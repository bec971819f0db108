/*
 * Turns the stolen parts a player carries into material when they take up a host's offer.
 * OnScopeStart hands ProcessAsync to Hosts, which is the only way in. ProcessAsync counts the
 * parts, lets CountThatFits find the largest batch whose product has room, and closes one deal
 * that moves parts to the city and material back. It returns null when there is nothing to object
 * to, and otherwise a Refusal with the text for the player.
 */
using System.Globalization;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.NPC.Action;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.NPC;

/// <summary>Hosts who make material of stolen parts.</summary>
public sealed class ProcessStealPartsAction(Hosts hosts, Deals deals, Stores stores, IInventoryItemsConfigService items) : IScopeStart
{
    private const string NoParts = "_notificationsProcessPartsNoItems", NoSpace = "_notificationsProcessPartsNoSpace",
        Processed = "_notificationsProcessPartsProcessed";

    public void OnScopeStart() => hosts.Answer<ProcessStealPartsActionAsset>((player, offer, _) => ProcessAsync(player, offer));

    private async Task<Refusal?> ProcessAsync(WorldPlayer player, ProcessStealPartsActionAsset offer)
    {
        var (who, parts, material) = (player.Holder, offer.StealPartsItem.Id, offer.MaterialItem.Id);
        // A modifier of zero would take parts and give nothing, so the talk ends here without a
        // deal or a message.
        if (offer.ProcessModifier == 0)
            return null;
        if (stores.Of(who).GetCount(parts) == 0)
            return new(NoParts);

        var count = CountThatFits(stores.Of(who), parts, material, offer.ProcessModifier);
        var made = count * offer.ProcessModifier;
        // With a count of 0 the deal is never opened. A refusal by the deal, whatever its cause,
        // reaches the player as missing space.
        if (count == 0 || await deals.CloseAsync(new(who, Verb.Sold, $"item {parts}", count),
                stores.Move(who, Holder.City, parts, count), stores.Move(Holder.City, who, material, made)) is not null)
            return new(NoSpace);

        player.Notify(ENotificationType.Success, Processed, count.ToString(CultureInfo.InvariantCulture), made.ToString(CultureInfo.InvariantCulture));
        return null;
    }

    /// <summary>The parts make room for what is made of them.</summary>
    private uint CountThatFits(IInventory bag, uint parts, uint material, uint modifier)
    {
        // Counts down from all parts, so the first count that fits is the largest. With 5 parts
        // and a modifier of 2 it tries 10 material, then 8 for 4 parts.
        for (var count = bag.GetCount(parts); count > 0; count--)
        {
            // A fresh copy for each try, or the parts removed in the last one would be missing
            // from this one.
            var copy = new Inventory(bag.Data with { Cells = bag.CopyCells() }, items);
            for (var left = count; left > 0;)
            {
                // Parts may lie in several cells. To remove 5 from cells of 3 and 4, the first
                // round takes 3 and the second 2.
                var cell = Array.FindIndex(copy.Data.Cells!, filled => filled.MatchesId(parts));
                copy.TryRemoveItem(cell, Math.Min(left, copy.Data.Cells![cell].Count), out var removed);
                left -= removed.Count;
            }

            if (copy.CanAddItem(new ItemData(material, count * modifier, default, null)))
                return count;
        }

        return 0;
    }
}
