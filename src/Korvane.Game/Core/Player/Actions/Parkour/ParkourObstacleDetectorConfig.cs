namespace Korvane.Game.Core.Player.Actions.Parkour;

/// <summary>How obstacles are measured, in metres.</summary>
public sealed record ParkourObstacleDetectorConfig
{
    public LayerMask DetectableLayers { get; init; } = LayerMask.World;

    /// <summary>How far ahead an obstacle may be.</summary>
    public float RaycastMaxDistance { get; init; } = 1.2f;

    /// <summary>Lift the two ends of the capsule that looks ahead.</summary>
    public float BottomOffset { get; init; } = 0.1f;

    public float TopOffset { get; init; } = 0.1f;

    /// <summary>How far above the ground (y) and past the obstacle (z) one lands behind it.</summary>
    public Vector3 LandOffset { get; init; } = new(0, 0.1f, 0.1f);

    /// <summary>How deep an obstacle is, is felt from behind: from so far beyond the edge, so far back and so far below.</summary>
    public float BackwardCheckOffset { get; init; } = 0.7f;

    public float BackwardRaycastMaxDistance { get; init; } = 0.7f;
    public float BackwardDownCheckOffset { get; init; } = 0.1f;
    public float TopDownCheckForwardOffset { get; init; } = 0.05f;

    /// <summary>Share of the player's radius that has to fit.</summary>
    public float OverlapRadiusPercent { get; init; } = 0.95f;

    /// <summary>Lower things are walked up.</summary>
    public float MinObstacleHeight { get; init; } = 0.35f;

    public float LowWallMaxHeight { get; init; } = 1.5f;
    public float HighWallMaxHeight { get; init; } = 3;

    /// <summary>Whoever vaults comes down behind an obstacle that is not deeper.</summary>
    public float MaxVaultDepth { get; init; } = 0.35f;
}
