using Korvane.Game.Core.Inventory;
using Quillon.Interface;

namespace Korvane.Game.UI.Shop;

/// <summary>Something that is sold or wanted.</summary>
/// <param name="Count">How many of it; nothing is said of one.</param>
public readonly record struct ShelfGood(InventoryItemConfig Item, ulong Price, uint Count = 1);

/// <summary>Null for an item without a picture.</summary>
/// <param name="materialIndex">Which of its colours.</param>
public delegate Task<Picture?> ItemPictures(InventoryItemConfig item, uint materialIndex = 0);
