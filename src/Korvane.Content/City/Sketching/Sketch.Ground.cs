using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.City;

internal sealed partial class Sketch
{
    /// <summary>Long things follow the land in pieces of this many metres.</summary>
    private const float Piece = 10;

    /// <summary>Collects the outlines of what covers the land; null when nobody asks.</summary>
    public List<Vector2[]>? Patches { get; init; }

    /// <summary>Lies on the land: a convex, counter-clockwise outline of x and z.</summary>
    public Sketch Patch(Vector2[] outline, float lift = 0.025f, float tile = 4)
    {
        if (Land is null)
            return Fill(outline, at => new(at.X, lift, at.Y), Vector3.UnitY);
        Patches?.Add(Array.ConvertAll(outline, at => Flat(at.X, at.Y)));
        if (!_pen.IsDry)
            new Carpet(_pen, Land).Lay(Array.ConvertAll(outline, at => Flat(at.X, at.Y)), Terrain.KerbHeight + lift, tile, MathF.Atan2(-_ahead.X, _ahead.Y));
        return this;
    }

    public Sketch Patch(float x, float z, float wide, float deep, float lift = 0.025f, float tile = 4) => Patch(Outlines.Oblong(x, z, wide, deep), lift, tile);

    /// <summary>A long heap that follows the land: a row of bushes, a dike, a low wall.</summary>
    public Sketch Ridge(Vector2 from, Vector2 to, float wide, float tall, float tile = 1.5f)
    {
        if (_pen.IsDry)
            return this;

        var (length, along) = (Vector2.Distance(from, to), Vector2.Normalize(to - from));
        var (pieces, aside) = ((int)(length / Piece) + 1, Polygon.LeftOf(along));
        ReadOnlySpan<(float Aside, float Up)> section = [(0.5f, -0.05f), (0.3f, 0.95f), (-0.3f, 0.95f), (-0.5f, -0.05f)];
        for (var i = -1; i <= pieces + 1; i++)
        {
            // The first and the last section lie flat and close the ends.
            var isEnd = i < 0 || i > pieces;
            var run = Math.Clamp(i, 0, pieces) * length / pieces + (isEnd ? MathF.Sign(i) * tall * 0.4f : 0);
            for (var corner = 0; corner < section.Length; corner++)
            {
                var (at, up) = (from + along * run + aside * section[corner].Aside * wide, isEnd ? -0.05f : section[corner].Up);
                var outward = Flat(aside.X, aside.Y) - Flat(0, 0);
                var vertex = _pen.Vertex(OnGround(at, up * tall), Vector3.Normalize(Pen.At(outward * section[corner].Aside * 2, 0.6f)),
                    new Vector2(run, corner * Math.Max(tall, wide * 0.4f)) / tile, up > 0 ? 1 : 0.6f);
                if (i < 0 || corner == 0)
                    continue;

                _pen.Triangle(vertex - 5, vertex - 1, vertex);
                _pen.Triangle(vertex - 5, vertex, vertex - 4);
            }
        }

        return this;
    }

    /// <summary>An upright band with holes that follows the land: stalks, a fence. It is lit like the ground it stands on.</summary>
    public Sketch Fringe(Vector2 from, Vector2 to, float tall, float metresPerPicture)
    {
        var (length, shift) = (Vector2.Distance(from, to), (from.X + from.Y) * 0.37f);
        for (int i = 0, pieces = (int)(length / Piece) + 1; i <= pieces && !_pen.IsDry; i++)
        {
            var (at, u) = (Vector2.Lerp(from, to, (float)i / pieces), shift + length * i / pieces / metresPerPicture);
            var low = _pen.Vertex(OnGround(at, -0.03f), Vector3.UnitY, new(u, 0.01f), Pen.Pinned);
            _pen.Vertex(OnGround(at, tall), Vector3.UnitY, new(u, 0.99f), 1);
            if (i == 0)
                continue;

            _pen.Triangle(low - 2, low - 1, low + 1);
            _pen.Triangle(low - 2, low + 1, low);
        }

        return this;
    }

    /// <summary>Sticks out of a wall that lies at z 0: only the front and the sides that are seen from the street.</summary>
    public Sketch Relief(float left, float right, float low, float high, float deep)
    {
        var (a, b, c, d) = (At(right, low, deep), At(right, high, deep), At(left, high, deep), At(left, low, deep));
        var back = Pen.At(_ahead * -deep, 0);
        _pen.Face(a, b, c, d, 3);
        if (high - low > 0.1f)
        {
            _pen.Face(a + back, b + back, b, a, 3);
            _pen.Face(d, c, c + back, d + back, 3);
        }

        if (low > 1.6f)
            _pen.Face(a + back, a, d, d + back, 3);
        if (high < 4)
            _pen.Face(b, b + back, c + back, c, 3);
        return this;
    }

    /// <summary>The same of what only leans against the wall: whoever looks out of the house sees its back.</summary>
    public Sketch Leaning(float left, float right, float low, float high, float deep)
    {
        Relief(left, right, low, high, deep)._pen.Face(At(left, low, 0), At(left, high, 0), At(right, high, 0), At(right, low, 0), 3);
        return this;
    }

    /// <summary>Stands at the foot of a wall, at its end that is to the right of whoever looks at it.</summary>
    public Sketch AtWall(Vector2 from, Vector2 to, float ground) => Stand(Pen.At(to, ground), -Polygon.LeftOf(Vector2.Normalize(to - from)));

    private Vector3 OnGround(Vector2 at, float up) => At(at.X, GroundAt(at.X, at.Y) + up, at.Y);
}
