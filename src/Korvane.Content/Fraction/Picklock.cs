/*
 * Yields a new picklock config per call, taking nothing from the item.
 */
using Korvane.Content.Catalogue;
using Korvane.Game.Core.Inventory;

namespace Korvane.Content.Fraction;

public sealed record Picklock : IItemEffect
{
    public InventoryItemConfig Configure(Item item) => new PicklockInventoryItemConfig();
}
