/*
 * Defines the cash items and models each of them in code. All pairs an amount with a recipe, whose
 * method draws on the Modeller it is given, and Of turns that amount into the item's Cash effect.
 * Note draws a single banknote wherever the modeller has been placed, so the three models move it
 * first and then share that drawing.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.Money;

/// <summary>Cash that can be found, hidden and handed over.</summary>
internal static class Banknotes
{
    public static IEnumerable<Item> All =>
    [
        Of(350, 0.01f, 500, new("Envelope", "Конверт", "$500, counted twice.", "500\u00A0$, пересчитано дважды."),
            new(Envelope) { View = new(-14, 16, 8) }),
        Of(351, 0.1f, 5_000, new("Bundle of notes", "Пачка денег", "$5,000 and a rubber band.", "5\u00A0000\u00A0$ и резинка."),
            new(Bundle) { View = new(-30, 40) }) with { Rarity = Rarity.Rare },
        Of(352, 1, 50_000, new("Briefcase", "Дипломат", "$50,000. Walk normally.", "50\u00A0000\u00A0$. Идите спокойно."),
            new(Briefcase) { View = new(-28, 16), Grip = new(0, 34, 0), Carried = Carried.Hanging }) with { Rarity = Rarity.Legendary },
    ];

    /// <summary>
    /// The amount goes both to the item itself and to its effect, so the two cannot differ.
    /// </summary>
    private static Item Of(int id, float weight, uint amount, ItemWords words, Recipe recipe) =>
        new(id, ItemKind.Cash, weight, amount, words) { Effect = new Cash(amount), Recipe = recipe };

    private static readonly Outline NoteShape = Outline.Of((-7.6f, -3.6f), (7.6f, -3.6f), (7.6f, 3.6f), (-7.6f, 3.6f))
        .Round(0.3f, 2);

    private static void Note(Modeller m) => m.Here(x =>
    {
        // Each layer is smaller than the last but a little thicker, from 0.24 up to 0.46 for the
        // diamond, so it stands out from the one beneath instead of sharing a surface with it.
        x.In("7DBB7F").At().Slab(NoteShape, 0.24f, 0.06f).In("DDF0CF").Slab(NoteShape.Moved(0, 0, 0.86f), 0.28f, 0.04f)
            .In("7DBB7F").Slab(NoteShape.Moved(0, 0, 0.8f), 0.32f, 0.04f);
        x.In("F3F8E4").Slab(Outline.Circle(2.1f, 14), 0.38f, 0.04f).In("3F7F52")
            .Slab(Outline.Of((-1, -1), (1, -1), (1, 1), (-1, 1)).Turned(45), 0.46f, 0.04f);
    });

    private static void Envelope(Modeller m)
    {
        // The envelope ends at y 10, while the notes are centred near 9 and are 7.2 high, so their
        // tops look out. Different tilts and depths keep the two apart.
        Note(m.At(-1, 9, -0.1f, roll: 5));
        Note(m.At(1.4f, 8.4f, 0.25f, roll: -4));
        m.In("C99A5A").At(0, 5).Slab(Outline.Of((-9, -5), (9, -5), (9, 5), (-9, 5)).Round(0.5f), 1.5f, 0.3f);
        m.In("DDB478").At(0, 5, -0.75f).Slab(Outline.Of((-8.9f, -4.9f), (8.9f, -4.9f), (0, 1.6f)), 0.3f, 0.08f)
            .In("B5232E", Gloss).At(0, 4.6f, -1).Slab(Outline.Circle(1.5f, 14), 0.5f, 0.18f);
    }

    private static void Bundle(Modeller m)
    {
        // Sines of the index make the pile untidy, yet the same at each build. The notes lie flat,
        // 0.75 apart, from 0.4 up to 3.4.
        for (var i = 0; i < 5; i++)
            Note(m.At(MathF.Sin(i * 2) * 0.25f, 0.4f + i * 0.75f, MathF.Cos(i * 3) * 0.2f, pitch: 90,
                yaw: MathF.Sin(i * 5) * 1.5f));
        // A block fills the pile. At 15 by 7 it is slightly smaller than a note, 15.2 by 7.2, so
        // the edges of the notes still show.
        m.In("6FAF73").At(0, 0.1f).Box(15, 3.2f, 7, 0.2f).In("F2A33A", Gloss).At(0, -0.05f).Box(3, 4, 7.7f, 0.25f);
        m.In("B5702A").At(0, 3.95f).Box(1.4f, 0.12f, 1.4f, 0.03f);
    }

    private static void Briefcase(Modeller m)
    {
        m.In("6B3A20", Gloss).Box(44, 30, 11, 2).In("4A2614", Gloss).At(0, 0, 0).Box(44.6f, 30.6f, 2, 0.8f);
        // Left and right are mirrored by the sign of x. The corners are 11.6 deep against 11 for
        // the case, so they wrap around it.
        foreach (var x in (ReadOnlySpan<int>)[-1, 1])
            m.In("4A2614", Gloss).At(x * 19.4f, -0.2f).Box(6, 7, 11.6f, 1.4f).At(x * 19.4f, 23.6f)
                .Box(6, 7, 11.6f, 1.4f).In("E2B04A", Metal).At(x * 11, 23.4f, -5.8f).Box(5, 4.4f, 1.4f, 0.5f);
        m.In("4A2614", Gloss).At(0, 29.5f).Bent(1.3f, 8, 4, (-6.6f, 0, 0), (-6, 5, 0), (6, 5, 0), (6.6f, 0, 0));
        // Turned nearly upright, these two stick out above the top edge at y 30, as if caught in
        // the lid.
        Note(m.At(-3.4f, 27.6f, -1.4f, roll: 68));
        Note(m.At(4.6f, 27.4f, -1.1f, roll: 104));
        m.In("E2B04A", Metal).At(0, 14, -5.5f).Slab(Outline.Circle(2.6f, 18), 0.8f, 0.25f);
    }
}
