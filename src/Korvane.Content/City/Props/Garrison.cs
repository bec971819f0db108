using System.Numerics;
using static Korvane.Content.City.PropKind;

namespace Korvane.Content.City;

/// <summary>Furnishes Gannet Camp, where everything stands in rows.</summary>
internal static class Garrison
{
    private const float FencePiece = 12;

    public static void Add(Plot plot)
    {
        CampPoints.Furnish(plot);
        GardenProps.AddPaths(plot, ParkPath);
        if (plot.Chance.Is(0.7f))
            plot.Put(plot.Chance.Pick((PropKind[])[DrillSquare, DrillSquare, Helicopter, Helicopter, AssaultCourse]), plot.Block.Centre, plot.Grain, 17);
        foreach (var (place, outward, _, _) in plot.Border(FencePiece, 1.2f))
        {
            // Every way to a door is a gate.
            if (plot.IsFree(place + Polygon.LeftOf(outward) * 5, 1) && plot.IsFree(place - Polygon.LeftOf(outward) * 5, 1) && plot.Chance.Is(0.85f))
                plot.Put(CampFence, place, outward, 1, length: FencePiece);
            plot.Put(plot.Chance.Next() switch { < 0.04f => WatchTower, < 0.12f => Flagpole, < 0.4f => Cypress, _ => Bush }, place - outward * 2.6f, outward, 1.9f);
        }

        plot.Scatter(7000, 11, AssaultCourse, Dish, Floodlight);
        foreach (var (place, outward, _, _) in plot.Border(70, 9))
            plot.Put(plot.Chance.Is(0.35f) ? Dish : Floodlight, place, outward, 4);
        var kind = plot.Chance.Pick((PropKind[])[ArmyTent, ArmyLorry, Pine, ArmyTent]);
        foreach (var (place, _, row) in plot.Grid(11, 14))
            plot.Put(row % 3 == 2 ? Cargo : kind, place, Polygon.LeftOf(plot.Grain), 5);
    }
}
