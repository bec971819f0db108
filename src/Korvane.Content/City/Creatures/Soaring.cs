using System.Numerics;
using Korvane.Content.Audio.Effects;
using Korvane.Game.Infrastructure.Audio;
using Quillon;
using Quillon.Maths;

namespace Korvane.Content.City;

/// <summary>Three gulls that wheel over a place: they beat their wings to rise, and glide down again.</summary>
internal sealed class Soaring(BirdShapes shapes, Vector3 middle, RandomSource random) : Component, IUpdate
{
    private const float Speed = 7.5f, Swell = 2.5f; // m/s; metres up and down

    private readonly List<(Creature Body, float Radius, float Height, float Start)> _gulls = [];
    private float _seconds, _toCry = random.Range(2, 30);

    /// <summary>Other birds fly the same way, but don't cry like gulls.</summary>
    public bool IsSilent { get; init; }

    public void Update(float delta)
    {
        _seconds += delta;
        foreach (var (body, radius, height, start) in _gulls)
        {
            var (sin, cos) = MathF.SinCos(start + _seconds * Speed / radius);
            var (risen, rising) = MathF.SinCos(start * 3 + _seconds * 0.8f);
            var position = middle + new Vector3(sin * MathF.Abs(radius), height + risen * Swell, cos * MathF.Abs(radius));
            body.Show(rising > 0.35f ? shapes.Flapping : shapes.Gliding, position,
                new Vector3(cos, 0, -sin) * MathF.Sign(radius) + Vector3.UnitY * (rising * 0.2f), -6 / radius);
            if (IsSilent || (_toCry -= delta / _gulls.Count) > 0)
                continue;

            _toCry = random.Range(20, 60);
            Host.Audio?.PlayInstanceOnce(StreetSounds.Gull, position);
        }
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < 3; i++)
        {
            var body = new Creature(Object, random.Value, shapes.Gliding, shapes.Flapping);
            _gulls.Add((body, random.Range(11, 24) * (i == 2 ? -1 : 1), random.Range(0, 9), random.Range(0, MathF.Tau)));
        }
    }
}
