using Korvane.Content.Catalogue;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Inventory.Item;

namespace Korvane.Content.Money;

public sealed record Cash(uint Amount) : IItemEffect
{
    public InventoryItemConfig Configure(Item item) => new CashInventoryItemConfig { CashGiveCount = Amount };
}
