/*
 * Shows the supply order screen when an order is suggested, and marks on the map where goods are
 * collected and unloaded. OnSuggested keeps the data and shows the screen, where Attach passes it
 * to the view. The provider's start events fill a list of marks through Mark, and its finish
 * events empty it. The marks don't depend on whether the screen is open.
 */
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.Game.UI;
using Korvane.Game.UI.Fraction.Supply;
using Korvane.Game.UI.Map;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;

namespace Korvane.Game.Meta.Fraction.Supply;

/// <summary>Shows what can be ordered for the faction, and marks where it is fetched and unloaded.</summary>
public sealed class SupplyOrderService(IViewService views, Own<INetworkSupplyProvider> supply, MapSystem map)
    : Presenter<SupplyOrderView>(views.GetViewProvider<SupplyOrderViewProvider>())
{
    /// <summary>
    /// Two lists, so that the end of collecting leaves the marks for unloading in place, and the
    /// other way round.
    /// </summary>
    private readonly List<IMapTarget> _mapTargets = [], _unloadTargets = [];
    private FractionSupplyOrderData _orderData;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        supply.Follow(line => line.SupplyOrderSuggested += OnSuggested, line => line.SupplyOrderSuggested -= OnSuggested);
        supply.Follow(line => line.SupplyCollectStarted += places => Mark(_mapTargets, places));
        // An empty array takes the old marks away and adds none.
        supply.Follow(line => line.SupplyCollectFinished += () => Mark(_mapTargets, []));
        supply.Follow(line => line.SupplyUnloadStarted += places => Mark(_unloadTargets, places));
        supply.Follow(line => line.SupplyUnloadFinished += () => Mark(_unloadTargets, []));
    }

    protected override void Attach(SupplyOrderView view)
    {
        view.CloseRequested += Screen.Hide;
        view.OrderRequested += Order;
        view.Initialize(_orderData.DelayMinutes, _orderData.CooldownMinutes, _orderData.Type);
    }

    protected override void Detach(SupplyOrderView view)
    {
        view.CloseRequested -= Screen.Hide;
        view.OrderRequested -= Order;
    }

    private void OnSuggested(FractionSupplyOrderData data)
    {
        _orderData = data;
        Screen.Show();
    }

    private void Order()
    {
        // The request carries no details of the order, and the screen closes even without a
        // provider to send it.
        supply.Value?.SupplyOrder();
        Screen.Hide();
    }

    /// <summary>Instead of those before.</summary>
    private void Mark(List<IMapTarget> marks, Vector3[] places)
    {
        // The marks must leave the map before the list is cleared, since they are found through
        // it. With 2 old marks and 3 new places, 2 are removed and up to 3 added.
        marks.ForEach(map.RemoveTarget);
        marks.Clear();
        foreach (var place in places)
        {
            // A place for which the map gives no mark is passed over, so the list never holds a
            // null for RemoveTarget.
            if (map.AddMarker<CommonTriggerMapTargetConfig>(place) is not { } mark)
                continue;

            marks.Add(mark);
            map.DisplayMarker(mark, true);
        }
    }
}
