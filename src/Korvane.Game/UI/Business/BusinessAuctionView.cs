/*
 * Shows the auction lots as a list, one lot in detail, and a popup for the amount of a bid.
 * Visibility is the state: list or details, and within the details either facts or popup, switched
 * by SwitchDetails and SwitchBuyPopup. Initialize starts at the list, and RefreshData brings new
 * lots without leaving the open page. Opening a row copies its lot into _selected, which the bid
 * and remove buttons use. Bids and removals go out as events, and the view changes no lot itself.
 */
using System.Globalization;
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.Business;
using Korvane.Game.Meta.TimeSynchronization;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Business;

/// <summary>What is and will be auctioned, and the bids for one of them.</summary>
public sealed class BusinessAuctionView : BaseView
{
    private readonly Column _lots = new(gap: 8), _bids = new(gap: 6);
    private readonly Label _name = new() { Role = TextRole.Title, Wraps = true }, _terms = new() { Role = TextRole.Caption, Wraps = true }, _earns = new() { Role = TextRole.Caption, Wraps = true },
        _stays = new("_auctionBestStays", TextRole.Caption) { Wraps = true };
    private readonly FactRow _start = new("_auctionStart"), _least = new("_auctionLeast"), _commission = new("_auctionCommission"), _own = new("_auctionOwn"), _leftRow;
    private readonly Countdown _left = new();
    private readonly TextInput _amount = new("_cashAmount", InputContent.Integer);
    private readonly Label _question = new() { Wraps = true }, _nextTime = new() { Role = TextRole.Strong }, _nextCount = new() { Color = Palette.Dim };
    private readonly Widget _list, _details, _facts, _buyPopup, _buy, _remove, _noLots, _next;
    private AuctionLotPrepareData _selected; // the business is 0 while none is chosen
    private double _loadedAt; // the lots' seconds count from then

    public BusinessAuctionView()
    {
        FreesCursor = true;
        _amount.Submitted += _ => AcceptBuy();
        // Built here and not at its field, as a field initializer can't refer to another instance
        // field such as _left.
        _leftRow = new FactRow("_auctionLeft") { _left };
        _noLots = new EmptyNote(MaterialIconKind.Gavel, "_auctionEmpty");
        _next = new Row(gap: 12) { _nextTime, _nextCount };
        _list = new Column(gap: 14) { _next, _lots, _noLots };
        _remove = new Button("_auctionRemove", () => RemoveBetRequested?.Invoke(_selected.BusinessId)) { ClicksOnce = true };
        _buy = new Button("_auctionBid", OpenBuyPopup, Icons.Get(MaterialIconKind.Gavel), Tone.Accent) { Shortcut = "enter" };
        _facts = new Column(gap: 14)
        {
            new Column(gap: 10, padding: 16) { _start, _least, _commission, _leftRow, _own, _stays, _earns, _terms }.Painted(Surfaces.Card),
            new ScrollView { _bids }.Sized(height: 130),
            new Row(gap: 10) { new Button("_realtorBack", () => SwitchDetails(false)).Growing(), _remove.Growing(), _buy.Growing() },
        };
        // Takes the place of the facts while open, so only one of the two buttons with the enter
        // shortcut is visible at a time.
        _buyPopup = new Column(gap: 14)
        {
            _question, _amount,
            new Row(gap: 10)
            {
                new Button("_popUpNo", () => SwitchBuyPopup(false)).Growing(),
                new Button("_auctionBid", AcceptBuy, Icons.Get(MaterialIconKind.Gavel), Tone.Accent) { Shortcut = "enter" }.Growing(),
            },
        };
        _details = new Column(gap: 14) { _name, _facts, _buyPopup };
        Content = new Window("_auctionTitle", Close) { _list, _details }.Sized(620);
        Add(Content);
    }

    public event Action? CloseRequested;
    /// <summary>
    /// Carries the id of the business and the amount of the bid.
    /// </summary>
    public event Action<uint, ulong>? BuyRequested;
    public event Action<uint>? RemoveBetRequested;

    public void Initialize(AuctionLotPrepareData[] lots)
    {
        SwitchDetails(false);
        RefreshLots(lots);
    }

    public void RefreshData(AuctionLotPrepareData[] lots)
    {
        // Comes before the selected lot is filled in, because that counts from the _loadedAt set
        // here.
        RefreshLots(lots);
        if (_selected.BusinessId == 0)
            return;

        // For an id that is gone, Find returns the default lot, whose business is 0, and the view
        // falls back to the list. Otherwise only the facts are refilled, so an amount being typed
        // in the popup survives a refresh.
        var lot = Array.Find(lots, lot => lot.BusinessId == _selected.BusinessId);
        if (lot.BusinessId == 0)
            SwitchDetails(false);
        else
            FillSelectedLot(lot);
    }

    private void SwitchDetails(bool isDetails)
    {
        (_details.Visible, _list.Visible) = (isDetails, !isDetails);
        // Each change of page closes the popup, so the details open on their facts.
        SwitchBuyPopup(false);
    }

    private void SwitchBuyPopup(bool isOpen) => (_buyPopup.Visible, _facts.Visible) = (isOpen, !isOpen);

    private void Close()
    {
        // With the popup open, closing only goes back to the facts; from the facts or the list it
        // asks to close the whole view.
        if (_details.Visible && _buyPopup.Visible)
            SwitchBuyPopup(false);
        else
            CloseRequested?.Invoke();
    }

