using Quillon.Interface;

namespace Korvane.Game.UI.Effects;

/// <summary>Plays once and says when it can be used again.</summary>
public abstract class OneShotEffect : Widget, IOneShotEffect
{
    public event Action<IOneShotEffect>? Finished;

    public RectTransform RectTransform => Rect;

    protected virtual void Finish() => Finished?.Invoke(this);
}
