namespace Korvane.Game.Infrastructure.Camera.PostFX.ExposureEffect;

public sealed record ExposureEffectConfig
{
    /// <summary>Seconds between two looks at the sun.</summary>
    public float MaxCastTime { get; init; } = 1;

    /// <summary>Metres within which things count.</summary>
    public float MaxCastDistance { get; init; } = 30;

    /// <summary>Metres above the player's feet.</summary>
    public float CastYOffset { get; init; } = 1;

    /// <summary>Percent of contrast in a second.</summary>
    public float PostExposureSpeed { get; init; } = 1;

    /// <summary>Sine of the height below which the sun is too low to dazzle anybody.</summary>
    public float MaxSunAngle { get; init; } = 0.2f;

    /// <summary>Metres from corner to corner. Smaller things don't count.</summary>
    public float MinMeshSize { get; init; } = 15;
}

/// <summary>The picture has more contrast from now on, or no longer.</summary>
public readonly record struct ExposureEffectMessage(bool EnablePostProcess);
