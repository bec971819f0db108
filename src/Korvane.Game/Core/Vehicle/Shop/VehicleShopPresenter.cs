/*
 * Runs the showroom screen on top of VehicleShopService: ShopEntered opens it, ShopExited closes
 * it, and InteriorLoaded puts a vehicle into the room. Screen and room become ready independently,
 * so both Attach and ShowModel choose a model and hand it to the service. The chosen model and
 * colour are kept here, so that they outlast a test drive; Leave is what resets them. The flag
 * _isOpen tells a regular Close from a view that went away by itself.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI;
using Korvane.Game.UI.ColorPicker;
using Korvane.Game.UI.DonationShop;
using Korvane.Game.UI.PopUp;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Core.Vehicle.Shop;

/// <summary>
/// Both pop-ups get the vehicle's name and then its formatted price as parameters. The view's
/// currency mode decides which one Buy shows.
/// </summary>
public sealed record VehicleShopPresenterConfig
{
    public NetworkPopUpConfig BuyPopUpConfig { get; init; } = new(new("_carShopTitle", "_carBuySure"));
    public NetworkPopUpConfig HardCurrencyBuyPopUpConfig { get; init; } = new(new("_carShopTitle", "_carBuySure"));
}

/// <summary>Lets the player look at vehicles, paint them, try them and buy them.</summary>
public sealed class VehicleShopPresenter(
    VehicleShopService shop, GameConfig<VehicleShopPresenterConfig> config, IViewService views, PopUpService popUps, ILoaderViewService loader,
    HardCurrencyService hardCurrency, Own<INetworkMoneyProvider> money, ColorPickerService colorPicker, ILocalizationController texts,
    DonationService? donations = null)
    : Presenter<VehicleShopView>(views.GetViewProvider<VehicleShopViewProvider>())
{
    /// <summary>
    /// Open hides these and Close shows them again. Both use this one array, so that nothing stays
    /// hidden.
    /// </summary>
    private static readonly Type[] HiddenProviders =
    [
        typeof(LabelsViewProvider), typeof(NicknamesViewProvider), typeof(VoiceIndicatorsViewProvider), typeof(PlayerIndicatorsViewProvider), typeof(VoiceInputViewProvider),
    ];

    /// <summary>
    /// Clamped to the limits of the colour picker, because PickColor hands the selected colour to
    /// it as the start.
    /// </summary>
    private static readonly Color FirstColor = ColorLimits.Default.Clamp(new Color(0.9f, 0.9f, 0.9f));

    /// <summary>
    /// Used for each model that is shown, not only for the one it was picked on.
    /// </summary>
    private Color _selectedColor = FirstColor;
    private uint _selectedModelId; // for the next opening; 0 for none
    /// <summary>
    /// True from Open until Close. Detach reads it to see whether Close has already run.
    /// </summary>
    private bool _isOpen;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        shop.ShopEntered += Open;
        shop.ShopExited += Close;
        shop.InteriorLoaded += ShowModel;
    }

    /// <summary>
    /// The service's events are let go before the base is disposed, so that the shop no longer
    /// calls a presenter that is gone.
    /// </summary>
    public override void Dispose()
    {
        shop.ShopEntered -= Open;
        shop.ShopExited -= Close;
        shop.InteriorLoaded -= ShowModel;
        base.Dispose();
    }

    protected override void Attach(VehicleShopView view)
    {
        view.ItemClicked += Select;
        view.CloseClicked += Leave;
        view.BuyClicked += Buy;
        view.SelectColorClicked += PickColor;
        view.TestDriveClicked += Try;
        view.TopUpRequested += TopUp;
        view.Dragged += shop.RotateModel;
        // The donation service is optional; without it there is nothing to open, so the button is
        // not offered.
        view.ShowTopUp(donations is not null);
        view.SetDefaultState();
        view.SetSelectedColor(_selectedColor);
        // The events below report only later changes, so the present amounts are set first.
        // Without a money provider they stand at 0.
        view.SetMoney(EBalanceType.Cash, money.Value?.GetMoney(EBalanceType.Cash) ?? 0);
        view.SetMoney(EBalanceType.Bank, money.Value?.GetMoney(EBalanceType.Bank) ?? 0);
        view.SetHardCurrency(hardCurrency.Amount);
        money.Value?.MoneyChanged += view.SetMoney;
        hardCurrency.Changed += view.SetHardCurrency;
        // The service keeps the order of the stock, but the list goes from cheap to dear, so the
        // default of TryChooseModel comes first.
        view.SetItems([.. shop.CurrentShopItemsData.Values.OrderBy(static item => item.Price)
            .Select(item => new VehicleShopItemViewData(item.Id, texts.GetFormattedLocalizedString(item.Name)))]);
        // Does nothing for an empty stock. If the room has not loaded yet, the choice is stored in
        // the service and ShowModel applies it later.
        if (TryChooseModel())
            Select(_selectedModelId);
        colorPicker.WarmUp();
    }

    protected override void Detach(VehicleShopView view)
    {
        view.ItemClicked -= Select;
        view.CloseClicked -= Leave;
        view.BuyClicked -= Buy;
        view.SelectColorClicked -= PickColor;
        view.TestDriveClicked -= Try;
        view.TopUpRequested -= TopUp;
        view.Dragged -= shop.RotateModel;
        money.Value?.MoneyChanged -= view.SetMoney;
        hardCurrency.Changed -= view.SetHardCurrency;
        if (_isOpen) // the player has fallen down before the door
            Leave();
    }

    private void Open()
    {
        _isOpen = true;
        views.HideProviders(HiddenProviders);
        Screen.Show();
    }

    private void Close()
    {
        // Comes before the check, since Try puts the loader up and this takes it away, whether or
        // not the screen is open.
        loader.Hide();
        if (!_isOpen)
            return;

        // Must be cleared before the screen hides. Otherwise Detach would call Leave, which
        // forgets the model and colour and asks to leave the shop, even at the start of a test
        // drive.
        _isOpen = false;
        colorPicker.Stop();
        Screen.Hide();
        views.ShowProviders(HiddenProviders);
    }

    private void ShowModel(VehicleShopInterior interior)
    {
        // A room kept over a test drive may still look aside from the last colour picking.
        interior.SetDefaultState();
        if (!TryChooseModel())
            return;

        // A model already chosen in the service wins, and the remembered one is only the fallback:
        // 12 and 7 give 12, 0 and 7 give 7. Setting the same one again is needed, as there was no
        // room to show it in before.
        shop.SetSelectedModel(shop.SelectedModelId > 0 ? shop.SelectedModelId : _selectedModelId);
        shop.SetModelColor(_selectedColor);
    }

    /// <summary>The last one, or else the cheapest.</summary>
    private bool TryChooseModel()
    {
        var items = shop.CurrentShopItemsData;
        // Replaces 0 and also a model that this showroom does not offer. The result is false only
        // when the stock is empty.
        if (!items.ContainsKey(_selectedModelId) && items.Count > 0)
            _selectedModelId = items.Values.MinBy(static item => item.Price).Id;
        return items.ContainsKey(_selectedModelId);
    }

    private void Select(uint modelId)
    {
        // An id that is not on offer is ignored before anything changes.
        if (!shop.CurrentShopItemsData.TryGetValue(modelId, out var item))
            return;

        shop.SetSelectedModel(modelId);
        // Must follow the selection, because the service paints whichever model is selected at
        // that moment.
        shop.SetModelColor(_selectedColor);
        View?.SelectItem(item);
    }

    private void PickColor()
    {
        View?.SetColorPickerState();
        shop.Interior?.SetColorPickerState();
        // The first callback paints and brings view and camera back to normal; the second only
        // paints, so both stay aside while the picking goes on.
        colorPicker.Start(_selectedColor, color =>
        {
            Paint(color);
            View?.SetDefaultState();
            shop.Interior?.SetDefaultState();
        }, Paint);
    }

    /// <summary>
    /// Keeps the colour as well as showing it, since Try, Buy and the next selected model all read
    /// the field.
    /// </summary>
    private void Paint(Color color)
    {
        _selectedColor = color;
        View?.SetSelectedColor(color);
        shop.SetModelColor(color);
    }

    private void Try()
    {
        loader.Show();
        // Remembers the model on show, so that TryChooseModel finds it again when the player
        // returns from the drive.
        _selectedModelId = shop.SelectedModelId;
        shop.RequestTestDrive(_selectedModelId, _selectedColor);
    }

    private void Buy()
    {
        // Nothing selected, or a model no longer on offer: there is no price to ask for.
        if (!shop.CurrentShopItemsData.TryGetValue(shop.SelectedModelId, out var item))
            return;

        // Taken before the pop-up opens, so that the order has the colour the vehicle had when the
        // player pressed the button.
        var (name, color) = (texts.GetFormattedLocalizedString(item.Name), _selectedColor);
        if (View is { IsHardCurrencyMode: true })
        {
            popUps.ShowConfirm(config.Value.HardCurrencyBuyPopUpConfig.Data with { ContentParameters = [name, HardCurrencyFormatter.Format(item.HardCurrencyPrice)] },
                isConfirmed => Order(isConfirmed, EShopPayment.HardCurrency), useLoader: true);
        }
        else
        {
            // The player picks the balance in the pop-up; any answer other than cash is charged to
            // the bank.
            popUps.ShowConfirmPayment(config.Value.BuyPopUpConfig.Data with { ContentParameters = [name, MoneyFormatter.Format(item.Price)] },
                (isConfirmed, balance) => Order(isConfirmed, balance == EBalanceType.Cash ? EShopPayment.Cash : EShopPayment.Bank));
        }

        void Order(bool isConfirmed, EShopPayment payment)
        {
            if (isConfirmed)
                shop.RequestBuy(item.Id, payment, color, OnAnswered);
        }
    }

    private void OnAnswered(bool isSuccess, long hardCurrencyLeft)
    {
        loader.Hide();
        // A negative amount means that there is no new balance to set, while 0 is a real one.
        if (hardCurrencyLeft >= 0)
            hardCurrency.SetAmount(hardCurrencyLeft);
        // Leaves directly and without an exit request. After a failed purchase the player stays in
        // the showroom.
        if (isSuccess)
            shop.ExitShop();
    }

    private void TopUp(EDonationTab tab) => donations?.ShowDonationView(tab);

    /// <summary>
    /// Forgets model and colour, so that the next visit starts with the cheapest vehicle in the
    /// first colour. The screen closes only when the request is answered and ShopExited comes back
    /// to Close.
    /// </summary>
    private void Leave()
    {
        (_selectedModelId, _selectedColor) = (0, FirstColor);
        shop.RequestExitShop();
    }
}
