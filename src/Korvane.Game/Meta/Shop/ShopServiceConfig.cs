/*
 * Holds the departments to which shops refer by id; ShopService takes the first match, so an
 * earlier duplicate wins.
 */
namespace Korvane.Game.Meta.Shop;

/// <summary>A department.</summary>
public sealed record ShopCategory(uint Id, MaterialIconKind Icon, string LocalizedNameKey);

public sealed record ShopCategoriesConfig
{
    public IReadOnlyList<ShopCategory> Categories { get; init; } = [];
}

public sealed record ShopServiceConfig
{
    public ShopCategoriesConfig CategoriesConfig { get; init; } = new();
}
