/*
 * Checks and carries out lists of items as a whole, for one inventory or for an exchange between
 * two. A list is first tried on copies, and only when that works are the real cells touched,
 * through the single-item methods of the same class. The exchange also keeps both sets of cells,
 * to put them back if the real run fails. Changed is raised for the single steps, so listeners can
 * see a batch half done.
 */
using static Korvane.Game.Core.Inventory.EInventoryChangeResult;

namespace Korvane.Game.Core.Inventory;

/// <summary>Several things at once: all of them or nothing.</summary>
public partial class Inventory
{
    public bool IsExistItems(IReadOnlyList<ItemData> items)
    {
        var cells = CopyCells();
        foreach (var item in items)
        {
            // What is found is taken off the copied cells, so two entries of the same kind can't
            // count one stack twice. With one cell of 5 and entries of 3 and 4, the first leaves 2
            // and the second still needs 2, so the answer is false.
            var needed = item.Count;
            for (var i = 0; i < cells.Length && needed > 0; i++)
            {
                if (!cells[i].Matches(item))
                    continue;

                var taken = Math.Min(needed, cells[i].Count);
                needed -= taken;
                cells[i] = taken == cells[i].Count ? InventoryCell.Empty : cells[i] with { Count = cells[i].Count - taken };
            }

            if (needed > 0)
                return false;
        }

        return true;
    }

    public EInventoryChangeResult TryBatchRemove(IReadOnlyList<ItemData> items)
    {
        // Without this check a missing item would show up only after others were gone.
        if (!IsExistItems(items))
            return ItemNotFound;

        foreach (var item in items)
        {
            var needed = item.Count;
            for (var i = 0; i < Cells.Length && needed > 0; i++)
            {
                if (Cells[i].Matches(item) && TryRemoveItem(i, Math.Min(needed, Cells[i].Count), out var removed) == Success)
                    needed -= removed.Count;
            }
        }

        return Success;
    }

    public EInventoryChangeResult TryBatchAdd(IReadOnlyList<ItemData> items, bool isIgnoreWeight = false)
    {
        // The rehearsal runs on a copy because AddAll stops at the first failure and leaves what
        // it added before.
        var result = AddAll(Copy(), items, isIgnoreWeight);
        return result == Success ? AddAll(this, items, isIgnoreWeight) : result;
    }

    public EInventoryChangeResult TryBatchExchange(
        IInventory toInventory, IReadOnlyList<ItemData>? fromItems, IReadOnlyList<ItemData>? toItems)
    {
        if (fromItems is null || toItems is null)
            return WrongOperation;
        if (!IsExistItems(fromItems) || !toInventory.IsExistItems(toItems))
            return ItemNotFound;

        var rehearsal = Rehearse(this, fromItems, toItems);
        if (rehearsal == Success)
            rehearsal = Rehearse(toInventory, toItems, fromItems);
        if (rehearsal != Success)
            return rehearsal;

        var (here, there) = (CopyCells(), toInventory.CopyCells());
        // The order counts: both sides give before either receives, which frees cells. Weight was
        // judged in the rehearsal and is not asked again.
        EInventoryChangeResult[] results =
        [
            TryBatchRemove(fromItems), toInventory.TryBatchRemove(toItems),
            toInventory.TryBatchAdd(fromItems, isIgnoreWeight: true), TryBatchAdd(toItems, isIgnoreWeight: true),
        ];
        // Array.Find gives the enum's zero value when nothing failed, so this works only with
        // Success as that value.
        var failure = Array.Find(results, static result => result != Success);
        if (failure == Success)
            return Success;

        RestoreCells(here);
        toInventory.RestoreCells(there);
        return failure;
    }

    private static EInventoryChangeResult AddAll(Inventory inventory, IReadOnlyList<ItemData> items, bool isIgnoreWeight)
    {
        foreach (var item in items)
        {
            if (inventory.TryAddItem(item, isIgnoreWeight) is var result and not Success)
                return result;
        }

        return Success;
    }

    private EInventoryChangeResult Rehearse(IInventory inventory, IReadOnlyList<ItemData> given, IReadOnlyList<ItemData> received)
    {
        var copy = inventory.Copy();
        foreach (var item in given)
            copy.TryRemoveItem(item);
        foreach (var item in received)
        {
            if (Items.GetInventoryItemConfig(item.Id) is not { } known)
                return ItemNotFound;
            if (copy.CalculateCurrentWeight() + known.Weight * item.Count > inventory.Data.WeightLimit)
                return NoSpace;
            if (copy.TryAddItem(item, isIgnoreWeight: true) is var result and not Success)
                return result;
        }

        return Success;
    }
}
