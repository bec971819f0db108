/*
 * Shows the account balance on a card and one page at a time beneath it. The constructor builds
 * the pages once; Initialize hands them the BankViewInfo, subscribes to ShowSubView and opens the
 * menu. From then on pages switch by that message or by a direct ShowView call, and both end in
 * SwitchState. Dispose undoes the subscription and hides the open page, so Initialize and Dispose
 * belong in pairs.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.Phone.States;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.Phone.ScreenView.Bank;

/// <summary>What is in the account, and below it the menu or a form to pay with.</summary>
public sealed class BankView : BaseScreenView
{
    private const EBankView DefaultMenu = EBankView.Menu;
    /// <summary>
    /// Distance from the top of the card to the top of the pages. The card itself is 18 shorter: it
    /// runs from 92 to 192, and the pages begin at 92 + 118 = 210.
    /// </summary>
    private const float Card = 118;

    private readonly Label _balanceText = new() { Role = TextRole.Number, Size = 30, Weight = FontWeight.SemiBold };
    private readonly Dictionary<EBankView, BankSubView> _views;
    private readonly PaymentView _house, _business, _phone;
    private readonly TransferPaymentView _transfer;
    private BankViewInfo? _info; // null until it is entered
    private BankSubView? _currentView;

    public BankView(PopUpView popUpView) : base("_phoneApp5", "4A3A1A")
    {
        _house = new PaymentView("_phoneBankHouse", "_phoneBankHouseBalance", static (bank, value) => bank.Publish(new HousePaymentClicked(value)));
        _business = new PaymentView("_phoneBankBusiness", "_phoneBankBusinessBalance", static (bank, value) => bank.Publish(new BusinessPaymentClicked(value)));
        // The three numbers become the quick amounts under the field; the house and business pages
        // pass none and so show no such row.
        _phone = new PaymentView("_phoneBankPhone", "_phoneSimBalance", static (bank, value) => bank.Publish(new PhonePaymentClicked(value)), 10, 50, 200);
        _transfer = new TransferPaymentView(popUpView);
        _views = new()
        {
            [EBankView.Menu] = new BankMenuView(), [EBankView.House] = _house, [EBankView.Business] = _business,
            [EBankView.Phone] = _phone, [EBankView.Transfer] = _transfer,
        };
        Add(new Column(gap: 4, padding: 18)
        {
            new Label("_phoneBankBalance", TextRole.Caption), _balanceText,
        }.Painted(new Surface
        {
            Fill = Fill.Vertical(Color.FromHex("F2C46B"), Color.FromHex("B9772A")) * Color.White.WithAlpha(0.55f), Corners = 20, Border = Color.White.WithAlpha(0.2f),
        }).At(Place.TopEdge(new Edges(14, BelowTitle, 14, 0))).Sized(height: Card - 18));
        // The pages lie over one another in the same place, which works because BaseSubView starts
        // them hidden and SwitchState shows one.
        foreach (var view in _views.Values)
            Add(view);
    }

    /// <summary>Pages stand below the card with the balance.</summary>
    internal static Place BelowCard => Place.TopEdge(new Edges(14, BelowTitle + Card, 14, 0));

    public void Initialize(BankViewInfo info)
    {
        _info = info;
        info.Mediator.Subscribe<ShowSubView>(OnShowSubView);
        // Must come before SwitchState: a page reads its Mediator through Info, which is null
        // until this call.
        foreach (var view in _views.Values)
            view.Initialize(info);
        SwitchState(DefaultMenu);
    }

    public void SetBankBalance(ulong money) => _balanceText.Text = MoneyFormatter.Format(money);
    public void SetPhoneBalance(ulong money) => _phone.SetBalance(MoneyFormatter.Format(money));
    public void SetHouse(long balance, uint perHour) => _house.SetBalance(MoneyFormatter.Format(balance), perHour);
    public void SetBusiness(ulong balance) => _business.SetBalance(MoneyFormatter.Format(balance));

    /// <summary>The money has gone off. Until then the form stays, so that a mistyped name can be mended.</summary>
    public void FinishTransfer() => _transfer.Clear();

    /// <summary>Or says why there is nothing of the kind to pay for.</summary>
    public void ShowView(ETransactionType type)
    {
        // Needs Initialize to have run. The check also comes before GetViewType because that
        // lookup throws for a type without a page, such as None.
        if (_info!.IsEnabledTransactionContains(type))
            SwitchState(_info.GetViewType(type));
        else
            _info.Mediator.Publish(new UnknownTransaction(type));
    }

    public override void Dispose()
    {
        // Does nothing for a bank that was never entered, as _info is still null then.
        _info?.Mediator.Unsubscribe<ShowSubView>(OnShowSubView);
        _currentView?.Hide();
        _currentView = null;
    }

    private void OnShowSubView(ShowSubView message) => SwitchState(message.Type);

    private void SwitchState(EBankView type)
    {
        // Hiding first also empties the payment forms, so choosing the page that is already open
        // clears what was typed there.
        _currentView?.Hide();
        _currentView = _views[type];
        _currentView.Show();
    }
}
