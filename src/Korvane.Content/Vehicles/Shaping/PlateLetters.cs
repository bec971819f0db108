using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Shaping;

/// <summary>
/// The picture on number plates: each letter on white ground, which is all there is in its corners. Strokes of their own would
/// break into dots behind the car that one drives; a picture fades to grey.
/// </summary>
internal static class PlateLetters
{
    private const int Pixels = 512, Columns = 8, Rows = 5;
    private const float Weight = 0.42f, Ink = 0.1f; // half of a stroke's width in cells of the grid, and how light it is
    private const float Scale = Pixels / Columns / Lettering.Step; // pixels of such a cell

    private static readonly char[] All = [.. Lettering.Known];

    public static Texture Picture { get; } = new("Plates", Pixels, Pixels, Paint);

    /// <summary>Lines begin on the left of whoever looks at them, against the x axis.</summary>
    public static void Write(MeshBuilder mesh, string text, float height, Vector3 middle)
    {
        var half = new Vector2(Lettering.Step, Pixels / Rows / Scale) * height / 12;
        for (var i = 0; i < text.Length; i++)
        {
            if (Array.IndexOf(All, text[i]) is not (>= 0 and var place))
                continue;

            var (at, corner) = (middle - Vector3.UnitX * (i * 2 + 1 - text.Length) * half.X, new Vector2(place % Columns, place / Columns) / new Vector2(Columns, Rows));
            mesh.Quad(at + new Vector3(half.X, -half.Y, 0), at + new Vector3(half, 0), at + new Vector3(-half.X, half.Y, 0), at - new Vector3(half, 0),
                corner, corner + Vector2.One / new Vector2(Columns, Rows));
        }
    }

    private static byte[] Paint()
    {
        var pixels = new byte[Pixels * Pixels * 4];
        pixels.AsSpan().Fill(byte.MaxValue);
        for (var i = 0; i < All.Length; i++)
        {
            var strokes = Lettering.StrokesOf(All[i]).ToArray();
            var (left, low) = (i % Columns * Pixels / Columns, i / Columns * Pixels / Rows);
            for (var y = 0; y < Pixels / Rows; y++)
            {
                for (var x = 0; x < Pixels / Columns; x++)
                {
                    var point = new Vector2(x - Pixels / Columns / 2, y - Pixels / Rows / 2) / Scale + new Vector2(2, 3);
                    var cover = Math.Clamp((Weight - strokes.Min(stroke => DistanceTo(stroke, point))) * Scale + 0.5f, 0, 1);
                    pixels.AsSpan(((low + y) * Pixels + left + x) * 4, 3).Fill(Color.ToByte(float.Lerp(1, Ink, cover)));
                }
            }
        }

        return pixels;
    }

    private static float DistanceTo((Vector2 From, Vector2 To) stroke, Vector2 point)
    {
        var along = stroke.To - stroke.From;
        return Vector2.Distance(point, stroke.From + along * Math.Clamp(Vector2.Dot(point - stroke.From, along) / along.LengthSquared(), 0, 1));
    }
}
