/*
 * Measures routes and projects places onto them, with heights counted except in flat distances.
 */
namespace Korvane.Game.UI.Map.PathService;

internal static class PathMath
{
    /// <summary>As seen on a map: heights don't count.</summary>
    public static float FlatDistance(Vector3 a, Vector3 b) => Vector2.Distance(new(a.X, a.Z), new(b.X, b.Z));

    public static float GetLength(ReadOnlySpan<Vector3> corners)
    {
        var length = 0f;
        // Fewer than two corners give 0.
        for (var i = 1; i < corners.Length; i++)
            length += Vector3.Distance(corners[i - 1], corners[i]);
        return length;
    }

    public static Vector3 GetClosestPointOnSegment(Vector3 start, Vector3 end, Vector3 point)
    {
        var way = end - start;
        var square = way.LengthSquared();
        // Ends that coincide would divide by zero, so start is returned; beyond the end, a share
        // of 140 / 100 is clamped to 1, which gives end.
        return square <= float.Epsilon ? start : start + way * Math.Clamp(Vector3.Dot(point - start, way) / square, 0, 1);
    }
}
