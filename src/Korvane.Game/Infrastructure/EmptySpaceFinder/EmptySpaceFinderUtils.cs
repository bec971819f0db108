using System.Numerics;
using Quillon;
using Quillon.Physics;

namespace Korvane.Game.Infrastructure.EmptySpaceFinder;

/// <summary>Is there room? Excluded objects and all that belongs to them are never in the way.</summary>
public static class EmptySpaceFinderUtils
{
    /// <summary>Sight ends a little before the goal, which may itself be solid.</summary>
    private const float ShareOfRay = 0.85f;

    /// <summary>The two points are the centres of the round ends.</summary>
    public static bool CapsuleCheck(this PhysicsWorld world, Vector3 bottom, Vector3 top, float radius,
        IReadOnlyList<GameObject>? exclusions = null) =>
        world.HasRoom(bottom, top, radius, new QueryFilter { IgnoreAll = exclusions });

    public static bool RaycastCheck(this PhysicsWorld world, Vector3 origin, Vector3 target,
        IReadOnlyList<GameObject>? exclusions = null) =>
        !world.IsBlocked(origin, Vector3.Lerp(origin, target, ShareOfRay), new QueryFilter { IgnoreAll = exclusions });
}
