/*
 * Gives an item the metadata that its kind needs. The order of the cases matters: weapons, vests
 * and rods are first checked for the right type of metadata, then anything already filled in is
 * kept, and only then do clothes get defaults. Vests must precede clothes, being clothes
 * themselves, and hair must precede other garments.
 */
using Korvane.Game.Core.Inventory.Item;
using Korvane.Game.Meta.CharacterCustomization;
using static Korvane.Game.Core.Inventory.EInventoryMetadataType;

namespace Korvane.Game.Core.Inventory;

/// <summary>
/// A vest with Durability 100 and metadata of another type gets 100 points and keeps its material
/// index.
/// </summary>
internal static class NewItemMetadata
{
    /// <summary>An item that comes without anything of its own begins unloaded, unworn and in the first colour.</summary>
    public static InventoryCellMetadata OfNew(this InventoryCellMetadata metadata, InventoryItemConfig? item) => (metadata.Type, item) switch
    {
        (not EInventoryMetadataType.Weapon, WeaponInventoryItemConfig) => InventoryCellMetadata.Create(new WeaponAmmoCellMetadata(0)),
        (not Armor, ArmorClothesInventoryItemConfig vest) =>
            InventoryCellMetadata.Create(new ArmorCellMetadata(vest.Durability, metadata.GetMaterialIndex())),
        (not FishingRod, FishingRodInventoryItemConfig rod) => InventoryCellMetadata.Create(new FishingRodCellMetadata(rod.Durability)),
        (not None, _) when !string.IsNullOrWhiteSpace(metadata.Metadata) => metadata,
        (_, ClothesInventoryItemConfig { ClothesType: EGeometry.Hair }) => InventoryCellMetadata.Create(new ColorCellMetadata(null)),
        (_, ClothesInventoryItemConfig) => InventoryCellMetadata.Create(new ClothesCellMetadata(0)),
        _ => metadata,
    };
}
