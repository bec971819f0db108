/*
 * Connects the big map to its sources, the ground picture and the services that set a way. Attach
 * wires a view when it appears and Detach undoes exactly that, since the sources and services live
 * on after the view. In between, LateUpdate passes zoom gestures to the view and keeps the ground
 * picture in step with it. A place chosen on the map either answers a pending question of
 * SetMapPointService or becomes an AutoPath.
 */
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.UI.Gestures;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Game.UI.Map.PathService;
using Korvane.Game.UI.ViewService;
using Korvane.Game.UI.ViewService.Providers;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Game.UI.Map.MapPresenters;

/// <summary>
/// Opens the big map by its key, around the player, and leads to where the player asks. The key also works on a screen that has just
/// set a way, such as the phone's list of cars.
/// </summary>
public sealed class MapViewPresenter(IViewService views, MapPresenter maps, MapSources sources, MapGround ground, MapSystem marks,
    MapPathService paths, SetMapPointService points, ILocalPlayerProvider players, ScreenKeys keys, InputSystem input, InterfaceSystem screens,
    GameConfig<MapViewConfig> config)
    : Presenter<MapView>(views.GetViewProvider<MapViewProvider>()), ILateUpdate
{
    private readonly InputAction _screenKey = input.Find("UI/Map");
    private Canvas? _guide; // the screen that has set the newest way; null for the street

    public override void OnScopeStart()
    {
        base.OnScopeStart();
        keys.Opens("Shared/Map", () =>
        {
            if (players.ContainsPlayer)
                maps.Open<MapViewProvider>();
        });
        paths.PathAdded += OnPathAdded;
        _screenKey.Performed += OnScreenKey;
    }

    public override void Dispose()
    {
        paths.PathAdded -= OnPathAdded;
        _screenKey.Performed -= OnScreenKey;
        base.Dispose();
    }

    public void LateUpdate(float delta)
    {
        // Checked each frame, so the map returns as soon as no fullscreen view covers the screen
        // while the question still stands.
        if (points.IsAsking && !Screen.IsReady && !views.ContainsFullscreenView())
            maps.Open<MapViewProvider>(); // a message or the like has come in between
        if (View is not { IsVisible: true } view)
            return;

        view.IsForChoosing = points.IsAsking;
        view.Follow(input.State.GetPinch());
        var scale = view.Interface.Scale;
        // The ground gets the visible width in metres: 1000 canvas units at 2 units for a metre
        // span 500 metres. The last argument is multiplied by the interface's scale to go from
        // canvas units to the screen's.
        ground.Follow(view.Map, view.MapMiddle, view.Map.Rect.Size.X / view.MapScale, view.MapScale * scale);
    }

    protected override void Attach(MapView view)
    {
        view.Initialize(config.Value);
        sources.ShowOn(view.Map.Signs, config.Value);
        view.Map.Signs.SetNames(ground.Names);
        ground.ShowOn(view.Map);
        view.FillDescriptions();
        view.IsForChoosing = points.IsAsking;
        // Before the spawn there is no player sign, and the map opens around the zero point.
        view.Open(sources.Player is { } player ? new(player.Position.X, player.Position.Z) : default);
        // Handlers run in the order they were added, so the question is cancelled before the map
        // closes. LateUpdate opens the map again for as long as points.IsAsking holds.
        view.BackButtonPressed += points.Cancel;
        view.BackButtonPressed += maps.GoBack;
        view.StreetButtonPressed += points.Cancel;
        view.StreetButtonPressed += maps.Close;
        view.CreatingAutoPath += CreatePath;
        view.RemovingAutoPath += marks.RemoveChosenPaths;
        sources.Changed += view.Map.Signs.Repaint;
        sources.MarksChanged += view.FillDescriptions;
    }

    protected override void Detach(MapView view)
    {
        view.BackButtonPressed -= points.Cancel;
        view.BackButtonPressed -= maps.GoBack;
        view.StreetButtonPressed -= points.Cancel;
        view.StreetButtonPressed -= maps.Close;
        view.CreatingAutoPath -= CreatePath;
        view.RemovingAutoPath -= marks.RemoveChosenPaths;
        sources.Changed -= view.Map.Signs.Repaint;
        sources.MarksChanged -= view.FillDescriptions;
    }

    /// <summary>
    /// Remembers which screen held the keys when the way was set; OnScreenKey opens the map only
    /// while that same screen still holds them.
    /// </summary>
    private void OnPathAdded(PathService.Path path) => _guide = screens.KeyOwner;

    private void OnScreenKey(InputEvent press)
    {
        if (View is null && _guide is not null && _guide == screens.KeyOwner && !input.IsTyping)
            maps.Open<MapViewProvider>();
    }

    private void CreatePath(Vector2 point, Vector3 place)
    {
        marks.RemoveAutoPath(); // also when the player is there already and needs no new one
        // A pending question takes the place as its answer, and then no way is created.
        if (points.TrySetPoint(place))
            return;

        // The marker needs only the flat point of the map, the way the place in the world.
        marks.SendNavigationMarkerSet(point);
        paths.CreatePath<AutoPath>(place);
    }
}
