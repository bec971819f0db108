/*
 * Builds closed outlines from a few measures, without repeating the first point at the end, and
 * takes the points of round shapes from the unit circle in Around.
 */
using System.Numerics;

namespace Korvane.Plan;

/// <summary>Counter-clockwise.</summary>
internal static class Outlines
{
    /// <summary>
    /// Centred on x and y, beginning at the corner where both are lowest.
    /// </summary>
    public static Vector2[] Oblong(float x, float y, float wide, float deep) =>
        [new(x - wide / 2, y - deep / 2), new(x + wide / 2, y - deep / 2), new(x + wide / 2, y + deep / 2), new(x - wide / 2, y + deep / 2)];

    public static Vector2[] Oval(float x, float y, float radiusX, float radiusY, int corners = 14) =>
        [.. Enumerable.Range(0, corners).Select(i => new Vector2(x, y) + Around(i * 360f / corners) * new Vector2(radiusX, radiusY))];

    /// <summary>A line with round ends.</summary>
    public static Vector2[] Stroke(Vector2 from, Vector2 to, float width)
    {
        var degrees = float.RadiansToDegrees(MathF.Atan2(to.Y - from.Y, to.X - from.X));
        // Four points go around the far end, from -90° to 90° against the direction in steps of
        // 60°, then four around the near end, turned by 180°. This order keeps the outline
        // counter-clockwise.
        return [.. Enumerable.Range(0, 8).Select(i => (i < 4 ? to : from) + Around(degrees - 90 + i % 4 * 60 + i / 4 * 180) * (width / 2))];
    }

    /// <summary>From pairs of numbers.</summary>
    public static Vector2[] Of(params float[] pairs) => [.. pairs.Chunk(2).Select(pair => new Vector2(pair[0], pair[1]))];

    /// <summary>On the unit circle, counter-clockwise from x.</summary>
    public static Vector2 Around(float degrees) => new(MathF.Cos(float.DegreesToRadians(degrees)), MathF.Sin(float.DegreesToRadians(degrees)));
}
