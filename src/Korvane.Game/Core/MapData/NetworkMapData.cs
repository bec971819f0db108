/*
 * Carries three synchronised lists over to the client's map and gang services. On start it looks
 * both services up, replays what the lists already hold, and then listens for changes; on stop it
 * stops listening. Each handler acts on a few list operations and ignores the rest.
 */
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.UI.Map;
using Quillon.Network;

namespace Korvane.Game.Core.MapData;

/// <summary>
/// What the server puts on everybody's map. Points are only added or set to another state; a region with a new owner is
/// removed and added again.
/// </summary>
public sealed partial class NetworkMapData : NetworkComponent
{
    private GangService? _gangs; // null on the server and where nobody looks, like the map
    private MapSystem? _map;

    public readonly SyncList<GangRegion> Regions = new();
    public readonly SyncList<MapPoint> MapPoints = new();
    public readonly SyncList<CaptureGangRegion> CaptureRegions = new();

    protected override void OnStartClient()
    {
        // Both services are needed. If either is missing, nothing is replayed or subscribed and
        // both fields stay null; the handlers can therefore use them without a check.
        if (!Host.Scopes.Newest.TryResolve<GangService>(out var gangs) || !Host.Scopes.Newest.TryResolve<MapSystem>(out var map))
            return;

        (_gangs, _map) = (gangs, map);
        foreach (var region in Regions)
            gangs.AddGangRegion(region);
        foreach (var capture in CaptureRegions)
            gangs.StartCapture(capture);
        foreach (var point in MapPoints)
            map.AddMarker(point);
        Regions.Changed += OnRegionChanged;
        CaptureRegions.Changed += OnCaptureChanged;
        MapPoints.Changed += OnPointChanged;
    }

    protected override void OnStopClient()
    {
        Regions.Changed -= OnRegionChanged;
        CaptureRegions.Changed -= OnCaptureChanged;
        MapPoints.Changed -= OnPointChanged;
    }

    /// <summary>
    /// The removal half of a change of owner is ignored; the add that follows brings the new owner.
    /// </summary>
    private void OnRegionChanged(SyncListOperation operation, int index, GangRegion? old, GangRegion? region)
    {
        if (operation is SyncListOperation.OP_ADD or SyncListOperation.OP_INSERT && region is not null)
            _gangs!.UpdateGangRegion(region);
    }

    /// <summary>
    /// On a removal the entry that has gone comes in old, so that is the one to stop.
    /// </summary>
    private void OnCaptureChanged(SyncListOperation operation, int index, CaptureGangRegion old, CaptureGangRegion capture)
    {
        if (operation == SyncListOperation.OP_ADD)
            _gangs!.StartCapture(capture);
        else if (operation == SyncListOperation.OP_REMOVEAT)
            _gangs!.StopCapture(old);
    }

    /// <summary>
    /// A set passes on only the state, and only if both Id and MarkerState are present; a new
    /// position or type does not reach the map.
    /// </summary>
    private void OnPointChanged(SyncListOperation operation, int index, MapPoint old, MapPoint point)
    {
        if (operation is SyncListOperation.OP_ADD or SyncListOperation.OP_INSERT)
            _map!.AddMarker(point);
        else if (operation == SyncListOperation.OP_SET && point is { Id: { } id, MarkerState: { } state })
            _map!.SetMarkerState(id, state);
    }
}
