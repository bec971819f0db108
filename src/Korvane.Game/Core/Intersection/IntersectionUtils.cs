/*
 * Looks for a point where a box overlaps none of its neighbours. TryGetEmptyPoint places the box
 * at one point after another, IsIntersecting turns it into world space and compares it with the
 * near boxes, and AreOBBsIntersecting decides by the separating axis theorem. The near boxes have
 * to be in world space already, while the tested box is given in its object's own space. Nothing
 * is kept between calls.
 */
using Korvane.Game.Core.Data;
using Quillon.Maths;

namespace Korvane.Game.Core.Intersection;

/// <summary>Finds room for boxes among other boxes, without physics.</summary>
public static class IntersectionUtils
{
    private const int MaxVerticalSteps = 8;
    private const float MinVerticalStep = 1;

    /// <summary>
    /// The first point where the box is free. When all are taken, the same points one box higher are tried, and so on.
    /// </summary>
    public static bool TryGetEmptyPoint(IReadOnlyList<BoxBoundsData> near, BoxBoundsData vehicleLocalBounds,
        IReadOnlyList<PointData> points, out PointData emptyPoint, IReadOnlyCollection<PointData>? reservedPoints = null)
    {
        // At least 1, so that a flat box still moves up. A box 1.5 high is tried at 0, 1.5, 3 and
        // so on up to 10.5.
        var step = Math.Max(vehicleLocalBounds.Scale.Y, MinVerticalStep);
        for (var i = 0; i < MaxVerticalSteps; i++)
        {
            foreach (var point in points)
            {
                emptyPoint = point with { Position = point.Position + Vector3.UnitY * (step * i) };
                // Reservations are compared with the point as given, not the raised one, so a
                // reserved point is out at each height.
                if (reservedPoints?.Contains(point) != true && !IsIntersecting(near, vehicleLocalBounds, emptyPoint))
                    return true;
            }
        }

        emptyPoint = default;
        return false;
    }

    /// <summary>Never fails: without room it is the first point.</summary>
    public static PointData GetEmptyPoint(IReadOnlyList<BoxBoundsData> near, BoxBoundsData vehicleLocalBounds, IReadOnlyList<PointData> points)
    {
        if (TryGetEmptyPoint(near, vehicleLocalBounds, points, out var point))
            return point;

        Log.Error("IntersectionUtils.GetEmptyPoint: no empty point found, using fallback");
        return points.Count > 0 ? points[0] : default;
    }

    /// <summary>As seen from above.</summary>
    public static bool CircleIntersectsRectangle(Vector3 circleCenter, float radius, Vector3 rectCenter, Vector2 rectSize)
    {
        var way = new Vector2(circleCenter.X - rectCenter.X, circleCenter.Z - rectCenter.Z);
        // The rectangle lies along the X and Z axes; clamping finds its nearest point, and a
        // circle that just touches counts.
        return Vector2.DistanceSquared(way, Vector2.Clamp(way, -rectSize / 2, rectSize / 2)) <= radius * radius;
    }

    public static bool IsIntersecting(IReadOnlyList<BoxBoundsData> near, BoxBoundsData localBounds, PointData point)
    {
        var box = localBounds.GetWorldSpaceBoundsData(point.Position, point.Rotation);
        for (var i = 0; i < near.Count; i++)
        {
            if (AreOBBsIntersecting(box, near[i]))
                return true;
        }

        return false;
    }

    /// <summary>Boxes that only touch intersect too.</summary>
    public static bool AreOBBsIntersecting(BoxBoundsData boxA, BoxBoundsData boxB)
    {
        Span<Vector3> a = stackalloc Vector3[3], b = stackalloc Vector3[3];
        Edges(boxA, a);
        Edges(boxB, b);
        var way = boxB.Center - boxA.Center;
        for (var i = 0; i < 3; i++)
        {
            // One axis on which the boxes are apart proves that they don't meet, so the search can
            // stop there.
            if (!Overlap(Vector3.Normalize(a[i]), way, a, b) || !Overlap(Vector3.Normalize(b[i]), way, a, b))
                return false;
        }

        for (var i = 0; i < 9; i++)
        {
            // Nearly parallel edges give a cross product near zero, which has no usable direction;
            // the face axes above already cover that case.
            var cross = Vector3.Cross(Vector3.Normalize(a[i / 3]), Vector3.Normalize(b[i % 3]));
            if (cross.LengthSquared() >= 1e-6f && !Overlap(Vector3.Normalize(cross), way, a, b))
                return false;
        }

        return true;
    }

    private static void Edges(BoxBoundsData box, Span<Vector3> halfEdges)
    {
        var rotation = Rotations.FromEuler(box.Angles);
        var half = Vector3.Max(box.Scale / 2, new(1e-4f)); // a flat box still has directions
        halfEdges[0] = Vector3.Transform(Vector3.UnitX, rotation) * half.X;
        halfEdges[1] = Vector3.Transform(Vector3.UnitY, rotation) * half.Y;
        halfEdges[2] = Vector3.Transform(Vector3.UnitZ, rotation) * half.Z;
    }

    private static bool Overlap(Vector3 axis, Vector3 way, ReadOnlySpan<Vector3> a, ReadOnlySpan<Vector3> b)
    {
        var reach = 0f;
        for (var i = 0; i < 3; i++)
            reach += MathF.Abs(Vector3.Dot(a[i], axis)) + MathF.Abs(Vector3.Dot(b[i], axis));
        // The reach is the sum of both half lengths along the axis. Two unturned boxes with edges
        // of 2 reach 1 + 1 = 2, so centres 2 apart still overlap and 2.1 apart don't.
        return MathF.Abs(Vector3.Dot(way, axis)) <= reach + 1e-5f;
    }
}
