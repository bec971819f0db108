using System.Numerics;
using Korvane.Content.City;
using Korvane.Plan;

namespace Korvane.Content.Traffic;

/// <summary>Between which heights people can be outdoors. Cheap for whoever is near the ground, as nearly everybody is.</summary>
public static class CityBounds
{
    private const float Cellar = 3, Bank = 6; // metres that some floors lie deeper than the land, and that water reaches below its edge
    private const float HighThing = 32, Roof = 8, HighestSight = 180, Around = 60; // metres; silos and lamps, and what stands on a roof

    private static readonly Vector2[] Ways = [default, new(Bank, 0), new(-Bank, 0), new(0, Bank), new(0, -Bank)];

    /// <summary>Below all that one can stand on or swim in there.</summary>
    /// <param name="leeway">Metres; people on the lowest floors are that much below the land.</param>
    public static bool IsBelow(Terrain land, Vector3 place, float leeway = Cellar)
    {
        var on = new Vector2(place.X, place.Z);
        if (place.Y >= land.LandAt(on) - leeway)
            return false;

        foreach (var way in Ways)
        {
            if (place.Y >= land.GroundAt(on + way) - leeway)
                return false;
        }

        return true;
    }

    /// <summary>Higher than all roofs and sights near there.</summary>
    public static bool IsAbove(CityPlan plan, Vector3 place)
    {
        var on = new Vector2(place.X, place.Z);
        var height = place.Y - plan.Terrain.LandAt(on);
        if (height < HighThing || height < HighestSight && IsNearSight(on))
            return false;

        foreach (var number in plan.BlocksNear(CityPlan.CellAt(on)))
        {
            var block = plan.Streets.Blocks[number];
            if (Vector2.Distance(Vector2.Clamp(on, block.Min, block.Max), on) < Around && HasRoof(plan.Houses[number], on, place.Y - Roof))
                return false;
        }

        return true;
    }

    private static bool HasRoof(IReadOnlyList<Building> houses, Vector2 near, float height)
    {
        for (var i = 0; i < houses.Count; i++)
        {
            if (houses[i].Top > height && Vector2.Distance(houses[i].Centre, near) < Around)
                return true;
        }

        return false;
    }

    private static bool IsNearSight(Vector2 place)
    {
        for (var i = 0; i < Sights.All.Count; i++)
        {
            if (Sights.All[i].IsNear(place, Around))
                return true;
        }

        return false;
    }
}
