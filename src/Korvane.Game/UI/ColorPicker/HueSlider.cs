/*
 * Paints the slider as a rainbow track with a knob in the colour of its value, where 0 to 1 spans
 * the whole hue circle.
 */
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.ColorPicker;

/// <summary>A slider over all hues.</summary>
public sealed class HueSlider : Slider
{
    private const int Bands = 6;

    private static readonly Surface Knob = new()
    {
        Border = Color.White, BorderWidth = 2.5f, Corners = Corners.Round, Shadow = new Shadow(Color.Black.WithAlpha(0.5f), 5),
    };

    protected override void OnPaint(DrawList list)
    {
        var area = Rect.Local;
        var (left, width, y) = (area.Min.X + 8, (area.Width - 16) / Bands, area.Center.Y);
        for (var i = 0; i < Bands; i++)
        {
            var corners = new Corners(i == 0 ? 6 : 0, i == Bands - 1 ? 6 : 0, i == 0 ? 6 : 0, i == Bands - 1 ? 6 : 0);
            // Overlaps the next band by half a unit, so no gap shows between them.
            list.Box(new Area(left + i * width, y - 6, width + 0.5f, 12), Fill.Horizontal(At(i), At(i + 1)), corners);
        }

        // The width is that of one band, so a Value of 0.5 lies 3 bands from the left.
        var knob = new Vector2(left + Value * width * Bands, y);
        list.Box(new Area(knob - new Vector2(10), knob + new Vector2(10)), Knob with { Fill = Color.FromHsv(Value, 0.8f, 0.9f) });
    }

    /// <summary>
    /// The last edge wraps round: 6 / 6 % 1 = 0, the hue of the first.
    /// </summary>
    private static Color At(int band) => Color.FromHsv((float)band / Bands % 1, 0.8f, 0.9f);
}
