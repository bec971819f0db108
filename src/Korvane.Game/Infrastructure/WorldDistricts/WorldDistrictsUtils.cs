using System.Numerics;

namespace Korvane.Game.Infrastructure.WorldDistricts;

public static class WorldDistrictsUtils
{
    /// <summary>For outlines of any form; a line on the right-hand side of a shape belongs to its neighbour.</summary>
    public static bool Contains(ReadOnlySpan<Vector2> points, Vector2 point)
    {
        var isInside = false;
        for (int i = 0, previous = points.Length - 1; i < points.Length; previous = i++)
        {
            var (a, b) = (points[i], points[previous]);
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (point.Y - a.Y) / (b.Y - a.Y) * (b.X - a.X))
                isInside = !isInside;
        }

        return isInside;
    }
}
