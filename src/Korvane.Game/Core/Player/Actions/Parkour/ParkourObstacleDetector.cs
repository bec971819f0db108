/*
 * Probes the world ahead of the player with a chain of casts, each placed by what an earlier one
 * hit. A capsule swept forward finds the wall, a sphere dropped from above finds its top, a sweep
 * upward checks the way there, and a sphere sent back from beyond finds the rear side. A probe
 * that fails ends the chain, and the caller gets what was gathered up to then. Nothing is
 * remembered between calls but the body sizes.
 */
using Korvane.Game.Infrastructure.Extensions;
using Quillon.Physics;

namespace Korvane.Game.Core.Player.Actions.Parkour;

/// <summary>Measures one obstacle when asked: how high, how deep, and whether there is room on it or behind it.</summary>
public sealed class ParkourObstacleDetector(ParkourObstacleDetectorConfig config, IPlayer player, PhysicsWorld world)
{
    /// <summary>
    /// Read once at construction, so a later change of the controller's size does not reach the
    /// probes.
    /// </summary>
    private readonly float _radius = player.Controller.Radius;
    private readonly float _castRadius = player.Controller.Radius * config.OverlapRadiusPercent;
    private readonly float _height = player.Controller.Height;

    /// <summary>
    /// The probes start at or near the player's own body, which has to be left out or it could be
    /// taken for the obstacle.
    /// </summary>
    private QueryFilter Filter => new(config.DetectableLayers) { Ignore = player.Transform.Object };

    /// <summary>False when nothing stands ahead. Otherwise the data tell as much as could be found out.</summary>
    public bool TryDetectObstacle(out ObstacleData obstacle)
    {
        var (feet, forward) = (player.Position, player.Forward);
        obstacle = default;
        if (!world.CapsuleCast(feet.AddY(_radius + config.BottomOffset), feet.AddY(_height - _radius + config.TopOffset),
            _castRadius, forward, out var hit, config.RaycastMaxDistance, Filter))
            return false;

        // Until a top is found the height stands at the limit, 3 m by default, and neither wall
        // flag is set, since only Classify sets them.
        obstacle = new ObstacleData
        {
            HitPoint = hit.Point,
            HitNormal = hit.Normal,
            HitDistance = (hit.Point - feet).X0Z().Length(),
            StartPosition = (hit.Point - forward * _radius) with { Y = feet.Y },
            ObstacleHeight = config.HighWallMaxHeight,
        };
        var before = hit.Point - forward * _radius;
        if (!TryFindTop(hit.Point, forward, out var top))
            return true;

        // The sweep rises to standing height at least. With radius 0.3, height 1.8, a hit at 0.5
        // and a top at 1.0, it ends at max(1.3, 2.0) = 2.0.
        var above = before with { Y = Math.Max(top.Y + _radius, before.Y + _height - _radius) };
        if (!IsFree(before, above))
            return true;

        obstacle = Classify(obstacle with { TopEdgePosition = top, ObstacleHeight = top.Y - feet.Y });
        if (TryFindBack(top, forward, out var back))
            obstacle = LookBehind(obstacle, before with { Y = top.Y + _radius }, back, forward);
        return true;
    }

    /// <summary>No ceiling, pane or grille is in the way from one place to the other.</summary>
    private bool IsFree(Vector3 from, Vector3 to) => !world.SphereCast(from, _castRadius, Vector3.Normalize(to - from), out _, Vector3.Distance(from, to), Filter);

    private bool TryFindTop(Vector3 wall, Vector3 forward, out Vector3 top)
    {
        // The drop is measured from the hit point, not from the feet, so a top can turn out higher
        // than the limit; Classify then leaves it without a flag.
        var above = wall.AddY(config.HighWallMaxHeight + _radius) + forward * config.TopDownCheckForwardOffset;
        var isFound = world.SphereCast(above, _castRadius, -Vector3.UnitY, out var hit, config.HighWallMaxHeight + _radius, Filter);
        top = hit.Point;
        return isFound && top.Y >= wall.Y;
    }

    private bool TryFindBack(Vector3 top, Vector3 forward, out Vector3 back)
    {
        var beyond = top.AddY(-config.BackwardDownCheckOffset) + forward * config.BackwardCheckOffset;
        var isFound = world.SphereCast(beyond, _castRadius, -forward, out var hit, config.BackwardRaycastMaxDistance, Filter);
        back = hit.Point;
        return isFound;
    }

    private ObstacleData Classify(in ObstacleData obstacle)
    {
        // By default 0.3 m gets no flag, 1.5 m is still a low wall, 1.6 m is a high one and 3.1 m
        // gets none again.
        if (obstacle.ObstacleHeight < config.MinObstacleHeight || obstacle.ObstacleHeight > config.HighWallMaxHeight)
            return obstacle;

        var isLow = obstacle.ObstacleHeight <= config.LowWallMaxHeight;
        return obstacle with
        {
            IsLowWall = isLow,
            IsHighWall = !isLow,
            IsTopLandingSpotAvailable = HasRoom(obstacle.TopEdgePosition),
        };
    }

    /// <param name="over">Before the obstacle, as high as one vaults it.</param>
    private ObstacleData LookBehind(in ObstacleData obstacle, Vector3 over, Vector3 back, Vector3 forward)
    {
        // Front to back on the level, heights ignored: 0.3 m passes the default limit of 0.35,
        // while 0.4 m is only recorded.
        var depth = (back - obstacle.HitPoint).X0Z().Length();
        if (depth > config.MaxVaultDepth)
            return obstacle with { ObstacleDepth = depth };

        // The height comes from the feet before the obstacle, as no probe looks for the ground
        // behind it.
        var spot = (back + forward * (_radius + config.LandOffset.Z)) with { Y = obstacle.StartPosition.Y + config.LandOffset.Y };
        return obstacle with
        {
            ObstacleDepth = depth,
            IsThinBarrier = true,
            ForwardLandingSpot = spot,
            IsForwardLandingSpotAvailable = HasRoom(spot) && IsFree(over, spot with { Y = over.Y }),
        };
    }

    private bool HasRoom(Vector3 feet) => world.HasRoom(feet.AddY(_radius), feet.AddY(_height - _radius), _castRadius, Filter);
}
