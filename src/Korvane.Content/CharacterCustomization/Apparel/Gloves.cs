/*
 * Builds pairs of gloves from models of a single hand. Each model draws one glove with the wrist
 * near y 0, the fingers upwards and the thumb towards −x, and Pair places it twice, once mirrored.
 * Four of the models begin with Hand and add their own details to it, while the oven mitt has an
 * outline of its own. A new model has to keep to the same directions to come out right in a pair.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Quillon;
using static Korvane.Content.CharacterCustomization.Apparel.ClothesItems;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.CharacterCustomization.Apparel;

/// <summary>Pairs of gloves, with their backs to −z.</summary>
internal static class Gloves
{
    public static IEnumerable<Item> All =>
    [
        Wear(2001, ClothesSlot.Gloves, new("Work gloves", "Рабочие перчатки", "For other people's pianos.", "Для чужих пианино."),
            "gloves_work", 0.2f, 60, "D9A441 7B8446 C65B3A", Pair(WorkGlove)),
        Wear(2002, ClothesSlot.Gloves, new("Driving gloves", "Водительские перчатки", "The car goes just as fast, but better.", "Скорость та же, но с достоинством."),
            "gloves_leather", 0.1f, 450, "8A5230 2A2524 D8C6A0", Pair(DrivingGlove), Rarity.Rare),
        Wear(2003, ClothesSlot.Gloves, new("Knitted gloves", "Вязаные перчатки", "Made during an interrogation.", "Связаны во время допроса."),
            "gloves_knitted", 0.1f, 70, "C8503C 3D6B8F E9DFC9", Pair(KnittedGlove)),
        Wear(2004, ClothesSlot.Gloves, new("Lace gloves", "Кружевные перчатки", "Not for fish.", "Не для рыбы."),
            "gloves_fingerless", 0.1f, 900, "F1E6DC 2A2530 C98B9B", Pair(LaceGlove), Rarity.Rare, Wearer.Women),
        Wear(2005, ClothesSlot.Gloves, new("Oven mitts", "Прихватки", "A handshake at 200 degrees.", "Рукопожатие при 200 градусах."),
            "gloves_mitts", 0.2f, 35, "E8785A 4FA7A0 F2C14E", Pair(OvenMitt)),
    ];

    /// <summary>
    /// With System.Numerics the left matrix acts first, so the glove is mirrored about its own
    /// middle and then moved to −4.8. In the other order the move would be mirrored too and both
    /// gloves would land on the same side. The thumbs end up facing each other.
    /// </summary>
    private static Recipe Pair(Action<Modeller> glove) =>
        new(m => m.Each([Place.At(4.8f, 0, 1.4f, 0, 0, -14),
                        Matrix4x4.CreateScale(-1, 1, 1) * Place.At(-4.8f, 0, -1.4f, 0, 0, 12)], glove))
            { View = new(-12, 6) };

    /// <param name="fingers">Colour of the fingers, if it is another one.</param>
    private static void Hand(Modeller m, float thick, Finish finish = Matte, Color? fingers = null, float reach = 1)
    {
        m.InCloth(finish).At().Limb(10, 3, new(0, 3, 0, 3.4f, thick * 1.25f), new(0, 7, 0, 3.9f, thick * 1.4f),
            new(0, 12, 0, 4.5f, thick * 1.35f), new(0, 15, 0, 4.1f, thick * 1.1f));
        // Covers the thumb as well as the four fingers, since no other paint is set before the end
        // of the method.
        m.In(fingers ?? m.Cloth(), finish);
        (float X, float Long, float Lean)[] rows =
            [(-3.3f, 6.6f, 0.7f), (-1.1f, 8, 0.2f), (1.1f, 7.6f, -0.3f), (3.2f, 5.6f, -1)];
        // A finger's tip is at 14 + length × reach: the longest, 8, ends at 22, or at 18.4 with
        // the driving glove's reach of 0.55. Lean is subtracted from x, so the outer fingers
        // spread apart.
        foreach (var (x, length, lean) in rows)
            m.At().Limb(8, 2, new(x, 13.6f, 0, thick), new(x - lean * 0.5f, 14 + length * reach * 0.5f, 0, thick),
                new(x - lean, 13.4f + length * reach, 0, thick * 0.9f),
                new(x - lean, 14 + length * reach, 0, thick * 0.35f));
        // Only 15% of the thumb's height depends on reach, so at 0.55 it drops from 14 to about
        // 13.1 while the fingers lose almost half their length.
        m.Limb(8, 2, new(-3, 6.6f, 0, thick * 1.3f), new(-5.6f, 10.4f, -0.3f, thick * 1.15f),
            new(-7, 14 * (0.85f + reach * 0.15f), -0.5f, thick),
            new(-7.1f, 14.9f * (0.85f + reach * 0.15f), -0.5f, thick * 0.35f));
    }

    private static void Cuff(Modeller m, Color color, float wide, float high, float thick) => m.In(color).At()
        .Box(wide, high, thick, 0.9f);

    private static void WorkGlove(Modeller m)
    {
        Hand(m, 1.25f, fingers: Color.FromHex("F1E6D0"));
        Cuff(m, Color.FromHex("3F6F8F"), 9.4f, 5, 4.4f);
        m.InCloth(tone: 0.8f).At(0, 10.4f, -1.5f).Box(6.4f, 5, 1.2f, 0.5f);
    }

    private static void DrivingGlove(Modeller m)
    {
        Hand(m, 1.05f, Gloss, reach: 0.55f);
        Cuff(m, m.Cloth(0.75f), 7.4f, 3, 3.6f);
        m.In("2B1C14").At(0.2f, 9, -1.45f).Ball(0, 0, 0, 2.3f, 1.7f, 0.4f, 10)
            .Each([.. Enumerable.Range(0, 4).Select(i => Place.At(-3.2f + i * 2.2f, 13.4f, -1.4f))], x => x.At()
                .Ball(0, 0, 0, 0.66f, depth: 0.4f, sides: 8));
        m.In("E2B04A", Metal).At(0, 4.4f, -1.7f).Ball(0, 0, 0, 0.8f, depth: 0.5f, sides: 8);
    }

    private static void KnittedGlove(Modeller m)
    {
        Hand(m, 1.3f);
        // Six ribs, 1.4 apart from −3.5 to 3.5, lie evenly about the middle of the wrist.
        for (var i = 0; i < 6; i++)
            m.InCloth(tone: i % 2 == 0 ? 0.78f : 0.95f).At(-3.5f + i * 1.4f, -0.6f)
                .Limb(5, 1, new(0, 0, 0, 0.85f, 2.1f), new(0, 5.4f, 0, 0.85f, 2.1f));
        // Three bars at 0, 60 and 120 degrees make a star of six rays. A box stands on its origin,
        // so y −2.5 centres the 5 long bar; without it the bars would fan out from one end.
        m.In("F6F3EA").At(0, 10, -1.5f).Here(x =>
        {
            for (var i = 0; i < 3; i++)
                x.At(roll: i * 60).Box(0.6f, 5, 0.8f, 0.2f, y: -2.5f);
        });
        m.At(0, 15, 0).Each([.. Enumerable.Range(0, 5).Select(i => Place.At(-3.4f + i * 1.7f, 6.4f, -1.75f))],
            x => x.At().Ball(0, 0, 0, 0.5f, sides: 6));
    }

    private static void LaceGlove(Modeller m)
    {
        Hand(m, 0.95f, Gloss);
        for (var i = 0; i < 7; i++)
            m.InCloth(tone: 1.3f).At(-3.6f + i * 1.2f, 0.4f).Ball(0, 0, 0, 0.95f, 1.3f, 1.7f, 8);
        m.InCloth(tone: 0.72f);
        // Rows of three, with odd rows moved by 1.3, half a column. The whole-number division i /
        // 3 gives the row: 4 is column 1 of row 1, at x 0.7 and y 6.7. The last row has two dots.
        for (var i = 0; i < 11; i++)
            m.At(-2.6f + i % 3 * 2.6f + i / 3 % 2 * 1.3f - 0.6f, 4 + i / 3 * 2.7f, -1.42f)
                .Ball(0, 0, 0, 0.7f, depth: 0.35f, sides: 6);
        m.In("D8284A", Gloss).At(0, 2.4f, -1.8f).Ball(-1.1f, 0, 0, 1.2f, 0.8f, 0.5f, 8)
            .Ball(1.1f, 0, 0, 1.2f, 0.8f, 0.5f, 8).Ball(0, 0, -0.2f, 0.55f, sides: 6);
    }

    private static void OvenMitt(Modeller m)
    {
        // Palm and thumb are one outline; the points from −5.2 to −10 are the thumb, on the same
        // side as in Hand.
        m.InCloth().At().Cushion(Outline.Of((-4.6f, 0), (4.8f, 0), (5.4f, 10), (5.6f, 18), (3.6f, 23), (0, 24.4f),
                (-3.4f, 22.6f), (-4.6f, 17), (-5.2f, 14), (-8, 17.4f), (-10, 16.6f), (-9.4f, 12.6f), (-5.4f, 7.4f))
            .Smooth(2), 2.4f, 3, 2.3f);
        m.In("F6F3EA").At(0.2f, -1.4f).Box(11, 4.4f, 4.4f, 1.3f).In("8A5230").At(5, 1, 1)
            .Bent(0.5f, 5, 3, (0, -1.6f, 0), (2.4f, -4.6f, 0), (0.2f, -5, 0), (-0.6f, -2, 0));
        m.In("FFF3DC").At(0.4f, 13, -2.4f)
            .Slab(Outline.Mirrored((0, 1.6f), (1.6f, 3.2f), (3.4f, 2.2f), (3.2f, -0.4f), (0, -3.6f)).Smooth(3), 0.9f,
                0.2f);
    }
}
