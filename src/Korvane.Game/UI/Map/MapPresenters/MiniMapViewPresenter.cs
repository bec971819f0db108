using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.WorldDistricts;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Maths;
using Quillon.Rendering;
using Quillon.Tasks;

namespace Korvane.Game.UI.Map.MapPresenters;

/// <summary>Moves the small map along with the player and tells which part of the city it is.</summary>
public sealed class MiniMapViewPresenter : Presenter<MiniMapView>, ILateUpdate
{
    private readonly ILocalPlayerProvider _players;
    private readonly ICameraService _camera;
    private readonly WorldDistrictsService _districts;
    private readonly IVehicleInteractionService _vehicles;
    private readonly FrameTasks _tasks;
    private readonly SceneManager _scenes;
    private MiniMapViewPresenterConfig _config = new();
    private IMapPainter? _painter; // null in a world without a map
    private Texture? _ground; // null until it has been drawn once
    private Vector2 _middle;
    private bool _isPainting;
    private MapScaleState _scaleState;

    public MiniMapViewPresenter(IViewService views, ILocalPlayerProvider players, ICameraService camera, IVehicleInteractionService vehicles,
        WorldDistrictsService districts, FrameTasks tasks, SceneManager scenes, IConfigService configs) : base(views.GetViewProvider<MiniMapViewProvider>())
    {
        (_players, _camera, _vehicles, _districts, _tasks, _scenes) = (players, camera, vehicles, districts, tasks, scenes);
        configs.GetOnGameScopeLoaded<MiniMapViewPresenterConfig>(config => _config = config);
    }

    private float WantedScale => _scaleState == MapScaleState.Default ? _config.DefaultScale : _config.DecreasedScale;

    public void DecreaseScale() => _scaleState = MapScaleState.Decreased;

    public void SetDefaultScale() => _scaleState = MapScaleState.Default;

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        _districts.DistrictChanged += OnPlaceChanged;
        _districts.LocationChanged += OnPlaceChanged;
        _vehicles.Entered += DecreaseScale;
        _vehicles.Exited += SetDefaultScale;
    }

    public override void Dispose()
    {
        _districts.DistrictChanged -= OnPlaceChanged;
        _districts.LocationChanged -= OnPlaceChanged;
        _vehicles.Entered -= DecreaseScale;
        _vehicles.Exited -= SetDefaultScale;
        base.Dispose();
    }

    public void LateUpdate(float delta)
    {
        if (!Screen.IsReady || _players.Player is not { } player)
            return;

        if (View!.MapScale != WantedScale)
            View.MapScale = Smooth.MoveTowards(View.MapScale, WantedScale, _config.ScalePerSecond * delta);

        var place = new Vector2(player.Position.X, player.Position.Z);
        View.MoveMap(place);
        View.RotateMap(_camera.Transform?.Euler.Y ?? 0);

        if (!_isPainting && _painter is not null && (_ground is null || Vector2.Distance(place, _middle) > _painter.Metres / 2 - _config.MarginMetres))
            PaintAsync(_painter, place).Forget();
    }

    protected override void Attach(MiniMapView view)
    {
        _painter = _scenes.Find<IMapPainter>();
        view.MapScale = WantedScale;
        view.SetDistrict(_districts.DisplayName);
        if (_ground is not null && _painter is not null)
            view.SetGround(_ground, _middle, _painter.Metres);
    }

    protected override void Detach(MiniMapView view) { }

    private void OnPlaceChanged(int old, int current) => View?.SetDistrict(_districts.DisplayName);

    private async Task PaintAsync(IMapPainter painter, Vector2 place)
    {
        _isPainting = true;
        var painted = await _tasks.Run(() => painter.Paint(place));
        _isPainting = false;

        // One picture for ever, so that the graphics card needs no new room for it.
        _ground ??= painted;
        painted.Pixels.CopyTo(_ground.Pixels, 0);
        _ground.Apply();
        _middle = place;
        View?.SetGround(_ground, place, painter.Metres);
    }
}
