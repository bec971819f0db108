namespace Korvane.Game.Core.Player.Actions.Parkour;

/// <summary>What stands in front of the player. Heights are above the feet, distances over the ground.</summary>
public readonly record struct ObstacleData
{
    public Vector3 HitPoint { get; init; }
    public Vector3 HitNormal { get; init; }
    public float HitDistance { get; init; }

    /// <summary>Where the player stands to begin.</summary>
    public Vector3 StartPosition { get; init; }

    public float ObstacleHeight { get; init; }
    public float ObstacleDepth { get; init; }
    public Vector3 TopEdgePosition { get; init; }
    public bool IsThinBarrier { get; init; }
    public bool IsLowWall { get; init; }
    public bool IsHighWall { get; init; }

    /// <summary>There is room to stand on top, at <see cref="TopEdgePosition"/>.</summary>
    public bool IsTopLandingSpotAvailable { get; init; }

    /// <summary>There is room to stand behind.</summary>
    public bool IsForwardLandingSpotAvailable { get; init; }

    public Vector3 ForwardLandingSpot { get; init; }
}
