/*
 * Runs an inhabited city around one player and checks its traffic: how many cars are parked and
 * driven, that the driven ones keep to the lanes and clear of other vehicles, and that their
 * average pace is plausible. Each test gets its own city, which Dispose ends.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.LocalWorld.City;
using Korvane.LocalWorld.Vehicles;

namespace Korvane.LocalWorld.Tests.Vehicles;

public sealed class TrafficTests : IDisposable
{
    private readonly TestCity _city = new(isInhabited: true);

    public void Dispose() => _city.Dispose();

    [Fact]
    public void Around_a_player_cars_are_parked_and_others_drive_without_touching_anything()
    {
        _city.Enter(1);
        var vehicles = _city.Resolve<WorldVehicles>();
        _city.Run(15);
        var parked = vehicles.All.Where(vehicle => vehicle.DriverId is null).ToArray();
        // This array is fixed before the loop, so a car that gets a driver later is only checked
        // as an obstacle.
        var driven = vehicles.All.Where(vehicle => vehicle.DriverId is not null).ToArray();
        Assert.InRange(parked.Length, 8, 60);
        Assert.InRange(driven.Length, 4, 20);

        var lanes = new Lanes(_city.Resolve<CitySurvey>().GetPlanAsync().Result.Streets);
        var (starts, metres) = (driven.Select(car => car.Position).ToArray(), 0f);
        for (var second = 0; second < 40; second++)
        {
            _city.Run(1);
            for (var i = 0; i < driven.Length; i++)
            {
                var way = Vector3.Distance(starts[i], driven[i].Position);
                metres += way < 40 ? way : 0; // whoever is needed elsewhere jumps
                starts[i] = driven[i].Position;
                var place = new Vector2(starts[i].X, starts[i].Z);
                Assert.InRange(lanes.All.Min(lane => Vector2.Distance(place, lane.Start + lane.Direction * lane.Along(place))), 0, 18); // crossings of the ring are wide
                Assert.All(vehicles.All, other => Assert.True(other == driven[i] || Vector3.Distance(other.Position, starts[i]) > 1.6f));
            }
        }

        // Ten cars that cover 2,000 m together in the 40 seconds would give 5. Jumps add nothing
        // to the metres but their second still counts, which lowers the average a little.
        Assert.InRange(metres / driven.Length / 40, 2, 13); // metres a second
    }
}
