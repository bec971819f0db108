/*
 * Lets the player move items between bag and offer, set money, chat and turn ready, and raises
 * each of these as an event instead of changing the trade itself. Results come back through
 * Initialize and the Refresh methods, which repaint the grids and the chat. Open shows one of
 * three panels at a time: the trade, the chat, or the last look, which comes up as soon as IsFinal
 * holds. The money and ready fields link the last data received with what the player does before
 * the next arrives.
 */
using System.Globalization;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Account;
using Korvane.Game.Meta.Trade;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Inventory;
using Korvane.Game.UI.Inventory.ViewActions;
using Quillon.Interface;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.UI.Trade;

/// <summary>The own bag, both offers, a chat, and a last look before the exchange. Every rule is the server's.</summary>
public sealed class TradeView : BaseView
{
    private const int BagColumns = 7;

    private readonly DragLayer _dragLayer = new();
    private readonly CellGrid _bag;
    private readonly OfferPanel _own, _other;
    private readonly TextInput _money = new("_tradeMoney", InputContent.Integer) { Width = 150 };
    private readonly Button _ready, _chat;
    private readonly Widget _tradePanel;
    private readonly TradeChatPanel _chatPanel = new();
    private readonly TradeConfirmPanel _confirmPanel = new();
    private readonly InventorySubWindowView _splitWindow = new("_bagSplit");
    private AccountPersistentService? _account; // null in the gallery
    private IReadOnlyList<TradeMessage> _messages = [];
    private DateTime _lastReadChatTime = DateTime.MinValue; // all is news until the chat has been closed once
    private uint _offered; // money, as the server knows it
    /// <summary>
    /// The own word as the player last left it: TurnReady flips it and OfferMoney may clear it
    /// before any answer comes. Initialize then sets it from the data, except in the last look,
    /// which returns earlier.
    /// </summary>
    private bool _isReady;

    public TradeView()
    {
        FreesCursor = true;
        InventoryContextActions = new InventoryViewContextActions(InventoryActions, _splitWindow) { Across = (new(MaterialIconKind.ArrowRightBold, "_tradeOffer"), Offer) };
        // Has to exist before the grids, whose cell callbacks capture it. The list of cells is a
        // lambda because both grids are still null here, so it must not run before they are
        // assigned. The other side's cells are left out of it.
        var drag = new CellDrag(_dragLayer, () => [.. _bag!.Cells, .. _own!.Cells.Cells], Drop);
        _bag = new CellGrid(BagColumns, _dragLayer, cell =>
        {
            drag.Listen(cell);
            cell.Click += InventoryContextActions.TryShowContextMenu;
        });
        _own = new OfferPanel(_dragLayer, cell =>
        {
            drag.Listen(cell);
            cell.Click += TakeBack;
        }) { Money = { _money } };
        _other = new OfferPanel();
        _money.Focused += () => _money.SetSilently(ReadMoney().ToString(CultureInfo.InvariantCulture)); // bare digits are typed
        _money.Ended += _ => OfferMoney();
        _ready = new Button("_tradeReady", TurnReady, Icons.Get(MaterialIconKind.Check), Tone.Accent) { IsAside = true };
        _chat = new Button("_tradeChat", OpenChat, Icons.Get(MaterialIconKind.Chat));
        _chatPanel.CloseRequested += LeaveChat;
        _chatPanel.MessageSendRequested += text => MessageSendRequested?.Invoke(text);
        _confirmPanel.ReadyChangeRequested += state => ReadyChangeRequested?.Invoke(state);
        _tradePanel = new Row(gap: 28, items: Align.Start)
        {
            new Column(gap: 10) { CellGrid.CreateHead("_bagTitle"), _bag },
            new Column(gap: 18)
            {
                _own, _other, new Row(gap: 10) { _chat.Growing(), _ready.Growing() },
            }.Sized(CellGrid.WidthOf(OfferPanel.Columns)),
        };
        Content = new Window("_tradeTitle", () => CloseRequested?.Invoke()) { _tradePanel, _chatPanel, _confirmPanel };
        Add(Content);
        Add(_splitWindow);
        Add(_dragLayer);
        Open(_tradePanel);
    }

    public event Action? CloseRequested;

    /// <summary>From a cell of the bag to a cell of the offer.</summary>
    public event Action<int, int>? SelectedRequested;

    /// <summary>From a cell of the offer to a cell of the bag.</summary>
    public event Action<int, int>? UnselectRequested;

    /// <summary>From a cell of the bag, to wherever there is room in the offer.</summary>
    public event Action<int>? OfferRequested;

    /// <summary>From a cell of the offer, to wherever there is room in the bag.</summary>
    public event Action<int>? TakeBackRequested;

    public event Action<uint>? MoneyChangeRequested;
    public event Action<ETradeReadyState>? ReadyChangeRequested;
    public event Action<string>? MessageSendRequested;

    public InventoryViewActions InventoryActions { get; } = new();
    public InventoryViewContextActions InventoryContextActions { get; }

    /// <summary>
    /// 0 until Construct has run; the grids are then filled with that id.
    /// </summary>
    private uint PlayerId => _account?.PlayerId ?? 0;

    /// <summary>Both sides have accepted: time for the last look.</summary>
    public static bool IsFinal(TradeData data) => data is { Ready: not ETradeReadyState.None, OtherReady: not ETradeReadyState.None };

    public void Construct(AccountPersistentService account) => _account = account;

