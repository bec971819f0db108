/*
 * Carries a trade between two players, its chat and direct payments of cash between a client and
 * the server. Requests go out as a [Command] if the client is active and change nothing locally;
 * the trade that a window shows comes back as TradeData through the [ServerOnly] methods and the
 * events they lead to. Because no event is stored, a window must subscribe before the trade starts
 * and draw itself from the data it is handed. Only the direct payment keeps state here, a callback
 * that waits for its answer.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Meta.Trade;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Trade between two players. What the server makes of a request shows in its next news.</summary>
public interface INetworkTradeProvider : INetworkProvider
{
    event Action<TradeData>? TradeStarted;
    event Action? TradeEnded;
    event Action<TradeData>? TradeRefreshed;

    /// <summary>Only the partner's side has changed.</summary>
    event Action<TradeData>? TradeOtherPlayerRefreshed;

    void RequestStartTrade(IPlayer player);
    void StartTrade(TradeData data);
    void EndTrade();
    void RequestCancelTrade();

    /// <summary>From a cell of the bag to a cell of the offer.</summary>
    void RequestSelectItems(int indexFrom, int indexTo);

    /// <summary>From a cell of the offer to a cell of the bag.</summary>
    void RequestUnselectItems(int indexFrom, int indexTo);

    void RefreshTrade(TradeData data);
    void RefreshOtherPlayerTrade(TradeData data);
    void RequestChangeMoney(uint amount);

    /// <summary>Cash from hand to hand, without a trade. The answer says only that it has been dealt with.</summary>
    void RequestTradeMoney(IPlayer player, uint amount, Action? callback);

    void TradeMoneyCallback();
    void RequestChangeReady(ETradeReadyState ready);
    void RequestSplit(int index, uint count);
    event Action<bool>? TradeLoaderStateChanged;
    void TradeLoaderStateChange(bool state);
    void RequestMessageSend(string message);
    void SendMessage(TradeMessage message);
    event Action<TradeMessage>? MessageReceived;
}

public sealed partial class NetworkTradeProvider : NetworkComponent, INetworkTradeProvider
{
    /// <summary>
    /// Belongs to RequestTradeMoney alone. The bool is there because the slot needs a value; the
    /// wrapping lambda drops it, so true from an answer and false from a replacement look the same
    /// to the caller.
    /// </summary>
    private readonly PendingCallback<bool> _money = new();

    public event Action<TradeData>? TradeStarted;
    public event Action? TradeEnded;
    public event Action<TradeData>? TradeRefreshed;
    public event Action<TradeData>? TradeOtherPlayerRefreshed;
    public event Action<bool>? TradeLoaderStateChanged;
    public event Action<TradeMessage>? MessageReceived;

    public void RequestStartTrade(IPlayer player)
    {
        // Only the network id is sent, since the player object exists just on this side of the
        // line. The player is looked at after the check, so without an active client it isn't
        // touched at all.
        if (ClientActive())
            CmdRequestStartTrade(player.NetworkIdentity.NetId);
    }

    public void RequestCancelTrade()
    {
        if (ClientActive())
            CmdRequestCancelTrade();
    }

    public void RequestSelectItems(int indexFrom, int indexTo)
    {
        if (ClientActive())
            CmdRequestSelectItems(indexFrom, indexTo);
    }

    /// <summary>
    /// The indices change their meaning against RequestSelectItems: what went from bag cell 5 to
    /// offer cell 2 as (5, 2) comes back as (2, 5).
    /// </summary>
    public void RequestUnselectItems(int indexFrom, int indexTo)
    {
        if (ClientActive())
            CmdRequestUnselectItems(indexFrom, indexTo);
    }

    /// <summary>
    /// Leaves _money alone, so the sum in a trade can be changed while a direct payment is still
    /// open without ending that one's wait.
    /// </summary>
    public void RequestChangeMoney(uint amount)
    {
        if (ClientActive())
            CmdRequestChangeMoney(amount);
    }

    /// <summary>
    /// Without an active client it returns early: the callback is never called, and one that is
    /// already waiting stays in its slot.
    /// </summary>
    public void RequestTradeMoney(IPlayer player, uint amount, Action? callback)
    {
        if (!ClientActive())
            return;

        // Comes before the command, so that the answer finds its callback. Pay 100 with A and then
        // 50 with B before the answer, and A runs at once, although its 100 may not have been
        // dealt with; the next answer then goes to B, even if it was meant for the first payment.
        // Callers should therefore read the call as the end of waiting, not as proof that money
        // has moved.
        _money.FailAndReplace(callback is null ? null : _ => callback(), false);
        CmdRequestTradeMoney(player.NetworkIdentity.NetId, amount);
    }

    public void RequestChangeReady(ETradeReadyState ready)
    {
        if (ClientActive())
            CmdRequestChangeReady(ready);
    }

    public void RequestSplit(int index, uint count)
    {
        if (ClientActive())
            CmdRequestSplit(index, count);
    }

    public void RequestMessageSend(string message)
    {
        if (ClientActive())
            CmdRequestMessageSend(message);
    }

    [ServerOnly] public partial void StartTrade(TradeData data);
    [ServerOnly] public partial void EndTrade();
    [ServerOnly] public partial void RefreshTrade(TradeData data);
    [ServerOnly] public partial void RefreshOtherPlayerTrade(TradeData data);
    [ServerOnly] public partial void TradeMoneyCallback();
    [ServerOnly] public partial void TradeLoaderStateChange(bool state);
    [ServerOnly] public partial void SendMessage(TradeMessage message);

    [Command] private partial void CmdRequestStartTrade(uint playerNetId);
    [Command] private partial void CmdRequestCancelTrade();
    [Command] private partial void CmdRequestSelectItems(int indexFrom, int indexTo);
    [Command] private partial void CmdRequestUnselectItems(int indexFrom, int indexTo);
    [Command] private partial void CmdRequestChangeMoney(uint amount);
    [Command] private partial void CmdRequestChangeReady(ETradeReadyState readyState);
    [Command] private partial void CmdRequestSplit(int index, uint count);
    [Command] private partial void CmdRequestTradeMoney(uint playerNetId, uint amount);
    [Command] private partial void CmdRequestMessageSend(string message);

    [TargetRpc] private void TargetStartTrade(TradeData data) => TradeStarted?.Invoke(data);
    [TargetRpc] private void TargetEndTrade() => TradeEnded?.Invoke();
    [TargetRpc] private void TargetRefreshTrade(TradeData data) => TradeRefreshed?.Invoke(data);
    /// <summary>
    /// Kept apart from TradeRefreshed so that a listener can redraw the partner's side and leave
    /// the player's own as it is.
    /// </summary>
    [TargetRpc] private void TargetRefreshOtherPlayerTrade(TradeData data) => TradeOtherPlayerRefreshed?.Invoke(data);
    /// <summary>
    /// Carries neither amount nor player, so a callback that needs them has to capture them when it
    /// asks.
    /// </summary>
    [TargetRpc] private void TargetTradeMoneyCallback() => _money.Complete(true);
    [TargetRpc] private void TargetTradeLoaderStateChange(bool state) => TradeLoaderStateChanged?.Invoke(state);
    [TargetRpc] private void TargetSendMessage(TradeMessage message) => MessageReceived?.Invoke(message);
}
