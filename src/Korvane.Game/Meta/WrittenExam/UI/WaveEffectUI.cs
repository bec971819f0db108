/*
 * Draws endlessly spreading rings from a single running phase. OnAnimate moves the phase on and
 * asks for a repaint, and OnPaint derives the size and opacity of each ring from it.
 */
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.Meta.WrittenExam.UI;

/// <summary>Rings that spread from the middle and fade, one after the other.</summary>
public sealed class WaveEffectUI : Widget
{
    private const int Rings = 4;
    private const float StartSize = 100, FullSize = 220, CycleSeconds = 2.8f;

    private float _time;

    public WaveEffectUI() => (Place, BlocksPointer) = (Place.Fill(), false);

    public Color Color
    {
        get;
        set => Set(ref field, value);
    } = Color.White;

    protected override void OnEnabled() => Animate();

    protected override bool OnAnimate(float delta)
    {
        // A phase from 0 up to 1, so 0.7 seconds add a quarter.
        _time = (_time + delta / CycleSeconds) % 1;
        Repaint();
        return IsOn;
    }

    protected override void OnPaint(DrawList list)
    {
        for (var i = 0; i < Rings; i++)
        {
            // Rings lie a quarter apart: at phase 0.5 they stand at 0.5, 0.75, 0 and 0.25. One at
            // 0.5 is 160 wide.
            var grown = (_time + (float)i / Rings) % 1;
            var center = Rect.Local.Center;
            var ring = new Area(center, center).Grow(float.Lerp(StartSize, FullSize, grown) / 2);
            list.Box(ring, Color.Clear, Corners.Round, Color.WithAlpha(Color.A * (1 - grown) * 0.6f), 2);
        }
    }
}
