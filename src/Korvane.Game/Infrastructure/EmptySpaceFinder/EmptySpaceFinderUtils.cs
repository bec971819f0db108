using Quillon.Physics;

namespace Korvane.Game.Infrastructure.EmptySpaceFinder;

/// <summary>Is there room? Excluded objects and all that belongs to them are never in the way.</summary>
public static class EmptySpaceFinderUtils
{
    /// <summary>Sight ends a little before the goal, which may itself be solid.</summary>
    private const float ShareOfRay = 0.85f;

    /// <summary>The two points are the centres of the round ends.</summary>
    public static bool CapsuleCheck(this PhysicsWorld world, Vector3 bottom, Vector3 top, float radius,
        IReadOnlyList<GameObject>? exclusions = null, in QueryFilter filter = default) =>
        world.HasRoom(bottom, top, radius, filter with { IgnoreAll = exclusions });

    public static bool SphereCheck(this PhysicsWorld world, Vector3 center, float radius, IReadOnlyList<GameObject>? exclusions = null)
    {
        Collider first = null!;
        return world.OverlapSphere(center, radius, new(ref first), new QueryFilter { IgnoreAll = exclusions }) == 0;
    }

    public static bool BoxCheck(this PhysicsWorld world, Vector3 center, Vector3 halfExtents,
        IReadOnlyList<GameObject>? exclusions = null, Quaternion? orientation = null, in QueryFilter filter = default)
    {
        Collider first = null!;
        return world.OverlapBox(
            center, halfExtents * 2, orientation ?? Quaternion.Identity, new(ref first), filter with { IgnoreAll = exclusions }) == 0;
    }

    public static bool RaycastCheck(this PhysicsWorld world, Vector3 origin, Vector3 target,
        IReadOnlyList<GameObject>? exclusions = null, in QueryFilter filter = default) =>
        !world.IsBlocked(origin, Vector3.Lerp(origin, target, ShareOfRay), filter with { IgnoreAll = exclusions });
}
