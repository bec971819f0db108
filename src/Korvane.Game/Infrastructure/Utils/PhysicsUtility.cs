/*
 * Casts a ray through the physics world that the current host holds, looked up anew on each call.
 */
using Quillon.Physics;

namespace Korvane.Game.Infrastructure.Utils;

public static class PhysicsUtility
{
    /// <summary>For code that holds no world.</summary>
    public static bool Raycast(Vector3 origin, Vector3 direction, out Hit hit, float maxDistance, in QueryFilter filter = default) =>
        Host.Current.Get<PhysicsWorld>().Ray(origin, direction, out hit, maxDistance, filter);
}
