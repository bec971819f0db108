using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Maps;
using Quillon.Physics.Navigation;

namespace Korvane.Content.Factions;

/// <summary>Three bare walls in each territory: nearest to its middle and to two opposite corners.</summary>
public static class GraffitiWalls
{
    private const float InFront = 1.1f, OffWall = 0.07f, DrawingHeight = 1.45f; // metres
    private const float LeastWidth = 3.6f, LeastBay = 2.9f, FreeAhead = 2.6f, StreetReach = 25, CornerShare = 0.36f, MostStep = 0.9f;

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

    /// <summary>Walls that nothing leans on and people can walk up to.</summary>
    private static IEnumerable<(Vector3 Stand, Vector2 Away)> BareWalls(CityPlan plan, NavigationMesh ways, Territory territory)
    {
        var reach = territory.Side * 0.8f;
        var blocks = plan.Streets.Blocks.Where(block => Vector2.Distance(Vector2.Clamp(territory.Centre, block.Min, block.Max), territory.Centre) < reach);
        foreach (var house in blocks.SelectMany(block => plan.Houses[block.Number]).Where(house => house.Place is null && Vector2.Distance(house.Centre, territory.Centre) < reach))
        {
            for (var wall = 0; wall < house.Outline.Length; wall++)
            {
                var (from, to) = (house.Outline[wall], house.Outline[(wall + 1) % house.Outline.Length]);
                if (FreeSpot(house, wall, Vector2.Distance(from, to)) is not { } spot)
                    continue;

                var along = Vector2.Normalize(to - from);
                var away = new Vector2(along.Y, -along.X);
                if (Vector2.Dot(away, (from + to) / 2 - house.Centre) < 0)
                    away = -away;
                var stand = from + along * spot + away * InFront;
                var place = new Vector3(stand.X, plan.Terrain.LandAt(stand), stand.Y);
                if (IsFree(plan, house, stand + away * (FreeAhead - InFront)) && IsFree(plan, house, stand) && ways.Sample(place, StreetReach, out _)
                    && MathF.Abs(place.Y - house.Ground) < MostStep)
                    yield return (place, away);
            }
        }
    }

    /// <summary>Metres along the wall to a place between two windows, and not beside the door. Null where there is none.</summary>
    private static float? FreeSpot(Building house, int wall, float length)
    {
        var isStreet = wall < house.FrontCount - 1;
        if (length < LeastWidth || HouseFeatures.HasMural(house, wall) || (isStreet && house.Look.HasShops))
            return null;
        if (!isStreet && house.Look.IsAttached)
            return length / 2; // no windows at all

        var bays = Math.Max((int)MathF.Round(length / house.Look.BayWidth), 1);
        for (var bay = 1; bay < bays && length / bays > LeastBay; bay++)
        {
            if (!isStreet || house.DoorBay(bays) is var door && door != bay && door != bay - 1)
                return length - bay * length / bays; // bays are counted from the other end
        }

        return null;
    }

    private static bool IsFree(CityPlan plan, Building house, Vector2 place) => plan.BlockAt(place) is not { } block
        || !plan.Houses[block.Number].Any(other => other.Centre != house.Centre && Polygon.Contains(other.Outline, place));
}
