namespace Korvane.Game.UI.Map.PathService;

public sealed record MapPathServiceConfig
{
    /// <summary>Metres on the map within which the player is there.</summary>
    public float DistanceToArriving { get; init; } = 10;

    /// <summary>Metres above or below that still count as the goal's level.</summary>
    public float ArrivalHeightTolerance { get; init; } = 5;

    /// <summary>Seconds between two looks at where the player is.</summary>
    public float TrackPlayerPositionFrequency { get; init; } = 0.5f;
}
