using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Gestures;
using Korvane.Game.UI.Map.Configs;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Korvane.Game.UI.Map.MapMechanics;
using Korvane.Game.UI.Map.PathService;
using Korvane.Game.UI.Notification;
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.Map.MapViews;

/// <summary>
/// The whole city. A click brings a place or a sign under the cross in the middle, a drag moves the ground below it, and a
/// double click asks for the way to what lies there.
/// </summary>
public sealed class MapView : BaseView
{
    private const float SamePlace = 1; // metres
    private const float ListWidth = 300;

    private static readonly TweenProperty<MapMover> Middle =
        TweenProperty<MapMover>.Of(static mover => mover.Middle, static (mover, place) => mover.Middle = place);

    private readonly DoubleClickHandler _doubleClicks;
    private MapViewConfig _config = new();
    private MapMover _mover;
    private readonly MarkerGroups _groups = new();
    private readonly DescriptionView _descriptions;
    private readonly MapCard _card = new();
    private readonly DeviceHint _hint = new("_mapHint", "Camera/Look", "_mapMove");
    private Vector2 _start; // where the player was when the map opened
    private Tween _glide;
    private Vector2? _goal; // of a glide that isn't over
    private bool _wasDoubleClick;
    private float _pinch; // between two fingers, 0 for none

    public MapView()
    {
        FreesCursor = true;
        Map.On(PointerKind.Down, _ => _wasDoubleClick = false); // before it is counted
        (_mover, _doubleClicks, _descriptions) = (new(_config), new(Map), new DescriptionView(_groups) { Grow = 1 });
        Initialize(_config);
        Map.On(PointerKind.BeginDrag, _ => _doubleClicks.Forget()); // whoever moves the map on and on takes it at the same place each time
        Map.On(PointerKind.Drag, data => Drag(data.Delta / Interface.Scale));
        Map.On(PointerKind.EndDrag, _ => GlideToChosen());
        Map.On(PointerKind.Click, data => Click(data.LocalTo(Map)));
        Map.On(PointerKind.Scroll, data => _mover.ZoomBy(data.Delta.Y * _config.ScrollZoomStep));
        _doubleClicks.DoubleClick += _ => _wasDoubleClick = true;

        Add(Map.At(Place.Fill()));
        Add(Pieces.Icon(MaterialIconKind.Plus, 22, Palette.Ink.WithAlpha(0.7f)).At(Place.Center()));
        Add(new Window("_mapTitle", () => BackButtonPressed?.Invoke(), shade: 0)
        {
            _descriptions,
            new Button("_mapStreet", () => StreetButtonPressed?.Invoke()) { ActionShortcut = "Shared/Map" },
        }.At(Place.LeftEdge(new Edges(Pieces.Edge, Pieces.Edge))).Sized(ListWidth));
        Object.Add(new NoticeCeiling(HudPlaces.NoticeTopAboveWindow, left: Pieces.Edge + ListWidth));
        Add(_card.At(Place.Bottom(28, 150)));
        Add(new Row(padding: new Edges(12, 6)) { _hint }
            .Painted(Surfaces.Chip).At(Place.Bottom(28 + MapCard.RowHeight + 8, 150)));

        _descriptions.DescriptionSwitched += Choose;
        _card.Stepped += Step;
        _card.RouteClicked += ToggleRoute;
    }

    public event Action? BackButtonPressed;

    /// <summary>Past the menu, by the key that opens the map.</summary>
    public event Action? StreetButtonPressed;

    /// <summary>A place on the map's plane, and in the world. There a height of 0 means that nobody knows it.</summary>
    public event Action<Vector2, Vector3>? CreatingAutoPath;

    public event Action? RemovingAutoPath;

    public MapPanel Map { get; } = new(new MapSigns()) { IsForPointers = true, FollowsStick = true };

    /// <summary>Somebody has asked for a place, such as a taxi driver: a way there that is shown already doesn't count.</summary>
    public bool IsForChoosing { get; set; }

    /// <summary>Canvas units for a metre.</summary>
    public float MapScale => _mover.Scale;

    public Vector2 MapMiddle => _mover.Middle;

    private bool IsPlayerChosen => _groups.Chosen is { } sign && sign == Map.Signs.Player;

    public void Initialize(MapViewConfig config)
    {
        StopGlide();
        (_config, _mover) = (config, new(config));
        _doubleClicks.Initialize(config.InteractiveMarkerConfig.DoubleClickThreshold, config.InteractiveMarkerConfig.DistanceBetweenClick);
    }

    /// <param name="player">x and z in metres.</param>
    public void Open(Vector2 player)
    {
        StopGlide();
        _start = player;
        _mover.Reset(player, IsForChoosing ? _config.ChoosingZoom : _config.DefaultZoom);
        Select(Map.Signs.Player);
        _descriptions.ScrollToChosen();
    }

