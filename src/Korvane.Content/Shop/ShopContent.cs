/*
 * Gathers what the shop feature contributes: texts, items, screens, presenter settings and gallery
 * previews. The offers and buyers come from ShopTable, and this class derives the rest from them,
 * such as which places need a name in which presenter. The previews fill real views from the same
 * tables through GoodsOf and Fill, with a made-up balance.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Interface.Gallery;
using Korvane.Content.Items;
using Korvane.Content.Texts;
using Korvane.Game.Meta.Shop;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Shop;
using Korvane.Game.UI.Shop.Detail;
using Korvane.Game.UI.Shop.Sale;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Shop;
using Korvane.Plan;
using Quillon.Interface;
using Place = Korvane.Plan.Place;

namespace Korvane.Content.Shop;

/// <summary>Shops and buyers: departments, names, screens.</summary>
public sealed class ShopContent : FeatureContent
{
    /// <summary>
    /// Used only by the gallery previews, for cash and bank money alike.
    /// </summary>
    private const ulong SampleCash = 1_480;

    public override IEnumerable<GameText> Texts => ShopTexts.All;

    public override IEnumerable<Item> Items => [.. Meals.All, .. Drinks.All, .. Sundries.All];

    /// <summary>
    /// Each row ties a provider to the view it serves, with a sorting order and a kind of screen.
    /// </summary>
    public override IEnumerable<ScreenRow> Screens =>
    [
        Screen<ShopViewProvider, ShopView>(EViewSortingOrder.Center, Stage), // whoever tops up comes back to it
        Screen<BlackShopViewProvider, BlackShopView>(EViewSortingOrder.Center, Stage),
        Screen<DetailShopViewProvider, DetailShopView>(EViewSortingOrder.Center, Window),
        Screen<SaleShopViewProvider, SaleShopView>(EViewSortingOrder.Center, Window),
        Screen<CountItemsViewProvider, CountItemsView>(EViewSortingOrder.UpperCenter, Form),
    ];

    /// <summary>
    /// The pattern on ViewId also rejects null, so places without a shop drop out together with
    /// shops that use another view. Buyers have one kind of screen, so being found is enough.
    /// </summary>
    public override IEnumerable<object> Tuning =>
    [
        ShopTable.Config,
        new DetailShopPresenterConfig { ShopNames = NamesOf(static place => ShopTable.FindShop(place) is { ViewId: EShopViews.Detail }) },
        new SaleShopPresenterConfig { BuyerNames = NamesOf(static place => ShopTable.FindBuyer(place) is not null) },
    ];

    /// <summary>
    /// The builders are delegates, so a view is created only when its entry is run.
    /// </summary>
    public override IEnumerable<(string Name, Func<Canvas> Build)> Gallery =>
    [
        ("shop", static () => Show(new ShopView(), static view => Fill(view, "shop_2"))),
        ("shop-back", static () => Show(new BlackShopView(), static view => Fill(view, "blackmarket_1"))),
        ("shop-list", static () => Show(new DetailShopView(), static view =>
        {
            view.Fill("_place_cafe_1", GoodsOf("cafe_1"), ItemIcons.PaintAsync);
            view.SetPlayerCash(SampleCash);
        })),
        ("sale", static () => Show(new SaleShopView(), static view =>
        {
            view.Initialize("_place_fishmarket_1");
            // Gives the first five goods counts of 2, 5, 8, 11 and 14 and the rest 0, so the
            // preview shows both owned and missing goods.
            view.Fill([.. ShopTable.FindBuyer(Places.Named("fishmarket_1"))!.Value.Items!.Select(static (item, i) =>
                new ShelfGood(ItemCatalogue.Get((int)item.Id).ToConfig(), item.Price, i < 5 ? (uint)(i * 3 + 2) : 0))], ItemIcons.PaintAsync);
            view.SetPlayerCash(SampleCash);
        })),
        ("sale-count", static () => Show(new CountItemsView(), static view => view.Initialize("_item408", 24, 112, 10, "_sell"))),
    ];

    /// <summary>
    /// Maps a place id to its text key, cafe_1 to _place_cafe_1. ToDictionary throws if two chosen
    /// places share an id.
    /// </summary>
    private static Dictionary<string, string> NamesOf(Func<Place, bool> isWanted) =>
        Places.All.Where(isWanted).ToDictionary(static place => place.Id, static place => $"_place_{place.Id}");

    private static Canvas Show<T>(T view, Action<T> fill) where T : BaseView, new() => HudScreens.Show(HudScreens.Fill(view, fill));

    /// <summary>
    /// Needs a place that has a shop, since Value throws on null. Tabs are filtered from the
    /// configured list, so they keep its order and departments without offers are left out.
    /// </summary>
    private static void Fill(CategoryShopView view, string place)
    {
        var departments = ShopTable.FindShop(Places.Named(place))!.Value.CategoriesId!;
        view.Fill(GoodsOf(place), [.. ShopTable.Config.CategoriesConfig.Categories.Where(category => departments.Contains(category.Id))], ItemIcons.PaintAsync);
        view.FillCashMoney(SampleCash);
        view.FillBankMoney(SampleCash);
    }

    /// <summary>
    /// Pairs the raw offer with its shelf form. The price is already for the whole lot, so it must
    /// not be multiplied by the count again.
    /// </summary>
    private static (ShopItemData Offer, ShelfGood Good)[] GoodsOf(string place) =>
        [.. ShopTable.FindShop(Places.Named(place))!.Value.Items!.Select(static offer =>
            (offer, new ShelfGood(ItemCatalogue.Get((int)offer.ItemId).ToConfig(), offer.Price, offer.Count)))];
}