    /// <summary>
    /// Whatever panel was open when the view was left, it starts again on the trade. The time of
    /// the last reading stays, so old messages don't turn unread again.
    /// </summary>
    public override void Activate()
    {
        base.Activate();
        _chatPanel.ForgetLine();
        _splitWindow.Close();
        Open(_tradePanel);
    }

    public void Initialize(
        TradeData data, string otherName, InventoryStack?[] own, InventoryStack?[] other, EGender gender, ItemIconsLoader icons)
    {
        // Taken before the early return below, so that OfferMoney compares with the latest sum
        // even after a last look.
        _offered = data.Money;
        if (IsFinal(data))
        {
            // The last look goes before an open chat. The trade panel behind it isn't repainted;
            // the next call with data that isn't final does that.
            _confirmPanel.Initialize(data, otherName, own, other, gender, PlayerId, icons);
            Open(_confirmPanel);
            return;
        }

        // News of an offer don't interrupt somebody who writes.
        if (!_chatPanel.Visible)
            Open(_tradePanel);
        _isReady = data.Ready == ETradeReadyState.Ready;
        _own.Show("_tradeOwn", data.Money, _isReady);
        _own.Cells.Fill(own, gender, PlayerId, icons);
        _other.ShowName(otherName);
        // Without this check, news from the other side would overwrite a half-typed amount. The
        // text is formatted again when the input ends, in OfferMoney.
        if (!_money.HasFocus)
            _money.SetSilently(MoneyFormatter.Format((ulong)data.Money));
        RefreshOther(data, other, gender, icons);
    }

    public void RefreshInventory(InventoryStack?[] stacks, EGender gender, ItemIconsLoader icons)
    {
        _bag.Fill(stacks, gender, PlayerId, icons);
        _splitWindow.Refresh(stacks);
    }

    /// <summary>
    /// Repaints the other offer alone. The open panel, the money field and the own ready state stay
    /// as they are, so it can also be called without Initialize.
    /// </summary>
    public void RefreshOther(TradeData data, InventoryStack?[] other, EGender gender, ItemIconsLoader icons)
    {
        _other.Show(data.OtherMoney, data.OtherReady == ETradeReadyState.Ready);
        _other.Cells.Fill(other, gender, PlayerId, icons);
    }

    public void RefreshMessages(IReadOnlyList<TradeMessage> messages, Func<uint, string> nameOf, Func<uint, bool> isOwn)
    {
        // Kept so that LeaveChat can count the unread ones again without new data.
        _messages = messages;
        // The count also rises while the chat is open, since only LeaveChat moves the time of
        // reading; the button that shows it is hidden meanwhile.
        ShowUnread();
        _chatPanel.RefreshMessages(messages, nameOf, isOwn);
    }

    private void Drop(InventoryItemUIElement from, InventoryItemUIElement to)
    {
        // Only a move from one grid to the other becomes a request: bag cell 3 dropped on offer
        // cell 1 raises SelectedRequested(3, 1), while bag to bag or offer to offer raises
        // nothing. Whatever isn't in the bag counts as the offer, which holds as long as the drag
        // is given the cells of these two grids alone.
        var (isFromBag, isToBag) = (_bag.Cells.Contains(from), _bag.Cells.Contains(to));
        if (isFromBag && !isToBag)
            SelectedRequested?.Invoke(from.Index, to.Index);
        else if (!isFromBag && isToBag)
            UnselectRequested?.Invoke(from.Index, to.Index);
    }

    private void Offer(InventoryItemUIElement cell) => OfferRequested?.Invoke(cell.Index);

    private void TakeBack(InventoryItemUIElement cell)
    {
        // Empty cells of the offer are clickable too, but have nothing to give back.
        if (cell.Data is not null)
            TakeBackRequested?.Invoke(cell.Index);
    }

    /// <summary>
    /// Text that can't be parsed and amounts above 4294967295 both become 0, so 5000000000 offers
    /// nothing rather than a wrapped number.
    /// </summary>
    private uint ReadMoney() => MoneyFormatter.TryParse(_money.Text, out var amount) && amount <= uint.MaxValue ? (uint)amount : 0;

    private void OfferMoney()
    {
        var amount = ReadMoney();
        // Ready at 500 and leaving the field at 700 clears the flag, so the next TurnReady asks
        // for Ready. Leaving it at 500 keeps the flag, and the next click asks for None.
        _isReady &= amount == _offered; // a change takes back the word, and the next click may give it again
        MoneyChangeRequested?.Invoke(amount);
        _money.SetSilently(MoneyFormatter.Format((ulong)amount));
    }

    private void TurnReady()
    {
        _isReady = !_isReady;
        ReadyChangeRequested?.Invoke(_isReady ? ETradeReadyState.Ready : ETradeReadyState.None);
    }

    private void OpenChat()
    {
        Open(_chatPanel);
        _chatPanel.BeginWriting();
    }

    private void LeaveChat()
    {
        // Must be set before ShowUnread, or what has just been read would be counted once more. It
        // is compared with the messages' own times, so both have to be in UTC.
        _lastReadChatTime = Host.Time.UtcNow;
        ShowUnread();
        Open(_tradePanel);
    }

    private void ShowUnread()
    {
        var unread = _messages.Count(message => message.Time > _lastReadChatTime);
        _chat.Label!.SetKey(unread > 0 ? "_tradeChatUnread" : "_tradeChat", unread);
    }

    /// <summary>
    /// The panel must be one of these three, or all of them end up hidden.
    /// </summary>
    private void Open(Widget panel)
    {
        foreach (var each in (Widget[])[_tradePanel, _chatPanel, _confirmPanel])
            each.Visible = each == panel;
    }
}
