using System.Numerics;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Plan;
using Quillon;
using Quillon.Audio;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>What is always heard: the hum of the city by day or night, the place where the listener is, its people and the weather.</summary>
public sealed class CityAir(Surroundings around, CityWeather weather) : Component, IUpdate
{
    private const double SecondsBetweenLooks = 0.25;
    private const float Fade = 0.05f; // of the whole volume in one look

    // Together they stay below a footstep or an engine, and the weather a little above.
    private const float Hum = 0.3f, Zone = 0.25f, Surf = 0.7f, Crowd = 0.35f, Weather = 0.5f;
    private const float SurfHalves = 35; // metres from the shore
    private const float CrowdReach = 28, FewPeople = 6, ManyPeople = 30, Breeze = 4.5f, Gale = 12, ThroughWalls = 0.15f, BelowRoof = 0.75f;

    private static readonly string[] Zones = ["event:/Place/Traffic", "event:/Place/Sea", "event:/Place/Port", "event:/Place/Park", "event:/Place/Countryside",
        "event:/Place/OldTown", "event:/Place/Square", "event:/Place/Works"];

    private Sound _hum, _place, _crowd, _wind, _rain, _downpour;
    private double _nextLook;

    public void Update(float delta)
    {
        if (Host.Time.RealTime < _nextLook || Host.Audio is not { } audio)
            return;

        _nextLook = Host.Time.RealTime + SecondsBetweenLooks;
        var (isIndoors, now) = (around.IsIndoors, weather.Now);
        // No bird sings in the rain, and rooms have an air of their own.
        var isQuiet = Host.Get<RenderWorld>().Sky.Night > 0.5f;
        _hum.Become(audio, isIndoors || now.IsRaining ? null : isQuiet ? "event:/City/Night" : "event:/City/Day", Hum);
        var zone = SoundZones.At(around.Place);
        _place.Become(audio, isIndoors ? null : Zones[(int)zone], zone == SoundZone.Sea ? Surf / (1 + Waters.DistanceToSea(around.Place) / SurfHalves) : Zone);

        var open = isIndoors ? ThroughWalls : 1;
        _crowd.Become(audio, "event:/Place/Crowd", Smooth.InverseLerp(FewPeople, ManyPeople, around.PeopleNear(around.Position, CrowdReach).Length) * Crowd);
        _wind.Become(audio, now.Wind > Gale ? "event:/Weather/Storm" : "event:/Weather/Wind", Smooth.InverseLerp(Breeze, Gale, now.Wind) * open * Weather);
        var near = now.Rain > 0 && weather.HasRoofAt(around.Position) ? open * BelowRoof : open;
        _rain.Become(audio, "event:/Weather/Rain", Smooth.InverseLerp(0.02f, 0.5f, now.Rain) * near * Weather);
        _downpour.Become(audio, "event:/Weather/Downpour", Smooth.InverseLerp(0.6f, 1, now.Rain) * near * Weather);
    }

    protected override void OnDestroyed()
    {
        foreach (var sound in (ReadOnlySpan<Sound>)[_hum, _place, _crowd, _wind, _rain, _downpour])
            sound.End();
    }

    /// <summary>One endless sound that makes way for the next.</summary>
    private struct Sound
    {
        private SoundInstance _instance;
        private string? _path;
        private float _volume;

        /// <summary>Grows louder or softer step by step, fades before another takes its place, and costs nothing while it is silent.</summary>
        public void Become(IAudioService audio, string? path, float volume)
        {
            _volume = Smooth.MoveTowards(_volume, path is not null && path == _path ? volume : 0, Fade);
            _instance.Volume = _volume;
            if (_volume > 0)
                return;

            End();
            _instance = path is not null && volume > 0 ? audio.CreateInstance(path) : default;
            _path = _instance.IsValid ? path : null; // one that is still being made is asked for again
            _instance.SetSpace(null);
            _instance.Volume = 0;
            _instance.Start();
        }

        public readonly void End()
        {
            _instance.Stop();
            _instance.Release();
        }
    }
}
