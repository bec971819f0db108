/*
 * Tidies a bag in two steps: Join drops empty cells and merges stacks, then Sort orders what is
 * left. Joining comes first so that counts and weights are those of whole stacks.
 */
using Korvane.Game.Infrastructure.ConfigService;

namespace Korvane.Game.Core.Inventory;

internal static class InventorySorting
{
    /// <summary>Without gaps, and with stacks of one kind joined.</summary>
    public static List<InventoryCell> Sort(InventoryCell[] cells, EInventorySortType sortType, IInventoryItemsConfigService items)
    {
        var joined = Join(cells, items);
        // Equal keys fall back to the id, which keeps stacks of one item together. An unknown sort
        // type leaves the joined order.
        IEnumerable<InventoryCell> sorted = sortType switch
        {
            EInventorySortType.Count => joined.OrderByDescending(static cell => cell.Count).ThenBy(static cell => cell.Id),
            EInventorySortType.Weight => joined.OrderByDescending(WeightOf).ThenBy(static cell => cell.Id),
            EInventorySortType.Category => joined.OrderBy(CategoryOf).ThenBy(static cell => cell.Id),
            _ => joined,
        };
        return [.. sorted];

        float WeightOf(InventoryCell cell) => (items.GetInventoryItemConfig(cell.Id)?.Weight ?? 0) * cell.Count;

        // Items without a category or a config go last.
        int CategoryOf(InventoryCell cell) =>
            items.GetInventoryItemConfig(cell.Id)?.Category is { } category and not EInventoryItemCategory.None ? (int)category : int.MaxValue;
    }

    private static List<InventoryCell> Join(InventoryCell[] cells, IInventoryItemsConfigService items)
    {
        var joined = new List<InventoryCell>();
        foreach (var cell in cells)
        {
            if (cell.IsEmpty)
                continue;

            // Owners must match, and the sum must fit a uint: onto 4294967290 pieces 5 more still
            // go, while 6 begin a new stack.
            var stack = items.GetInventoryItemConfig(cell.Id)?.IsStackable == true
                ? joined.FindIndex(other => other.Id == cell.Id && other.OwnerId == cell.OwnerId && cell.Count <= uint.MaxValue - other.Count)
                : -1;
            if (stack < 0)
                joined.Add(cell);
            else
                joined[stack] = joined[stack] with { Count = joined[stack].Count + cell.Count };
        }

        return joined;
    }
}
