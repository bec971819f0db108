/*
 * Checks the camp points against the city's plan: walls have to join the fences, and guard posts
 * need room. Both tests take the shared plan and find the houses and props near a point by the
 * number of its block.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Plan;

namespace Korvane.Content.Tests.City;

public sealed class CampTests
{
    [Fact]
    public async Task Whoever_wants_to_pass_a_wall_of_the_garrison_has_to_cut_it()
    {
        const float WidestGap = 0.5f;
        var plan = await SharedCity.GetPlanAsync();
        foreach (var (wall, _, facing) in CampPoints.Find(plan, "wall"))
        {
            var props = plan.Props[plan.BlockAt(wall.Position)!.Number];
            var footing = Assert.Single(props, prop => prop.Kind == PropKind.WallFooting);
            // Half the footing's length sideways, so adding and subtracting it gives both ends.
            var along = Polygon.LeftOf(facing) * footing.Length / 2;
            // Only the ends of the fences count; one that passes the wall with its middle closes
            // no gap here.
            var fences = props.Where(static prop => prop.Kind == PropKind.CampFence).SelectMany(static fence =>
                new[] { fence.Place + Polygon.LeftOf(fence.Facing) * fence.Length / 2, fence.Place - Polygon.LeftOf(fence.Facing) * fence.Length / 2 }).ToArray();
            // Each end of the footing needs a fence's end within half a metre.
            Assert.All([footing.Place + along, footing.Place - along], end => Assert.True(fences.Min(fence => Vector2.Distance(fence, end)) < WidestGap));
        }
    }

    [Fact]
    public async Task A_guard_post_is_free_and_away_from_the_street()
    {
        const float ToKerb = 9;
        var plan = await SharedCity.GetPlanAsync();
        Assert.All(CampPoints.All.Where(static point => point.Kind == "guard"), post =>
        {
            Assert.True(Polygon.DistanceToBorder(plan.BlockAt(post.Position)!.Outline, post.Position) > ToKerb);
            var block = plan.BlockAt(post.Position)!.Number;
            // Both conditions are needed: in the middle of a large house the distance to its walls
            // can be greater than GuardRoom.
            Assert.DoesNotContain(plan.Houses[block], house => Polygon.Contains(house.Outline, post.Position) || Polygon.DistanceToBorder(house.Outline, post.Position) < CampPoints.GuardRoom);
            Assert.DoesNotContain(plan.Props[block], prop => Vector2.Distance(prop.Place, post.Position) < CampPoints.GuardRoom);
        });
    }
}
