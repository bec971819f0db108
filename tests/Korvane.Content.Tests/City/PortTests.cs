using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Jobs;

namespace Korvane.Content.Tests.City;

public sealed class PortTests
{
    [Fact]
    public async Task Nothing_stands_on_the_rings_of_the_porters()
    {
        const float Ring = 2; // metres, with somebody who walks around it
        var plan = await SharedCity.GetPlanAsync();
        var job = Assert.Single(PortTable.Config.JobsInfo);
        Assert.All(job.StartPoints.Concat(job.EndPoints).Select(static ring => new Vector2(ring.Point.Position.X, ring.Point.Position.Z)),
            place => Assert.True(new Furnishing(plan, plan.BlockAt(place)!).IsFree(place, Ring)));
    }
}
