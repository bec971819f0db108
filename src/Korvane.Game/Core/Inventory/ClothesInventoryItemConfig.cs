using Korvane.Game.Meta.CharacterCustomization;
using Quillon.Assets;

namespace Korvane.Game.Core.Inventory;

/// <summary>Something to wear; hair and faces are items too.</summary>
public record ClothesInventoryItemConfig : InventoryItemConfig
{
    public EGeometry ClothesType { get; init; }

    /// <summary>How it looks on each gender. Whoever is missing can't wear it.</summary>
    public IReadOnlyDictionary<CustomizationBehaviour.EGender, OutfitContainer> OutfitConfigs { get; init; } =
        new Dictionary<CustomizationBehaviour.EGender, OutfitContainer>();

    /// <summary>One icon for each colour.</summary>
    public IReadOnlyList<AssetReference> MaterialIconsReference { get; init; } = [];

    /// <summary>How it lies in the world in each colour.</summary>
    public IReadOnlyList<AssetReference> MaterialAssets { get; init; } = [];

    public override AssetReference AssetOf(InventoryCellMetadata metadata) =>
        metadata.GetMaterialIndex() is var index && index < MaterialAssets.Count ? MaterialAssets[(int)index] : Asset;
}

public sealed record MaskInventoryItemConfig : ClothesInventoryItemConfig
{
    /// <summary>Everybody still sees who wears it.</summary>
    public bool RevealIdentity { get; init; }
}

/// <summary>One garment in one of its colours.</summary>
public readonly record struct ClothesItemMaterialIndex(ClothesInventoryItemConfig Item, uint Index);
