using System.Numerics;
using Korvane.Plan;

namespace Korvane.Content.City;

internal sealed partial class Sketch
{
    private const float Thin = 0.1f; // a roof of sheets

    /// <summary>Around the middle of its underside.</summary>
    public Sketch Box(float x, float y, float z, float wide, float tall, float deep, float turn = 0, float tile = 3)
    {
        _last = new(At(x, y, z), turn == 0 ? _ahead : Turned(turn), new(wide, tall, deep));
        _pen.Box(_last.Foot, Polygon.LeftOf(_last.Ahead), wide, deep, tall, tile, bottom: y > 1.2f);
        return Overhead(_last);
    }

    /// <summary>Upright, round and closed above.</summary>
    public Sketch Post(float x, float y, float z, float radius, float tall, float? top = null, int sides = 6)
    {
        _last = new(At(x, y, z), _ahead, new(radius * 2, tall, radius * 2), IsRound: true);
        _pen.Column(_last.Foot, At(x, y + tall, z), radius, top ?? radius, sides, cap: (top ?? radius) > 0.08f);
        return this;
    }

    public Sketch Rod(Vector3 from, Vector3 to, float radius, int sides = 4)
    {
        _pen.Column(At(from), At(to), radius, radius, sides);
        return this;
    }

    /// <summary>A rod that is closed at both ends: a wheel, a barrel on its side, a dial.</summary>
    public Sketch Drum(Vector3 from, Vector3 to, float radius, int sides = 10)
    {
        var middle = At((from + to) / 2);
        _pen.Column(middle, At(to), radius, radius, sides, cap: true);
        _pen.Column(middle, At(from), radius, radius, sides, cap: true);
        return this;
    }

    public Sketch Ball(float x, float y, float z, float radius, int rings = 3) => Ball(x, y, z, new Vector3(radius), rings);

    public Sketch Ball(float x, float y, float z, Vector3 radii, int rings = 4)
    {
        _last = new(At(x, y - radii.Y, z), _ahead, radii * 2, IsRound: radii.X == radii.Z);
        _pen.Ball(At(x, y, z), radii, rings, rings * 2, dark: 0.75f, ahead: _ahead);
        return this;
    }

    /// <summary>A rough ball of few corners, for leaves, fruit and stones.</summary>
    public Sketch Lump(float x, float y, float z, float radius, float flatness = 1, float tile = 1.2f)
    {
        _last = new(At(x, y - radius * flatness, z), _ahead, new Vector3(1.6f, 1.8f * flatness, 1.6f) * radius, IsRound: true);
        _pen.Lump(At(x, y, z), new(radius, radius * flatness, radius), tile);
        return this;
    }

    /// <summary>A lump that holds cars and swimmers as it is drawn.</summary>
    public Sketch Boulder(float x, float y, float z, float radius, float tile)
    {
        Lump(x, y, z, radius, tile: tile).Obstacles.Add(_last with { Skin = _skin, Hull = Pen.HullOfLump(At(x, y, z), new(radius)) });
        return this;
    }

    /// <summary>A round hill on which people walk up and down: pairs of radius and height, ever less steep.</summary>
    public Sketch Mound(float tile, params ReadOnlySpan<float> profile)
    {
        const int Sides = 12;
        var size = new Vector3(profile[0] * 2, profile[^1] - profile[1], profile[0] * 2);
        Obstacles.Add(new(At(0, profile[1], 0), _ahead, size, IsRound: true) { Skin = _skin, IsFloor = true, Hull = Pen.HullOfLathe(_foot, _ahead, Sides, profile) });
        _pen.Lathe(_foot, _ahead, Sides, profile, tile);
        return this;
    }

    /// <summary>Around its middle, and turned to whoever looks. For the skins of <see cref="Crowns"/>.</summary>
    public Sketch Tuft(float x, float y, float z, float size)
    {
        _pen.Tuft(At(x, y, z), size, Vector3.UnitY, MathF.Sin(x * 37 + z * 53) * 0.3f, Pen.Pinned);
        return this;
    }

