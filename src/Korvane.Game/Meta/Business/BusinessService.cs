using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Business;

/// <summary>Businesses as a server shows them. Only its next news tell what has come of a request.</summary>
public sealed class BusinessService(ILocalPlayerProvider players) : IScopeStart, IDisposable
{
    private INetworkBusinessProvider? _network; // null before the spawn

    public event Action? InfoEntered;
    public event Action? OwnerEntered;
    public event Action? OwnerDataChanged;
    public event Action? AuctionEntered;
    public event Action? AuctionDataChanged;

    public BusinessInfoPreparedData Info { get; private set; }
    public BusinessOwnerPreparedData OwnerData { get; private set; }
    public AuctionLotPrepareData[] Lots { get; private set; } = [];

    public void OnScopeStart() => players.GetPlayerOnSpawned(Follow);

    public void Dispose()
    {
        _network?.InfoEntered -= ShowInfo;
        _network?.OwnerEntered -= ShowOwner;
        _network?.OwnerDataChanged -= RefreshOwner;
        _network?.AuctionEntered -= ShowAuction;
        _network?.AuctionDataChanged -= RefreshAuction;
    }

    public void RequestAuction() => _network?.OpenAuctionRequest();
    public void Bid(uint business, ulong amount) => _network?.AuctionBuyRequest(business, amount);
    public void RemoveBid(uint business) => _network?.AuctionRemoveBetRequest(business);
    public void CloseAuction() => _network?.CloseAuction();
    public void CloseOwnerInfo() => _network?.CloseOwnerInfo();
    public void Sell() => _network?.SellRequest();
    public void OrderSupplies() => _network?.SupplyOrderRequest();

    /// <param name="amount">Into the business; a negative one comes out of it.</param>
    public void Transfer(long amount) => _network?.TransferBalanceRequest(amount);

    private void Follow(IPlayer player)
    {
        _network = player.NetworkProviders.Get<INetworkBusinessProvider>();
        _network?.InfoEntered += ShowInfo;
        _network?.OwnerEntered += ShowOwner;
        _network?.OwnerDataChanged += RefreshOwner;
        _network?.AuctionEntered += ShowAuction;
        _network?.AuctionDataChanged += RefreshAuction;
    }

    private void ShowInfo(BusinessInfoPreparedData data)
    {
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
        Lots = lots ?? [];
        AuctionEntered?.Invoke();
    }

    private void RefreshAuction(AuctionLotPrepareData[]? lots)
    {
        Lots = lots ?? [];
        AuctionDataChanged?.Invoke();
    }
}
