using System.Numerics;
using Korvane.Game.Infrastructure.Audio;
using Quillon;
using Quillon.Audio;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>What is always heard: the hum of the city by day or night, the place where the listener is, its people and the weather.</summary>
public sealed class CityAir(Surroundings around, CityWeather weather) : Component, IUpdate
{
    private const double SecondsBetweenLooks = 0.25;
    private const float Fade = 0.08f; // of the whole volume in one look
    private const float CrowdReach = 28, FewPeople = 6, ManyPeople = 30, Breeze = 4.5f, Gale = 12, ThroughWalls = 0.15f;

    private static readonly string[] Zones = ["event:/Place/Traffic", "event:/Place/Sea", "event:/Place/Port", "event:/Place/Park"];

    private readonly List<Vector2> _people = [];
    private Sound _hum, _place, _crowd, _wind, _rain, _downpour;
    private double _nextLook;

    public void Update(float delta)
    {
        if (Host.Time.RealTime < _nextLook || Host.Audio is not { } audio)
            return;

        _nextLook = Host.Time.RealTime + SecondsBetweenLooks;
        var (isIndoors, now) = (around.IsIndoors, weather.Now);
        // No bird sings in the rain.
        var isQuiet = Host.Get<RenderWorld>().Sky.Night > 0.5f;
        _hum.Become(audio, isIndoors ? "event:/Place/Interior" : now.IsRaining ? null : isQuiet ? "event:/City/Night" : "event:/City/Day");
        _place.Become(audio, isIndoors ? null : Zones[(int)SoundZones.At(around.Place)]);

        _people.Clear();
        around.CollectPeople(around.Position, CrowdReach, _people);
        var open = isIndoors ? ThroughWalls : 1;
        _crowd.Swell(audio, "event:/Place/Crowd", Smooth.InverseLerp(FewPeople, ManyPeople, _people.Count) * 0.7f);
        _wind.Swell(audio, "event:/Weather/Wind", Smooth.InverseLerp(Breeze, Gale, now.Wind) * open);
        _rain.Swell(audio, "event:/Weather/Rain", Smooth.InverseLerp(0.02f, 0.5f, now.Rain) * open);
        _downpour.Swell(audio, "event:/Weather/Downpour", Smooth.InverseLerp(0.6f, 1, now.Rain) * open);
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

        public void Become(IAudioService audio, string? path, float volume = 1)
        {
            if (path == _path)
                return;

            End();
            _path = null;
            if (path is null || audio.CreateInstance(path) is not { IsValid: true } next) // still being made: ask again
                return;

            (_path, _instance) = (path, next);
            _instance.SetSpace(null);
            _instance.Volume = volume;
            _instance.Start();
        }

        /// <summary>Grows louder or softer step by step, and costs nothing while it is silent.</summary>
        public void Swell(IAudioService audio, string path, float volume)
        {
            _volume = Smooth.MoveTowards(_volume, volume, Fade);
            Become(audio, _volume > 0 ? path : null, _volume);
            _instance.Volume = _volume;
        }

        public readonly void End()
        {
            _instance.Stop();
            _instance.Release();
        }
    }
}
