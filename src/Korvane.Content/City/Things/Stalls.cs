/*
 * Draws a market stall of one of several kinds, chosen by seed. Draw sets up counter and posts,
 * has DrawRoof stretch the striped cloth over them, and then fills eight crates in two rows, or
 * pails if the kind sells flowers. Both methods build on the same constants for width, eaves and
 * ridge, so posts and roof stay together when one of these changes.
 */
using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>Market stalls: a counter, a striped roof, and crates that lean towards whoever passes.</summary>
internal static class Stalls
{
    private const float Width = 3.2f, Front = 0.95f, Back = -1.6f, Eaves = 2.45f, Ridge = 3.05f;
    private const float Laden = 1.1f; // lorries that stand on a kerb would drive onto the bare counter

    /// <summary>
    /// Empty goods mark the kind that is sold in pails; its size is never read. Otherwise Size
    /// gives the proportions of a single piece.
    /// </summary>
    private static readonly (string Name, string RussianName, string Cloth, Color[] Goods, Vector3 Size)[] Kinds =
    [
        ("Oranges", "Апельсины", "E8862F", Hues.List("F08A1C F2D03B E87818 9DBB3C"), new(0.065f)),
        ("Fish", "Рыба", "2F7FA8", Hues.List("A9BCC6 E08A78 7F98A8 C9D2D4"), new(0.045f, 0.035f, 0.14f)),
        ("Flowers", "Цветы", "D9628A", [], default),
        ("Bread", "Хлеб", "B9483A", Hues.List("C98A44 E0B070 9A6234 D9A056"), new(0.06f, 0.05f, 0.12f)),
        ("Greens", "Овощи", "4F9460", Hues.List("D2382C 6FA844 5A3A72 E8902C"), new(0.07f)),
        ("Cheese", "Сыр", "E0AE30", Hues.List("F2CC58 EFE2B0 D9483A E8B040"), new(0.1f, 0.055f, 0.1f)),
    ];

    public static void Draw(Sketch s, int seed)
    {
        // The seed must not be negative, or the index would throw.
        var (name, russianName, cloth, goods, size) = Kinds[seed % Kinds.Length];
        s.Large(Skin.Planks, Hues.Wood).Box(0, 0, 0, Width, 0.78f, 1.1f).Solid(Laden);
        foreach (var x in (ReadOnlySpan<float>)[-Width / 2, Width / 2])
            s.Box(x, 0, 0.5f, 0.07f, Eaves + 0.2f, 0.07f).Box(x, 0, Back + 0.1f, 0.07f, Eaves + 0.05f, 0.07f).Solid();
        DrawRoof(s, cloth);
        s.Small(Skin.Paint, cloth).Box(0, 0.22f, 0.55f, Width - 0.3f, 0.42f, 0.04f).Small(Skin.Paint, Hues.White).Text(name, 0, 0.43f, 0.58f, 0.16f).Text(russianName, 0, 0.26f, 0.58f, 0.11f);
        s.Small(Skin.Glow, Hues.Bulb).Lump(-0.8f, 2.3f, 0.3f, 0.07f).Lump(0.8f, 2.3f, 0.3f, 0.07f).Light(LampKind.Window, 0, 2.4f, 0.6f);
        for (var crate = 0; crate < 8; crate++)
        {
            // Crates 0 to 3 stand in front, 4 to 7 behind and 0.16 higher, at x = -1.14, -0.38,
            // 0.38 and 1.14.
            var (x, y, z) = (crate % 4 * 0.76f - 1.14f, crate < 4 ? 0.78f : 0.94f, crate < 4 ? 0.28f : -0.24f);
            // This has to leave the round before the goods are indexed, since a remainder by zero
            // throws.
            if (goods.Length == 0)
            {
                s.Small(Skin.Metal, "9FB0B4").Post(x, 0.78f, z, 0.13f, y - 0.55f, 0.17f);
                GardenThings.Flowers(s, x, y + 0.36f, z, 0.26f, crate);
                continue;
            }

            // The rear row is shifted by one: with four colours the front takes 0, 1, 2, 3 and the
            // rear 1, 2, 3, 0, so no crate has its own colour behind it.
            s.Small(Skin.Planks, Hues.White).Box(x, 0.78f, z, 0.7f, y - 0.68f, 0.48f, tile: 1.2f).Small(Skin.Paint, goods[(crate + crate / 4) % goods.Length]);
            // Two rows of four, the rear one 0.05 higher. The pen needs finished positions, hence
            // s.At.
            for (var piece = 0; piece < 8; piece++)
                s.SmallPen.Lump(s.At(x + piece % 4 * 0.16f - 0.24f, y + 0.14f + piece / 4 * 0.05f, z + 0.11f - piece / 4 * 0.2f), size * 1.3f, 1, 0.8f);
        }

        // Two crates, stacked askew; the solid height of 0.72 is that of both, 0.4 + 0.32.
        s.Small(Skin.Planks, Hues.White).Box(Width / 2 + 0.45f, 0, -0.1f, 0.62f, 0.4f, 0.5f, 8, 1.2f).Solid(0.72f).Box(Width / 2 + 0.42f, 0.4f, -0.12f, 0.6f, 0.32f, 0.46f, -10, 1.2f);
    }

    private static void DrawRoof(Sketch s, string cloth)
    {
        // An odd number, so both outer stripes have the cloth's colour and match the gables.
        const int Stripes = 11;
        const float Step = (Width + 0.5f) / Stripes, Middle = (Front + Back) / 2;
        s.Shade(Eaves, Back, Front, Width + 0.5f);
        for (var i = 0; i < Stripes; i++)
        {
            // Stripes are counted from the middle: 0 starts at -5.5 steps and 10 ends at 5.5.
            var (a, b) = ((i - Stripes / 2f) * Step, (i + 1 - Stripes / 2f) * Step);
            s.Large(Skin.Canvas, i % 2 == 0 ? cloth : Hues.White);
            foreach (var z in (ReadOnlySpan<float>)[Front, Back])
                s.Canopy(new(a, Eaves, z), new(a, Ridge, Middle), new(b, Ridge, Middle), new(b, Eaves, z));
            s.Small(Skin.Cloth, i % 2 == 0 ? cloth : Hues.White).Cloth(new(a, Eaves, Front), new(b, Eaves, Front), new(0, -0.24f, 0), 0.3f).Cloth(new(a, Eaves, Back), new(b, Eaves, Back), new(0, -0.24f, 0), 0.3f);
        }

        // The ridge is given twice, which makes each gable a triangle.
        foreach (var x in (ReadOnlySpan<float>)[-Step * Stripes / 2, Step * Stripes / 2])
            s.Large(Skin.Canvas, cloth).Canopy(new(x, Eaves, Front), new(x, Ridge, Middle), new(x, Ridge, Middle), new(x, Eaves, Back));
    }
}
