/*
 * Kinds of business, with fixed numbers so that reordering them changes no value.
 */
namespace Korvane.Game.Meta.Business;

public enum EBusinessType
{
    None = 0,
    Shop = 1,
    ClothesShop = 2,
    GasStation = 3,
    VehicleShop = 4,
    GunShop = 5,
    PremiumClothesShop = 6,
    MaskShop = 7,
    Barbershop = 8,
}
