/*
 * Converts vectors, colours and objects to plain data and back, mostly in mirrored pairs. Nothing
 * is kept between calls. Reading JSON that yields null throws, so callers of ToDeserialized
 * needn't check for it.
 */
using Korvane.Game.Infrastructure.Data;
using Quillon.Storage;

namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>Between the values that the game works with and those that are stored or sent.</summary>
public static class DataExtensions
{
    public static Vector2Data AsVector2Data(this Vector2 vector) => new(vector.X, vector.Y);
    public static Vector2 AsEngineVector2(this Vector2Data data) => new(data.X, data.Y);
    public static Vector3Data AsVector3Data(this Vector3 vector) => new(vector.X, vector.Y, vector.Z);
    public static Vector3 AsEngineVector3(this Vector3Data data) => new(data.X, data.Y, data.Z);

    public static string ToJson(this object data) => Json.Write(data);

    public static T ToDeserialized<T>(this string json) => Json.Read<T>(json)
        ?? throw new FormatException($"The text holds no {typeof(T).Name}");

    /// <summary>0xRRGGBBAA.</summary>
    public static int ColorToInt(this Color color)
    {
        // Without the clamp a channel above 1 would spill into its neighbour's bits. Opaque red
        // gives 0xFF0000FF, a negative int.
        var bytes = Vector4.Clamp(color.ToVector(), Vector4.Zero, Vector4.One) * 255;
        return (int)MathF.Round(bytes.X) << 24 | (int)MathF.Round(bytes.Y) << 16 | (int)MathF.Round(bytes.Z) << 8 | (int)MathF.Round(bytes.W);
    }

    public static Color IntToColor(this int value)
    {
        // Unsigned, so that shifting a negative number right brings in zeros, not copies of the
        // sign.
        var bits = (uint)value;
        return Color.FromBytes(bits >> 24, bits >> 16 & 255, bits >> 8 & 255, bits & 255);
    }
}
