/*
 * Tells apart the two sides of a move, the sorts of container and the orders of sorting.
 */
namespace Korvane.Game.Core.Inventory;

public enum EInventoryType
{
    Player = 0,
    External = 1,
}

public enum EExternalInventoryType
{
    Car = 0,
    Fraction = 1,
    RealEstate = 2,
}

public enum EInventorySortType : byte
{
    Count = 0,
    Weight = 1,
    Category = 2,
}
