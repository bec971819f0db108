using Quillon.Physics;

namespace Korvane.Game.Infrastructure.GroundRaycast;

/// <summary>
/// Finds the ground, mostly below a place whose height nobody knows. Seen from the sky that is the topmost surface: a
/// bridge or a roof, not the road beneath.
/// </summary>
public sealed class GroundRaycastService(PhysicsWorld world)
{
    private const float SkyOriginHeight = 1000;

    public static LayerMask DefaultGroundMask => LayerMask.Ground;

    public bool TryGetGround(Vector3 origin, Vector3 direction, float maxDistance, in QueryFilter filter, out Hit hit) =>
        world.Ray(origin, direction, out hit, maxDistance, filter);

    public bool TryGetGroundFromSky(Vector3 position, in QueryFilter filter, out Hit hit) =>
        world.Ray(position with { Y = SkyOriginHeight }, -Vector3.UnitY, out hit, filter: filter);

    public bool TryGetGroundFromSky(Vector3 position, out Hit hit) =>
        TryGetGroundFromSky(position, DefaultGroundMask, out hit);

    /// <summary>Without ground the position stays as it was.</summary>
    public bool TryGetGroundFromSky(Vector3 position, in QueryFilter filter, out Vector3 groundPosition)
    {
        var isFound = TryGetGroundFromSky(position, filter, out Hit hit);
        groundPosition = isFound ? hit.Point : position;
        return isFound;
    }

    public bool TryGetGroundFromSky(Vector3 position, out Vector3 groundPosition) =>
        TryGetGroundFromSky(position, DefaultGroundMask, out groundPosition);
}
