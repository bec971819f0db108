/*
 * Fills a camp block from its most binding things to its most flexible, all through one shared
 * Plot. Guard rooms, camp points and paths claim their ground first, then the centrepiece and the
 * walls, and the fence closes what is left of the border. Trees, lamps, tents and cargo come last
 * and stand only where Put still finds room. The order matters, since Plot refuses room only near
 * what was reserved before.
 */
using System.Numerics;
using Korvane.Plan;
using static Korvane.Plan.PropKind;

namespace Korvane.Content.City;

/// <summary>Furnishes Gannet Camp, where everything stands in rows.</summary>
internal static class Garrison
{
    /// <summary>
    /// The fence line runs 1.2 m inside the land, so asking for 0.9 m of room there passes the
    /// border test with 0.3 m to spare.
    /// </summary>
    private const float FencePiece = 12, FromPavement = 1.2f, Clearance = FromPavement - 0.3f;

    public static void Add(Plot plot)
    {
        AddPoints(plot);
        GardenProps.AddPaths(plot, ParkPath);
        // Copied to an array because Put adds to the list being read. The box stands 2.1 m beside
        // the way, just outside the 1.2 m reserved for it plus its own 0.75 m.
        foreach (var way in plot.Props.Where(static prop => prop.Kind == ParkPath).ToArray())
            plot.Put(SentryBox, way.Place + way.Facing * (way.Length / 2 - 2.4f) + Polygon.LeftOf(way.Facing) * 2.1f, way.Facing, 0.75f);
        if (plot.Chance.Is(0.7f))
            plot.Put(plot.Chance.Pick((PropKind[])[DrillSquare, DrillSquare, Helicopter, Helicopter, AssaultCourse]), plot.Block.Centre, plot.Grain, 17);
        AddWalls(plot);
        if (NeedsFence(plot.Block))
            AddFence(plot);
        foreach (var (place, outward, _, _) in plot.Border(FencePiece, 1.2f))
        {
            // The arms are tried in order, so the shares are 4, 8, 28 and 60 percent. The place
            // ends up 3.8 m inside the border, behind the fence line.
            plot.Put(plot.Chance.Next() switch { < 0.04f => WatchTower, < 0.12f => Flagpole, < 0.4f => Cypress, _ => Bush }, place - outward * 2.6f, outward, 1.9f);
        }

        plot.Scatter(7000, 11, AssaultCourse, Dish, Floodlight);
        foreach (var (place, outward, _, _) in plot.Border(70, 9))
            plot.Put(plot.Chance.Is(0.35f) ? Dish : Floodlight, place, outward, 4);
        // Drawn once, so the rows of a block match.
        var kind = plot.Chance.Pick((PropKind[])[ArmyTent, ArmyLorry, Pine, ArmyTent]);
        foreach (var (place, _, row) in plot.Grid(11, 14))
            plot.Put(row % 3 == 2 ? Cargo : kind, place, Polygon.LeftOf(plot.Grain), 5);
    }

    /// <summary>Where the fence can be cut, it is a wall, as near to its point as ways and corners allow.</summary>
    private static void AddWalls(Plot plot)
    {
        const float HalfWidth = 3.05f, FromCorner = 5.5f, Overlap = 0.25f, Slim = 0.1f;
        foreach (var point in CampPoints.All.Where(point => point.Kind == "wall" && Polygon.Contains(plot.Block.Outline, point.Position)))
        {
            // Tries a place every metre, 5.5 m or more from the corners, and tests the middle and
            // both ends. A 20 m line gives nine places; a line under 12 m gives none.
            var places = FenceLines(plot).SelectMany(line => Enumerable.Range(0, (int)Math.Max(line.Length - FromCorner * 2, 0))
                .Select(step => (Place: line.From + line.Along * (FromCorner + step), line.Along)))
                .Where(wall => new[] { -HalfWidth, 0, HalfWidth }.All(aside => plot.IsFree(wall.Place + wall.Along * aside, Clearance)))
                .ToArray();
            if (places.Length == 0)
                continue;

            var (place, along) = places.MinBy(wall => Vector2.DistanceSquared(wall.Place, point.Position));
            // Half is 1.8 m. AddFence keeps 0.1 + 0.9 m away from it, so samples 2.5 m from the
            // middle are blocked and those at 3 m are free: the fence ends just within the wall's
            // 3.05 m.
            var (outward, half) = (-Polygon.LeftOf(along), along * (HalfWidth - Clearance - Slim - Overlap));
            plot.Add(WallFooting, place, outward, length: HalfWidth * 2);
            plot.Reserve(place - half, place + half, Slim); // the fence goes on at both ends
            // Starts 2.2 m in, beyond the 1.2 + 0.9 m at which it would block the fence as well.
            plot.Reserve(place - outward * 2.2f, place - outward * 7, 1.2f); // for those who come through
        }
    }

