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
        foreach (var way in plot.Props.Where(static prop => prop.Kind == ParkPath).ToArray())
            plot.Put(SentryBox, way.Place + way.Facing * (way.Length / 2 - 2.4f) + Polygon.LeftOf(way.Facing) * 2.1f, way.Facing, 0.75f);
        if (plot.Chance.Is(0.7f))
            plot.Put(plot.Chance.Pick((PropKind[])[DrillSquare, DrillSquare, Helicopter, Helicopter, AssaultCourse]), plot.Block.Centre, plot.Grain, 17);
        AddFence(plot);
        foreach (var (place, outward, _, _) in plot.Border(FencePiece, 1.2f))
        {
            plot.Put(plot.Chance.Next() switch { < 0.04f => WatchTower, < 0.12f => Flagpole, < 0.4f => Cypress, _ => Bush }, place - outward * 2.6f, outward, 1.9f);
        }

        plot.Scatter(7000, 11, AssaultCourse, Dish, Floodlight);
        foreach (var (place, outward, _, _) in plot.Border(70, 9))
            plot.Put(plot.Chance.Is(0.35f) ? Dish : Floodlight, place, outward, 4);
        var kind = plot.Chance.Pick((PropKind[])[ArmyTent, ArmyLorry, Pine, ArmyTent]);
        foreach (var (place, _, row) in plot.Grid(11, 14))
            plot.Put(row % 3 == 2 ? Cargo : kind, place, Polygon.LeftOf(plot.Grain), 5);
    }

    /// <summary>All the way round, except where a way leads to a door or something else stands.</summary>
    private static void AddFence(Plot plot)
    {
        const float FromPavement = 1.2f, Step = 0.5f, Shortest = 1.5f;
        if (Inset.Of(plot.Land, static _ => FromPavement) is not { } ring)
            return;

        for (var i = 0; i < ring.Points.Length; i++)
        {
            var (from, to) = (ring.Points[i], ring.Points[(i + 1) % ring.Points.Length]);
            var (length, start) = (Vector2.Distance(from, to), 0f);
            var along = (to - from) / Math.Max(length, 0.01f);
            for (var at = 0f; at < length; at += Step)
            {
                if (plot.IsFree(from + along * at, FromPavement - 0.3f))
                    continue;

                Close(start, at - Step);
                start = at + Step;
            }

            Close(start, length);

            void Close(float begin, float end)
            {
                if (end - begin < Shortest)
                    return;

                var count = (int)MathF.Ceiling((end - begin) / FencePiece);
                var piece = (end - begin) / count;
                for (var left = 0; left < count; left++)
                    plot.Add(CampFence, from + along * (begin + piece * (left + 0.5f)), -Polygon.LeftOf(along), length: piece);
            }
        }
    }
}
