namespace Korvane.Game.UI.Effects;

public sealed record DamageIndicatorConfig
{
    /// <summary>Seconds of the way in, and again of the way out.</summary>
    public float Duration { get; init; } = 0.5f;

    /// <summary>How many resting marks are kept for the next blows.</summary>
    public int MaxSize { get; init; } = 10;
}
