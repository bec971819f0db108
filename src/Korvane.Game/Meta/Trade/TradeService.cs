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
using Korvane.Game.UI.Trade;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Meta.Trade;

/// <summary>A swap between two people who stand together. The server keeps the offers; the screen shows its last word.</summary>
public sealed class TradeService(
    ILocalPlayerProvider players, NicknamesService names, ILoaderViewService loader, ContextMenuService contextMenu,
    IInventoryItemsConfigService items, IViewService views, IAssetProvider assets)
    : Presenter<TradeView>(views.GetViewProvider<TradeViewProvider>())
{
    private readonly ItemIconsLoader _icons = new(assets);
    private readonly List<TradeMessage> _messages = [];
    private INetworkTradeProvider? _network; // null before the spawn
    private TradeData _data;

    private EGender Gender => players.Player?.SyncDataFromServer.Gender ?? EGender.None;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        players.GetPlayerOnSpawned(Follow);
    }

    public override void Dispose()
    {
        base.Dispose();
        _network?.TradeStarted -= Start;
        _network?.TradeEnded -= End;
        _network?.TradeRefreshed -= Refresh;
        _network?.TradeOtherPlayerRefreshed -= RefreshOther;
        _network?.TradeLoaderStateChanged -= Wait;
        _network?.MessageReceived -= Receive;
    }

    public void StartTrade(IPlayer partner) => _network?.RequestStartTrade(partner);

    /// <summary>Cash from hand to hand.</summary>
    public void FastMoneyTrade(IPlayer partner, uint amount)
    {
        loader.Show();
        _network?.RequestTradeMoney(partner, amount, loader.Hide);
    }

    protected override void Attach(TradeView view)
    {
        view.CloseRequested += Cancel;
        view.SelectedRequested += Select;
        view.UnselectRequested += Unselect;
        view.MoneyChangeRequested += ChangeMoney;
        view.ReadyChangeRequested += ChangeReady;
        view.MessageSendRequested += Send;
        view.InventoryActions.RequestSplit += Split;
        view.InventoryContextActions.ContextMenuRequested += ShowMenu;
        ShowAll(view);
        ShowMessages();
    }

    protected override void Detach(TradeView view)
    {
        view.CloseRequested -= Cancel;
        view.SelectedRequested -= Select;
        view.UnselectRequested -= Unselect;
        view.MoneyChangeRequested -= ChangeMoney;
        view.ReadyChangeRequested -= ChangeReady;
        view.MessageSendRequested -= Send;
        view.InventoryActions.RequestSplit -= Split;
        view.InventoryContextActions.ContextMenuRequested -= ShowMenu;
        _icons.ReleaseAll();
    }

    private void Follow(IPlayer player)
    {
        _network = player.NetworkProviders.Get<INetworkTradeProvider>();
        _network?.TradeStarted += Start;
        _network?.TradeEnded += End;
        _network?.TradeRefreshed += Refresh;
        _network?.TradeOtherPlayerRefreshed += RefreshOther;
        _network?.TradeLoaderStateChanged += Wait;
        _network?.MessageReceived += Receive;
    }

    private void Start(TradeData data)
    {
        _data = data;
        _messages.Clear();
        Screen.Show();
    }

    private void End()
    {
        _messages.Clear();
        Screen.Hide();
    }

    private void Cancel()
    {
        _network?.RequestCancelTrade();
        End();
    }

    private void Refresh(TradeData data)
    {
        _data = data;
        if (View is { } view)
            ShowAll(view);
    }

    private void RefreshOther(TradeData data)
    {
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
        _messages.Add(message);
        ShowMessages();
    }

    private void ShowMessages() => View?.RefreshMessages(_messages, id => names.GetNicknameByOrderedId(id, forChat: false),
        id => players.Player?.OrderedPlayerId == id);

    private void Wait(bool isWaiting)
    {
        if (isWaiting)
            loader.Show();
        else
            loader.Hide();
    }

    private void Select(int from, int to) => _network?.RequestSelectItems(from, to);
    private void Unselect(int from, int to) => _network?.RequestUnselectItems(from, to);
    private void ChangeMoney(uint amount) => _network?.RequestChangeMoney(amount);
    private void ChangeReady(ETradeReadyState ready) => _network?.RequestChangeReady(ready);
    private void Send(string message) => _network?.RequestMessageSend(message);
    private void Split(int index, uint count) => _network?.RequestSplit(index, count);

    private void ShowMenu(Vector3 position, IReadOnlyList<(ContextMenuAction Action, Action? Callback)> actions, InventoryStack stack) =>
        contextMenu.Show(position, actions, stack.ToMenuItem(Gender));
}
