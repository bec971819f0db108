using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;

namespace Korvane.Game.Core.Inventory;

/// <summary>
/// Cells with things in them: a bag, a boot, one side of a trade. Whoever offers a change gets told whether it was made;
/// otherwise everything is as before.
/// </summary>
public interface IInventory
{
    /// <summary>After each change that was made.</summary>
    event Action? Changed;

    InventoryData Data { get; }

    void Clear();

    /// <summary>Without any check; things of the same kind join.</summary>
    void AddItem(int index, ItemData itemData);

    void SwapCells(int indexFrom, int indexTo);
    void Sort(EInventorySortType sortType);

    /// <summary>Onto a stack of its kind, else into the first free cell.</summary>
    EInventoryChangeResult TryAddItem(ItemData itemData, bool isIgnoreWeight = false);

    EInventoryChangeResult TryAddItem(int index, ItemData itemData, bool isIgnoreWeight = false);

    /// <summary>From the first cell with that id.</summary>
    EInventoryChangeResult TryRemoveItem(ItemData itemData);

    EInventoryChangeResult TryRemoveItem(int index, uint count, out ItemData removedItem);

    /// <summary>From the first cell with that id.</summary>
    EInventoryChangeResult TryRemoveItem(uint itemId, uint count);

    EInventoryChangeResult TryMergeCells(int indexFrom, int indexTo);

    /// <summary>Puts so many into a free cell.</summary>
    EInventoryChangeResult TrySplitCell(int index, uint count);

    /// <summary>As much of it as there is room for.</summary>
    ItemData CalculateAddLimit(ItemData itemData);

    /// <param name="excludeIndex">A cell whose weight is counted once more.</param>
    ItemData CalculateAddLimit(ItemData itemData, int excludeIndex);

    bool CanAddItem(ItemData itemData);

    /// <summary>Where it would lie by itself: with its like, or in the first free cell; -1 when all are taken.</summary>
    int FindCellFor(ItemData itemData);

    /// <summary>Whole kilograms that have to go before it isn't too heavy.</summary>
    int CalculateExcess(ItemData itemData);

    /// <summary>It belongs to another character than this inventory.</summary>
    bool IsForeignPersonalItem(ItemData itemData);

    bool IsExistItem(uint itemId, out ItemData itemData);
    uint GetCount(uint itemId);
    bool IsValidIndex(int index);

    /// <summary>The id is 0 for an empty cell.</summary>
    bool TryGetItemId(int index, out uint itemId);

    EInventoryChangeResult TryChangeMeta(int index, InventoryCellMetadata metadata);

    /// <summary>All cells, also empty ones, so that everything keeps its place.</summary>
    List<ItemUpdate> CreateApiData();

    List<ItemUpdate> CreateApiDataNoEmpty();
    List<ItemResponse> CreateApiResponseData();

    bool TryGetItemByType<T>(out T? item, out int index) where T : InventoryItemConfig;

    /// <param name="comparison">The greatest is the best; of equals, the first.</param>
    bool TryGetBestItemByType<T>(out T? item, out int index, Comparison<T> comparison) where T : InventoryItemConfig;

    /// <summary>With the same things, and nobody who listens.</summary>
    Inventory Copy();

    bool IsEmpty();

    /// <summary>All of them, each with the very same metadata and owner, or nothing.</summary>
    EInventoryChangeResult TryBatchRemove(IReadOnlyList<ItemData> items);

    EInventoryChangeResult TryBatchAdd(IReadOnlyList<ItemData> items, bool isIgnoreWeight = false);
    bool IsExistItems(IReadOnlyList<ItemData> items);
    float CalculateCurrentWeight();
    InventoryCell[] CopyCells();

    /// <summary>Does nothing with cells of another inventory's size.</summary>
    void RestoreCells(InventoryCell[] cells);

    /// <summary>Gives some things and receives others, or nothing changes on both sides.</summary>
    EInventoryChangeResult TryBatchExchange(IInventory toInventory, IReadOnlyList<ItemData>? fromItems, IReadOnlyList<ItemData>? toItems);
}
