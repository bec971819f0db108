using Quillon.Interface;
using Quillon.Tweens;

namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>Shows and hides a widget with all that is in it. Whether it takes input changes at once, and its other tweens end.</summary>
public static class CanvasGroupExtensions
{
    internal const float UsualSeconds = 0.25f;

    public static void Display(this Widget group, bool show) => group.Display(show, show, show);

    public static void Display(this Widget group, bool show, bool interactable, bool blocksPointer)
    {
        Host.Current.Tweens.Kill(group);
        (group.Alpha, group.Interactable, group.BlocksPointer) = (show ? 1 : 0, interactable, blocksPointer);
    }

    public static void AnimationDisplay(
        this Widget group, bool show, float duration = UsualSeconds, Action? onComplete = null, Ease ease = Ease.Linear) =>
        group.AnimationDisplayTo(show, show ? 1 : 0, duration, onComplete, ease);

    public static void AnimationDisplayFrom(this Widget group, bool show, float startAlpha,
        float duration = UsualSeconds, Action? onComplete = null, Ease ease = Ease.Linear)
    {
        group.Alpha = startAlpha;
        group.AnimationDisplay(show, duration, onComplete, ease);
    }

    public static void AnimationDisplayTo(this Widget group, bool interactable, float targetAlpha,
        float duration = UsualSeconds, Action? onComplete = null, Ease ease = Ease.Linear)
    {
        Host.Current.Tweens.Kill(group);
        (group.Interactable, group.BlocksPointer) = (interactable, interactable);
        var fade = group.FadeTo(targetAlpha, duration).With(ease);
        if (onComplete is not null)
            fade.OnEnd(onComplete);
    }
}

/// <summary>For pictures that fade and leave what lies on them.</summary>
public static class ImageExtensions
{
    /// <summary>Fades its colour, which leaves its children alone.</summary>
    public static void DisplayWithAnimation(
        this Image image, bool show, float duration = CanvasGroupExtensions.UsualSeconds, Ease ease = Ease.Linear)
    {
        Host.Current.Tweens.Kill(image);
        image.CatchesPointer = show;
        image.TintTo(image.Tint.TopLeft.WithAlpha(show ? 1 : 0), duration).With(ease);
    }
}

/// <summary>For marks that are held at the edge of a map, and for windows that people drag.</summary>
public static class RectTransformExtensions
{
    private const float LeastLengthSquared = 1e-10f;

    /// <summary>Where a ray leaves the rectangle. Both points count from its lower left corner.</summary>
    public static Vector2 GetEdgeIntersectionPoint(this RectTransform rect, Vector2 localPoint, Vector2 direction)
    {
        if (direction.LengthSquared() < LeastLengthSquared)
            return localPoint;

        float Reach(int axis) => direction[axis] == 0
            ? float.PositiveInfinity
            : ((direction[axis] > 0 ? rect.Size[axis] : 0) - localPoint[axis]) / direction[axis];
        return localPoint + direction * Math.Min(Reach(0), Reach(1));
    }

    /// <summary>The lower and the left edge belong to it.</summary>
    public static bool IsPointInside(this RectTransform container, Vector2 screenPoint) => container.Contains(screenPoint);

    public static void RefreshNestedLayouts(this RectTransform root) => root.Widget.LayoutNow();

    public static int GetDepth(this Transform transform) => transform.Parent is { } parent ? parent.GetDepth() + 1 : 0;
}
