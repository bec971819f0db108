/*
 * Lets the player pick a destination from kinds of places, from the points of one kind, or by
 * search, and raises PathCreating with its position. Initialize groups the map targets and fills
 * the list of kinds; a click on a kind with several points slides a second panel over it, while a
 * kind with one point sets the route at once. That panel serves both an open group and the search
 * results, so its visibility tells TryClosePoints whether there is something to close. Both ways
 * of filling it end in ShowPoints, which writes the array its rows read.
 */
using System.Globalization;
using Korvane.Game.Infrastructure.Localization;
using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Quillon.Interface;
using Quillon.Tweens;
using UiPlace = Quillon.Interface.Place;

namespace Korvane.Game.UI.Phone.ScreenView.Navigator;

/// <summary>Kinds of places; the points of one kind slide in over them. A search looks through all points.</summary>
public sealed class NavigatorView : BaseScreenView
{
    private const float ShowPlacesDuration = 0.15f, ShowPointsDuration = 0.25f;
    private const float SourceXPosition = 320; // out of sight

    private readonly NotificationView _notificationView;
    private readonly SearchField _searchInput;
    private readonly ListView<PhoneRow> _placesView, _placePointsView;
    private readonly SwitchingNameButton _sortingButton = new();
    private readonly Panel _movableWrapper;
    private readonly EmptyNote _nothing = new(MaterialIconKind.MapMarkerOff, "_phoneNoPlaces") { Visible = false };
    /// <summary>
    /// Points by group id, in the order of the map. Opening a kind and searching both read from
    /// here.
    /// </summary>
    private OrderedDictionary<string, List<PlacePoint>> _placeGroups = [];
    private Place[] _places = [];
    /// <summary>
    /// What the rows of the second panel read by index: the open group after sorting, or the hits
    /// of the search.
    /// </summary>
    private PlacePoint[] _shownPoints = [];
    private List<PlacePoint> _points = []; // of the open group; in the search there is none
    /// <summary>
    /// Set anew from StartsWithNearest whenever a group is opened, so the button's choice lasts
    /// only while that group is open.
    /// </summary>
    private ESortingType _currentSortingType;
    private ILocalizationController _localizationController = null!; // given before it is shown

    public NavigatorView(NotificationView notificationView) : base("_phoneApp8", "12384A")
    {
        _notificationView = notificationView;
        Add((_searchInput = new SearchField("_phoneSearch", OnSearchInputChanged)).At(UiPlace.TopEdge(new Edges(14, BelowTitle, 14, 0))));
        _searchInput.Width = float.NaN;
        _placesView = new ListView<PhoneRow>(static () => new PhoneRow(), ShowPlace, PhoneRow.RowHeight);
        _placePointsView = new ListView<PhoneRow>(static () => new PhoneRow(), ShowPoint, PhoneRow.RowHeight);
        _sortingButton.Clicked += OnSortingButtonClicked;
        var lists = new Clip
        {
            _placesView.At(UiPlace.Fill()),
            (_movableWrapper = new Panel
            {
                _sortingButton.Sized(float.NaN, 38).At(UiPlace.TopEdge(new Edges(0, 0, 8, 0))),
                _placePointsView.At(UiPlace.Fill(new Edges(0, 44, 0, 0))),
            }).At(UiPlace.Fill()),
        };
        Add(lists.At(UiPlace.Fill(new Edges(14, BelowTitle + 46, 6, 14))));
        Add(_nothing);
        _movableWrapper.Visible = false;
    }

    /// <summary>The way there shall be shown.</summary>
    public event Action<Vector3>? PathCreating;

    /// <summary>Otherwise a list of places begins by name.</summary>
    public bool StartsWithNearest { get; set; }

    /// <summary>
    /// Has to run before anything is shown. Distances are measured once from this position and
    /// don't follow the player afterwards.
    /// </summary>
    public void Initialize(Vector3 from, IReadOnlyList<IMapTarget> targets, ILocalizationController localizationController)
    {
        _localizationController = localizationController;
        _placeGroups = PlaceGroups.Create(targets, from);
        // The first point lends its kind the description and the icon. Grouping yields no empty
        // groups, so there is always a first one.
        _places = [.. _placeGroups.Select(static group => new Place(group.Key, group.Value[0].Target.Description, group.Value[0].Target.GetUnBoughtSprite()))];
        ShowPlaces(0);
    }

    /// <summary>False when only the kinds were shown.</summary>
    public bool TryClosePoints()
    {
        if (!_movableWrapper.Visible)
            return false;

        // Cleared silently, because OnSearchInputChanged would hide the panel at once for an empty
        // value and leave nothing to slide out.
        _searchInput.SetSilently("");
        // The panel stays visible until the slide has ended, so a second call within that quarter
        // of a second still returns true.
        _movableWrapper.SlideTo(new Vector2(SourceXPosition, 0), ShowPointsDuration).With(Ease.InCubic).OnEnd(() => _movableWrapper.Visible = false);
        ShowPlaces(ShowPointsDuration);
        return true;
    }

    /// <summary>
    /// Returns to the list of kinds without a slide. The groups are emptied, so Initialize has to
    /// fill them again before a kind can be opened or a search can find anything.
    /// </summary>
    public override void Dispose()
    {
        _searchInput.SetSilently("");
        Host.Tweens.Kill(_movableWrapper);
        _movableWrapper.Visible = false;
        _placeGroups = [];
    }

