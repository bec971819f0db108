using System.Numerics;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>What hangs in the air over green land around the player: seeds by day, fireflies at night, and mist on lake and river at dawn.</summary>
internal sealed class Drifts(Surroundings around) : Component, IUpdate
{
    private const float SecondsBetweenTries = 0.05f, Near = 24, Far = 130;
    private const float MistFrom = 0.19f, MistUntil = 0.34f; // parts of a day

    private static readonly ParticleStyle Fireflies = new()
    {
        Name = "fireflies", Rate = 0, Capacity = 110, Lifetime = (3, 5), Speed = (0.15f, 0.4f), Size = (0.09f, 0.14f), Spread = 180, Radius = 0.6f, Glow = 4,
        ColorOverLife = Swell(Color.FromHex("D0F060"), 1),
    };

    private static readonly ParticleStyle Seeds = Fireflies with { Name = "seeds", Capacity = 60, Speed = (0.4f, 0.9f), Size = (0.035f, 0.06f), Spread = 30, Glow = 0, ColorOverLife = Swell(Color.White, 0.9f) };

    private static readonly ParticleStyle Mist = Seeds with { Name = "mist", Capacity = 36, Lifetime = (10, 14), Size = (34, 48), Stretch = 0.22f, ColorOverLife = Swell(Color.White, 0.7f) };

    private readonly ParticleSystem _fireflies = new() { Style = Fireflies }, _seeds = new() { Style = Seeds }, _mist = new() { Style = Mist };
    private readonly RandomSource _random = new(13);
    private float _toTry;
    private bool _isGreen;
    private Vector2 _lookedAt = new(float.PositiveInfinity);

    public void Update(float delta)
    {
        if ((_toTry -= delta) > 0 || around.IsIndoors)
            return;

        _toTry = SecondsBetweenTries;
        var (sky, place) = (Host.Get<RenderWorld>().Sky, around.Place);
        if (Vector2.Distance(place, _lookedAt) > Near)
            (_lookedAt, _isGreen) = (place, Districts.At(place)?.Style is DistrictStyle.Fields or DistrictStyle.Woods or DistrictStyle.Airfield or DistrictStyle.Gardens);
        if (_isGreen && sky.Wetness < 0.3f)
            (sky.Night > 0.6f ? _fireflies : _seeds).Emit(1, around.Plan.ArrivalAt(place + _random.InUnitCircle * Near) + Vector3.UnitY * 1.2f);
        if (sky.Time is > MistFrom and < MistUntil && _random.Value < 0.3f && place + _random.InUnitCircle * Far is var water
            && (Waters.IsLake(water) || Waters.DistanceToRiver(water) < Waters.RiverWidth / 3))
            _mist.Emit(1, Pen.At(water, Waters.LevelAt(water) + 2.5f));
    }

    protected override void OnCreated()
    {
        foreach (var particles in (ParticleSystem[])[_fireflies, _seeds, _mist])
        {
            var source = new GameObject("Drift");
            source.Add(particles);
            source.Transform.Rotation = Rotations.FromEuler(0, 60, 0);
            Object.Add(source);
        }
    }

    private static Gradient Swell(Color color, float alpha) => new((0, color.WithAlpha(0)), (0.3f, color.WithAlpha(alpha)), (0.7f, color.WithAlpha(alpha)), (1, color.WithAlpha(0)));
}
