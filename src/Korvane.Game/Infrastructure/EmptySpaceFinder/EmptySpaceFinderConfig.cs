using Korvane.Game.Core.Player;

namespace Korvane.Game.Infrastructure.EmptySpaceFinder;

/// <summary>Metres, like the sizes below.</summary>
public readonly record struct SpiralPassData(int MaxSteps, float StepLength);

public sealed record EmptySpaceFinderConfig
{
    public Vector3 DefaultZoneSize { get; init; } = new(5, 1, 5);
    public Vector3 ZoneSizeIncreaseStep { get; init; } = new(4, 4, 4);
    public float MaxDistanceToNavMesh { get; init; } = 10;
    public SpiralPassData SpiralPass { get; init; } = new(400, 1);

    /// <summary>Of somebody whose own size is not known.</summary>
    public PlayerColliderData PlayerColliderData { get; init; } = new(0.24f, 2, 0.08f);
}
