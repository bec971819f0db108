/*
 * Offers colours as round buttons behind a label and reports the index of the one that is clicked.
 * Fill makes new buttons only when the colours differ, then gives each button its look, with a
 * tick on the selected one. A click changes nothing by itself: the tick moves with the next Fill.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.CreationRoom;

/// <summary>A row of colours to choose from.</summary>
public sealed class ColorSwatches : Row
{
    private readonly List<Button> _swatches = [];
    private IReadOnlyList<Color> _colors = [];

    public ColorSwatches(string key) : base(gap: 8) => Add(new Label(key) { Grow = 1 });

    public event Action<int>? Changed;

    public void Fill(IReadOnlyList<Color> colors, int selected)
    {
        if (!colors.SequenceEqual(_colors))
            Rebuild(colors);
        for (var i = 0; i < _swatches.Count; i++)
            (_swatches[i].Look, _swatches[i].Icon!.Alpha) = (Look(colors[i], i == selected), i == selected ? 1 : 0);
    }

    private void Rebuild(IReadOnlyList<Color> colors)
    {
        foreach (var swatch in _swatches)
            swatch.Object.Destroy();
        _swatches.Clear();
        // Kept by reference and compared in the next Fill, so a changed set of colours has to come
        // as a new list.
        _colors = colors;
        for (var i = 0; i < colors.Count; i++)
        {
            // A copy for each button: the loop variable is shared by the lambdas, and each click
            // would report colors.Count.
            var index = i;
            _swatches.Add(new Button(Icons.Get(MaterialIconKind.Check), () => Changed?.Invoke(index)).Sized(28, 28));
        }

        Add(_swatches);
    }

    /// <summary>
    /// The tick is dark on colours with a green part above 0.5, and light on the others, so that it
    /// stands out.
    /// </summary>
    private static ButtonLook Look(Color color, bool isSelected)
    {
        var rest = new Surface { Fill = color, Corners = Corners.Round, Border = Color.White.WithAlpha(0.2f) };
        var chosen = rest with { Border = Palette.Accent, BorderWidth = 2.5f };
        var hover = isSelected ? chosen : rest with { Border = Palette.Ink, BorderWidth = 2 };
        return new ButtonLook(isSelected ? chosen : rest, hover, hover, rest)
        {
            Content = color.G > 0.5f ? Palette.Night : Palette.Ink, Padding = default,
        };
    }
}