    /// <summary>A shape from the lathe: pairs of radius and height, up its outside and on over its top.</summary>
    public Sketch Turn(float x, float z, int sides, params ReadOnlySpan<float> profile)
    {
        var (widest, brim, highest) = (0f, 0f, profile[1]);
        for (var i = 0; i < profile.Length; i += 2)
        {
            (widest, brim) = profile[i] > widest ? (profile[i], profile[i + 1]) : (widest, brim);
            highest = Math.Max(highest, profile[i + 1]);
        }

        _last = new(At(x, profile[1], z), _ahead, new(widest * 2, highest - profile[1], widest * 2), IsRound: true);
        _pen.Lathe(At(x, 0, z), _ahead, sides, profile);
        return Overhead(_last with { Foot = At(x, brim, z), Size = _last.Size with { Y = Math.Max(highest - brim, Thin) } });
    }

    /// <summary>A creature or a jet of water along a line of heights and distances ahead, see <see cref="Pen.Body"/>.</summary>
    public Sketch Body(int sides, params ReadOnlySpan<float> rings)
    {
        _pen.Body(_foot, _ahead, sides, rings);
        return this;
    }

    /// <summary>Seen from both sides.</summary>
    public Sketch Sheet(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        _pen.Face(At(a), At(b), At(c), At(d));
        _pen.Face(At(d), At(c), At(b), At(a));
        return Overhead(Vector3.Min(Vector3.Min(a, b), Vector3.Min(c, d)), Vector3.Max(Vector3.Max(a, b), Vector3.Max(c, d)));
    }

    /// <summary>Taut canvas, which the sun shines through.</summary>
    public Sketch Canopy(Vector3 a, Vector3 b, Vector3 c, Vector3 d) => Face(a, b, c, d, a - Vector3.UnitY);

    /// <summary>Seen only from the side that is turned away from "inside".</summary>
    public Sketch Face(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Vector3 inside, float tile = 4)
    {
        if (Vector3.Dot(Vector3.Cross(c - a, d - b), a - inside) < 0)
            (b, d) = (d, b);
        _pen.Face(At(a), At(b), At(c), At(d), tile);
        return this;
    }

    /// <summary>Upright and seen from both sides, with its picture on its side, so that ribs lie like the slats of a shutter.</summary>
    public Sketch Slats(Vector3 from, Vector3 to, float tall)
    {
        var up = Vector3.UnitY * tall;
        _pen.Quad(At(from), At(to), At(to + up), At(from + up), default, new(tall / 2.4f, 0.2f));
        _pen.Quad(At(to), At(from), At(from + up), At(to + up), default, new(tall / 2.4f, 0.2f));
        return this;
    }

    /// <summary>Upright with its picture whole: railings, nets, washing. It runs from the viewer's left to the right.</summary>
    public Sketch Panel(Vector3 from, Vector3 to, float tall, float metresPerPicture = 1, bool isHanging = false)
    {
        var up = Vector3.UnitY * tall;
        _pen.Quad(At(from), At(from + up), At(to + up), At(to), default, new(Vector3.Distance(from, to) / metresPerPicture, 1), 1, isHanging ? Pen.Pinned : 1);
        return this;
    }

    /// <summary>A part of the skin's picture that is seen from ahead, around the middle of its lower edge.</summary>
    public Sketch Picture(Easel.Cell cell, float x, float y, float z, float wide, float tall, bool isHanging = false)
    {
        _pen.Quad(At(x + wide / 2, y, z), At(x + wide / 2, y + tall, z), At(x - wide / 2, y + tall, z), At(x - wide / 2, y, z), cell.Min, cell.Max, 1, isHanging ? Pen.Pinned : 1);
        return this;
    }

    /// <summary>Walls on a counter-clockwise outline of x and z, with one picture for each bay and storey.</summary>
    /// <param name="room">What shop windows show, see <see cref="Trades.RoomOf(string)"/>.</param>
    public Sketch Walls(Vector2[] outline, float y, float tall, float bay = 3, int storeys = 1, int? room = null)
    {
        for (var i = 0; i < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
            var first = new Vector2(i * 17, room ?? (int)y);
            _pen.Wall(Flat(a.X, a.Y), Flat(b.X, b.Y), _foot.Y + y, _foot.Y + y + tall, first, first + new Vector2(Math.Max(MathF.Round(Vector2.Distance(a, b) / bay), 1), storeys));
        }

        return this;
    }

