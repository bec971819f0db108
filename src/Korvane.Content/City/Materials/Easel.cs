using System.Numerics;
using Korvane.Plan;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Paints flat shapes, words and <see cref="Motif"/>s into one part of a picture after the other, each in its own metres.</summary>
internal sealed class Easel(string name, int size, Color background)
{
    private readonly Raster _raster = new(name, size, Vector2.Zero, 1, background);
    private Vector2 _corner, _scale, _metres;

    public Texture Picture => _raster.Picture;

    /// <summary>From now on the part of the picture between two corners, 0..1, shows so many metres.</summary>
    public Easel Frame(Vector2 min, Vector2 max, float wide, float tall)
    {
        (_corner, _metres) = (min, new(wide, tall));
        _scale = (max - min) / _metres;
        return this;
    }

    public Easel Frame(Cell cell, float wide, float tall) => Frame(cell.Min, cell.Max, wide, tall);

    public Easel Shape(Color paint, Vector2[] outline)
    {
        _raster.Fill(Array.ConvertAll(outline, at => _corner + Vector2.Clamp(at, Vector2.Zero, _metres) * _scale), paint);
        return this;
    }

    public Easel Box(Color paint, float left, float bottom, float right, float top) =>
        Shape(paint, [new(left, bottom), new(right, bottom), new(right, top), new(left, top)]);

    public Easel Box(string paint, float left, float bottom, float right, float top) => Box(Color.FromHex(paint), left, bottom, right, top);

    public Easel Oval(Color paint, float x, float y, float radiusX, float radiusY) => Shape(paint, Outlines.Oval(x, y, radiusX, radiusY, 28));

    /// <summary>Around the middle of its base line. It shrinks until it is no wider than "room".</summary>
    /// <param name="weight">Of its strokes, as a share of its height.</param>
    public Easel Text(Color paint, string text, float x, float y, float tall, float room, float weight = 0.19f)
    {
        var size = Math.Min(tall, room / Lettering.WidthOf(text));
        var foot = new Vector2(x - (Lettering.WidthOf(text) - Lettering.Gap) * size / 2, y + (tall - size) / 2);
        Lettering.Write(text, (from, to) => Shape(paint, Outlines.Stroke(foot + from * size, foot + to * size, weight * size)));
        return this;
    }

    /// <summary>Around the middle of its foot.</summary>
    public Easel Draw(Motif motif, Color own, float x, float y, float size)
    {
        foreach (var (paint, outline) in motif.Shapes(own))
            Shape(paint, Array.ConvertAll(outline, at => new Vector2(x, y) + at * size));
        return this;
    }

    /// <summary>One of the equal parts of a picture.</summary>
    public readonly record struct Cell(Vector2 Min, Vector2 Max)
    {
        public static Cell Of(int number, int columns, int rows)
        {
            var (at, count) = (new Vector2(number % columns, number / columns % rows), new Vector2(columns, rows));
            return new(at / count, (at + Vector2.One) / count);
        }

        /// <summary>Without the rim into which its neighbours bleed.</summary>
        public Cell Inner => new(Min + new Vector2(0.004f), Max - new Vector2(0.004f));
    }
}
