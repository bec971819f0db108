/*
 * Casts rays straight down on the water layer and keeps the highest hit that has a WaterTrigger,
 * unless a second ray meets something higher.
 */
using Quillon.Physics;

namespace Korvane.Game.Core.WaterSystem;

/// <summary>Looks for water.</summary>
public static class WaterSurface
{
    private const float AboveBody = 2.5f, Deep = 14; // metres

    /// <summary>Below a point; null where the ground comes first.</summary>
    public static Vector3? FindBelow(PhysicsWorld physics, Vector3 from, float depth)
    {
        Span<Hit> hits = new Hit[16];
        var count = physics.RayAll(from, -Vector3.UnitY, hits, depth, new QueryFilter(LayerMask.Of(Layers.Water)) { Triggers = true });
        Vector3? surface = null;
        foreach (var hit in hits[..count])
        {
            // While surface is null the comparison is false, so the first water counts; later hits
            // replace it unless they are lower.
            if (hit.Collider.Object.Find<WaterTrigger>() is not null && !(surface?.Y > hit.Point.Y))
                surface = hit.Point;
        }

        return surface is { } water && !(physics.Ray(from, -Vector3.UnitY, out var ground, depth) && ground.Point.Y > water.Y) ? surface : null;
    }

    /// <summary>Straight ahead of somebody, at the whole metres between two distances.</summary>
    public static Vector3? FindAhead(PhysicsWorld physics, Transform body, Vector2 metres)
    {
        // Fractions are cut off: 1.5 to 4.8 tries 1, 2, 3 and 4.
        for (var distance = (int)metres.X; distance <= (int)metres.Y; distance++)
        {
            // Starts 2.5 above the body and looks 16.5 down, which reaches 14 below its position.
            if (FindBelow(physics, body.Position + Vector3.UnitY * AboveBody + body.Forward * distance, AboveBody + Deep) is { } water)
                return water;
        }

        return null;
    }
}
