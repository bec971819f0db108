/*
 * Gives the owner two tabs, one with facts and the sale, one with balance and supplies, and a
 * popup each for moving money and for selling. Initialize picks the first tab and sets what stays
 * the same; RefreshData may then be called again for the changing figures. Both popups are opened
 * through Ask, which closes the other first. Transfers, orders and the sale leave as events, and
 * the figures change only when new data comes in.
 */
using System.Globalization;
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.Business;
using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Business;

/// <summary>What the owner knows about the business, and what they can do with its money and supplies.</summary>
public sealed class BusinessOwnerView : BaseView
{
    private const int SecondsInDay = 86_400;
    private const string PayInKey = "_cashToCard", TakeOutKey = "_cashFromCard";

    private readonly Window _window;
    private readonly SwitchTabButton _informationTab = new("_businessInfo", MaterialIconKind.InformationOutline), _controlTab = new("_businessControl", MaterialIconKind.Truck);
    private readonly FactRow _kind = new("_businessKind"), _price = new("_homePrice"), _lease = new("_businessLeaseLeft"), _balance = new("_businessBalance"),
        _delivery = new("_businessDelivery"), _total = new("_businessTotal"), _least = new("_businessLeast");
    private readonly StatBar _supplies = new(MaterialIconKind.PackageVariant, Palette.Accent);
    private readonly Label _terms = new() { Role = TextRole.Caption, Wraps = true }, _earns = new() { Role = TextRole.Caption, Wraps = true },
        _customers = new() { Role = TextRole.Caption, Wraps = true },
        _ordered = new() { Color = Palette.Dim }, _question = new() { Wraps = true }, _tillHint = new("_businessTillEmpty", TextRole.Caption) { Color = Palette.Warning, Wraps = true };
    private readonly TextInput _amount = new("_cashAmount", InputContent.Integer);
    private readonly Button _order, _transfer;
    private readonly Widget _information, _control, _transferPopUp, _sellPopUp;
    private int _direction = 1; // -1 takes money out

    public BusinessOwnerView()
    {
        FreesCursor = true;
        _amount.Submitted += _ => Transfer();
        _informationTab.Click += _ => SwitchToControl(false);
        _controlTab.Click += _ => SwitchToControl(true);
        _order = new Button("_businessOrder", () => SupplyOrderRequested?.Invoke(), Icons.Get(MaterialIconKind.TruckDelivery), Tone.Accent) { Height = 44, IsAside = true };
        _transfer = new Button(PayInKey, Transfer, tone: Tone.Accent) { Shortcut = "enter" };
        // The sell button inside reads _sellPopUp at the click and not now, so it may be named
        // before the field is set further down.
        _information = new Column(gap: 14)
        {
            new Column(gap: 10, padding: 16) { _kind, _price, _lease, _earns, _customers, _terms }.Painted(Surfaces.Card),
            new Button("_homeSell", () => Ask(_sellPopUp!), Icons.Get(MaterialIconKind.StorefrontOutline)),
        };
        _control = new Column(gap: 14)
        {
            new Column(gap: 10, padding: 16) { _balance, _supplies, _ordered, _delivery, _total, _least, _tillHint }.Painted(Surfaces.Card),
            new Row(gap: 10) { new Button(PayInKey, () => AskAmount(1)).Growing(), new Button(TakeOutKey, () => AskAmount(-1)).Growing() },
            _order,
        };
        // Shared by paying in and taking out; AskAmount sets the direction and the button's text
        // before it is shown.
        _transferPopUp = new Column(gap: 10)
        {
            _amount, new Row(gap: 10) { new Button("_bagCancel", Close).Growing(), _transfer.Growing() },
        };
        _sellPopUp = new Column(gap: 10)
        {
            _question, new Row(gap: 10) { new Button("_bagCancel", Close).Growing(), new Button("_homeSell", () => SellRequested?.Invoke(), tone: Tone.Accent).Growing() },
        };
        _window = new Window("_offerBusiness", () => CloseRequested?.Invoke())
        {
            new Row(gap: 10) { _informationTab.Growing(), _controlTab.Growing() }, _information, _control, _transferPopUp, _sellPopUp,
        };
        Content = _window.Sized(500);
        Add(Content);
    }

    public event Action? CloseRequested;

    /// <summary>Into the business; a negative amount comes out of it.</summary>
    public event Action<long>? TransferBalanceRequested;

    public event Action? SellRequested;
    public event Action? SupplyOrderRequested;

    /// <summary>Begun days count.</summary>
    public static uint GetLeaseDaysLeft(BusinessOwnerPreparedData data) =>
        data.LeaseSecondsLeft < 1 ? 0 : (uint)((data.LeaseSecondsLeft + SecondsInDay - 1) / SecondsInDay);

    public void Initialize(BusinessOwnerPreparedData data)
    {
        // Also closes both popups, so a view that is used again starts clean on the information
        // tab.
        SwitchToControl(false);
        _window.Title.SetKey(data.NameKey ?? "", data.NameNumber ?? "");
        _kind.ShowKey(data.TypeKey ?? "");
        RefreshData(data);
    }

