/*
 * Sends rockets up from one spot, three in a row and then a pause. Update runs on a single clock,
 * _seconds: below zero it waits, up to ClimbSeconds it draws the tail along _way, and then it
 * bursts, plays the sound and sets the clock and the way for the next rocket.
 */
using System.Numerics;
using Korvane.Content.Audio.Effects;
using Korvane.Game.Infrastructure.Audio;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>In some hotel there is always a wedding. Rockets come in threes.</summary>
internal sealed class Fireworks(Vector3 ground, RandomSource random) : Component, IUpdate
{
    private const float Height = 34, ClimbSeconds = 1.3f;
    private const int Sparks = 80;

    private static readonly ParticleStyle Tail = new() { Rate = 0, Capacity = 40, Lifetime = (0.3f, 0.6f), Speed = (0, 1), Size = (0.4f, 0.7f), Spread = 180, Glow = 3, ColorOverLife = Burning(Hues.Bulb) };

    /// <summary>
    /// One burst uses the whole Capacity. A colour returns after 9.9 s at the earliest (three
    /// climbs and a pause of 6 s), when its last sparks are long out.
    /// </summary>
    private static readonly ParticleStyle[] Bursts = Array.ConvertAll((string[])["FF5FA2", "4FE0D0", "FFB454"], static color => Tail with
    {
        Name = "fireworks", Capacity = Sparks, Lifetime = (1.6f, 2.5f), Speed = (19, 22), Size = (1.3f, 1.8f), Drag = 1.7f, Gravity = 0.3f, Glow = 7, ColorOverLife = Burning(color),
    });

    private readonly ParticleSystem _tail = new() { Style = Tail };
    private readonly ParticleSystem[] _bursts = Array.ConvertAll(Bursts, static style => new ParticleSystem { Style = style });
    private float _seconds = -random.Range(1, 10);
    private Vector3 _way = Vector3.UnitY * Height;
    private int _rockets;

    public void Update(float delta)
    {
        if ((_seconds += delta) < 0)
            return;

        // The share of the climb that is left; squared, it makes the rocket slow down towards the
        // top. After 0.65 s it is 0.5, and the rocket has done 75% of its way.
        var left = Math.Max(1 - _seconds / ClimbSeconds, 0);
        _tail.Emit(1, ground + _way * (1 - left * left));
        if (left > 0)
            return;

        // The count goes up here, so the test for a pause below sees 3 after the third rocket, not
        // 2.
        _bursts[_rockets++ % _bursts.Length].Emit(Sparks, ground + _way);
        Host.Audio?.PlayInstanceOnce(CountrySounds.Rocket, ground + _way);
        (_seconds, _way) = (_rockets % _bursts.Length == 0 ? -random.Range(6, 16) : 0, Vector3.UnitY * Height + random.InUnitSphere * 9);
    }

    protected override void OnCreated()
    {
        foreach (var particles in _bursts.Append(_tail))
            Object.Add(particles);
    }

    private static Gradient Burning(string color) => new((0, Color.White), (0.12f, Color.FromHex(color)), (0.6f, Color.FromHex(color)), (1, Color.FromHex(color).WithAlpha(0)));
}
