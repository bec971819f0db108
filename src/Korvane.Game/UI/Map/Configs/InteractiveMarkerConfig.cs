namespace Korvane.Game.UI.Map.Configs;

/// <summary>What a sign does that somebody looks at or presses.</summary>
public sealed record InteractiveMarkerConfig
{
    /// <summary>The chosen one is so many times as large as others.</summary>
    public float MaxScaleView { get; init; } = 1.7f;

    /// <summary>Seconds until it is.</summary>
    public float ZoomInDuration { get; init; } = 0.2f;

    public float ZoomOutDuration { get; init; } = 0.1f;

    /// <summary>Pixels between the two presses of a double click, and seconds. A calm one is no choice of two places.</summary>
    public float DistanceBetweenClick { get; init; } = 30;

    public float DoubleClickThreshold { get; init; } = 0.7f;
}
