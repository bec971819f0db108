/*
 * Holds the size and weight limit of an inventory and turns back end responses into data of that
 * size.
 */
using Korvane.Game.API.Response;

namespace Korvane.Game.Core.Inventory;

/// <summary>What somebody can carry.</summary>
public sealed record InventoryDataConfig
{
    public int CellCount { get; init; } = 40;

    /// <summary>Kilograms.</summary>
    public float WeightCapacity { get; init; } = 30;

    public InventoryData CreateData(IReadOnlyList<ItemResponse>? itemResponses) => CreateData(WeightCapacity, itemResponses);

    /// <summary>
    /// CellCount stays in force even when another weight limit is given.
    /// </summary>
    public InventoryData CreateData(float weightCapacity, IReadOnlyList<ItemResponse>? itemResponses) =>
        InventoryCreateUtils.CreateDataFromResponse(CellCount, weightCapacity, itemResponses);
}
