/*
 * Defines trousers, shorts and a skirt as wearable items and models each one lying flat, with the
 * waist near y 98. Of wraps a model method in a Recipe with a shared view, grip and way of
 * carrying. The trouser and shorts methods set a material, let Body puff up an outline, and then
 * add details on the front with boxes, balls and bent cords; Waist, Loops and Creases cover
 * details that recur. Skirt builds its shape from separate folds instead. Colour and place persist
 * in the Modeller between calls, so the material must be set before Body.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Korvane.Content.Vehicles;
using Quillon;
using static Korvane.Content.CharacterCustomization.Apparel.ClothesItems;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.CharacterCustomization.Apparel;

/// <summary>Trousers and skirts, laid out flat with their front to −z.</summary>
internal static class Legwear
{
    /// <summary>
    /// Half the depth of a garment: z = -Thick is the front, where details go, and boxes centred on
    /// z = 0 with a depth of 2.1 to 2.3 times Thick stand out a little on both sides.
    /// </summary>
    private const float Thick = 3.4f;

    /// <summary>
    /// Half an outline, from the waist at y 98 down the outer leg to the hem, then up the inner leg
    /// to the crotch at y 70. Mirrored adds the other half, so the first and last points lie on x =
    /// 0.
    /// </summary>
    private static readonly Outline Straight =
        Outline.Mirrored((0, 98), (18, 98), (20.4f, 90), (23, 74), (22.4f, 40), (21, 0), (8, -1), (4.6f, 40),
            (0.7f, 68), (0, 70));
    private static readonly Outline Wide =
        Outline.Mirrored((0, 98), (17.6f, 98), (20, 90), (23.6f, 74), (25.6f, 40), (28, 0), (8, -1.6f), (4.4f, 40),
            (0.7f, 68), (0, 70));

    public static IEnumerable<Item> All =>
    [
        Wear(1501, ClothesSlot.Legs, new("Jeans", "Джинсы", "They go with everything.", "Подходят ко всему."),
            "trousers_jeans", 0.7f, 260, "3C5877 22304A 8FA5BA", Of(Jeans)),
        Wear(1502, ClothesSlot.Legs, new("Linen trousers", "Льняные брюки", "The breeze is included.", "Ветерок в комплекте."),
            "trousers_suit", 0.5f, 320, "F1ECDD A9BFCC A8A67C", Of(LinenTrousers)),
        Wear(1503, ClothesSlot.Legs, new("Shorts", "Шорты", "Worn from the first warm day to the last brave one.", "От первого тёплого дня до последнего смелого."),
            "trousers_shorts", 0.3f, 140, "C4463A 7B8446 2E7F93", Of(Shorts)),
        Wear(1504, ClothesSlot.Legs, new("Pleated skirt", "Юбка в складку", "Thirty pleats, each with an opinion.", "Тридцать складок, и каждая на своём месте."),
            "trousers_skirt", 0.4f, 240, "B5473C 2F5D62 5A3A63", Of(Skirt), wearer: Wearer.Women),
        Wear(1505, ClothesSlot.Legs, new("Work trousers", "Рабочие штаны", "The knees have been replaced twice.", "Колени уже меняли. Дважды."),
            "trousers_work", 0.8f, 180, "8A7350 4A5666 5E6B46", Of(WorkTrousers)),
        Wear(1506, ClothesSlot.Legs, new("Silk trousers", "Шёлковые брюки", "You hear them before you see them.", "Сначала шелест, потом выход."),
            "trousers_slim", 0.3f, 3_200, "5A3A63 22303C C9A66B", Of(SilkTrousers), Rarity.Epic),
        Wear(1590, ClothesSlot.Legs, new("Duty trousers", "Форменные брюки", "Many pockets, all with rules.", "Много карманов, и у каждого правила."),
            "trousers_crew trousers_patrol trousers_padded trousers_duty trousers_crew trousers_padded", 0.7f, 0, Duty, Of(DutyTrousers)),
    ];

    /// <summary>
    /// The grip at y 92 is just below the top edge at 98, so carried legwear hangs from the waist.
    /// </summary>
    private static Recipe Of(Action<Modeller> model) => new(model)
        { View = new(-14, 6), Grip = new(0, 92, 0), Carried = Carried.Hanging };

    private static void Jeans(Modeller m)
    {
        const string stitch = "F0A24A";
        m.InCloth();
        Body(m, Straight);
        Waist(m, m.Cloth(0.82f), 94);
        m.In(stitch);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // side is -1 or 1 and multiplies x and roll, so one set of numbers serves both legs.
            m.In(stitch).At(0, 0, -Thick)
                .Bent(0.42f, 4, 3, (side * 7, 94, 0), (side * 9, 87, -0.1f), (side * 18.6f, 85, 1))
                .At(side * 20, 4, -Thick * 0.4f, roll: side * -2.2f).Box(0.6f, 74, 1, 0.2f);
            m.InCloth(tone: 1.22f).At(side * 13.4f, 62, -Thick * 0.9f).Ball(0, 0, 0, 4.6f, 12, 0.7f, 10);
            m.InCloth(tone: 0.75f).At(side * 14.6f, -0.8f).Box(14, 5, Thick * 2.1f, 1.4f);
        }

        m.In(stitch).At(1.4f, 0, -Thick).Bent(0.4f, 4, 3, (0.6f, 93, 0), (0.8f, 80, 0), (-1.6f, 74.5f, 0.4f));
        m.In("E2B04A", Metal).At(0, 95.8f, -Thick - 0.4f).Ball(0, 0, 0, 1.6f, depth: 0.8f, sides: 10);
        Loops(m, m.Cloth(0.7f), 94);
    }

    private static void LinenTrousers(Modeller m)
    {
        m.InCloth();
        Body(m, Wide);
        m.InCloth(tone: 0.92f);
        for (var i = 0; i < 9; i++)
            m.At(-15.6f + i * 3.9f, 93.4f, 0).Box(3.2f, 6, Thick * 2.2f, 1.2f);
        m.In("F6F3EA").At(0, 96, -Thick - 0.4f)
            .Bent(0.65f, 6, 4, (0, 0, 0), (-4.6f, 2.2f, -0.6f), (-5.4f, -2, -0.6f), (0, 0, 0))
            .Bent(0.65f, 6, 4, (0, 0, 0), (4.6f, 2.2f, -0.6f), (5.4f, -2, -0.6f), (0, 0, 0))
            .Bent(0.6f, 6, 3, (0, 0, 0), (-2, -6, 0), (-3, -13, -0.2f))
                .Bent(0.6f, 6, 3, (0, 0, 0), (2, -5, 0), (2.6f, -10, -0.2f));
        Creases(m, 0.9f);
    }

    private static void Shorts(Modeller m)
    {
        m.InCloth();
        Body(m, Outline.Mirrored((0, 98), (18, 98), (20.6f, 90), (26, 54), (4.4f, 51), (0.8f, 68), (0, 70)));
        Waist(m, m.Cloth(0.85f), 94);
        m.In("F6F3EA").At(0, 95, -Thick - 0.4f).Bent(0.6f, 6, 3, (0, 0, 0), (-2.4f, -5, 0), (-3, -11, -0.2f))
            .Bent(0.6f, 6, 3, (0, 0, 0), (2.2f, -5, 0), (2.6f, -9, -0.2f));
        // The hem from (4.4, 51) to (26, 54) rises 3 over 21.6, about 8 degrees, hence the roll;
        // if the outline changes, the roll must follow.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.In("F6F3EA").At(side * 15.2f, 52.2f, 0, roll: side * 8).Box(20.4f, 2.6f, Thick * 2.1f, 1)
                .InCloth(tone: 0.8f).At(side * 15, 82, -Thick * 0.9f, roll: side * 30).Box(1, 11, 1, 0.3f);
        m.In("F6F3EA").At(15.6f, 62, -Thick * 0.95f).Slab(Outline.Star(3.4f, 1.5f), 0.9f, 0.15f);
    }

    private static void Skirt(Modeller m)
    {
        const int folds = 11;
        for (var i = 0; i < folds; i++)
        {
            // Runs from -5/11 to 5/11, with 0 for the middle fold. The 2f also keeps the division
            // by folds from being an integer one, which would give 0 for each fold.
            var x = (i - (folds - 1) / 2f) / folds;
            // Folds are 36 / 11 = 3.3 apart and 4 wide at the top, 6 apart and 8.4 wide at the
            // bottom, so they overlap all the way down. The hem term gives -0.5 in the middle and
            // about 0.74 at the sides, which curves the hem.
            m.InCloth(tone: i % 2 == 0 ? 1 : 0.84f).At(0, 50, i % 2 == 0 ? -0.8f : 0.4f)
                .Slab(Outline.Of((x * 36 - 2, 43), (x * 36 + 2, 43), (x * 66 + 4.2f, 1 - 6 * (0.25f - x * x)),
                    (x * 66 - 4.2f, 1 - 6 * (0.25f - x * x))), 5 - MathF.Abs(x) * 4, 0.8f);
        }

        m.InCloth(tone: 0.7f).At(0, 91).Box(36.6f, 6, 7, 1.6f);
        m.In("E2B04A", Metal).At(10, 94, -3.8f).Ball(0, 0, 0, 1.5f, depth: 0.7f, sides: 8);
    }

    private static void WorkTrousers(Modeller m)
    {
        m.InCloth();
        Body(m, Straight);
        Waist(m, m.Cloth(0.8f), 94);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            m.InCloth(tone: 0.66f).At(side * 13.4f, 30, -Thick * 0.8f).Box(13, 19, 2.4f, 1);
            m.InCloth(tone: 0.86f).At(side * 18.4f, 58, -Thick * 0.7f).Box(9, 14, 3.4f, 1).InCloth(tone: 0.7f)
                .At(side * 18.4f, 68.6f, -Thick * 0.8f).Box(9.6f, 5, 3.6f, 0.9f);
        }

        m.In("8A5230", Gloss).At(0, 93).Box(38, 5, Thick * 2.3f, 1.2f).In("E2B04A", Metal).At(0, 92.6f, -Thick - 0.4f)
            .Box(6, 5.6f, 1.2f, 0.6f);
        // Here hands this place to CarSupplies.Spanner, so the tool is drawn by that method and a
        // change to it shows here too.
        m.In("C9CED4", Metal).At(-15.6f, 86, -Thick * 1.1f, roll: 172, scale: 1.15f).Here(CarSupplies.Spanner);
    }

    private static void SilkTrousers(Modeller m)
    {
        m.InCloth(Gloss);
        Body(m, Wide);
        Waist(m, m.Cloth(0.75f), 93.6f);
        m.InCloth(Gloss, 1.25f).At(-13.8f, 3, -Thick * 0.92f, roll: -2).Box(0.8f, 82, 0.9f, 0.3f)
            .At(13.8f, 3, -Thick * 0.92f, roll: 2).Box(0.8f, 82, 0.9f, 0.3f);
        m.In("FBE7B8", Metal).At(3, 96, -Thick - 0.6f).Ball(0, 0, 0, 1.1f, depth: 0.6f, sides: 8)
            .At(-3, 96, -Thick - 0.6f).Ball(0, 0, 0, 1.1f, depth: 0.6f, sides: 8);
    }

    private static void DutyTrousers(Modeller m)
    {
        m.InCloth();
        Body(m, Straight);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.In("F3F6E8", Gloss).At(side * 14.4f, 20, 0).Box(16.6f, 4.4f, Thick * 2.1f, 1.2f).In("2A3038")
                .At(side * 17.4f, 58, -Thick * 0.7f).Box(9, 13, 3, 1);
        m.In("22262E", Gloss).At(0, 93).Box(38.4f, 5.4f, Thick * 2.3f, 1.2f).In("E2B04A", Metal)
            .At(0, 92.8f, -Thick - 0.5f).Box(6.4f, 5.8f, 1.2f, 0.6f);
        Creases(m, 0.8f);
    }

    /// <summary>
    /// Draws in the current material. At() drops any place left by an earlier part. The relief
    /// stays within 0.9 either way; its second wave takes the absolute X and so mirrors between the
    /// legs, while the first runs across both.
    /// </summary>
    private static void Body(Modeller m, Outline outline) => m.At().Cushion(outline, Thick, 5.4f, 5.8f,
        relief: p => 0.5f * MathF.Sin(p.X * 0.4f + p.Y * 0.12f) + 0.4f * MathF.Sin(MathF.Abs(p.X) * 0.3f - p.Y * 0.3f));

    private static void Waist(Modeller m, Color color, float y) => m.In(color).At(0, y).Box(37, 5, Thick * 2.2f, 1.4f);

    private static void Loops(Modeller m, Color color, float y) =>
        m.In(color).Each([Place.At(-12, y, -Thick - 0.2f), Place.At(12, y, -Thick - 0.2f)], x => x.At(0, -0.5f)
            .Box(1.6f, 6, 1, 0.3f));

    /// <summary>
    /// Opposite rolls lean both lines inwards as they rise: over 78 units, 2 degrees move the top
    /// by about 2.7, from 13 to 10.3.
    /// </summary>
    private static void Creases(Modeller m, float tone) =>
        m.InCloth(tone: tone).At(-13, 4, -Thick * 0.85f, roll: -2).Box(0.7f, 78, 0.9f, 0.2f)
            .At(13, 4, -Thick * 0.85f, roll: 2).Box(0.7f, 78, 0.9f, 0.2f);
}
