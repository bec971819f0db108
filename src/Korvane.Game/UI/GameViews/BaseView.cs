using System.Numerics;
using Quillon;
using Quillon.Interface;

namespace Korvane.Game.UI.GameViews;

/// <summary>
/// A screen: its widgets, events for what the player does, and methods that show values. Its provider decides when it is
/// seen; what it needs besides comes through a method called Construct.
/// </summary>
public class BaseView : Canvas
{
    /// <summary>The part that grows and shrinks when the screen is animated.</summary>
    protected Widget? Content { get; init; }

    protected BaseViewData Data { get; init; } = new();

    /// <summary>It is in use, though maybe hidden behind a full-screen one.</summary>
    public bool IsActive { get; private set; }

    /// <summary>What was last asked for, even while the animation still runs.</summary>
    public bool IsVisible { get; private set; }

    public virtual void SetVisible(bool isVisible)
    {
        IsVisible = isVisible;
        Host.Tweens.Kill(this);
        (Interactable, BlocksPointer, Alpha) = (isVisible, isVisible, isVisible ? 1 : 0);
        Enabled = isVisible;
    }

    public virtual void SetVisibleAnimated(bool isVisible, Action? onComplete = null)
    {
        IsVisible = isVisible;
        Enabled = true; // also when hiding, or nobody sees it go
        Host.Tweens.Kill(this);
        if (Content is { } content)
        {
            var (from, to) = isVisible ? (Data.HiddenScale, 1f) : (1f, Data.HiddenScale);
            Host.Tweens.Kill(content.Transform);
            content.Transform.LocalScale = new Vector3(from);
            content.Transform.ScaleTo(to, Data.AnimationDuration).Unscaled()
                .With(isVisible ? Data.ShowScaleEase : Data.HideScaleEase);
        }

        this.Display(isVisible, Data.AnimationDuration).OnEnd(() =>
        {
            SetVisible(isVisible);
            onComplete?.Invoke();
        });
    }

    /// <summary>Ends a running animation now, as if it had played to the end.</summary>
    public void FinishAnimation() => Host.Tweens.Kill(this, complete: true);

    public virtual void Activate()
    {
        IsActive = true;
        Object.Active = true;
    }

    public virtual void Deactivate()
    {
        IsActive = false;
        Object.Active = false;
    }
}
