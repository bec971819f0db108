using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Effects;

public sealed class DamageIndicator : OneShotEffect, IDamageIndicator
{
    private const float Radius = 190, Thickness = 26, HalfWidth = 17; // the last in degrees

    private float _direction; // degrees to where the blow came from

    public DamageIndicator()
    {
        (Place, Width, Height, Alpha) = (Place.Center(), Radius * 2, Radius * 2, 0);
        BlocksPointer = false;
    }

    public void Show(Vector3 direction, float cameraYaw, float duration)
    {
        _direction = float.RadiansToDegrees(MathF.Atan2(-direction.X, -direction.Z));
        UpdateRotation(cameraYaw);
        Host.Tweens.Value(Alpha, 1, duration, SetAlpha).BoundTo(Object).OnEnd(() =>
            Host.Tweens.Value(1, 0, duration, SetAlpha).BoundTo(Object).OnEnd(Finish));
    }

    public void UpdateRotation(float cameraYaw) => Rect.LocalEuler = new Vector3(0, 0, cameraYaw - _direction);

    /// <summary>
    /// A crescent at the top; turning the whole widget moves it around the middle of the screen. A dark rim keeps it visible on red roofs.
    /// </summary>
    protected override void OnPaint(DrawList list)
    {
        var center = Rect.Local.Center;
        list.Arc(center, Radius + 3, Thickness * 0.75f, -HalfWidth - 1, HalfWidth + 1, Color.Black.WithAlpha(0.3f));
        for (var i = 0; i < 4; i++)
        {
            var share = 1 - i / 4f;
            list.Arc(center, Radius - i * 5, Thickness * share * 0.5f, -HalfWidth * share, HalfWidth * share, Palette.Bad.WithAlpha(0.7f + 0.1f * i));
        }
    }

    private void SetAlpha(float alpha) => Alpha = alpha;
}
