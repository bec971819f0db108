using System.Numerics;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Meta.TimeSynchronization;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Shows what the <see cref="Forecast"/> says for the city's clock: clouds, wind, mist, rain, lightning and wet streets.</summary>
public sealed class CityWeather(Surroundings around) : Component, IUpdate
{
    private const float FollowSeconds = 1.5f, LongestRunHours = 0.5f;
    private const float MistDensity = 0.011f, DawnDensity = 0.006f, SoundSpeed = 340;
    private const float DropsPerSecond = 4400, RainReach = 8, Layer = 1.6f, LongestFall = 8, Sky = 40;
    private const float LongestShower = 0.1f; // seconds: what didn't fall while the picture stood still doesn't come all at once
    private const int DropsPerSplash = 10;
    private const int MinutesBetweenFlashes = 17;

    /// <summary>All that keeps rain off, awnings and parasols too.</summary>
    private static readonly LayerMask Roofs = LayerMask.World | LayerMask.Of(Layers.CameraCollider);

    private static readonly Vector2 WindDirection = Vector2.Normalize(new(2, 1));

    private static readonly ParticleStyle Drops = new()
    {
        Rate = 0, Capacity = 2300, Lifetime = (0.4f, 0.55f), Speed = (12, 15), Size = (0.022f, 0.036f), Stretch = 24, Spread = 0, Radius = 0,
        ColorOverLife = new((0, Water(0)), (0.15f, Water(0.8f)), (0.9f, Water(0.8f)), (1, Water(0))),
    };

    private static readonly ParticleStyle Splashes = new()
    {
        Rate = 0, Capacity = 120, Lifetime = (0.15f, 0.25f), Speed = (0, 0), Size = (0.1f, 0.2f), Stretch = 0.35f, Radius = 0,
        SizeOverLife = new(new CurveKey(0, 0.3f), new CurveKey(1, 1.3f)), ColorOverLife = new((0, Water(0.9f)), (1, Water(0))),
    };

    private readonly ParticleSystem _drops = new() { Style = Drops }, _splashes = new() { Style = Splashes };
    private readonly PostVolume _flash = new() { Enabled = false };
    private readonly RandomSource _random = new(7);
    private DateTime _shownTime;
    private float _clearDensity, _dueDrops;
    private int _drop;
    private float _sinceFlash = float.PositiveInfinity, _toThunder = float.PositiveInfinity;

    /// <summary>Follows the forecast softly, since the clock comes in whole minutes.</summary>
    public Weather Now { get; private set; } = Weather.Of(WeatherKind.Clear);

    private PhysicsWorld Physics => field ??= Host.Get<PhysicsWorld>();
    private RenderWorld World => field ??= Host.Get<RenderWorld>();

    public void Update(float delta)
    {
        if (around.Clock is not { } clock)
            return;

        Follow(clock, delta);
        var (sky, outdoors) = (World.Sky, around.IsIndoors ? 0 : 1);
        (sky.Wind, sky.Wetness) = (WindDirection * Now.Wind, Now.Wetness * outdoors);
        if (MathF.Abs(Now.Clouds - (sky.Clouds ?? -1)) > 0.001f)
            sky.Clouds = Now.Clouds;
        World.Fog.Density = _clearDensity + Math.Max(Now.Mist * Now.Mist * MistDensity, DawnMist.At(sky.Time, around.Place) * DawnDensity) * outdoors;
        Rain(Now.Rain * Math.Min(delta, LongestShower));
        Flash(delta);
    }

    /// <summary>Whoever stands there stays dry.</summary>
    public bool HasRoofAt(Vector3 place) => Physics.Ray(place, Vector3.UnitY, out _, Sky, Roofs);

    protected override void OnCreated()
    {
        _clearDensity = World.Fog.Density;
        Object.Add(_flash);
        foreach (var particles in (ParticleSystem[])[_drops, _splashes])
        {
            var source = new GameObject("Rain");
            source.Add(particles);
            source.Transform.Rotation = Rotations.FromEuler(85, 60, 0);
            Object.Add(source);
        }
    }

    protected override void OnDestroyed() => (World.Sky.Clouds, World.Sky.Wetness, World.Fog.Density) = (null, 0, _clearDensity);

    private static Color Water(float alpha) => new(0.86f, 0.92f, 1, alpha);

    private void Follow(NetworkTime clock, float delta)
    {
        var hasJumped = Math.Abs((clock.Time - _shownTime).TotalHours) > LongestRunHours;
        var wanted = Forecast.At(clock.Time);
        Now = hasJumped ? wanted : Weather.Mix(Now, wanted, Math.Min(delta / FollowSeconds, 1));

        // Lightning belongs to the minute, so all see the same.
        var minute = (int)(clock.Time.Ticks / TimeSpan.TicksPerMinute);
        var chance = new Chance(minute, 61);
        if (minute != _shownTime.Ticks / TimeSpan.TicksPerMinute && chance.Is(wanted.Thunder / MinutesBetweenFlashes))
            (_sinceFlash, _toThunder) = (0, chance.Range(200, 900) / SoundSpeed);
        _shownTime = clock.Time;
    }

    /// <summary>Each drop falls as far as its way is free. Also before the windows of a room, but not where no sky is seen.</summary>
    /// <param name="amount">Seconds of the heaviest rain.</param>
    private void Rain(float amount)
    {
        if (World.MainCamera is not { ShowSky: true } camera || amount <= 0)
            return;

        const float Nearest = 1.6f; // metres from the eye, before which a drop would be a column
        var eye = camera.Transform.Position;
        var middle = eye + camera.Transform.Forward * (RainReach * 0.85f) + Vector3.UnitY * 3.5f;
        var down = _drops.Transform.Forward;
        for (_dueDrops += amount * DropsPerSecond; _dueDrops >= 1; _dueDrops--)
        {
            var from = middle + Pen.At(_random.InUnitCircle * RainReach, _random.Range(-Layer, Layer));
            if (Vector3.Cross(from - eye, down).LengthSquared() < Nearest * Nearest)
                continue;

            var isStopped = Physics.Ray(from - down * Sky, down, out var end, Sky + LongestFall, Roofs);
            if (isStopped && end.Distance <= Sky)
                continue;

            _drops.Emit(1, from, isStopped ? end.Distance - Sky : LongestFall);
            if (isStopped && ++_drop % DropsPerSplash == 0)
                _splashes.Emit(1, end.Point);
        }
    }

    /// <summary>One soft swell of light, and no flicker, which hurts some eyes.</summary>
    private void Flash(float delta)
    {
        const float Seconds = 0.45f, Brightest = 1.1f;
        _sinceFlash += delta;
        _flash.Enabled = _sinceFlash < Seconds && !around.IsIndoors;
        _flash.Profile.Exposure = 1 + Brightest * Math.Clamp(1 - _sinceFlash / Seconds, 0, 1);
        if ((_toThunder -= delta) > 0)
            return;

        _toThunder = float.PositiveInfinity;
        Host.Audio?.PlayInstanceOnce("event:/Weather/Thunder");
    }
}
