using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Tutorial;

/// <summary>Darkens the screen but for a rounded hole, and lets the pointer through only there.</summary>
public sealed class TutorialCutout : Widget
{
    private static readonly Color Dark = Color.Black.WithAlpha(0.58f);

    private Area? _hole; // in pixels; null for none
    private float _corner, _softness;

    public TutorialCutout() => (Place, CatchesPointer) = (Place.Fill(), true);

    /// <param name="corner">At most half the shorter side.</param>
    public void SetHole(Area pixels, float corner, float softness)
    {
        (_hole, _softness) = (pixels, Math.Max(softness, 0.001f));
        _corner = Math.Min(corner, Math.Min(pixels.Width, pixels.Height) / 2);
        Repaint();
    }

    public void ClearHole()
    {
        _hole = null;
        Repaint();
    }

    /// <summary>The darkness catches it. The edge of the hole belongs to the hole.</summary>
    public bool Catches(Vector2 pixel) => _hole is not { } hole || DistanceTo(hole, pixel) > 0;

    protected override bool Hits(Vector2 local) => Catches(Rect.ToWorld(local));

    protected override void OnPaint(DrawList list)
    {
        if (_hole is not { } hole)
        {
            list.Box(Rect.Local, Dark);
            return;
        }

        var scale = Interface.Scale;
        list.Hole(Rect.Local, new(Rect.ToLocal(hole.Min), Rect.ToLocal(hole.Max)), _corner / scale, _softness / scale, Dark);
    }

    /// <summary>Negative inside.</summary>
    private float DistanceTo(Area hole, Vector2 point)
    {
        var way = Vector2.Abs(point - hole.Center) - hole.Size / 2 + new Vector2(_corner);
        return Vector2.Max(way, Vector2.Zero).Length() + Math.Min(Math.Max(way.X, way.Y), 0) - _corner;
    }
}
