/*
 * Sits between the trade screen and the network line of the local player. Clicks in the view
 * become requests on that line, and the offers drawn change only when an event brings a new
 * TradeData, which replaces _data. Attach hooks up the view and draws _data and the messages;
 * Detach unhooks it and asks for the trade to be cancelled. Events that arrive without a view
 * still update the stored state.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LoaderView;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI;
using Korvane.Game.UI.ContextMenu;
using Korvane.Game.UI.Inventory;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.Trade;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Meta.Trade;

/// <summary>A swap between two people who stand together. The server keeps the offers; the screen shows its last word.</summary>
public sealed class TradeService(
    ILocalPlayerProvider players, Own<INetworkTradeProvider> trade, NicknamesService names, ILoaderViewService loader, ContextMenuService contextMenu,
    IInventoryItemsConfigService items, INotificationService notices, IViewService views, IAssetProvider assets)
    : Presenter<TradeView>(views.GetViewProvider<TradeViewProvider>())
{
    private readonly ItemIconsLoader _icons = new(assets);
    private readonly List<TradeMessage> _messages = [];
    /// <summary>
    /// The last state received. Both the drawing and the search for a free cell read it, so it is
    /// replaced whole and not edited here.
    /// </summary>
    private TradeData _data;

    private EGender Gender => players.Player?.SyncDataFromServer.Gender ?? EGender.None;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        trade.Follow(line => line.TradeStarted += Start, line => line.TradeStarted -= Start);
        trade.Follow(line => line.TradeEnded += Screen.Hide, line => line.TradeEnded -= Screen.Hide);
        trade.Follow(line => line.TradeRefreshed += Refresh, line => line.TradeRefreshed -= Refresh);
        trade.Follow(line => line.TradeOtherPlayerRefreshed += RefreshOther, line => line.TradeOtherPlayerRefreshed -= RefreshOther);
        trade.Follow(line => line.TradeLoaderStateChanged += Wait, line => line.TradeLoaderStateChanged -= Wait);
        trade.Follow(line => line.MessageReceived += Receive, line => line.MessageReceived -= Receive);
    }

    /// <summary>
    /// Only asks, and does nothing without a line; the screen opens when TradeStarted calls Start.
    /// </summary>
    public void StartTrade(IPlayer partner) => trade.Value?.RequestStartTrade(partner);

    /// <summary>Cash from hand to hand.</summary>
    public void FastMoneyTrade(IPlayer partner, uint amount)
    {
        loader.Show();
        trade.Value?.RequestTradeMoney(partner, amount, loader.Hide);
    }

    protected override void Attach(TradeView view)
    {
        view.CloseRequested += Screen.Hide;
        view.SelectedRequested += Select;
        view.UnselectRequested += Unselect;
        view.OfferRequested += Offer;
        view.TakeBackRequested += TakeBack;
        view.MoneyChangeRequested += ChangeMoney;
        view.ReadyChangeRequested += ChangeReady;
        view.MessageSendRequested += Send;
        view.InventoryActions.RequestSplit += Split;
        view.InventoryContextActions.ContextMenuRequested += ShowMenu;
        // Draws what Start or a later refresh left in _data, since a refresh without a view only
        // stores it.
        ShowAll(view);
        ShowMessages();
    }

    protected override void Detach(TradeView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.SelectedRequested -= Select;
        view.UnselectRequested -= Unselect;
        view.OfferRequested -= Offer;
        view.TakeBackRequested -= TakeBack;
        view.MoneyChangeRequested -= ChangeMoney;
        view.ReadyChangeRequested -= ChangeReady;
        view.MessageSendRequested -= Send;
        view.InventoryActions.RequestSplit -= Split;
        view.InventoryContextActions.ContextMenuRequested -= ShowMenu;
        _icons.ReleaseAll();
        trade.Value?.RequestCancelTrade(); // also when a message or somebody's papers have taken its place, or the other one would wait for ever
    }

    /// <summary>
    /// The data must be in place before the screen is shown, because Attach draws from it. Clearing
    /// the messages keeps those of the previous trade out of this one.
    /// </summary>
    private void Start(TradeData data)
    {
        _data = data;
        _messages.Clear();
        Screen.Show();
    }

    private void Refresh(TradeData data)
    {
        _data = data;
        if (View is { } view)
            ShowAll(view);
    }

    private void RefreshOther(TradeData data)
    {
        // Kept because IsFinal is also asked of the state being replaced: if only the old one was
        // final, the whole view still has to be drawn again. Otherwise the other side's part is
        // enough.
        var before = _data;
        _data = data;
        if (View is not { } view)
            return;

        // Whoever is about to confirm has to see what the offer has become, not what it was.
        if (TradeView.IsFinal(before) || TradeView.IsFinal(data))
            ShowAll(view);
        else
            view.RefreshOther(data, data.OtherSelectedItems.CreateInventoryStacks(items), Gender, _icons);
    }

    private void ShowAll(TradeView view)
    {
        view.Initialize(_data, names.GetNicknameByOrderedId(_data.OtherOrderId, forChat: false),
            _data.SelectedItems.CreateInventoryStacks(items), _data.OtherSelectedItems.CreateInventoryStacks(items), Gender, _icons);
        view.RefreshInventory(_data.Items.CreateInventoryStacks(items), Gender, _icons);
    }

    private void Receive(TradeMessage message)
    {
        // Stored even without a view; Attach shows the whole list later.
        _messages.Add(message);
        ShowMessages();
    }

    /// <summary>
    /// The view gets the whole list each time. The last function tells which messages are the
    /// player's own, and is false for each while there is no local player.
    /// </summary>
    private void ShowMessages() => View?.RefreshMessages(_messages, id => names.GetNicknameByOrderedId(id, forChat: false),
        id => players.Player?.OrderedPlayerId == id);

    private void Wait(bool isWaiting)
    {
        if (isWaiting)
            loader.Show();
        else
            loader.Hide();
    }

    /// <summary>
    /// The two cell numbers count in different inventories. If cell 4 of the own items is filled
    /// and the offer has room in cell 2, Offer(4) ends in Select(4, 2), which requests that move.
    /// TakeBack goes the other way.
    /// </summary>
    private void Offer(int cell) => MoveAcross(_data.Items, cell, _data.SelectedItems, Select, "_tradeOfferFull");
    private void TakeBack(int cell) => MoveAcross(_data.SelectedItems, cell, _data.Items, Unselect, "_notificationsBagFull");

    /// <summary>To its like, or into a free cell.</summary>
    private void MoveAcross(InventoryData from, int cell, InventoryData to, Action<int, int> move, string fullKey)
    {
        // An empty cell or an inventory without cells ends here, with no request and no notice.
        if (from.Cells?.ElementAtOrDefault(cell) is not { IsEmpty: false } thing)
            return;

        // The place is looked for in the last known state, and 0 is a valid cell, so only a
        // negative answer means full. Nothing is moved here: the request goes out, and the view
        // changes with the next refresh.
        if (new Inventory(to, items).FindCellFor(thing.ToItemData()) is >= 0 and var place)
            move(cell, place);
        else
            notices.AddNotification(new NotificationData(ENotificationType.Warning, fullKey, isLocalized: true));
    }

    /// <summary>
    /// Like the requests below, it is dropped when there is no line.
    /// </summary>
    private void Select(int from, int to) => trade.Value?.RequestSelectItems(from, to);
    private void Unselect(int from, int to) => trade.Value?.RequestUnselectItems(from, to);
    private void ChangeMoney(uint amount) => trade.Value?.RequestChangeMoney(amount);
    private void ChangeReady(ETradeReadyState ready) => trade.Value?.RequestChangeReady(ready);
    private void Send(string message) => trade.Value?.RequestMessageSend(message);
    private void Split(int index, uint count) => trade.Value?.RequestSplit(index, count);

    private void ShowMenu(InventoryItemUIElement cell, IReadOnlyList<(ContextMenuAction Action, Action? Callback)> actions) =>
        contextMenu.Show(cell, actions, Gender);
}
