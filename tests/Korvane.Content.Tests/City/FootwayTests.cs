/*
 * Checks the network that walkers use against the plan it is built from: it must hang together,
 * miss the houses, lie at the height of the ground and keep off the decks of bridges. The tests
 * gather points near a known place, follow the ways that leave them, and probe places on those
 * ways. Heights come from a second source, the ground map or the steps and the land, so the
 * network is not measured against itself. Tests that filter their probes also count them, so that
 * a filter which lets nothing through fails.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Traffic;
using Korvane.Plan;

namespace Korvane.Content.Tests.City;

public sealed class FootwayTests(BuiltCity city) : IClassFixture<BuiltCity>
{
    private readonly Footways _footways = new(city.Plan);

    [Fact]
    public void From_the_ferry_one_can_walk_through_the_town_and_never_into_a_house()
    {
        var near = new List<FootwayPoint>();
        _footways.CollectNear(Places.Named("spawn_1").Position, near);
        var reached = new HashSet<FootwayPoint>();
        // A point is pushed once for each way that leads to it. Add returns false from the second
        // time on, which is what ends the search where ways run in circles.
        for (var open = new Stack<FootwayPoint>([near[0]]); open.TryPop(out var point);)
        {
            if (!reached.Add(point))
                continue;
            foreach (var way in point.Ways)
                open.Push(way.To);
        }

        // Without this a search that got stuck on a small island of points would find no house and
        // pass.
        Assert.True(reached.Count > 5_000, $"{reached.Count}");
        // The middle of a way stands for the whole of it.
        var inside = reached.SelectMany(point => point.Ways).Where(way => IsInHouse((way.From.Place + way.To.Place) / 2)).ToArray();
        Assert.Empty(inside.Select(way => way.From.Place));
    }

    [Fact]
    public void Feet_stand_on_the_ground_that_is_solid()
    {
        var near = new List<FootwayPoint>();
        var place = new Vector2(-2900, -1345);
        _footways.CollectNear(place, near);
        var (ground, roads) = (new GroundMap(city.Plan), 0);
        foreach (var way in near.SelectMany(point => point.Ways).Where(way => way.Length > 4).Take(200))
        {
            var middle = (way.From.Place + way.To.Place) / 2;
            Assert.True(ground.GridOf(CityPlan.CellAt(middle)).TryGetSurface(middle.X, middle.Y, out var height, out _));
            Assert.Equal(height, _footways.GroundAt(middle, way).Y, 0.05f);

            // Also of those who go round a car on the road.
            var kerb = city.Plan.ShapeOf(way.To.Block.Number).Kerb!.Points;
            // Turns the direction by a right angle and goes 3 m that way: a way along (1, 0) is
            // probed at (0, -3) from its middle.
            var road = middle + 3 * new Vector2(way.Direction.Y, -way.Direction.X);
            // The probe counts only if it has really left the block. Places within the kerb or
            // less than 1.3 m from it are passed over, and so are crossings.
            if (way.IsCrossing || Polygon.Contains(kerb, road) || Polygon.DistanceToBorder(kerb, road) < 1.3f)
                continue;
            Assert.True(ground.GridOf(CityPlan.CellAt(road)).TryGetSurface(road.X, road.Y, out height, out _));
            Assert.Equal(height, _footways.GroundAt(road, way).Y, 0.05f);
            roads++;
        }

        Assert.True(roads > 10, $"{roads}");
    }

    [Fact]
    public void Feet_stand_on_the_steps_of_a_hillside()
    {
        var near = new List<FootwayPoint>();
        _footways.CollectNear(Places.Named("house_2").Position, near);
        var ways = near.SelectMany(point => point.Ways).ToArray();
        var steps = near.Select(point => point.Block.Number).Distinct().SelectMany(city.Plan.ObstaclesOf).Where(thing => thing.IsFloor);
        var trodden = 0;
        foreach (var step in steps)
        {
            var middle = new Vector2(step.Foot.X, step.Foot.Z);
            // A way counts as climbing a step when it runs along or against it, within about 2.6
            // degrees, touches it, and passes its middle strictly between its own two ends.
            foreach (var way in ways.Where(way => MathF.Abs(Vector2.Dot(way.Direction, step.Ahead)) > 0.999f
                && step.DistanceTo(way.Nearest(middle)) == 0 && way.AlongOf(middle) > 0 && way.AlongOf(middle) < way.Length))
            {
                // The land may rise above the top of a step, and then feet stand on the land, so
                // the higher of the two is expected.
                Assert.Equal(Math.Max(step.Foot.Y + step.Size.Y, city.Plan.Terrain.LandAt(way.Nearest(middle))), _footways.GroundAt(way.Nearest(middle), way).Y, 0.03f);
                trodden++;
            }
        }

        Assert.True(trodden > 200, $"{trodden}");
    }

    [Fact]
    public void Nobody_walks_on_the_road_of_a_bridge()
    {
        foreach (var bridge in city.Plan.Streets.Bridges)
        {
            var near = new List<FootwayPoint>();
            _footways.CollectNear(bridge.From, near);
            _footways.CollectNear(bridge.To, near);
            foreach (var way in near.SelectMany(point => point.Ways))
            {
                for (var along = 0f; along < way.Length; along++)
                {
                    var (place, ahead) = (way.From.Place + way.Direction * along, bridge.Along);
                    // The pattern also names the distance along the bridge. The last half metre at
                    // both ends is left out, so ways that pass in front of a bridge are not taken
                    // for ways on it.
                    var isOnDeck = Vector2.Dot(place - bridge.From, ahead) is > 0.5f and var metres && metres < bridge.Length - 0.5f
                        && MathF.Abs(Vector2.Dot(place - bridge.From, new(-ahead.Y, ahead.X))) < bridge.Street.HalfWidth;
                    Assert.False(isOnDeck, $"{bridge.Name}: {place}");
                }
            }
        }
    }

    private bool IsInHouse(Vector2 place) => city.Plan.BlockAt(place) is { } block
        && city.Plan.Houses[block.Number].Any(house => Polygon.Contains(house.Outline, place));
}
