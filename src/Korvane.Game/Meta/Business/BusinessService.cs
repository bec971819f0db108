/*
 * Stands between the player's network business provider and the three business presenters. News
 * from the server is stored in a property first and then announced by an event without arguments,
 * so listeners read the property. Requests go the other way and return nothing: a bid or a sale
 * changes no property here until the server sends new data. Without a provider, requests are
 * dropped.
 */
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Business;

/// <summary>Businesses as a server shows them. Only its next news tell what has come of a request.</summary>
public sealed class BusinessService(Own<INetworkBusinessProvider> businesses) : IScopeStart
{
    /// <summary>
    /// "Entered" events ask for a screen to open, "changed" events only for an open one to be
    /// refreshed.
    /// </summary>
    public event Action? InfoEntered;
    public event Action? OwnerEntered;
    public event Action? OwnerDataChanged;
    public event Action? AuctionEntered;
    public event Action? AuctionDataChanged;

    /// <summary>
    /// Holds default values, with null texts, until the first news arrives.
    /// </summary>
    public BusinessInfoPreparedData Info { get; private set; }
    public BusinessOwnerPreparedData OwnerData { get; private set; }
    public AuctionLotPrepareData[] Lots { get; private set; } = [];

    public void OnScopeStart()
    {
        // Each Follow takes a matching pair, one to subscribe to a provider and one to
        // unsubscribe, so both must name the same event and handler.
        businesses.Follow(line => line.InfoEntered += ShowInfo, line => line.InfoEntered -= ShowInfo);
        businesses.Follow(line => line.OwnerEntered += ShowOwner, line => line.OwnerEntered -= ShowOwner);
        businesses.Follow(line => line.OwnerDataChanged += RefreshOwner, line => line.OwnerDataChanged -= RefreshOwner);
        businesses.Follow(line => line.AuctionEntered += ShowAuction, line => line.AuctionEntered -= ShowAuction);
        businesses.Follow(line => line.AuctionDataChanged += RefreshAuction, line => line.AuctionDataChanged -= RefreshAuction);
    }

    public void RequestAuction() => businesses.Value?.OpenAuctionRequest();
    public void Bid(uint business, ulong amount) => businesses.Value?.AuctionBuyRequest(business, amount);
    public void RemoveBid(uint business) => businesses.Value?.AuctionRemoveBetRequest(business);
    public void CloseAuction() => businesses.Value?.CloseAuction();
    public void CloseOwnerInfo() => businesses.Value?.CloseOwnerInfo();
    public void Sell() => businesses.Value?.SellRequest();
    public void OrderSupplies() => businesses.Value?.SupplyOrderRequest();

    /// <param name="amount">Into the business; a negative one comes out of it.</param>
    public void Transfer(long amount) => businesses.Value?.TransferBalanceRequest(amount);

    private void ShowInfo(BusinessInfoPreparedData data)
    {
        // Stored before the event, because the presenter reads Info while the screen opens.
        Info = data;
        InfoEntered?.Invoke();
    }

    private void ShowOwner(BusinessOwnerPreparedData data)
    {
        OwnerData = data;
        OwnerEntered?.Invoke();
    }

    private void RefreshOwner(BusinessOwnerPreparedData data)
    {
        OwnerData = data;
        OwnerDataChanged?.Invoke();
    }

    private void ShowAuction(AuctionLotPrepareData[]? lots)
    {
        // The server may send null for no lots; readers get an empty array instead.
        Lots = lots ?? [];
        AuctionEntered?.Invoke();
    }

    private void RefreshAuction(AuctionLotPrepareData[]? lots)
    {
        Lots = lots ?? [];
        AuctionDataChanged?.Invoke();
    }
}
