namespace Korvane.Game.Infrastructure.LoaderView;

public sealed record LoaderViewServiceConfig
{
    /// <summary>Seconds after which an answer is no longer expected.</summary>
    public float AutoDisableTime { get; init; } = 10;

    public float FadeDuration { get; init; } = 0.25f;
}
