using System.Numerics;
using Quillon.Rendering;

namespace Korvane.Content.Vehicles.Shaping;

/// <summary>
/// The picture on a car's paint: white but for the line of a joint. Drawn smaller than a pixel, such a line would break into
/// dots; a picture fades into the paint instead.
/// </summary>
internal static class JointShade
{
    /// <summary>Metres on each side of a joint that show the picture. As wide as a pixel where joints are still drawn.</summary>
    public const float Reach = 0.014f;

    private const int Pixels = 256;
    private const float Height = Reach * 8; // metres that the whole picture shows
    private const float Gap = 0.003f, Edge = 0.005f; // metres from the middle: where the line begins to fade and where it ends
    private const float Darkest = 0.45f;

    public static Texture Picture { get; } = Paint();

    /// <summary>Where a point of the paint lies on the picture. All else lies at 0.</summary>
    /// <param name="joint">Its number.</param>
    /// <param name="distance">Metres from its middle.</param>
    /// <remarks>Nothing changes along u. To run on faster there makes the card choose a softer copy of the picture.</remarks>
    public static Vector2 At(int joint, float distance) => new(joint + 2 * distance / Height, 0.5f + distance / Height);

    public static int JointAt(Vector2 uv) => (int)MathF.Round(uv.X);

    public static bool IsDarkAt(Vector2 uv) => JointAt(uv) > 0 && MathF.Abs(uv.Y - 0.5f) * Height < Edge;

    private static Texture Paint()
    {
        var picture = new Texture("Joints", 1, Pixels);
        for (var row = 0; row < Pixels; row++)
        {
            var distance = MathF.Abs((row + 0.5f) / Pixels - 0.5f) * Height;
            var shade = float.Lerp(Darkest, 1, Math.Clamp((distance - Gap) / (Edge - Gap), 0, 1));
            picture.Pixels.AsSpan(row * 4, 4).Fill((byte)(shade * 255));
        }

        return picture;
    }
}
