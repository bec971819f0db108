/*
 * Lays trim over a garment as thin sheets, ribbons and buttons that find their places on the cloth
 * itself. Sew dresses a whole uniform, SewReflectors adds two rings and SewBinding one. All three
 * rely on Girdle, which casts points outwards from the body's middle line until they lie a few
 * millimetres outside the cloth. The sheets take their weights from the figure, so they bend with
 * the body.
 */
using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Content.People.Shaping;
using Quillon;

namespace Korvane.Content.People.Wardrobe;

/// <summary>What makes a jacket a uniform: a bright band, a belt, pocket flaps, shoulder straps and a badge.</summary>
internal static class Insignia
{
    private static readonly Color Bright = new(0.9f, 0.91f, 0.88f), Leather = new(0.11f, 0.1f, 0.1f), Brass = new(0.88f, 0.7f, 0.3f);

    public static Color Reflecting => Bright * 0.8f;

    public static void Sew(Tailor tailor, Func<Vector3, float> cloth, float hem)
    {
        var chest = tailor.Joints.Spine2.Y;
        Girdle(tailor, cloth, chest - 0.135f, 0.04f, Bright);
        Girdle(tailor, cloth, hem + 0.035f, 0.045f, Leather);
        tailor.Button(p => cloth(p) - 0.004f, 0, hem + 0.035f, 0.021f, ClothSlot.Gloss, Brass);
        tailor.Button(cloth, -0.075f, chest + 0.075f, 0.016f, ClothSlot.Gloss, Brass);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            tailor.Ribbon(cloth, _ => side * 0.075f, chest + 0.045f, chest + 0.018f, 0.085f, ClothSlot.Fabric, Color.White * 0.62f, 0.005f);
            // A shoulder strap is cast upwards from the height of the joint: u runs from near the
            // neck to 0.012 short of the joint, so the brass beyond 0.9 ends up at the outer tip.
            tailor.Sew(new Sheet
            {
                Point = (u, v) => Tailor.Outwards(p => cloth(p) - 0.004f, tailor.Joints.Shoulder with
                {
                    X = side * float.Lerp(0.092f, tailor.Joints.Shoulder.X - 0.012f, u), Z = -0.046f + v * 0.044f,
                }, Vector3.UnitY),
                Behind = tailor.Joints.Spine2,
                Columns = 4,
                Rows = 2,
                Paint = (u, _) => u > 0.9f ? Brass : Leather,
                Weights = p => HumanSkin.WeightsBelow(tailor.Figure, p),
                Slot = ClothSlot.Trim,
            });
        }
    }

    public static void SewReflectors(Tailor tailor, Func<Vector3, float> cloth)
    {
        // With a width of 0.04 these cover 1.04 to 1.08 and 1.14 to 1.18, whatever the hem.
        foreach (var height in (ReadOnlySpan<float>)[1.06f, 1.16f])
            Girdle(tailor, cloth, height, 0.04f, Reflecting);
    }

    /// <summary>Binds a thick hem, whose own edge is as uneven as its net.</summary>
    public static void SewBinding(Tailor tailor, Func<Vector3, float> cloth, float hem) =>
        Girdle(tailor, cloth, hem + 0.008f, 0.032f, Color.White * 0.7f, ClothSlot.Fabric);

    /// <summary>
    /// Half the width lies on each side of the height: SewBinding's ring reaches from 0.008 below
    /// the hem to 0.024 above it, and so covers the edge.
    /// </summary>
    private static void Girdle(Tailor tailor, Func<Vector3, float> cloth, float height, float width, Color color, int slot = ClothSlot.Trim) => tailor.Sew(new Sheet
    {
        Point = (u, v) => Tailor.Outwards(p => cloth(p) - 0.0045f, new(0, height + (v - 0.5f) * width, 0),
            new(MathF.Sin(u * MathF.Tau), 0, MathF.Cos(u * MathF.Tau))),
        Behind = new(0, height, 0),
        Columns = 28,
        Rows = 1,
        Paint = (_, _) => color,
        Weights = p => HumanSkin.WeightsOfHem(tailor.Figure, p),
        Slot = slot,
    });
}
