using System.Numerics;

namespace Korvane.Plan;

/// <summary>An outline moved inwards, each side by a distance of its own.</summary>
internal sealed class Inset
{
    /// <summary>Metres outside the outline from which a corner can't be meant.</summary>
    private const float Astray = 4;

    private Inset(Vector2[] points, int[] sides, int[] cornerOf) => (Points, Sides, CornerOf) = (points, sides, cornerOf);

    public Vector2[] Points { get; }

    /// <summary>For each new side, which begins at the point of the same index, the old side.</summary>
    public int[] Sides { get; }

    /// <summary>For each old point the new one that took its place; sides that vanished share one.</summary>
    public int[] CornerOf { get; }

    /// <summary>Null when nothing is left inside.</summary>
    public static Inset? Of(IReadOnlyList<Vector2> outline, Func<int, float> distance)
    {
        var count = outline.Count;
        var sides = new List<int>(count);
        for (var i = 0; i < count; i++)
        {
            if (Vector2.DistanceSquared(outline[i], outline[(i + 1) % count]) > 1e-4f)
                sides.Add(i);
        }

        var directions = new Vector2[count];
        var starts = new Vector2[count];
        foreach (var side in sides)
        {
            directions[side] = Vector2.Normalize(outline[(side + 1) % count] - outline[side]);
            starts[side] = outline[side] + Polygon.LeftOf(directions[side]) * distance(side);
        }

        // A side that would run backwards has no room; without it its neighbours meet.
        while (sides.Count >= 3)
        {
            var corners = new Vector2[sides.Count];
            for (var i = 0; i < corners.Length; i++)
                corners[i] = Meet(sides[(i + corners.Length - 1) % corners.Length], sides[i]);

            var (worst, least) = (-1, 1e-3f);
            for (var i = 0; i < corners.Length; i++)
            {
                var length = Vector2.Dot(corners[(i + 1) % corners.Length] - corners[i], directions[sides[i]]);
                if (length < least)
                    (worst, least) = (i, length);
            }

            // In a spike that is too thin for its streets, the sides meet far outside. The shorter one goes.
            for (var i = 0; i < corners.Length && worst < 0; i++)
            {
                var before = (i + corners.Length - 1) % corners.Length;
                if (IsAstray(corners[i], sides[i]))
                    worst = LengthOf(sides[before]) < LengthOf(sides[i]) ? before : i;
            }

            if (worst < 0)
                return Polygon.Area(corners) > 4 ? new(corners, [.. sides], MapCorners(sides, count)) : null;

            sides.RemoveAt(worst);
        }

        return null;

        float LengthOf(int side) => Vector2.Distance(outline[side], outline[(side + 1) % count]);

        bool IsAstray(Vector2 corner, int side) =>
            Vector2.Distance(corner, starts[side]) > Astray && !Polygon.Contains(outline, corner) && Polygon.DistanceToBorder(outline, corner) > Astray;

        Vector2 Meet(int before, int after)
        {
            var (a, b) = (directions[before], directions[after]);
            var turn = Polygon.Cross(a, b);
            if (MathF.Abs(turn) > 0.03f)
                return starts[before] + a * (Polygon.Cross(starts[after] - starts[before], b) / turn);

            // Nearly one line: halfway between where the one ends and the other begins.
            var end = Polygon.Nearest(starts[after], starts[before] - a * 1e4f, starts[before] + a * 1e4f);
            return (end + starts[after]) / 2;
        }
    }

    private static int[] MapCorners(List<int> sides, int count)
    {
        var map = new int[count];
        for (var i = 0; i < sides.Count; i++)
        {
            // Old points after the previous surviving side, up to the start of this one.
            var previous = sides[(i + sides.Count - 1) % sides.Count];
            for (var old = sides[i]; old != previous; old = (old + count - 1) % count)
                map[old] = i;
        }

        return map;
    }
}
