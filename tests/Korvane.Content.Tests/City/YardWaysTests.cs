using System.Numerics;
using Korvane.Content.City;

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
            Vector2[] corners = [.. from x in (float[])[-half, half] from z in (float[])[-half, half] select garden.Place + garden.Facing * z + aside * x];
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
            foreach (var wall in (float[])[-2975.8f, -2977.2f, -2978.2f])
            {
                var from = new Vector2(wall, along);
                if (plan.BlockAt(from) is not { } block || plan.Houses[block.Number].Any(house => Polygon.Contains(house.Outline, from)) || !new Furnishing(plan, block).IsFree(from, 0.3f))
                    continue; // nobody can stand there

                var way = ways.Find(from, goal);
                Assert.True(way.Count > 10, $"no way from {from}");
                Assert.DoesNotContain(way.SkipLast(1), place => plan.Houses[block.Number].Any(house => Polygon.Contains(house.Outline, place)));
            }
        }
    }
}
