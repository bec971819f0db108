/*
 * Tests that people can get about on foot between houses, gardens and furniture. One test measures
 * gaps on the plan alone. The others ask YardWays for a route and judge it, either point by point
 * or by walking it in small steps as a porter would who looks at the next sign now and then.
 * Furnishing decides where a body of a given width fits.
 */
using System.Numerics;
using Korvane.Content.Jobs;
using Korvane.Content.Traffic;
using Korvane.Game.Meta.Shared;
using Korvane.Plan;

namespace Korvane.Content.Tests.City;

public sealed class YardWaysTests
{
    [Fact]
    public async Task Between_a_walled_garden_and_a_house_there_is_room_to_pass()
    {
        var plan = await SharedCity.GetPlanAsync();
        foreach (var garden in plan.Props.SelectMany(static block => block).Where(static prop => prop.Kind == PropKind.Terrace))
        {
            var (half, aside) = (garden.Length / 2, Polygon.LeftOf(garden.Facing));
            // The four corners of the garden, half its length from its middle both ways.
            Vector2[] corners = [.. from x in (float[])[-half, half] from z in (float[])[-half, half] select garden.Place + garden.Facing * z + aside * x];
            // A block without houses gives the largest number and passes.
            var gap = plan.Houses[plan.BlockAt(garden.Place)!.Number].SelectMany(house => corners.Select(corner => Polygon.DistanceToBorder(house.Outline, corner)))
                .DefaultIfEmpty(float.MaxValue).Min();
            Assert.True(gap > 0.55f, $"{gap:0.00} m at {garden.Place}");
        }
    }

    [Fact]
    public async Task Who_leans_on_a_shop_or_stands_between_its_barrels_is_led_round_the_house_to_the_next_door()
    {
        var plan = await SharedCity.GetPlanAsync();
        var (ways, step) = (new YardWays(plan), plan.StepOf(Places.Named("cafe_1")));
        var goal = new Vector2(step.X, step.Z);
        for (var along = -1480f; along < -1408; along += 0.7f)
        {
            // Three lines along the wall, at different distances from it, are probed every 0.7 m.
            foreach (var wall in (float[])[-2975.8f, -2977.2f, -2978.2f])
            {
                var from = new Vector2(wall, along);
                if (plan.BlockAt(from) is not { } block || plan.Houses[block.Number].Any(house => Polygon.Contains(house.Outline, from)) || !new Furnishing(plan, block).IsFree(from, 0.3f))
                    continue; // nobody can stand there

                var way = ways.Find(from, goal);
                Assert.True(way.Count > 10, $"no way from {from}");
                // The last place is the goal, the step of a door, and is not held to the rule.
                Assert.DoesNotContain(way.SkipLast(1), place => plan.Houses[block.Number].Any(house => Polygon.Contains(house.Outline, place)));
            }
        }
    }

    [Fact]
    public async Task Porters_who_walk_straight_at_the_sign_come_to_every_load_and_every_door()
    {
        const float Step = 0.5f, There = 2.5f, Body = 0.35f; // metres
        const int StepsBetweenLooks = 8;
        var plan = await SharedCity.GetPlanAsync();
        var (ways, yards) = (new YardWays(plan), new Dictionary<int, Furnishing>());
        var port = PortTable.Config.JobsInfo[0];
        var (loads, doors) = (PlacesOf(port.StartPoints), PlacesOf(port.EndPoints));
        Vector2 toby = new(-1009, -1799);
        // First from one fixed place to every load, then from every load to every door: 2 loads
        // and 3 doors would make 2 + 6 = 8 walks.
        foreach (var (from, to) in loads.Select(load => (toby, load)).Concat(loads.SelectMany(_ => doors, static (load, door) => (load, door))))
        {
            // The limit grows with the number of places on the route: 40 of them allow 80 m.
            var (place, next, longest) = (from, to, 1.5f * ways.Find(from, to).Count + 20);
            for (var i = 0; Vector2.Distance(place, to) > There; i++)
            {
                // The direction is renewed every 8 steps, about 4 m, so between two looks the
                // porter goes straight on as a person would.
                if (i % StepsBetweenLooks == 0)
                    next = ways.FindNext(place, to);
                var step = Vector2.Normalize(next - place) * Math.Min(Step, Vector2.Distance(next, place));
                // Tries straight ahead, then 45 degrees to either side. If all three are blocked
                // the result is the zero vector: the porter stays put while the count of metres
                // runs on, until the limit ends the test.
                place += ((Vector2[])[step, Aside(step, 45), Aside(step, -45)]).FirstOrDefault(step => IsFree(place + step)); // along a wall
                Assert.True(i * Step < longest, $"from {from} to {to}: at {place} after {i * Step} m");
            }
        }

        static Vector2[] PlacesOf(IEnumerable<TriggerData> points) => [.. points.Select(static point => new Vector2(point.Point.Position.X, point.Point.Position.Z))];

        // A sidestep is shortened to 0.7 of a step, so 0.5 m becomes 0.35 m.
        static Vector2 Aside(Vector2 step, float degrees) => Vector2.TransformNormal(step, Matrix3x2.CreateRotation(float.DegreesToRadians(degrees))) * 0.7f;

        bool IsFree(Vector2 place)
        {
            // Outside the blocks there is no furnishing to ask, and the place counts as free.
            if (plan.BlockAt(place) is not { } block)
                return true;
            // The furnishing of a block is made at the first visit and kept for all later steps
            // and walks.
            if (!yards.TryGetValue(block.Number, out var yard))
                yards[block.Number] = yard = new(plan, block);
            return yard.IsFree(place, Body);
        }
    }
}
