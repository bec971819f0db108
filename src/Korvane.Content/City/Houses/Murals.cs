using System.Numerics;

namespace Korvane.Content.City;

/// <summary>Pictures as high as a house, in a few flat colours.</summary>
internal static class Murals
{
    private static readonly string[] Skies = ["F2C98A", "9CCFD4", "F0A890", "3F5F8F", "BFD8A8"];

    /// <summary>On the wall behind the sketch's foot.</summary>
    public static void Paint(Sketch s, float wide, float tall, int seed)
    {
        // Motifs are drawn in widths of the wall, around a point in its upper half.
        var (layer, scale, middle) = (0, Math.Min(wide, tall * 0.7f), tall * 0.58f);
        Coat(Skies[seed % Skies.Length], Outlines.Oblong(0, tall / 2, wide, tall));
        Shape("FFF0C8", Outlines.Oval(0.16f, 0.3f, 0.26f, 0.26f));
        foreach (var (paint, top) in (ReadOnlySpan<(string, float)>)[("6FB8C0", 0.3f), ("2F8A9C", 0.2f), ("27567B", 0.1f)])
            Coat(paint, [new(wide / 2, 0), .. Enumerable.Range(0, 9).Select(i => new Vector2(wide * (0.5f - i / 8f), tall * top + MathF.Sin(i * 1.6f + top * 20) * wide * 0.04f)), new(-wide / 2, 0)]);

        switch (seed / Skies.Length % 4)
        {
            case 0: // a gull
                Shape(Hues.White, Outlines.Of(-0.46f, 0.34f, -0.2f, 0.26f, 0, 0.02f, 0.2f, 0.26f, 0.46f, 0.34f, 0.24f, 0.08f, 0.08f, -0.14f, 0.12f, -0.36f, -0.12f, -0.36f, -0.08f, -0.14f, -0.24f, 0.08f));
                Shape(Hues.White, Outlines.Oval(0, 0.06f, 0.075f, 0.13f, 8));
                Shape(Hues.Coral, Outlines.Of(-0.03f, 0.18f, 0.03f, 0.18f, 0, 0.3f));
                break;
            case 1: // a fish
                Shape(Hues.Coral, Outlines.Of(0, -0.25f, -0.24f, -0.6f, 0, -0.52f, 0.24f, -0.6f));
                Shape("E8862F", Outlines.Oval(0, 0.05f, 0.25f, 0.45f));
                Shape(Hues.White, Outlines.Oval(0.07f, 0.3f, 0.06f, 0.06f, 8));
                Shape(Hues.Navy, Outlines.Oval(0.07f, 0.31f, 0.03f, 0.03f, 6));
                break;
            case 2: // a boat
                Shape(Hues.White, Outlines.Of(0.02f, -0.38f, 0.4f, -0.38f, 0.02f, 0.6f));
                Shape(Hues.Coral, Outlines.Of(-0.02f, -0.38f, -0.02f, 0.42f, -0.36f, -0.38f));
                Shape("8A4A36", Outlines.Of(-0.42f, -0.43f, -0.28f, -0.6f, 0.3f, -0.6f, 0.44f, -0.43f));
                break;
            default: // an orange tree
                Shape("7A5238", Outlines.Oblong(0, -0.4f, 0.09f, 0.7f));
                Shape("3F7F55", Outlines.Oval(0, 0.1f, 0.42f, 0.4f));
                for (var i = 0; i < 6; i++, layer--)
                    Shape("F2962A", Outlines.Oval(Outlines.Around(i * 137).X * (0.1f + i * 0.04f), 0.1f + Outlines.Around(i * 137).Y * (0.1f + i * 0.04f), 0.055f, 0.055f, 7));
                break;
        }

        void Shape(string paint, Vector2[] outline) => Coat(paint, Array.ConvertAll(outline, at => at * scale + new Vector2(0, middle)));
        void Coat(string paint, Vector2[] outline) => s.Large(Skin.Plaster, paint).Plate(outline, ++layer * 0.03f, layer * 0.03f);
    }
}
