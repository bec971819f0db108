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

    /// <summary>Above zero for an outline that runs clockwise.</summary>
    public static float GetSignedArea(IReadOnlyList<Vector2> points)
    {
        var sum = 0f;
        for (int i = 0, previous = points.Count - 1; i < points.Count; previous = i++)
            sum += (points[previous].X + points[i].X) * (points[previous].Y - points[i].Y);
        return sum / 2;
    }

    public static float GetArea(IReadOnlyList<Vector2> points) => Math.Abs(GetSignedArea(points));

    /// <summary>The mean of the corners.</summary>
    public static Vector2 GetCenter(IReadOnlyList<Vector2> points) => points.Aggregate(Vector2.Zero, Vector2.Add) / Math.Max(points.Count, 1);

    public static Vector2 ProjectOnSegment(Vector2 position, Vector2 from, Vector2 to)
    {
        var way = to - from;
        return way.LengthSquared() <= 0.0001f ? from : from + way * Math.Clamp(Vector2.Dot(position - from, way) / way.LengthSquared(), 0, 1);
    }
}
