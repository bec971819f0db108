/*
 * Builds InventoryData either empty or from a back end's list, one response per cell in the order
 * of the list.
 */
using Korvane.Game.API.Response;

namespace Korvane.Game.Core.Inventory;

/// <summary>Makes inventories of what the back end remembers.</summary>
public static class InventoryCreateUtils
{
    /// <summary>
    /// A new array is zeroed, which is just what InventoryCell.Empty is.
    /// </summary>
    public static InventoryData CreateData(int cellCount, float weightLimit) => new(new InventoryCell[cellCount], weightLimit);

    public static InventoryData CreateDataFromResponse(float weightLimit, IReadOnlyList<ItemResponse>? itemResponses) =>
        CreateDataFromResponse(itemResponses?.Count ?? 0, weightLimit, itemResponses);

    /// <summary>What has no cell is left out.</summary>
    public static InventoryData CreateDataFromResponse(int cellCount, float weightLimit, IReadOnlyList<ItemResponse>? itemResponses)
    {
        var data = CreateData(cellCount, weightLimit);
        // Cells beyond the list stay empty. A null list gives 0 rounds, so the access below never
        // meets it.
        for (var i = 0; i < Math.Min(cellCount, itemResponses?.Count ?? 0); i++)
        {
            var item = itemResponses![i];
            data.Cells![i] = new(item.Id, item.Count, new(item.Metadata.Type, item.Metadata.Metadata), item.OwnerId);
        }

        return data;
    }
}
