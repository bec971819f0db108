/*
 * Fills the high sky. OnCreated builds the geese and the plane as Passage components, which then
 * run by themselves, and Update handles the shooting star: it draws the trail of the present one
 * and, when its timer runs out, decides on the next.
 */
using System.Numerics;
using Korvane.Content.Audio.Effects;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>What passes high above: wild geese, the mail plane, and on clear nights a shooting star.</summary>
internal sealed class Overhead(Surroundings around, TownAnimals shapes) : Component, IUpdate
{
    private const float StarDistance = 320, StarSpeed = 130, StarSeconds = 0.7f, StarStep = 0.7f; // metres, m/s, seconds, metres

    /// <summary>
    /// The trail is a row of resting puffs. One lives 0.5 s, in which the star goes 65 m and leaves
    /// about 93, so 100 suffice.
    /// </summary>
    private static readonly ParticleStyle Star = new()
    {
        Name = "shooting star", Rate = 0, Capacity = 100, Lifetime = (0.5f, 0.5f), Speed = (0, 0), Size = (3.4f, 3.4f), Radius = 0, Glow = 1.6f,
        SizeOverLife = new(new CurveKey(0, 1), new CurveKey(1, 0.3f)), ColorOverLife = new((0, Color.White), (1, new Color(0.5f, 0.7f, 1, 0))),
    };

    private static readonly ParticleStyle Flash = Star with { Name = null, Capacity = 2, Lifetime = (0.3f, 0.3f), Size = (14, 14), Glow = 5, ColorOverLife = new((0, Color.White), (1, new Color(1, 0.2f, 0.1f, 0))) };

    private readonly ParticleSystem _star = new() { Style = Star };
    private readonly RandomSource _random = new(17);
    private Vector3 _starPlace, _starWay;
    /// <summary>
    /// Infinite metres mean that no star is falling; the loop in Update then emits nothing.
    /// </summary>
    private float _toStar = 12, _starMetres = float.PositiveInfinity, _starDue;

    public void Update(float delta)
    {
        // Spaces puffs by metres, not by frames: at 60 frames a second the star moves 2.2 m a
        // frame and leaves about three.
        for (_starDue += delta * StarSpeed; _starDue > StarStep && _starMetres < StarSpeed * StarSeconds; _starDue -= StarStep)
            _star.Emit(1, _starPlace + _starWay * (_starMetres += StarStep));
        if ((_toStar -= delta) > 0)
            return;

        // Set before the conditions are checked, so a cloudy sky or a roof costs the whole turn
        // and not just a frame.
        _toStar = _random.Range(18, 45);
        if (Host.Get<RenderWorld>() is not { Sky: { Night: > 0.95f, Clouds: not > 0.55f }, MainCamera: { } eye } || around.IsIndoors)
            return;

        // Nobody sees those that fall behind them, so there are none.
        var towards = Vector2.Normalize(new Vector2(eye.Transform.Forward.X, eye.Transform.Forward.Z) + _random.InUnitCircle * 0.6f);
        // Starts 96 to 144 m above the eye and falls about 39 m along its 91 m, so it burns out
        // well above it.
        _starPlace = eye.Transform.Position + Pen.At(towards, _random.Range(0.3f, 0.45f)) * StarDistance;
        (_starWay, _starMetres, _starDue) = (Pen.At(Polygon.LeftOf(towards) * (_random.Value < 0.5f ? -0.9f : 0.9f), -0.43f), 0, 0);
    }

    protected override void OnCreated()
    {
        var (geese, plane) = (new GameObject("Geese"), new GameObject("Mail plane"));
        geese.Add(new Passage(shapes.WildGoose, 9, (Height: 34, Speed: 15, Seconds: 44), CountrySounds.Goose, around, _random));
        plane.Add(new Passage(shapes.Plane, 1, (Height: 380, Speed: 60, Seconds: 48), null, around, _random) { Lights = plane.Add(new ParticleSystem { Style = Flash }) });
        Object.Add(_star);
        Object.Add(geese);
        Object.Add(plane);
    }
}
