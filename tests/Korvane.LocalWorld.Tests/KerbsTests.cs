/*
 * Looks up the nearest road point for each entry of Places.All and checks two things about it: how
 * far it lies from the place, and whether the map has a name for it.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.LocalWorld.Jobs;
using Korvane.Plan;

namespace Korvane.LocalWorld.Tests;

public sealed class KerbsTests
{
    [Fact]
    public void A_taxi_drives_to_farms_too_leaves_nobody_a_long_walk_and_its_driver_reads_where_to()
    {
        const float ShortWalk = 200, Walk = 500; // metres
        using var city = new TestCity();
        using var entered = city.World.Host.Enter();
        var (kerbs, map) = (city.Resolve<Kerbs>(), DistrictMap.Create());
        Assert.All(Places.All, place =>
        {
            var (road, there, _) = kerbs.NearestOfAll(place.Position);
            // Height is left out: only X and Z count.
            Assert.InRange(Vector2.Distance(place.Position, new(there.X, there.Z)), 0, place.Kind == "farm" ? ShortWalk : Walk);

            var cell = map.GetCellIndex(road);
            var district = map.GetDistrictIndex(cell, road);
            // A road outside the districts passes too if its cell has a named location there.
            Assert.True(district >= 0 || map.GetLocationIndex(cell, road, district) >= 0, $"The road before {place} has no name");
        });
    }
}
