/*
 * Models the armoured vests on the shared Vest outline, with a body 1.5 or 1.6 times as thick as a
 * shirt. What is fastened to the front therefore sits at −Thick times 1.35 to 1.7, and has to move
 * along if the body's thickness changes. Straps comes last and sets its own colour.
 */
using Korvane.Content.Items.Modelling;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.CharacterCustomization.Apparel;

internal static partial class Tops
{
    private static void PaddedVest(Modeller m)
    {
        m.InCloth();
        Body(m, Vest, null, thick: 1.5f);
        m.InCloth(tone: 0.92f);
        // Four rows of two pads. Rows are 10.4 apart and pads 9.6 high, which leaves seams of 0.8;
        // columns run from 0.8 to 19.8 on either side.
        for (var row = 0; row < 4; row++)
        {
            for (var column = -1; column <= 1; column += 2)
                m.At(column * 10.3f, 4.4f + row * 10.4f, -Thick * 1.35f).Box(19, 9.6f, 4.4f, 2);
        }

        // Fills the gap of 1.6 between the two columns of pads.
        m.In("2A2F36").At(0, 2, -Thick * 1.5f).Box(1.6f, 45, 2.4f, 0.4f);
        Straps(m, "2A2F36");
    }

    private static void PoliceVest(Modeller m)
    {
        m.InCloth();
        Body(m, Vest, null, thick: 1.5f);
        // The belt and the pouches share this tone. Each pouch is drawn from its own origin: the
        // flap spans 9.6 to 14, past the pouch's top at 13, and is a little wider and further
        // forward, so that it covers the edge.
        m.InCloth(tone: 0.75f).At(0, 3, -Thick * 1.4f).Box(40, 7, 3, 1)
            .Each([Place.At(-13.4f, 12, -Thick * 1.6f), Place.At(0, 12, -Thick * 1.6f),
                    Place.At(13.4f, 12, -Thick * 1.6f)], x => x.At().Box(11, 13, 4.6f, 1.4f).At(0, 9.6f, -0.4f)
                .Box(11.5f, 4.4f, 4.8f, 1));
        m.In("F3F1EA", Gloss).At(0, 28.6f, -Thick * 1.5f).Box(34, 5, 1.2f, 0.3f);
        // Checks on the light strip, 4 apart from −14 to 14. Even ones run the full height of 4.6,
        // odd ones only the upper half, from 2.3 up.
        for (var i = 0; i < 8; i++)
            m.InCloth(tone: 0.8f).At(-14 + i * 4, 28.8f, -Thick * 1.5f - 0.3f)
                .Box(2, i % 2 == 0 ? 4.6f : 2.3f, 1, 0.1f, y: i % 2 == 0 ? 0 : 2.3f);
        m.In("E2B04A", Metal).At(0, 40.8f, -Thick * 1.45f).Slab(Outline.Star(4.8f, 2.7f, 7), 1.6f, 0.3f)
            .In("F3F1EA", Gloss).Slab(Outline.Circle(2, 14), 2, 0.3f);
        Straps(m, "1B222B");
    }

    private static void GarrisonVest(Modeller m)
    {
        m.InCloth();
        var (dark, sand) = (m.Cloth(0.66f), m.Cloth(1.3f));
        // Camouflage from two waves whose sum lies between −2 and 2. At (0, 0) it is 0 + 1 = 1,
        // above 0.7 and so dark; below −0.8 is sand, and the rest plain cloth. The var pattern
        // always matches and merely names the sum for both tests.
        Body(m, Vest, p => MathF.Sin(p.X * 0.42f + MathF.Sin(p.Y * 0.3f) * 2) + MathF.Cos(p.Y * 0.37f) is var tone
            && tone > 0.7f ? dark : tone < -0.8f ? sand : m.Cloth(), thick: 1.6f);
        m.InCloth(tone: 0.82f).Each([.. Enumerable.Range(0, 3).Select(i => Place.At(-13 + i * 13, 7, -Thick * 1.7f))],
            x => x.At().Box(11.4f, 16, 5, 1.4f).At(0, 11, -0.4f).Box(12, 6, 5.2f, 1.2f));
        // Closing tabs of the pouches above, 3 further forward to show on the flaps. The x formula
        // is the same in both lists, so change them together.
        m.In("2F3626").Each([.. Enumerable.Range(0, 3).Select(i => Place.At(-13 + i * 13, 16, -Thick * 1.7f - 3))],
            x => x.At().Box(2.4f, 7, 0.9f, 0.3f));
        m.InCloth(tone: 0.7f).Each([Place.At(0, 29, -Thick * 1.5f), Place.At(0, 33.4f, -Thick * 1.5f)], x => x.At()
            .Box(36, 2.4f, 1.6f, 0.4f));
        m.In("C9CED4", Metal).At(-9, 38.6f, -Thick * 1.5f).Ring(1.6f, 0.4f, 10, 5).In("2A2F36", Gloss)
            .At(11, 38, -Thick * 1.6f).Box(5, 9, 3.4f, 0.9f).At(12.6f, 46, -Thick * 1.6f).Box(0.8f, 9, 0.8f, 0.3f);
        Straps(m, "3A4230");
    }
}
