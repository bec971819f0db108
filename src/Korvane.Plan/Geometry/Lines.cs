/*
 * Shapes and measures polylines given as points in order. Rounding sends the inner corners through
 * Corner and keeps both ends, while offsets and prolonged ends follow the directions between
 * neighbouring points. Those directions are normalised, so neighbouring points must differ.
 * Distances and crossings rest on the segment and cross product helpers of Polygon.
 */
using System.Numerics;

namespace Korvane.Plan;

/// <summary>Open lines on the ground.</summary>
internal static class Lines
{
    /// <summary>Replaces each corner by an arc, or by the widest one that fits.</summary>
    public static Vector2[] Rounded(IReadOnlyList<Vector2> line, float radius)
    {
        var result = new List<Vector2> { line[0] };
        for (var i = 1; i + 1 < line.Count; i++)
            result.AddRange(Corner(line[i - 1], line[i], line[i + 1], radius));
        result.Add(line[^1]);
        return [.. result];
    }

    /// <summary>Points of an arc that leads around a corner.</summary>
    public static Vector2[] Corner(Vector2 before, Vector2 corner, Vector2 after, float radius)
    {
        // Both arms point away from the corner, so a straight line has u · v = -1 and a right
        // angle has 0.
        var (back, ahead) = (before - corner, after - corner);
        var (u, v) = (Vector2.Normalize(back), Vector2.Normalize(ahead));
        // Half of the angle between both arms decides how far out the arc begins.
        var halfTangent = MathF.Sqrt(Math.Max((1 + Vector2.Dot(u, v)) / Math.Max(1 - Vector2.Dot(u, v), 1e-6f), 0));
        // Nearly straight on, an arc would not be seen, and the corner alone is enough.
        if (halfTangent < 0.02f)
            return [corner];

        // At a right angle halfTangent is 1 and the arc begins one radius out. Taking at most 0.48
        // of the shorter arm leaves room for the arc at its other end, since two of them use 96%
        // at most.
        var reach = Math.Min(radius * halfTangent, 0.48f * Math.Min(back.Length(), ahead.Length()));
        // One step for 7 m of reach: 35 m gives 5 steps and 6 points.
        var steps = Math.Clamp((int)(reach * 2 / 14), 2, 14);
        var points = new Vector2[steps + 1];
        for (var i = 0; i <= steps; i++)
        {
            var t = (float)i / steps;
            // A quadratic Bézier curve with the corner as its control point: it leaves and joins
            // the arms in their own directions, but is not an exact circle.
            points[i] = Vector2.Lerp(Vector2.Lerp(corner + u * reach, corner, t), Vector2.Lerp(corner, corner + v * reach, t), t);
        }

        return points;
    }

    /// <summary>A line beside this one; positive distances lie to the left.</summary>
    public static Vector2[] Beside(IReadOnlyList<Vector2> line, float distance)
    {
        // Gives one point for each point of the line, which needs two at least; an end borrows the
        // direction of its only piece.
        var result = new Vector2[line.Count];
        for (var i = 0; i < line.Count; i++)
        {
            var before = i > 0 ? Vector2.Normalize(line[i] - line[i - 1]) : Vector2.Normalize(line[1] - line[0]);
            var after = i + 1 < line.Count ? Vector2.Normalize(line[i + 1] - line[i]) : before;
            var middle = Vector2.Normalize(before + after);
            // Dividing by the cosine of half the turn keeps both pieces at the full distance: 10 m
            // at a right angle moves the corner 14.1 m. The floor of 0.5 stops sharp corners at
            // twice the distance.
            result[i] = line[i] + Polygon.LeftOf(middle) * (distance / Math.Max(Vector2.Dot(middle, before), 0.5f));
        }

        return result;
    }

    /// <summary>Prolongs both ends.</summary>
    public static Vector2[] Longer(Vector2[] line, float distance) =>
        [line[0] + Vector2.Normalize(line[0] - line[1]) * distance, .. line, line[^1] + Vector2.Normalize(line[^1] - line[^2]) * distance];

    public static Vector2[] Ellipse(Vector2 centre, Vector2 radii, int sides)
    {
        var points = new Vector2[sides];
        for (var i = 0; i < sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            points[i] = centre + new Vector2(cos, sin) * radii;
        }

        return points;
    }

    /// <summary>
    /// Measured to the pieces, not just to the points; with fewer than two points it stays
    /// float.MaxValue.
    /// </summary>
    public static float Distance(IReadOnlyList<Vector2> line, Vector2 at)
    {
        var nearest = float.MaxValue;
        for (var i = 1; i < line.Count; i++)
            nearest = Math.Min(nearest, Polygon.Distance(at, line[i - 1], line[i]));
        return nearest;
    }

    /// <summary>The pieces of an endless line that lie inside an outline, as distances from "on".</summary>
    public static List<(float From, float To)> Inside(IReadOnlyList<Vector2> outline, Vector2 on, Vector2 direction)
    {
        var crossings = new List<float>();
        for (var i = 0; i < outline.Count; i++)
        {
            var (a, b) = (outline[i] - on, outline[(i + 1) % outline.Count] - on);
            // The sign tells on which side of the line a corner lies. Zero counts as left, so a
            // closed outline always has an even number of crossings.
            var (da, db) = (Polygon.Cross(direction, a), Polygon.Cross(direction, b));
            if (da >= 0 != db >= 0)
                crossings.Add(Vector2.Dot(direction, Vector2.Lerp(a, b, da / (da - db))));
        }

        crossings.Sort();
        var pieces = new List<(float, float)>();
        // Once sorted, crossings alternate between entering and leaving, so a hollow outline can
        // give several pieces. They are in metres only if the direction has length 1.
        for (var i = 0; i + 1 < crossings.Count; i += 2)
            pieces.Add((crossings[i], crossings[i + 1]));
        return pieces;
    }
}
