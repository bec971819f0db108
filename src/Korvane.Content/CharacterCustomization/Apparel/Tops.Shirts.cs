/*
 * Models the shirts as layers from back to front: a padded body, a dark disc in the neck opening,
 * then bands, prints, pockets and buttons towards −z. The modeller remembers the last material,
 * and shared helpers such as Inside leave their own behind, so the methods set the cloth again
 * before the next part. Tee is also the base of the striped and gull shirts, which differ from it
 * by a paint function or by a print laid on top.
 */
using System.Numerics;
using Korvane.Content.Items.Modelling;
using Quillon;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.CharacterCustomization.Apparel;

internal static partial class Tops
{
    /// <summary>
    /// With null for paint the body stays in plain cloth. The neck band and the hem strip take the
    /// darker 0.86 tone, which has to be set after Inside.
    /// </summary>
    private static void Tee(Modeller m, Func<Vector2, Color>? paint)
    {
        m.InCloth();
        Body(m, Short, paint);
        Inside(m, m.Cloth(0.6f));
        m.InCloth(tone: 0.86f);
        NeckBand(m, 1.1f);
        m.At(0, 0, -0.2f).Slab(Outline.Of((-21.6f, -0.4f), (21.6f, -0.4f), (21.4f, 1.8f), (-21.4f, 1.8f)).Round(0.5f),
            Thick * 1.1f, 0.9f);
    }

    private static void StripedTee(Modeller m)
    {
        var (white, color) = (Color.FromHex("F6F3EA"), m.Cloth());
        // Row counts from the lowest point of Short, −0.6: y = 3 gives floor(1.3 / 3.98) = 0,
        // white, and y = 6 gives 1, coloured. Below the first border the row is −1, whose
        // remainder is −1, so the hem is coloured too.
        Tee(m, p => Row(Short, p) % 2 == 0 ? white : color);
    }

    private static void GullTee(Modeller m)
    {
        Tee(m, null);
        // Inside Here the coordinates count from the middle of the chest, so this one place moves
        // the whole gull.
        m.At(0.4f, 33, -Thick).Here(x =>
        {
            x.In("FDFCF7").At().Slab(Outline.Of((-15, 6.4f), (-9, 8.4f), (-3.6f, 3.8f), (0, 1.4f), (3.6f, 3.8f),
                    (9, 8.4f), (15, 6.4f), (8.6f, 4), (4.6f, -2), (0, -5.2f), (-4.6f, -2), (-8.6f, 4)).Smooth(3),
                0.9f, 0.2f);
            x.In("3A4450").Slab(Outline.Of((-15, 6.4f), (-11.6f, 7.9f), (-9.8f, 5.2f)), 1.1f, 0.1f)
                .Slab(Outline.Of((15, 6.4f), (11.6f, 7.9f), (9.8f, 5.2f)), 1.1f, 0.1f);
            x.In("F2933A").At(0, -5.4f).Slab(Outline.Of((-1.2f, 0.6f), (1.2f, 0.6f), (0, -3)), 1, 0.1f);
        });
    }

    private static void FlannelShirt(Modeller m)
    {
        var (light, dark) = (m.Cloth(1.35f), m.Cloth(0.55f));
        m.InCloth();
        // Zero folds make the relief flat, so that the straight stripes laid on the front below
        // don't sink into waves.
        Body(m, Long, p => Row(Long, p) % 3 == 0 ? dark : m.Cloth(), folds: 0);
        Inside(m, m.Cloth(0.5f));
        m.In(dark);
        for (var i = 0; i < 6; i++)
        {
            // Gives −17.5, −10.5 and so on to 17.5. Stripes beyond 12 are shorter because the
            // shoulder slopes down there.
            var x = -17.5f + i * 7;
            m.At(x, 0, -Thick * 0.92f).Box(1.9f, MathF.Abs(x) > 12 ? 46 : 54, 1, 0.1f, y: 5);
        }

        m.In(light);
        // Falls halfway between the dark stripes: −14, −7, 0, 7, 14.
        for (var i = 0; i < 5; i++)
            m.At(-14 + i * 7, 0, -Thick * 0.92f).Box(0.6f, 50, 1.1f, 0.1f, y: 5);
        m.InCloth(tone: 0.85f).At(0, 1, -Thick).Box(3.4f, 57, 1, 0.3f);
        Buttons(m, "F6F3EA", 6, 54);
        Collar(m, m.Cloth(0.92f), Matte);
        m.InCloth(tone: 0.8f).At(10.4f, 38, -Thick)
            .Slab(Outline.Of((-4.4f, -5), (0, -6.4f), (4.4f, -5), (4.4f, 5), (-4.4f, 5)).Round(0.6f), 1.3f, 0.3f);
        Cuffs(m, m.Cloth(0.7f));
    }

    private static void SilkShirt(Modeller m)
    {
        m.InCloth(Gloss);
        Body(m, Long, null, folds: 0.9f);
        Inside(m, m.Cloth(0.5f));
        // Inside has changed the material, so the gloss has to be asked for again.
        m.InCloth(Gloss, 1.12f).At(0, 1, -Thick).Box(3, 56, 1, 0.3f);
        Buttons(m, "FBE7B8", 6, 53);
        Collar(m, m.Cloth(1.15f), Gloss);
        Cuffs(m, m.Cloth(1.12f));
        m.In("FBE7B8", Metal).At(33.2f, 14, -2.6f).Ball(0, 0, 0, 0.8f, sides: 6).At(-33.2f, 14, -2.6f)
            .Ball(0, 0, 0, 0.8f, sides: 6);
    }
}
