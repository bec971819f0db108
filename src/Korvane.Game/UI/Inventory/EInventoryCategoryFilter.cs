/*
 * Maps the filter picked above a bag to the item categories it lets through, so that a view can
 * ask Matches about one item at a time.
 */
using Korvane.Game.Core.Inventory;

namespace Korvane.Game.UI.Inventory;

public enum EInventoryCategoryFilter
{
    General = 0,
    Food = 1,
    Weapon = 2,
    Clothes = 3,
    Other = 4,
}

public static class InventoryCategoryFilterExtensions
{
    /// <summary>
    /// Other takes only items of category None; General and unlisted values fall to the last arm
    /// and match everything.
    /// </summary>
    public static bool Matches(this EInventoryCategoryFilter filter, EInventoryItemCategory category) => filter switch
    {
        EInventoryCategoryFilter.Food => category == EInventoryItemCategory.Food,
        EInventoryCategoryFilter.Weapon => category == EInventoryItemCategory.Weapon,
        EInventoryCategoryFilter.Clothes => category == EInventoryItemCategory.Clothes,
        EInventoryCategoryFilter.Other => category == EInventoryItemCategory.None,
        _ => true,
    };
}
