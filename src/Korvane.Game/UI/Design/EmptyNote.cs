using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>Stands where a list has nothing to show, and says what would be there.</summary>
public sealed class EmptyNote : Column
{
    public EmptyNote(MaterialIconKind icon, string key) : base(gap: 12, padding: 24, items: Align.Center, justify: Justify.Center)
    {
        Place = Place.Center();
        Add(Pieces.Icon(icon, 40, Palette.Faint));
        Add(new Label(key) { Color = Palette.Dim, Wraps = true, TextAlign = 0.5f, Width = 300 });
    }
}