    /// <summary>
    /// Leaves tab, popups and the typed amount alone, so new figures can arrive while the owner is
    /// typing.
    /// </summary>
    public void RefreshData(BusinessOwnerPreparedData data)
    {
        // Worked out once from the same data, so the total, the button's text and whether it can
        // be pressed agree.
        var order = SupplyOrder.For(data);
        _price.Value = MoneyFormatter.Format(data.Price);
        // Rounds up to whole days: 86,400 seconds are 1 day, 86,401 are 2, and anything below 1
        // second is 0.
        _lease.ShowKey("_businessDays", GetLeaseDaysLeft(data));
        _terms.SetKey("_businessTerms", data.LeaseDays, data.EmptySupplyDaysToSeize, data.OfflineDaysToSeize);
        ShowProfit(_earns, data.Price);
        _customers.SetKey("_businessCustomers", MoneyFormatter.Format(BusinessProfit.MostFromPlayers));
        _question.SetKey("_businessSellSure", MoneyFormatter.Format(data.EarlySellRefund));
        _balance.Value = MoneyFormatter.Format(data.Balance);
        // A capacity of 0 shows an empty bar instead of dividing by zero. The cast makes the
        // division fractional: 250 of 1,000 fills 0.25, where whole numbers would give 0.
        _supplies.Show(data.SupplyCapacity == 0 ? 0 : (float)data.SupplyCurrent / data.SupplyCapacity,
            string.Create(Host.Texts.Culture, $"{data.SupplyCurrent:N0} / {data.SupplyCapacity:N0}"));
        _ordered.Visible = data.SupplyOrdered > 0;
        _ordered.SetKey("_businessOrdered", MoneyFormatter.FormatAmount((ulong)data.SupplyOrdered));
        _delivery.Value = MoneyFormatter.Format((ulong)data.SupplyDeliveryPrice);
        _total.Value = MoneyFormatter.Format(order.Total);
        // The least order costs its goods plus the delivery: 5,000 and 300 make 5,300. Without a
        // minimum sum it is 0, and the delivery isn't added.
        var least = data.MinOrderSum == 0 ? 0 : (ulong)data.MinOrderSum + data.SupplyDeliveryPrice;
        _least.Value = MoneyFormatter.Format(least);
        // Warns only when money is what is missing: a balance of 5,000 against 5,300 shows the
        // hint, but not when the store has no room for an order.
        _tillHint.Visible = data.Balance < least && SupplyOrder.HasRoom(data);
        _order.Interactable = order.IsPossible(data);
        // The price stands on the button only while the order can be placed; otherwise the plain
        // text comes back, so no old sum remains.
        if (_order.Interactable)
            _order.Label!.SetKey("_businessOrderFor", MoneyFormatter.Format(order.Total));
        else
            _order.Label!.SetKey("_businessOrder");
    }

    /// <summary>
    /// Also used by the auction view, which passes the start price where this one passes the price
    /// of the business. For is asked twice, with 1, 0 and then 0, 1, to get two separate amounts;
    /// the three values must keep this order for the text.
    /// </summary>
    internal static void ShowProfit(Label label, ulong firstBid) => label.SetKey("_businessEarns", MoneyFormatter.Format((ulong)BusinessProfit.For(firstBid, 1, 0)),
        BusinessProfit.MostBusyHours, MoneyFormatter.Format((ulong)BusinessProfit.For(firstBid, 0, 1)));

    public void SwitchToControl(bool isControl)
    {
        (_informationTab.IsActive, _controlTab.IsActive) = (!isControl, isControl);
        (_information.Visible, _control.Visible) = (!isControl, isControl);
        // A popup belongs to the tab it was opened from, so changing tabs drops it.
        Close();
    }

    private void Close() => (_transferPopUp.Visible, _sellPopUp.Visible) = (false, false);

    private void Ask(Widget popUp)
    {
        // Hiding both first means that at most one popup is open, whichever was there before.
        Close();
        popUp.Visible = true;
    }

    private void AskAmount(int direction)
    {
        // Remembered for Transfer, since the field itself holds only a positive amount. The text
        // is emptied so that a sum typed for one direction isn't sent in the other.
        _direction = direction;
        _transfer.Label!.SetKey(direction > 0 ? PayInKey : TakeOutKey);
        _amount.SetSilently("");
        Ask(_transferPopUp);
        _amount.Focus();
    }

    private void Transfer()
    {
        // Rejects empty text, letters, 0, negative numbers and anything above 2,147,483,647; the
        // popup then stays open for another try. The sign must come from the direction only, or -5
        // with taking out would pay in.
        if (!int.TryParse(_amount.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var amount) || amount < 1)
            return;

        // Widened to long before the direction is applied: 500 taken out is sent as -500, and paid
        // in as 500.
        TransferBalanceRequested?.Invoke((long)amount * _direction);
        Close();
    }
}
