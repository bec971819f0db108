/*
 * Opens a shop screen when the service reports entry to a shop whose view id is configured, and
 * fills it on attaching. Attach and Detach mirror each other: the handlers added in one are
 * removed in the other, and Detach also leaves the shop. Purchases go through the service, and the
 * cash shown follows its MoneyChanged event.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Meta.Shop;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Shop;

namespace Korvane.Game.UI.Shop.Detail;

/// <summary>Shows shops that are no more than a list.</summary>
public sealed class DetailShopPresenter(
    ShopService service, IViewService views, IInventoryItemsConfigService items, IAssetProvider assets, GameConfig<DetailShopPresenterConfig> config)
    : Presenter<DetailShopView>(views.GetViewProvider<DetailShopViewProvider>())
{
    private readonly ItemIconsLoader _icons = new(assets);

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        service.Entered += Open;
    }

    public override void Dispose()
    {
        service.Entered -= Open;
        base.Dispose();
    }

    protected override void Attach(DetailShopView view)
    {
        // A dictionary lookup throws on a null key, hence the fallback; a shop without an entry in
        // ShopNames is titled with its own name.
        var name = service.Data.Name ?? "";
        view.Fill(config.Value.ShopNames.GetValueOrDefault(name, name), service.Data.ToGoods(items), _icons.LoadIconAsync);
        view.SetPlayerCash(service.GetMoney(config.Value.BalanceType));
        view.ExitClicked += Screen.Hide;
        view.BuyClicked += Buy;
        service.MoneyChanged += ShowMoney;
    }

    protected override void Detach(DetailShopView view)
    {
        view.ExitClicked -= Screen.Hide;
        view.BuyClicked -= Buy;
        service.MoneyChanged -= ShowMoney;
        _icons.ReleaseAll();
        service.Leave();
    }

    private void Open(EShopViews entered)
    {
        if (config.Value.ShopViewIds.Contains(entered))
            Screen.Show();
    }

    /// <summary>
    /// Only a failure closes the screen; after another result it stays open for the next purchase.
    /// </summary>
    private void Buy(ShopItemData offer) => service.Buy(offer, config.Value.BalanceType, result =>
    {
        if (result == EResult.Failure)
            Screen.Hide(); // the shop has closed
    });

    private void ShowMoney(EBalanceType type, ulong amount)
    {
        if (type == config.Value.BalanceType)
            View?.SetPlayerCash(amount);
    }
}
