using System.Numerics;
using System.Runtime.CompilerServices;
using Korvane.Content.Vehicles;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>
/// Describes a thing once, in metres from its own foot: x to its right, y up, z ahead. The same description gives what is
/// seen from afar, what is seen from near and what is solid, depending on which pens write and who collects.
/// </summary>
/// <param name="large">For what is still seen from the next street.</param>
/// <param name="small">For what nobody misses a hundred metres away.</param>
internal sealed partial class Sketch(Pen large, Pen small)
{
    /// <summary>A moving part whose drawing captures nothing is the same everywhere, so all of them share a mesh.</summary>
    private static readonly ConditionalWeakTable<Action<Sketch>, Mover> Drawn = [];

    private readonly Pen _large = large, _small = small;
    private Pen _pen = large;
    private Vector3 _foot;
    private Vector2 _ahead = Vector2.UnitY;
    private Obstacle _last;
    private Skin _skin; // of the last thing
    private bool _shines; // some part of it

    public Vector2 Ahead => _ahead;
    public Pen LargePen => _large;
    public Pen SmallPen => _small;
    public TreeShapes Trees { get; init; } = new(large, small);

    /// <summary>Null where the ground is level, as behind the windows of a room.</summary>
    public Terrain? Land { get; init; }

    /// <summary>Also when its pens are dry.</summary>
    public bool WantsMovers { get; init; }

    public List<Lamp> Lamps { get; init; } = [];
    public List<Obstacle> Obstacles { get; } = [];

    /// <summary>Roofs that carry nobody, as far as dry pens find them. No rain falls through, and cameras keep below them.</summary>
    public List<Obstacle> Shades { get; } = [];

    public List<Mover> Movers { get; } = [];
    public List<ParkedCar> Cars { get; } = [];
    public List<Spray> Sprays { get; } = [];
    public List<Murmur> Murmurs { get; } = [];

    /// <summary>Draws nothing, for whoever asks only what is solid.</summary>
    public static Sketch Blind(Terrain land) => new(Pen.Dry(), Pen.Dry()) { Land = land };

    public Sketch Stand(Vector3 foot, Vector2 ahead)
    {
        (_foot, _ahead) = (foot, ahead);
        return this;
    }

    /// <summary>Draws a part that has a foot of its own, turned clockwise by degrees.</summary>
    public Sketch Part(float x, float y, float z, float turn, Action<Sketch> draw)
    {
        var (foot, ahead) = (_foot, _ahead);
        draw(Stand(At(x, y, z), Turned(turn)));
        return Stand(foot, ahead);
    }

    /// <summary>A part that stands on the land, however that slopes.</summary>
    public Sketch Beside(float x, float z, float turn, Action<Sketch> draw) => Part(x, GroundAt(x, z), z, turn, draw);

    public Sketch Large(Skin skin, Color tint) => Use(_large, skin, tint);
    public Sketch Large(Skin skin, string tint) => Use(_large, skin, Color.FromHex(tint));
    public Sketch Small(Skin skin, Color tint) => Use(_small, skin, tint);
    public Sketch Small(Skin skin, string tint) => Use(_small, skin, Color.FromHex(tint));

    /// <summary>Nobody walks through the last box, post, ball or turned shape.</summary>
    /// <param name="tall">In metres, with what lies on it.</param>
    public Sketch Solid(float? tall = null)
    {
        Obstacles.Add(_last with { Skin = _skin, Size = _last.Size with { Y = tall ?? _last.Size.Y } });
        return this;
    }

    /// <summary>A box that is solid but not seen, for things of many small parts.</summary>
    public Sketch Barrier(float x, float y, float z, float wide, float tall, float deep)
    {
        Obstacles.Add(new(At(x, y, z), _ahead, new(wide, tall, deep)));
        return this;
    }

    /// <summary>The round foot of a bush: whoever walks into it slides past.</summary>
    public Sketch Stem(float wide, float tall)
    {
        Obstacles.Add(new(At(0, -0.3f, 0), _ahead, new(wide, tall, wide), IsRound: true));
        return Leafy();
    }

