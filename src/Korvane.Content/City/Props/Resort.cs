/*
 * Fills a hotel garden or a stretch of beach by a run of calls on one shared plot. Ground for ways
 * and surf is reserved before the scattering starts, so the order of the calls matters. Hotels
 * also get a way from each shop door to the edge of their land, and beaches get surf along the
 * coast.
 */
using System.Numerics;
using Korvane.Plan;
using static Korvane.Plan.PropKind;

namespace Korvane.Content.City;

/// <summary>Furnishes the Strand: the gardens of its hotels, and the sand.</summary>
internal static class Resort
{
    /// <summary>The sand dips below the sea so many metres inside the coast.</summary>
    private const float WaterLine = 4.7f;

    public static void AddHotels(Plot plot)
    {
        GardenProps.AddPaths(plot, Drive);
        AddWaysToShops(plot);
        plot.Scatter(3000, 12, TennisCourt);
        plot.Scatter(900, 7, Pool);
        plot.Scatter(1500, 5.5f, BeachBar, FlowerBed, FlowerBed);
        // A kind listed twice is picked more often, here the lantern.
        foreach (var (place, outward, _, _) in plot.Border(23, 6))
            plot.Put(plot.Chance.Pick((PropKind[])[Pergola, FlowerBed, Lantern, Lantern]), place, outward, 3.4f);
        foreach (var (place, outward, _, _) in plot.Border(9, 1.8f))
            plot.Put(plot.Chance.Pick((PropKind[])[Bush, Bush, Planter, Bush, CafeTable]), place, outward, 1.4f);
        plot.Scatter(230, 3, Palm, Palm, Palm, Parasol);
        plot.Scatter(170, 1.6f, Bush);
    }

    /// <summary>Across the lawn from the pavement to each shop of a ground floor.</summary>
    private static void AddWaysToShops(Plot plot)
    {
        const float Longest = 16;
        foreach (var side in plot.Houses.Where(static house => house.Place is null).SelectMany(Frontage.OnStreets))
        {
            var ahead = -Polygon.LeftOf(Vector2.Normalize(side.To - side.From));
            foreach (var door in side.Fronts.Where(static front => front.Shop is not null).Select(front => side.At(front.Door + 0.5f)))
            {
                // The end of the first stretch of land ahead of the door is the length of the way.
                // With no such stretch the default gives 0, which the check below turns down
                // together with ways over 16 m.
                var way = Lines.Inside(plot.Land, door, ahead).FirstOrDefault(static span => span.Item2 > 0).Item2;
                if (way is < 1 or > Longest)
                    continue;

                // The piece is centred halfway, so a way of 10 m lies at 5 m, and the extra 0.1 m
                // laps over its ends.
                plot.Add(WayIn, door + ahead * (way / 2), ahead, length: way + 0.1f);
                plot.Reserve(door, door + ahead * way, 1.4f);
            }
        }
    }

    public static void AddBeach(Plot plot)
    {
        foreach (var (from, to) in Banks.CoastOf(plot.Block).Where(side => side.To.X <= Waters.QuayFrom && Vector2.Distance(side.From, side.To) > 1))
        {
            // Adding one keeps each piece under 90 m: a side of 200 m gives three of 66.7 m, and
            // one of exactly 90 m gives two of 45 m.
            var (pieces, inland) = ((int)(Vector2.Distance(from, to) / 90) + 1, Polygon.LeftOf(Vector2.Normalize(to - from)));
            for (var i = 0; i < pieces; i++)
                plot.Add(Surf, Vector2.Lerp(from, to, (i + 0.5f) / pieces) + inland * WaterLine, -inland, length: Vector2.Distance(from, to) / pieces);
            plot.Reserve(from, to, WaterLine + 8);
        }

        foreach (var (place, outward, street, _) in plot.Border(14, 4))
        {
            if (street.IsDriven)
                plot.Put(plot.Chance.Is(0.3f) ? BeachHuts : Palm, place, -outward, 3);
        }

        plot.Scatter(3200, 7, BeachBar, BeachBar, Volleyball);
        plot.Scatter(2400, 4, LifeguardTower, Dinghy, Dinghy, Kite);
        plot.Scatter(520, 3, Torches);
        plot.Scatter(900, 3, Palm);
        plot.Scatter(80, 3.4f, Parasol, Parasol, Towels, Towels, Towels);
    }
}
