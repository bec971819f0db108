using System.Numerics;

namespace Korvane.Plan;

/// <summary>Ground that is kept free for places with a name.</summary>
internal static class Plots
{
    public static bool IsCrossed(Vector2 from, Vector2 to)
    {
        foreach (var place in Places.All)
        {
            // A line that comes nearer than the inner circle always crosses the square plot.
            var reach = place.Reach * 0.95f;
            var nearest = Polygon.Nearest(place.Position, from, to) - place.Position;
            if (Math.Max(MathF.Abs(nearest.X), MathF.Abs(nearest.Y)) < reach)
                return true;
        }

        return false;
    }

    public static Place? In(IReadOnlyList<Vector2> outline) => Places.All.FirstOrDefault(place => Polygon.Contains(outline, place.Position));
}