    /// <summary>Signs have come or gone.</summary>
    public void FillDescriptions()
    {
        _groups.Fill(Map.Signs.Targets, Map.Signs.Player);
        _descriptions.Fill();
        Select(_groups.Chosen);
    }

    /// <summary>Each frame.</summary>
    /// <param name="fingers">Pixels between two fingers that are down, or else 0.</param>
    public void Follow(float fingers)
    {
        if (_pinch > 0 && fingers > 0)
            _mover.ZoomBy(MathF.Log2(fingers / _pinch));
        _pinch = fingers;
        Map.Signs.SignSize = 2 * MathF.Round(float.Lerp(8, 14, MathF.Sqrt(_mover.NormalizedZoom)));
        Map.Look(_mover.Middle, _mover.Scale);
        _hint.Say(IsForChoosing ? "_mapChooseHint" : "_mapHint");
        _card.ShowRoute(!IsForChoosing && IsRouteTo(FindGoal()) ? "_mapRouteEnd" : IsPlayerChosen ? null : IsForChoosing ? "_mapChoose" : "_mapRoute");
    }

    public override void Deactivate()
    {
        StopGlide();
        base.Deactivate();
    }

    private void Drag(Vector2 units)
    {
        if (_pinch > 0)
            return;

        StopGlide();
        _mover.Drag(units);
        Map.Look(_mover.Middle, _mover.Scale);
        var near = Map.Signs.FindSign(default, _config.NonInteractionRadius);
        var radius = float.Lerp(_config.MaxInteractionRadius, _config.MinInteractionRadius, _mover.NormalizedZoom);
        if (near is null)
            Select(null);
        else if (Map.Signs.Project(near.Position).Length() < radius)
            Select(near);
    }

    private void Click(Vector2 point)
    {
        if (_wasDoubleClick)
        {
            _wasDoubleClick = false;
            ToggleRoute();
            return;
        }

        if (Map.Signs.FindClicked(point) is { } sign)
            Choose(sign);
        else
            GlideTo(Map.Signs.PlaceAt(point), null);
    }

    private void Step(int by)
    {
        _groups.Step(by);
        Choose(_groups.Chosen!);
    }

    private void Choose(IMapTarget sign)
    {
        GlideTo(PlaceOf(sign), sign);
        _descriptions.ScrollToChosen();
    }

    /// <summary>The list stays where it is: a drag moves the map.</summary>
    private void GlideToChosen()
    {
        if (_groups.Chosen is { } sign)
            GlideTo(PlaceOf(sign), sign);
    }

    private void GlideTo(Vector2 place, IMapTarget? sign)
    {
        StopGlide();
        Select(sign);
        _goal = place;
        _glide = Host.Tweens.To(_mover, Middle, new Vector4(place, 0, 0), _config.MovementSpeed).Unscaled().OnEnd(() => _goal = null);
    }

    private void StopGlide()
    {
        _glide.Kill();
        _goal = null;
    }

    private void Select(IMapTarget? sign)
    {
        _groups.Choose(sign);
        Map.Signs.Selected = sign == Map.Signs.Player ? null : sign;
        _descriptions.Refresh();
        _card.Show(sign, _groups.ChosenGroup is { Markers.Count: > 1 });
    }

    /// <summary>To what lies under the cross, or will in a moment; a second time clears it.</summary>
    private void ToggleRoute()
    {
        var goal = FindGoal();
        if (!IsForChoosing && IsRouteTo(goal))
            RemovingAutoPath?.Invoke();
        else
            CreatingAutoPath?.Invoke(MapUtility.GetPathTargetIntoMap(goal), goal);
    }

    private Vector3 FindGoal() =>
        _groups.Chosen is { } sign && !IsPlayerChosen ? sign.Position : OnGround(_goal ?? _mover.Middle);

    /// <summary>Nobody wants a way to where they are, so there any route can be cleared, wherever it leads.</summary>
    private bool IsRouteTo(Vector3 goal)
    {
        var isAtStart = IsPlayerChosen || Vector2.Distance(_start, new(goal.X, goal.Z)) <= SamePlace;
        foreach (var path in Map.Signs.Paths)
        {
            if (path.IsChosen && (isAtStart || PathMath.FlatDistance(path.TargetPosition, goal) <= SamePlace))
                return true;
        }

        return false;
    }

    private static Vector2 PlaceOf(IMapTarget sign) => new(sign.Position.X, sign.Position.Z);

    private static Vector3 OnGround(Vector2 place) => new(place.X, 0, place.Y);
}
