using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.Traffic;

/// <summary>Whether houses or hills stand between two places. Smaller things don't count.</summary>
public static class SightLine
{
    private const float Leeway = 0.6f; // metres that a line may lie in a corner or in a slope
    private const float Step = 10;
    private const float HalfHouse = 60; // nothing that far from the middle of a house belongs to it

    public static bool IsFree(CityPlan plan, Vector3 from, Vector3 to) => !HasHill(plan.Terrain, from, to) && !HasHouse(plan, from, to);

    private static bool HasHill(Terrain land, Vector3 from, Vector3 to)
    {
        var pieces = Math.Max((int)(Vector3.Distance(from, to) / Step), 1);
        for (var i = 0; i <= pieces; i++) // whoever is below the ground sees nothing either
        {
            if (CityBounds.IsBelow(land, Vector3.Lerp(from, to, (float)i / pieces), Leeway))
                return true;
        }

        return false;
    }

    private static bool HasHouse(CityPlan plan, Vector3 from, Vector3 to)
    {
        var (start, end) = (new Vector2(from.X, from.Z), new Vector2(to.X, to.Z));
        var (min, max) = (Vector2.Min(start, end) - new Vector2(HalfHouse), Vector2.Max(start, end) + new Vector2(HalfHouse));
        foreach (var block in plan.Streets.Blocks)
        {
            if (block.Min.X > max.X || block.Min.Y > max.Y || block.Max.X < min.X || block.Max.Y < min.Y)
                continue;

            foreach (var house in plan.Houses[block.Number])
            {
                if (Polygon.Distance(house.Centre, start, end) < HalfHouse && house.Parts().Any(part => Crosses(part, house, from, to)))
                    return true;
            }
        }

        return false;
    }

    /// <summary>The line runs through a part of a house for more than the leeway.</summary>
    private static bool Crosses(Vector2[] part, Building house, Vector3 from, Vector3 to)
    {
        var (start, way) = (new Vector2(from.X, from.Z), new Vector2(to.X - from.X, to.Z - from.Z));
        var (enters, leaves) = (0f, 1f);
        for (var i = 0; i < part.Length; i++)
        {
            // Outlines run counter-clockwise, so the house lies to the left of each side.
            var side = part[(i + 1) % part.Length] - part[i];
            var (inside, change) = (Polygon.Cross(side, start - part[i]), Polygon.Cross(side, way));
            if (change == 0 && inside < 0)
                return false;
            if (change > 0)
                enters = Math.Max(enters, -inside / change);
            else if (change < 0)
                leaves = Math.Min(leaves, -inside / change);
        }

        if ((leaves - enters) * Vector3.Distance(from, to) < Leeway)
            return false;

        var height = float.Lerp(from.Y, to.Y, (enters + leaves) / 2);
        return height > house.Ground - Leeway && height < house.Top - Leeway;
    }
}
