using Quillon.Tweens;

namespace Korvane.Game.UI.GameViews;

/// <summary>How a screen comes and goes when its provider animates it.</summary>
public sealed record BaseViewData
{
    public Ease ShowScaleEase { get; init; } = Ease.OutCubic;
    public Ease HideScaleEase { get; init; } = Ease.InCubic;
    public float AnimationDuration { get; init; } = 0.3f;

    /// <summary>Size of the content while it is hidden. Close to 1 it seems to step forward; 0 lets it grow from a point.</summary>
    public float HiddenScale { get; init; } = 0.92f;

    /// <summary>How far from its place the content is while it is hidden, in canvas units. It slides in from there.</summary>
    public Vector2 HiddenOffset { get; init; }
}
