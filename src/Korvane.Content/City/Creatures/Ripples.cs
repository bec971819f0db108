/*
 * Draws rings and splashes on water from a fixed pool of ring objects. Update grows the rings each
 * frame, but looks at people and vehicles at intervals: it forgets destroyed bodies, finds the
 * nearby basin, and calls Look for both lists. Look asks LevelAt whether a body is in water, adds
 * up what is due to it in _afloat, and starts a ring from the pool or a splash. _basin has to be
 * found before Look, since LevelAt and SplashAt read it.
 */
using System.Numerics;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>
/// Rings on sea, river, lake and in basins around whoever wades, swims or drives there: the faster, the more. Those who dive
/// leave none. People who jump in make it splash.
/// </summary>
internal sealed class Ripples(Surroundings around) : Component, IUpdate
{
    private const float SecondsBetweenLooks = 0.1f, Reach = 70, Shallowest = 0.05f, Deepest = 2; // metres
    private const float Seconds = 1.6f, PerSecond = 1, PerMetre = 1.1f, OfCars = 2.4f, AboveWater = 0.03f;
    private const float Jump = 0.15f; // metres downwards between two looks
    private const int Most = 48, Fades = 10, Drops = 60;

    private static readonly ParticleStyle Splash = new()
    {
        Name = "splash", Rate = 0, Capacity = 4 * Drops, Lifetime = (0.5f, 0.9f), Speed = (2, 4.4f), Size = (0.04f, 0.13f), Spread = 75, Radius = 0.3f, Gravity = 1,
        ColorOverLife = new((0, new Color(0.92f, 0.98f, 1, 0.9f)), (1, new Color(1, 1, 1, 0.55f))),
    };

    /// <summary>
    /// Ten steps of fading, made once and shared by all rings, so that a ring changes its look
    /// without a new block.
    /// </summary>
    private static readonly PropertyBlock[] Looks = [.. Enumerable.Range(0, Fades).Select(static i => new PropertyBlock { BaseColor = new Color(0.93f, 0.98f, 1, 0.26f * (1 - (float)i / Fades)) })];

    private readonly Ring[] _rings = new Ring[Most];
    private readonly Dictionary<Transform, (Vector3 Last, float Due)> _afloat = [];
    private float _toLook;
    private int _next;
    private (Vector3 Middle, float Edge)? _basin; // the water of the nearest fountain or pool
    private readonly ParticleSystem _splash = new() { Style = Splash };

    public void Update(float delta)
    {
        // Ring is a struct, so it is called in the array itself; on a copy, its age would be lost.
        for (var i = 0; i < Most; i++)
            _rings[i].Grow(delta);
        if ((_toLook += delta) < SecondsBetweenLooks)
            return;

        // Catches bodies that were destroyed and are no longer in either list. Dictionary allows
        // Remove during the loop.
        foreach (var body in _afloat.Keys)
        {
            if (body.Object.IsDestroyed)
                _afloat.Remove(body);
        }

        _basin = FindBasin();
        Look(around.People, 1);
        Look(around.Vehicles, OfCars);
        // Look uses _toLook as the time since the last look, so it is reset after both calls.
        _toLook = 0;
    }

    protected override void OnCreated()
    {
        var (mesh, material) = (Draw(), new Material("Ripple") { Kind = SurfaceKind.Transparent, Smoothness = 0.1f });
        for (var i = 0; i < Most; i++)
        {
            var ring = new GameObject("Ripple");
            _rings[i] = new(ring.Add(new MeshRenderer(mesh, material) { CastsShadow = false, DrawDistance = Reach, Visible = false }));
            Object.Add(ring);
        }

        var splash = new GameObject("Splash");
        splash.Transform.LocalEuler = new(-90, 0, 0); // upwards
        splash.Add(_splash);
        Object.Add(splash);
    }

