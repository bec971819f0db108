using Quillon.Assets;

namespace Korvane.Game.Infrastructure.Curtain;

public sealed record CurtainServiceConfig
{
    /// <summary>Seconds that callers wait, so that no scene changes in sight.</summary>
    public float Delay { get; init; } = 0.2f;

    public IReadOnlyList<string> HintKeys { get; init; } = [];
    public float HintSwitchInterval { get; init; } = 5;

    /// <summary>The first picture, kept ready.</summary>
    public AssetReference DefaultBackground { get; init; }

    public IReadOnlyList<AssetReference> Backgrounds { get; init; } = [];
    public float BackgroundSwitchInterval { get; init; } = 5;
    public float BackgroundFadeDuration { get; init; } = 1;

    /// <summary>How the bar moves until somebody reports real progress.</summary>
    public IReadOnlyList<CurtainProgressPoint> ProgressPoints { get; init; } = [new(0.5f, 2), new(0.9f, 10)];

    /// <summary>Seconds in which the bar follows a report.</summary>
    public float ProgressCatchUpDuration { get; init; } = 0.35f;

    public float FadeDuration { get; init; } = 0.25f;
}
