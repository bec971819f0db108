/*
 * Races a car over the shared city plan and lanes at a pace that outruns the loading of cells, and
 * checks that there is ground below it throughout. The visit enters the world, teleports the
 * player to the start of the stretch and gets a car by a typed command. A Race component then
 * takes over the car's body and counts falls and frames without ground, which the test reads once
 * the stretch is done.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Scenarios.Visiting;
using Korvane.Visitors;
using Quillon;

namespace Korvane.Scenarios.Driving;

public sealed class CityRaceTests : IDisposable
{
    private readonly Visit _visit = new();

    public void Dispose() => _visit.Dispose();

    [Fact]
    public void The_ground_carries_a_car_at_200_kmh_into_streets_that_were_not_loaded()
    {
        const float Start = 5200, Metres = 900; // several cells beyond those that stand at the start
        var course = new RaceCourse(SharedCity.GetPlanAsync().Result, SharedCity.GetLanesAsync().Result);
        _visit.Enter();
        _visit.Say(FormattableString.Invariant($"tp {course.At(Start).X:0} {course.At(Start).Z:0}"));
        // The car is asked for only when the player has arrived, so that it starts on the course.
        _visit.RunUntil(() => Vector3.Distance(_visit.Player!.Position, course.At(Start)) < 5);
        _visit.Read();
        _visit.Say("drive saffron");
        var vehicles = _visit.Get<IVehicleInteractionService>();
        // The casts below rely on this wait: before it ends, Vehicle may be null or a car that
        // isn't initialized.
        _visit.RunUntil(() => vehicles is { InVehicle: true, IsInTransition: false, Vehicle: Car { IsInitialized: true } });

        var racer = new GameObject("Racer");
        var race = racer.Add(new Race(((Car)vehicles.Vehicle!).Controller.Body, course, Start));
        _visit.Host.Scenes.Active.Add(racer);
        _visit.RunUntil(() => race.IsOver || race.Metres > Start + Metres);

        Assert.Equal((0, 0), (race.Falls, race.FramesWithoutGround));
        Assert.True(Vector3.Distance(_visit.Player!.Position, course.At(Start)) > Metres / 2, $"The driver stayed behind at {_visit.Player.Position}");
    }
}