    /// <summary>One metre wide.</summary>
    private static Mesh Draw()
    {
        const int Sides = 28;
        var mesh = new MeshBuilder();
        // The second band lies within the first and makes its middle denser; the third is a faint
        // inner ring.
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(0.47f, 0.5f), (0.478f, 0.492f), (0.37f, 0.38f)])
        {
            for (var i = 0; i < Sides; i++)
                mesh.Quad(At(i, from), At(i, to), At(i + 1, to), At(i + 1, from));
        }

        return mesh.ToMesh("Ripple");

        static Vector3 At(int side, float radius) => new(MathF.Sin(side * MathF.Tau / Sides) * radius, 0, MathF.Cos(side * MathF.Tau / Sides) * radius);
    }

    private void Look(IReadOnlyList<Transform> bodies, float size)
    {
        for (var i = 0; i < bodies.Count; i++)
        {
            var body = bodies[i];
            // Whoever leaves the water is forgotten and counts as new on the next entry.
            if (body.Object.IsDestroyed || LevelAt(body.Position) is not { } level)
            {
                _afloat.Remove(body);
                continue;
            }

            var place = body.Position;
            // A new body counts as coming from the surface, with a ring due at once. Feet 0.5 m
            // deep at the first look thus make a splash; feet 0.1 m deep don't.
            var (last, due) = _afloat.GetValueOrDefault(body, (place with { Y = level }, 1));
            if (size == 1 && last.Y - place.Y > Jump)
                SplashAt(place with { Y = level });
            // Standing still gives a ring a second, walking at 1.5 m/s about 2.7. For cars the
            // metres count less, as their rings are bigger.
            due += _toLook * PerSecond + Vector3.Distance(last, place) * PerMetre / size;
            if (due >= 1)
            {
                // One ring a look at most, and no more than one is carried over: 2.7 due leaves 1.
                // The pool goes round, so when all are in use the oldest ring is taken.
                _rings[_next].Start(place with { Y = level + AboveWater }, size);
                (_next, due) = ((_next + 1) % Most, Math.Min(due - 1, 1));
            }

            _afloat[body] = (place, due);
        }
    }

    private void SplashAt(Vector3 place)
    {
        _splash.Emit(Drops, place);
        // The exact comparison works because LevelAt hands on the very height of the basin.
        if (_basin is { } basin && basin.Middle.Y == place.Y) // swimmers are heard already
            Host.Audio?.PlayInstanceOnce("event:/Water/Splash", place);
    }

    private (Vector3 Middle, float Edge)? FindBasin()
    {
        // The pool goes first: within Reach of it, fountains aren't looked for.
        if (Vector2.Distance(around.Place, FairLane.PoolMiddle) < Reach)
            return (Pen.At(FairLane.PoolMiddle, around.Plan.Terrain.LandAt(FairLane.PoolMiddle) + FairLane.Paving + FairLane.PoolWater), FairLane.PoolEdge);
        if (around.Plan.BlockAt(around.Place) is not { Use: BlockUse.Square or BlockUse.Park } block)
            return null;

        var props = around.Plan.Props[block.Number];
        for (var i = 0; i < props.Count; i++)
        {
            if (props[i].Kind == PropKind.Fountain)
                return (around.Plan.FootOf(props[i]) + Vector3.UnitY * Fountains.Level, Fountains.Edge);
        }

        return null;
    }

    /// <summary>Null for those who are far away, on land or under water.</summary>
    private float? LevelAt(Vector3 feet)
    {
        var place = new Vector2(feet.X, feet.Z);
        // Doesn't match without a basin. Within its edge the basin alone decides, so lake and
        // river aren't asked there.
        if (_basin is var (middle, edge) && Vector2.Distance(place, new(middle.X, middle.Z)) < edge)
            return middle.Y - feet.Y > Shallowest ? middle.Y : null;

        var level = Waters.LevelAt(place);
        // Feet 2 m or more below the surface count as diving and leave no rings.
        return level - feet.Y is > Shallowest and < Deepest && Vector2.Distance(place, around.Place) < Reach && !Waters.IsDryAround(place, 0) ? level : null;
    }

    private struct Ring(MeshRenderer renderer)
    {
        private float _age, _size;

        public void Start(Vector3 place, float size)
        {
            (_age, _size, renderer.Visible) = (0, size, true);
            renderer.Transform.Position = place;
            // Sets size and look for age 0, so a reused ring doesn't show its old ones.
            Grow(0);
        }

        public void Grow(float delta)
        {
            if (!renderer.Visible)
                return;

            _age += delta;
            // Grows quickly, then slowly, from 0.6 to 1.9 times its size: a car's ring ends about
            // 4.6 m wide. Min guards the last step, where share may pass 1 and the index would
            // leave Looks.
            var share = _age / Seconds;
            renderer.Visible = share < 1;
            renderer.Transform.LocalScale = new(_size * (0.6f + 1.3f * MathF.Sqrt(Math.Min(share, 1))));
            renderer.Properties = Looks[Math.Min((int)(share * Fades), Fades - 1)];
        }
    }
}
