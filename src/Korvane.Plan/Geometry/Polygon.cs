/*
 * Holds the plane geometry that outlines share: area and centre, point tests, distances, overlap,
 * triangles and clipping. Much of it rests on the sign of Cross, so the direction in which an
 * outline runs matters to Overlap and Triangulate, while Contains and Centroid accept both.
 * Outlines are closed without repeating their first point. Nothing is kept between calls.
 */
using System.Numerics;

namespace Korvane.Plan;

/// <summary>Outlines on the ground; x goes east and y north. They run counter-clockwise unless it says otherwise.</summary>
internal static class Polygon
{
    /// <summary>
    /// Positive when b points to the left of a, and twice the area of the triangle they span.
    /// </summary>
    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
    public static Vector2 LeftOf(Vector2 direction) => new(-direction.Y, direction.X);

    /// <summary>Negative when it runs clockwise.</summary>
    public static float Area(IReadOnlyList<Vector2> points)
    {
        // Relative to the first point, since far from the origin the products swallow small areas.
        var sum = 0f;
        for (var i = 1; i + 1 < points.Count; i++)
            sum += Cross(points[i] - points[0], points[i + 1] - points[0]);
        return sum / 2;
    }

    /// <summary>
    /// Weighs the centres of a fan of triangles from the first point by their signed areas, so
    /// hollow outlines come out right too. For a square from 0 to 2, sum is (24, 24) and weight 8,
    /// which gives (1, 1).
    /// </summary>
    public static Vector2 Centroid(IReadOnlyList<Vector2> points)
    {
        var (sum, weight) = (Vector2.Zero, 0f);
        for (var i = 1; i + 1 < points.Count; i++)
        {
            var area = Cross(points[i] - points[0], points[i + 1] - points[0]);
            sum += (points[i] - points[0] + points[i + 1] - points[0]) * area;
            weight += area;
        }

        // Without area there is nothing to divide by, so the first point stands in.
        return MathF.Abs(weight) < 1e-3f ? points[0] : points[0] + sum / (3 * weight);
    }

    public static bool Contains(IReadOnlyList<Vector2> points, Vector2 at)
    {
        var inside = false;
        for (int i = 0, j = points.Count - 1; i < points.Count; j = i++)
        {
            var (a, b) = (points[i], points[j]);
            // Counts the sides crossed on the way east; an odd number means inside. The uneven
            // comparison counts a corner at the same height just once and skips level sides, which
            // would divide by zero.
            if (a.Y > at.Y != b.Y > at.Y && at.X < (b.X - a.X) * (at.Y - a.Y) / (b.Y - a.Y) + a.X)
                inside = !inside;
        }

        return inside;
    }

    public static float Distance(Vector2 at, Vector2 from, Vector2 to) => Vector2.Distance(at, Nearest(at, from, to));

    public static Vector2 Nearest(Vector2 at, Vector2 from, Vector2 to)
    {
        var line = to - from;
        var length = line.LengthSquared();
        // Clamping keeps the result on the piece: from (0, 0) to (10, 0), the point (12, 5) gives
        // 1.2, and so the end at (10, 0). A piece without length counts as a point.
        return length < 1e-6f ? from : from + line * Math.Clamp(Vector2.Dot(at - from, line) / length, 0, 1);
    }

    /// <summary>
    /// Not signed: a point inside gets a positive distance as well.
    /// </summary>
    public static float DistanceToBorder(IReadOnlyList<Vector2> points, Vector2 at)
    {
        var nearest = float.MaxValue;
        for (int i = 0, j = points.Count - 1; i < points.Count; j = i++)
            nearest = Math.Min(nearest, Distance(at, points[j], points[i]));
        return nearest;
    }

    public static (Vector2 Min, Vector2 Max) Bounds(IReadOnlyList<Vector2> points)
    {
        var (min, max) = (points[0], points[0]);
        foreach (var point in points)
            (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        return (min, max);
    }

    /// <summary>
    /// Tries the sides of both as dividing lines, since a gap may show along the sides of only one.
    /// This holds for convex, counter-clockwise outlines; those that merely touch do not overlap.
    /// </summary>
    public static bool Overlap(IReadOnlyList<Vector2> a, IReadOnlyList<Vector2> b) => !HasGap(a, b) && !HasGap(b, a);

    /// <summary>Triples of indices, each counter-clockwise.</summary>
    public static List<int> Triangulate(IReadOnlyList<Vector2> points)
    {
        var left = Enumerable.Range(0, points.Count).ToList();
        var triangles = new List<int>(points.Count * 3);
        // Each round cuts off one corner, so the loop ends, and n corners give n - 2 triangles. It
        // needs three points at least.
        while (left.Count > 3)
        {
            var ear = FindEar(points, left);
            triangles.AddRange([left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]]);
            left.RemoveAt(ear);
        }

        triangles.AddRange(left);
        return triangles;
    }

    private static int FindEar(IReadOnlyList<Vector2> points, List<int> left)
    {
        var (widest, most) = (0, float.MinValue);
        for (var i = 0; i < left.Count; i++)
        {
            var (a, b, c) = (points[left[(i + left.Count - 1) % left.Count]], points[left[i]], points[left[(i + 1) % left.Count]]);
            var turn = Cross(b - a, c - b);
            if (turn > most)
                (widest, most) = (i, turn);
            // Flat and inward corners cannot be cut off.
            if (turn <= 1e-5f)
                continue;

            var isEar = true;
            foreach (var other in left)
            {
                var p = points[other];
                // Another corner in the triangle or on its edge forbids the cut. Compared by
                // position, so that a second corner on the same spot as a, b or c does not.
                if (p != a && p != b && p != c && Cross(b - a, p - a) >= 0 && Cross(c - b, p - b) >= 0 && Cross(a - c, p - c) >= 0)
                {
                    isEar = false;
                    break;
                }
            }

            if (isEar)
                return i;
        }

        // Where no corner passes, the one with the strongest left turn is taken, so that
        // Triangulate still gets on.
        return widest;
    }

    // Whether a side of "a" has all of "b" outside.
    private static bool HasGap(IReadOnlyList<Vector2> a, IReadOnlyList<Vector2> b)
    {
        for (var i = 0; i < a.Count; i++)
        {
            var (from, side) = (a[i], a[(i + 1) % a.Count] - a[i]);
            if (b.All(point => Cross(side, point - from) <= 0))
                return true;
        }

        return false;
    }

    /// <summary>Keeps what lies ahead of a line: where dot(point, normal) is above "border".</summary>
    /// <returns>How many corners are left of it.</returns>
    internal static int Clip(ReadOnlySpan<Vector2> shape, Span<Vector2> target, Vector2 normal, float border)
    {
        var count = 0;
        // A round can add two points, hence the spare place. A convex shape gains one corner at
        // most, so a target longer by two holds it all. It must not share memory with the shape,
        // which is still being read.
        for (var i = 0; i < shape.Length && count < target.Length - 1; i++)
        {
            var (a, b) = (shape[i], shape[i + 1 == shape.Length ? 0 : i + 1]);
            var (da, db) = (Vector2.Dot(a, normal) - border, Vector2.Dot(b, normal) - border);
            if (da >= 0)
                target[count++] = a;
            // Always from the same end, so that neighbours get exactly the same point.
            if (da >= 0 != db >= 0)
                target[count++] = a.X < b.X || (a.X == b.X && a.Y < b.Y) ? a + (b - a) * (da / (da - db)) : b + (a - b) * (db / (db - da));
        }

        return count;
    }
}
