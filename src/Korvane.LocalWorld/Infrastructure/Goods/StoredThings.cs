using System.Text.Json.Serialization;
using Korvane.Game.Core.Inventory;

namespace Korvane.LocalWorld.Infrastructure.Goods;

/// <summary>What the world remembers of a bag, boot or store. Once somebody has looked into it, the inventory speaks for it.</summary>
internal sealed class StoredThings
{
    [JsonIgnore] public IInventory? Inventory { get; set; }

    /// <summary>Null is an empty cell.</summary>
    public InventoryCell?[]? Cells
    {
        get => Inventory is null ? field : Array.ConvertAll<InventoryCell, InventoryCell?>(Inventory.Data.Cells!, static cell => cell.IsEmpty ? null : cell);
        init;
    }

    [JsonIgnore] public bool IsEmpty => Cells is null || Array.TrueForAll(Cells, static cell => cell is null);

    /// <summary>Of characters only.</summary>
    public ClothesInventorySlot[]? Clothes { get => (Inventory as IPlayerInventory)?.EquipData.ClothesData ?? field; init; }

    public WeaponInventorySlot[]? Weapons { get => (Inventory as IPlayerInventory)?.EquipData.WeaponsData ?? field; init; }

    public InventoryCell[] CellsOf(int count)
    {
        var cells = Array.ConvertAll(Cells ?? [], static cell => cell ?? InventoryCell.Empty);
        Array.Resize(ref cells, Math.Max(count, cells.Length)); // nobody loses things because bags became smaller
        return cells;
    }
}
