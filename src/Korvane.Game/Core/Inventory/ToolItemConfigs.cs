/*
 * Holds the settings of picklocks and fishing rods; a rod also works out its remaining uses from a
 * cell's metadata.
 */
using Korvane.Game.Core.Fishing;
using Korvane.Game.Meta.Fraction;

namespace Korvane.Game.Core.Inventory;

public sealed record PicklockInventoryItemConfig : InventoryItemConfig
{
    public EFraction TargetFraction { get; init; }
}

public sealed record FishingRodInventoryItemConfig : InventoryItemConfig
{
    /// <summary>The better rod is the greater one.</summary>
    public static readonly Comparison<FishingRodInventoryItemConfig> ByClass = static (rod, other) => rod.Class.CompareTo(other.Class);

    public EFishingRodClass Class { get; init; }
    public float SpeedReduction { get; init; }
    public float HookWidthBonus { get; init; }
    public float GripBonus { get; init; }
    public float LowTierChanceMultiplier { get; init; } = 1;
    public float HighTierChanceMultiplier { get; init; } = 1;
    public int HighTierFrom { get; init; } = 3;

    /// <summary>Uses of a new rod.</summary>
    public int Durability { get; init; }

    /// <summary>
    /// A cell without rod metadata counts as an unused rod: with Durability 50 it gives 50, while
    /// metadata that says 12 gives 12.
    /// </summary>
    public int GetDurabilityLeft(InventoryCellMetadata metadata) =>
        metadata.Type == EInventoryMetadataType.FishingRod && metadata.Get<FishingRodCellMetadata>() is { } used ? used.Durability : Durability;
}
