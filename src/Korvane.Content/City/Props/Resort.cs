using System.Numerics;
using static Korvane.Content.City.PropKind;

namespace Korvane.Content.City;

/// <summary>Furnishes the Strand: the gardens of its hotels, and the sand.</summary>
internal static class Resort
{
    /// <summary>The sand dips below the sea so many metres inside the coast.</summary>
    private const float WaterLine = 4.7f;

    public static void AddHotels(Plot plot)
    {
        GardenProps.AddPaths(plot, Drive);
        plot.Scatter(3000, 12, TennisCourt);
        plot.Scatter(900, 7, Pool);
        plot.Scatter(1500, 5.5f, BeachBar, FlowerBed, FlowerBed);
        foreach (var (place, outward, _, _) in plot.Border(23, 6))
            plot.Put(plot.Chance.Pick((PropKind[])[Pergola, FlowerBed, Lantern, Lantern]), place, outward, 3.4f);
        foreach (var (place, outward, _, _) in plot.Border(9, 1.8f))
            plot.Put(plot.Chance.Pick((PropKind[])[Bush, Bush, Planter, Bush, CafeTable]), place, outward, 1.4f);
        plot.Scatter(230, 3, Palm, Palm, Palm, Parasol);
        plot.Scatter(170, 1.6f, Bush);
    }

    public static void AddBeach(Plot plot)
    {
        foreach (var (from, to) in Banks.CoastOf(plot.Block).Where(side => side.To.X <= Banks.QuayFrom && Vector2.Distance(side.From, side.To) > 1))
        {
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
