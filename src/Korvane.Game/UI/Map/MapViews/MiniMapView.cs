using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Map.MapViews;

/// <summary>The city around the player, turned so that the way ahead is up; above it where and when that is.</summary>
public sealed class MiniMapView : BaseView
{
    private readonly Canvas _moving = new(); // moves each frame, so it is a layer of its own
    private readonly Label _time = new() { Role = TextRole.Number, Size = 16 };
    private readonly Label _date = new() { Role = TextRole.Caption };
    private readonly Label _orderedId = new() { Role = TextRole.Caption };
    private readonly Label _district = new() { Role = TextRole.Strong, Size = 12 };
    private readonly Row _districtPlate = new(padding: new Edges(8, 3)); // signs of places go by below
    private readonly Label _distance = new() { Role = TextRole.Strong, Size = 13, TextAlign = 0.5f };
    private readonly Panel _distancePlate = new(); // the line of the way runs below
    private readonly Image _safeZone = Pieces.Icon(MaterialIconKind.ShieldCheck, 20, Palette.Good);
    private readonly Row _wantedStars = new(gap: 2);

    public MiniMapView()
    {
        Map = new(new MapSigns { Rim = 13, PlayerReach = 17.5f, Plates = [_districtPlate, _distancePlate, _safeZone, _wantedStars] }, radius: 18);
        _moving.Add(Map.At(Place.Fill()));
        _moving.Add(new Panel { BlocksPointer = false }
            .Painted(new Surface { Border = Color.White.WithAlpha(0.16f), BorderWidth = 1.5f, Corners = 18 }).At(Place.Fill()));
        _districtPlate.Add(_district);
        _moving.Add(_districtPlate.Painted(Surfaces.Round(Palette.Night.WithAlpha(0.72f))).At(Place.TopLeft(7, 7)));
        _moving.Add(_wantedStars.At(Place.TopLeft(9, 32))); // beside the name of a place there is no room
        _moving.Add(_safeZone.At(Place.BottomLeft(10, 9)));
        _distancePlate.Add(_distance.At(Place.Center()).Sized(70, 18));
        _moving.Add(_distancePlate.Painted(Surfaces.Round(Palette.Night.WithAlpha(0.72f))).At(Place.BottomRight(7, 7)).Sized(74, 22));
        Add(_moving.At(HudPlaces.SmallMap));
        Add(new Row(gap: 12, padding: new Edges(12, 0)) { _orderedId, _date, _time }
            .Painted(Surfaces.Chip).At(HudPlaces.Clock));
        Map.OnClick(Press);
        _moving.Add(new TouchLayer { new TouchStick().OnClick(Press).At(Place.Fill()) }); // the left thumb rests here: a tap presses, and a drag walks
        SetDistrict("");
        ChangeWantedStars(0);
        ChangeSafeZoneVisibility(false);
        SetDistance([]);
    }

    /// <summary>With a freed cursor, or a finger.</summary>
    public event Action? MiniMapButtonPressed;

    public MapPanel Map { get; }

    public void SetDateTime(ReadOnlySpan<char> date, ReadOnlySpan<char> time)
    {
        _date.SetText(date);
        _time.SetText(time);
    }

    public void SetOrderedId(string text) => _orderedId.Text = text;

    /// <param name="name">As the districts know it; it shows in the player's language where the texts have it.</param>
    public void SetDistrict(string name)
    {
        _districtPlate.Visible = !string.IsNullOrWhiteSpace(name);
        var key = $"_area_{name}";
        if (Host.Texts.Get(key) == key)
            _district.Text = name;
        else
            _district.SetKey(key);
        Map.Signs.Repaint(); // they keep clear of it
    }

    public void ChangeWantedStars(uint level)
    {
        _wantedStars.Visible = level > 0;
        _wantedStars.Object.DestroyChildren();
        for (var i = 0; i < level; i++)
            _wantedStars.Add(Pieces.Icon(MaterialIconKind.Star, 18, Palette.Warning));
        Map.Signs.Repaint();
    }

    public void ChangeSafeZoneVisibility(bool isSafe) => _safeZone.Visible = isSafe;

    /// <summary>The way that is left, in the colour of its line; empty for none.</summary>
    public void SetDistance(ReadOnlySpan<char> text, Color color = default)
    {
        _distancePlate.Visible = text.Length > 0;
        _distance.SetText(text);
        _distance.Color = Color.Lerp(color, Palette.Ink, 0.4f); // wide roads are as bright as the line
    }

    private void Press() => MiniMapButtonPressed?.Invoke();
}
