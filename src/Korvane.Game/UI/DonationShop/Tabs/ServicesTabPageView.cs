/*
 * Lists the services that can be bought and asks before a purchase goes out. A click on a card
 * leads to Ask, which stores the service in _pendingService and opens one of two windows: a plain
 * confirmation, or a form for a new name. Confirm and ConfirmName then raise PurchaseRequested,
 * and the window stays open until the listener reports back through FinishPurchase.
 * ClosePurchaseWindow is the shared way out for cancelling, finishing and leaving the tab.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.Meta.Donation;
using Korvane.Game.Meta.Donation.Configs;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.DonationShop.Tabs;

/// <summary>What can be done for somebody, and the question before it is paid.</summary>
public sealed class ServicesTabPageView : DonationTabPageView
{
    private readonly Grid _services = new(columns: 3, gap: 14);
    private readonly Label _purchaseDescription = new() { Wraps = true, TextAlign = 0.5f };
    private readonly TextInput _firstName = new("_donationFirstName") { Limit = NameChangeServiceInfo.MaxFirstNameLength };
    private readonly TextInput _lastName = new("_donationLastName") { Limit = NameChangeServiceInfo.MaxLastNameLength };
    private readonly PriceTag _namePrice = new();
    private readonly PageSheet _purchaseWindow, _changeNameWindow;
    private readonly Button _purchaseConfirm, _nameConfirm;
    private uint _pendingService; // 0 while no window is open
    /// <summary>
    /// Kept beside the buttons' own state because Ask gives it to the name button, and ConfirmName
    /// can be reached without any button.
    /// </summary>
    private bool _isInteractable = true;

    public ServicesTabPageView()
    {
        _purchaseConfirm = new Button("_donationBuy", Confirm, tone: Tone.Accent) { Shortcut = "enter" };
        _nameConfirm = new Button("_donationBuy", ConfirmName, tone: Tone.Accent) { Shortcut = "enter" };
        // Enter leads through the form: from the first name to the last name, and from there
        // straight to ConfirmName.
        _firstName.Submitted += _ => _lastName.Focus();
        _lastName.Submitted += _ => ConfirmName();
        Add(new ScrollView { _services }.At(Place.Fill()));
        Add(_purchaseWindow = new PageSheet(440, _purchaseDescription, new Row(gap: 10) { CancelButton(), _purchaseConfirm.Growing() }));
        Add(_changeNameWindow = new PageSheet(440,
            new Label("_donationNewName", TextRole.Title), _firstName, _lastName,
            new Label("_donationNameRule", TextRole.Caption) { Wraps = true }, _namePrice,
            new Row(gap: 10) { CancelButton(), _nameConfirm.Growing() }));
    }

    /// <summary>With the number of the service, and what it has to know.</summary>
    public event Action<uint, string>? PurchaseRequested;

    public event Action? InvalidNameEntered;

    /// <summary>Only those that both the server and this game know, and that aren't bought for good. A name that is being typed stays.</summary>
    public void ShowServices(IEnumerable<DonationServicePurchaseData> services, DonationCatalogConfig config, ILocalizationController texts)
    {
        // Closing would also empty both name fields and forget the pending service, so a rebuild
        // leaves an open name form alone.
        if (!_changeNameWindow.Visible)
            ClosePurchaseWindow();
        _services.Object.DestroyChildren();
        // ToDictionary throws on a repeated key, so of several offers with the same Id the first
        // is kept.
        var offers = services.DistinctBy(static service => service.Id).ToDictionary(static service => service.Id);
        // The cards follow the order of the config, not that of the offers.
        foreach (var info in config.Services)
        {
            // A service that was bought and isn't repeatable is left out; one that was bought but
            // is repeatable stays on the list.
            if (offers.TryGetValue(info.Id, out var offer) && (offer.IsRepeatable || !offer.IsPurchased))
                _services.Add(new DonationServiceElement(info, offer.Price, () => Ask(info, offer.Price, texts)));
        }
    }

    public void SetServicesInteractable(bool isInteractable) =>
        _isInteractable = _services.Interactable = _purchaseConfirm.Interactable = _nameConfirm.Interactable = isInteractable;

    /// <summary>After a refusal the typed name stays, so that it can be changed.</summary>
    public void FinishPurchase(bool isSuccess)
    {
        // When a name is refused, _pendingService is kept too, so ConfirmName can send the next
        // try. The button that ConfirmName turned off isn't turned on here but by
        // SetServicesInteractable.
        if (isSuccess || !_changeNameWindow.Visible)
            ClosePurchaseWindow();
        else
            _firstName.Focus();
    }

    protected override void OnClosed() => ClosePurchaseWindow();

    private void ClosePurchaseWindow()
    {
        // With 0 here, Confirm and ConfirmName return at once until Ask sets the next service.
        _pendingService = 0;
        _purchaseWindow.Visible = _changeNameWindow.Visible = false;
        _firstName.SetSilently("");
        _lastName.SetSilently("");
    }

    private void Ask(DonationServiceInfo info, int price, ILocalizationController texts)
    {
        // Set before either window is shown, since both confirm methods read it and not the card
        // that was clicked.
        _pendingService = info.Id;
        if (info is NameChangeServiceInfo)
        {
            _namePrice.Show(price, PriceKind.Kv);
            (_nameConfirm.Interactable, _changeNameWindow.Visible) = (_isInteractable, true);
            _firstName.Focus();
            return;
        }

        // A price of 0 stands for a service that is already paid: the question says so, and the
        // button offers to use it instead of buying it. The service's name is localized first, as
        // it goes into the question as an argument.
        _purchaseDescription.Text = texts.GetFormattedLocalizedString(
            price == 0 ? "_donationServicePaid" : "_donationServicePurchaseConfirm", texts.GetFormattedLocalizedString(info.NameKey), HardCurrencyFormatter.Format(price));
        _purchaseConfirm.Label!.SetKey(price == 0 ? "_donationUse" : "_donationBuy");
        (_purchaseConfirm.Interactable, _purchaseWindow.Visible) = (true, true);
    }

    private void Confirm()
    {
        if (_pendingService == 0)
            return;

        // Turned off before the event, so that a listener that answers at once can turn it on
        // again without being overruled here.
        _purchaseConfirm.Interactable = false;
        PurchaseRequested?.Invoke(_pendingService, "");
    }

    private void ConfirmName()
    {
        // The last name field calls this on Enter without going through the button, so the
        // button's Interactable can't hold it back and the flag is checked here.
        if (!_isInteractable || _pendingService == 0)
            return;

        // Trimmed before the check, so the text that is checked is the text that is sent: " Ann"
        // and "Lee " go out as "Ann Lee".
        var (first, last) = (_firstName.Text.Trim(), _lastName.Text.Trim());
        // The focus goes to the first field that fails: to the last name if the first name is
        // valid, otherwise to the first name, even when both are wrong.
        if (!NameChangeServiceInfo.IsValidFirstName(first) || !NameChangeServiceInfo.IsValidLastName(last))
        {
            InvalidNameEntered?.Invoke();
            (NameChangeServiceInfo.IsValidFirstName(first) ? _lastName : _firstName).Focus();
            return;
        }

        _nameConfirm.Interactable = false;
        PurchaseRequested?.Invoke(_pendingService, $"{first} {last}");
    }

    private Button CancelButton() => new Button("_donationCancel", ClosePurchaseWindow) { Shortcut = "escape" }.Growing();
}

/// <summary>One service with its price.</summary>
public sealed class DonationServiceElement : Column
{
    public DonationServiceElement(DonationServiceInfo info, int price, Action buy) : base(gap: 10, padding: 16)
    {
        (Surface, MinHeight) = (Surfaces.Card, 226);
        // A kind of service without a line of its own gets the last picture, so a new kind still
        // shows up as a card.
        var (icon, color) = info switch
        {
            NameChangeServiceInfo => (MaterialIconKind.CardAccountDetails, Palette.Info),
            LicenseServiceInfo => (MaterialIconKind.CarKey, Palette.Good),
            LicensePackServiceInfo => (MaterialIconKind.CardMultiple, Palette.Good),
            WarnRemovalServiceInfo => (MaterialIconKind.Broom, Palette.Rarity[2]),
            _ => (MaterialIconKind.FaceManShimmer, Palette.Accent),
        };
        Add(new Row(gap: 12) { new GrayscaleOnHover(icon, color, iconSize: 23).Sized(44, 44), new Label(info.NameKey, TextRole.Title) { Wraps = true, Grow = 1 } });
        Add(new Label(info.DescriptionKey) { Color = Palette.Dim, Wraps = true });
        Add(new Spacer());
        Add(DonationLooks.BuyButton($"Service{info.Id}", price, buy));
    }
}
