using System.Text.Json.Serialization;

namespace Korvane.Game.Core.Inventory;

/// <summary>All cells of an inventory. Only the very same array is equal, which tells a server's news from a change made here.</summary>
public readonly record struct InventoryData(InventoryCell[]? Cells, float WeightLimit)
{
    public ItemData[] ToItemsData() => [.. (Cells ?? []).Where(static cell => !cell.IsEmpty).Select(static cell => cell.ToItemData())];
}

/// <summary>Equal to another one with the same item and count, whatever else differs.</summary>
public readonly record struct InventoryCell(uint Id, uint Count, InventoryCellMetadata Metadata, uint? OwnerId)
{
    public static InventoryCell Empty => default;

    [JsonIgnore] public bool IsEmpty => Id == 0 && Count == 0;
    [JsonIgnore] public bool IsPersonal => OwnerId is not null;

    public bool MatchesId(uint id) => !IsEmpty && Id == id;
    public bool Matches(in ItemData item) => MatchesId(item.Id) && Metadata == item.Metadata && OwnerId == item.OwnerId;
    public ItemData ToItemData() => new(Id, Count, Metadata, OwnerId);

    public bool Equals(InventoryCell other) => (Id, Count) == (other.Id, other.Count);
    public override int GetHashCode() => HashCode.Combine(Id, Count);
}
