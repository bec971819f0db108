/*
 * Checks the car radio by what the audio system plays, not by what the screen says. Record comes
 * first on each client and puts silent clips of a known length under the stations' paths; OnAirFor
 * then reads which path is playing. Hour-long songs keep the first test free of changes that
 * nobody chose, while five-second ones make songs change in the second, where two clients must
 * agree.
 */
using Korvane.Game.Core.Radio;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.ConfigService;
using Quillon.Audio;

namespace Korvane.Scenarios.Visiting;

public sealed class RadioTests
{
    [Fact]
    public void The_radio_plays_what_its_listener_chooses_until_they_get_out()
    {
        using var visit = new Visit();
        visit.Enter();
        var vehicles = visit.Get<IVehicleInteractionService>();
        Record(visit, seconds: 3600);
        GetIn();
        // The radio is silent on getting in, and the first click on the mute button turns it on.
        Assert.Null(OnAir());

        visit.Hands.Key("r");
        visit.Click("_radioMute");
        Assert.Contains("SlowTide", OnAir());
        visit.Click("_radioCruzPop");
        Assert.Contains("OrangeSoda", OnAir());

        vehicles.GetOut();
        visit.RunUntil(() => !vehicles.InVehicle && visit.Hands.Find("_radioMute") is null);
        Assert.Null(OnAir());

        GetIn();
        // Nothing was clicked since getting in again: the station chosen before is kept.
        Assert.Contains("OrangeSoda", OnAir());

        visit.Hands.Key("r");
        visit.Click("_radioSoulRiot");
        Assert.Contains("SlowTide", OnAir());
        visit.Say("drop Lunch"); // out of the city, at the wheel
        visit.Return();
        GetIn();
        Assert.Contains("SlowTide", OnAir());

        void GetIn()
        {
            // Fetched anew each time, because the player may have left the city and returned since
            // the last call.
            vehicles = visit.Get<IVehicleInteractionService>();
            visit.Say("drive kettle");
            visit.RunUntil(() => vehicles.InVehicle);
            visit.Run(1);
        }

        string? OnAir() => OnAirFor(visit);
    }

    [Fact]
    public void Whoever_came_later_hears_the_same_song()
    {
        using var visit = new Visit();
        visit.Enter();
        using var friend = new Visit(visit);
        friend.Enter();
        // Each client has its own audio library and its own car, so both are prepared alike.
        foreach (var listener in (Visit[])[visit, friend])
        {
            Record(listener, seconds: 5);
            listener.Say("drive kettle");
            listener.RunUntil(() => listener.Get<IVehicleInteractionService>().InVehicle);
            listener.Run(1);
            listener.Hands.Key("r");
            listener.Click("_radioMute");
        }

        for (var songs = 0; songs < 3; songs++)
        {
            var last = OnAirFor(visit);
            visit.RunUntil(() => OnAirFor(visit) != last);
            visit.Run(0.5);
            // Silence also counts as a change from the last song, and two silent radios would be
            // equal, so null is ruled out first.
            Assert.NotNull(OnAirFor(visit));
            Assert.Equal(OnAirFor(visit), OnAirFor(friend));
        }
    }

    /// <summary>Silent songs of that length for all stations.</summary>
    private static void Record(Visit visit, int seconds)
    {
        foreach (var list in visit.Get<GameConfig<RadioControllerConfig>>().Value.StationsTrackLists)
        {
            // Jingles get clips as well as songs. The length is counted in samples: at a rate of
            // 48,000, five seconds are 240,000. The bus has to be the one that OnAirFor looks for.
            visit.Host.Get<AudioSystem>().Library.Add([.. list.TrackEventPaths.Concat(list.JingleEventPaths)
                .Select(path => new SoundEvent(path) { Bus = "bus:/Radio", Layers = [new SoundLayer(new DeferredClip(2, seconds * AudioFormat.SampleRate))] })]);
        }
    }

    /// <summary>
    /// Null when nothing plays. The tuning sound shares the bus and is passed over, so that it
    /// isn't taken for a song.
    /// </summary>
    private static string? OnAirFor(Visit visit) =>
        visit.Host.Get<AudioSystem>().Playing.FirstOrDefault(static sound => sound.Bus == "bus:/Radio" && !sound.Path.Contains("Tuning"))?.Path;
}
