using System.Numerics;
using Korvane.Plan;
using static Korvane.Plan.PropKind;

namespace Korvane.Content.City;

/// <summary>Furnishes gardens: a way from each door to the pavement, a hedge, fence or wall beside it, and what lies behind the house.</summary>
internal static class GardenProps
{
    /// <summary>Metres of hedge, fence or wall in one piece.</summary>
    public const float HedgeLength = 4;

    /// <summary>Between two pieces.</summary>
    public const float Gap = 0.2f;

    private const float FromPavement = 0.55f, LongestPath = 22, WidestGap = 4, StepOfWings = 0.25f, Passage = 0.9f;

    public static void AddHomes(Plot plot)
    {
        AddPaths(plot, GardenPath);
        AddBorders(plot, clear: 3, Hedge, Hedge, Pickets, Pickets);
        AddGates(plot);
        plot.Scatter(330, 3.4f, Shed, WashingLine, Swing, Vegetables, Vegetables, Trampoline, Pergola, FlowerBed, Beehives);
        plot.Scatter(170, 2.5f, Pear, Pear, Pear, Orange);
        plot.Scatter(150, 1.6f, Bush, Bush, Bush, Bush, GardenTable);
        plot.Scatter(3000, 2, Sprinkler);
    }

    public static void AddVillas(Plot plot)
    {
        AddPaths(plot, Drive);
        AddBorders(plot, clear: 5, GardenWall, GardenWall, GardenWall, Hedge);
        foreach (var (place, outward, _, _) in plot.Border(17, 2.6f))
            plot.Put(plot.Chance.Is(0.7f) ? Pine : Cypress, place, outward, 1.4f);
        plot.Scatter(1800, 7, Pool);
        for (var (i, count) = (0, Polygon.Area(plot.Land) / 1500); i < count; i++)
            plot.Put(Terrace, Vector2.Lerp(plot.Block.Centre, plot.Chance.Pick(plot.Land), plot.Chance.Next()), plot.Grain, 5.5f, length: 7.1f);
        plot.Scatter(4000, 3.6f, Pergola, Pergola, Sprinkler);
        plot.Scatter(280, 3, Pine, Cypress, Pine, Pine, Orange);
        plot.Scatter(260, 1.6f, Bush, Bush, Bush, Rocks);
    }

    /// <summary>Wherever no house would fit, somebody has walled in a garden, and one can walk round it.</summary>
    public static void AddHillside(Plot plot)
    {
        foreach (var side in (ReadOnlySpan<float>)[5.5f, 4.2f])
        {
            foreach (var (place, _, _) in plot.Grid(2.1f, 2.1f))
            {
                // Along the nearest path.
                if (plot.IsFree(place, side * 0.7f))
                    plot.Put(Terrace, place, plot.Border(6, 0).DefaultIfEmpty((place, plot.Grain, Street.None, 0)).MinBy(at => Vector2.DistanceSquared(at.Item1, place)).Item2, side * 0.7f, length: side - Passage);
            }
        }

        plot.Scatter(45, 1.2f, Orange, Cypress, Bush, Bush, Bush, Planter);
    }

    public static void AddPaths(Plot plot, PropKind kind)
    {
        foreach (var house in plot.Houses.Where(house => house.Place is null))
        {
            var (door, ahead) = house.HouseDoor;
            var way = Lines.Inside(plot.Land, door, ahead).FirstOrDefault(span => span.Item2 > 0).Item2;
            if (way is < 2 or > LongestPath || !plot.IsFree(door + ahead * (way / 2), 0.5f))
                continue;

            plot.Add(kind, door + ahead * (way / 2), ahead, house.Seed, way);
            plot.Reserve(door, door + ahead * way, kind == Drive ? 3 : 1.2f);
        }
    }

    /// <summary>Each house has its own kind of border.</summary>
    /// <param name="clear">Metres from the way to a door within which no piece has its middle.</param>
    private static void AddBorders(Plot plot, float clear, params PropKind[] kinds)
    {
        for (var i = 0; i < plot.Land.Length; i++)
        {
            var (from, to) = (plot.Land[i], plot.Land[(i + 1) % plot.Land.Length]);
            var length = Vector2.Distance(from, to);
            var along = (to - from) / Math.Max(length, 0.01f);
            for (var at = 1 + HedgeLength / 2; at + HedgeLength / 2 < length - 1; at += HedgeLength + Gap)
            {
                var place = from + along * at + Polygon.LeftOf(along) * FromPavement;
                if (!Polygon.Contains(plot.Land, place + Polygon.LeftOf(along)) || plot.Houses.Any(house => IsOnPath(house, place, clear) || Polygon.DistanceToBorder(house.Outline, place) < 1))
                    continue;

                var owner = plot.Houses.MinBy(house => Vector2.DistanceSquared(house.Centre, place))?.Seed ?? 0;
                plot.Add(kinds[owner % kinds.Length], place, along, owner);
                if (kinds[owner % kinds.Length] == Pickets)
                    plot.Add(FenceFlowers, place, along, owner);
            }
        }
    }

    /// <summary>Where the border comes close to the way to a door from both sides, it reaches on to a gate.</summary>
    private static void AddGates(Plot plot)
    {
        var ways = plot.Props.Where(static prop => prop.Kind == GardenPath).ToArray();
        foreach (var way in ways)
        {
            var (gate, aside) = (GateOf(way), Polygon.LeftOf(way.Facing));
            if (FindGap(aside) is not { } left || FindGap(-aside) is not { } right)
                continue;

            plot.Add(GardenGate, gate, way.Facing, way.Seed);
            AddWing(aside, left);
            AddWing(-aside, right);

            float? FindGap(Vector2 side)
            {
                var next = plot.Props.Where(prop => prop.Kind is Pickets or Hedge && MathF.Abs(Vector2.Dot(prop.Facing, way.Facing)) < 0.1f)
                    .Select(prop => prop.Place - gate).Where(IsBeside).Select(offset => Vector2.Dot(offset, side)).DefaultIfEmpty(float.MaxValue).Min();
                var gap = next - HedgeLength / 2 - SwingDoors.GateWidth / 2;
                return gap is > StepOfWings / 2 and < WidestGap && !ways.Any(other => other != way && GateOf(other) - gate is var offset && IsBeside(offset) && Vector2.Dot(offset, side) < next)
                    ? MathF.Round(gap / StepOfWings) * StepOfWings // so that many share a shape
                    : null;

                bool IsBeside(Vector2 offset) => MathF.Abs(Vector2.Dot(offset, way.Facing)) < 0.4f && Vector2.Dot(offset, side) > 0;
            }

            void AddWing(Vector2 side, float gap) =>
                plot.Add(GateWing, gate + side * (SwingDoors.GateWidth + gap) / 2, side, way.Seed, gap);
        }

        static Vector2 GateOf(Prop way) => way.Place + way.Facing * (way.Length / 2 - FromPavement);
    }

    /// <summary>Between the door and the street. The way to a place with a name may be long, and is wide.</summary>
    private static bool IsOnPath(Building house, Vector2 place, float clear)
    {
        var (door, ahead) = house.HouseDoor;
        var (way, isPublic) = (place - door, house.Place is not null);
        return Vector2.Dot(way, ahead) > 0 && (isPublic || Vector2.Dot(way, ahead) < LongestPath) && MathF.Abs(Polygon.Cross(way, ahead)) < (isPublic ? 6 : clear);
    }
}
