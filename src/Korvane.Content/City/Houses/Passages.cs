/*
 * Opens a way through a row of houses into a large courtyard and furnishes it. Open picks one or
 * two house ends and puts narrower buildings into the list, which carry the way as their Passage.
 * Clear and Furnish act on houses with that property set, so they have to come after Open. Clear
 * takes away props that stand already, so it also has to follow whatever placed them.
 */
using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>Ways into wide courtyards. A house gives up some metres of its front, and an arch joins it with its neighbour.</summary>
internal static class Passages
{
    /// <summary>
    /// A front must be longer than Width and LeastFront together, 10.9 metres, so that 6.5 remain.
    /// Steepest is the rise per metre of depth.
    /// </summary>
    private const float Width = 4.4f, LeastFront = 6.5f, Steepest = 0.08f;
    private const float WideCourt = 2200, VastCourt = 4000; // square metres
    private const float Before = 3, Behind = 5, Aside = 2; // metres that stay clear

    public static void Open(List<Building> houses, BlockShape shape, Terrain terrain)
    {
        if (shape.Block.District.Style is not (DistrictStyle.Terraces or DistrictStyle.Civic) || !LandProps.HasCourt(shape.Block))
            return;

        var land = shape.Inside!.Points;
        var court = Polygon.Area(land) - houses.Sum(static house => Polygon.Area(house.Outline));
        if (court < WideCourt)
            return;

        // Both ends of each front are tried. The list is made now because Narrow changes houses,
        // and a lazy query would test the narrowed ones afterwards.
        var sites = Enumerable.Range(0, houses.Count * 2).Select(i => (House: i / 2, End: i % 2, Way: Beside(houses[i / 2], i % 2)))
            .Where(site => IsFit(site.House, site.End, site.Way)).ToList();
        if (sites.Count == 0)
            return;

        var first = sites.MinBy(site => Vector2.DistanceSquared(site.Way.End, shape.Block.Centre));
        Narrow(houses, first.House, first.End, first.Way);
        // With a single site this is the first one again. Its distance of 0 fails the test below,
        // so that end is not cut twice.
        var last = sites.MaxBy(site => Vector2.DistanceSquared(site.Way.Mouth, first.Way.Mouth));
        if (court > VastCourt && Vector2.Distance(last.Way.Mouth, first.Way.Mouth) > 50)
            Narrow(houses, last.House, last.End, last.Way);

        bool IsFit(int number, int end, Passageway passage)
        {
            var (house, top) = (houses[number], terrain.LandAt(passage.Mouth) + Terrain.KerbHeight + Spans.Low);
            var (front, back) = (house.Outline[end], house.Behind(end));
            // The neighbour must reach both corners of this end and rise above the arch. Over a
            // depth of 12 metres the land may differ by less than 0.96. A point 5 metres behind
            // the house must lie in no other house and at least 4 from their walls.
            return house is { FrontCount: 2, Place: null, Look: { IsAttached: true, GroundFloor: not (Skin.Glass or Skin.Portico) } }
                && Vector2.Distance(house.Outline[0], house.Outline[1]) > Width + LeastFront && house.Top > top
                && houses.Exists(other => other != house && other.Top > top && Touches(other, front) && Touches(other, back))
                && MathF.Abs(terrain.LandAt(passage.Mouth) - terrain.LandAt(passage.End)) < passage.Depth * Steepest
                && shape.StreetInFront(SideAt(land, passage.Mouth)) is { IsDriven: true, Pavement: > 1 }
                && passage.End - passage.Outward * Behind is var yard && !houses.Exists(other => Polygon.Contains(other.Outline, yard) || Polygon.DistanceToBorder(other.Outline, yard) < Behind - 1);
        }
    }

    /// <summary>Nothing of the street stands before it.</summary>
    public static void Clear(List<Prop> props, IReadOnlyList<Building> houses)
    {
        foreach (var house in houses)
        {
            if (house.Passage is { } passage)
                props.RemoveAll(prop => Polygon.Distance(prop.Place, passage.Mouth, passage.Mouth + passage.Outward * Before) < Aside);
        }
    }

    public static void Furnish(Plot plot)
    {
        const float FromStreet = 1.6f;
        foreach (var house in plot.Houses)
        {
            if (house.Passage is not { } passage)
                continue;

            var way = passage.Depth + Behind;
            var isLow = plot.Houses.Any(other => other.Top < house.Ground + Spans.Top && Polygon.DistanceToBorder(other.Outline, passage.Mouth) < Width);
            // The seed is doubled to leave the last bit for the low form: seed 7 gives 14, or 15
            // where something low stands near.
            plot.Add(PropKind.Arch, passage.Mouth - passage.Outward * FromStreet, passage.Outward, house.Seed * 2 + (isLow ? 1 : 0), Width);
            plot.Add(PropKind.WayIn, passage.Mouth - passage.Outward * (way / 2), passage.Outward, length: way);
            plot.Reserve(passage.Mouth, passage.End - passage.Outward * Behind, Aside);
        }
    }

    private static Passageway Beside(Building house, int end)
    {
        var (from, to) = (house.Outline[end], house.Outline[1 - end]);
        var mouth = from + Vector2.Normalize(to - from) * (Width / 2);
        return new(mouth, house.Doorway.Facing, Vector2.Distance(from, house.Behind(end)));
    }

    private static void Narrow(List<Building> houses, int number, int end, Passageway passage)
    {
        var house = houses[number];
        // Front and back give up the same share of their own length: 0.2 for a front of 22 metres.
        var share = Width / Vector2.Distance(house.Outline[0], house.Outline[1]);
        var (front, back) = (new[] { house.Outline[0], house.Outline[1] }, new[] { house.Behind(0), house.Behind(1) });
        (front[end], back[end]) = (Vector2.Lerp(front[end], front[1 - end], share), Vector2.Lerp(back[end], back[1 - end], share));
        // The new building takes the old one's slot, so the numbers in sites stay valid. Place is
        // not handed on, and IsFit lets through houses without one.
        houses[number] = new(front, back, house.Ground, house.Look, house.Seed) { Passage = passage };
    }

    private static bool Touches(Building house, Vector2 corner) => Array.Exists(house.Outline, point => Vector2.DistanceSquared(point, corner) < 0.2f);

    private static int SideAt(Vector2[] land, Vector2 place) =>
        Enumerable.Range(0, land.Length).MinBy(side => Polygon.Distance(place, land[side], land[(side + 1) % land.Length]));
}
