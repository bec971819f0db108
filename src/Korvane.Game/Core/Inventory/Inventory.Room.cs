/*
 * Answers what the cells hold and how much more would fit, without changing anything. TryAddItem
 * asks here for weight and place before it writes. CalculateAddLimit lowers a wanted count to what
 * fits, and FindCellFor names the cell. Sums of kilograms are floats, so the comparisons here
 * allow for WeightEpsilon. Items without a config weigh nothing and get no cell.
 */
using static System.MathF;

namespace Korvane.Game.Core.Inventory;

/// <summary>What is there, and how much more would fit.</summary>
public partial class Inventory
{
    public bool IsValidIndex(int index) => IsCorrectIndex(index, Cells.Length);

    /// <summary>
    /// True with an id of 0 means a valid but empty cell; false means there is no such cell.
    /// </summary>
    public bool TryGetItemId(int index, out uint itemId)
    {
        itemId = IsValidIndex(index) ? Cells[index].Id : 0;
        return IsValidIndex(index);
    }

    public bool IsForeignPersonalItem(ItemData itemData) =>
        OwnerCharacterId is { } owner && itemData.OwnerId is { } itemOwner && owner != itemOwner;

    /// <summary>
    /// Looks only at the first cell with this id, so the count is that of one stack; GetCount adds
    /// up the stacks.
    /// </summary>
    public bool IsExistItem(uint itemId, out ItemData itemData)
    {
        var index = FindItem(itemId);
        itemData = index < 0 ? default : Cells[index].ToItemData();
        return index >= 0;
    }

    public uint GetCount(uint itemId)
    {
        var count = 0u;
        foreach (var cell in Cells)
            count += cell.MatchesId(itemId) ? cell.Count : 0;
        return count;
    }

    public bool IsEmpty() => Array.TrueForAll(Cells, static cell => cell.IsEmpty);

    public virtual float CalculateCurrentWeight() => CalculateWeight(Cells);

    public ItemData CalculateAddLimit(ItemData itemData) => CalculateAddLimit(itemData, FreeWeight());

    public ItemData CalculateAddLimit(ItemData itemData, int excludeIndex)
    {
        var free = FreeWeight();
        if (IsValidIndex(excludeIndex) && !Cells[excludeIndex].IsEmpty)
            free = Max(0, free - CalculateWeight([Cells[excludeIndex]]));
        return CalculateAddLimit(itemData, free);
    }

    public bool CanAddItem(ItemData itemData) => Items.GetInventoryItemConfig(itemData.Id) is { } item
        && FindCellFor(item, itemData) >= 0 && CalculateAddLimit(itemData) == itemData;

    public int FindCellFor(ItemData itemData) => Items.GetInventoryItemConfig(itemData.Id) is { } item ? FindCellFor(item, itemData) : -1;

    /// <summary>
    /// Whole kilograms over the limit, rounded up. With 28 of 30 carried, 3 items of 1.5 give 32.5
    /// and so 3. The epsilon keeps a rounding error from counting as a full kilogram.
    /// </summary>
    public int CalculateExcess(ItemData itemData) => Items.GetInventoryItemConfig(itemData.Id) is { } item
        ? (int)Max(0, Ceiling(CalculateCurrentWeight() + item.Weight * itemData.Count - Data.WeightLimit - WeightEpsilon))
        : 0;

    public bool TryGetItemByType<T>(out T? item, out int index) where T : InventoryItemConfig =>
        TryGetBestItemByType(out item, out index, static (_, _) => 0);

    public bool TryGetBestItemByType<T>(out T? item, out int index, Comparison<T> comparison) where T : InventoryItemConfig
    {
        (item, index) = (null, 0);
        for (var i = 0; i < Cells.Length; i++)
        {
            // Only a strictly better item replaces the one found, so among equals the lowest index
            // wins. The index stays 0 when nothing is found and means something only together with
            // true.
            if (!Cells[i].IsEmpty && Items.GetInventoryItemConfig(Cells[i].Id) is T other && (item is null || comparison(other, item) > 0))
                (item, index) = (other, i);
        }

        return item is not null;
    }

    protected static bool IsCorrectIndex(int index, int max) => index >= 0 && index < max;

    protected int FindFreeCell() => Array.FindIndex(Cells, static cell => cell.IsEmpty);

    protected float CalculateWeight(InventoryCell[] cells)
    {
        var weight = 0f;
        foreach (var cell in cells)
        {
            if (!cell.IsEmpty && Items.GetInventoryItemConfig(cell.Id) is { } item)
                weight += item.Weight * cell.Count;
        }

        return weight;
    }

    protected bool IsCanAddItemByWeight(uint count, float weight) =>
        weight * count + CalculateCurrentWeight() <= Data.WeightLimit + WeightEpsilon;

    private int FindItem(uint id) => Array.FindIndex(Cells, cell => cell.MatchesId(id));

    /// <summary>The first cell of a kind speaks for all of them.</summary>
    private bool IsFull(InventoryItemConfig item) =>
        item.MaxCount != 0 && IsExistItem(item.Id, out var known) && known.Count >= item.MaxCount;

    /// <summary>
    /// A stack needs the same id and owner, but metadata is not compared. Without such a stack, or
    /// for things that don't stack, the first free cell is taken; -1 means there is none.
    /// </summary>
    private int FindCellFor(InventoryItemConfig item, ItemData itemData)
    {
        var stack = item.IsStackable
            ? Array.FindIndex(Cells, cell => cell.MatchesId(itemData.Id) && cell.OwnerId == itemData.OwnerId)
            : -1;
        return stack >= 0 ? stack : FindFreeCell();
    }

    private float FreeWeight() => Clamp(Data.WeightLimit - CalculateCurrentWeight(), Data.WeightLimit);

    private static float Clamp(float weight, float limit) => Max(0, Min(weight, limit));

    private ItemData CalculateAddLimit(ItemData itemData, float free)
    {
        if (Items.GetInventoryItemConfig(itemData.Id) is not { } item)
            return itemData with { Count = 0 };

        var cap = uint.MaxValue;
        // Math.Min keeps the subtraction from wrapping when more than MaxCount is held: with 12 of
        // 10 the cap is 0.
        if (item.MaxCount != 0 && IsExistItem(item.Id, out var known))
            cap = item.MaxCount - Math.Min(item.MaxCount, known.Count);
        // Weightless items would divide by zero. With 5 free and a weight of 1.5, 3 fit; the bound
        // before the cast keeps the float within uint.
        var byWeight = item.Weight == 0 ? uint.MaxValue : (uint)Min(Floor((free + WeightEpsilon) / item.Weight), int.MaxValue);
        return itemData with { Count = Math.Min(Math.Min(byWeight, itemData.Count), cap) };
    }
}