    /// <summary>A barrier between the middles of two ends of its underside, which may differ in height.</summary>
    public Sketch Barrier(Vector3 from, Vector3 to, float wide, float tall)
    {
        var way = Flat(to.X, to.Z) - Flat(from.X, from.Z);
        Obstacles.Add(new(At((from + to) / 2), Vector2.Normalize(way), new(wide, tall, way.Length())) { Rise = to.Y - from.Y });
        return this;
    }

    /// <param name="drop">Metres by which its edge ahead hangs lower.</param>
    public Sketch Shade(float y, float back, float front, float wide, float drop = 0)
    {
        const float Thick = 0.1f;
        Shades.Add(new(At(0, y - drop / 2, (back + front) / 2), _ahead, new(wide, Thick, front - back)) { Rise = -drop });
        return this;
    }

    /// <summary>Who only brushes what was made solid last slides past.</summary>
    /// <param name="corner">Metres cut off.</param>
    public Sketch Smooth(float corner)
    {
        Obstacles[^1] = Obstacles[^1] with { Corner = corner };
        return this;
    }

    /// <summary>What was made solid last gives way to vehicles.</summary>
    public Sketch Leafy()
    {
        Obstacles[^1] = Obstacles[^1] with { Skin = Skin.Leaves };
        return this;
    }

    /// <summary>What was made solid last is there to be walked on.</summary>
    public Sketch Floor()
    {
        Obstacles[^1] = Obstacles[^1] with { IsFloor = true };
        return this;
    }

    public Sketch Light(LampKind kind, float x, float y, float z)
    {
        Lamps.Add(new(kind, At(x, y, z)));
        return this;
    }

    public Sketch Tree(PropKind kind, float x, float z, float up = 0)
    {
        var foot = At(x, GroundAt(x, z) + up, z);
        Trees.Draw(new(kind, new(foot.X, foot.Z), _ahead, 0), foot);
        Obstacles.Add(Obstacle.Trunk(foot));
        return this;
    }

    /// <summary>A part that moves by itself. It is drawn around the point about which it turns, and named like the parameter of "draw".</summary>
    /// <param name="from">See <see cref="Mover.From"/>.</param>
    public Sketch Moving(float x, float y, float z, Motion motion, Action<Sketch> draw, float from = 0)
    {
        if (_large.IsDry && !WantsMovers)
            return this;

        Movers.Add(Drawn.GetValue(draw, DrawPart) with { Place = At(x, y, z), Turn = Obstacle.TurnOf(_ahead), Motion = motion, From = from });
        return this;
    }

    public Sketch Murmur(MurmurKind kind, float up)
    {
        Murmurs.Add(new(kind, At(0, up, 0)));
        return this;
    }

    /// <param name="reach">Metres from which it is seen.</param>
    public Sketch Spray(ParticleStyle style, Vector3 from, Vector3 towards, float reach)
    {
        Sprays.Add(new(style, At(from), Vector3.Normalize(At(from + towards) - At(from)), reach));
        return this;
    }

    /// <summary>How much higher than the foot the ground lies there.</summary>
    public float GroundAt(float x, float z) => Land is null ? 0 : Land.LandAt(Flat(x, z)) + Terrain.KerbHeight - _foot.Y;

    public Vector3 At(float x, float y, float z) => Pen.At(Flat(x, z), _foot.Y + y);

    public Vector3 At(Vector3 local) => At(local.X, local.Y, local.Z);

    private static Mover DrawPart(Action<Sketch> draw)
    {
        var pen = new Pen();
        var part = new Sketch(pen, pen);
        draw(part);
        return new(pen.ToMesh(draw.Method.GetParameters()[^1].Name!)!, default, default, static (_, _) => default)
        {
            Solids = part.Obstacles, Shines = part._shines,
        };
    }

    private Vector2 Flat(float x, float z) => new Vector2(_foot.X, _foot.Z) + _ahead * z - Polygon.LeftOf(_ahead) * x;

    private Vector2 Turned(float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return _ahead * cos - Polygon.LeftOf(_ahead) * sin;
    }

    private Sketch Use(Pen pen, Skin skin, Color tint)
    {
        (_pen, _skin, _shines) = (pen.With(skin, tint), skin, _shines || skin == Skin.Glow);
        return this;
    }
}
