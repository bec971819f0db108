namespace Korvane.Game.Core.Inventory;

/// <summary>What somebody can carry.</summary>
public sealed record InventoryDataConfig
{
    public int CellCount { get; init; } = 40;

    /// <summary>Kilograms.</summary>
    public float WeightCapacity { get; init; } = 30;
}
