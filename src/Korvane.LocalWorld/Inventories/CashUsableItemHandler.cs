/*
 * Trades a used cash item for money in one deal: a single item goes from the used cell to the
 * city, and the configured amount goes from the city to the player. A refusal is handed back to
 * the caller, and the player is notified only when there is none.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Storage;

namespace Korvane.LocalWorld.Inventories;

/// <summary>Money from an envelope goes into the pocket.</summary>
public sealed class CashUsableItemHandler(Stores stores, Deals deals, Purses purses) : IUsableItemHandler
{
    public Type[] GetTargetItemTypes() => [typeof(CashInventoryItemConfig)];

    public async Task<Refusal?> UseAsync(ItemUse use)
    {
        var (who, amount) = (use.Player.Holder, ((CashInventoryItemConfig)use.Item).CashGiveCount);
        var refusal = await deals.CloseAsync(new(who, Verb.Earned, $"item {use.Item.Id}", Money: (long)amount),
            stores.Move(who, use.Index, 1, Holder.City), purses.Pay(Holder.City, who, amount));
        // The deal was awaited, so the player's object may be gone by now. Then only the notice is
        // left out.
        if (refusal is null && use.Player.Object is not null)
            use.Player.Notify(ENotificationType.Success, "_cashTaken", MoneyFormatter.Format(amount));
        return refusal;
    }
}
