using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.Core.Inventory;

public static class PlayerEquipInventoryDataExtensions
{
    /// <summary>One entry for each slot, null where nothing is worn.</summary>
    public static InventoryStack?[] CreateClothesStacks(this PlayerEquipInventoryData data, IInventoryItemsConfigService items) =>
        Array.ConvertAll(data.ClothesData ?? [], slot => InventoryDataExtension.Create(slot.ToItemData(), items));

    /// <summary>One entry for each slot, null where no weapon is.</summary>
    public static InventoryStack?[] CreateWeaponsStacks(this PlayerEquipInventoryData data, IInventoryItemsConfigService items) =>
        Array.ConvertAll(data.WeaponsData ?? [], slot => InventoryDataExtension.Create(slot.ToItemData(), items));

    /// <summary>Every place, also where nothing is worn.</summary>
    public static Dictionary<EGeometry, ItemData> GetClothesItems(this PlayerEquipInventoryData data)
    {
        var items = new Dictionary<EGeometry, ItemData>();
        foreach (var slot in data.ClothesData ?? [])
            items[slot.Type] = slot.ToItemData();
        return items;
    }
}
