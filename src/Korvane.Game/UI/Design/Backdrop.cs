using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Design;

/// <summary>A picture of the city behind a screen. It drifts a little, and another one can fade in above it.</summary>
public sealed class Backdrop : Canvas
{
    private const float Zoom = 0.04f;
    private const float DriftSeconds = 40;

    private Picture? _next;
    private float _fade; // 0..1 of the next picture
    private float _fadeSpeed;

    public Backdrop() => Order = -1;

    /// <summary>Shown at once.</summary>
    public Picture? Picture
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>One of them fills the window, and nothing shines through.</summary>
    public static bool HidesWorld(InterfaceSystem screens)
    {
        for (var i = 0; i < screens.Canvases.Count; i++)
        {
            if (screens.Canvases[i] is Backdrop { Picture: not null } backdrop && IsOpaqueAndWhole(backdrop))
                return true;
        }

        return false;

        static bool IsOpaqueAndWhole(Widget widget) => widget.Alpha >= 1
            && (widget.ParentWidget is not { } parent || (widget.Rect.Local.Size == parent.Rect.Local.Size && IsOpaqueAndWhole(parent)));
    }

    public void FadeTo(Picture picture, float seconds)
    {
        FinishFade();
        (_next, _fade, _fadeSpeed) = (picture, 0, 1 / MathF.Max(seconds, 0.001f));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Animate();
    }

    protected override bool OnAnimate(float delta)
    {
        if (_next is not null && (_fade += delta * _fadeSpeed) >= 1)
            FinishFade();
        Repaint();
        return true;
    }

    protected override void OnPaint(DrawList list)
    {
        Paint(list, Picture, 1);
        Paint(list, _next, _fade);
    }

    private void FinishFade()
    {
        Picture = _next ?? Picture;
        _next = null;
    }

    /// <summary>The drift follows the host's clock, so two screens with one picture show the same part of it.</summary>
    private void Paint(DrawList list, Picture? picture, float alpha)
    {
        if (picture is null)
            return;

        var area = Rect.Local;
        var own = area.Width / MathF.Max(area.Height, 1);
        var size = own > picture.Aspect ? new Vector2(1, picture.Aspect / own) : new Vector2(own / picture.Aspect, 1);
        var phase = (float)(Host.Time.RealTime % DriftSeconds) / DriftSeconds * MathF.Tau;
        size *= 1 - Zoom * (1.5f - 0.5f * MathF.Cos(phase));
        var middle = new Vector2(0.5f) + new Vector2(MathF.Sin(phase), 0) * Zoom * 0.4f;
        list.Picture(picture, area, Color.White.WithAlpha(alpha), part: new Area(middle - size / 2, middle + size / 2));
    }
}
