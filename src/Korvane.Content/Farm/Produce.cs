/*
 * Defines the seven foods that come from the fields, items 41 to 47, and draws their models. All
 * gives each item a recipe that calls one of the drawing methods below, for the small berries
 * several times in different places. A drawing method works on the modeller it is given, where In
 * sets the colour and At the place for the shapes that follow, so the order of the calls matters.
 * At counts from the place the method was called in, which lets the same fruit be set down
 * anywhere.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items.Modelling;
using static Korvane.Content.Items.Modelling.Finish;
using static Korvane.Content.Shop.Meal;

namespace Korvane.Content.Farm;

/// <summary>What grows in the fields.</summary>
internal static class Produce
{
    private const string Leaf = "5C9A3C";

    /// <summary>
    /// Items and recipes are made anew on each read, so two reads don't give the same objects.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        Food(41, 0.2f, 14, 8, new("Strawberries", "Клубника", "They were told nice things while growing.", "Росли под добрые слова."),
            new(m => m.Each([Place.At(-2.5f, 1.9f, 0.6f, 62, 30), Place.At(2.3f, 1.9f, 1.2f, 66, -40),
                Place.At(0.2f, 2.9f, -2.4f, 24, 8, 8, 1.12f)], Strawberry)) { View = new(-10, 28) }),
        Food(42, 0.2f, 10, 7, new("Apple", "Яблоко", "Crunches loud enough to wake a guard.", "Хрустит так, что просыпается сторож."),
            new(Apple) { View = new(-20, 20) }),
        Food(43, 0.2f, 12, 8, new("Orange", "Апельсин", "Grows in front of the town hall. Officially, nobody picks them.", "Растёт у ратуши. Официально их никто не рвёт."),
            new(m => Orange(m, true)) { View = new(-18, 22) }),
        Food(44, 0.1f, 8, 6, new("Carrot", "Морковь", "Good for the eyes and for horses.", "Полезна глазам и лошадям."),
            new(Carrot) { View = new(0, 10, -42), Grip = new(0, 14, 0) }),
        Food(45, 1, 16, 10, new("Cabbage", "Капуста", "Don't raise your voice near it.", "При ней не ругаются."),
            new(Cabbage) { View = new(-20, 30), Grip = new(9, 6, 0) }),
        Food(46, 0.2f, 18, 9, new("Raspberries", "Малина", "Half of them reach the basket.", "До корзины доходит половина."),
            new(m => m.Each([Place.At(-2.1f, 1.5f, 0.8f, 70, 30), Place.At(2.2f, 1.5f, 1, 70, -50),
                Place.At(0, 2, -1.8f, 30, 10, 6, 1.1f)], Raspberry)) { View = new(-10, 28) }),
        Food(47, 0.2f, 20, 10, new("Blueberries", "Черника", "Your tongue will testify against you.", "Язык выдаст вас сразу."),
            new(Blueberries) { View = new(-10, 34) }),
    ];

    /// <summary>Hangs from its stalk, 5 cm long.</summary>
    public static void Strawberry(Modeller m)
    {
        m.In("E0322E", Gloss).At().Rounded(12, 3, (0, -2.8f), (1.3f, -1.6f), (2.1f, 0.6f), (1.5f, 2.1f), (0, 2.2f));
        m.In("FFD877");
        // Thirteen seeds wind down from 1.2 to -1.92, each turned by about 137 degrees against the
        // one before.
        for (var i = 0; i < 13; i++)
        {
            var y = 1.2f - i * 0.26f;
            var (sin, cos) = MathF.SinCos(i * 2.399f);
            // Two straight lines stand in for the outline of the berry and meet at 2.06 where y is
            // 0, so there is no jump. The first seed, at 1.2, sits 1.87 out; the last, at -1.92,
            // only 0.87, near the tip.
            var radius = y > 0 ? 2.06f - y * 0.16f : 2.06f + y * 0.62f;
            m.At(cos * radius, y, sin * radius).Ball(0, 0, 0, 0.17f, 0.25f, sides: 4);
        }

        m.In(Leaf);
        for (var i = 0; i < 6; i++)
            m.At(0, 2.2f, 0, yaw: i * 60)
                .Limb(5, 2, new(0, 0, 0, 0.3f, 0.12f), new(0, 0.25f, 1.1f, 0.55f, 0.12f), new(0, -0.35f, 2.1f, 0.05f));
        m.At(0, 2.2f).Bent(0.17f, 5, 2, (0, 0, 0), (0, 0.7f, 0), (0.5f, 1.3f, 0));
    }

    public static void Apple(Modeller m)
    {
        // The outline starts on the axis at 0.9, dips to 0.1 and ends on the axis at 6.1 after a
        // peak of 7.3, which gives the hollows at the bottom and the top.
        m.In("D0322C", Gloss).At()
            .Rounded(16, 3, (0, 0.9f), (1.1f, 0.1f), (3, 1.5f), (4, 4.4f), (3.2f, 6.9f), (1.6f, 7.3f), (0.3f, 6.2f),
                (0, 6.1f));
        // The stalk begins at 6, just under the floor of the upper hollow at 6.1, so it doesn't
        // float.
        m.In("6B4526").At(0, 6).Bent(0.28f, 5, 2, (0, 0, 0), (0.1f, 1.4f, 0), (0.7f, 2.6f, 0));
        m.In(Leaf).At(0.4f, 7.9f, -0.2f, roll: 24, yaw: 20)
            .Limb(6, 3, new(0, 0, 0, 0.05f), new(1.4f, 0.35f, 0, 0.95f, 0.16f), new(3.3f, 0, 0, 0.05f));
    }

    /// <summary>
    /// The whole orange is drawn in either case; isCut only adds a half beside it.
    /// </summary>
    public static void Orange(Modeller m, bool isCut)
    {
        m.In("F28A1E").At(0, 3.9f).Ball(0, 0, 0, 4, 3.8f, sides: 16).In("5C7A35").At(0, 7.6f)
            .Ball(0, 0, 0, 0.5f, 0.25f, sides: 5);
        m.In(Leaf).At(0.2f, 7.7f, 0, roll: 18, yaw: 30)
            .Limb(6, 3, new(0, 0, 0, 0.05f), new(1.5f, 0.3f, 0, 1, 0.15f), new(3.5f, -0.2f, 0, 0.05f));
        if (!isCut)
            return;

        // Each is used for a single place here so that the half has a base of its own, to which
        // the At calls inside return.
        m.Each([Place.At(3.6f, 3.3f, -3.8f, 26, -14)], half =>
        {
            // The half is turned with its cut at height 0, and the pitch sets that cut upright. It
            // then lies in the plane in which Slab draws, so the segments below go back to At()
            // without a pitch.
            half.In("F28A1E").At(pitch: -90)
                .Turned(16, (3.3f, 0), (3.2f, -0.9f), (2.3f, -2.5f), (0.01f, -3.2f), (0, -3.2f));
            half.In("FFF0D0").Turned(16, (3.3f, 0), (3.2f, 0.1f), (0, 0.12f)).In("FFA733", Gloss);
            // Eight segments, 45 degrees apart, reach from 0.35 to 2.85 and leave a pale rim up to
            // 3.2.
            for (var i = 0; i < 8; i++)
                half.At().Slab(Outline.Of((0.35f, 0), (2.5f, -0.85f), (2.85f, 0), (2.5f, 0.85f)).Turned(i * 45), 0.5f,
                    0.06f);
        });
    }

    public static void Carrot(Modeller m)
    {
        m.In("F07F22").At().Rounded(12, 3, (0, 0), (0.7f, 1.6f), (1.5f, 8), (2.3f, 14.5f), (1.7f, 16.8f), (0, 17));
        m.In("C9601A");
        // The grooves follow the taper: each is 1.8 higher than the last and about 0.23 further
        // out. The first passes 0.82 from the axis, the seventh 2.23, both close to the skin at
        // that height.
        for (var i = 0; i < 7; i++)
            m.At(0, 3.5f + i * 1.8f, 0, yaw: i * 137)
                .Bent(0.13f, 4, 2, (-0.5f, 0, -0.66f - i * 0.225f), (0.1f, 0, -0.82f - i * 0.235f),
                    (0.7f, 0, -0.6f - i * 0.225f));
        m.In(Leaf);
        // Pitch switches between 12 and 22 degrees and the length runs 9, 8, 7, so the tuft looks
        // uneven without random numbers. The leaves start at 16.5, inside the crown that ends at
        // 17.
        for (var i = 0; i < 6; i++)
            m.At(0, 16.5f, 0, yaw: i * 60, pitch: i % 2 == 0 ? 12 : 22)
                .Limb(6, 3, new(0, 0, 0, 0.35f), new(0, 3.5f, 0, 0.4f), new(0, 6.2f, 0, 1.25f, 0.7f),
                    new(0, 9 - i % 3, 0, 0.1f));
    }

    public static void Cabbage(Modeller m)
    {
        m.In("C4DF98").At(0, 7.2f).Ball(0, 0, 0, 6.3f, 6, sides: 16);
        for (var i = 0; i < 9; i++)
        {
            // Three tight leaves around the head, six that open towards the ground.
            var isOpen = i >= 3;
            // The open leaves point to 12, 72, 132 degrees and so on, the tight ones to 40, 160
            // and 280, so each tight leaf shows in a gap between two open ones. Here makes this
            // place the base for AddLeaf, whose own At() would otherwise go back to the foot of
            // the cabbage.
            m.At(0, 1, 0, yaw: isOpen ? i * 60 + 12 : i * 120 + 40).Here(leaf => AddLeaf(leaf, isOpen));
        }
    }

    private static void AddLeaf(Modeller m, bool isOpen)
    {
        // Both spines need at least four sections with the fifth value set, because the ribs read
        // High from them.
        Section[] spine = isOpen
            ? [new(0, 0, -2, 1.6f, 0.4f), new(0, 1.6f, -6.4f, 4.6f, 0.5f), new(0, 5.4f, -8.6f, 5.4f, 0.5f),
                new(0, 8.4f, -10.4f, 3.6f, 0.4f), new(0, 9, -11.6f, 1, 0.3f)]
            : [new(0, 0.2f, -1.5f, 1.5f, 0.4f), new(0, 3, -6, 4.8f, 0.6f), new(0, 7, -6.7f, 5.6f, 0.6f),
                new(0, 10.6f, -4.8f, 4.4f, 0.6f), new(0, 12.6f, -1, 1.6f, 0.4f)];
        m.In(isOpen ? "6FA84C" : "96C56C").At().Limb(8, 2, spine);
        m.In("E4F0C4");
        for (var side = -1; side <= 1; side++)
        {
            var rib = new Section[4];
            // A rib follows the first four sections of the spine, 0.8 of the leaf's half thickness
            // off its middle. The side ribs fan out from 0.1 to 3.55. The width shrinks by 0.3 a
            // step to a tenth at i = 3; a fifth point would make it negative.
            for (var i = 0; i < 4; i++)
                rib[i] = new(side * (i * 1.15f + 0.1f), spine[i].At.Y + (side == 0 ? 0 : 0.3f),
                    spine[i].At.Z - spine[i].High!.Value * 0.8f, (side == 0 ? 0.42f : 0.26f) * (1 - i * 0.3f));
            m.Limb(4, 2, rib);
        }
    }

    public static void Raspberry(Modeller m)
    {
        m.In("D63A63", Gloss);
        (int Count, float Radius)[] rings = [(6, 1.15f), (6, 1.25f), (4, 0.9f), (2, 0.42f)];
        for (var ring = 0; ring < rings.Length; ring++)
        {
            var (count, radius) = rings[ring];
            for (var i = 0; i < count; i++)
            {
                // Odd rings are turned by half a step, so their beads sit between those of the
                // ring above: 30 degrees for the second ring of six.
                var (sin, cos) = MathF.SinCos((i + ring % 2 * 0.5f) * MathF.Tau / count);
                m.At(cos * radius, 1.3f - ring * 0.86f, sin * radius).Ball(0, 0, 0, 0.72f, sides: 6);
            }
        }

        m.In(Leaf);
        for (var i = 0; i < 5; i++)
            m.At(0, 1.8f, 0, yaw: i * 72)
                .Limb(5, 1, new(0, 0, 0, 0.3f, 0.1f), new(0, 0.2f, 0.8f, 0.4f, 0.1f), new(0, 0, 1.7f, 0.05f));
        m.At(0, 1.8f).Tube(0.15f, 5, (0, 0, 0), (0.1f, 1, 0));
    }

    /// <summary>
    /// Places with a height of 1.5 rest on the ground, as that is the berry's half height; the one
    /// at 3.7 lies on top of the others.
    /// </summary>
    private static void Blueberries(Modeller m)
    {
        (float X, float Y, float Z)[] places =
            [(-2.1f, 1.5f, -1.2f), (1, 1.5f, -2.2f), (2.9f, 1.5f, 0.5f), (0.2f, 1.5f, 1), (-2.4f, 1.5f, 1.9f),
                (-0.4f, 3.7f, -0.5f), (1.5f, 1.5f, 3)];
        foreach (var (x, y, z) in places)
        {
            // The tilt comes from the place itself, so the berries look in different directions: x
            // = -2.1 gives a pitch of -42.9 degrees.
            m.In("4A5FA8").At(x, y, z, pitch: -24 + x * 9, roll: z * 12).Ball(0, 0, 0, 1.65f, 1.5f, sides: 12);
            // Here keeps the berry's tilt as the base, so its crown leans with it.
            m.In("2A3566").Here(berry => berry.At(0, 1.36f).Slab(Outline.Star(0.85f, 0.45f), 0.01f, 0)
                .At(0, 1.4f, 0, pitch: 90).Slab(Outline.Star(0.85f, 0.45f), 0.3f, 0.05f));
        }

        m.In(Leaf).At(-3.2f, 3.2f, 0.4f, yaw: 160, roll: 24)
            .Limb(6, 3, new(0, 0, 0, 0.05f), new(1.6f, 0.4f, 0, 1.1f, 0.15f), new(3.8f, 0, 0, 0.05f));
        m.At(1.5f, 3.3f, 1.8f, yaw: -20, roll: 20)
            .Limb(6, 3, new(0, 0, 0, 0.05f), new(1.6f, 0.4f, 0, 1.1f, 0.15f), new(3.8f, 0, 0, 0.05f));
    }
}
