namespace Korvane.Game.Core.Player.Actions.ObstacleDetector;

/// <summary>What stands in front of the local player, by height.</summary>
public interface IObstacleDetectionService : ILocalSystem
{
    void Start();
    void Stop();
    bool HasBodyRaysHitAtLeastHalf();
    bool HasHipsRaysHitAtLeastHalf();
    bool HasKneesRaysHitAtLeastHalf();

    /// <summary>Where the wall ahead looks on average, along the ground; zero without one, and where a side is free to get past.</summary>
    Vector3 Facing { get; }
}
