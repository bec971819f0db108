using Korvane.Game.Core.Inventory;

namespace Korvane.Content.Catalogue;

/// <summary>What using, wearing or holding an item does. Each kind stands with its feature.</summary>
public interface IItemEffect
{
    /// <summary>The kind of configuration that the game knows it by, with the numbers that only this kind has.</summary>
    InventoryItemConfig Configure(Item item) => new();
}
