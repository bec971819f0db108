namespace Korvane.Game.Core.Player.Actions.ObstacleDetector;

/// <summary>Where a walking player feels for walls.</summary>
public sealed record ObstacleDetectorConfig
{
    public LayerMask DetectableLayers { get; init; } = LayerMask.World;

    /// <summary>No angle, in spite of its name: a surface whose normal has a greater y is ground and ends its row.</summary>
    public float MaxSlopeAngle { get; init; } = 15;

    public RaycastData BodyRaycastData { get; init; } = new(YOffset: 1.3f);
    public RaycastData HipsRaycastData { get; init; } = new(YOffset: 0.9f);
    public RaycastData KneesRaycastData { get; init; } = new(YOffset: 0.36f); // lower things are steps

    /// <summary>Some rays side by side, in metres.</summary>
    /// <param name="YOffset">Above the feet.</param>
    /// <param name="Step">From one ray to the next.</param>
    public readonly record struct RaycastData(float YOffset, int Count = 3, float Step = 0.15f, float Distance = 0.3f);
}
