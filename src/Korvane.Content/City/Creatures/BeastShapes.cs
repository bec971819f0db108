using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Animals on four legs. All are drawn alike, a metre high at the back, and differ in build and colours.</summary>
/// <param name="Height">Of the back, in metres.</param>
/// <param name="Girth">Radius of the trunk, as a share of the height.</param>
/// <param name="Colors">Trunk, head and legs, markings.</param>
internal sealed record BeastShapes(string Name, float Height, float Girth, float Neck, string Colors, float Horns = 0, bool HasPatches = false, bool Wags = false)
{
    private const int Poses = 8;

    public static Gait Sheep() => new BeastShapes("sheep", 0.85f, 0.33f, 0.2f, "EEE8DA 3A3430 E2DAC8", HasPatches: true).Moving(0.45f);
    public static Gait Cow() => new BeastShapes("cow", 1.45f, 0.28f, 0.2f, "F0EAE0 8A5638 8A5638", Horns: 0.08f, HasPatches: true).Moving(0.5f);
    public static Gait Goat() => new BeastShapes("goat", 0.7f, 0.22f, 0.32f, "F2EEE4 E0D4C0 B08A60", Horns: 0.2f, HasPatches: true).Moving(0.55f);
    public static Gait Deer() => new BeastShapes("deer", 1, 0.19f, 0.42f, "B07C50 966842 F0E8D8", Horns: 0.26f).Moving(0.7f);
    public static Gait Dog() => new BeastShapes("dog", 0.52f, 0.22f, 0.26f, "D8A868 C8945A F4ECDC", Wags: true).Moving(1.2f);

    private Gait Moving(float speed) => new(
        Flip.Of($"Standing {Name}", Poses, Wags ? 2.5f : 0.3f, turn => Draw(0, 0, MathF.Sin(turn))),
        Flip.Of($"Grazing {Name}", Poses, 1.1f, turn => Draw(0.96f + 0.04f * MathF.Sin(turn), 0, MathF.Cos(turn))),
        Flip.Of($"Walking {Name}", Poses, speed / Height * 1.4f, turn => Draw(0.2f, MathF.Sin(turn), MathF.Cos(turn))), speed);

    /// <param name="bow">1 has the muzzle on the ground.</param>
    private Mesh Draw(float bow, float step, float wag)
    {
        var paints = Hues.List(Colors);
        var (scale, middle) = (Matrix4x4.CreateScale(Height), 1 - Girth);
        var mesh = new MeshBuilder { Place = scale, Tint = paints[0] };
        mesh.Ellipsoid(new(0, middle, 0), new(Girth * 0.92f, Girth, 0.62f), 5, 8);
        mesh.Tint = paints[2];
        for (var patch = 0; patch < 4 && HasPatches; patch++)
            mesh.Ellipsoid(new((patch % 2 - 0.5f) * Girth * 0.6f, middle + 0.04f, patch * 0.19f - 0.29f), new(Girth * 0.68f, Girth * 0.78f, 0.2f), 3, 6);
        mesh.Cylinder(new(0, middle + Girth * 0.4f, -0.54f), new(wag * (Wags ? 0.2f : 0.06f), middle + (Wags ? 0.45f : -0.15f), -0.72f), 0.05f, 0.025f, 4);
        mesh.Tint = paints[1];
        for (var leg = 0; leg < 4; leg++)
        {
            var (x, z, swing) = ((leg % 2 - 0.5f) * Girth, leg < 2 ? 0.36f : -0.38f, leg is 0 or 3 ? step : -step);
            mesh.Cylinder(new(x, middle, z), new(x, 0, z + swing * 0.17f), 0.085f, 0.04f, 5, caps: false);
        }

        var head = Vector3.Lerp(new(0, middle + 0.12f + Neck, 0.72f), new(0, 0.24f, 0.8f), bow);
        mesh.Cylinder(new(0, middle + 0.03f, 0.42f), head, Girth * 0.62f, 0.09f, 6, caps: false);
        mesh.Place = Matrix4x4.CreateRotationX(0.35f + bow * 0.8f) * Matrix4x4.CreateRotationY(Wags ? 0 : wag * 0.35f * (1 - bow)) * Matrix4x4.CreateTranslation(head) * scale;
        mesh.Ellipsoid(new(0, 0, 0.02f), new(0.115f, 0.12f, 0.15f), 3, 6);
        mesh.Cylinder(new(0, -0.02f, 0.08f), new(0, -0.035f, 0.27f), 0.09f, 0.06f, 6);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            mesh.Tint = paints[1] * 0.8f;
            mesh.Ellipsoid(new(side * 0.14f, Wags ? -0.02f : 0.06f, -0.04f), Wags ? new(0.03f, 0.11f, 0.06f) : new(0.08f, 0.035f, 0.025f), 2, 4);
            mesh.Tint = Color.Black;
            mesh.Ellipsoid(new(side * 0.085f, 0.05f, 0.1f), new(0.018f), 2, 4);
            mesh.Tint = Color.FromHex("D8C8A8");
            if (Horns > 0)
                mesh.Cylinder(new(side * 0.05f, 0.09f, 0), new(side * 0.14f, 0.1f + Horns, -Horns * 0.5f), 0.022f, 0.006f, 4, caps: false);
        }

        return mesh.ToMesh("Beast");
    }
}
