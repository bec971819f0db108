/*
 * Runs the bank app of the phone. Its pages send messages through a mediator that belongs to this
 * state; Enter subscribes to them and to the money and property events, then fills the screen, and
 * Exit undoes this. A payment is checked by TryGetPaymentValue, then the loader is shown and the
 * money provider is asked, whose answer hides the loader. Balances aren't reckoned here: they
 * arrive through MoneyChanged.
 */
using System.Globalization;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Infrastructure.StateMachine;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.Phone.ScreenView.Bank;

namespace Korvane.Game.Meta.Phone.States;

/// <summary>Pays out of the bank account: onto the phone, to somebody else, and into house and business.</summary>
public sealed class BankState(BasePhoneStateContainer container, INetworkMoneyProvider money)
    : BasePhoneState<BankView>(container), IPayloadEnterableState<ETransactionType>
{
    private readonly Mediator _mediator = new();
    /// <summary>
    /// Null where the player has no such provider; house and business are then left out of the list
    /// and the screen.
    /// </summary>
    private readonly INetworkRealEstateProvider? _houses = container.Player.NetworkProviders.Get<INetworkRealEstateProvider>();
    private readonly INetworkBusinessProvider? _businesses = container.Player.NetworkProviders.Get<INetworkBusinessProvider>();

    public override void Enter()
    {
        base.Enter();
        // The pages have their own way back, which arrives as ReturnToPhoneMenu.
        HideReturnButton();
        _mediator.Subscribe<PhonePaymentClicked>(OnPhonePaymentClicked);
        _mediator.Subscribe<HousePaymentClicked>(OnHousePaymentClicked);
        _mediator.Subscribe<BusinessPaymentClicked>(OnBusinessPaymentClicked);
        _mediator.Subscribe<TransferPaymentClicked>(OnTransferPaymentClicked);
        _mediator.Subscribe<UnknownTransaction>(OnUnknownTransactionClicked);
        _mediator.Subscribe<ReturnToPhoneMenu>(OnReturnToPhoneMenu);
        money.MoneyChanged += OnMoneyChanged;
        _houses?.OwnedRealEstateIdChanged += ShowProperty;
        _businesses?.OwnedBusinessChanged += ShowProperty;
        // Initialize comes before the balances and the property, as it gives the screen its
        // mediator and the kinds of payment it may offer.
        ScreenView.Initialize(new BankViewInfo(_mediator, GetTransactionTypes()));
        ScreenView.SetBankBalance(money.GetMoney(EBalanceType.Bank));
        ScreenView.SetPhoneBalance(Balance);
        ShowProperty();
    }

    /// <summary>At once on the page for one kind of payment.</summary>
    public void Enter(ETransactionType type)
    {
        // Has to come first: it sets ScreenView and initializes it before a page is opened.
        Enter();
        ScreenView.ShowView(type);
    }

    /// <summary>
    /// Mirrors Enter line by line. The state can be entered again, and a handler left behind would
    /// then run twice, so whatever is subscribed there must be removed here.
    /// </summary>
    public override void Exit()
    {
        base.Exit();
        _mediator.Unsubscribe<PhonePaymentClicked>(OnPhonePaymentClicked);
        _mediator.Unsubscribe<HousePaymentClicked>(OnHousePaymentClicked);
        _mediator.Unsubscribe<BusinessPaymentClicked>(OnBusinessPaymentClicked);
        _mediator.Unsubscribe<TransferPaymentClicked>(OnTransferPaymentClicked);
        _mediator.Unsubscribe<UnknownTransaction>(OnUnknownTransactionClicked);
        _mediator.Unsubscribe<ReturnToPhoneMenu>(OnReturnToPhoneMenu);
        money.MoneyChanged -= OnMoneyChanged;
        _houses?.OwnedRealEstateIdChanged -= ShowProperty;
        _businesses?.OwnedBusinessChanged -= ShowProperty;
        ScreenView.Dispose();
    }

    /// <summary>
    /// Transfer and phone are offered to everybody, house and business only with an Id above 0. A
    /// missing provider gives null, and null &gt; 0 is false, so it counts as owning nothing: a
    /// player with only a house gets Transfer, Phone, House.
    /// </summary>
    private List<ETransactionType> GetTransactionTypes()
    {
        List<ETransactionType> types = [ETransactionType.Transfer, ETransactionType.Phone];
        if (_houses?.OwnedRealEstate.Id > 0)
            types.Add(ETransactionType.House);
        if (_businesses?.OwnedBusiness.Id > 0)
            types.Add(ETransactionType.Business);
        return types;
    }

    /// <summary>
    /// Serves the first filling as well as both property events, so either event refreshes both
    /// parts.
    /// </summary>
    private void ShowProperty()
    {
        if (_houses?.OwnedRealEstate is { Id: > 0 } house)
            ScreenView.SetHouse(house.Balance, house.PerHour);
        if (_businesses?.OwnedBusiness is { Id: > 0 } business)
            ScreenView.SetBusiness(business.Balance);
    }

    private void OnPhonePaymentClicked(PhonePaymentClicked message) => ProcessPayment(ETransactionType.Phone, message.Value);
    private void OnHousePaymentClicked(HousePaymentClicked message) => ProcessPayment(ETransactionType.House, message.Value);
    private void OnBusinessPaymentClicked(BusinessPaymentClicked message) => ProcessPayment(ETransactionType.Business, message.Value);
    private void OnReturnToPhoneMenu(ReturnToPhoneMenu message) => OnReturnPerformed();

    private void OnTransferPaymentClicked(TransferPaymentClicked message)
    {
        if (!TryGetPaymentValue(message.Value, out var amount))
            return;

        Container.Presenter.ShowLoader();
        // The loader goes away whatever the result, but the transfer page is finished only on
        // success, so after a refusal it isn't.
        money.ProcessTransfer(message.Name, amount, result =>
        {
            OnTransactionResult(result);
            if (result == EResult.Success)
                ScreenView.FinishTransfer();
        });
    }

    /// <summary>
    /// Shared by phone, house and business, which differ only in the type. Nothing is sent, and no
    /// loader shown, when the amount is refused.
    /// </summary>
    private void ProcessPayment(ETransactionType type, string value)
    {
        if (!TryGetPaymentValue(value, out var amount))
            return;

        Container.Presenter.ShowLoader();
        money.ProcessTransaction(type, amount, OnTransactionResult);
    }

    private void OnUnknownTransactionClicked(UnknownTransaction message)
    {
        // A type without an entry in the config is passed over in silence.
        if (Container.Config.BankStateConfig.TransactionTypeNotifications.TryGetValue(message.Type, out var notice))
            Container.NotificationService.AddNotification(notice);
    }

    /// <summary>
    /// Other kinds of balance aren't shown here and are ignored.
    /// </summary>
    private void OnMoneyChanged(EBalanceType type, ulong amount)
    {
        if (type == EBalanceType.Bank)
            ScreenView.SetBankBalance(amount);
        else if (type == EBalanceType.Phone)
            ScreenView.SetPhoneBalance(amount);
    }

    /// <summary>
    /// Hides the loader on failure too, or a refused payment would leave it on the screen.
    /// </summary>
    private void OnTransactionResult(EResult result) => Container.Presenter.HideLoader();

    /// <summary>Digits only, more than 0, and no more than there is.</summary>
    private bool TryGetPaymentValue(string value, out ulong amount)
    {
        amount = 0;
        // NumberStyles.None admits no sign, space, separator or decimal point, so "-5", "1,000"
        // and an empty text fail, as does anything beyond the range of long. "0" can be parsed but
        // is stopped by the second test.
        if (!long.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var typed) || typed <= 0)
        {
            Container.NotificationService.AddNotification(Container.Config.BankStateConfig.IncorrectAmount);
            return false;
        }

        // Positive by now, so the cast can't wrap round.
        amount = (ulong)typed;
        // The whole balance may be spent: with 500 in the bank, 500 passes and 501 brings the
        // notice.
        if (money.GetMoney(EBalanceType.Bank) >= amount)
            return true;

        Container.NotificationService.AddNotification(NotEnoughMoneyNotifications.Create(EBalanceType.Bank));
        return false;
    }
}
