/*
 * Decides whether GiftsService reads a gift's value as an amount of money or as the id of an item
 * or vehicle.
 */
namespace Korvane.Game.Meta.Gifts;

public enum EGiftType
{
    None = 0,
    Money = 1,
    InventoryItem = 2,
    Vehicle = 3,
}
