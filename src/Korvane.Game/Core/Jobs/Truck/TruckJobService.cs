/*
 * Follows the network provider's events and turns them into map markers, a ring at the destination
 * and the orders screen. New orders are stored in _orders and set _isAsked unless the screen is
 * ready; Update shows the screen once screens.KeyOwner is null, and Attach hands the stored orders
 * to the view. A choice goes to the server by SelectOrder, and the start or stop of a ride closes
 * the question.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Factory;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Korvane.Game.UI.Truck;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Assets;
using Quillon.Interface;

namespace Korvane.Game.Core.Jobs.Truck;

public sealed record TruckJobServiceConfig
{
    /// <summary>Stands where the lorry has to stop.</summary>
    public AssetReference TriggerVisualPrefab { get; init; }
}

/// <summary>Shows a lorry driver the stores, the orders and the place to deliver to.</summary>
public sealed class TruckJobService(
    Own<INetworkTruckJobProvider> truck, IViewService views, MapSystem mapSystem, GameConfig<TruckJobServiceConfig> config, IFactory factory,
    InterfaceSystem screens) : Presenter<TruckOrdersView>(views.GetViewProvider<TruckOrdersViewProvider>()), IUpdate
{
    private readonly List<IMapTarget> _storeMapTargets = [];
    private readonly DestinationRing _visualTrigger = new(factory);
    /// <summary>
    /// The latest orders, kept for a view that attaches later.
    /// </summary>
    private SupplyOrderData[] _orders = [];
    private bool _isAsked; // where to, and the screen hasn't come yet

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        // Each pair gives the way to subscribe and to unsubscribe; both must name the same
        // handler.
        truck.Follow(line => line.OrdersReceived += OnOrdersReceived, line => line.OrdersReceived -= OnOrdersReceived);
        truck.Follow(line => line.OrdersChanged += OnOrdersChanged, line => line.OrdersChanged -= OnOrdersChanged);
        truck.Follow(line => line.RideStarted += OnRideStarted, line => line.RideStarted -= OnRideStarted);
        truck.Follow(line => line.RideStopped += OnRideStopped, line => line.RideStopped -= OnRideStopped);
        truck.Follow(line => line.StorePointsShown += ShowStores, line => line.StorePointsShown -= ShowStores);
        truck.Follow(line => line.StorePointsHidden += HideStores, line => line.StorePointsHidden -= HideStores);
    }

    public override void Dispose()
    {
        _visualTrigger.Hide();
        base.Dispose();
    }

    /// <summary>The question comes again and again. Whoever looks at the map meanwhile, or writes to somebody, does so to the end.</summary>
    public void Update(float delta)
    {
        // While something owns the keys the flag stays set, so the question waits and isn't lost.
        if (!_isAsked || screens.KeyOwner is not null)
            return;

        _isAsked = false;
        Screen.Show();
    }

    protected override void Attach(TruckOrdersView view)
    {
        view.CloseRequested += Screen.Hide;
        view.OrderSelected += Select;
        view.Initialize(_orders);
    }

    protected override void Detach(TruckOrdersView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.OrderSelected -= Select;
    }

    private void OnRideStarted(Vector3 destination)
    {
        Close(); // the question may have come once more while the answer was on its way
        _visualTrigger.Show(config.Value.TriggerVisualPrefab, destination);
    }

    /// <summary>Also when the job ends over the question where to.</summary>
    private void OnRideStopped()
    {
        Close();
        _visualTrigger.Hide();
    }

    private void OnOrdersReceived(SupplyOrderData[] orders)
    {
        // Stored first, so that an open view is refreshed and a coming one finds them in Attach.
        OnOrdersChanged(orders);
        // A ready screen already shows the new orders, so it needn't be opened again.
        _isAsked = !Screen.IsReady;
    }

    private void OnOrdersChanged(SupplyOrderData[] orders)
    {
        _orders = orders;
        View?.RefreshData(orders);
    }

    private void Close()
    {
        // Without this, Update would open the screen again after a question that is over.
        _isAsked = false;
        Screen.Hide();
    }

    private void Select(SupplyOrderData order)
    {
        // Without a provider nothing is sent, but the screen closes all the same.
        truck.Value?.SelectOrder(order.BusinessId);
        Screen.Hide();
    }

    private void ShowStores(Vector3[] positions)
    {
        // The positions replace the old ones; otherwise a second message would double the markers.
        HideStores();
        foreach (var position in positions)
        {
            // A place for which the map gives no marker is skipped, and the others still appear.
            if (mapSystem.AddMarker<TruckMapTargetConfig>(position) is not { } target)
                continue;

            _storeMapTargets.Add(target);
            mapSystem.DisplayMarker(target, true);
        }
    }

    private void HideStores()
    {
        _storeMapTargets.ForEach(mapSystem.RemoveTarget);
        _storeMapTargets.Clear();
    }
}
