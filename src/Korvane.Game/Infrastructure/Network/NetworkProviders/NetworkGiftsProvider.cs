/*
 * Asks the server for the player's gifts or uses one of them, and passes the lists that come back
 * on to GiftsReceived. Neither request takes a callback, so a listener subscribes before it calls
 * RequestGifts.
 */
using Korvane.Game.Meta.Gifts;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Gifts that wait for the player.</summary>
public interface INetworkGiftsProvider : INetworkProvider
{
    /// <summary>Also unasked, when they have become more or fewer.</summary>
    event Action<GiftData[]?>? GiftsReceived;

    uint GiftsCount { get; }

    void UseGift(uint id);
    void RequestGifts();
}

public sealed partial class NetworkGiftsProvider : NetworkComponent, INetworkGiftsProvider
{
    public event Action<GiftData[]?>? GiftsReceived;

    /// <summary>
    /// Has no hook, unlike the synced values of other providers, so a change of the count raises no
    /// event by itself.
    /// </summary>
    [SyncVar] public partial uint GiftsCount { get; private set; }

    public void UseGift(uint id)
    {
        if (ClientActive())
            CmdUseGift(id);
    }

    public void RequestGifts()
    {
        if (ClientActive())
            CmdRequestGifts();
    }

    [Command] private partial void CmdUseGift(uint id);
    [Command] private partial void CmdRequestGifts();

    [TargetRpc] private void TargetUpdateGifts(GiftData[] gifts) => GiftsReceived?.Invoke(gifts);
}
