using System.Numerics;
using Korvane.Content.City;
using Korvane.LocalWorld.Jobs;

namespace Korvane.LocalWorld.Tests;

public sealed class KerbsTests
{
    [Fact]
    public void A_taxi_drives_to_farms_too_and_nowhere_leaves_a_long_walk()
    {
        const float ShortWalk = 200, Walk = 500; // metres
        using var city = new TestCity();
        using var entered = city.World.Host.Enter();
        var kerbs = city.Resolve<Kerbs>();
        Assert.All(Places.All, place =>
        {
            var there = kerbs.NearestOfAll(place.Position).Pavement;
            Assert.InRange(Vector2.Distance(place.Position, new(there.X, there.Z)), 0, place.Kind == "farm" ? ShortWalk : Walk);
        });
    }
}
