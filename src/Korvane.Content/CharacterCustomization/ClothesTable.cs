using Korvane.Content.Catalogue;
using Korvane.Game.Meta.Shop;
using Korvane.Plan;

namespace Korvane.Content.CharacterCustomization;

/// <summary>Who sells what to wear. Prices are those of the catalogue.</summary>
public static class ClothesTable
{
    /// <summary>What the barber takes for a new face.</summary>
    public const uint FacePrice = 3_000;

    /// <summary>From here on only the boutique has it.</summary>
    private const uint BoutiquePrice = 1_800;

    private static readonly ClothesShopData
        Everyday = Sell(static (clothes, price) => IsClothes(clothes) && price is > 0 and < BoutiquePrice),
        Fine = Sell(static (clothes, price) => IsClothes(clothes) && price >= BoutiquePrice),
        Haircuts = Sell(static (clothes, _) => clothes.Slot == ClothesSlot.Hair);

    /// <summary>Null for a place without a fitting room.</summary>
    public static ClothesShopData? FindShop(Place place) => place.Kind switch
    {
        "clothes" => Everyday,
        "boutique" => Fine,
        "barber" => Haircuts,
        _ => null,
    };

    private static bool IsClothes(Clothes clothes) => clothes.Slot is not (ClothesSlot.Head or ClothesSlot.Hair or ClothesSlot.Armor or ClothesSlot.Mask);

    private static ClothesShopData Sell(Func<Clothes, uint, bool> isSold) => new(
        [.. from item in ItemCatalogue.All
            where item.Effect is Clothes clothes && isSold(clothes, item.Price)
            select new ClothesShopItemData((uint)item.Id, item.Price, KvPrices.Of(item.Price))]);
}
