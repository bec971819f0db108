using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Effects;

/// <summary>Sparks that drift and twinkle over whatever lies below. The painter moves them, so the screen stays at rest.</summary>
public sealed class UIGlitterEffect : Widget
{
    private const float LargestRadius = 0.45f; // of a spark's cell

    public UIGlitterEffect() => (Place, BlocksPointer) = (Place.Fill(), false);

    public Color Color { get; init; } = new(1, 0.84f, 0, 1);
    public Corners Corners { get; init; }

    /// <summary>Cells that the sparks travel in a second, 0.1 to 5.</summary>
    public float Speed { get; init; } = 1;

    /// <summary>Cells along the longer side, 5 to 100; each holds one spark at most.</summary>
    public float Density { get; init; } = 30;

    /// <summary>Share of the cells that stay empty.</summary>
    public float QuantityThreshold { get; init; } = 0.7f;

    /// <summary>Of a spark, as a share of the longer side.</summary>
    public float Size { get; init; } = 0.02f;

    /// <summary>Width of its soft rim, in the same unit.</summary>
    public float Sharpness { get; init; } = 0.01f;

    public float TwinkleSpeed { get; init; } = 8;

    /// <summary>0 shines evenly, 1 goes out between two flashes.</summary>
    public float TwinkleIntensity { get; init; } = 0.8f;

    public Vector2 FallDirection { get; init; } = new(0, -1);

    /// <summary>How far all of them sway, 0 to 2.</summary>
    public float WindStrength { get; init; } = 0.3f;

    /// <summary>How far each strays on its own, 0 to 2.</summary>
    public float Turbulence { get; init; } = 0.15f;

    protected override void OnPaint(DrawList list)
    {
        var cell = Math.Max(Rect.Size.X, Rect.Size.Y) / Density;
        var values = new Vector4(cell, Math.Min(Size * Density / 2, LargestRadius), Math.Clamp(Sharpness / Size, 0.01f, 1), TwinkleSpeed);
        var moreValues = new Vector4(FallDirection * Speed, Pack(QuantityThreshold, TwinkleIntensity), Pack(WindStrength / 2, Turbulence / 2));
        list.Effect(QuadKind.Glitter, Rect.Local, Corners, Color, values, moreValues);
    }

    /// <summary>Two shares in one number, ten bits each.</summary>
    private static float Pack(float low, float high) => (int)(Math.Clamp(low, 0, 1) * 1023) + 1024 * (int)(Math.Clamp(high, 0, 1) * 1023);
}
