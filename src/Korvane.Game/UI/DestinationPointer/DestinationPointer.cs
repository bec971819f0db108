using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Maths;

namespace Korvane.Game.UI.DestinationPointer;

/// <summary>The sign for one place, with the way that is left. While the place is out of sight, the sign has a tip that points there.</summary>
public sealed class DestinationPointer : WorldPin, IUpdate
{
    private const float Size = 30, TipDegrees = 45; // the tip is the upper right corner of a square

    private readonly Panel _tip = new();
    private readonly Label _distanceText = new()
    {
        Role = TextRole.Number, Size = 12, Width = 62, Height = 20, TextAlign = 0.5f, VerticalAlign = 0.5f,
    };

    /// <param name="color">Null for the usual one.</param>
    public DestinationPointer(Pointer model, float margin, Color? color = null)
    {
        (Model, EdgeMargin, Room, BlocksPointer) = (model, margin, new(-33, -38, 66, 59), false);
        _tip.Add(new Panel().Painted(new Surface { Fill = color ?? Palette.Accent }).Sized(Size / 2, Size / 2).At(Place.TopRight()));
        Add(_tip.Sized(Size, Size).At(Place.Center()));
        Add(new Panel
        {
            Pieces.Icon(MaterialIconKind.MapMarker, 18, Palette.OnAccent).At(Place.Center()),
        }.Painted(Surfaces.Round(color ?? Palette.Accent)).Sized(Size, Size).At(Place.Center()));
        Add(new Panel { _distanceText.At(Place.Center()) }.Painted(Surfaces.Round(Palette.Night.WithAlpha(0.72f))).Sized(62, 20).At(Place.Center(0, -28)));
    }

    public Pointer Model { get; }

    public void Update(float delta)
    {
        _tip.Visible = Heading is not null;
        if (Heading is { } heading)
            _tip.Transform.LocalRotation = Rotations.FromEuler(0, 0, heading - TipDegrees);
    }

    public void SetDistance(ReadOnlySpan<char> text) => _distanceText.SetText(text);
}
