/*
 * Keeps a handful of small bodies circling a point and hides them when a person comes close.
 * OnCreated puts each on an oval path of its own; Live then asks for the people nearby, lets Flee
 * give a direction and a time to whoever is too close, and leaves steps and drawing to Move.
 * Flight and Fright hold the state between frames: circling, darting off, or hidden until it is
 * calm again.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Small ones on one level that circle about, and dart off for good when somebody comes near: roaches by a bin. For a while no others dare to come.</summary>
internal sealed class Scurry(Flip body, int count, Vector3 middle, float reach, float speed, Surroundings around, RandomSource random) : Animals
{
    private const float Scare = 3, ScatterRadians = 0.95f, CalmSeconds = 5, Turning = 9;

    private readonly List<One> _all = [];
    private readonly Vector2 _home = new(middle.X, middle.Z);

    public static Flip Roach() => Flip.Of("Running roach", 4, 9, static turn =>
    {
        var mesh = new MeshBuilder { Tint = Color.FromHex("4A2A1A") };
        mesh.Ellipsoid(new(0, 0.012f, 0), new(0.017f, 0.01f, 0.034f), 3, 6);
        mesh.Tint = Color.FromHex("2A1810");
        for (var leg = -1; leg <= 1; leg++)
        {
            // The three pairs are 2 radians apart, so they don't swing together; swing * side
            // sends the two legs of a pair opposite ways.
            var swing = 0.01f * MathF.Sin(turn + leg * 2);
            foreach (var side in (ReadOnlySpan<float>)[-1, 1])
                mesh.Cylinder(new(side * 0.01f, 0.01f, leg * 0.016f), new(side * 0.034f, 0.001f, leg * 0.022f + swing * side), 0.003f, 0.001f, 3, caps: false);
        }

        return mesh.ToMesh("roach");
    });

    protected override void Live(float delta)
    {
        // No orbit is wider than reach, so this circle takes in whoever could scare one on its
        // path.
        var people = around.PeopleNear(middle, reach + Scare);
        foreach (var one in _all)
        {
            one.Fright -= delta;
            foreach (var person in people)
            {
                // One that already flees keeps its course, whoever else it meets.
                if (one.Flight is null && Vector2.Distance(person, one.Place) < Scare)
                    Flee(one, person);
            }

            Move(one, delta, isCalm: people.IsEmpty);
        }
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < count; i++)
        {
            var one = new One(AddBody(random.Value, body)) { Angle = random.Range(0, MathF.Tau), Orbit = reach * random.Range(0.3f, 1) };
            // OnOrbit reads Angle and Orbit, so both must be set by now.
            one.Place = OnOrbit(one);
            _all.Add(one);
        }
    }

    private void Flee(One one, Vector2 person)
    {
        var away = one.Place - person;
        var angle = MathF.Atan2(away.Y, away.X) + random.Range(-ScatterRadians, ScatterRadians);
        // With the speed below, it gets between about 2.2 m (1.2 s at 1.8 m/s) and 8 m (2.5 s at
        // 3.2 m/s) before it vanishes.
        one.Fright = random.Range(1.2f, 2.5f);
        one.Flight = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * random.Range(1.8f, 3.2f);
    }

    private void Move(One one, float delta, bool isCalm)
    {
        if (one is { Flight: not null, Fright: <= 0 })
        {
            // Fright goes on falling below zero while it is hidden, so -5 means five seconds out
            // of sight. It comes back on its orbit, not where it vanished.
            if (one.Fright < -CalmSeconds && isCalm)
                (one.Flight, one.Place) = (null, OnOrbit(one));
            one.Body.Show(null, middle, Vector3.UnitZ);
            return;
        }

        // Dividing by the orbit gives all the same pace in metres: at speed 1, an orbit of 0.5 m
        // turns 2 radians a second. Reach must therefore be above zero.
        one.Angle += delta * speed / one.Orbit;
        var way = one.Flight ?? OnOrbit(one) - one.Place;
        // Less than a millimetre to go has no useful direction, and normalizing zero would give
        // NaN.
        if (way.LengthSquared() > 1e-6f)
        {
            // The tiny push to the left lets it turn round when way points exactly backwards,
            // where Lerp alone would stay on one line.
            one.Ahead = Vector2.Normalize(Vector2.Lerp(one.Ahead, Vector2.Normalize(way), Smooth.Share(Turning, delta)) + Polygon.LeftOf(one.Ahead) * 1e-3f);
            // Flight * delta is null while it circles, and then it chases its orbit point. The
            // factor 1.4 lets it catch up, and Min keeps it from overshooting.
            one.Place += one.Flight * delta ?? Vector2.Normalize(way) * Math.Min(way.Length(), delta * speed * 1.4f);
        }

        one.Body.Show(body, Pen.At(one.Place, middle.Y), Pen.At(one.Ahead, 0));
    }

    private Vector2 OnOrbit(One one)
    {
        var (sin, cos) = MathF.SinCos(one.Angle);
        return _home + new Vector2(cos, sin * 0.7f) * one.Orbit;
    }

    private sealed class One(Creature body)
    {
        public Creature Body => body;
        public float Angle { get; set; }
        public float Orbit { get; init; }

        /// <summary>Seconds until it is out of sight, and on from there.</summary>
        public float Fright { get; set; }

        /// <summary>Metres in a second; null while it circles about.</summary>
        public Vector2? Flight { get; set; }

        public Vector2 Place { get; set; }
        public Vector2 Ahead { get; set; } = Vector2.UnitY;
    }
}
