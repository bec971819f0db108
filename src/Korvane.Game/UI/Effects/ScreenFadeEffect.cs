using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.Effects;

/// <summary>A colour that comes over the whole picture and goes again.</summary>
public sealed class ScreenFadeEffect : Panel, IUIEffect
{
    private Tween _fader;

    public ScreenFadeEffect() => (Place, Alpha, BlocksPointer) = (Place.Fill(), 0, false);

    /// <summary>At once, with its opacity.</summary>
    public void SetColor(Color color)
    {
        Surface = new Surface { Fill = color.WithAlpha(1) };
        Alpha = color.A;
    }

    public void FadeIn(float duration) => Fade(1, duration);

    public void FadeOut(float duration) => Fade(0, duration);

    public void Fade(float target, float duration)
    {
        KillFader();
        _fader = Start(Alpha, target, duration);
    }

    /// <summary>From nothing to the opacity it has now, and back to nothing.</summary>
    public void Blink(float duration)
    {
        KillFader();
        var peak = Alpha;
        Alpha = 0;
        _fader = Start(0, peak, duration / 2).OnEnd(() => _fader = Start(peak, 0, duration / 2));
    }

    public void KillFader() => _fader.Kill();

    private Tween Start(float from, float to, float seconds) =>
        Host.Tweens.Value(from, to, seconds, alpha => Alpha = alpha).BoundTo(Object);
}
