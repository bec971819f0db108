using Korvane.Game.Meta.Fraction;

namespace Korvane.Game.Core.Inventory.Item;

public sealed record ArmorClothesInventoryItemConfig : ClothesInventoryItemConfig
{
    /// <summary>Points of damage that a new vest takes.</summary>
    public int Durability { get; init; }

    /// <summary>One of these must the wearer's faction have. Without any, everybody may wear it.</summary>
    public IReadOnlyList<EFractionFeature> RequiredFractionFeatures { get; init; } = [];
}
