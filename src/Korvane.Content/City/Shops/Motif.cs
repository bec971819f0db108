using System.Globalization;
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>
/// A small drawing in flat colours, for shelves, signs, posters and murals. It is written on a grid of 10 × 10 as shapes divided
/// by "|", each with its paint first: a colour, or "=" for the thing's own and "+" and "-" for lighter and darker. Then comes
/// "o" for ovals (middle, radii), "b" for boxes (two corners), "p" for a polygon, "l" for a line (width, points) or "r" for rings
/// (width, then middles and radii).
/// </summary>
internal sealed class Motif(string colors, string drawing)
{
    private readonly Color[] _colors = Hues.List(colors);
    private readonly (string Paint, Vector2[] Outline)[] _shapes = [.. drawing.Split('|').SelectMany(Parse)];

    /// <summary>One of the colours that such things have.</summary>
    public Color ColorOf(int number) => _colors[number % _colors.Length];

    /// <summary>From back to front, one unit wide and high, around the middle of its foot.</summary>
    public IEnumerable<(Color Paint, Vector2[] Outline)> Shapes(Color own) => _shapes.Select(shape => (shape.Paint switch
    {
        "=" => own,
        "+" => Color.Lerp(own, Color.White, 0.45f),
        "-" => Color.Lerp(own, Color.Black, 0.3f),
        var hex => Color.FromHex(hex),
    }, shape.Outline));

    /// <summary>On a wall, for those who stand near; "at" is the middle of its foot.</summary>
    public void Paint(Sketch s, Color own, Vector3 at, float size)
    {
        const float Layer = 0.012f;
        var (layer, last) = (at.Z, own);
        foreach (var (paint, outline) in Shapes(own))
        {
            layer += paint == last ? 0 : Layer;
            s.Small(Skin.Plaster, last = paint).Plate(Array.ConvertAll(outline, point => point * size + new Vector2(at.X, at.Y)), layer, layer);
        }
    }

    private static IEnumerable<(string, Vector2[])> Parse(string shape)
    {
        var words = shape.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var n = Array.ConvertAll(words[2..], word => float.Parse(word, CultureInfo.InvariantCulture));
        IEnumerable<Vector2[]> outlines = words[1] switch
        {
            "o" => n.Chunk(4).Select(o => Outlines.Oval(o[0], o[1], o[2], o[3], o[2] + o[3] > 3 ? 20 : 10)),
            "b" => n.Chunk(4).Select(b => Outlines.Of(b[0], b[1], b[2], b[1], b[2], b[3], b[0], b[3])),
            "l" => Along(Outlines.Of(n[1..]), n[0]),
            "r" => n[1..].Chunk(3).Select(r => Outlines.Oval(r[0], r[1], r[2], r[2])).SelectMany(ring => Along([.. ring, ring[0]], n[0])),
            _ => [Outlines.Of(n)],
        };
        return outlines.Select(outline => (words[0], Array.ConvertAll(outline, at => (at - new Vector2(5, 0)) / 10)));
    }

    private static IEnumerable<Vector2[]> Along(Vector2[] points, float width) => points.Zip(points.Skip(1), (from, to) => Outlines.Stroke(from, to, width));
}
