/*
 * Shows what a buyer wants and sends the player's sales to the network provider. An opening buyer
 * is stored in _buyer before the screen is shown, since Attach fills the view from it. A sale
 * click stores the item id, then either sells at once or opens the amount chooser, whose answer
 * comes back to Sell. A sale changes nothing locally; the list changes when Refresh gets the
 * buyer's next update.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Sale;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Shop;

namespace Korvane.Game.UI.Shop.Sale;

/// <summary>Sells things to buyers. Their news are the only answer to a sale.</summary>
public sealed class SaleShopPresenter(
    IViewService views, Own<INetworkShopProvider> shops, Own<INetworkMoneyProvider> money, IInventoryItemsConfigService items,
    IAssetProvider assets, GameConfig<SaleShopPresenterConfig> config)
    : Presenter<SaleShopView>(views.GetViewProvider<SaleShopViewProvider>())
{
    private readonly ItemIconsLoader _icons = new(assets);
    private readonly CountItemsViewProvider _chooser = views.GetViewProvider<CountItemsViewProvider>();
    private BuyerData _buyer;
    private uint _selectedItemId;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        _chooser.Ready += OnChooserReady;
        _chooser.Hiding += OnChooserHiding;
        shops.Follow(line => line.BuyerShopOpening += Open, line => line.BuyerShopOpening -= Open);
        shops.Follow(line => line.BuyerShopUpdating += Refresh, line => line.BuyerShopUpdating -= Refresh);
    }

    public override void Dispose()
    {
        base.Dispose();
        // Called directly so that the chooser's view keeps no handler of this presenter; removing
        // one that is already gone does nothing.
        OnChooserHiding();
        _chooser.Ready -= OnChooserReady;
        _chooser.Hiding -= OnChooserHiding;
    }

    protected override void Attach(SaleShopView view)
    {
        view.Initialize(config.Value.BuyerNames.GetValueOrDefault(_buyer.Id ?? "", _buyer.Id ?? ""));
        view.SetPlayerCash(money.Value?.GetMoney(config.Value.BalanceType) ?? 0);
        Fill(view);
        view.ExitClicked += Screen.Hide;
        view.SaleClicked += ChooseAmount;
        money.Value?.MoneyChanged += ShowMoney;
    }

    protected override void Detach(SaleShopView view)
    {
        view.ExitClicked -= Screen.Hide;
        view.SaleClicked -= ChooseAmount;
        money.Value?.MoneyChanged -= ShowMoney;
        _chooser.Hide();
        _icons.ReleaseAll();
    }

    private void Open(BuyerData buyer)
    {
        _buyer = buyer;
        Screen.Show();
    }

    private void Refresh(BuyerData buyer)
    {
        if (View is not { } view)
            return;

        _chooser.Hide(); // what it asks about may no longer be wanted
        // The order now on screen, taken before _buyer is replaced below.
        var places = Array.ConvertAll(_buyer.Items ?? [], static item => item.Id);
        // An update without an id keeps the old one, which Sell needs. A new item has index -1,
        // which as uint is the largest key and sorts last: with 7, 3 on screen, an update of 3, 9,
        // 7 becomes 7, 3, 9.
        _buyer = buyer with
        {
            Id = buyer.Id ?? _buyer.Id,
            Items = [.. (buyer.Items ?? []).OrderBy(item => (uint)Array.IndexOf(places, item.Id))], // so that the next click hits what the eye has seen
        };
        Fill(view);
    }

    private void Fill(SaleShopView view) => view.Fill(
        [.. from wanted in _buyer.Items ?? []
            let item = items.GetInventoryItemConfig(wanted.Id)
            where item is not null
            select new ShelfGood(item, wanted.Price, wanted.Count)], _icons.LoadIconAsync);

    private void ShowMoney(EBalanceType type, ulong amount)
    {
        if (type == config.Value.BalanceType)
            View?.SetPlayerCash(amount);
    }

    private void ChooseAmount(uint itemId)
    {
        _selectedItemId = itemId;
        // With a count of one there is no amount to choose, so the chooser is skipped.
        if (Array.Find(_buyer.Items ?? [], item => item.Id == itemId).Count == 1)
            Sell(1);
        else
            _chooser.Show();
    }

    /// <summary>
    /// The handlers added here are removed by OnChooserHiding; if they stayed on a view that is
    /// shown again, one confirmation would sell twice.
    /// </summary>
    private void OnChooserReady()
    {
        var wanted = Array.Find(_buyer.Items ?? [], item => item.Id == _selectedItemId);
        _chooser.View!.Initialize(items.GetInventoryItemConfig(_selectedItemId)?.LocalizedKeyName ?? "", wanted.Count, wanted.Price,
            config.Value.StepIncreaseAmount, config.Value.CountContinueButtonLocalizationKey);
        _chooser.View.ClosingClicked += _chooser.Hide;
        _chooser.View.ContinueClicked += Sell;
    }

    private void OnChooserHiding()
    {
        _chooser.View?.ClosingClicked -= _chooser.Hide;
        _chooser.View?.ContinueClicked -= Sell;
    }

    /// <summary>
    /// Reached from the chooser and directly from ChooseAmount, which has stored the
    /// _selectedItemId that is sold here.
    /// </summary>
    private void Sell(int amount)
    {
        if (amount < 1 || _buyer.Id is null)
            return;

        _chooser.Hide();
        shops.Value?.Sale(_buyer.Id, _selectedItemId, (uint)amount);
    }
}
