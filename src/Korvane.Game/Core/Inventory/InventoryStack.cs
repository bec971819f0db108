using Korvane.Game.Infrastructure.ConfigService;

namespace Korvane.Game.Core.Inventory;

/// <summary>A cell together with what is known about its item, as screens show it.</summary>
public sealed class InventoryStack(InventoryItemConfig item, uint count, InventoryCellMetadata metadata, uint? ownerId)
{
    public InventoryItemConfig Item { get; set; } = item;
    public uint Count { get; set; } = count;
    public InventoryCellMetadata Metadata { get; set; } = metadata;
    public uint? OwnerId { get; set; } = ownerId;

    public float TotalWeight => Item.Weight * Count;
    public bool IsStackable => Item.IsStackable;
    public bool IsPersonal => OwnerId is not null;
}

/// <summary>One entry for each cell or slot, null where nothing is.</summary>
public static class InventoryDataExtension
{
    public static InventoryStack?[] CreateInventoryStacks(this InventoryData data, IInventoryItemsConfigService items) =>
        Array.ConvertAll(data.Cells ?? [], cell => Create(cell.ToItemData(), items));

    internal static InventoryStack? Create(ItemData item, IInventoryItemsConfigService items) =>
        items.GetInventoryItemConfig(item.Id) is { } config ? new(config, item.Count, item.Metadata, item.OwnerId) : null;
}
