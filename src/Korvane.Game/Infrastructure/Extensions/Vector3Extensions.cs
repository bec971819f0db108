/*
 * Gives vectors the geometry, rounding and conversions that the game needs, without keeping state.
 * Y is up and Z is forward, so the flat helpers work on X and Z. Distances are mostly compared
 * squared, which keeps their order and saves the root. The conversions cover packed shorts,
 * colours and text with commas.
 */
using System.Globalization;
using Korvane.Game.Core.Vehicle.ControlConfig;

namespace Korvane.Game.Infrastructure.Extensions;

public static class Vector3Extensions
{
    private const float InverseOfZero = 10000, MostColor = 255, Hundredths = 100;

    public static Vector3 X0Z(this Vector3 v) => v with { Y = 0 };

    /// <summary>
    /// The flat point's Y becomes Z.
    /// </summary>
    public static Vector3 ToVector3X0Z(this Vector2 point) => new(point.X, 0, point.Y);

    public static Vector3 AddY(this Vector3 v, float y) => v with { Y = v.Y + y };

    /// <summary>
    /// Compare it with a squared limit: for 5 units, with 25.
    /// </summary>
    public static float SqrMagnitudeTo(this Vector3 from, Vector3 to) => Vector3.DistanceSquared(from, to);

    /// <summary>Points from the second towards the first.</summary>
    public static Vector3 Direction(this Vector3 from, Vector3 to) => from - to;

    public static bool AnyValueLessZero(this Vector3 v) => v.X < 0 || v.Y < 0 || v.Z < 0;

    /// <summary>
    /// An undefined value gives (1, 1, 1), the same as TransformExtensions.GetNormal returns for
    /// it.
    /// </summary>
    public static Vector3 GetVector(this EVectorDirection direction) => direction switch
    {
        EVectorDirection.Left => -Vector3.UnitX,
        EVectorDirection.Right => Vector3.UnitX,
        EVectorDirection.Up => Vector3.UnitY,
        EVectorDirection.Down => -Vector3.UnitY,
        EVectorDirection.Forward => Vector3.UnitZ,
        EVectorDirection.Backward => -Vector3.UnitZ,
        _ => Vector3.One,
    };

    public static bool IsPointInsideCube(this Vector3 point, Vector3 position, Quaternion rotation, Vector3 scale)
    {
        // Turning the offset back and dividing by the scale makes the box a unit cube around zero,
        // so each half is 0.5. In a box 4 wide, a point 1.5 off centre gives 0.375 and is inside;
        // one on a face counts too.
        var local = Vector3.Abs(Vector3.Transform(point - position, Quaternion.Inverse(rotation)) / scale);
        return local is { X: <= 0.5f, Y: <= 0.5f, Z: <= 0.5f };
    }

    /// <summary>Whatever the height.</summary>
    public static bool IsPointInsideRectangle(this Vector3 point, Vector3 center, Vector2 size) =>
        MathF.Abs(point.X - center.X) <= size.X / 2 && MathF.Abs(point.Z - center.Z) <= size.Y / 2;

    public static Vector3 Round(this Vector3 v, int decimalPlaces = 0) =>
        new(v.X.RoundTo(decimalPlaces), v.Y.RoundTo(decimalPlaces), v.Z.RoundTo(decimalPlaces));

    /// <summary>In hundredths, so only up to about 327 fits.</summary>
    public static Vector3ShortData ToVector3ShortData(this Vector3 v)
    {
        // 12.5 becomes 1250, and ToEngineVector3 divides by the same 100 to get 12.5 back.
        var hundredths = v.Round(2) * Hundredths;
        return new((short)(int)hundredths.X, (short)(int)hundredths.Y, (short)(int)hundredths.Z);
    }

    public static Vector3 ToEngineVector3(this Vector3ShortData data) => new Vector3(data.X, data.Y, data.Z) / Hundredths;

    /// <summary>How far along the way from a to b the value lies beside, 0..1.</summary>
    public static float InverseLerp(Vector3 a, Vector3 b, Vector3 value) =>
        Math.Clamp(Vector3.Dot(value - a, b - a) / Vector3.DistanceSquared(a, b), 0, 1);

    public static float GetMax(this Vector3 v) => Math.Max(v.X, Math.Max(v.Y, v.Z));

    /// <summary>Zero for anything but three numbers with commas between them.</summary>
    public static Vector3 ToVector3(this string text)
    {
        Span<float> parts = stackalloc float[3];
        var count = 0;
        foreach (var part in text.Split(','))
        {
            // The count is checked first, so a fourth part ends here and isn't written past the
            // span. "1.5,0,2" fills all three; "1,2" leaves count at 2 and gives zero below. The
            // invariant culture keeps the point as decimal sign on any system, as the comma
            // separates.
            if (count == parts.Length || !float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out parts[count++]))
                return default;
        }

        return count == parts.Length ? new(parts) : default;
    }

    /// <summary>From channels of 0 to 255.</summary>
    public static Color ToColor(this Vector3 v)
    {
        // Clamped before the division: (-20, 51, 300) becomes (0, 0.2, 1).
        var color = Vector3.Clamp(v, Vector3.Zero, new(MostColor)) / MostColor;
        return new(color.X, color.Y, color.Z);
    }

    /// <summary>
    /// Tolerates a small distance, so two vectors that equal a third needn't equal each other.
    /// </summary>
    public static bool Equal(this Vector3 v, Vector3 w) => Vector3.DistanceSquared(v, w) <= Constants.Math.EpsilonSqr;

    /// <summary>Of each component; a large number stands for the inverse of zero.</summary>
    public static Vector3 Inverse(this Vector3 v) => new(Inverse(v.X), Inverse(v.Y), Inverse(v.Z));

    /// <summary>The first of equally near ones. The list must not be empty.</summary>
    public static int GetNearestIndex(this IReadOnlyList<Vector3> positions, Vector3 target)
    {
        var nearest = 0;
        for (var i = 1; i < positions.Count; i++)
        {
            // Strictly less, so that a tie keeps the earlier index.
            if (Vector3.DistanceSquared(positions[i], target) < Vector3.DistanceSquared(positions[nearest], target))
                nearest = i;
        }

        return nearest;
    }

    /// <summary>
    /// Zero of either sign gives 10000, where a division would give infinity; 4 gives 0.25.
    /// </summary>
    private static float Inverse(float value) => value == 0 ? InverseOfZero : 1 / value;
}
