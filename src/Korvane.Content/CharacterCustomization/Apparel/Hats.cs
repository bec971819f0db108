/*
 * Builds the hats, each from a method that draws it around the upright axis with its opening near
 * y 0. Crowns and brims are mostly profiles turned about that axis, with bands, badges and peaks
 * placed on them. Paint and placement carry over between calls on the Modeller. Peak relies on
 * this: it sets no paint, so its caller does so first, and it leaves the placement at the peak, so
 * what follows needs an At of its own.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items.Modelling;
using static Korvane.Content.CharacterCustomization.Apparel.ClothesItems;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.CharacterCustomization.Apparel;

/// <summary>Hats; the peak points to −z.</summary>
internal static class Hats
{
    /// <summary>
    /// The duty cap gives six designs, as many as Duty has colours, and costs nothing; keep the two
    /// lists equally long and in the same order. The grips lie near the edge of each hat, as with
    /// the straw one, 16.4 on a brim of 18.2.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        Wear(2401, ClothesSlot.Hat, new("Flat cap", "Кепка", "Comes with an opinion on football.", "К ней прилагается мнение о футболе."),
            "hat_flat", 0.1f, 140, "6E5B49 4A5666 2F3B33", new(FlatCap) { View = new(-34, 22), Grip = new(10.6f, 4, 0) }),
        Wear(2402, ClothesSlot.Hat, new("Straw hat", "Соломенная шляпа", "Shade that walks with you.", "Тень, которая ходит с вами."),
            "hat_straw", 0.1f, 160, "E6C987 C9A06A F1E6C8", new(StrawHat) { View = new(-24, 24), Grip = new(16.4f, 1.2f, 0) }),
        Wear(2403, ClothesSlot.Hat, new("Sailor's beanie", "Морская шапка", "Warm ears hear better jokes.", "Тёплые уши лучше слышат шутки."),
            "hat_beanie", 0.1f, 90, "2F4858 B5473C 8C8F7A", new(Beanie) { View = new(-24, 10), Grip = new(9.8f, 3, 0) }),
        Wear(2404, ClothesSlot.Hat, new("Sun visor", "Козырёк", "A hat that stopped halfway.", "Шляпа, которая остановилась на полпути."),
            "hat_visor", 0.1f, 60, "3FA38C F1EBDD E85CA8", new(SunVisor) { View = new(-34, 24), Grip = new(9.2f, 3, 0) }),
        Wear(2405, ClothesSlot.Hat, new("Captain's cap", "Капитанская фуражка", "The ship is up to you.", "Корабль ищите сами."),
            "hat_peaked", 0.2f, 750, "F3F1EA 22303C 2B3350", new(CaptainsCap) { View = new(-26, 14), Grip = new(9.7f, 3.6f, 0) }, Rarity.Rare),
        Wear(2406, ClothesSlot.Hat, new("Bucket hat", "Панама", "Also carries cherries.", "Годится и для черешни."),
            "hat_bucket", 0.1f, 110, "D8C6A0 54624A E7A4A0", new(BucketHat) { View = new(-24, 20), Grip = new(12.6f, 1.6f, 0) }),
        Wear(2490, ClothesSlot.Hat, new("Duty cap", "Форменная фуражка", "Straight on the head, please.", "Носить ровно, пожалуйста."),
            "hat_cap hat_peaked hat_cap hat_peaked hat_hard hat_flat", 0.2f, 0, Duty, new(DutyCap) { View = new(-34, 18), Grip = new(9.6f, 2, 0) }),
    ];

    /// <summary>A curved shield in front of the forehead.</summary>
    private static void Peak(Modeller m, float y, float width, float reach, float tilt)
    {
        var shape = Outline.Mirrored((0, 1.4f), (width * 0.6f, 1), (width, 0.5f), (width * 0.94f, -reach * 0.42f),
            (width * 0.62f, -reach * 0.86f), (0, -reach)).Smooth(2);
        // A pitch of 90 would lay the shield flat, with its tip towards −z; taking off the tilt
        // lets it droop. At reach 9.4 and tilt 20 the tip hangs about 3.2 lower than the forehead.
        m.At(0, y, -8.2f, pitch: 90 - tilt).Slab(shape, 0.9f, 0.3f);
    }

    private static void FlatCap(Modeller m)
    {
        var dark = m.Cloth(0.82f);
        // Stripes 2.4 wide. Floor must come before the cast, which cuts towards zero and would
        // join the two stripes around the middle into one of double width. At x 1 the result is 0,
        // cloth; at −1 it is −1, dark.
        m.In(p => (int)MathF.Floor(p.X / 2.4f) % 2 == 0 ? m.Cloth() : dark)
            .At(0, 5.4f, 0.6f, pitch: -14).Ball(0, 0, 0, 11.4f, 4.8f, 12.4f, 20);
        m.InCloth(tone: 0.8f).At(0, 1.6f, 1).Turned(20, (0, 0), (9.6f, 0), (10.4f, 2.4f), (0, 2.4f));
        m.InCloth(tone: 0.58f);
        Peak(m, 3, 9, 9.4f, 20);
        m.InCloth(tone: 0.58f).At(0, 10.2f, 1).Ball(0, 0, 0, 1.2f, 0.6f, sides: 8);
    }

    private static void StrawHat(Modeller m)
    {
        var dark = m.Cloth(0.86f);
        // Distance from the axis draws rings on the brim, and height carries them up the crown,
        // whose steep side would otherwise be nearly one colour. At distance 9 and height 4 the
        // sum is 10.8, cut to 10, which is even and so plain cloth.
        m.In(p => (int)(MathF.Sqrt(p.X * p.X + p.Z * p.Z) * 0.8f + p.Y * 0.9f) % 2 == 0 ? m.Cloth() : dark).At()
            .Turned(28, (8.8f, 0.9f), (12, 0.4f), (15, 0.5f), (18, 1.4f), (18.2f, 1.9f), (15, 1.1f), (12, 1),
                (9.2f, 1.6f), (9, 4), (8.6f, 7), (7.8f, 9.6f), (5.6f, 11), (2.6f, 10.6f), (0, 10.4f));
        m.In("B5332D", Gloss).At().Turned(24, (9.2f, 1.6f), (9.5f, 1.8f), (9.2f, 4.4f), (8.9f, 4.6f));
        m.At(7, 3, -6.2f, yaw: 48).Box(3.8f, 2.4f, 1, 0.4f).At(8.4f, 1.2f, -7.2f, yaw: 50, roll: -30)
            .Box(1.6f, 4.4f, 0.6f, 0.2f);
    }

    private static void Beanie(Modeller m)
    {
        m.InCloth().At().Rounded(20, 3, (9.6f, 3), (10, 6.6f), (9, 12.6f), (5, 16.6f), (0, 17.6f));
        // Twenty ribs, 18 degrees apart, cover the lower edge of the crown. Their number has to
        // stay even, or two of the same tone would meet where the circle closes.
        for (var i = 0; i < 20; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 20);
            m.InCloth(tone: i % 2 == 0 ? 1.12f : 0.92f).At()
                .Limb(5, 1, new(cos * 9.4f, 0, sin * 9.4f, 1.5f, 0.9f), new(cos * 9.9f, 0.7f, sin * 9.9f, 1.65f, 1.3f),
                    new(cos * 9.9f, 4.8f, sin * 9.9f, 1.65f, 1.3f), new(cos * 9.4f, 5.6f, sin * 9.4f, 1.5f, 0.9f));
        }

        // The badge is at 11.8 from the axis, just beyond the ribs, which reach at most 9.9 + 1.65
        // = 11.55.
        m.In("E2B04A", Metal).At(0, 2.8f, -11.8f).Ring(0.7f, 0.3f, 8, 4).At(0, 1.4f, -11.8f).Box(0.6f, 3, 0.5f, 0.2f)
            .At(0, 2.6f, -11.8f).Box(2.2f, 0.6f, 0.5f, 0.2f)
            .Bent(0.34f, 5, 3, (-1.5f, -0.3f, 0), (0, -1.4f, 0), (1.5f, -0.3f, 0));
    }

    private static void SunVisor(Modeller m)
    {
        m.InCloth().At(0, 3).Ring(9.2f, 0.6f, 26, 6, 2.4f, 1.1f);
        m.InCloth(Gloss, 1.08f);
        Peak(m, 1.4f, 9.2f, 9.6f, 16);
        // A slightly larger radius than the band's, 9.4 against 9.2, keeps the pale stripe from
        // sinking into the cloth.
        m.In("F6F3EA").At(0, 3, 0).Ring(9.4f, 0.5f, 26, 5, 0.7f, 1.1f);
    }

    private static void CaptainsCap(Modeller m)
    {
        m.InCloth().At(0, 8.4f, -0.4f, pitch: -12)
            .Turned(24, (9.4f, -2.6f), (11.6f, -0.4f), (12, 0.8f), (10.8f, 2.4f), (6, 3.2f), (0, 3.2f));
        // The dark gloss set at the end of this line is for the peak that comes next.
        m.In("22303C").At().Turned(24, (0, 1.4f), (9.4f, 1.4f), (9.7f, 6), (0, 6)).In("14181E", Gloss);
        Peak(m, 2, 8.8f, 5.6f, 24);
        m.In("E2B04A", Metal).At(0, 2.6f).Ring(9.7f, 0.4f, 24, 5)
            .Bent(0.5f, 6, 4, (-8.4f, 0.4f, -5.2f), (-4.6f, 0.2f, -9), (0, 0, -10.2f), (4.6f, 0.2f, -9),
                (8.4f, 0.4f, -5.2f));
        // Within Here, placements count from the badge, so ring and anchor share its tilt and its
        // scale of 1.25. The anchor's −3 thus becomes 3.75 below the badge's origin.
        m.At(0, 8.4f, -12.2f, pitch: -18, scale: 1.25f).Here(x => x.At(0, 0.4f, 0, pitch: 90).Ring(0.8f, 0.34f, 10, 5))
            .Here(Anchor);
    }

    private static void Anchor(Modeller m) => m.At(0, -3).Box(0.8f, 4, 0.7f, 0.2f).At(0, -0.6f).Box(3, 0.7f, 0.7f, 0.2f)
        .At().Bent(0.5f, 6, 3, (-2.4f, -1.4f, 0), (-1.4f, -3, 0), (0, -3.4f, 0), (1.4f, -3, 0), (2.4f, -1.4f, 0));

    private static void BucketHat(Modeller m)
    {
        m.InCloth().At().Turned(24, (9.6f, 3.6f), (14, 0), (14.4f, 0.4f), (10, 4.6f), (8.4f, 10.6f), (7.6f, 11.2f),
            (0, 11.4f));
        // The seams lie on the slope of the brim, which runs from 14.4 at height 0.4 to 10 at 4.6:
        // at height 2.5 that gives 12.2. A change to the profile needs new radii here.
        m.InCloth(tone: 0.8f).At(0, 4.7f).Ring(9.9f, 0.4f, 24, 5).At(0, 2.5f).Ring(12.2f, 0.22f, 24, 4).At(0, 1.4f)
            .Ring(13.3f, 0.22f, 24, 4).At(0, 10.9f).Ring(8, 0.3f, 24, 4);
        m.In("2B2320").Each([Place.At(4.4f, 7.6f, -8.1f), Place.At(7, 7.6f, -6)], x => x.At()
            .Ball(0, 0, 0, 0.5f, sides: 6));
    }

    private static void DutyCap(Modeller m)
    {
        m.InCloth().At().Rounded(20, 3, (9.4f, 1), (9.8f, 4), (8.6f, 8.6f), (4.6f, 11.4f), (0, 12));
        // Peak takes this paint, so the shield stays dark whichever service colour the crown has.
        m.In("2A3038");
        Peak(m, 1.8f, 8.8f, 7.4f, 14);
        m.In("2A3038").At(0, 1).Ring(9.7f, 0.35f, 22, 5, 1).At(0, 12).Ball(0, 0, 0, 1, 0.5f, sides: 8);
        m.In("E2B04A", Metal).At(0, 6.2f, -9.5f, pitch: 14).Slab(Outline.Star(2.8f, 1.5f, 6), 1, 0.2f);
    }
}
