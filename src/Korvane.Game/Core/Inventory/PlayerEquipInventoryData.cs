using System.Text.Json.Serialization;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.Core.Inventory;

/// <summary>What somebody wears and has at hand. Only the very same arrays are equal.</summary>
public readonly record struct PlayerEquipInventoryData(ClothesInventorySlot[]? ClothesData, WeaponInventorySlot[]? WeaponsData);

/// <summary>Equal to another one with the same item in the same place, whatever else differs.</summary>
public readonly record struct ClothesInventorySlot(uint ItemId, EGeometry Type, InventoryCellMetadata Metadata, uint? OwnerId)
{
    public static ClothesInventorySlot Empty => default;

    [JsonIgnore] public bool IsEmpty => ItemId == 0;
    public ItemData ToItemData() => new(ItemId, 1, Metadata, OwnerId);

    public bool Equals(ClothesInventorySlot other) => (ItemId, Type) == (other.ItemId, other.Type);
    public override int GetHashCode() => HashCode.Combine(ItemId, Type);
}

/// <summary>Equal to another one with the same item in the same place, whatever else differs.</summary>
public readonly record struct WeaponInventorySlot(uint ItemId, EWeaponInventoryItemType Type, InventoryCellMetadata Metadata, uint? OwnerId)
{
    public static WeaponInventorySlot Empty => default;

    [JsonIgnore] public bool IsEmpty => ItemId == 0;
    public ItemData ToItemData() => new(ItemId, 1, Metadata, OwnerId);

    public bool Equals(WeaponInventorySlot other) => (ItemId, Type) == (other.ItemId, other.Type);
    public override int GetHashCode() => HashCode.Combine(ItemId, Type);
}
