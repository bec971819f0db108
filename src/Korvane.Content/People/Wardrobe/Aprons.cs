using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Content.People.Shaping;
using Quillon;

namespace Korvane.Content.People.Wardrobe;

/// <summary>A bib and a skirt over the front of whatever is worn, held by a strap round the neck and one round the waist.</summary>
internal static class Aprons
{
    private const float Room = 0.022f; // metres for what is worn below
    private const float Waist = 1.10f, Hem = 0.66f, Top = 0.125f; // metres above the ground, and below the neck
    private const float BibTurn = 0.72f, SkirtTurn = 1.25f; // how far round the body it reaches, in radians

    private static readonly Color Seam = new(0.80f, 0.80f, 0.80f), Strap = new(0.70f, 0.70f, 0.70f);

    public static void Sew(Tailor tailor)
    {
        float On(Vector3 p) => Tops.Draped(tailor.Figure, p, 0.02f + Room / 2) - Room - 0.010f * Solid.Step(1.30f, 1.05f, p.Y);
        var neck = tailor.Joints.Neck;
        var top = neck.Y - Top;
        tailor.Sew(new Sheet
        {
            Point = (u, v) =>
            {
                var y = float.Lerp(top, Hem, v);
                var (x, z) = MathF.SinCos((u * 2 - 1) * float.Lerp(SkirtTurn, BibTurn, Solid.Step(Waist, Waist + 0.07f, y)));
                var outward = new Vector3(x, 0, z);
                return Tailor.Outwards(On, new(0, y, 0), outward) + outward * (u is 0 or 1 ? -0.004f : 0.002f);
            },
            Normal = p => Surface.Normal(On, p, 0.004f),
            Columns = 14,
            Rows = 24,
            Paint = static (u, v) => u is < 0.05f or > 0.95f || v is < 0.03f or > 0.97f ? Seam : Color.White,
            Weights = p => HumanSkin.WeightsOfHem(tailor.Figure, p),
        });
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
            tailor.Ribbon(On, v => side * float.Lerp(0.068f, 0.056f, v), top - 0.01f, neck.Y - 0.03f, 0.016f, ClothSlot.Fabric, Strap);
        tailor.Sew(p => Solid.Common(On(p), MathF.Abs(p.Y - Waist) - 0.010f, 0.003f), new(-0.25f, Waist - 0.03f, -0.24f), new(0.25f, Waist + 0.03f, 0.24f), 0.0072f,
            paint: static _ => Strap);
    }
}
