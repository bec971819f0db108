/*
 * Tags for kinds of cell metadata, each held in one byte.
 */
namespace Korvane.Game.Core.Inventory;

public enum EInventoryMetadataType : byte
{
    None = 0,
    Weapon = 1,
    Armor = 2,
    Clothes = 3,
    Color = 4,
    FishingRod = 5,
}
