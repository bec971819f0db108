namespace Korvane.Game.Meta.Shop;

public readonly record struct ClothesShopData(ClothesShopItemData[]? Items);

public readonly record struct ClothesShopItemData(uint ItemId, long Price, long HardCurrencyPrice);

/// <summary>Only hair has a colour, as #RRGGBB.</summary>
public readonly record struct ClothesShopPurchaseData(uint ItemId, uint MaterialIndex, string? ColorHex);
