/*
 * Keeps items in a row of cells and changes them under rules of index, owner, weight and stack
 * size. The Try methods check first, write only when the checks pass and report the outcome as a
 * result; AddItem and SwapCells check nothing but the index. Writes go straight into the array
 * inside Data, which only Fill and Clear replace, and Changed is raised afterwards. TryAddItem
 * picks a cell with FindCellFor or takes the caller's, then leaves the writing to AddItem.
 * CopyCells and RestoreCells let a caller undo several steps.
 */
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.Game.Infrastructure.ConfigService;
using static Korvane.Game.Core.Inventory.EInventoryChangeResult;

namespace Korvane.Game.Core.Inventory;

/// <summary>The one set of rules for things in cells, on both sides of the network.</summary>
/// <param name="data">Its cells are changed in place.</param>
/// <param name="ownerCharacterId">Null for containers, in which everybody's personal things may lie.</param>
public partial class Inventory(InventoryData data, IInventoryItemsConfigService items, uint? ownerCharacterId = null) : IInventory
{
    /// <summary>Kilograms that rounding may add.</summary>
    public const float WeightEpsilon = 0.0001f;

    public event Action? Changed;

    public InventoryData Data { get; private set; } = data;

    protected IInventoryItemsConfigService Items => items;
    protected uint? OwnerCharacterId => ownerCharacterId;
    protected InventoryCell[] Cells => Data.Cells ?? [];

    public void Fill(InventoryData data)
    {
        Data = data;
        ChangedInvoke();
    }

    public void Clear() => Fill(InventoryCreateUtils.CreateData(Cells.Length, Data.WeightLimit));

    /// <summary>
    /// Asks for neither weight nor owner, and overwrites a cell that holds another item, so
    /// TryAddItem has to check beforehand. When a stack grows, the cell keeps its own metadata and
    /// owner.
    /// </summary>
    public void AddItem(int index, ItemData itemData)
    {
        if (!IsValidIndex(index))
            return;

        ref var cell = ref Cells[index];
        cell = cell.MatchesId(itemData.Id)
            ? cell with { Count = cell.Count + itemData.Count }
            : new(itemData.Id, itemData.Count, itemData.Metadata.OfNew(items.GetInventoryItemConfig(itemData.Id)), itemData.OwnerId);
        ChangedInvoke();
    }

    public void SwapCells(int indexFrom, int indexTo)
    {
        if (!IsValidIndex(indexFrom) || !IsValidIndex(indexTo))
            return;

        (Cells[indexFrom], Cells[indexTo]) = (Cells[indexTo], Cells[indexFrom]);
        ChangedInvoke();
    }

    public void Sort(EInventorySortType sortType)
    {
        var sorted = InventorySorting.Sort(Cells, sortType, items);
        sorted.CopyTo(Cells, 0);
        // The sorted list may be shorter than the row: with 40 cells and 12 sorted ones, cells 12
        // to 39 are emptied, or old things would stay behind there.
        Array.Clear(Cells, sorted.Count, Cells.Length - sorted.Count);
        ChangedInvoke();
    }

    public EInventoryChangeResult TryAddItem(ItemData itemData, bool isIgnoreWeight = false)
    {
        if (items.GetInventoryItemConfig(itemData.Id) is not { } item)
            return ItemNotFound;
        if (IsForeignPersonalItem(itemData))
            return PersonalItem;
        if ((!isIgnoreWeight && !IsCanAddItemByWeight(itemData.Count, item.Weight)) || IsFull(item))
            return NoSpace;

        var index = FindCellFor(item, itemData);
        if (index < 0 || !CanJoin(Cells[index], itemData))
            return NoSpace;

        AddItem(index, itemData);
        return Success;
    }

    public EInventoryChangeResult TryAddItem(int index, ItemData itemData, bool isIgnoreWeight = false)
    {
        if (!IsValidIndex(index))
            return InvalidIndex;
        if (items.GetInventoryItemConfig(itemData.Id) is not { } item)
            return ItemNotFound;
        if (IsForeignPersonalItem(itemData))
            return PersonalItem;
        if (IsFull(item) || (!isIgnoreWeight && !IsCanAddItemByWeight(itemData.Count, item.Weight)))
            return NoSpace;

        var cell = Cells[index];
        // MoveToInventory takes WrongOperation as the sign that something else lies here and tries
        // a swap, so other refusals need other results.
        if (!cell.IsEmpty && (!item.IsStackable || cell.Id != itemData.Id || cell.OwnerId != itemData.OwnerId))
            return WrongOperation;
        if (!CanJoin(cell, itemData))
            return NoSpace;

        AddItem(index, itemData);
        return Success;
    }

    /// <summary>
    /// Goes by id alone and looks at the first such cell, which must hold the whole count. With
    /// stacks of 2 and 5 in that order, asking for 4 gives WrongOperation.
    /// </summary>
    public EInventoryChangeResult TryRemoveItem(ItemData itemData)
    {
        var index = FindItem(itemData.Id);
        return index < 0 ? WrongOperation : TryRemoveItem(index, itemData.Count, out _);
    }

