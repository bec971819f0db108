using System.Numerics;
using Quillon;

namespace Korvane.Content.City;

/// <summary>Pictures as high as a house, in a few flat colours.</summary>
internal static class Murals
{
    private static readonly string[] Skies = ["F2C98A", "9CCFD4", "F0A890", "3F5F8F", "BFD8A8"];

    private static readonly Motif[] Subjects =
        [Motifs.Gull, Motifs.Fish, Motifs.Boat, Motifs.Orange, Motifs.Tomcat, Motifs.Bowl, Motifs.Flowers, Motifs.Bear, Motifs.Guitar, Motifs.Cone];

    /// <summary>On the wall behind the sketch's foot.</summary>
    public static void Paint(Sketch s, float wide, float tall, int seed)
    {
        // Motifs are drawn in widths of the wall, around a point in its upper half.
        var (layer, scale, middle) = (0, Math.Min(wide, tall * 0.7f), Math.Max(tall * 0.58f, tall - Math.Min(wide, tall * 0.7f) * 0.7f));
        Coat(Skies[seed % Skies.Length], Outlines.Oblong(0, tall / 2, wide, tall));
        Shape("FFF0C8", Outlines.Oval(0.16f, 0.3f, 0.26f, 0.26f));
        foreach (var (paint, top) in (ReadOnlySpan<(string, float)>)[("6FB8C0", 0.52f), ("3F9AAC", 0.34f), ("2F6F94", 0.16f)])
            Coat(paint, [new(wide / 2, 0), .. Enumerable.Range(0, 9).Select(i => new Vector2(wide * (0.5f - i / 8f), tall * top + MathF.Sin(i * 1.6f + top * 20) * wide * 0.04f)), new(-wide / 2, 0)]);

        var motif = Subjects[seed / Skies.Length % Subjects.Length];
        var last = Color.Black;
        foreach (var (paint, outline) in motif.Shapes(motif.ColorOf(seed)))
        {
            // Shapes of one paint may share a layer.
            layer += paint == last ? 0 : 1;
            s.Large(Skin.Plaster, last = paint).Plate(Array.ConvertAll(outline, at => at * scale * 0.92f + new Vector2(0, Math.Max(tall * 0.26f, tall - scale * 1.25f))), layer * 0.03f, layer * 0.03f);
        }

        void Shape(string paint, Vector2[] outline) => Coat(paint, Array.ConvertAll(outline, at => at * scale + new Vector2(0, middle)));
        void Coat(string paint, Vector2[] outline) => s.Large(Skin.Plaster, paint).Plate(outline, ++layer * 0.03f, layer * 0.03f);
    }
}
