/*
 * Builds the models of jackets, coats and a jumper, one method for each. A method sets the cloth
 * material, calls Body with an outline of the garment, and then lays pockets, fastenings and trim
 * on the front at about z = -Thick, with a larger offset for parts that must lie on top. Garments
 * worn open draw the shirt before the body. Colour, finish and place persist in the Modeller, so
 * the material is set again whenever a helper or detail has changed it.
 */
using Korvane.Content.Items.Modelling;
using Quillon;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.CharacterCustomization.Apparel;

internal static partial class Tops
{
    private static void LinenJacket(Modeller m)
    {
        ShirtFront(m, "FBF8F0", "5C8FA3");
        m.InCloth();
        Body(m, Blazer, null);
        Lapels(m, m.Cloth(0.88f), Matte, 40);
        m.InCloth(tone: 0.86f).At(-12.6f, 14, -Thick).Box(10, 2.4f, 1.2f, 0.4f).At(12.6f, 14, -Thick)
            .Box(10, 2.4f, 1.2f, 0.4f).At(12.4f, 41, -Thick).Box(8, 1.5f, 1.2f, 0.3f);
        // The handkerchief starts at y 42 while the pocket edge reaches 41 + 1.5 = 42.5, so its
        // foot looks tucked in.
        m.In("F6F3EA").At(12.4f, 42, -Thick)
            .Slab(Outline.Of((-3.4f, 0), (3.4f, 0), (2.4f, 3), (0.4f, 1.6f), (-1.8f, 3.6f)), 1, 0.2f);
        m.In("6B4526", Gloss).Each([Place.At(0.6f, 35, -Thick - 0.5f), Place.At(0.6f, 26, -Thick - 0.5f)], Button);
    }

    private static void DenimJacket(Modeller m)
    {
        const string stitch = "F0A24A";
        m.InCloth();
        Body(m, Long, null);
        Inside(m, Color.FromHex("F1E6D0"));
        m.InCloth(tone: 0.82f).At(0, 0.6f, -Thick).Box(4.4f, 57, 1, 0.3f).At(0, -1, 0).Box(44, 5, Thick * 2.1f, 1.3f);
        m.In(stitch).At(-2.6f, 3, -Thick).Box(0.4f, 54, 0.9f, 0.1f).At(2.6f, 3, -Thick).Box(0.4f, 54, 0.9f, 0.1f);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            m.InCloth(tone: 0.9f).At(side * 11.2f, 35, -Thick)
                .Slab(Outline.Of((-5, 6), (5, 6), (5, -5), (0, -6.6f), (-5, -5)).Round(0.5f), 1.1f, 0.3f);
            // The flap is 0.3 further forward than the pocket and the button below is 1 further,
            // so each layer shows on top of the last.
            m.InCloth(tone: 0.75f).At(side * 11.2f, 39, -Thick - 0.3f)
                .Slab(Outline.Of((-5.4f, 2.6f), (5.4f, 2.6f), (5.4f, 0), (0, -2.2f), (-5.4f, 0)).Round(0.5f), 1.2f,
                    0.3f);
            m.In("E2B04A", Metal).At(side * 11.2f, 38.4f, -Thick - 1).Ball(0, 0, 0, 0.8f, depth: 0.5f, sides: 8);
            m.In(stitch).At(side * 11.2f, 3, -Thick * 0.9f, roll: side * 5).Box(0.4f, 28, 1, 0.1f);
        }

