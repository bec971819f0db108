/*
 * Leads a visit to the clothes shop from the server's invitation to the exit message. Enter stores
 * the offers, starts an empty cart and shows the screen; Attach then fills the view and enters the
 * fitting room. Each choice changes the cart first and then calls Dress, which puts the cart over
 * what is worn on the preview. Buy sends the whole cart, and a successful answer hides the screen,
 * whose Detach ends the visit through Leave. The visit number and the two flags keep late answers
 * and repeated exits from doing harm.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.Shared.Config;
using Korvane.Game.UI;
using Korvane.Game.UI.ColorPicker;
using Korvane.Game.UI.DonationShop;
using Korvane.Game.UI.Shop;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers.Shop;

namespace Korvane.Game.Meta.Shop;

/// <summary>A visit to a clothes shop or a hairdresser: the player tries on, collects and pays for all of it at once.</summary>
public sealed class ClothesShopService(
    FittingRoomService fitting, PreviewMessages preview, Own<INetworkShopProvider> shops, Own<INetworkMoneyProvider> money,
    IInventoryItemsConfigService items, ILoaderViewService loader, HardCurrencyService hardCurrency, ColorPickerService colorPicker,
    GameConfig<ClothesCategoriesUIConfig> categories, IAssetProvider assets, IViewService views, DonationService? donations = null)
    : Presenter<ClothesShopView>(views.GetViewProvider<ClothesShopViewProvider>())
{
    private readonly ItemIconsLoader _icons = new(assets);
    private readonly ClothesCart _cart = new();
    private ClothesShopData _data;
    private Color? _pendingHairColor; // null while the player hasn't picked any
    /// <summary>
    /// _isVisiting lets the exit be told once for each visit; _isBuying marks an order whose answer
    /// is awaited.
    /// </summary>
    private bool _isVisiting, _isBuying;
    /// <summary>
    /// Counts entries, so that an answer can be matched with the visit that asked.
    /// </summary>
    private int _visits;

    /// <summary>
    /// Falls back to the colour worn now, so a purchase of hair has a colour even when the picker
    /// was never used.
    /// </summary>
    private Color HairColor => _pendingHairColor ?? fitting.CollectWorn().HairColor;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        // Needed for a hide request that comes while no view is attached, as Detach, which would
        // otherwise end the visit, then has nothing to detach.
        Screen.HideRequested += LeaveWithoutScreen;
        shops.Follow(line => line.ClothesShopEntered += Enter, line => line.ClothesShopEntered -= Enter);
    }

    public override void Dispose()
    {
        Screen.HideRequested -= LeaveWithoutScreen;
        base.Dispose();
    }

    protected override void Attach(ClothesShopView view)
    {
        view.CloseRequested += Screen.Hide;
        view.TryOnRequested += TryOn;
        view.AddToCartRequested += Add;
        view.CartItemRemoveRequested += Remove;
        view.BuyRequested += Buy;
        view.CategorySelected += Regard;
        view.CartOpenedChanged += OpenCart;
        view.ColorPickerRequested += PickHairColor;
        view.TopUpRequested += TopUp;
        view.RotationRequested += preview.Rotate;
        money.Value?.MoneyChanged += view.FillMoney;
        hardCurrency.Changed += view.FillHardCurrency;
        // The events only bring changes, so the present amounts are filled in by hand; without a
        // money provider they show 0.
        view.FillMoney(EBalanceType.Cash, money.Value?.GetMoney(EBalanceType.Cash) ?? 0);
        view.FillMoney(EBalanceType.Bank, money.Value?.GetMoney(EBalanceType.Bank) ?? 0);
        view.FillHardCurrency(hardCurrency.Amount);
        view.ShowTopUp(donations is not null);
        view.ShowContent(true); // whoever fell over the colours of the last visit left it hidden
        view.Fill(FindOffers(), categories.Value, fitting.CollectWorn().Pieces, _icons.LoadIconAsync);
        view.FillCart(_cart.Entries);
        // Dressing waits for the fitting room's callback. The category is read only then, so a
        // choice made in the meantime counts.
        fitting.Enter(() =>
        {
            Dress();
            preview.Regard(view.SelectedCategory);
        });
        colorPicker.WarmUp();
    }

    protected override void Detach(ClothesShopView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.TryOnRequested -= TryOn;
        view.AddToCartRequested -= Add;
        view.CartItemRemoveRequested -= Remove;
        view.BuyRequested -= Buy;
        view.CategorySelected -= Regard;
        view.CartOpenedChanged -= OpenCart;
        view.ColorPickerRequested -= PickHairColor;
        view.TopUpRequested -= TopUp;
        view.RotationRequested -= preview.Rotate;
        money.Value?.MoneyChanged -= view.FillMoney;
        hardCurrency.Changed -= view.FillHardCurrency;
        colorPicker.Stop();
        _icons.ReleaseAll();
        fitting.Leave();
        // Comes last, after the preview and the icons are given up, and also ends the waiting for
        // an unanswered order.
        Leave();
    }

    private void Enter(ClothesShopData data, string triggerId)
    {
        _data = data;
        _isVisiting = true;
        // Raised before the screen shows, so any order still on its way belongs to an older
        // number.
        _visits++;
        _cart.Start(data);
        Screen.Show();
    }

    /// <summary>Without what the game doesn't know or the player can't wear.</summary>
    private IEnumerable<(ClothesShopItemData Offer, ClothesInventoryItemConfig Item)> FindOffers() =>
        from offer in _data.Items ?? []
        let item = items.GetInventoryItemConfig(offer.ItemId) as ClothesInventoryItemConfig
        where item?.OutfitConfigs.ContainsKey(fitting.Gender) == true
        select (offer, item);

    private void Leave()
    {
        // Both Detach and LeaveWithoutScreen may lead here; the flag makes a second call send
        // nothing.
        if (_isVisiting)
            shops.Value?.PlayerClothesShopExit();
        _isVisiting = false;
        _pendingHairColor = null;
        // The answer will find _isBuying false and won't hide the loader, so it has to be hidden
        // here.
        if (_isBuying)
            loader.Hide();
        _isBuying = false;
    }

    /// <summary>Or the server would believe that the player is still there.</summary>
    private void LeaveWithoutScreen(IViewProvider provider)
    {
        // With a view attached, Detach does this itself.
        if (View is null)
            Leave();
    }

    private void Dress()
    {
        // Starts from what is worn each time, so a piece taken out of the cart gives way to the
        // worn one.
        var worn = fitting.CollectWorn();
        _cart.PutOver(worn.Pieces);
        fitting.Dress(worn with { HairColor = HairColor });
    }

    private void Regard(EGeometry place)
    {
        // Another category drops the piece being tried on, but not what is in the cart.
        _cart.TryOn(null);
        Dress();
        preview.Regard(place);
    }

    private void TryOn(EGeometry place, ClothesInventoryItemConfig item, uint materialIndex)
    {
        _cart.TryOn(new(place, item, materialIndex));
        Dress();
    }

    private void Add(EGeometry place, ClothesInventoryItemConfig item, uint materialIndex)
    {
        // The cart keeps one thing for each place: a second hat replaces the first. Adding also
        // ends the trying on, so Dress takes the piece from the cart from here on.
        _cart.Add(place, item, materialIndex);
        View!.FillCart(_cart.Entries);
        Dress();
    }

    private void Remove(EGeometry place)
    {
        _cart.Remove(place);
        View!.FillCart(_cart.Entries);
        Dress();
    }

    /// <summary>The basket is seen with the whole person.</summary>
    private void OpenCart(bool isOpen)
    {
        // Opening goes through Regard, which also drops the piece being tried on. Closing only
        // turns the preview back, as the clothes haven't changed since.
        if (isOpen)
            Regard(EGeometry.None);
        else
            preview.Regard(View!.SelectedCategory);
    }

    private void PickHairColor()
    {
        View!.ShowContent(false);
        preview.MakeRoomForPicker(true);
        // The first callback keeps the colour and brings the content back, and the view may be
        // gone by then. The second, preview.PaintHair, only paints the preview and leaves
        // _pendingHairColor alone.
        colorPicker.Start(HairColor, color =>
        {
            _pendingHairColor = color;
            preview.PaintHair(color);
            // Compared as hex, the form in which a purchase sends the colour, so a difference that
            // the text can't express doesn't count as new.
            View?.ShowHairColor(isNew: color.ToHex() != fitting.CollectWorn().HairColor.ToHex());
            View?.ShowContent(true);
            preview.MakeRoomForPicker(false);
        }, preview.PaintHair);
    }

    private void TopUp() => donations?.ShowDonationView(EDonationTab.CurrencyPacks);

    private void Buy(EShopPayment payment)
    {
        // A second press while an order is on its way sends nothing, and neither does an empty
        // cart.
        if (_isBuying || _cart.Entries.Count == 0)
            return;

        // Captured for the answer. If the player orders in visit 1 and is in visit 2 when it
        // arrives, 1 is compared with 2 and the new visit stays open.
        var visit = _visits;
        _isBuying = true;
        loader.Show();
        shops.Value?.RequestClothesShopBuy(_cart.CreatePurchases(HairColor), payment, (result, hardCurrencyLeft) =>
        {
            // A negative amount leaves the balance as it is, while 0 is set. This stands before
            // the visit check because the balance holds even when the visit is over.
            if (hardCurrencyLeft >= 0)
                hardCurrency.SetAmount(hardCurrencyLeft);
            if (visit == _visits && _isBuying) // an answer to an earlier visit closes no later one
                Answer(result);
        });
    }

    private void Answer(EResult result)
    {
        // Cleared before the screen is hidden, since hiding leads to Leave, which would hide the
        // loader again.
        _isBuying = false;
        loader.Hide();
        if (result == EResult.Success)
        {
            Screen.Hide();
            return;
        }

        Dress(); // what is worn may have changed
        View?.ResetAfterBuy(fitting.CollectWorn().Pieces);
    }
}