    /// <summary>
    /// Brings the kinds back within the given number of seconds; 0 is for the first showing and for
    /// a cleared search, where nothing slides.
    /// </summary>
    private void ShowPlaces(float duration)
    {
        _placesView.Visible = true;
        _nothing.Visible = _places.Length == 0;
        _placesView.Count = _places.Length;
        _placesView.Refresh();
        _placesView.Display(true, duration);
    }

    private void ShowPlace(PhoneRow row, int index)
    {
        var place = _places[index];
        // A kind with a single point shows its distance here, since a click leads straight there
        // and no second list would tell it. With two or more points the space stays empty.
        row.ShowThing(place.Icon, Palette.Accent, Words.Plain(place.Name), aside: _placeGroups[place.GroupId] is [var only] ? Describe(only) : "");
        row.Chosen = () => OnMapTargetSelected(place.GroupId);
    }

    private void ShowPoint(PhoneRow row, int index)
    {
        var point = _shownPoints[index];
        row.ShowThing(point.Target.Icon, Palette.Accent, Words.Plain(point.Name), OwnNameOf(point), Describe(point));
        row.Chosen = () => SendPathCreating(point.Target);
    }

    /// <summary>
    /// Empty when the target has no name key of its own.
    /// </summary>
    private string OwnNameOf(PlacePoint point) => point.Target.FindNameKey(Host.Texts) is { } key ? Host.Texts.Get(key) : "";

    private string Describe(PlacePoint point) => point.GetLocalizedDistance(_localizationController);

    private void OnMapTargetSelected(string groupId)
    {
        var points = _placeGroups[groupId];
        // With one point there is nothing to choose, so the second panel is skipped.
        if (points is [var only])
        {
            SendPathCreating(only.Target);
            return;
        }

        (_points, _currentSortingType) = (points, StartsWithNearest ? ESortingType.Distance : ESortingType.Name);
        ShowSorted();
        _placesView.Display(false, ShowPlacesDuration);
        // A closing slide may still be running. It would pull the panel back out of sight and hide
        // it when done, so it is stopped before the panel is placed at its start.
        Host.Tweens.Kill(_movableWrapper);
        _movableWrapper.Rect.AnchoredPosition = new Vector2(SourceXPosition, 0);
        _movableWrapper.SlideTo(Vector2.Zero, ShowPointsDuration).With(Ease.OutCubic);
    }

    private void ShowPoints(IEnumerable<PlacePoint> points, bool isSearch)
    {
        // Copied into an array, so that sorting or filtering runs once and not again for each row
        // drawn.
        _shownPoints = [.. points];
        _sortingButton.SetName(_localizationController.GetFormattedLocalizedString(
            _currentSortingType == ESortingType.Name ? "_phoneSortedByName" : "_phoneSortedByDistance"));
        _sortingButton.Visible = !isSearch;
        // The search has no sorting button, so the list moves up into the 44 units kept for it.
        _placePointsView.Place = UiPlace.Fill(new Edges(0, isSearch ? 0 : 44, 0, 0));
        _movableWrapper.Visible = true;
        _placePointsView.Count = _shownPoints.Length;
        _placePointsView.Refresh();
        _placePointsView.Position = new Vector2(0, 1);
    }

    private void OnSortingButtonClicked()
    {
        _currentSortingType = _currentSortingType == ESortingType.Name ? ESortingType.Distance : ESortingType.Name;
        ShowSorted();
    }

    /// <summary>
    /// Distances are rounded to 0.1 km, so ties are common: 120 m and 140 m both count as 0.1.
    /// OrderBy is stable and leaves such points in the order of their group.
    /// </summary>
    private void ShowSorted() => ShowPoints(_currentSortingType == ESortingType.Name
        ? _points.OrderBy(static point => point.Name, StringComparer.Create(CultureInfo.CurrentCulture, CompareOptions.NumericOrdering)) // 2 before 10
        : _points.OrderBy(static point => point.Distance), isSearch: false);

    private void OnSearchInputChanged(string value)
    {
        if (string.IsNullOrWhiteSpace(value))
        {
            // An emptied search leads back to the kinds, even when it was begun over an open
            // group.
            _movableWrapper.Visible = false;
            ShowPlaces(0);
            return;
        }

        // The line break between the two names keeps a search from matching the end of one joined
        // to the start of the other.
        var found = _placeGroups.Values.SelectMany(static points => points)
            .Where(point => $"{point.Name}\n{OwnNameOf(point)}".Contains(value, StringComparison.OrdinalIgnoreCase)).ToArray();
        if (found.Length == 0)
            return; // what is shown stays

        _placesView.Display(false, 0);
        Host.Tweens.Kill(_movableWrapper);
        // Results appear in place without a slide, as they change with each letter typed.
        _movableWrapper.Rect.AnchoredPosition = Vector2.Zero;
        ShowPoints(found, isSearch: true);
    }

    private void SendPathCreating(IMapTarget target)
    {
        // Only targets that are components can be destroyed; others pass this check and always get
        // their route.
        if (target is Component { IsDestroyed: true })
            return; // the place has gone since the list was made

        _notificationView.Show(_localizationController.GetFormattedLocalizedString("_phoneRouteSet"));
        PathCreating?.Invoke(target.Position);
    }
}