        // Six buttons run from y 4 to 4 + 5 * 9.6 = 52, within the front strip that ends at 57.6.
        m.In("E2B04A", Metal).Each([.. Enumerable.Range(0, 6).Select(i => Place.At(0, 4 + i * 9.6f, -Thick - 0.5f))],
            Button);
        Collar(m, m.Cloth(0.84f), Matte);
        Cuffs(m, m.Cloth(0.8f));
    }

    private static void Raincoat(Modeller m)
    {
        m.InCloth(Gloss).At(0, 68, 2.4f).Ball(0, 0, 0, 14.4f, 13.4f, 7.5f, 14);
        // This darker ball makes the hood's opening: its front is at -0.8 - 5.6 = -6.4, ahead of
        // the hood's own 2.4 - 7.5 = -5.1, so it shows as a smaller dark oval.
        m.InCloth(Gloss, 0.55f).At(0, 66.6f, -0.8f).Ball(0, 0, 0, 10.2f, 10.4f, 5.6f, 12);
        m.InCloth(Gloss);
        Body(m, Outline.Mirrored((0, 60), (5, 60.6f), (10, 64.5f), (22.5f, 62), (31, 42), (37.6f, 10), (29.6f, 7.6f),
            (24.4f, 35), (22.6f, 45), (22.6f, 16), (25, -20), (0, -21)), null);
        m.InCloth(Gloss, 0.84f).At(0, -19, -Thick).Box(4.6f, 78, 1.1f, 0.3f);
        m.InCloth(Gloss, 0.84f).At(-13, 3, -Thick).Box(11, 5, 1.4f, 0.6f).At(13, 3, -Thick).Box(11, 5, 1.4f, 0.6f);
        m.In("F6F4EC", Gloss).Each([.. Enumerable.Range(0, 5).Select(i => Place.At(0, -10 + i * 14, -Thick - 0.6f))],
            x => x.At().Ball(0, 0, 0, 1.35f, depth: 0.7f, sides: 10));
        // Both cords end at y 58 on top, as 49 + 9 and 47 + 11, and hang to uneven lengths below.
        m.In("F6F4EC").At(-3.4f, 49, -Thick - 0.2f, roll: -4).Box(0.8f, 9, 0.8f, 0.3f)
            .At(3.4f, 47, -Thick - 0.2f, roll: 4).Box(0.8f, 11, 0.8f, 0.3f);
    }

    private static void Jumper(Modeller m)
    {
        m.InCloth();
        Body(m, Long, null, thick: 1.25f);
        Inside(m, m.Cloth(0.6f));
        // Alternating roll and tone make a row of balls read as a twist. The middle cable has a
        // step of 5.2 and climbs from y 8 to 49.6; the outer ones use 4.7 and stop at 45.6, lower
        // down beside the neck.
        for (var cable = -1; cable <= 1; cable++)
        {
            // Twisted cables, the pride of the fishermen's families.
            for (var i = 0; i < 9; i++)
                m.InCloth(tone: i % 2 == 0 ? 0.93f : 1.08f)
                    .At(cable * 11, 8 + i * (cable == 0 ? 5.2f : 4.7f), -Thick * 1.22f, roll: i % 2 == 0 ? 32 : -32)
                    .Ball(0, 0, 0, 1.9f, 3.6f, 1, 8);
        }

        m.InCloth(tone: 0.88f).At(0, -1.2f, 0).Box(43, 6, Thick * 2.4f, 1.8f);
        Cuffs(m, m.Cloth(0.88f));
        m.InCloth(tone: 0.9f).At(0, 66, 0.2f, pitch: 16).Ring(7.2f, 2.1f, 16, 7, 2.9f, 0.58f);
    }

    private static void LeatherJacket(Modeller m)
    {
        // The undershirt covers y 34 to 64. The jacket's outline opens in a V from (0, 34), so the
        // shirt's lower edge must not be above that point or the gap would show.
        m.In("F3F1EA").At(0, 36, -0.6f).Slab(Outline.Of((-8, -2), (8, -2), (8, 28), (-8, 28)).Round(2), 4, 1);
        m.InCloth(Gloss);
        Body(m, Outline.Mirrored((0, 34), (3.4f, 52), (7.6f, 66.5f), (10, 67), (23, 62.5f), (31, 43), (37, 11),
            (29.4f, 8.6f), (24, 36), (22, 46), (21, 26), (21.6f, 4), (0, 3)), null, folds: 0.8f);
        Lapels(m, m.Cloth(1.1f), Gloss, 36);
        m.In("C9CED4", Metal).At(1.6f, 4, -Thick, roll: -2.5f).Box(1, 32, 1.1f, 0.2f).At(-11.6f, 14, -Thick, roll: 32)
            .Box(0.9f, 11, 1.2f, 0.2f).At(12.6f, 14, -Thick, roll: -32).Box(0.9f, 11, 1.2f, 0.2f)
            .At(11.8f, 38, -Thick, roll: -64).Box(0.8f, 8, 1.1f, 0.2f);
        m.InCloth(Gloss, 0.74f).At(0, 1.4f).Box(42.6f, 5, Thick * 2, 1.4f).In("C9CED4", Metal).At(0, 1.8f, -Thick)
            .Box(5.4f, 4.2f, 1.4f, 0.4f);
        Cuffs(m, m.Cloth(0.74f));
    }

    private static void EveningCoat(Modeller m)
    {
        ShirtFront(m, "FFFFFF", "B5232E");
        m.InCloth();
        Body(m, Coat, null);
        Lapels(m, m.Cloth(0.55f), Gloss, 44);
        // i % 2 picks the column, -4.5 or 4.5, and the integer division i / 2 picks the row, at y
        // 12, 23 or 34. For i = 3 that is x 4.5, y 23.
        m.In("E2B04A", Metal).Each([.. Enumerable.Range(0, 6)
            .Select(i => Place.At(i % 2 * 9 - 4.5f, 12 + i / 2 * 11, -Thick - 0.5f))], Button);
        m.InCloth(tone: 0.7f).At(-13.6f, 4, -Thick).Box(11, 3.4f, 1.3f, 0.5f).At(13.6f, 4, -Thick)
            .Box(11, 3.4f, 1.3f, 0.5f).At(0, -34, -Thick * 0.9f).Box(0.7f, 78, 0.8f, 0.2f);
        m.In("D8384A").At(13, 48, -Thick - 0.8f).Slab(Outline.Star(2.6f, 1.9f, 6).Smooth(2), 1.2f, 0.4f);
        Cuffs(m, m.Cloth(0.62f));
    }

    private static void DutyJacket(Modeller m)
    {
        m.InCloth();
        Body(m, Long, null, folds: 0.1f);
        Inside(m, m.Cloth(0.45f));
        m.In("2A3038").At(0, 0.6f, -Thick).Box(2.2f, 57, 1, 0.3f).At(0, -1).Box(44, 4.4f, Thick * 2.1f, 1.3f);
        m.In("F3F6E8", Gloss).At(0, 22, -0.1f).Box(42.6f, 4.4f, Thick * 2.3f, 1);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // side mirrors both the position and the 14 degree roll, which tilts each band to lie
            // across a sleeve that slants outwards.
            m.In("F3F6E8", Gloss).At(side * 31.4f, 27, -0.1f, roll: side * 14).Box(8.6f, 4, Thick * 1.7f, 1);
            m.In("2A3038").At(side * 16.5f, 60.4f, -1.6f, roll: side * -22).Box(9.6f, 3.4f, 4, 0.8f);
            m.InCloth(tone: 0.8f).At(side * 11.4f, 32, -Thick).Box(9, 9.6f, 1.3f, 0.6f);
        }

        m.In("E2B04A", Metal).At(11.4f, 47.6f, -Thick - 0.2f).Slab(Outline.Star(3.1f, 1.7f, 6), 1, 0.2f);
        Collar(m, m.Cloth(0.72f), Matte);
        Cuffs(m, Color.FromHex("2A3038"));
    }
}
