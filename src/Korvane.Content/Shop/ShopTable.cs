/*
 * Holds the trade data: what is sold or bought for each kind of place, at prices read from
 * ItemCatalogue. Sell, Lot and Buy fill the static arrays once, when the type is initialised, and
 * FindShop and FindBuyer choose among them by place.Kind, so places of one kind share their goods.
 * LicenceFor asks for a gun licence for items of kind Weapon, except where the shop uses the black
 * market view.
 */
using Korvane.Content.Catalogue;
using Korvane.Game.Infrastructure.Enums;
using Korvane.Game.Meta.Sale;
using Korvane.Game.Meta.Shop;
using BuyerItem = Korvane.Game.Meta.Sale.Item;
using Place = Korvane.Plan.Place;

namespace Korvane.Content.Shop;

/// <summary>Who sells and who buys what. Prices are those of the catalogue.</summary>
public static class ShopTable
{
    /// <summary>
    /// These numbers link an offer to its tab in Config, and the same digit ends the tab's text
    /// key, as with Food and _shopTab1.
    /// </summary>
    private const uint Food = 1, Drinks = 2, Health = 3, Useful = 4, Weapons = 5, Rounds = 6; // departments

    /// <summary>
    /// Building these reads the catalogue, so an id that makes the lookup throw surfaces as a
    /// TypeInitializationException on first use. Plain goods are sold singly and rounds in lots,
    /// such as 30 of item 102.
    /// </summary>
    private static readonly ShopItemData[]
        Grocery = [.. Sell(Food, 1, 2, 3, 4, 6, 7, 8, 9, 10, 11, 12, 13, 14, 41, 42, 43, 44, 45, 46, 47), .. Sell(Drinks, 15, 16, 17, 18, 19, 20),
            .. Sell(Health, 50, 51, 52), .. Sell(Useful, 305, 306, 307, 314, 317, 319)],
        Cafe = [.. Sell(Food, 3, 4, 5), .. Sell(Drinks, 16, 17, 20)],
        Tackle = Sell(Useful, 501, 502, 503),
        Garage = Sell(Useful, 301, 302, 303, 304),
        Masks = Sell(Useful, 1901, 1902, 1903, 1904, 1905),
        Guns = [.. Sell(Weapons, 201, 202, 212, 213, 1801), Lot(Rounds, 101, 12), Lot(Rounds, 102, 30), Lot(Rounds, 103, 5)],
        BackDoor = [.. Sell(Useful, 309, 310, 311), .. Sell(Weapons, 211), Lot(Rounds, 102, 30)];

    /// <summary>
    /// Range takes a start and a count, so the fish are 401 to 415.
    /// </summary>
    private static readonly BuyerItem[]
        Fish = Buy(40, Enumerable.Range(401, 15)),
        Crates = Buy(10, [332]);

    /// <summary>
    /// Created once. An offer whose department has no entry here gets no tab.
    /// </summary>
    public static ShopServiceConfig Config { get; } = new()
    {
        CategoriesConfig = new()
        {
            Categories =
            [
                new(Food, MaterialIconKind.FoodApple, "_shopTab1"), new(Drinks, MaterialIconKind.Cup, "_shopTab2"), new(Health, MaterialIconKind.MedicalBag, "_shopTab3"),
                new(Useful, MaterialIconKind.Tools, "_shopTab4"), new(Weapons, MaterialIconKind.Pistol, "_shopTab5"), new(Rounds, MaterialIconKind.Ammunition, "_shopTab6"),
            ],
        },
    };

    /// <summary>Null for a place without a shop; clothes and hair are tried on elsewhere.</summary>
    public static ShopData? FindShop(Place place) => place.Kind switch
    {
        "shop" => Open(place, EShopViews.Category, Grocery),
        "gunshop" => Open(place, EShopViews.Category, Guns),
        "blackmarket" => Open(place, EShopViews.BlackMarket, BackDoor),
        "cafe" => Open(place, EShopViews.Detail, Cafe),
        "tackle" => Open(place, EShopViews.Detail, Tackle),
        "garage" => Open(place, EShopViews.Detail, Garage),
        "mask" => Open(place, EShopViews.Detail, Masks),
        _ => null,
    };

    /// <summary>What they take, and at most how many at once. Null where nobody buys anything.</summary>
    public static BuyerData? FindBuyer(Place place) => place.Kind switch
    {
        "fishmarket" => new(place.Id, Fish),
        "blackmarket" => new(place.Id, Crates),
        _ => null,
    };

    /// <summary>Null for what anybody may buy. Nobody asks at a back door.</summary>
    public static ELicense? LicenceFor(ShopData shop, ShopItemData offer) =>
        shop.ViewId != EShopViews.BlackMarket && ItemCatalogue.Get((int)offer.ItemId).Kind == ItemKind.Weapon ? ELicense.Gun : null;

    /// <summary>
    /// Derives the departments from the offers, so they can't disagree: Cafe gives 1 and 2, Guns 5
    /// and 6.
    /// </summary>
    private static ShopData Open(Place place, EShopViews view, ShopItemData[] offers) =>
        new(place.Id, offers, [.. offers.Select(static offer => offer.CategoryId).Distinct()], view);

    private static ShopItemData[] Sell(uint department, params int[] items) => [.. items.Select(item => Lot(department, item, 1))];

    /// <summary>
    /// The price covers the whole lot: 12 pieces cost twelve times the catalogue price.
    /// </summary>
    private static ShopItemData Lot(uint department, int item, uint count) =>
        new((uint)item, department, ItemCatalogue.Get(item).Price * count, count);

    /// <summary>
    /// The price is for one piece, and the limit goes to each item separately, not to the sale as a
    /// whole.
    /// </summary>
    private static BuyerItem[] Buy(uint most, IEnumerable<int> items) =>
        [.. items.Select(item => new BuyerItem((uint)item, ItemCatalogue.Get(item).Price, most))];
}
