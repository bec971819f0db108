/*
 * Lists the five bags that can be worn and models each of them in code. Every entry of All joins
 * its words, design id, numbers and colours to one modelling method, which builds the shape on the
 * Modeller it is given. The modeller remembers its material and place from step to step, so the
 * order of the calls in a chain matters. Straps is shared by the three bags that are worn on the
 * back.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Farm;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using static Korvane.Content.CharacterCustomization.Apparel.ClothesItems;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.CharacterCustomization.Apparel;

/// <summary>Carried on the back or over a shoulder; the side with the pockets faces −z.</summary>
internal static class Bags
{
    /// <summary>
    /// Each bag comes in three colours. Parts made with InCloth name no colour and leave it to the
    /// item, while parts made with In look the same on all three. Grip has to follow the handle
    /// when a model changes: the courier's strap peaks at 52, and the string bag's handles rise 20
    /// from the rim at 27, which gives 47.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        Wear(1101, ClothesSlot.Accessory, new("Canvas backpack", "Холщовый рюкзак", "Carries more than it promises.", "Вмещает больше, чем обещает."),
            "bag_city", 0.8f, 320, "C9A878 7B8446 2E7F93", new(CanvasBackpack) { View = new(-28, 14), Grip = new(0, 43, 4), Carried = Carried.Hanging }),
        Wear(1102, ClothesSlot.Accessory, new("Courier bag", "Сумка курьера", "Knows every staircase.", "Знает все лестницы города."),
            "bag_messenger", 0.7f, 280, "D9603B 22303C F2C14E", new(CourierBag) { View = new(-22, 12), Grip = new(0, 52, 0), Carried = Carried.Hanging }),
        Wear(1103, ClothesSlot.Accessory, new("School satchel", "Школьный ранец", "Smells of pencils for ever.", "Навсегда пахнет карандашами."),
            "bag_school", 0.8f, 190, "A5523A 3D6B8F 5C7A4B", new(Satchel) { View = new(-26, 16), Grip = new(0, 34, 0), Carried = Carried.Hanging }),
        Wear(1104, ClothesSlot.Accessory, new("Trail pack", "Походный рюкзак", "A house with shoulder straps.", "Дом на лямках."),
            "bag_hiking", 1, 650, "2F7F93 D1495B 6E7B4A", new(TrailPack) { View = new(-30, 12), Grip = new(0, 66, 6), Carried = Carried.Hanging }, Rarity.Rare),
        Wear(1105, ClothesSlot.Accessory, new("String bag", "Авоська", "Everyone sees what's for supper.", "Все видят, что у вас на ужин."),
            "bag_purse", 0.1f, 40, "E8785A F1EBDD 4FA7A0", new(StringBag) { View = new(-16, 10), Grip = new(0, 47, 0), Carried = Carried.Hanging }),
    ];

    /// <summary>
    /// Draws both shoulder straps as mirror images on +z, the side of the wearer's back. They leave
    /// the pack at the given height, bulge outwards and come back to a fixed height of 5; with a
    /// top of 38 the points lie at 38, 35, 19 and 5. The tone shades them against the cloth of the
    /// pack.
    /// </summary>
    private static void Straps(Modeller m, float top, float tone)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.InCloth(tone: tone).At()
                .Limb(6, 4, new(side * 6, top, 5, 2.4f, 0.6f), new(side * 9, top - 3, 11, 2.4f, 0.7f),
                    new(side * 11, top * 0.5f, 12, 2.2f, 0.6f), new(side * 12.4f, 5, 6, 1.4f, 0.5f));
    }

    private static void CanvasBackpack(Modeller m)
    {
        m.InCloth().Box(30, 40, 14, 4.5f).InCloth(tone: 0.86f).At(0, 3, -8).Box(22, 16, 6, 2.4f);
        // The lid is one wider than the body and stands out in front, so that the two surfaces
        // don't coincide.
        m.InCloth(tone: 1.1f).At(0, 26, -2.4f).Box(31, 17, 12, 4.6f);
        // The step runs once for each strap and ends by taking up the leather again. Without that,
        // the second strap would be made in the metal of the first one's buckle.
        m.In("8A5230", Gloss).Each([Place.At(-7), Place.At(7)], x => x.At(0, 12, -9.4f).Box(2.6f, 22, 4, 0.6f)
            .In("E2B04A", Metal).At(0, 20, -11.3f).Box(4, 3.6f, 1, 0.4f).In("8A5230", Gloss));
        m.At(0, 42).Bent(1, 6, 3, (-4, -1.6f, 3), (0, 3, 3), (4, -1.6f, 3));
        Straps(m, 38, 0.72f);
        m.In("2F7F93").At(8, 34, -8.6f).Slab(Outline.Star(2.8f, 1.4f), 0.8f, 0.2f);
    }

    private static void CourierBag(Modeller m)
    {
        // The darker body is 38 wide and the flap 39, so the flap overlaps it at the sides; the
        // bright stripe, at 39.2, lies over both.
        m.InCloth(tone: 0.8f).At().Box(38, 26, 11, 2.6f).InCloth().At(0, 5, -2.6f).Box(39, 22.6f, 9, 2.6f);
        m.In("F3F6E8", Gloss).At(0, 8, -7).Box(39.2f, 2.8f, 1, 0.3f);
        m.In("22262C").Each([Place.At(-11), Place.At(11)], x => x.At(0, 2, -7).Box(3.4f, 19, 1.6f, 0.5f).At(0, 4, -7.6f)
            .Box(5, 4.4f, 2, 0.7f));
        // Both ends start at height 22, below the body's top at 26, so the strap seems to grow out
        // of the bag.
        m.At().Limb(6, 5, new(-18.6f, 22, 0, 0.6f, 2), new(-15, 40, 1, 0.6f, 2), new(0, 52, 2, 0.6f, 2),
            new(15, 40, 1, 0.6f, 2), new(18.6f, 22, 0, 0.6f, 2));
        // An envelope: a pale plate, with a red triangle 0.4 further forward so that it isn't
        // buried in it.
        m.In("F6F3EA").At(0, 18.6f, -7)
            .Slab(Outline.Of((-4, -2.6f), (4, -2.6f), (4, 2.6f), (-4, 2.6f)).Round(0.4f), 1, 0.2f).In("C8382E")
            .At(0, 18.6f, -7.4f).Slab(Outline.Of((-3.8f, 2.4f), (0, -0.8f), (3.8f, 2.4f)), 0.6f, 0.1f);
    }

    private static void Satchel(Modeller m)
    {
        m.InCloth(Gloss, 0.8f).Box(34, 27, 11, 1.8f).InCloth(Gloss).At(0, 10, -2.4f).Box(35, 18.6f, 9, 2);
        // As on the canvas backpack, the step goes back to the cloth after the buckle, so that the
        // second strap matches the first.
        m.InCloth(Gloss, 0.62f).Each([Place.At(-10), Place.At(10)], x => x.At(0, 5, -6.6f).Box(3, 20, 1.6f, 0.5f)
            .In("E2B04A", Metal).At(0, 7.4f, -7.5f).Box(4.6f, 4.4f, 1, 0.5f).InCloth(Gloss, 0.62f));
        m.At(0, 28).Bent(1.1f, 7, 4, (-6, -1, 0), (-5, 4.4f, 0), (5, 4.4f, 0), (6, -1, 0));
        m.In("F2C14E", Gloss).At(0, 19, -7).Slab(Outline.Circle(3, 16), 0.8f, 0.2f).InCloth(Gloss, 0.6f)
            .At(0, 19, -7.4f).Slab(Outline.Star(1.9f, 0.9f), 0.6f, 0.1f);
        // Two pencils that lean apart. Their lower ends at 26 stay hidden under the flap, which
        // reaches 28.6.
        m.In("F6DFA8", Gloss).At(13, 26, 1, roll: -8).Box(1.2f, 12, 1.2f, 0.2f).In("D8452F", Gloss)
            .At(10, 26, 1, roll: 4).Box(1.2f, 10, 1.2f, 0.2f);
        Straps(m, 26, 0.62f);
    }

    private static void TrailPack(Modeller m)
    {
        m.InCloth().Box(32, 50, 18, 6).InCloth(tone: 0.8f).At(0, 4, -9).Box(25, 20, 9, 3.6f).InCloth(tone: 1.16f)
            .At(0, 46, -0.6f).Box(34, 13, 21, 5);
        // Each side gets a pocket, a dark band down the front and a buckle at the band's upper
        // end.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            m.InCloth(tone: 0.7f).At(side * 17, 6, 0).Box(7, 22, 11, 2.6f).In("22262C").At(side * 8.6f, 22, -9.4f)
                .Box(2, 34, 1.6f, 0.4f).In("F2A33A", Gloss).At(side * 8.6f, 42, -10.4f).Box(4, 4, 1.6f, 0.6f);
        // The rolled mat is turned upright and then laid on its side by the roll of -90, so its
        // length of 38 runs from x -19 to 19. The two bands have a radius of 5.8 and so lie just
        // outside its 5.6.
        m.In("E8A54A").At(-19, 63.4f, 0, roll: -90)
            .Turned(14, (0, 0), (5, 0), (5.6f, 0.8f), (5.6f, 37.2f), (5, 38), (0, 38)).In("B5743A").Ring(3, 0.3f, 14, 4)
            .At(-19, 63.4f).In("22262C")
            .Each([Place.At(-10, 63.4f), Place.At(10, 63.4f)], x => x.At(roll: 90).Ring(5.8f, 0.5f, 16, 5, 1.3f));
        // The bottle begins at 24, inside the side pocket that ends at 28, and only its upper part
        // shows.
        m.In("7FC0D8", Gloss).At(17, 24, 0).Turned(10, (0, 0), (2.8f, 0), (2.8f, 7), (1.4f, 9), (1.4f, 11), (0, 11));
        Straps(m, 46, 0.62f);
    }

    private static void StringBag(Modeller m)
    {
        // What is bought shows through the net, as on every market day.
        m.Each([Place.At(-6, 5, 0, scale: 1.5f), Place.At(6, 5.4f, -2, scale: 1.5f),
            Place.At(0.4f, 13, 1, scale: 1.45f)], x => Produce.Orange(x, false));
        // A long loaf, leaning, that sticks out well above the rim at 27.
        m.In("D98E45").At(8, 10, 4, roll: -16)
            .Limb(10, 3, new(0, 0, 0, 2), new(0, 3, 0, 3.4f), new(0, 26, 0, 3.4f), new(0, 30, 0, 0.8f));
        m.InCloth();
        const int cords = 12;
        (float Radius, float Y)[] rings = [(4, 1), (12.4f, 5.6f), (14.6f, 12.4f), (13, 20), (8, 27)];
        // Twelve starting points with one cord to the left and one to the right from each make 24
        // cords.
        for (var i = 0; i < cords; i++)
        {
            foreach (var turn in (ReadOnlySpan<int>)[-1, 1])
            {
                var path = new (float, float, float)[rings.Length];
                for (var ring = 0; ring < rings.Length; ring++)
                {
                    // From ring to ring a cord moves on by half a step, to one side or the other.
                    // Cords of opposite turn therefore meet at every ring: at ring 2, cord 0 going
                    // forwards and cord 2 going backwards both stand at step 1. That makes the
                    // knots of the net.
                    var (sin, cos) = MathF.SinCos((i + turn * ring * 0.5f) * MathF.Tau / cords);
                    // The net is flattened to 0.86 from front to back, the same depth as the rim
                    // below, and its last ring matches the rim's height of 27 and radius of 8.
                    // Change them together, or the cords will miss the rim.
                    path[ring] = (cos * rings[ring].Radius, rings[ring].Y, sin * rings[ring].Radius * 0.86f);
                }

                m.At().Tube(0.42f, 3, path);
            }
        }

        m.At(0, 27).Ring(8, 0.8f, 18, 5, depth: 0.86f)
            .Bent(0.9f, 6, 5, (-7.6f, 0, -2), (-5, 12, -1), (0, 20, 0), (5, 12, -1), (7.6f, 0, -2))
            .Bent(0.9f, 6, 5, (-7.6f, 0, 2), (-5, 11, 2), (0, 19, 1), (5, 11, 2), (7.6f, 0, 2));
    }
}
