using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Birds with long legs and necks, a metre and a quarter tall.</summary>
/// <param name="Colors">Body, wings, legs and beak.</param>
/// <param name="Hook">How far the beak bends down.</param>
internal sealed record WaderShapes(string Name, string Colors, float Hook)
{
    private const int Poses = 8, NeckPieces = 6;

    public static Gait Flamingo() => new WaderShapes("flamingo", "F4A0A8 EC7C8C D87080 3A3034", 0.08f).Moving();
    public static Gait Heron() => new WaderShapes("heron", "D8DCE0 8894A4 8A7A54 E0B040", 0).Moving();

    private Gait Moving() => new(
        Flip.Of($"Standing {Name}", Poses, 0.2f, turn => Draw(0.04f + 0.04f * MathF.Sin(turn), 0, isOnOneLeg: true)),
        Flip.Of($"Fishing {Name}", Poses, 0.7f, turn => Draw(0.93f + 0.07f * MathF.Sin(turn), 0.3f)),
        Flip.Of($"Walking {Name}", Poses, 0.7f, turn => Draw(0.12f + 0.06f * MathF.Sin(2 * turn), MathF.Sin(turn))), Speed: 0.35f);

    private Mesh Draw(float bow, float step, bool isOnOneLeg = false)
    {
        var paints = Hues.List(Colors);
        var mesh = new MeshBuilder { Tint = paints[2] };
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var isLifted = isOnOneLeg && side > 0;
            var knee = new Vector3(side * 0.04f, isLifted ? 0.52f : 0.36f, isLifted ? -0.24f : side * step * 0.08f - 0.04f);
            mesh.Cylinder(new(side * 0.04f, 0.7f, 0), knee, 0.016f, 0.012f, 3, caps: false);
            mesh.Cylinder(knee, isLifted ? new(0.04f, 0.45f, 0.06f) : new(side * 0.04f, 0, side * step * 0.18f), 0.012f, 0.01f, 3, caps: false);
        }

        mesh.Tint = paints[1];
        mesh.Ellipsoid(new(0, 0.785f, -0.09f), new(0.125f, 0.095f, 0.27f), 3, 6);
        mesh.Tint = paints[0];
        mesh.Ellipsoid(new(0, 0.76f, 0.02f), new(0.115f, 0.115f, 0.2f), 4, 7);
        for (var piece = 0; piece < NeckPieces; piece++)
            mesh.Cylinder(Neck(piece), Neck(piece + 1), 0.036f - piece * 0.003f, 0.033f - piece * 0.003f, 5, caps: false);
        mesh.Ellipsoid(Neck(NeckPieces), new(0.034f, 0.038f, 0.055f), 3, 5);
        mesh.Tint = paints[3];
        mesh.Cylinder(Neck(NeckPieces) + new Vector3(0, 0, 0.035f), Neck(NeckPieces) + new Vector3(0, -Hook - bow * 0.13f, 0.19f - Hook - bow * 0.08f), 0.02f, 0.004f, 4, caps: false);
        return mesh.ToMesh("Wader");

        // An S while it stands, and an arch down to the water while it feeds.
        Vector3 Neck(int piece) => (float)piece / NeckPieces is var along
            ? Vector3.Lerp(new(0, 0.78f + along * 0.46f, 0.16f + 0.07f * MathF.Sin(along * 6.6f) + along * 0.05f), new(0, 0.78f - along * along * 0.6f, 0.16f + 0.3f * MathF.Sin(along * 1.8f)), bow)
            : default;
    }
}
