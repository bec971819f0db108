/*
 * Moves a stack between two inventories by adding it to the target first and removing it from the
 * source only on success. If the target cell is taken by something that can't be joined, the two
 * stacks are swapped, with copies of both sets of cells to undo a swap that breaks off halfway.
 */
using static Korvane.Game.Core.Inventory.EInventoryChangeResult;

namespace Korvane.Game.Core.Inventory;

public static class InventoryExtension
{
    /// <summary>Moves a whole stack; what lies in its way comes back in exchange.</summary>
    public static EInventoryChangeResult MoveToInventory(this IInventory fromInventory, IInventory toInventory, int fromIndex, int toIndex)
    {
        if (!fromInventory.IsValidIndex(fromIndex))
            return InvalidIndex;

        var item = fromInventory.Data.Cells![fromIndex].ToItemData();
        if (toInventory.CalculateAddLimit(item) != item)
            return NoSpace;

        return toInventory.TryAddItem(toIndex, item) switch
        {
            Success => fromInventory.TryRemoveItem(fromIndex, item.Count, out _),
            WrongOperation => TrySwapInventories(fromInventory, toInventory, fromIndex, toIndex, item, WrongOperation),
            var failure => failure,
        };
    }

    private static EInventoryChangeResult TrySwapInventories(
        IInventory fromInventory, IInventory toInventory, int fromIndex, int toIndex, ItemData moveItemData, EInventoryChangeResult addResult)
    {
        // TryAddItem has already refused a bad toIndex, so the cell exists.
        var toItem = toInventory.Data.Cells![toIndex].ToItemData();
        if (fromInventory.IsForeignPersonalItem(toItem))
            return PersonalItem;
        if (fromInventory.CalculateAddLimit(toItem, fromIndex) != toItem)
            return NoSpace;

        var (here, there) = (fromInventory.CopyCells(), toInventory.CopyCells());
        // Both cells are emptied first, because TryAddItem refuses a cell that holds another item.
        // The first failure skips the remaining steps, and both sides are restored below.
        if (fromInventory.TryRemoveItem(fromIndex, moveItemData.Count, out _) == Success
            && toInventory.TryRemoveItem(toIndex, toItem.Count, out _) == Success
            && fromInventory.TryAddItem(fromIndex, toItem) == Success
            && toInventory.TryAddItem(toIndex, moveItemData) == Success)
            return Success;

        fromInventory.RestoreCells(here);
        toInventory.RestoreCells(there);
        return addResult;
    }
}
