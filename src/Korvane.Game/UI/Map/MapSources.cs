/*
 * Gathers the events of markers, ways and gang territories into two: Changed for everything, and
 * MarksChanged for signs that are added, removed, shown or hidden. Listeners get no details; they
 * paint anew from what ShowOn has given their map. It also remembers the player's sign, which
 * MapSystem announces but doesn't list among its targets.
 */
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Map.PathService;
using Quillon.Scopes;
using Path = Korvane.Game.UI.Map.PathService.Path;

namespace Korvane.Game.UI.Map;

/// <summary>All that the three maps show, and one event for whatever changes in it.</summary>
public sealed class MapSources(MapSystem marks, MapPathService paths, GangService gangs) : IScopeStart, IDisposable
{
    /// <summary>Signs have come, gone or changed.</summary>
    public event Action? MarksChanged;

    /// <summary>That, or a way or a territory.</summary>
    public event Action? Changed;

    /// <summary>Null before the spawn.</summary>
    public IMapTarget? Player { get; private set; }

    /// <summary>
    /// Each subscription here has its counterpart in Dispose; a new source needs both.
    /// </summary>
    public void OnScopeStart()
    {
        marks.AddingPlayer += OnPlayer;
        marks.AddingMarker += OnMark;
        marks.DisplayingMarker += OnMark;
        marks.RemovingMarker += OnMark;
        marks.ChangeMarkerState += OnState;
        paths.PathAdded += OnPath;
        paths.PathChanged += OnPath;
        paths.PathLineCompleted += OnPath;
        paths.PathRemoved += OnPath;
        gangs.GangRegionUpdated += OnRegion;
        gangs.CaptureRegionStarted += OnCapture;
        gangs.CaptureRegionStoped += OnCapture;
    }

    public void Dispose()
    {
        marks.AddingPlayer -= OnPlayer;
        marks.AddingMarker -= OnMark;
        marks.DisplayingMarker -= OnMark;
        marks.RemovingMarker -= OnMark;
        marks.ChangeMarkerState -= OnState;
        paths.PathAdded -= OnPath;
        paths.PathChanged -= OnPath;
        paths.PathLineCompleted -= OnPath;
        paths.PathRemoved -= OnPath;
        gangs.GangRegionUpdated -= OnRegion;
        gangs.CaptureRegionStarted -= OnCapture;
        gangs.CaptureRegionStoped -= OnCapture;
    }

    /// <summary>Lets a map show them; it sees later changes by itself once it is painted anew.</summary>
    public void ShowOn(MapSigns signs, BaseMapViewConfig config)
    {
        (signs.Config, signs.SignSize) = (config, config.DefaultMarkerScale);
        (signs.Targets, signs.Paths, signs.Territories, signs.Player) = (marks.Targets, paths.Paths, gangs, Player);
        // The target list is MapSystem's own and stays current, but Player is copied, so a map
        // opened before the spawn needs another ShowOn to get it.
        signs.Repaint();
    }

    private void OnPlayer(IMapTarget player)
    {
        // Stored before the events go out, so that a listener calling ShowOn already hands over
        // the new sign.
        Player = player;
        OnMark(player);
    }

    private void OnMark(IMapTarget target)
    {
        // MarksChanged comes first, so the descriptions are filled before the map is repainted.
        MarksChanged?.Invoke();
        OnChanged();
    }

    /// <summary>
    /// A new state raises only Changed: the maps repaint, but the list of descriptions isn't filled
    /// again.
    /// </summary>
    private void OnState(string marker, string state) => OnChanged();

    private void OnPath(Path path) => OnChanged();

    private void OnRegion(GangRegion region) => OnChanged();

    private void OnCapture(uint region) => OnChanged();

    private void OnChanged() => Changed?.Invoke();
}
