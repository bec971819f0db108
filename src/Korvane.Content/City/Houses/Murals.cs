using System.Numerics;
using Korvane.Plan;
using Quillon;

namespace Korvane.Content.City;

/// <summary>Pictures as high as a house, in a few flat colours.</summary>
internal static class Murals
{
    private static readonly string[] Skies = ["F2C98A", "9CCFD4", "F0A890", "3F5F8F", "BFD8A8"];

    private static readonly Motif[] Subjects =
        [Motifs.Gull, Motifs.Fish, Motifs.Boat, Motifs.Orange, Motifs.Tomcat, Motifs.Bowl, Motifs.Flowers, Motifs.Bear, Motifs.Guitar, Motifs.Cone];

    /// <summary>What lies below the sky, and who is at home there: whoever walks by sees little else.</summary>
    private static readonly (string[] Paints, Motif[] Life)[] Lands =
    [
        (["6FB8C0", "3F9AAC", "2F6F94"], [Motifs.Fish, Motifs.Boat]), (["D8D084", "98B464", "5E8A54"], [Motifs.Flowers, Motifs.Plant]),
        (["F2D0A0", "DC9A70", "A8604C"], [Motifs.Tomcat, Motifs.Flowers]), (["B8B0DC", "7E7CBC", "4A5490"], [Motifs.Bicycle, Motifs.Car]),
    ];

    /// <summary>On the wall behind the sketch's foot.</summary>
    public static void Paint(Sketch s, float wide, float tall, int seed)
    {
        // Motifs are drawn in widths of the wall, around a point in its upper half.
        var (layer, scale, middle) = (0, Math.Min(wide, tall * 0.7f), Math.Max(tall * 0.58f, tall - Math.Min(wide, tall * 0.7f) * 0.7f));
        Coat(Skies[seed % Skies.Length], Outlines.Oblong(0, tall / 2, wide, tall));
        Shape("FFF0C8", Outlines.Oval(0.16f, 0.3f, 0.26f, 0.26f));
        var (paints, life) = Lands[seed / 3 % Lands.Length];
        foreach (var (paint, top) in (ReadOnlySpan<(string, float)>)[(paints[0], 0.52f), (paints[1], 0.34f), (paints[2], 0.16f)])
            Coat(paint, [new(wide / 2, 0), .. Enumerable.Range(0, 9).Select(i => new Vector2(wide * (0.5f - i / 8f), tall * top + MathF.Sin(i * 1.6f + top * 20) * wide * 0.04f)), new(-wide / 2, 0)]);

        // Not where somebody sprays.
        const float Lowest = 3.3f, Row = 3.7f;
        for (var (row, number) = (0, seed); Lowest + Row * (row + 1) < tall * 0.42f && row < 4; row++)
        {
            for (var x = row % 2 == 0 ? -0.27f : 0; x < 0.3f; x += 0.54f, number++)
                life[number % life.Length].Paint(s, life[number % life.Length].ColorOf(number), new(x * wide, Lowest + row * Row, layer * 0.03f + 0.02f), Math.Min(wide * 0.42f, 3.4f));
        }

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
