using Korvane.Game.Meta.DestinationPointer;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.DestinationPointer;

/// <summary>The sign for one place, with the way that is left.</summary>
public sealed class DestinationPointer : WorldPin
{
    private readonly Label _distanceText = new()
    {
        Role = TextRole.Number, Size = 12, Width = 62, Height = 20, TextAlign = 0.5f, VerticalAlign = 0.5f,
    };

    public DestinationPointer(Pointer model, Vector2 margin)
    {
        (Model, EdgeMargin, BlocksPointer) = (model, margin, false);
        Add(new Panel
        {
            Pieces.Icon(MaterialIconKind.MapMarker, 18, Palette.OnAccent).At(Place.Center()),
        }.Painted(Surfaces.Round(Palette.Accent)).Sized(30, 30).At(Place.Center()));
        Add(new Panel { _distanceText.At(Place.Center()) }.Painted(Surfaces.Round(Palette.Night.WithAlpha(0.72f))).Sized(62, 20).At(Place.Center(0, -28)));
    }

    public Pointer Model { get; }

    public void SetDistance(ReadOnlySpan<char> text) => _distanceText.SetText(text);
}
