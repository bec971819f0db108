using Korvane.Game.Core.Inventory;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Meta.CharacterCustomization.Shared.Config;

/// <summary>What there is to choose from, for one gender.</summary>
public sealed record WardrobeConfig
{
    public IReadOnlyDictionary<EGeometry, Data> Outfits { get; init; } = new Dictionary<EGeometry, Data>();

    /// <summary>What is worn before anything is chosen.</summary>
    public IReadOnlyDictionary<EGeometry, ClothesInventoryItemConfig> DefaultOutfits { get; init; } = new Dictionary<EGeometry, ClothesInventoryItemConfig>();

    /// <param name="Elements">In the order of the screens.</param>
    /// <param name="CanBeEmpty">Somebody may wear nothing there.</param>
    public sealed record Data(IReadOnlyList<ClothesInventoryItemConfig> Elements, bool CanBeEmpty = false);
}

/// <summary>A wardrobe for each gender.</summary>
public sealed record ShopOutfitConfig
{
    public IReadOnlyDictionary<EGender, WardrobeConfig> Config { get; init; } = new Dictionary<EGender, WardrobeConfig>();
}
