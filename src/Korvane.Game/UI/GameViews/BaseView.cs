using Korvane.Game.UI.Design;
using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.UI.GameViews;

/// <summary>
/// A screen: its widgets, events for what the player does, and methods that show values. Its provider decides when it is
/// seen; what it needs besides comes through a method called Construct.
/// </summary>
public class BaseView : Canvas
{
    private Vector2? _contentPlace; // where it stands while it is seen; null before the first animation

    /// <summary>The part that grows and shrinks when the screen is animated.</summary>
    protected Widget? Content { get; init; }

    protected BaseViewData Data { get; init; } = new();

    /// <summary>It is in use, though maybe hidden behind a full-screen one.</summary>
    public bool IsActive { get; private set; }

    /// <summary>What was last asked for, even while the animation still runs.</summary>
    public bool IsVisible { get; private set; }

    public virtual void SetVisible(bool isVisible)
    {
        Turn(isVisible);
        Host.Tweens.Kill(this);
        (Interactable, BlocksPointer, Alpha) = (isVisible, isVisible, isVisible ? 1 : 0);
        Enabled = isVisible;
        if (isVisible && Content is not null && _contentPlace is { } place) // it may have left with an animation
        {
            StopContent(Content);
            (Content.Transform.LocalScale, Content.Rect.AnchoredPosition) = (Vector3.One, place);
        }
    }

    public virtual void SetVisibleAnimated(bool isVisible, Action? onComplete = null)
    {
        Turn(isVisible);
        Enabled = true; // also when hiding, or nobody sees it go
        if (Content is not null)
            Animate(Content, isVisible);

        if (isVisible && Alpha == 1)
            Alpha = 0; // a new view is opaque
        this.Display(isVisible, Data.AnimationDuration).With(Ease.Linear).OnEnd(() =>
        {
            SetVisible(isVisible);
            onComplete?.Invoke();
        });
    }

    private void Turn(bool isVisible)
    {
        if (isVisible != IsVisible && Content is Window)
            Window.PlaySound(Host, isVisible);
        IsVisible = isVisible;
    }

    private void Animate(Widget content, bool isVisible)
    {
        var (scale, ease) = isVisible ? (1, Data.ShowScaleEase) : (Data.HiddenScale, Data.HideScaleEase);
        StopContent(content);
        _contentPlace ??= content.Rect.AnchoredPosition;
        if (isVisible)
        {
            content.Transform.LocalScale = new Vector3(Data.HiddenScale);
            content.Rect.AnchoredPosition = _contentPlace.Value + Data.HiddenOffset;
        }

        content.Transform.ScaleTo(scale, Data.AnimationDuration).Unscaled().With(ease);
        content.SlideTo(_contentPlace.Value + (isVisible ? default : Data.HiddenOffset), Data.AnimationDuration).With(ease);
    }

    private void StopContent(Widget content)
    {
        Host.Tweens.Kill(content.Transform);
        Host.Tweens.Kill(content);
    }

    public void SetSortingOrder(int sortingOrder) => Order = sortingOrder;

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
