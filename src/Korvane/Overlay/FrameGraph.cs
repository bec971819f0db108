/*
 * Keeps the latest frame times in a ring and paints them from the oldest to the newest. Adding one
 * overwrites the oldest and asks for a new painting.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Overlay;

/// <summary>The last frames as bars, the newest on the right. Lines mark 60 and 30 frames a second.</summary>
internal sealed class FrameGraph : Canvas
{
    private const float Smooth = 1000 / 60f, Bearable = 1000 / 30f; // milliseconds

    private readonly float[] _milliseconds = new float[112];
    /// <summary>
    /// Where the next time goes; after index 111 it returns to 0.
    /// </summary>
    private int _oldest;

    public FrameGraph() => Height = 40;

    public float Slowest => _milliseconds.Max();

    public void Add(float milliseconds)
    {
        _milliseconds[_oldest] = milliseconds;
        _oldest = (_oldest + 1) % _milliseconds.Length;
        Repaint();
    }

    protected override void OnPaint(DrawList list)
    {
        var area = Rect.Local;
        // The full height stands for 50 ms: at a height of 40, a frame of 16.7 ms reaches 13.3.
        // Longer ones are cut off.
        var (width, scale) = (area.Width / _milliseconds.Length, area.Height / (Bearable * 1.5f));
        for (var i = 0; i < _milliseconds.Length; i++)
        {
            var time = _milliseconds[(_oldest + i) % _milliseconds.Length];
            // With 5% of tolerance, up to 17.5 ms counts as good and up to 35 ms as bearable.
            var color = time > Bearable * 1.05f ? Palette.Bad : time > Smooth * 1.05f ? Palette.Warning : Palette.Good;
            list.Box(new Area(area.Min.X + i * width, area.Min.Y, width, Math.Min(time * scale, area.Height)), color.WithAlpha(0.8f));
        }

        foreach (var mark in (ReadOnlySpan<float>)[Smooth, Bearable])
            list.Box(new Area(area.Min.X, area.Min.Y + mark * scale, area.Width, 1), Palette.Faint);
    }
}
