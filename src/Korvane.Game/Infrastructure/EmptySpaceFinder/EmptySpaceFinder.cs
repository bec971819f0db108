using Korvane.Game.Core.Player;
using Korvane.Game.Infrastructure.ConfigService;
using Quillon.Physics;

namespace Korvane.Game.Infrastructure.EmptySpaceFinder;

/// <summary>Finds room for a person near a place, such as beside a car whose doors are all blocked.</summary>
public sealed class EmptySpaceFinder(
    GameConfig<EmptySpaceFinderConfig> config, LocalNavMeshBuilder.LocalNavMeshBuilder ground, PhysicsWorld world)
{
    private static readonly Vector3[] Directions = [Vector3.UnitX, -Vector3.UnitZ, -Vector3.UnitX, Vector3.UnitZ];

    /// <summary>Goes outward in a square spiral.</summary>
    /// <param name="size">Where to look first; it grows when there is no room.</param>
    /// <param name="exclusions">Objects that are never in the way.</param>
    /// <returns>Zero when there is no room.</returns>
    public Vector3 SpiralPass(Vector3 center, PlayerColliderData collider, Vector3 size = default,
        IReadOnlyList<GameObject>? exclusions = null)
    {
        if (collider.Radius <= 0 || collider.Height <= 0)
            collider = config.Value.PlayerColliderData;
        if (size == default)
            size = config.Value.DefaultZoneSize;

        ground.UpdateNavMesh(center, size);
        var (place, direction, run, left) = (center, 0, 1, 1);
        for (var step = 1; step < config.Value.SpiralPass.MaxSteps; step++)
        {
            if (ground.Sample(place, config.Value.MaxDistanceToNavMesh, out var point) && IsFree(point, collider, exclusions))
                return point;

            if (step == StepsIn(size))
            {
                size += config.Value.ZoneSizeIncreaseStep;
                ground.UpdateNavMesh(center, size);
            }

            place += Directions[direction] * config.Value.SpiralPass.StepLength;
            if (--left > 0)
                continue;

            direction = (direction + 1) % Directions.Length;
            run += direction % 2 == 0 ? 1 : 0; // two runs of each length
            left = run;
        }

        return Vector3.Zero;
    }

    /// <summary>After so many steps the spiral has covered the zone.</summary>
    private static int StepsIn(Vector3 size)
    {
        var side = (int)Math.Max(size.X, size.Z) | 1;
        return side * side;
    }

    private bool IsFree(Vector3 feet, PlayerColliderData collider, IReadOnlyList<GameObject>? exclusions) =>
        world.CapsuleCheck(feet + Vector3.UnitY * collider.Radius, feet + Vector3.UnitY * (collider.Height - collider.Radius),
            collider.Radius, exclusions);
}
