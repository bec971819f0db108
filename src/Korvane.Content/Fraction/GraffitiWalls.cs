using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Map;
using Korvane.Content.Traffic;
using Korvane.Plan;
using Quillon.Physics.Navigation;

namespace Korvane.Content.Fraction;

/// <summary>Where somebody stands who draws, and the direction away from the wall.</summary>
public readonly record struct BareWall(uint Territory, Vector3 Stand, Vector2 Away);

/// <summary>Three bare walls in each territory, so that no drawing runs over a window: nearest to its middle and to two opposite corners.</summary>
public static class GraffitiWalls
{
    private const float InFront = 1.1f, OffWall = 0.07f, DrawingHeight = 1.15f, DrawingWidth = 1.95f; // metres
    private const float MuralDepth = 0.13f, LeastWidth = 3.6f, FreeAhead = 2.6f, StreetReach = 25, CornerShare = 0.36f, MostStep = 0.9f;

    /// <summary>Where the drawing hangs for somebody who stands before the wall.</summary>
    public static Vector3 DrawingFrom(Vector3 stand, Vector3 away) => stand - away * (InFront - OffWall) + Vector3.UnitY * DrawingHeight;

    /// <summary>Looks at every house there, so <see cref="SharedCity"/> keeps the result.</summary>
    internal static IReadOnlyList<BareWall> Find(CityPlan plan, NavigationMesh ways)
    {
        var found = new List<BareWall>();
        foreach (var territory in Territories.All)
        {
            var walls = BareWalls(plan, ways, territory).ToList();
            foreach (var corner in (ReadOnlySpan<float>)[0, -1, 1])
            {
                if (walls.Count == 0)
                    break;

                var goal = territory.Centre + new Vector2(corner * CornerShare * territory.Side);
                var wall = walls.MinBy(wall => Vector2.DistanceSquared(new(wall.Stand.X, wall.Stand.Z), goal));
                found.Add(new(territory.Id, wall.Stand, wall.Away));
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
                var side = new Frontage(house, wall, plan.Terrain);
                if (FreeSpot(house, wall, side) is not { } spot)
                    continue;

                var along = Vector2.Normalize(side.To - side.From);
                var away = new Vector2(along.Y, -along.X);
                if (Vector2.Dot(away, (side.From + side.To) / 2 - house.Centre) < 0)
                    away = -away;
                var stand = spot + away * (HouseFeatures.HasMural(house, wall) ? InFront + MuralDepth : InFront);
                var place = new Vector3(stand.X, plan.Terrain.LandAt(stand), stand.Y);
                if (IsFree(plan, house, stand + away * (FreeAhead - InFront)) && IsFree(plan, house, stand) && ways.Sample(place, StreetReach, out _)
                    && MathF.Abs(place.Y - house.Ground) < MostStep)
                    yield return (place, away);
            }
        }
    }

    /// <summary>A place beside all windows and doors, or a gate of steel. Null where there is none.</summary>
    private static Vector2? FreeSpot(Building house, int wall, Frontage side)
    {
        if (side.Length < LeastWidth || (wall < house.FrontCount - 1 && house.Look.HasShops))
            return null;
        if (house.IsBlank(wall) || HouseFeatures.HasMural(house, wall))
            return side.At(side.Bays / 2f);

        for (var bay = 1; bay < side.Bays; bay++)
        {
            if ((FreeBeside(side.SkinOf(bay - 1)) + FreeBeside(side.SkinOf(bay))) * side.BayWidth > DrawingWidth)
                return side.At(bay);
        }

        return side.Fronts.Find(static front => front.Skin == Skin.Roller) is { Bays: > 0 } gate ? side.At(gate.First + 0.5f) : null;
    }

    /// <summary>The share of a window bay between its edge and whatever opens there.</summary>
    private static float FreeBeside(Skin skin) => skin switch
    {
        Skin.Shed or Skin.Hotel or < Skin.Shuttered => 0.5f, // no windows, or high ones
        Skin.Cottage or Skin.Timber or Skin.LowWindows or Skin.Arched => 0.23f,
        Skin.FrenchWindows or Skin.Stately => 0.2f,
        Skin.Shuttered or Skin.Panel => 0.17f,
        _ => 0,
    };

    private static bool IsFree(CityPlan plan, Building house, Vector2 place) => plan.BlockAt(place) is not { } block
        || !plan.Houses[block.Number].Any(other => other.Centre != house.Centre && Polygon.Contains(other.Outline, place));
}
