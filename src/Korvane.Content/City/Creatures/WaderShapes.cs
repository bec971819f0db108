/*
 * Draws long-necked birds in three looping moves: standing, feeding and walking. Moving turns the
 * phase of each pose into a bow of the neck and a step of the legs, and Draw builds a whole mesh
 * from these two numbers. Neck places both the rings of the neck and the head, so they stay joined
 * at any bow.
 */
using System.Numerics;
using Quillon;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>Birds with long necks.</summary>
/// <param name="Colors">Body, wings, legs and beak.</param>
/// <param name="Hook">How far the beak bends down.</param>
/// <param name="Legs">Metres.</param>
internal sealed record WaderShapes(string Name, string Colors, float Hook = 0, float Legs = 0.7f, float Plump = 1)
{
    private const int Poses = 12, NeckRings = 9;

    /// <summary>
    /// Bow stays within 0 to 0.08 standing, 0.86 to 1 feeding and 0.06 to 0.18 walking, where the
    /// head nods twice a stride. Only a Plump of exactly 1 rests on one leg.
    /// </summary>
    public BeastMoves Moving() => new(
        Flip.Of($"Standing {Name}", Poses, 0.4f, turn => Draw(0.04f + 0.04f * MathF.Sin(turn), 0, isOnOneLeg: Plump == 1)),
        Flip.Of($"Feeding {Name}", Poses, 0.7f, turn => Draw(0.93f + 0.07f * MathF.Sin(turn), 0.3f)),
        Flip.Of($"Walking {Name}", Poses, 0.5f / Legs, turn => Draw(0.12f + 0.06f * MathF.Sin(2 * turn), MathF.Sin(turn))), Speed: 0.35f);

    /// <summary>
    /// Bow runs from 0, upright, to 1, where the neck ends 0.16 m above the ground however long the
    /// legs are. Step runs from -1 to 1 and moves the legs opposite ways.
    /// </summary>
    private Mesh Draw(float bow, float step, bool isOnOneLeg = false)
    {
        // Colors must list at least four, since paints is read up to index 3.
        var (paints, mesh, middle) = (Hues.List(Colors), new MeshBuilder(), Legs + 0.07f);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var (isLifted, x) = (isOnOneLeg && side > 0, side * 0.045f * Plump);
            // Height and depth are shares of the leg: with Legs at 0.7, a standing knee is 0.35 m
            // up and a lifted one about 0.52 m.
            var knee = new Vector3(x, isLifted ? 0.74f : 0.5f, isLifted ? -0.34f : side * step * 0.11f - 0.06f) * new Vector3(1, Legs, Legs);
            var foot = isLifted ? new(x, Legs * 0.64f, 0.06f) : new Vector3(x, 0.008f, side * step * Legs * 0.26f);
            Tube.Draw(mesh, 4, [new(new(x, Legs, 0), 0.02f, paints[2]), new(knee, 0.016f, paints[2]), new(foot, 0.012f, paints[2])]);
            mesh.Ellipsoid(foot + Vector3.UnitZ * 0.03f, new(0.03f, 0.008f, 0.05f), 2, 3);
            mesh.Tint = paints[1];
            mesh.Ellipsoid(new(side * 0.06f * Plump, middle + 0.025f, -0.07f), new(0.065f * Plump, 0.085f * Plump, 0.24f), 4, 6);
        }

        // From tail to chest. The tail tip hangs 4 cm at a Plump of 1 and points up above 1.1.
        Tube.Draw(mesh, 8,
        [
            new(new(0, middle + (Plump - 1.1f) * 0.4f, -0.36f), 0.004f, paints[1]), new(new(0, middle, -0.2f), 0.075f * Plump, paints[0]), new(new(0, middle, -0.03f), 0.115f * Plump, paints[0]),
            new(new(0, middle, 0.12f), 0.095f * Plump, paints[0]), new(new(0, middle, 0.22f), 0.01f, paints[0]),
        ]);
        Span<Tube.Ring> neck = stackalloc Tube.Ring[NeckRings];
        // Along goes from 0 to 1, and the radius shrinks from 0.057 to about 0.026 before Plump.
        for (var i = 0; i < NeckRings; i++)
            neck[i] = new(Neck(i / (NeckRings - 1f)), (0.022f + 0.035f / (1 + i)) * Plump, paints[0]);
        Tube.Draw(mesh, 6, neck);

        // From here on all is drawn around the head's own origin, so trunk and neck must come
        // first. The tilt precedes the shift, or the head would swing away from the neck.
        mesh.Place = Matrix4x4.CreateRotationX(bow * 1.1f) * Matrix4x4.CreateTranslation(Neck(1));
        mesh.Ellipsoid(default, new(0.036f * Plump, 0.04f * Plump, 0.06f), 4, 6);
        // Hook both lowers and shortens the tip: at 0.1 and a Plump of 1 it lies 0.1 m down and
        // 0.13 m forward.
        Tube.Draw(mesh, 4, [new(new(0, 0, 0.04f), 0.026f, paints[Hook > 0 ? 0 : 3]), new(new(0, -Hook * 0.2f, 0.11f), 0.021f, paints[3]), new(new(0, -Hook, (0.23f - Hook) / Plump), 0.004f, paints[3])]);
        mesh.Tint = Color.Black;
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            mesh.Ellipsoid(new(side * 0.03f * Plump, 0.012f, 0.02f), new(0.009f), 2, 4);
        return mesh.ToMesh(Name);

        // An S while it stands, and an arch down to the water while it feeds.
        Vector3 Neck(float along) => Vector3.Lerp(
            new(0, middle + along * 0.5f / Plump, 0.14f + 0.07f * MathF.Sin(along * 6.6f) / (Plump * Plump) + along * 0.06f),
            new(0, middle - along * along * (Legs - 0.09f), 0.14f + 0.32f * MathF.Sin(along * 1.8f)), bow);
    }
}
