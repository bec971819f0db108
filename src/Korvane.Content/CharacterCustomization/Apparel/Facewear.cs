/*
 * Builds the masks and glasses, joining each one's words, price and colours to a recipe whose
 * method draws it on a Modeller. Paint and placement stay in force there from one call to the
 * next, so In, InCloth and At have to come before the shapes they are meant for. Parts painted
 * with InCloth follow the cloth colour, while those with a hex colour keep it. Four of the glasses
 * are put together alike: Lens and Rim for each side, then Frame to join them.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Quillon;
using static Korvane.Content.CharacterCustomization.Apparel.ClothesItems;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.CharacterCustomization.Apparel;

/// <summary>Masks and glasses; they look at the viewer, to −z.</summary>
internal static class Facewear
{
    /// <summary>
    /// The three colours of an entry reach the model only through InCloth, so details that should
    /// look the same in each colour need a fixed one. Goggles bypass the Glasses helper because
    /// their strap is a ring: the grip at 8.4, 5, 7 lies on its side.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        Wear(1901, ClothesSlot.Mask, new("Gull mask", "Маска чайки", "People hide their pies.", "Люди начинают прятать пирожки."),
            "mask_gull", 0.2f, 350, "F3F1EA 9AA5AC F7D6C4", new(GullMask) { View = new(-34, 8) }, Rarity.Rare),
        Wear(1902, ClothesSlot.Mask, new("Bandana", "Бандана", "Dust, sun, mystery.", "От пыли, солнца и вопросов."),
            "mask_bandana", 0.1f, 120, "B5332D 23304F 3F6F4F", new(Bandana) { View = new(-10, 6) }),
        Wear(1903, ClothesSlot.Mask, new("Paper bag", "Бумажный пакет", "The smile was free.", "Улыбка бесплатно."),
            "mask_bag", 0.1f, 10, "C9A06A E0D2B4 8A7350", new(PaperBag) { View = new(-24, 14), Grip = new(12, 27, 0) }),
        Wear(1904, ClothesSlot.Mask, new("Carnival mask", "Карнавальная маска", "Once a year the whole city is somebody else.", "Раз в год весь город — кто-то другой."),
            "mask_carnival", 0.2f, 1_800, "7A2E6B 1F6F6B B02A3A", new(CarnivalMask) { View = new(-12, 4, 6) }, Rarity.Epic),
        Wear(1905, ClothesSlot.Mask, new("Medical mask", "Медицинская маска", "Hides a cold, not a person.", "Скрывает насморк, но не вас."),
            "mask_medical", 0.1f, 15, "9CCBDD F3F1EA A9D8C4", new(MedicalMask) { View = new(-18, 8) }),
        Wear(2101, ClothesSlot.Glasses, new("Round glasses", "Круглые очки", "Any opinion sounds well read in these.", "В них любое мнение звучит весомее."),
            "glasses_round", 0.1f, 140, "B08D3E 8A8C90 3A2C24", Glasses(RoundGlasses)),
        Wear(2102, ClothesSlot.Glasses, new("Sunglasses", "Тёмные очки", "Night starts when you say so.", "Ночь начинается по желанию."),
            "glasses_sun", 0.1f, 220, "1E1E22 6B3F24 F1EBDD", Glasses(Sunglasses)),
        Wear(2103, ClothesSlot.Glasses, new("Reading glasses", "Очки для чтения", "The cord knows where they are.", "Шнурок помнит, где они."),
            "glasses_classic", 0.1f, 80, "8C3B3B 2F5D62 3A2C24", Glasses(ReadingGlasses)),
        Wear(2104, ClothesSlot.Glasses, new("Goggles", "Мотоочки", "Against wind, flies and doubts.", "От ветра, мошек и сомнений."),
            "glasses_sport", 0.2f, 260, "6B4A30 22262E 7B8446", new(Goggles) { View = new(-24, 12), Grip = new(8.4f, 5, 7) }),
        Wear(2105, ClothesSlot.Glasses, new("Star shades", "Очки-звёзды", "Modesty sold separately.", "Скромность продаётся отдельно."),
            "glasses_star", 0.1f, 1_200, "E85CA8 F2A33A 4FE0D0", Glasses(StarShades), Rarity.Epic),
    ];

    /// <summary>
    /// One view and grip do for four models because their temples run at nearly the same width:
    /// Frame puts them at half + wide + 0.5, which is 6.5 for the round pair and 7.7 for the stars,
    /// around the grip's 7.
    /// </summary>
    private static Recipe Glasses(Action<Modeller> model) => new(model)
        { View = new(-28, 16), Grip = new(7, 2.4f, 4) };

    private static void GullMask(Modeller m)
    {
        m.InCloth().At(0, 13, 2).Ball(0, 0, 0, 10.4f, 13, 10.6f, 16).InCloth(tone: 0.9f).At(0, 3.4f, 2)
            .Turned(18, (8.4f, -2.6f), (9.4f, 0), (9, 4));
        // The beak starts at z −6, inside the head, whose front is at 2 − 10.6 = −8.6, so no gap
        // shows at its root. The last two sections drop and narrow into the hook.
        m.In("F2933A", Gloss).At(0, 10.8f, -6)
            .Limb(10, 3, new(0, 0.4f, 0, 4.2f, 3.6f), new(0, 0, -7, 3.2f, 2.7f), new(0, -1.6f, -13, 1.7f, 1.9f),
                new(0, -4.4f, -15.2f, 0.5f, 0.7f));
        m.In("D8382E", Gloss).At(0, 7.4f, -17.6f).Ball(0, 0, 0, 1.2f, 0.7f, sides: 8);
        // The pupil is a second ball moved from the eye by 0.5 outwards and 0.9 forwards, roughly
        // along the way the eye is turned. Left at the same centre, the smaller ball would vanish
        // inside the yellow one.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.In("F4C332", Gloss).At(side * 5.6f, 16, -6.4f, yaw: side * -34)
                .Ball(0, 0, 0, 2.5f, depth: 1.2f, sides: 12).In("14171C", Gloss)
                .At(side * 6.1f, 16, -7.3f, yaw: side * -34).Ball(0, 0, 0, 1.3f, depth: 0.8f, sides: 10);
        m.In("3A4450").At(0, 25, 4, pitch: 30)
            .Limb(6, 2, new(0, -1, 0, 1, 0.5f), new(0, 2.6f, 0.4f, 1.3f, 0.5f), new(0, 5, 2, 0.2f))
            .At(1.4f, 24.8f, 4, pitch: 24, roll: -26)
            .Limb(6, 2, new(0, -1, 0, 0.9f, 0.5f), new(0, 2, 0.4f, 1, 0.5f), new(0, 4, 1.4f, 0.2f));
    }

    private static void Bandana(Modeller m)
    {
        var light = Color.FromHex("F6F3EA");
        // The folds follow lines where 0.7·y − 0.35·|x| stays the same, so they climb one unit for
        // every two outwards and form a V. The absolute value keeps both halves alike, and the
        // sine, halved, moves the surface by at most 0.5.
        m.InCloth().At(0, 16).Cushion(Outline.Mirrored((0, 12), (9, 13), (16, 14), (15, 9), (9, -1), (3, -11), (0, -15))
            .Smooth(2), 2.4f, 5, 2.8f, relief: p => MathF.Sin(p.Y * 0.7f - MathF.Abs(p.X) * 0.35f) * 0.5f);
        m.In(light);
        (float X, float Y)[] dots =
            [(0, 8), (-6, 8.6f), (6, 8.6f), (-11, 9.6f), (11, 9.6f), (-3, 3.6f), (3, 3.6f), (-8.4f, 4), (8.4f, 4),
                (0, -1), (-5, -0.8f), (5, -0.8f), (-2, -5.4f), (2, -5.4f), (0, -9.6f)];
        // The dots are listed in the outline's own coordinates, so they need the same lift of 16
        // as the cloth: the lowest, at −9.6, lands at 6.4.
        foreach (var (x, y) in dots)
            m.At(x, y + 16, -2.4f).Ball(0, 0, 0, 0.85f, depth: 0.55f, sides: 6);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.InCloth(tone: 0.84f).At(side * 16.4f, 28.4f, 0.4f).Ball(0, 0, 0, 2.2f, 2, 1.8f, 8)
                .At(side * 17.4f, 28, 0.6f, roll: side * 34)
                .Slab(Outline.Of((-0.8f, 0), (0.8f, 0), (2.4f, -8), (-1.6f, -7)), 1, 0.3f)
                .At(side * 17.4f, 28, 0.8f, roll: side * 70)
                .Slab(Outline.Of((-0.8f, 0), (0.8f, 0), (2, -7), (-1.4f, -6)), 1, 0.3f);
    }

    private static void PaperBag(Modeller m)
    {
        m.InCloth().At().Box(24, 32, 17, 0.9f).InCloth(tone: 0.82f).At(0, 4, -8.55f).Box(24, 0.5f, 0.4f, 0.1f)
            .At(-6.4f, 0.4f, -8.5f, roll: 1.4f).Box(0.4f, 31, 0.4f, 0.1f).At(6.8f, 0.4f, -8.5f, roll: -1)
            .Box(0.4f, 31, 0.4f, 0.1f);
        m.In("241A14").Each([Place.At(-5.2f, 19, -8.5f), Place.At(5.2f, 19, -8.5f)], x => x.At()
            .Slab(Outline.Circle(2.8f, 14, 3.2f), 0.4f, 0.05f));
        // Still in the dark paint of the eyes. The middle point is lower than the ends, 8.4
        // against 11, which makes it a smile.
        m.At(0, 0, -8.7f).Bent(0.55f, 6, 4, (-5, 11, 0), (-2.6f, 9, 0), (0, 8.4f, 0), (2.6f, 9, 0), (5, 11, 0));
        m.InCloth(tone: 0.9f);
        // Twelve teeth, each 2 wide and 2 apart, with centres from −11 to 11, cover exactly the
        // bag's width of 24. A bag of another width needs another count.
        for (var i = 0; i < 12; i++)
            m.At(-11 + i * 2, -0.6f, -8.1f).Slab(Outline.Of((-1, 0.8f), (1, 0.8f), (0, -0.8f)), 0.6f, 0.1f);
    }

    private static void CarnivalMask(Modeller m)
    {
        // Only the right half is listed, from the middle of the top edge to the middle of the
        // bottom one; Mirrored supplies the left.
        var shape = Outline.Mirrored((0, 2.6f), (4, 4.6f), (9.6f, 5.6f), (14, 9), (12.8f, 1), (9, -4.4f),
            (4.4f, -4.6f), (1.6f, -2.4f), (0, -3.4f)).Smooth(3);
        m.InCloth(Gloss).At(0, 8).Cushion(shape, 1.6f, 2.4f, 1.9f);
        m.In("14101A").Each([Place.At(-5.8f, 8.2f, -1.4f, 0, 0, -10), Place.At(5.8f, 8.2f, -1.4f, 0, 0, 10)],
            x => x.At().Slab(Outline.Of((-3, -0.4f), (0, 1.7f), (3.4f, 0.8f), (0, -1.6f)).Smooth(3), 0.9f, 0.1f));
        m.In("E2B04A", Metal);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The rim of the eye ends on the point it began with, which closes the loop, and has
            // the same roll as the dark opening behind it.
            m.At(side * 5.8f, 8.2f, -1.6f, roll: side * 10)
                .Bent(0.32f, 5, 3, (side * -3.6f, -0.5f, 0), (0, 2.4f, 0), (side * 4.2f, 1, 0), (0, -2.3f, 0),
                    (side * -3.6f, -0.5f, 0));
            m.At(0, 8, -1).Bent(0.45f, 5, 4, (0, -3, -0.4f), (side * 4.4f, -4.4f, 0), (side * 9, -4.2f, 0),
                (side * 12.6f, 1, 0), (side * 13.8f, 8.4f, 0));
        }

        (float X, float Turn, float Long, string Color)[] feathers =
            [(-2.4f, 17, 15, "F2A33A"), (2.4f, -17, 15, "F2A33A"), (0, 0, 18, "4FE0D0"), (-4.6f, 34, 11, "E85CA8"),
                (4.6f, -34, 11, "E85CA8")];
        // The sections are fractions of the length, so short and long feathers keep one shape: at
        // 18 the widest part is at 9 and the quill ends at 14.4. The turn has the opposite sign to
        // x, which makes the feathers fan outwards. The red stone comes afterwards, in front of
        // their roots.
        foreach (var (x, turn, length, color) in feathers)
            m.In(color).At(x, 11.2f, 0.6f, roll: turn)
                .Limb(7, 3, new(0, 0, 0, 0.4f, 0.3f), new(0, length * 0.5f, 0, 1.9f, 0.5f),
                    new(0, length * 0.85f, 0, 1.5f, 0.4f), new(0, length, 0, 0.1f)).In("FFF3DC")
                .Tube(0.2f, 4, (0, 0, -0.5f), (0, length * 0.8f, -0.5f));
        m.In("D8284A", Gloss).At(0, 11, -1.4f).Ball(0, 0, 0, 1.7f, depth: 1, sides: 8);
    }

    private static void MedicalMask(Modeller m)
    {
        m.InCloth().At(0, 6).Cushion(Outline.Of((-8.6f, -4), (-4, -5.4f), (4, -5.4f), (8.6f, -4), (8.9f, 0), (8.6f, 4),
            (3.6f, 5.4f), (-3.6f, 5.4f), (-8.6f, 4), (-8.9f, 0)).Smooth(2), 3.4f, 7, 1.9f);
        // Three pleats at heights 3.8, 6 and 8.2, each bowed forwards in the middle to follow the
        // bulge of the cushion.
        for (var i = -1; i <= 1; i++)
            m.InCloth(tone: 0.8f).At(0, 6 + i * 2.2f, -0.2f)
                .Bent(0.26f, 4, 4, (-8.5f, 0, 0), (-5, 0, -2.6f), (0, 0, -3.7f), (5, 0, -2.6f), (8.5f, 0, 0));
        m.In("F6F6F2").At(0, 11.2f).Bent(0.5f, 5, 3, (-4, -0.3f, -0.8f), (0, 0.1f, -1.5f), (4, -0.3f, -0.8f));
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.At(side * 8.4f, 6).Bent(0.36f, 5, 4, (0, 3.4f, 0), (side * 3.6f, 3.6f, 2), (side * 4.8f, 0, 3),
                (side * 3.6f, -3.6f, 2), (0, -3.4f, 0));
    }

    /// <summary>Bridge, hinges and temples between two lenses that are "half" apart from the middle.</summary>
    private static void Frame(Modeller m, Finish finish, float half, float wide, float thick, float tone = 1)
    {
        // The bridge spans the gap between the lenses, so wide, half the width of a lens, must
        // stay below half. With 3.4 and 2.6 it runs from −0.8 to 0.8.
        m.InCloth(finish, tone).At(0, 3)
            .Bent(thick, 6, 3, (wide - half, 0.9f, 0), (0, 1.5f, -0.3f), (half - wide, 0.9f, 0));
        // Each temple starts 0.2 inside the outer edge of the lens, so that the hinge touches it,
        // then runs back and bends down behind the ear. The placement set for the bridge still
        // holds here.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.Bent(thick, 6, 3, (side * (half + wide - 0.2f), 1, 0), (side * (half + wide + 0.5f), 1.1f, 1),
                (side * (half + wide + 0.5f), 1.1f, 10), (side * (half + wide + 0.3f), -1.2f, 13.6f));
    }

    /// <summary>
    /// Lens, Rim and Frame share the height 3; moving one alone would pull the glasses apart.
    /// </summary>
    private static void Lens(Modeller m, float x, Outline shape, string color, Finish finish, float thick = 0.3f) =>
        m.In(color, finish).At(x, 3).Slab(shape, thick, 0.08f);

    private static void Rim(Modeller m, float x, Outline shape, float thick, Finish finish)
    {
        // Tube follows the points as an open line, so the first is repeated at the end to close
        // the rim: six points become seven. An outline without points would fail here.
        var path = shape.Points.Append(shape.Points[0]).Select(p => (p.X, p.Y, 0f)).ToArray();
        m.InCloth(finish).At(x, 3).Tube(thick, 5, path);
    }

    private static void RoundGlasses(Modeller m)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            Lens(m, side * 3.4f, Outline.Circle(2.6f, 18), "D5EEF5", Glass);
            Rim(m, side * 3.4f, Outline.Circle(2.65f, 20), 0.3f, Metal);
        }

        Frame(m, Metal, 3.4f, 2.6f, 0.26f);
    }

    private static void Sunglasses(Modeller m)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Multiplying x by side mirrors the lens, which keeps the higher corner, at 2.1, on
            // the outside of both.
            var lens = Outline.Of((side * -2.9f, 1.7f), (side * 3, 2.1f), (side * 2.7f, -1), (side * 1, -2.2f),
                (side * -1.6f, -2), (side * -2.7f, -0.4f)).Round(0.9f);
            Lens(m, side * 3.5f, lens, "3A2A4A", Gloss, 0.4f);
            Rim(m, side * 3.5f, lens, 0.46f, Gloss);
        }

        Frame(m, Gloss, 3.5f, 2.9f, 0.44f);
    }

    private static void ReadingGlasses(Modeller m)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var lens = Outline.Of((-2.8f, 1.2f), (2.8f, 1.2f), (2.4f, -1.4f), (-2.4f, -1.4f)).Round(0.9f);
            Lens(m, side * 3.4f, lens, "DDF2F7", Glass);
            Rim(m, side * 3.4f, lens, 0.4f, Gloss);
        }

        // These numbers put the temples at x ±6.6, where the ends of the cord below are fixed;
        // change them together.
        Frame(m, Gloss, 3.4f, 2.7f, 0.36f);

        // A cord, so that they are never lost again.
        m.In("F2C14E").At(0, 3).Bent(0.24f, 5, 5, (-6.6f, 1, 11), (-8, -3, 10), (-5, -4.6f, 6), (3, -4.6f, 7),
            (8, -3, 10), (6.6f, 1, 11));
    }

    private static void Goggles(Modeller m)
    {
        m.InCloth(tone: 0.7f).At(0, 5, 7).Ring(8.4f, 0.7f, 24, 5, 2, 1);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // Turned spins its profile around the upright axis, and the pitch of −90 lays that
            // axis forwards, so heights in the profile become distances towards the viewer.
            m.InCloth(Gloss).At(side * 4, 5, -0.6f, yaw: side * -14, pitch: -90)
                .Turned(18, (3.7f, -2.4f), (4, 0), (3.8f, 1.6f), (3.2f, 1.7f), (3.1f, 0.6f));
            // No new placement, so the brass ring and the domed glass stay on the axis of their
            // cup.
            m.In("E2B04A", Metal).Turned(18, (3.7f, 0.9f), (4.1f, 1), (4.1f, 1.6f), (3.3f, 1.9f), (3.2f, 1.6f))
                .In("F2A04A", Gloss).Turned(16, (3.3f, 1.2f), (2.2f, 1.8f), (0, 2.1f));
        }

        m.In("E2B04A", Metal).At(0, 5.4f, -1.6f).Box(2, 1.6f, 1.2f, 0.4f);
    }

    private static void StarShades(Modeller m)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var star = Outline.Star(4, 2.2f).Round(0.35f, 2);
            Lens(m, side * 3.9f, star.Moved(0, 0, 0.9f), "6A3FA8", Gloss, 0.5f);
            Rim(m, side * 3.9f, star, 0.5f, Gloss);
        }

        // The width is 3.3 although the star's points reach 4, because the bridge needs wide below
        // half, here 3.9.
        Frame(m, Gloss, 3.9f, 3.3f, 0.46f);
    }
}
