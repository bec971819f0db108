using System.Numerics;
using Quillon;
using Quillon.Audio;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>What is always heard: the hum of the city by day or night, and of the place where the listener is.</summary>
public sealed class CityAir(CityPlan plan) : Component, IUpdate
{
    private const double SecondsBetweenLooks = 1;
    private const float RoomDepth = 15; // rooms lie below the street

    private static readonly string[] Zones = ["event:/Place/Traffic", "event:/Place/Sea", "event:/Place/Port", "event:/Place/Park"];

    private Sound _hum, _place;
    private double _nextLook;

    public void Update(float delta)
    {
        if (Host.Time.RealTime < _nextLook)
            return;

        _nextLook = Host.Time.RealTime + SecondsBetweenLooks;
        var audio = Host.Get<AudioSystem>();
        var (x, y, z) = (audio.Listener.Position.X, audio.Listener.Position.Y, audio.Listener.Position.Z);
        if (y < plan.Terrain.LandAt(new(x, z)) - RoomDepth)
        {
            _hum.Become(audio, "event:/Place/Interior");
            _place.Become(audio, null);
            return;
        }

        _hum.Become(audio, Host.Get<RenderWorld>().Sky.Night > 0.5f ? "event:/City/Night" : "event:/City/Day");
        _place.Become(audio, Zones[(int)SoundZones.At(new Vector2(x, z))]);
    }

    protected override void OnDestroyed()
    {
        _hum.End();
        _place.End();
    }

    /// <summary>One endless sound that makes way for the next.</summary>
    private struct Sound
    {
        private SoundInstance _instance;
        private string? _path;

        public void Become(AudioSystem audio, string? path)
        {
            if (path == _path)
                return;

            End();
            _path = null;
            if (path is null || audio.Create(path) is not { IsValid: true } next) // still being made: ask again
                return;

            (_path, _instance) = (path, next);
            _instance.SetSpace(null);
            _instance.Start();
        }

        public void End()
        {
            _instance.Stop();
            _instance.Release();
        }
    }
}
