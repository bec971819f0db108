using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Maps;
using Quillon.Physics.Navigation;

namespace Korvane.Content.Factions;

/// <summary>Three bare walls in each territory: nearest to its middle and to two opposite corners.</summary>
public static class GraffitiWalls
{
    private const float InFront = 1.1f, OffWall = 0.07f, DrawingHeight = 1.45f; // metres
    private const float LeastWidth = 4.2f, FreeAhead = 2.6f, Pavement = 1.6f, CornerShare = 0.36f;

    /// <summary>Where the drawing hangs for somebody who stands before the wall.</summary>
    public static Vector3 DrawingFrom(Vector3 stand, Vector3 away) => stand - away * (InFront - OffWall) + Vector3.UnitY * DrawingHeight;

    /// <summary>Where somebody stands who draws, and the direction away from the wall. Takes a while.</summary>
    public static IReadOnlyList<(uint Territory, Vector3 Stand, Vector2 Away)> Find(CityPlan plan, NavigationMesh ways)
    {
        var found = new List<(uint, Vector3, Vector2)>();
        foreach (var territory in Territories.All)
        {
            var walls = BareWalls(plan, ways, territory).ToList();
            foreach (var corner in (ReadOnlySpan<float>)[0, -1, 1])
            {
                if (walls.Count == 0)
                    break;

                var goal = territory.Centre + new Vector2(corner * CornerShare * territory.Side);
                var wall = walls.MinBy(wall => Vector2.DistanceSquared(new(wall.Stand.X, wall.Stand.Z), goal));
                found.Add((territory.Id, wall.Stand, wall.Away));
                walls.RemoveAll(other => Vector3.Distance(other.Stand, wall.Stand) < 20);
            }
        }

        return found;
    }

    /// <summary>Sides of houses that nothing leans on and people can walk up to.</summary>
    private static IEnumerable<(Vector3 Stand, Vector2 Away)> BareWalls(CityPlan plan, NavigationMesh ways, Territory territory)
    {
        foreach (var house in plan.Houses.SelectMany(static block => block).Where(house => house.Place is null && Vector2.Distance(house.Centre, territory.Centre) < territory.Side * 0.55f))
        {
            foreach (var side in (int[])[house.FrontCount - 1, house.Outline.Length - 1])
            {
                var (from, to) = (house.Outline[side], house.Outline[(side + 1) % house.Outline.Length]);
                var along = to - from;
                if (along.Length() < LeastWidth)
                    continue;

                var away = Vector2.Normalize(new Vector2(along.Y, -along.X));
                if (Vector2.Dot(away, (from + to) / 2 - house.Centre) < 0)
                    away = -away;
                // Nearer to the street than to the yard.
                var middle = side == house.FrontCount - 1 ? from + Vector2.Normalize(along) * (LeastWidth / 2) : to - Vector2.Normalize(along) * (LeastWidth / 2);
                var stand = middle + away * InFront;
                var place = new Vector3(stand.X, plan.Terrain.LandAt(stand), stand.Y);
                if (IsFree(plan, house, middle + away * FreeAhead) && IsFree(plan, house, stand) && ways.Sample(place, Pavement, out _)
                    && MathF.Abs(place.Y - house.Ground) < 0.7f)
                    yield return (place, away);
            }
        }
    }

    private static bool IsFree(CityPlan plan, Building house, Vector2 place) => plan.BlockAt(place) is not { } block
        || !plan.Houses[block.Number].Any(other => other != house && Polygon.Contains(other.Outline, place));
}
