/*
 * Holds the table of the port job against the plan of the city: nothing may stand on the rings
 * where loads are taken up and set down, and each ring for setting down must be near the gate of a
 * warehouse. Points are flattened to X and Z, as the plan has two dimensions.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Jobs;
using Korvane.Content.Traffic;
using Korvane.Plan;

namespace Korvane.Content.Tests.City;

public sealed class PortTests
{
    [Fact]
    public async Task Nothing_stands_on_the_rings_of_the_porters()
    {
        const float Ring = 2; // metres, with somebody who walks around it
        var plan = await SharedCity.GetPlanAsync();
        var job = Assert.Single(PortTable.Config.JobsInfo);
        // A ring outside every block has no furnishing to ask and fails the test with an
        // exception.
        Assert.All(job.StartPoints.Concat(job.EndPoints).Select(static ring => new Vector2(ring.Point.Position.X, ring.Point.Position.Z)),
            place => Assert.True(new Furnishing(plan, plan.BlockAt(place)!).IsFree(place, Ring)));
    }

    [Fact]
    public async Task Loads_are_set_down_at_the_gates_of_warehouses()
    {
        const float Near = 3; // metres from the middle of a gate
        var plan = await SharedCity.GetPlanAsync();
        // A gate is a bay with a roller skin, measured at its middle: bay 2 is taken at 2.5. Only
        // warehouses in the ring's own block are searched.
        Assert.All(PortTable.Config.JobsInfo[0].EndPoints.Select(static ring => new Vector2(ring.Point.Position.X, ring.Point.Position.Z)), place => Assert.Contains(
            plan.Houses[plan.BlockAt(place)!.Number].Where(static house => house.Look.Feature == Feature.Warehouse).SelectMany(Frontage.OnStreets)
                .SelectMany(static side => Enumerable.Range(0, side.Bays).Where(bay => side.SkinOf(bay) == Skin.Roller).Select(bay => side.At(bay + 0.5f))),
            gate => Vector2.Distance(gate, place) < Near));
    }
}
