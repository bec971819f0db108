/*
 * Lays out a full-size page in layers: two gradients that darken the bottom and top edges, then
 * the title and the caller's content. The gradients are added before the texts they are meant to
 * back.
 */
using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>The game's face while it is loading: its name above, and below it whatever there is to say.</summary>
public sealed class FrontPage : Panel
{
    private const float Margin = 72;

    public FrontPage(Widget content)
    {
        Place = Place.Fill();
        Add(Shadow(Fill.Vertical(Palette.Night.WithAlpha(0), Palette.Night.WithAlpha(0.88f))).At(Place.BottomEdge()).Sized(height: 380));
        Add(Shadow(Fill.Vertical(Palette.Night.WithAlpha(0.55f), Palette.Night.WithAlpha(0))).At(Place.TopEdge()).Sized(height: 240));
        Add(new Column(gap: 4)
        {
            new Label("_frontName", TextRole.Display) { Size = 60 },
            new Label("_frontMotto") { Size = 16 },
        }.At(Place.TopLeft(Margin, 52)));
        Add(content.At(Place.BottomEdge(new Edges(Margin, 0, Margin, 52))));
    }

    /// <summary>
    /// Lets the pointer through, since these panels cover wide strips of the page only for looks.
    /// </summary>
    private static Panel Shadow(Fill fill) => new Panel { BlocksPointer = false }.Painted(new Surface { Fill = fill });
}
