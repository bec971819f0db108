/*
 * Carries what a player does with businesses, auctions and supplies to the server, and brings the
 * server's data back as events. A request method checks ClientActive() and passes its arguments on
 * to the matching Cmd method; when the check fails, the call ends silently with nothing sent.
 * Requests take no callback, so a screen subscribes to the events first and asks afterwards. The
 * Target methods keep nothing, so data that comes while nobody listens is not there for a later
 * subscriber. Only OwnedBusiness is held here and can be read without waiting for an event.
 */
using Korvane.Game.Meta.Business;
using Quillon.Network;

namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

/// <summary>Businesses, their auctions and supplies. What comes of a request shows in the server's next news.</summary>
public interface INetworkBusinessProvider : INetworkProvider
{
    void PlayerInfoEnter(BusinessInfoPreparedData data);
    void PlayerAuctionEnter(AuctionLotPrepareData[] data);
    void PlayerOwnerEnter(BusinessOwnerPreparedData data);
    void CloseOwnerInfo();
    void PlayerOwnerDataChanged(BusinessOwnerPreparedData data);
    void OpenAuctionRequest();
    void AuctionBuyRequest(uint businessId, ulong amount);
    void AuctionRemoveBetRequest(uint businessId);
    void CloseAuction();

    /// <summary>As much as the balance pays for.</summary>
    void SupplyOrderRequest();

    void SellRequest();

    /// <param name="amount">Into the balance of the business; a negative one comes out of it.</param>
    void TransferBalanceRequest(long amount);

    void PlayerAuctionDataChanged(AuctionLotPrepareData[] data);
    event Action<BusinessInfoPreparedData>? InfoEntered;
    /// <summary>
    /// The array may be null by this type, so a handler checks for that before it counts the lots.
    /// </summary>
    event Action<AuctionLotPrepareData[]?>? AuctionEntered;
    event Action<AuctionLotPrepareData[]?>? AuctionDataChanged;
    event Action<BusinessOwnerPreparedData>? OwnerEntered;
    event Action<BusinessOwnerPreparedData>? OwnerDataChanged;

    /// <summary>The id is 0 for who owns none.</summary>
    OwnedBusinessData OwnedBusiness { get; }

    /// <summary>
    /// Carries no value. A listener reads OwnedBusiness again and treats an id of 0 as owning none.
    /// </summary>
    event Action? OwnedBusinessChanged;
}

public sealed partial class NetworkBusinessProvider : NetworkComponent, INetworkBusinessProvider
{
    public event Action<BusinessInfoPreparedData>? InfoEntered;
    public event Action<AuctionLotPrepareData[]?>? AuctionEntered;
    public event Action<AuctionLotPrepareData[]?>? AuctionDataChanged;
    public event Action<BusinessOwnerPreparedData>? OwnerEntered;
    public event Action<BusinessOwnerPreparedData>? OwnerDataChanged;
    public event Action? OwnedBusinessChanged;

    /// <summary>
    /// The setter is private, so users of the interface can only read it. A change runs the hook
    /// named here, which tells the listeners.
    /// </summary>
    [SyncVar(nameof(OnOwnedBusinessChanged))] public partial OwnedBusinessData OwnedBusiness { get; private set; }

    public void CloseOwnerInfo()
    {
        if (ClientActive())
            CmdCloseOwnerInfo();
    }

    public void OpenAuctionRequest()
    {
        if (ClientActive())
            CmdOpenAuctionRequest();
    }

    public void AuctionBuyRequest(uint businessId, ulong amount)
    {
        if (ClientActive())
            CmdAuctionBuyRequest(businessId, amount);
    }

    public void AuctionRemoveBetRequest(uint businessId)
    {
        if (ClientActive())
            CmdAuctionRemoveBetRequest(businessId);
    }

    public void CloseAuction()
    {
        if (ClientActive())
            CmdCloseAuction();
    }

    public void SupplyOrderRequest()
    {
        if (ClientActive())
            CmdSupplyOrderRequest();
    }

    public void SellRequest()
    {
        if (ClientActive())
            CmdSellRequest();
    }

    /// <summary>
    /// The sign picks the direction and travels unchanged: 500 puts 500 into the business, -500
    /// takes 500 out. That is why this amount is signed, while the one in AuctionBuyRequest is not.
    /// </summary>
    public void TransferBalanceRequest(long amount)
    {
        if (ClientActive())
            CmdTransferBalanceRequest(amount);
    }

    [ServerOnly] public partial void PlayerInfoEnter(BusinessInfoPreparedData data);
    [ServerOnly] public partial void PlayerAuctionEnter(AuctionLotPrepareData[] data);
    [ServerOnly] public partial void PlayerOwnerEnter(BusinessOwnerPreparedData data);
    [ServerOnly] public partial void PlayerOwnerDataChanged(BusinessOwnerPreparedData data);
    [ServerOnly] public partial void PlayerAuctionDataChanged(AuctionLotPrepareData[] data);

    /// <summary>
    /// The commands match the public requests one to one and take the same arguments. The
    /// ClientActive() check sits in the public method, so a command called directly would go round
    /// it.
    /// </summary>
    [Command] private partial void CmdOpenAuctionRequest();
    [Command] private partial void CmdAuctionBuyRequest(uint businessId, ulong amount);
    [Command] private partial void CmdAuctionRemoveBetRequest(uint businessId);
    [Command] private partial void CmdCloseAuction();
    [Command] private partial void CmdCloseOwnerInfo();
    [Command] private partial void CmdSellRequest();
    [Command] private partial void CmdTransferBalanceRequest(long amount);
    [Command] private partial void CmdSupplyOrderRequest();

    [TargetRpc] private void TargetPlayerInfoEnter(BusinessInfoPreparedData data) => InfoEntered?.Invoke(data);
    [TargetRpc] private void TargetPlayerAuctionEnter(AuctionLotPrepareData[] data) => AuctionEntered?.Invoke(data);
    [TargetRpc] private void TargetPlayerOwnerEnter(BusinessOwnerPreparedData data) => OwnerEntered?.Invoke(data);
    /// <summary>
    /// Feeds OwnerDataChanged, while TargetPlayerOwnerEnter feeds OwnerEntered. A listener that
    /// needs the first data and the later ones subscribes to both.
    /// </summary>
    [TargetRpc] private void TargetPlayerOwnerChanged(BusinessOwnerPreparedData data) => OwnerDataChanged?.Invoke(data);
    [TargetRpc] private void TargetPlayerAuctionDataChanged(AuctionLotPrepareData[] data) => AuctionDataChanged?.Invoke(data);

    /// <summary>
    /// Both values are dropped because the event has no parameters; the hook takes them only since
    /// it is told the old and the new one.
    /// </summary>
    private void OnOwnedBusinessChanged(OwnedBusinessData old, OwnedBusinessData business) => OwnedBusinessChanged?.Invoke();
}