    /// <summary>Walls and a lid on a counter-clockwise outline of x and z.</summary>
    public Sketch Slab(Vector2[] outline, float y, float tall)
    {
        var (min, max) = Polygon.Bounds(outline);
        Overhead(new(min.X, y, min.Y), new(max.X, y + tall, max.Y)).Walls(outline, y, tall);
        Fill(outline, at => new(at.X, y + tall, at.Y), Vector3.UnitY);
        return y > 1.2f ? Fill(outline, at => new(at.X, y, at.Y), -Vector3.UnitY) : this;
    }

    /// <summary>An outline of x and y, as thick as from "back" to "front"; without thickness it is paint on a wall.</summary>
    public Sketch Plate(Vector2[] outline, float back, float front)
    {
        outline = Polygon.Area(outline) < 0 ? [.. Enumerable.Reverse(outline)] : outline;
        Fill(outline, at => new(at, front), Vector3.UnitZ);
        if (back == front)
            return this;

        Fill(outline, at => new(at, back), -Vector3.UnitZ);
        for (var i = 0; i < outline.Length; i++)
        {
            var (a, b) = (outline[i], outline[(i + 1) % outline.Length]);
            Face(new(a, back), new(a, front), new(b, front), new(b, back), new(a + Polygon.LeftOf(b - a), back));
        }

        return this;
    }

    /// <summary>A roof whose ridge runs from left to right.</summary>
    public Sketch Roof(float x, float y, float z, float wide, float rise, float deep) =>
        Overhead(new(x - wide / 2, y, z - deep / 2), new(x + wide / 2, y + rise, z + deep / 2)).Part(x, y, z, 90, s => s.Plate([new(-deep / 2, 0), new(deep / 2, 0), new(0, rise)], -wide / 2, wide / 2));

    /// <summary>Capitals that are read from ahead, around the middle of their base line.</summary>
    public Sketch Text(string text, float x, float y, float z, float tall)
    {
        if (_pen.IsDry)
            return this;

        var start = x + (Lettering.WidthOf(text) - Lettering.Gap) * tall / 2;
        Lettering.Write(text, (from, to) =>
        {
            var along = Vector2.Normalize(to - from) * 0.08f;
            var aside = Polygon.LeftOf(along);
            _pen.Face(On(from - along - aside), On(from - along + aside), On(to + along + aside), On(to + along - aside));
        });
        return this;

        Vector3 On(Vector2 point) => At(start - point.X * tall, y + point.Y * tall, z);
    }

    /// <summary>Cloth that is fixed along one edge, while the other end moves in the wind.</summary>
    public Sketch Cloth(Vector3 from, Vector3 to, Vector3 loose, float taper = 0, int pieces = 1)
    {
        _pen.Cloth(At(from), At(to), At(from + loose) - At(from), taper, pieces);
        return this;
    }

    private Sketch Overhead(Vector3 min, Vector3 max) =>
        Overhead(new(At((min.X + max.X) / 2, min.Y, (min.Z + max.Z) / 2), _ahead, Vector3.Max(max - min, new(Thin))));

    /// <summary>Whatever is so wide and hangs above people's heads is a roof.</summary>
    private Sketch Overhead(Obstacle thing)
    {
        const float Narrow = 0.9f, Headroom = 1.9f, High = 10;
        if (_large.IsDry && Land is not null && Math.Min(thing.Size.X, thing.Size.Z) > Narrow
            && thing.Foot.Y - Land.LandAt(new(thing.Foot.X, thing.Foot.Z)) is > Headroom and < High)
            Shades.Add(thing);
        return this;
    }

    private Sketch Fill(Vector2[] outline, Func<Vector2, Vector3> place, Vector3 outward)
    {
        if (_pen.IsDry)
            return this;

        var corners = Array.ConvertAll(outline, corner => At(place(corner)));
        _pen.Flat(corners, Polygon.Triangulate(outline), Pen.At(_ahead * outward.Z, outward.Y));
        return this;
    }
}
