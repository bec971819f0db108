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
public sealed class SupplyOrderService(IViewService views, ILocalPlayerProvider players, MapSystem map)
    : Presenter<SupplyOrderView>(views.GetViewProvider<SupplyOrderViewProvider>())
{
    private readonly List<IMapTarget> _mapTargets = [], _unloadTargets = [];
    private INetworkSupplyProvider? _supply; // null before the spawn
    private FractionSupplyOrderData _orderData;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        players.GetPlayerOnSpawned(player =>
        {
            _supply = player.NetworkProviders.Get<INetworkSupplyProvider>();
            _supply?.SupplyOrderSuggested += OnSuggested;
            _supply?.SupplyCollectStarted += places => Mark(_mapTargets, places);
            _supply?.SupplyCollectFinished += () => Mark(_mapTargets, []);
            _supply?.SupplyUnloadStarted += places => Mark(_unloadTargets, places);
            _supply?.SupplyUnloadFinished += () => Mark(_unloadTargets, []);
        });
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
        _supply?.SupplyOrder();
        Screen.Hide();
    }

    /// <summary>Instead of those before.</summary>
    private void Mark(List<IMapTarget> marks, Vector3[] places)
    {
        marks.ForEach(map.RemoveTarget);
        marks.Clear();
        foreach (var place in places)
        {
            if (map.AddMarker<CommonTriggerMapTargetConfig>(place) is not { } mark)
                continue;

            marks.Add(mark);
            map.DisplayMarker(mark, true);
        }
    }
}
