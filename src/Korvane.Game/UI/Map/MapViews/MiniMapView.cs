using System.Numerics;
using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon;
using Quillon.Interface;
using Quillon.Rendering;

namespace Korvane.Game.UI.Map.MapViews;

/// <summary>The city around the player, turned so that the way ahead is up; above it where and when that is.</summary>
public sealed class MiniMapView : BaseView
{
    private static readonly Color Halo = Color.Black.WithAlpha(0.6f);

    private readonly Image _ground = new();
    private readonly MiniMapMarks _marks = new();
    private readonly Panel _turning = new();
    private readonly Canvas _moving = new(); // moves each frame, so it is a layer of its own
    private readonly Label _time = new() { Role = TextRole.Number, Size = 16 };
    private readonly Label _date = new() { Role = TextRole.Caption };
    private readonly Label _orderedId = new() { Role = TextRole.Caption };
    private readonly Label _district = new() { Role = TextRole.Strong, Size = 12, Glow = Halo };
    private readonly Row _wantedStars = new(gap: 2);
    private Vector2 _middle;
    private float _groundMetres;

    public MiniMapView()
    {
        _turning.Add(_ground.At(Place.Center()));
        _moving.Add(new Clip(radius: 18)
        {
            new Panel().Painted(new Surface { Fill = Palette.Night }).At(Place.Fill()),
            _turning.At(Place.Center()).Sized(10, 10),
            _marks.At(Place.Fill()),
            new Panel().Painted(new Surface { Border = Color.White.WithAlpha(0.16f), BorderWidth = 1.5f, Corners = 18 }).At(Place.Fill()),
        }.At(Place.Fill()));
        _moving.Add(_district.At(Place.TopLeft(12, 9)));
        _moving.Add(Pieces.Icon(MaterialIconKind.Navigation, 24, Color.White).At(Place.Center()));

        _moving.Add(_wantedStars.At(Place.TopRight(10, 8)));
        Add(_moving.At(HudPlaces.SmallMap));
        Add(new Row(gap: 12, padding: new Edges(12, 0)) { _orderedId, _date, _time }
            .Painted(Surfaces.Chip).At(HudPlaces.Clock));
        SetDistrict("");
    }

    /// <summary>Units of the screen for a metre.</summary>
    public float MapScale
    {
        get => _marks.UnitsPerMetre;
        set
        {
            _marks.UnitsPerMetre = value;
            _ground.Sized(_groundMetres * value, _groundMetres * value);
        }
    }

    public void SetDateTime(ReadOnlySpan<char> date, ReadOnlySpan<char> time)
    {
        _date.SetText(date);
        _time.SetText(time);
    }

    public void SetOrderedId(string text) => _orderedId.Text = text;

    /// <param name="name">As the districts know it; it shows in the player's language where the texts have it.</param>
    public void SetDistrict(string name)
    {
        _district.Visible = !string.IsNullOrWhiteSpace(name);
        var key = $"_area_{name}";
        if (Host.Texts.Get(key) == key)
            _district.Text = name;
        else
            _district.SetKey(key);
    }

    public void ChangeWantedStars(uint level)
    {
        _wantedStars.Object.DestroyChildren();
        for (var i = 0; i < level; i++)
            _wantedStars.Add(Pieces.Icon(MaterialIconKind.Star, 18, Palette.Warning));
    }

    /// <param name="map">North up.</param>
    /// <param name="middle">What lies in the middle of the picture: x and z in metres.</param>
    public void SetGround(Texture map, Vector2 middle, float metres)
    {
        (_middle, _groundMetres) = (middle, metres);
        if (_ground.Picture is not LivePicture shown || shown.Texture != map)
            _ground.Picture = new LivePicture(map);
        _ground.Sized(metres * MapScale, metres * MapScale);
    }

    /// <summary>Empty for none.</summary>
    public void SetRoute(IReadOnlyList<Vector3> points) => _marks.SetRoute(points);

    public void SetGoals(IEnumerable<Pointer> goals)
    {
        _marks.Goals.Clear();
        _marks.Goals.AddRange(goals);
        _marks.Repaint();
    }

    public void MoveMap(Vector2 position)
    {
        _ground.Rect.AnchoredPosition = (_middle - position) * MapScale;
        _marks.MoveTo(position);
    }

    /// <param name="heading">Degrees from north to the right.</param>
    public void RotateMap(float heading)
    {
        _turning.Rect.LocalEuler = new Vector3(0, 0, heading);
        _marks.TurnTo(heading);
    }
}
