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
        var (audio, vehicles) = (visit.Host.Get<AudioSystem>(), visit.Get<IVehicleInteractionService>());
        foreach (var list in visit.Get<GameConfig<RadioControllerConfig>>().Value.StationsTrackLists)
            audio.Library.Add([.. list.TrackEventPaths.Concat(list.JingleEventPaths).Select(LongSong)]);
        GetIn();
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
            vehicles = visit.Get<IVehicleInteractionService>();
            visit.Say("drive kettle");
            visit.RunUntil(() => vehicles.InVehicle);
            visit.Run(1);
        }

        static SoundEvent LongSong(string path) =>
            new(path) { Bus = "bus:/Radio", Layers = [new SoundLayer(new DeferredClip(2, 3600 * AudioFormat.SampleRate))] };

        string? OnAir() => audio.Playing.FirstOrDefault(sound => sound.Bus == "bus:/Radio" && !sound.Path.Contains("Tuning"))?.Path;
    }
}
