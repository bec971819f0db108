using Korvane.Game.UI.Design;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.RadialMenu;

/// <summary>The dark ring below the buttons, with the chosen part lit. It keeps clicks in the middle from what lies below.</summary>
public sealed class RingDisc : Widget
{
    /// <summary>As far as it goes to both sides of the circle on which the buttons stand.</summary>
    public const float Wide = 68;

    private int _chosen = -1, _count;
    private float _radius;
    private InputControl? _stick; // null until the ring is shown

    public RingDisc(float radius)
    {
        CatchesPointer = true;
        Show(-1, 0, radius);
    }

    /// <summary>The stick that otherwise looks around points there.</summary>
    public event Action<Vector2>? Leaned;

    public void Show(int chosen, int count, float radius)
    {
        (_chosen, _count, _radius) = (chosen, count, radius);
        (Width, Height) = ((radius + Wide) * 2, (radius + Wide) * 2);
        Repaint();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Animate();
    }

    protected override bool OnAnimate(float delta)
    {
        _stick ??= Host.Get<InputSystem>().State.Control("gamepad/rightStick");
        if (_stick.IsPressed)
            Leaned?.Invoke(_stick.Value);
        return true;
    }

    protected override void OnPaint(DrawList list)
    {
        var center = Rect.Local.Center;
        var (outer, step) = (_radius + Wide, 360f / Math.Max(_count, 1));
        list.Arc(center, outer, Wide * 2, 0, 360, Palette.Night.WithAlpha(0.88f));
        list.Arc(center, _radius - Wide, _radius - Wide, 0, 360, Palette.Night.WithAlpha(0.8f));
        for (var i = 0; i < _count && _count > 1; i++)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(i * step + step / 2));
            list.Line(center + new Vector2(sin, cos) * (_radius - Wide + 12), center + new Vector2(sin, cos) * (outer - 12), 1, Color.White.WithAlpha(0.07f));
        }

        if (_chosen < 0)
            return;

        var (from, to) = (_chosen * step - step / 2, _chosen * step + step / 2);
        list.Arc(center, outer, Wide * 2, from, to, Palette.Accent.WithAlpha(0.15f), roundEnds: false);
        list.Arc(center, outer, 4, from, to, Palette.Accent, roundEnds: false);
    }
}
