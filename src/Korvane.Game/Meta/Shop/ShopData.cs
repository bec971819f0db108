namespace Korvane.Game.Meta.Shop;

public readonly record struct ShopData(string? Name, ShopItemData[]? Items, uint[]? CategoriesId, EShopViews ViewId);

/// <summary>One purchase gives so many for the price.</summary>
public readonly record struct ShopItemData(uint ItemId, uint CategoryId, uint Price, uint Count);