    /// <summary>Towards the city, and around whatever is guarded. Between the companies the ground is open.</summary>
    private static bool NeedsFence(Block block)
    {
        const float Beyond = 40;
        return CampPoints.All.Any(point => Polygon.Contains(block.Outline, point.Position)) || Places.All.Any(place => Polygon.Contains(block.Outline, place.Position))
            || block.Outline.Any(corner => Districts.At(corner + Vector2.Normalize(corner - block.Centre) * Beyond) != block.District);
    }

    /// <summary>All the way round, except where a way leads to a door or something else stands.</summary>
    private static void AddFence(Plot plot)
    {
        const float Step = 0.5f, Shortest = 1.5f;
        foreach (var (from, along, length) in FenceLines(plot))
        {
            var start = 0f;
            for (var at = 0f; at < length; at += Step)
            {
                if (plot.IsFree(from + along * at, Clearance))
                    continue;

                Close(start, at - Step);
                // The next stretch starts at the sample after the blocked one. Blocked samples in
                // a row give a negative length, which Close drops.
                start = at + Step;
            }

            Close(start, length);

            void Close(float begin, float end)
            {
                if (end - begin < Shortest)
                    return;

                // Equal pieces of at most 12 m: 30 m becomes three of 10 m.
                var count = (int)MathF.Ceiling((end - begin) / FencePiece);
                var piece = (end - begin) / count;
                for (var left = 0; left < count; left++)
                    plot.Add(CampFence, from + along * (begin + piece * (left + 0.5f)), -Polygon.LeftOf(along), length: piece);
            }
        }
    }

    private static IEnumerable<(Vector2 From, Vector2 Along, float Length)> FenceLines(Plot plot)
    {
        if (Inset.Of(plot.Land, static _ => FromPavement) is not { } ring)
            yield break;

        for (var i = 0; i < ring.Points.Length; i++)
        {
            var (from, to) = (ring.Points[i], ring.Points[(i + 1) % ring.Points.Length]);
            var length = Vector2.Distance(from, to);
            yield return (from, (to - from) / Math.Max(length, 0.01f), length);
        }
    }

    /// <summary>Beside each point, as near as streets and barracks allow. Walls stand in the fence.</summary>
    private static void AddPoints(Plot plot)
    {
        // Reserved before any point is put, so that none lands in a guard room.
        foreach (var post in CampPoints.All.Where(post => post.Kind == "guard" && plot.IsInside(post.Position, 0)))
            plot.Reserve(post.Position, post.Position, CampPoints.GuardRoom);
        // Spirals outwards from 4 m to 27.4 m and stops at the first Put that succeeds. If all 40
        // fail, the point gets nothing.
        foreach (var point in CampPoints.All.Where(point => point.Kind != "wall" && Polygon.Contains(plot.Block.Outline, point.Position)))
            _ = Enumerable.Range(0, 40).Any(i => plot.Put(CampPoints.KindOf(point), point.Position + Outlines.Around(i * 137.5f) * (4 + i * 0.6f), plot.Grain, 3, length: 6));
    }
}
