/*
 * Moves a number of fish around a middle in polar coordinates, an angle and a radius for each.
 * OnCreated gives every fish an ellipse of its own between inner and edge. Live scares the whole
 * swarm when the player arrives, then has Swim move each fish: towards its refuge while Fright is
 * above zero, otherwise along its ellipse. Swim also turns the body smoothly and shows it at the
 * height of the surface.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Fish that circle just below the surface, each on its own way. When the player comes near they dart to the far edge, and swim back when all is quiet.</summary>
/// <param name="middle">On the surface.</param>
/// <param name="inner">Metres from the middle that they keep, as from the foot of a fountain.</param>
/// <param name="edge">Metres from the middle to the end of their water.</param>
internal sealed class FishSwarm(Flip body, int count, Vector3 middle, float inner, float edge, Surroundings around, RandomSource random) : Animals
{
    private const float Shy = 2, SwimSpeed = 0.45f, FleeSpeed = 3.2f, FleeSeconds = 1.75f, Scatter = 0.9f, Sway = 0.7f, Turning = 7;

    private readonly List<Fish> _all = [];
    private readonly Vector2 _home = new(middle.X, middle.Z);
    private bool _wasNear;

    public static Flip Goldfish() => Draw("goldfish", "E8601C", "F8E8D0");
    public static Flip Perch() => Draw("perch", "A8BCB0", "E08A50");

    protected override void Live(float delta)
    {
        // Scares on arrival, not for as long as the player stays, and not while any fish still
        // flees. Who returns too early has to leave and come near once more.
        var isNear = Vector2.Distance(around.Place, _home) < edge + Shy;
        if (isNear && !_wasNear && _all.TrueForAll(static fish => fish.Fright <= 0))
            _all.ForEach(Scare);
        _wasNear = isNear;
        foreach (var fish in _all)
            Swim(fish, delta);
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < count; i++)
        {
            // Both half-axes lie between 20% and 70% of the reach: with inner 1 and edge 3 that is
            // 1.4 to 2.4 m, which leaves free water outside for the flight. Needs edge above
            // inner.
            var reach = edge - inner;
            var fish = new Fish(AddBody(random.Value, body))
            {
                Angle = random.Range(0, MathF.Tau), Side = random.Value < 0.5f ? -1 : 1,
                Axes = new(inner + reach * random.Range(0.2f, 0.7f), inner + reach * random.Range(0.2f, 0.7f)),
            };
            // OwnRadius needs Angle and Axes, so this follows the initializer; the fish then
            // starts on its ellipse.
            fish.Radius = fish.OwnRadius;
            _all.Add(fish);
        }
    }

    private static Flip Draw(string name, string back, string fins) => Flip.Of($"Swimming {name}", 6, 1.6f, turn =>
    {
        var mesh = new MeshBuilder { Tint = Color.FromHex(back) };
        // Head and tail swing to opposite sides, the tail by 1.4 times this, so the body bends as
        // it swims.
        var swing = 0.035f * MathF.Sin(turn);
        mesh.Ellipsoid(new(-swing * 0.3f, 0, 0.07f), new(0.042f, 0.02f, 0.12f), 4, 8);
        mesh.Ellipsoid(new(swing * 0.3f, 0, -0.05f), new(0.026f, 0.016f, 0.09f), 4, 6);
        mesh.Tint = Color.FromHex(fins);
        mesh.Ellipsoid(new(swing * 1.4f, 0.002f, -0.16f), new(0.03f, 0.012f, 0.055f), 3, 6);
        mesh.Ellipsoid(new(-swing * 0.3f, 0.012f, 0.06f), new(0.012f, 0.013f, 0.06f), 3, 5);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            mesh.Ellipsoid(new(side * 0.052f, 0, 0.07f), new(0.026f, 0.01f, 0.018f), 3, 5);
        return mesh.ToMesh(name);
    });

    private void Scare(Fish fish)
    {
        // Points from the player through the middle to the far side. A player on the +X side gives
        // an angle of pi, and Scatter spreads the fish by up to 0.9 rad to either side of it.
        var away = _home - around.Place;
        (fish.Fright, fish.Refuge) = (FleeSeconds, MathF.Atan2(away.Y, away.X) + random.Range(-Scatter, Scatter));
    }

    private void Swim(Fish fish, float delta)
    {
        var before = fish.Place;
        if (fish.Fright > 0)
        {
            // Around the middle, since a fountain may stand there.
            var (way, step) = (MathF.IEEERemainder(fish.Refuge - fish.Angle, MathF.Tau), delta * FleeSpeed / fish.Radius);
            // IEEERemainder gives the shorter way round: from -3 to 3 rad it is -0.28, not 6. The
            // step is an angle, hence the division by the radius above, and the clamp keeps the
            // fish from overshooting its refuge.
            fish.Angle += Math.Clamp(way, -step, step);
            fish.Radius = Math.Min(fish.Radius + delta * FleeSpeed / 2, edge);
            // Calm returns on arrival at the edge, or when FleeSeconds run out for a fish that
            // doesn't get there.
            fish.Fright = MathF.Abs(way) < step && fish.Radius >= edge ? 0 : fish.Fright - delta;
        }
        else
        {
            // After a flight the radius returns at SwimSpeed at most, so the fish glides back
            // instead of jumping. Sway varies its pace between 0.3 and 1.7 times as long as it is
            // off its ellipse.
            var off = fish.Radius - fish.OwnRadius;
            fish.Angle += fish.Side * delta * SwimSpeed / fish.Radius * (1 + Sway * MathF.Sin(off * 6));
            fish.Radius -= Math.Clamp(off, -delta * SwimSpeed, delta * SwimSpeed);
        }

        var moved = fish.Place - before;
        // A fish that didn't move keeps its heading, since normalizing a zero vector gives NaN.
        // The tiny push to the left helps when the new direction is opposite to the old one and
        // the blend of both could come to zero.
        if (moved.LengthSquared() > 1e-8f)
            fish.Ahead = Vector2.Normalize(Vector2.Lerp(fish.Ahead, Vector2.Normalize(moved), Smooth.Share(Turning, delta)) + Polygon.LeftOf(fish.Ahead) * 1e-3f);
        fish.Body.Show(body, Pen.At(_home + fish.Place, middle.Y), Pen.At(fish.Ahead, 0));
    }

    private sealed class Fish(Creature body)
    {
        public Creature Body => body;
        public float Angle { get; set; }
        public float Radius { get; set; }
        public float Side { get; init; }

        /// <summary>Of the ellipse on which it swims when nobody frightens it.</summary>
        public Vector2 Axes { get; init; }

        public float Fright { get; set; }
        public float Refuge { get; set; }
        public Vector2 Ahead { get; set; } = Vector2.UnitY;
        public Vector2 Place => new Vector2(MathF.Cos(Angle), MathF.Sin(Angle)) * Radius;
        /// <summary>
        /// The ellipse in polar form: with axes (2, 1) it gives 2 at angle 0 and 1 at a quarter
        /// turn.
        /// </summary>
        public float OwnRadius => 1 / (new Vector2(MathF.Cos(Angle), MathF.Sin(Angle)) / Axes).Length();
    }
}
