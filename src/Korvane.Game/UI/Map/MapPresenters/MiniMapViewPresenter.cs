/*
 * Drives the small map: each frame it centres on the player, turns with the camera and glides to
 * the wanted scale. The ground is a picture of limited size around a middle, painted off to the
 * side and renewed before the player reaches its edge. The picture, its middle and the list of
 * fighters outlive the view, so a reopened map has them at once. Vehicles, districts, safe zones
 * and gang fights feed it through events held for the whole scope.
 */
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.WorldDistricts;
using Korvane.Game.Meta.Fraction.Gang;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.Tutorial;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Maths;
using Quillon.Rendering;
using Quillon.Tasks;
using Path = Korvane.Game.UI.Map.PathService.Path;

namespace Korvane.Game.UI.Map.MapPresenters;

/// <summary>Moves the small map along with the player and tells which part of the city it is.</summary>
public sealed class MiniMapViewPresenter(IViewService views, ILocalPlayerProvider players, ICameraService camera, IVehicleInteractionService vehicles,
    WorldDistrictsService districts, FrameTasks tasks, SceneManager scenes, MapSystem marks, MapSources sources, MapPresenter maps,
    INotificationService notices, CaptureTeamsService fighters, GameConfig<MiniMapViewPresenterConfig> config,
    GameConfig<MiniMapViewConfig> look)
    : Presenter<MiniMapView>(views.GetViewProvider<MiniMapViewProvider>()), ILateUpdate
{
    private readonly TutorialViewProvider _lesson = views.GetViewProvider<TutorialViewProvider>();
    private IMapPainter? _painter; // null in a world without a map
    private Texture? _ground; // null until it has been drawn once
    private Vector2 _middle;
    /// <summary>
    /// Lets only one painting run at a time, as LateUpdate asks again each frame.
    /// </summary>
    private bool _isPainting;
    private readonly List<IMapTarget> _fighters = []; // marked on this map only
    private MapScaleState _scaleState;
    private float _scale;

    private MiniMapFragmentScalerConfig Scaler => look.Value.MiniMapFragmentScalerConfig;

    /// <summary>
    /// Only picks the target; LateUpdate moves the scale there step by step.
    /// </summary>
    public void DecreaseScale() => _scaleState = MapScaleState.Decreased;

    public void SetDefaultScale() => _scaleState = MapScaleState.Default;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        districts.DistrictChanged += OnPlaceChanged;
        districts.LocationChanged += OnPlaceChanged;
        vehicles.Entered += DecreaseScale;
        vehicles.Exited += SetDefaultScale;
        marks.SafeZoneChanged += OnSafeZoneChanged;
        marks.RemovingMarker += OnRemovingMarker;
        fighters.MapTargetAdded += OnFighter;
        // RemoveMarker raises RemovingMarker, and that takes the fighter off this map's list
        // through OnRemovingMarker.
        fighters.MapTargetRemoved += marks.RemoveMarker;
    }

    public override void Dispose()
    {
        districts.DistrictChanged -= OnPlaceChanged;
        districts.LocationChanged -= OnPlaceChanged;
        vehicles.Entered -= DecreaseScale;
        vehicles.Exited -= SetDefaultScale;
        marks.SafeZoneChanged -= OnSafeZoneChanged;
        marks.RemovingMarker -= OnRemovingMarker;
        fighters.MapTargetAdded -= OnFighter;
        fighters.MapTargetRemoved -= marks.RemoveMarker;
        base.Dispose();
    }

    public void LateUpdate(float delta)
    {
        if (View is not { } view || !Screen.IsReady || players.Player is not { } player)
            return;

        var (near, far) = (Scaler.MapScale[MapScaleState.Default], Scaler.MapScale[MapScaleState.Decreased]);
        // The step is sized so that the whole way between the two scales takes ScaleDuration: from
        // 1 to 2 in 0.5 seconds is 2 per second.
        _scale = Smooth.MoveTowards(_scale, FindScale(view.Map.Signs.Paths), (near - far) * delta / Scaler.ScaleDuration);
        var place = new Vector2(player.Position.X, player.Position.Z);
        view.Map.Look(place, _scale, camera.Transform?.Euler.Y ?? 0);
        // Paints when there is no picture yet, or when the player is within the margin of its
        // edge. With a picture 2000 metres wide and a margin of 450 that happens 550 metres from
        // its middle.
        if (!_isPainting && _painter is not null
            && (_ground is null || Vector2.Distance(place, _middle) > _painter.Metres / 2 - config.Value.MarginMetres))
            PaintAsync(_painter, place).Forget();
    }

    protected override void Attach(MiniMapView view)
    {
        _painter = scenes.Find<IMapPainter>();
        // A newly opened map starts at its scale without gliding there.
        _scale = Scaler.MapScale[_scaleState];
        view.SetDistrict(districts.DisplayName);
        // The old picture is shown around the middle it was painted for, which may not be where
        // the player is now; LateUpdate then decides whether it still does.
        if (_ground is not null && _painter is not null)
            view.Map.SetGround(_ground, _middle, _painter.Metres);
        view.Map.Signs.Fighters = _fighters;
        // A mere Repaint wouldn't do here: the signs hold a copy of sources.Player, which changes
        // on a spawn, so everything is handed over again.
        sources.Changed += ShowSources;
        view.MiniMapButtonPressed += OnPressed;
        ShowSources();
    }

    protected override void Detach(MiniMapView view)
    {
        sources.Changed -= ShowSources;
        view.MiniMapButtonPressed -= OnPressed;
    }

    /// <summary>
    /// On the last walk the map draws closer so that the remaining way fills LastWalkLength: with
    /// 100 units, 50 metres left give a scale of 2 and 25 metres give 4. ClosestScale is the upper
    /// limit and the scale of the present state the lower one. With several such ways the largest
    /// scale wins.
    /// </summary>
    private float FindScale(IReadOnlyList<Path> paths)
    {
        var scale = Scaler.MapScale[_scaleState];
        for (var i = 0; i < paths.Count; i++)
        {
            if (paths[i].IsLastWalk)
                scale = Math.Max(scale, Math.Min(Scaler.LastWalkLength / paths[i].DistanceToArriving, Scaler.ClosestScale));
        }

        return scale;
    }

    /// <summary>The lesson about this map speaks of the big one, so there a click leads to that.</summary>
    private void OnPressed()
    {
        if (_lesson.IsReady)
            maps.Open<MapViewProvider>();
        else
            maps.Open<MenuViewProvider>();
    }

    private void OnFighter(IMapTarget fighter)
    {
        _fighters.Add(fighter);
        View?.Map.Signs.Repaint();
    }

    private void OnRemovingMarker(IMapTarget marker) => _fighters.Remove(marker);

    private void ShowSources() => sources.ShowOn(View!.Map.Signs, look.Value);

    private void OnPlaceChanged(int old, int current) => View?.SetDistrict(districts.DisplayName);

    private void OnSafeZoneChanged(bool isSafe)
    {
        // While the map isn't ready the notification is left out too, not only the change on the
        // map.
        if (!Screen.IsReady)
            return;

        View!.ChangeSafeZoneVisibility(isSafe);
        notices.AddNotification(isSafe ? config.Value.EntranceToSafeZone : config.Value.ExitingSafeZone);
    }

    private async Task PaintAsync(IMapPainter painter, Vector2 place)
    {
        _isPainting = true;
        // The player may move on while this runs, so the place is kept as the picture's middle
        // below.
        var painted = await tasks.Run(() => painter.Paint(place));
        _isPainting = false;

        // One picture for ever, so that the graphics card needs no new room for it.
        _ground ??= painted;
        // Later pictures are taken over into the first texture; the first time both are the same
        // object.
        _ground.Become(painted);
        _middle = place;
        // If the map was closed meanwhile, the picture is only kept, and Attach shows it.
        View?.Map.SetGround(_ground, place, painter.Metres);
    }
}
