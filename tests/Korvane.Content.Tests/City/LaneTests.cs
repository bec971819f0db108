/*
 * Drives an imaginary car along the lanes and turns of the city and reports what it would hit or
 * fall into, and checks four bridges for steepness and for things on their road. The drive is a
 * list of places about a metre apart, sorted into cells of the plan. Each cell loads its
 * obstacles, houses and ground once and is then searched on its own, in parallel with the others.
 * Troubles come back as texts, and an empty list is success.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Plan;

namespace Korvane.Content.Tests.City;

public sealed class LaneTests(BuiltCity city) : IClassFixture<BuiltCity>
{
    private const float HalfCar = 0.9f, Roof = 1.6f, Spacing = 1; // metres

    private readonly CityPlan _plan = city.Plan;

    [Fact]
    public void A_car_that_keeps_to_lanes_and_turns_meets_nothing_solid_and_no_hole()
    {
        var cells = new Lanes(_plan).All.Where(lane => lane.Turns.Count > 0).SelectMany(PlacesOf).GroupBy(CityPlan.CellAt);

        // Troubles name the square and not the exact place, so the many probes that meet one
        // obstacle shrink to a line or two.
        Assert.Empty(cells.AsParallel().SelectMany(TroublesIn).Distinct());
    }

    [Theory]
    [InlineData("Anchor Bridge")]
    [InlineData("Twelve Arches")]
    [InlineData("Pencil Bridge")]
    [InlineData("Weir Bridge")]
    public void A_bridge_is_one_gentle_span_with_nothing_on_its_road(string name)
    {
        var bridge = Assert.Single(_plan.Streets.Bridges, bridge => bridge.Name == name);

        // Heights a metre apart may differ by 12 cm at most, which is a slope of 12 percent up or
        // down.
        for (var at = 1; at < bridge.Length; at++)
            Assert.InRange(bridge.DeckAt(at / bridge.Length, _plan.Terrain) - bridge.DeckAt((at - 1) / bridge.Length, _plan.Terrain), -0.12f, 0.12f);
        Assert.DoesNotContain(_plan.Props.SelectMany(block => block), prop => Polygon.Distance(prop.Place, bridge.From, bridge.To) < bridge.Street.HalfWidth);
    }

    private static IEnumerable<Vector2> PlacesOf(Lane lane)
    {
        for (var along = 0f; along < lane.Length; along += Spacing)
            yield return lane.At(along);
        foreach (var turn in lane.Turns)
        {
            // Dividing by the slope turns a metre into a share of the turn: where the slope is 10
            // long, the share grows by 0.1. The lower bound keeps the step at 1 or less, so a tiny
            // turn is probed once, at its start.
            for (var share = 0f; share < 1; share += Spacing / Math.Max(turn.SlopeAt(share).Length(), Spacing))
                yield return turn.At(share);
        }
    }

    private IEnumerable<string> TroublesIn(IGrouping<int, Vector2> cell)
    {
        var blocks = _plan.BlocksNear(cell.Key).ToArray();
        var houses = blocks.SelectMany(block => _plan.Houses[block]).ToArray();
        var things = blocks.SelectMany(_plan.ObstaclesOf).Concat(Doorsteps.ObstaclesOf(houses, _plan.Terrain)).ToArray();
        var ground = new GroundMap(_plan).GridOf(cell.Key);
        // Squares of 20 m, named by their middle: (27, 51) belongs to (20, 60).
        foreach (var square in cell.GroupBy(place => Vector2.Round(place / 20) * 20))
        {
            // A place lies at most 14.2 m from the middle of its square. With half a car that
            // makes 15.1 m, so a reach of 16 m leaves out nothing that could matter. Widen it if
            // the squares or the car grow.
            var near = Array.FindAll(things, thing => thing.DistanceTo(square.Key) < 16);
            var walls = Array.FindAll(houses, house => Polygon.DistanceToBorder(house.Outline, square.Key) < 16);
            foreach (var place in square)
            {
                var land = _plan.Terrain.LandAt(place);
                // A thing whose foot is at least 1.6 m above the land hangs over the car and does
                // not count.
                if (Array.Exists(near, thing => thing.DistanceTo(place) < HalfCar && thing.Foot.Y < land + Roof)
                    || Array.Exists(walls, house => Polygon.DistanceToBorder(house.Outline, place) < HalfCar) || Tunnel.IsInWall(place, HalfCar))
                    yield return $"something solid near {square.Key}";
                // Near a bridge the ground may lie far below the land without being a hole, so
                // those places are excepted.
                if (ground.TryGetSurface(place.X, place.Y, out var height, out _) && height < land - 0.2f
                    && _plan.Streets.Bridges.All(bridge => Polygon.Distance(place, bridge.From, bridge.To) > bridge.HalfWidth))
                    yield return $"a hole near {square.Key}";
            }
        }
    }
}
