using System.Numerics;
using Korvane.Content.People.Shaping;
using Quillon.Rendering;

namespace Korvane.Content.People.Body;

/// <summary>Which of jaw, lips and brows pull at a point of a face, or of the beard on it.</summary>
internal static class FaceSkin
{
    private static readonly byte Head = Bone("Head"), Jaw = Bone("Jaw"), Brows = Bone("Brows");
    private static readonly byte LeftLips = Bone("LeftLips"), RightLips = Bone("RightLips");

    /// <summary>Null where none of them does.</summary>
    /// <param name="p">Seen from the point between the eyes on the axis of the head.</param>
    /// <param name="isBelowLips">Null decides by the place.</param>
    public static BoneWeight? Weights(FaceShape shape, Vector3 p, bool? isBelowLips = null)
    {
        var corner = p.X < 0 ? LeftLips : RightLips;
        p.X = MathF.Abs(p.X);
        var line = shape.MouthHeight + shape.Smile * MathF.Pow(MathF.Min(p.X / shape.MouthWidth, 1), 1.6f);
        // The lips part along a sharp line, which widens into the cheeks.
        var soft = 0.0012f + Math.Max(p.X - shape.MouthWidth * 0.8f, 0) * 0.9f;
        var below = isBelowLips is { } isBelow ? isBelow ? 1 : 0 : 1 - Solid.Step(line - soft, line + soft * 0.5f, p.Y);
        var lowerLip = float.Lerp(1 - 0.8f * Solid.Step(shape.MouthWidth * 0.35f, shape.MouthWidth * 1.2f, p.X), 1,
            Solid.Step(0.005f, 0.025f, line - p.Y));
        var jaw = below * lowerLip * Solid.Step(shape.ChinHeight - 0.030f, shape.ChinHeight - 0.008f, p.Y) * Solid.Step(0.008f, 0.058f, p.Z);

        var front = Solid.Step(0.03f, 0.05f, p.Z);
        var lips = front * MathF.Pow(MathF.Min(p.X / shape.MouthWidth, 1), 1.7f) * Solid.Step(0.042f, 0.012f,
            Vector2.Distance(new(p.X, p.Y), new(shape.MouthWidth, line + 0.004f)));
        var brows = front * Solid.Step(0.010f, 0.018f, p.Y) * Solid.Step(0.06f, 0.03f,
            p.Y) * (1 - 0.7f * Solid.Step(0.015f, 0.055f, p.X)) * Solid.Step(0.07f, 0.055f, p.X);
        var jawShare = (byte)(255 * jaw);
        var (lipShare, browShare) = ((byte)Math.Min(255 * lips, 255 - jawShare), (byte)(255 * brows));
        return jawShare + lipShare + browShare == 0 ? null
            : new BoneWeight(Head, Jaw, corner, Brows, (byte)(255 - jawShare - lipShare - browShare), jawShare, lipShare, browShare);
    }

    private static byte Bone(string name) => (byte)HumanRig.Bone(name);
}
