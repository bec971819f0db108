namespace Korvane.Game.Core.Player;

/// <summary>How people go into water and come out of it, in metres and seconds. Depths are of the feet.</summary>
public sealed record SwimmingServiceConfig
{
    /// <summary>Of a swimmer. Less than <see cref="WalkDeep"/>, or nobody could wade ashore.</summary>
    public float SwimDeep { get; init; } = 1.25f;

    /// <summary>Of somebody who floats without moving.</summary>
    public float RagdollDeep { get; init; } = 0.3f;

    /// <summary>From here on one swims.</summary>
    public float WalkDeep { get; init; } = 1.4f;

    /// <summary>Between these two the camera rises.</summary>
    public float CameraOffsetChangeDeepStart { get; init; } = 0.9f;

    public float CameraOffsetChangeDeepStop { get; init; } = 1.2f;

    /// <summary>Of the camera's target above the feet of a swimmer.</summary>
    public float SwimmingCameraTargetOffset { get; init; } = 2;

    /// <summary>Who falls into water faster than this goes under first.</summary>
    public float SpeedForDive { get; init; } = 6;

    public float SurfacingTime { get; init; } = 1;
    public float DiveDeep { get; init; } = 1;
    public float RagdollSurfaceTime { get; init; } = 1.5f;
    public float WaveAmplitude { get; init; } = 0.05f;

    /// <summary>Radians a second.</summary>
    public float WaveSpeed { get; init; } = 2;
}