    private void RefreshNextAuction(AuctionLotPrepareData[] lots)
    {
        // Lots that already run have no seconds to start and drop out. With starts at 20:00, 18:00
        // and 18:00, the line shows 18:00 and a count of 2.
        var upcoming = lots.Where(static lot => lot.SecondsToStart > 0).OrderBy(static lot => lot.SecondsToStart).ToArray();
        _next.Visible = upcoming.Length > 0;
        if (upcoming is not [{ StartTime: var start }, ..])
            return;

        // Takes the date from the network's time and falls back to the local clock when the scene
        // has no NetworkTime.
        var today = (Host.Scenes.Find<NetworkTime>()?.Time ?? Host.Time.UtcNow.ToLocalTime()).Date;
        _nextTime.SetKey(start.Date == today ? "_businessAuctionToday" : "_businessAuctionTomorrow", start.ToString("HH:mm", CultureInfo.InvariantCulture));
        _nextCount.SetKey("_businessAuctionCount", upcoming.Count(lot => lot.StartTime == start));
    }

    private void RefreshLots(AuctionLotPrepareData[] lots)
    {
        RefreshNextAuction(lots);
        // Set before the rows are made, as their countdowns add to it: loaded at 1000 with 90
        // seconds to go, a lot counts down to 1090.
        _loadedAt = Countdown.TimeOf(Host);
        _noLots.Visible = lots.Length == 0;
        _lots.Object.DestroyChildren();
        foreach (var lot in lots)
        {
            var name = new Label { Role = TextRole.Strong, Wraps = true };
            name.SetKey(lot.NameKey ?? "", lot.NameNumber ?? "");
            var state = new Label { Role = TextRole.Caption };
            state.SetKey(lot.SecondsToStart > 0 ? "_auctionBegins" : "_auctionRuns", lot.LotNumber);
            // A lot that hasn't begun counts to its start, a running one to its end, in step with
            // the text chosen above.
            var left = new Countdown { Size = 12 }.Until(_loadedAt + (lot.SecondsToStart > 0 ? lot.SecondsToStart : lot.RemainingTime));
            _lots.Add(new Row(gap: 14, padding: new Edges(14, 10))
            {
                new Column(gap: 2) { name, new Row(gap: 4) { state, left } }.Growing(), new PriceTag().Show(lot.StartPrice, PriceKind.Card),
                new Button("_realtorOpen", () =>
                {
                    // The details are filled before they are shown, so the previous lot doesn't
                    // appear first. The row keeps the lot it was built from, and a refresh
                    // replaces the rows.
                    FillSelectedLot(lot);
                    SwitchDetails(true);
                }),
            }.Painted(Surfaces.Card));
        }
    }

    private void FillSelectedLot(AuctionLotPrepareData lot)
    {
        _selected = lot;
        _name.SetKey(lot.NameKey ?? "", lot.NameNumber ?? "");
        _start.Value = MoneyFormatter.Format(lot.StartPrice);
        _least.Value = MoneyFormatter.Format(lot.MinPrice);
        // The commission is a share of the start price: 200,000 at 5 percent gives 10,000.
        // Multiplying first keeps an integer division from losing more than the last fraction.
        _commission.Value = MoneyFormatter.Format(lot.StartPrice * lot.CommissionPercent / 100);
        _own.Value = MoneyFormatter.Format(lot.OwnBetAmount);
        BusinessOwnerView.ShowProfit(_earns, lot.StartPrice);
        _terms.SetKey("_businessTerms", lot.LeaseDays, lot.EmptySupplyDaysToSeize, lot.OfflineDaysToSeize);
        _left.Until(_loadedAt + lot.RemainingTime);
        // One's own bid is best when no bid is greater; an equal one, such as one's own entry in
        // the list, doesn't count against it. Own 500 with bids of 500 and 400 is best, with 600
        // it is not, and own 0 never is. Only a bid that has been beaten can be removed, and only
        // while trading is active.
        var isBest = lot.OwnBetAmount > 0 && !(lot.Bets ?? []).Any(bid => bid.Amount > lot.OwnBetAmount);
        (_own.Visible, _stays.Visible, _remove.Visible) = (lot.OwnBetAmount > 0, isBest, lot.IsTradingActive && lot.OwnBetAmount > 0 && !isBest);
        (_buy.Visible, _leftRow.Visible) = (lot.IsTradingActive, lot.IsTradingActive);
        _bids.Object.DestroyChildren();
        foreach (var bid in lot.Bets ?? [])
        {
            // The time is taken as UTC whatever its kind says, then turned into local time;
            // without the kind set, the conversion would depend on how the value was made.
            var time = DateTime.SpecifyKind(bid.Time, DateTimeKind.Utc).ToLocalTime();
            var name = new Label { MaxLines = 1, Grow = 1 };
            Words.Sent(bid.CharacterName ?? "", Host.Texts).ShowOn(name);
            _bids.Add(new Row(gap: 12)
            {
                new Label { Text = time.ToString("g", Host.Texts.Culture), Role = TextRole.Caption }, name, new PriceTag().Show(bid.Amount, PriceKind.Card),
            });
        }
    }

    private void OpenBuyPopup()
    {
        SwitchBuyPopup(true);
        _question.SetKey("_auctionAsk", _selected.LotNumber);
        // Suggests the least bid, written in the invariant culture that AcceptBuy parses with, and
        // without raising the field's events.
        _amount.SetSilently(_selected.MinPrice.ToString(CultureInfo.InvariantCulture));
        _amount.Focus();
    }

    private void AcceptBuy()
    {
        // Closes the popup whatever was typed. An empty text, a negative number or one too big for
        // ulong fails to parse, and no bid is requested.
        SwitchBuyPopup(false);
        if (ulong.TryParse(_amount.Text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var amount))
            BuyRequested?.Invoke(_selected.BusinessId, amount);
    }
}
