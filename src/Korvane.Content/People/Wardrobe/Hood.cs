using System.Numerics;

namespace Korvane.Content.People.Wardrobe;

/// <summary>The roll of cloth that a hood makes around the neck while it hangs on the back. Places are seen from the joint of the neck.</summary>
internal static class Hood
{
    public const float Radius = 0.092f, Thickness = 0.024f;

    public static Vector3 Middle { get; } = new(0, 0.008f, -0.012f);
    public static Vector3 Axis { get; } = Vector3.Normalize(new Vector3(0, 1, 0.55f));

    /// <summary>Negative where hair is free: above the roll, or inside of it as far as nobody sees.</summary>
    public static float RoomForHair(Vector3 p)
    {
        p -= Middle;
        var height = Vector3.Dot(p, Axis);
        var aside = (p - Axis * height).Length();
        return MathF.Max(aside - Radius - MathF.Max(height - Thickness * 0.4f, 0) * 1.5f, -Thickness * 0.4f - height);
    }
}
