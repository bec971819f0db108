/*
 * Shows shops with departments, with one presenter for the ordinary kind and one for the black
 * market. Both listen to Entered of ShopService, and the kind each was built with decides whose
 * screen opens. Attach takes goods, departments and balances from the service, purchases go back
 * through it, and Detach tells it that the player has left. ToGoods joins each offer with the
 * item's config for the shelf.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.UI;
using Korvane.Game.UI.DonationShop;
using Korvane.Game.UI.Shop;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Shop;

namespace Korvane.Game.Meta.Shop;

/// <summary>Shows shops with departments.</summary>
public abstract class CategoryShopPresenter<TView>(
    EShopViews kind, BaseViewProvider<TView> screen, ShopService service, IInventoryItemsConfigService items, IAssetProvider assets,
    DonationService? donations)
    : Presenter<TView>(screen) where TView : CategoryShopView, new()
{
    private readonly ItemIconsLoader _icons = new(assets);

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.Entered += Open;
    }

    public override void Dispose()
    {
        // The service holds a reference to this presenter through the event and would go on
        // calling Open without this.
        service.Entered -= Open;
        base.Dispose();
    }

    protected override void Attach(TView view)
    {
        // MoneyChanged only brings later changes, so the first amounts are asked for here.
        ShowMoney(EBalanceType.Cash, service.GetMoney(EBalanceType.Cash));
        ShowMoney(EBalanceType.Bank, service.GetMoney(EBalanceType.Bank));
        // The service stores Data before it raises Entered, so these are the goods of the shop
        // just entered.
        view.Fill(service.Data.ToGoods(items), service.Categories, _icons.LoadIconAsync);
        view.BuyRequested += Buy;
        view.CloseRequested += Screen.Hide;
        view.TopUpRequested += TopUp;
        view.ShowTopUp(donations is not null);
        service.MoneyChanged += ShowMoney;
    }

    protected override void Detach(TView view)
    {
        view.BuyRequested -= Buy;
        view.CloseRequested -= Screen.Hide;
        view.TopUpRequested -= TopUp;
        service.MoneyChanged -= ShowMoney;
        _icons.ReleaseAll();
        // Closing the screen is what ends the visit, whether the player closed it or something
        // else did.
        service.Leave();
    }

    private void Open(EShopViews entered)
    {
        // Each presenter hears of each shop entered. With Detail, for instance, neither of the two
        // here opens.
        if (entered == kind)
            Screen.Show();
    }

    private void Buy(ShopItemData offer, EBalanceType balance) => service.Buy(offer, balance);

    /// <summary>
    /// Without a donation service this does nothing, and Attach tells the view so through
    /// ShowTopUp.
    /// </summary>
    private void TopUp() => donations?.ShowDonationView(EDonationTab.CurrencyPacks);

    private void ShowMoney(EBalanceType type, ulong amount)
    {
        // Other kinds of balance have no place on this screen and are passed over.
        if (type == EBalanceType.Cash)
            View?.FillCashMoney(amount);
        else if (type == EBalanceType.Bank)
            View?.FillBankMoney(amount);
    }
}

public sealed class ShopPresenter(ShopService service, IViewService views, IInventoryItemsConfigService items, IAssetProvider assets, DonationService? donations = null)
    : CategoryShopPresenter<ShopView>(EShopViews.Category, views.GetViewProvider<ShopViewProvider>(), service, items, assets, donations);

public sealed class BlackShopPresenter(ShopService service, IViewService views, IInventoryItemsConfigService items, IAssetProvider assets, DonationService? donations = null)
    : CategoryShopPresenter<BlackShopView>(EShopViews.BlackMarket, views.GetViewProvider<BlackShopViewProvider>(), service, items, assets, donations);

/// <summary>
/// Keeps the offer beside the good, because a purchase sends the offer itself back. The order of
/// the shop stays, and null items give an empty array.
/// </summary>
public static class ShopDataExtensions
{
    /// <summary>Offers of things that the game doesn't know are left out.</summary>
    public static (ShopItemData Offer, ShelfGood Good)[] ToGoods(this ShopData data, IInventoryItemsConfigService items) =>
        [.. from offer in data.Items ?? []
            let item = items.GetInventoryItemConfig(offer.ItemId)
            where item is not null
            select (offer, new ShelfGood(item, offer.Price, offer.Count))];
}
