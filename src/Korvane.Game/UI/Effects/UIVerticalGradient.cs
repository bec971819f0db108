using Quillon.Interface;

namespace Korvane.Game.UI.Effects;

/// <summary>Lets what it holds fade away from one height to another. Heights are shares, 0 at the lower edge.</summary>
public sealed class UIVerticalGradient : Panel
{
    /// <summary>Here and beyond, everything is as it is.</summary>
    public float GradientStart { get; init; } = 1;

    /// <summary>Here and beyond, nothing is left.</summary>
    public float GradientEnd { get; init; } = 0.25f;

    protected override MaskShape? GetMask()
    {
        var area = Rect.Local;
        var (end, way) = (area.Min.Y + area.Height * GradientEnd, area.Height * (GradientStart - GradientEnd));
        return way >= 0
            ? new MaskShape(area with { Min = area.Min with { Y = end } }, FadeBottom: way)
            : new MaskShape(area with { Max = area.Max with { Y = end } }, FadeTop: -way);
    }
}
