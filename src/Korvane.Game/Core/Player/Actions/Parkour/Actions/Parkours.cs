/*
 * Defines four ways to climb, each of which adds its own demands on the obstacle to the height and
 * distance check of BaseParkour. Getting up, climbing and grabbing keep the inherited end on top
 * of the obstacle. The vault replaces the end, the hump and the hold, because it leads to the
 * ground behind.
 */
using Korvane.Game.Core.Player.Actions.Parkour.Configs;
using AnimationState = Korvane.Game.Core.Player.States.ParkourState;

namespace Korvane.Game.Core.Player.Actions.Parkour.Actions;

/// <summary>Over something thin, on one hand.</summary>
public sealed class ParkourVault(IPlayer player, AnimationState animation, ParkourConfig config) : BaseParkour(player, animation, config)
{
    private const float ClearedByClip = 1.1f; // metres

    public override void UpdateIK() => HoldLeft();

    protected override bool CheckObstacleData(in ObstacleData obstacle) =>
        obstacle is { IsForwardLandingSpotAvailable: true, IsLowWall: true, IsThinBarrier: true } && base.CheckObstacleData(obstacle);

    protected override Vector3 FindEnd(in ObstacleData obstacle) => obstacle.ForwardLandingSpot;
    /// <summary>
    /// A wall of 1.5 m gives 1.5 - 1.1 = 0.4 m, and one of 0.6 m gives -0.5 m.
    /// </summary>
    protected override float FindHump(in ObstacleData obstacle) => obstacle.ObstacleHeight - ClearedByClip;
}

/// <summary>Onto something low.</summary>
public sealed class ParkourGetUp(IPlayer player, AnimationState animation, ParkourConfig config) : BaseParkour(player, animation, config)
{
    /// <summary>
    /// Depth doesn't matter here, so a thin wall without room behind it can still be got onto.
    /// </summary>
    protected override bool CheckObstacleData(in ObstacleData obstacle) =>
        obstacle is { IsTopLandingSpotAvailable: true, IsLowWall: true } && base.CheckObstacleData(obstacle);
}

/// <summary>Up a wall.</summary>
public sealed class ParkourClimbUp(IPlayer player, AnimationState animation, ParkourConfig config) : BaseParkour(player, animation, config)
{
    protected override bool CheckObstacleData(in ObstacleData obstacle) =>
        obstacle is { IsTopLandingSpotAvailable: true, IsHighWall: true } && base.CheckObstacleData(obstacle);
}

/// <summary>Catches an edge out of the air.</summary>
public sealed class ParkourGrab(IPlayer player, AnimationState animation, ParkourConfig config) : BaseParkour(player, animation, config)
{
    /// <summary>
    /// Takes low and high walls alike; the bounds of its config do the sorting.
    /// </summary>
    protected override bool CheckObstacleData(in ObstacleData obstacle) =>
        obstacle.IsTopLandingSpotAvailable && base.CheckObstacleData(obstacle);
}
