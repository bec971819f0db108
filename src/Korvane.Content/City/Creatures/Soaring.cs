/*
 * Flies birds in level circles around a point while each slowly rises and sinks. Positions are
 * worked out afresh from one shared clock and each bird's own radius, height and start, so nothing
 * drifts. Live takes the call's place from the first bird, so count must be at least one.
 */
using System.Numerics;
using Quillon.Maths;

namespace Korvane.Content.City;

/// <summary>Birds that wheel over a place: they beat their wings to rise, and glide down again.</summary>
internal sealed class Soaring(BirdShapes shapes, int count, Vector3 middle, RandomSource random) : Animals
{
    private const float Speed = 7.5f, Swell = 2.5f; // m/s; metres up and down

    private readonly List<(Creature Body, float Radius, float Height, float Start)> _birds = [];
    private readonly Voice _voice = new(shapes.Voice, pause: 60, random);
    private float _seconds;

    protected override void Live(float delta)
    {
        _seconds += delta;
        foreach (var (body, radius, height, start) in _birds)
        {
            // A negative radius turns the circle round, so the heading below needs its sign. At 15
            // m this is 0.5 radians a second, a lap in about 12.6 s.
            var (sin, cos) = MathF.SinCos(start + _seconds * Speed / radius);
            // The cosine is the pace of the climb: wings beat only above 0.35, about 39% of each
            // cycle.
            var (risen, rising) = MathF.SinCos(start * 3 + _seconds * 0.8f);
            var position = middle + new Vector3(sin * MathF.Abs(radius), height + risen * Swell, cos * MathF.Abs(radius));
            body.Show(rising > 0.35f ? shapes.Flapping : shapes.Gliding, position,
                new Vector3(cos, 0, -sin) * MathF.Sign(radius) + Vector3.UnitY * (rising * 0.2f), -6 / radius);
        }

        _voice.Update(delta, Host, _birds[0].Body.Position);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < count; i++)
        {
            var body = AddBody(random.Value, shapes.Gliding, shapes.Flapping);
            _birds.Add((body, random.Range(11, 24) * (i == 2 ? -1 : 1), random.Range(0, 3 * count), random.Range(0, MathF.Tau)));
        }
    }
}
