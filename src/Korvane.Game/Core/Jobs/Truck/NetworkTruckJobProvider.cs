/*
 * Carries the truck job between server and player. Messages from the server arrive in the Target
 * methods, which raise the matching event or drive the progress display; TruckJobService listens
 * to the events. The one way back is SelectOrder, which sends the business id by CmdSelectOrder.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Progress;
using Quillon.Network;

namespace Korvane.Game.Core.Jobs.Truck;

/// <summary>Orders for lorry drivers. The server runs the job; the player only chooses whom to supply.</summary>
public interface INetworkTruckJobProvider : INetworkProvider
{
    event Action<SupplyOrderData[]>? OrdersReceived;

    /// <summary>Some have been taken by others, or new ones came.</summary>
    event Action<SupplyOrderData[]>? OrdersChanged;

    event Action<Vector3>? RideStarted;
    event Action? RideStopped;

    /// <summary>Where goods can be loaded.</summary>
    event Action<Vector3[]>? StorePointsShown;

    event Action? StorePointsHidden;

    void SelectOrder(uint businessId);
}

/// <inheritdoc cref="INetworkTruckJobProvider"/>
public sealed partial class NetworkTruckJobProvider : NetworkComponent, INetworkTruckJobProvider
{
    private ProgressService? _progressService; // null for other players

    public event Action<SupplyOrderData[]>? OrdersReceived;
    public event Action<SupplyOrderData[]>? OrdersChanged;
    public event Action<Vector3>? RideStarted;
    public event Action? RideStopped;
    public event Action<Vector3[]>? StorePointsShown;
    public event Action? StorePointsHidden;

    /// <summary>
    /// Until this is called the loading messages do nothing, as both go through a null check.
    /// </summary>
    public void Construct(ProgressService progressService) => _progressService = progressService;

    public void SelectOrder(uint businessId)
    {
        // Without an active client the choice is dropped without an error.
        if (ClientActive())
            CmdSelectOrder(businessId);
    }

    [Command] private partial void CmdSelectOrder(uint businessId);

    /// <summary>
    /// Null arrays become empty ones, here and for the orders, so that ShowStores can loop and the
    /// orders view gets a list without checks.
    /// </summary>
    [TargetRpc] private void TargetShowStorePoints(Vector3[] positions) => StorePointsShown?.Invoke(positions ?? []);
    [TargetRpc] private void TargetHideStorePoints() => StorePointsHidden?.Invoke();
    /// <summary>
    /// Loading has no event: both messages go straight to the progress service.
    /// </summary>
    [TargetRpc] private void TargetLoadingProgress(float seconds, string textKey) => _progressService?.Show(seconds, textKey);
    [TargetRpc] private void TargetStopLoadingProgress() => _progressService?.Hide();
    [TargetRpc] private void TargetShowOrders(SupplyOrderData[] orders) => OrdersReceived?.Invoke(orders ?? []);
    [TargetRpc] private void TargetRefreshOrders(SupplyOrderData[] orders) => OrdersChanged?.Invoke(orders ?? []);
    [TargetRpc] private void TargetStartRide(Vector3 destination) => RideStarted?.Invoke(destination);
    [TargetRpc] private void TargetStopRide() => RideStopped?.Invoke();
}
