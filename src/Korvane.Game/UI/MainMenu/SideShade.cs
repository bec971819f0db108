using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.MainMenu;

/// <summary>Darkens the side on which the words stand. Its stretches meet between two pixels, or a seam would show.</summary>
internal sealed class SideShade : Widget
{
    private static readonly (float X, float Darkness)[] Ends = [(0, 0.92f), (480, 0.76f), (720, 0.26f), (900, 0)];

    public SideShade() => (Width, Place) = (Ends[^1].X, Place.LeftEdge());

    protected override void OnPaint(DrawList list)
    {
        for (var i = 1; i < Ends.Length; i++)
        {
            var (from, to) = (PixelAt(Ends[i - 1].X), PixelAt(Ends[i].X));
            list.Box(new Area(Rect.Local.Min.X + from, Rect.Local.Min.Y, to - from, Rect.Local.Height), Fill.Horizontal(ShadeOf(i - 1), ShadeOf(i)));
        }
    }

    private static Color ShadeOf(int end) => Palette.Night.WithAlpha(Ends[end].Darkness);

    private float PixelAt(float x) => MathF.Round(x * Interface.Scale) / Interface.Scale;
}
