/*
 * Runs a timed acceleration race with two cars and compares the measured times with the
 * acceleration figures of the vehicle models. The track asks a callback for each car, which parks
 * it on the server and hands back the tester's copy.
 */
using Korvane.Content.Vehicles;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.RaceTrack;
using Quillon;

namespace Korvane.Scenarios.Driving;

public sealed class RaceTrackTests : IDisposable
{
    private const uint Walnut = 3, Saffron = 13;

    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void It_times_each_car_and_its_clock_stands_in_a_pause()
    {
        var tester = _yard.Invite(default);
        // 50 is listed twice on purpose of the check: results are looked up by speed, and a
        // repeated target must not upset them.
        var track = new GameObject("Track").Add(new RaceTrackBehaviour { TargetSpeeds = [50, 50, 100], VehicleRefs = [new(Walnut), new(Saffron)] });
        _yard.Build(scene => scene.Add(track.Object));
        track.PrepareRace((model, place) =>
        {
            var parked = _yard.Park(model.Id, place.Position);
            parked.Streaming.AuthorityRequesters.Add(tester.Player.Object!.NetId);
            parked.LetSimulate(tester.Player.Object!);
            parked.TurnEngine(true);
            return _yard.Find<Car>(tester, parked);
        });

        track.StartRace();
        track.PauseRace();
        // If the clock ran on here, a car rated at 10 s would get about 12, a ratio of 1.2 and far
        // outside the 0.08 allowed below.
        _yard.Run(2);
        track.ResumeRace();
        _yard.RunUntil(() => track.Handlers[0].Results.ContainsKey(100), 15);
        track.GetResults();
        // The second call must not add the cars again, as the list below has to hold each of them
        // once.
        track.GetResults();

        Assert.Equal([Walnut, Saffron], track.Results.Select(result => result.IdRef.Id));
        Assert.All(track.Results, result =>
        {
            Assert.Equal(1, result.Results[100] / VehicleModels.Get((int)result.IdRef.Id).Acceleration, 0.08f);
            Assert.InRange(result.Results[50], 1, result.Results[100] / 2);
        });
    }
}
