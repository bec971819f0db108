/*
 * Gives an item its cash config, which pays out Amount whatever the item.
 */
using Korvane.Content.Catalogue;
using Korvane.Game.Core.Inventory;

namespace Korvane.Content.Money;

public sealed record Cash(uint Amount) : IItemEffect
{
    public InventoryItemConfig Configure(Item item) => new CashInventoryItemConfig { CashGiveCount = Amount };
}
