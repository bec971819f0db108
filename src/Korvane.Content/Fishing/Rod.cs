using Korvane.Content.Catalogue;
using Korvane.Game.Core.Fishing;
using Korvane.Game.Core.Inventory;

namespace Korvane.Content.Fishing;

/// <param name="Uses">Casts until it is worn out.</param>
/// <param name="Slowing">Taken off a fish's speed.</param>
public sealed record Rod(int Class, int Uses, int Slowing) : IItemEffect
{
    public float HookWidth { get; init; }
    public float Grip { get; init; }

    /// <summary>Multiplies the chance of tiers 1 and 2.</summary>
    public float CommonFactor { get; init; } = 1;

    /// <summary>Multiplies the chance of tiers 3 and 4.</summary>
    public float RareFactor { get; init; } = 1;

    public InventoryItemConfig Configure(Item item) => new FishingRodInventoryItemConfig
    {
        Class = (EFishingRodClass)Class, Durability = Uses, SpeedReduction = Slowing, HookWidthBonus = HookWidth,
        GripBonus = Grip, LowTierChanceMultiplier = CommonFactor, HighTierChanceMultiplier = RareFactor,
    };
}
