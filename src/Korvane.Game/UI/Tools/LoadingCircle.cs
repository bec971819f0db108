using Quillon.Interface;
using Quillon.Interface.Drawing;

namespace Korvane.Game.UI.Tools;

/// <summary>Something is going on and nobody knows how long. It turns while the game is paused too.</summary>
public sealed class LoadingCircle : Widget
{
    private const float FullTurn = 360, ArcLength = 90, Thickness = 3;

    private float _angle;

    public LoadingCircle(float size = 28) => (Width, Height) = (size, size);

    /// <summary>Seconds of one turn.</summary>
    public float RotateDuration { get; init; } = 1.2f;

    public bool IsClockWiseRotate { get; init; } = true;
    public bool PlayOnStart { get; init; } = true;

    /// <summary>Until it leaves the screen.</summary>
    public void Play() => Animate();

    /// <summary>Takes its whole object away.</summary>
    public new void Destroy() => Object.Destroy();

    protected override void OnEnabled()
    {
        if (PlayOnStart)
            Play();
    }

    protected override bool OnAnimate(float delta)
    {
        Set(ref _angle, (_angle + (IsClockWiseRotate ? FullTurn : -FullTurn) * delta / RotateDuration) % FullTurn);
        return true;
    }

    protected override void OnPaint(DrawList list)
    {
        list.Arc(Rect.Local.Center, Rect.Size.X / 2, Thickness, 0, FullTurn, Theme.Track);
        list.Arc(Rect.Local.Center, Rect.Size.X / 2, Thickness, _angle, _angle + ArcLength, Theme.Accent);
    }
}
