/*
 * Two kinds of weapon item, with fixed numeric values.
 */
namespace Korvane.Game.Core.Inventory;

public enum EWeaponInventoryItemType
{
    Pistol = 0,
    Rifle = 1,
}
