using System.Numerics;
using Korvane.Content.City;

namespace Korvane.Content.Tests.City;

public sealed class LaneTests(BuiltCity city) : IClassFixture<BuiltCity>
{
    private const float HalfCar = 0.95f, Spacing = 0.7f, Roof = 1.6f; // metres

    [Fact]
    public void Diag()
    {
        var plan = city.Plan;
        var found = new System.Collections.Concurrent.ConcurrentBag<string>();
        var ground = new GroundMap(plan);
        new Lanes(plan).All.Where(lane => lane.Turns.Count > 0 && lane.Bridge is null).SelectMany(PointsOf).GroupBy(p => CityPlan.CellAt(p.Place)).AsParallel().WithDegreeOfParallelism(3).ForAll(cell =>
        {
            var things = plan.BlocksNear(cell.Key).SelectMany(b => plan.ObstaclesOf(b).Concat(Doorsteps.ObstaclesOf(plan.Houses[b], plan.Terrain)).Concat(plan.Props[b].Where(p => LooseProps.Has(p.Kind)).Select(p => LooseProps.ObstacleOf(p) with { Foot = plan.FootOf(p) }))).ToArray();
            var grid = ground.GridOf(cell.Key);
            var seen = new HashSet<Vector2>();
            foreach (var (place, ahead, turn) in cell)
            {
                var land = plan.Terrain.LandAt(place);
                foreach (var thing in things)
                {
                    if (MathF.Abs(thing.Foot.X - place.X) < 25 && MathF.Abs(thing.Foot.Z - place.Y) < 25 && thing.DistanceTo(place) < HalfCar && thing.Foot.Y < land + Roof && seen.Add(new(thing.Foot.X, thing.Foot.Z)))
                        found.Add($"{Districts.At(place)?.Name}|thing {thing.Size.X:0.0}x{thing.Size.Y:0.0}x{thing.Size.Z:0.0}|{turn}|{place.X:0},{place.Y:0}|{thing.DistanceTo(place):0.00}");
                }

                if (plan.BlockAt(place) is { } block && plan.Houses[block.Number].Any(h => Vector2.Distance(h.Centre, place) < 40 && (Polygon.Contains(h.Outline, place) || Polygon.DistanceToBorder(h.Outline, place) < HalfCar)) && seen.Add(Vector2.Round(place / 20)))
                    found.Add($"{Districts.At(place)?.Name}|house|{turn}|{place.X:0},{place.Y:0}");
                if (grid.TryGetSurface(place.X, place.Y, out var height, out _) && MathF.Abs(height - land) > 0.1f && seen.Add(Vector2.Round(place / 20)))
                    found.Add($"{Districts.At(place)?.Name}|ground {(height - land > 0 ? "up" : "down")}|{turn}|{place.X:0},{place.Y:0}|{height - land:0.00}");
            }
        });
        File.WriteAllLines("/tmp/town/diag.txt", found.Order());
    }

    [Fact]
    public void Diag2()
    {
        var plan = city.Plan;
        var o = new List<string>();
        foreach (var b in plan.Streets.Blocks)
        {
            var sh = plan.ShapeOf(b.Number);
            var ring = b.IsWater ? sh.Inside : sh.Kerb;
            if (ring is null) continue;
            var worst = (0f, Vector2.Zero);
            for (var i = 0; i < b.Outline.Length; i++)
            {
                if (!b.Sides[i].IsDriven || b.Sides[i].Kind == StreetKind.Bridge) continue;
                var (p, q) = (b.Outline[i], b.Outline[(i + 1) % b.Outline.Length]);
                foreach (var c in ring.Points)
                {
                    var t = Vector2.Dot(c - p, q - p) / (q - p).LengthSquared();
                    var d = (b.IsWater ? Waters.EmbankmentWidth : b.Sides[i].HalfWidth) - Polygon.Distance(c, p, q);
                    if (t is > -0.05f and < 1.05f && d > worst.Item1) worst = (d, c);
                }
            }
            if (worst.Item1 > 1.5f || new Vector2[] { new(-2150, -435), new(-2150, -455), new(-2150, 958), new(-2150, 948), new(-4383, 82) }.Any(p => Polygon.Contains(b.Outline, p)))
                o.Add($"{b} {worst.Item1:0.0} at {worst.Item2:0}: " + string.Join(" ", b.Outline.Select((p, i) => $"{p.X:0},{p.Y:0}[{b.Sides[i].HalfWidth} {b.Sides[i].Kind}]")) + " => " + string.Join(" ", ring.Points.Select(p => $"{p.X:0},{p.Y:0}")));
        }
        o.AddRange(plan.Streets.Bridges.Select(b => $"{b.Name} {b.From:0} {b.To:0} {b.Length} {b.HalfWidth} {plan.Terrain.LandAt(b.From)} {plan.Terrain.LandAt(b.To)}"));
        File.WriteAllLines("/tmp/town/diag2.txt", o);
    }

    private static IEnumerable<(Vector2 Place, Vector2 Ahead, bool IsTurn)> PointsOf(Lane lane)
    {
        for (var along = 0f; along < lane.Length; along += Spacing)
            yield return (lane.At(along), lane.Direction, false);
        foreach (var turn in lane.Turns)
        {
            for (var share = 0f; share < 1; share += Spacing / Math.Max(turn.SlopeAt(share).Length(), Spacing))
                yield return (turn.At(share), default, true);
        }
    }
}