    public EInventoryChangeResult TryRemoveItem(int index, uint count, out ItemData removedItem)
    {
        removedItem = default;
        if (!IsValidIndex(index))
            return InvalidIndex;

        ref var cell = ref Cells[index];
        if (cell.IsEmpty || cell.Count < count)
            return WrongOperation;

        removedItem = cell.ToItemData() with { Count = count };
        // A used-up cell must become Empty: with its id left and a count of 0 it would not pass as
        // free, and FindFreeCell would skip it.
        cell = count == cell.Count ? InventoryCell.Empty : cell with { Count = cell.Count - count };
        ChangedInvoke();
        return Success;
    }

    public EInventoryChangeResult TryRemoveItem(uint itemId, uint count)
    {
        var index = FindItem(itemId);
        if (index < 0)
            return InvalidIndex;

        return count == 0 ? WrongOperation : TryRemoveItem(index, count, out _);
    }

    public EInventoryChangeResult TryMergeCells(int indexFrom, int indexTo)
    {
        if (!IsValidIndex(indexFrom) || !IsValidIndex(indexTo))
            return InvalidIndex;

        var (moved, target) = (Cells[indexFrom], Cells[indexTo]);
        // The same index twice must be refused: the stack would be doubled by the first write and
        // emptied by the second.
        if (indexFrom == indexTo || moved.IsEmpty || !target.MatchesId(moved.Id) || moved.OwnerId != target.OwnerId)
            return WrongOperation;
        if (items.GetInventoryItemConfig(moved.Id) is not { } item)
            return ItemNotFound;
        if (!item.IsStackable)
            return WrongOperation;
        // CanJoin comes first so that the sum after it can't overflow. A MaxCount of 0 means no
        // limit.
        if (!CanJoin(target, moved.ToItemData()) || (item.MaxCount != 0 && item.MaxCount < moved.Count + target.Count))
            return NoSpace;

        Cells[indexTo] = moved with { Count = moved.Count + target.Count };
        Cells[indexFrom] = InventoryCell.Empty;
        ChangedInvoke();
        return Success;
    }

    public EInventoryChangeResult TrySplitCell(int index, uint count)
    {
        if (!IsValidIndex(index))
            return InvalidIndex;

        var cell = Cells[index];
        // Both parts must keep something: a stack of 5 can give off 1 to 4. The total weight stays
        // the same and is not checked.
        if (cell.IsEmpty || count == 0 || count >= cell.Count)
            return WrongOperation;

        var free = FindFreeCell();
        if (free < 0)
            return NoSpace;

        Cells[free] = cell with { Count = count };
        Cells[index] = cell with { Count = cell.Count - count };
        ChangedInvoke();
        return Success;
    }

    public EInventoryChangeResult TryChangeMeta(int index, InventoryCellMetadata metadata)
    {
        if (!IsValidIndex(index))
            return InvalidIndex;
        if (Cells[index].IsEmpty)
            return ItemNotFound;

        Cells[index] = Cells[index] with { Metadata = metadata };
        ChangedInvoke();
        return Success;
    }

    public InventoryCell[] CopyCells() => [.. Cells];

    public void RestoreCells(InventoryCell[] cells)
    {
        // Takes only as many cells as there are now; otherwise nothing happens and nobody is told.
        if (cells.Length != Cells.Length)
            return;

        cells.CopyTo(Cells, 0);
        ChangedInvoke();
    }

    /// <summary>
    /// The copy has its own cells and no listeners on Changed, so a batch can be tried on it
    /// unnoticed.
    /// </summary>
    public virtual Inventory Copy() => new(CopyData(), items, ownerCharacterId);

    /// <summary>
    /// Empty cells stay in, so that the place in the list is the index of the cell.
    /// </summary>
    public List<ItemUpdate> CreateApiData() => [.. Cells.Select(ToUpdate)];
    public List<ItemUpdate> CreateApiDataNoEmpty() => [.. Cells.Where(static cell => !cell.IsEmpty).Select(ToUpdate)];

    public List<ItemResponse> CreateApiResponseData() => [.. Cells.Where(static cell => !cell.IsEmpty).Select(static cell => new ItemResponse
    {
        Id = cell.Id, Count = cell.Count, OwnerId = cell.OwnerId, Metadata = cell.Metadata.CreateApiMetadataResponse(),
    })];

    /// <summary>The very same cells are equal, never others with the same things.</summary>
    public override bool Equals(object? obj) => obj is Inventory other && Data == other.Data;

    /// <summary>
    /// Follows the array itself and the weight limit, as Equals does, so changes to single cells
    /// leave it alone.
    /// </summary>
    public override int GetHashCode() => Data.GetHashCode();

    protected InventoryData CopyData() => Data with { Cells = CopyCells() };
    protected void ChangedInvoke() => Changed?.Invoke();

    private static ItemUpdate ToUpdate(InventoryCell cell) => new()
    {
        Id = cell.Id, Count = cell.Count, OwnerId = cell.OwnerId, Metadata = cell.Metadata.CreateApiMetadata(),
    };

    /// <summary>
    /// Subtracts because the sum could wrap around: a cell of 4294967290 has room for 5, and 6 are
    /// refused.
    /// </summary>
    private static bool CanJoin(InventoryCell cell, ItemData item) => item.Count <= uint.MaxValue - cell.Count;
}
