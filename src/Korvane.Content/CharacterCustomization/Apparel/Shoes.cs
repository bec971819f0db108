/*
 * Defines footwear as wearable items and models each kind as a single shoe, which Of then draws
 * twice to make a pair. A typical shoe starts with AddSole, sets the cloth material, calls Upper
 * for the body, and adds Opening and Laces on top; Sandal and DanceShoe shape their own uppers.
 * The helpers share the Sole outline and leave the Modeller's colour and place changed, so a
 * method sets its material again before the next part. Heights count up from the ground at y = 0.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Quillon;
using static Korvane.Content.CharacterCustomization.Apparel.ClothesItems;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.CharacterCustomization.Apparel;

/// <summary>Pairs of shoes; the toes point to −z, where the viewer stands.</summary>
internal static class Shoes
{
    /// <summary>
    /// Drawn in x and y with the toe at y -14; a pitch of 90 turns y into z where it is used.
    /// Smooth is applied once here, and methods that scale Points reuse the smoothed result.
    /// </summary>
    private static readonly Outline Sole =
        Outline.Of((0, -14), (3.4f, -12.6f), (4.6f, -8), (4, -1), (3.6f, 6), (3.7f, 11), (2.4f, 13.6f), (0, 14.2f),
            (-2.4f, 13.6f), (-3.5f, 11), (-3.3f, 6), (-3.2f, -1), (-4.2f, -8), (-3.2f, -12.6f)).Smooth(2);

    public static IEnumerable<Item> All =>
    [
        Wear(1601, ClothesSlot.Feet, new("Canvas shoes", "Кеды", "Know every shortcut in Saltgate.", "Знают все короткие пути."),
            "shoes_sneakers", 0.6f, 160, "C8382E F1EBDD 2F4E6E", Of(CanvasShoe)),
        Wear(1602, ClothesSlot.Feet, new("Sandals", "Сандалии", "Sand included.", "Песок в подарок."),
            "shoes_sandals", 0.4f, 90, "A5683A 3A2C24 D8C6A0", Of(Sandal)),
        Wear(1603, ClothesSlot.Feet, new("Deck shoes", "Палубные туфли", "Stand still when the floor doesn't.", "Стоят твёрдо, даже когда пол качается."),
            "shoes_deck", 0.7f, 420, "2F4E6E 8A5A32 E9DFC9", Of(DeckShoe), Rarity.Rare),
        Wear(1604, ClothesSlot.Feet, new("Rubber boots", "Резиновые сапоги", "Both of them. Check again.", "Оба. Проверьте ещё раз."),
            "shoes_rubber", 1, 120, "F2C14E 3F6F4F 2F4E6E", Of(RubberBoot)),
        Wear(1605, ClothesSlot.Feet, new("Dance shoes", "Танцевальные туфли", "They lead.", "Ведут они."),
            "shoes_dance", 0.6f, 2_800, "B02A3A 1E1E22 C9A66B", Of(DanceShoe), Rarity.Epic),
        Wear(1690, ClothesSlot.Feet, new("Duty boots", "Форменные ботинки", "Polished by tradition.", "Блестят по уставу."),
            "shoes_safety shoes_formal shoes_high shoes_boots shoes_safety shoes_rubber", 1, 0, "3A302A 22262E 4A4038 4A4530 5A4030 6B4A30", Of(DutyBoot)),
    ];

    /// <summary>
    /// The shoe method runs once for each of the two places, so it must model one shoe around its
    /// own origin. The shoes are staggered by 2.4 in z either way.
    /// </summary>
    private static Recipe Of(Action<Modeller> shoe) =>
        new(m => m.Each([Place.At(-5.6f, 0, 2.4f, 0, 8), Place.At(5.6f, 0, -2.4f, 0, 16)], shoe))
        { View = new(-50, 24), Grip = new(0, 8, 8), Carried = Carried.Hanging };

    /// <summary>
    /// Lifting the slab by half its thickness rests its underside on y = 0. The wide factor scales
    /// the length as well as the width.
    /// </summary>
    private static void AddSole(Modeller m, string color, float thick, float wide = 1, Finish finish = Matte) =>
        m.In(color, finish).At(0, thick / 2, 0, pitch: 90)
            .Slab(Outline.Of([.. Sole.Points.Select(p => (p.X * wide, p.Y * wide))]), thick, thick * 0.3f);

    /// <param name="ankle">Height of the shaft; 0 leaves a low shoe.</param>
    private static void Upper(Modeller m, float foot, float ankle, int steps = 3)
    {
        // Drops the place left by AddSole, whose pitch of 90 would otherwise tip the whole upper.
        m.At();
        Section[] line = [new(0, foot + 1.4f, -13.4f, 1.6f, 1), new(0, foot + 2, -10.4f, 3.9f, 2.3f),
            new(0, foot + 2.8f, -5, 4.1f, 3.2f), new(0, foot + 3.6f, 0.6f, 3.7f, 4)];
        // A low shoe closes at the heel with three more sections. A boot gets two, and a second
        // limb that starts inside the foot at the same height, foot + 3. That shaft passes through
        // foot + 9, so ankle must be above 9 for it to keep rising.
        if (ankle <= 0)
            m.Limb(12, steps, [.. line, new(0, foot + 3.5f, 7, 3.6f, 4.4f), new(0, foot + 3, 11.6f, 3.3f, 3.9f),
                new(0, foot + 2.6f, 13.4f, 1.6f, 2)]);
        else
            m.Limb(12, steps, [.. line, new(0, foot + 3, 7.6f, 3.6f, 3.8f), new(0, foot + 2.8f, 12.2f, 2.8f, 3)])
                .Limb(12, 2, new(0, foot + 3, 7.6f, 4, 4.6f), new(0, foot + 9, 7.4f, 3.9f, 4.4f),
                    new(0, foot + ankle, 7.6f, 4.6f, 5.2f));
    }

    private static void Opening(Modeller m, float y, float z, Color rim, float wide = 2.9f, float deep = 4.6f)
    {
        m.In("2B2320").At(0, y, z, pitch: -8).Ball(0, 0, 0, wide, 0.8f, deep, 12);
        // deep / wide gives the ring the oval of the dark ball: with the defaults it is about
        // 1.59, and 3 * 1.59 = 4.8 falls just outside the ball's 4.6.
        m.In(rim).At(0, y + 0.2f, z, pitch: -8).Ring(wide + 0.1f, 0.55f, 16, 6, 0.7f, deep / wide);
    }

    private static void Laces(Modeller m, string color, float y, int count, float from = -4.6f, float rise = 0.62f)
    {
        m.In(color);
        // Each lace lies 1.7 further back and one rise higher, to climb the instep: CanvasShoe's
        // four go from z -4.8, y 7.9 to z 0.3, y 9.16.
        for (var i = 0; i < count; i++)
            m.At(0, y + i * rise, from + i * 1.7f, yaw: i % 2 == 0 ? 16 : -16)
                .Bent(0.36f, 5, 2, (-2.2f, -0.7f, 0), (0, 0.1f, 0), (2.2f, -0.7f, 0));
    }

    private static void CanvasShoe(Modeller m)
    {
        AddSole(m, "F6F3EA", 2.6f, 1.03f);
        m.InCloth();
        Upper(m, 1.6f, 0);
        m.In("F6F3EA").At(0, 3, -10).Ball(0, 0, 0, 4.5f, 3.4f, 4.1f, 12);
        Opening(m, 8.8f, 6.6f, m.Cloth(0.8f));
        Laces(m, "FFFFFF", 7.9f, 4, -4.8f, 0.42f);
        m.InCloth(tone: 0.75f).At(0, 0.9f, 0, pitch: 90)
            .Slab(Outline.Of([.. Sole.Points.Select(p => (p.X * 1.07f, p.Y * 1.05f))]), 0.5f, 0.1f);
    }

    private static void Sandal(Modeller m)
    {
        AddSole(m, "5A3A26", 2, 1.02f);
        m.In("D9B07A").At(0, 2, 0, pitch: 90)
            .Slab(Outline.Of([.. Sole.Points.Select(p => (p.X * 0.95f, p.Y * 0.96f))]), 0.8f, 0.2f);
        m.InCloth(Gloss).At();
        // The cast is needed because foreach can't infer a type for a collection expression. Each
        // strap arcs from x -4.4 to 4.4 and peaks at high.
        foreach (var (z, high, wide) in ((float, float, float)[])[(-7.6f, 4.6f, 1.5f), (-3, 5.6f, 1.4f)])
            m.Limb(6, 4, new(-4.4f, 1.6f, z + 0.6f, wide, 0.4f), new(-2.6f, high * 0.86f, z, wide, 0.45f),
                new(0, high, z, wide, 0.45f), new(2.6f, high * 0.86f, z, wide, 0.45f),
                new(4.4f, 1.6f, z + 0.6f, wide, 0.4f));
        m.Limb(6, 4, new(-3.6f, 1.8f, 4, 0.4f, 0.9f), new(-3.7f, 7, 7.6f, 0.4f, 1), new(-2.4f, 8, 12, 0.4f, 1),
            new(0, 8, 13.4f, 0.4f, 1), new(2.4f, 8, 12, 0.4f, 1), new(3.7f, 7, 7.6f, 0.4f, 1),
            new(3.6f, 1.8f, 4, 0.4f, 0.9f));
        m.In("E2B04A", Metal).At(3, 4.8f, -3, roll: -52).Ring(1.1f, 0.32f, 10, 5);
    }

    private static void DeckShoe(Modeller m)
    {
        AddSole(m, "F6F3EA", 1.8f, 1.03f);
        m.InCloth(Gloss);
        Upper(m, 0.8f, 0);
        m.InCloth(tone: 1.2f).At(0, 5.7f, -7.4f, pitch: -16).Ball(0, 0, 0, 2.9f, 0.9f, 4, 10);
        m.In("F3E0BC").At(0, 5.3f, -7.4f, pitch: -16).Ring(3.1f, 0.36f, 16, 5, depth: 1.35f);
        Opening(m, 7.2f, 6, m.Cloth(0.78f), 2.9f, 5);
        Laces(m, "F3E0BC", 7.3f, 2, -2.4f, 0.4f);
        m.In("F3E0BC").At(0, 5.8f, 4.6f)
            .Bent(0.36f, 5, 3, (-3.9f, 0, -4), (-4, 0.4f, 4), (0, 0.6f, 9.2f), (4, 0.4f, 4), (3.9f, 0, -4));
    }

    private static void RubberBoot(Modeller m)
    {
        AddSole(m, "3A342E", 2, 1.04f);
        m.InCloth(Gloss);
        Upper(m, 1, 27);
        m.InCloth(Gloss, 0.75f).At(0, 27.8f, 7.6f).Ring(4.6f, 0.8f, 16, 6, 1.2f, 1.1f).In("2B2320").At(0, 28.5f, 7.6f)
            .Ball(0, 0, 0, 4.2f, 0.3f, 4.7f, 12);
        m.InCloth(Gloss, 0.75f).At(0, 2, 0, pitch: 90)
            .Slab(Outline.Of([.. Sole.Points.Select(p => (p.X * 1.07f, p.Y * 1.05f))]), 1.2f, 0.3f).At(0, 12, 3.2f)
            .Box(3.2f, 1, 1, 0.3f);
    }

    private static void DanceShoe(Modeller m)
    {
        // The heel stands on y = 0 by itself, without AddSole, and its top at 6.6 reaches into the
        // shoe, whose underside there is about 8.6 - 3.2 = 5.4.
        m.InCloth(Gloss, 0.6f).At(0, 0, 10.6f).Turned(10, (0, 0), (1.2f, 0), (1, 2), (2.4f, 6.6f), (0, 6.6f));
        m.InCloth(Gloss).At().Limb(12, 3, new(0, 1, -14.6f, 0.8f, 0.5f), new(0, 1.4f, -11, 3.3f, 1.5f),
            new(0, 2.4f, -6, 3.7f, 2.2f), new(0, 4.8f, 0.6f, 3, 2.2f), new(0, 7.8f, 7, 3.1f, 3),
            new(0, 8.6f, 11.4f, 3, 3.2f), new(0, 8.4f, 13.4f, 1.4f, 2));
        m.In("F3D9B8").At(0, 7, 2.8f, pitch: 27).Ball(0, 0, 0, 2.4f, 1.6f, 8, 12);
        m.InCloth(Gloss, 0.8f).At(0, 7.6f, 2.8f, pitch: 27).Ring(2.6f, 0.42f, 18, 5, depth: 3.1f);
        m.InCloth(Gloss).At().Limb(6, 4, new(-2.9f, 9, 6, 0.35f, 0.7f), new(-2, 11.6f, 3.4f, 0.35f, 0.7f),
            new(0, 12.2f, 2.6f, 0.35f, 0.7f), new(2, 11.6f, 3.4f, 0.35f, 0.7f), new(2.9f, 9, 6, 0.35f, 0.7f));
        m.In("E2B04A", Metal).At(0, 4.6f, -8.2f, pitch: 68).Slab(Outline.Star(1.9f, 0.9f), 0.7f, 0.15f);
    }

    private static void DutyBoot(Modeller m)
    {
        AddSole(m, "16181B", 2.6f, 1.07f);
        m.InCloth(Gloss);
        Upper(m, 1.8f, 17);
        m.InCloth(Gloss, 0.7f).At(0, 3.4f, -9.8f).Ball(0, 0, 0, 4.3f, 3, 3.6f, 12).At(0, 19, 7.6f)
            .Ring(4.4f, 1, 16, 6, 1.5f, 1.12f).In("2B2320").At(0, 20.3f, 7.6f).Ball(0, 0, 0, 4.1f, 0.3f, 4.6f, 12);
        Laces(m, "D9C9A8", 7.8f, 3, -3.6f, 0.9f);
        // These laces follow the front of the shaft, which Upper puts at z 7.4 - 4.4 = 3 for y
        // 10.8 and at 2.4 for the top. They climb 2.2 at a time to y 17.4 while z drops to 2.54.
        m.In("D9C9A8").Each([.. Enumerable.Range(0, 4)
                .Select(i => Place.At(0, 10.8f + i * 2.2f, 2.9f - i * 0.12f, 0, 0, i % 2 == 0 ? 12 : -12))],
            x => x.At().Bent(0.38f, 5, 2, (-2.4f, 0, 0.9f), (0, 0, -0.2f), (2.4f, 0, 0.9f)));
    }
}
