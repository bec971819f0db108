/*
 * Defines watches and bracelets as wearable items and builds their 3D models in code. All pairs
 * each item's data with a Recipe that holds a model method, and that method draws on the Modeller
 * it is given. The Modeller carries colour, finish and place from one call to the next, so a part
 * is drawn with what In, InCloth or At set last, and the order of calls matters. Wrist watches
 * stack a band, a case placed by Dial, and then Hands just above the face; the pocket watch and
 * the bracelets build their shapes directly.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Quillon;
using static Korvane.Content.CharacterCustomization.Apparel.ClothesItems;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.CharacterCustomization.Apparel;

/// <summary>Watches and bracelets.</summary>
internal static class Jewellery
{
    /// <summary>
    /// The body runs again on each read and calls Wear for the whole list, so keep the result if it
    /// is needed often. Model parts drawn with Cloth or InCloth follow the item's colours; hex
    /// literals stay the same.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        Wear(2201, ClothesSlot.Watch, new("Plastic watch", "Пластиковые часы", "Right twice a day, cheerful all day.", "Точные дважды в день, весёлые всегда."),
            "watch_digital", 0.1f, 50, "4FA7A0 E8785A 3A4048", Watch(m => Wristwatch(m, "F6F3EA", "3A4450", Gloss, Gloss))),
        Wear(2202, ClothesSlot.Watch, new("Diver's watch", "Часы ныряльщика", "Good to 200 metres. You aren't.", "Выдержат 200 метров. Проверять не нужно."),
            "watch_steel", 0.2f, 1_400, "2F4E8C 22262E C65B3A", Watch(DiversWatch), Rarity.Epic),
        Wear(2203, ClothesSlot.Watch, new("Pocket watch", "Карманные часы", "Takes time to tell the time.", "Чтобы узнать время, нужно время."),
            "watch_classic", 0.1f, 2_200, "D0D4D8 D9B25A C98B6B", new(PocketWatch) { View = new(-14, 10, 8) }, Rarity.Epic),
        Wear(2204, ClothesSlot.Watch, new("Gold watch", "Золотые часы", "Says what you earn, then what time it is.", "Сначала показывают доход, потом время."),
            "watch_gold", 0.2f, 18_000, "E2B04A E6E2DA D99A7A", Watch(GoldWatch), Rarity.Legendary),
        Wear(2205, ClothesSlot.Watch, new("Slow watch", "Неторопливые часы", "Four minutes late, like everyone here.", "Отстают на четыре минуты. Как весь город."),
            "watch_slow", 0.1f, 600, "8A5230 3A2C24 2F5D62", Watch(SlowWatch), Rarity.Rare),
        Wear(2301, ClothesSlot.Bracelet, new("Rope knot", "Верёвочный узел", "A docker's knot: it holds when you do.", "Узел докеров: держит, пока держитесь вы."),
            "bracelet_leather", 0.1f, 25, "E9DFC9 3D6B8F C8382E", Bracelet(RopeKnot)),
        Wear(2302, ClothesSlot.Bracelet, new("Shells", "Ракушки", "The sea around your wrist.", "Море на запястье."),
            "bracelet_beads", 0.1f, 45, "F7D6C4 E9DFC9 BFE3DF", Bracelet(Shells)),
        Wear(2303, ClothesSlot.Bracelet, new("Silver chain", "Серебряная цепочка", "There's a name inside the heart.", "Внутри сердечка чьё-то имя."),
            "bracelet_gold", 0.1f, 900, "D5D9DE E2B04A 6B6F76", Bracelet(SilverChain), Rarity.Rare),
        Wear(2304, ClothesSlot.Bracelet, new("Festival bands", "Фестивальные браслеты", "Three summers you still remember.", "Три лета, которые не забыть."),
            "bracelet_bands", 0.1f, 60, "E85CA8 F2A33A 4FA7A0", Bracelet(FestivalBands)),
    ];

    private static Recipe Watch(Action<Modeller> model) => new(model) { View = new(-30, 24) };

    private static Recipe Bracelet(Action<Modeller> model) => new(model) { View = new(-20, 42) };

    /// <summary>The strap stands as on a wrist, the dial looks up and to the viewer.</summary>
    private static void Strap(Modeller m, Color color, Finish finish, float wide = 1.1f) =>
        m.In(color, finish).At(0, 3.1f, 0, pitch: 90).Here(x => x.At(roll: 90).Ring(2.9f, 0.28f, 26, 6, wide, 1.08f));

    /// <summary>
    /// Callers vary only the height, so layers share one centre and tilt: cases sit at 6.45,
    /// SlowWatch's wedge at 6.8, the hands at 6.87, GoldWatch's stones at 6.95 and DiversWatch's
    /// dot at 7.05.
    /// </summary>
    private static Modeller Dial(Modeller m, float y = 6.45f) => m.At(0, y, -0.4f, pitch: -14);

    /// <summary>
    /// Angles are degrees from local +z, where the mark for i = 0 stands. This frame is 0.42 above
    /// the case's, about 0.41 along the tilted axis, which clears faces that end at 0.3.
    /// </summary>
    private static void Hands(Modeller m, string color, float hour, float minute, float size = 1) => Dial(m, 6.87f)
        .Here(x =>
    {
        x.In(color, Gloss).At(0, 0.08f, 0, yaw: hour).Box(0.26f * size, 0.1f, 1.05f * size, 0.04f, z: 0.45f * size)
            .At(0, 0.14f, 0, yaw: minute).Box(0.2f * size, 0.1f, 1.5f * size, 0.04f, z: 0.65f * size);
        for (var i = 0; i < 12; i++)
            x.At(yaw: i * 30).Box(i % 3 == 0 ? 0.24f : 0.14f, 0.1f, 0.36f, 0.03f, z: 1.62f * size);
    });

    private static void Wristwatch(Modeller m, string face, string hands, Finish strap, Finish body)
    {
        Strap(m, m.Cloth(), strap);
        m.InCloth(body, 0.82f);
        // Points are radius and height. The face starts at (1.95, 0.25), slightly outside and
        // above the case's last point at (1.9, 0.2), so no gap shows between them.
        Dial(m).Turned(20, (0, -0.7f), (2, -0.7f), (2.3f, -0.2f), (2.2f, 0.3f), (1.95f, 0.4f), (1.9f, 0.2f))
            .In(face, Gloss).Turned(18, (1.95f, 0.25f), (0, 0.3f));
        Hands(m, hands, 300, 60);
        m.InCloth(body, 0.6f).At(2.4f, 6.35f, -0.4f).Ball(0, 0, 0, 0.45f, sides: 6);
    }

    private static void DiversWatch(Modeller m)
    {
        Strap(m, Color.FromHex("1E2530"), Gloss, 1.25f);
        m.In("C9CED4", Metal);
        Dial(m).Turned(20, (0, -0.8f), (2.4f, -0.8f), (2.6f, 0.2f), (2.5f, 0.3f)).InCloth(Gloss)
            .Turned(20, (2.65f, 0), (2.7f, 0.3f), (2.5f, 0.6f), (1.95f, 0.6f), (1.9f, 0.2f)).In("14202E", Gloss)
            .Turned(18, (1.95f, 0.25f), (0, 0.3f));
        Hands(m, "F6F3EA", 300, 60);
        m.In("F2933A", Gloss);
        // At 2.3 from the centre the dot lies on the bezel's flat top, which runs from 1.95 to
        // 2.5; 7.05 - 6.45 gives that top's height of 0.6.
        Dial(m, 7.05f).Here(x => x.At(0, 0, 2.3f).Slab(Outline.Circle(0.25f, 8), 0.2f, 0.05f)).In("C9CED4", Metal)
            .At(2.9f, 6.35f, -0.4f, roll: -90).Turned(8, (0, -0.3f), (0.5f, -0.3f), (0.5f, 0.4f), (0, 0.4f));
    }

    private static void PocketWatch(Modeller m)
    {
        m.InCloth(Metal).At(0, 4.2f, 0, pitch: -90)
            .Turned(26, (0, -0.9f), (3.2f, -0.8f), (4.1f, 0), (4, 0.6f), (3.5f, 0.8f), (3.4f, 0.5f)).In("FBF6E6", Gloss)
            .Turned(22, (3.45f, 0.55f), (0, 0.6f));
        m.Here(x =>
        {
            x.In("2A2530", Gloss).At(0, 0.7f, 0, yaw: 60).Box(0.4f, 0.12f, 1.9f, 0.05f, z: 0.8f)
                .At(0, 0.8f, 0, yaw: -60).Box(0.3f, 0.12f, 2.7f, 0.05f, z: 1.2f);
            for (var i = 0; i < 12; i++)
                x.At(yaw: i * 30).Box(i % 3 == 0 ? 0.38f : 0.22f, 0.1f, 0.6f, 0.04f, y: 0.6f, z: 2.8f);
        });
        m.InCloth(Metal).At(0, 8.2f).Turned(10, (0, 0), (0.7f, 0), (0.8f, 1), (0, 1.1f)).At(0, 9.9f, 0, pitch: 90)
            .Ring(0.9f, 0.24f, 12, 5);
        for (var i = 0; i < 11; i++)
        {
            // t runs from 0 to 1 over the 11 links. The chain starts at (0.6, 10.6), by the ring
            // on top, and ends near (6.2, 2.3), as 10.6 + 1.4 * sin(5) - 7 is about 2.26.
            var t = i / 10f;
            m.At(0.6f + t * 5.6f, 10.6f + MathF.Sin(t * 5) * 1.4f - t * 7, -0.3f, pitch: i % 2 * 70, roll: 50 - t * 120)
                .Ring(0.56f, 0.17f, 8, 4, depth: 0.7f);
        }
    }

    private static void GoldWatch(Modeller m)
    {
        // These links replace Strap: 16 steps of 22.5 degrees close the circle. At radius 2.9,
        // which Strap also uses, a step is 2 * pi * 2.9 / 16 = 1.14 long, the depth of a link, so
        // a new count needs a new angle and depth.
        for (var i = 0; i < 16; i++)
            m.InCloth(Metal, i % 2 == 0 ? 1 : 0.84f).At(0, 3.1f, 0, pitch: i * 22.5f)
                .Box(i % 2 == 0 ? 2.5f : 1.9f, 0.6f, 1.14f, 0.2f, y: 2.6f);
        m.InCloth(Metal);
        Dial(m).Turned(12, (0, -0.7f), (2.3f, -0.7f), (2.6f, 0), (2.4f, 0.5f), (1.95f, 0.5f), (1.9f, 0.2f))
            .In("1F5A4C", Gloss).Turned(18, (1.95f, 0.25f), (0, 0.3f));
        Hands(m, "FBE7B8", 300, 60);
        m.In("E8F8FF", Gloss);
        // The places carry the dial's position and tilt themselves, so 6.95, -0.4 and -14 must
        // agree with Dial. The turn is the first factor, to go round the dial's own axis; the
        // extra 15 degrees put the stones between the hour marks.
        Dial(m, 6.95f).Each([.. Enumerable.Range(0, 12)
                .Select(i => Place.At(yaw: i * 30 + 15) * Place.At(0, 6.95f, -0.4f, pitch: -14))],
            x => x.At(0, 0, 2.18f).Ball(0, 0, 0, 0.24f, sides: 6));
    }

    private static void SlowWatch(Modeller m)
    {
        Strap(m, m.Cloth(), Matte, 0.95f);
        m.In("E2B04A", Metal);
        Dial(m).Turned(20, (0, -0.6f), (2, -0.6f), (2.25f, 0), (2.1f, 0.4f), (1.9f, 0.4f), (1.9f, 0.2f))
            .In("FBF3DC", Gloss).Turned(18, (1.95f, 0.25f), (0, 0.3f));

        // The part of the hour that it owes.
        m.In("E8553A", Gloss);
        // Pitch 90 lays the outline on the dial. Its last point is atan(0.75 / 1.62), about 25
        // degrees, from the zero mark, close to the 24 degrees that four minutes take up. At 6.8
        // it stays below the hands.
        Dial(m, 6.8f).Here(x => x.At(pitch: 90)
            .Slab(Outline.Of((0, 0), (0, 1.8f), (0.4f, 1.75f), (0.75f, 1.62f)), 0.12f, 0.02f));
        Hands(m, "3A2A24", 300, 0);
    }

    private static void RopeKnot(Modeller m)
    {
        m.InCloth().At(0, 1).Ring(3.2f, 0.46f, 26, 6).At(0, 1.9f).Ring(3.2f, 0.46f, 26, 6);
        m.InCloth(tone: 0.86f).At(0, 1.45f, -3.2f).Ball(0, 0, 0, 1.5f, 1.2f, 1, 10).InCloth()
            .Bent(0.44f, 6, 4, (-1.5f, -0.9f, -0.4f), (0, 0.2f, -1.2f), (1.5f, 0.9f, -0.4f))
            .Bent(0.44f, 6, 4, (-1.5f, 0.9f, -0.4f), (0, -0.1f, -1.3f), (1.5f, -0.9f, -0.4f));
        m.In("C8382E").At(0.9f, 0.9f, -3.9f).Bent(0.34f, 5, 3, (0, 0, 0), (1, -0.4f, -0.8f), (1.2f, -0.8f, -2))
            .At(-0.9f, 0.9f, -3.9f).Bent(0.34f, 5, 3, (0, 0, 0), (-1, -0.4f, -0.8f), (-1, -0.8f, -1.7f));
    }

    private static void Shells(Modeller m)
    {
        m.In("A5683A").At(0, 1).Ring(3.2f, 0.2f, 26, 4);
        for (var i = 0; i < 11; i++)
        {
            // Subtracting a quarter turn puts shell 0 at -z, in front. SinCos takes radians and
            // the yaw below is in degrees, but both use a step of 1/11 turn, so shells stay turned
            // with the ring.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 11 - MathF.PI / 2);
            m.InCloth(Gloss, i % 3 == 0 ? 0.86f : 1).At(cos * 3.3f, 1, sin * 3.3f, yaw: -i * 360f / 11).Here(x =>
            {
                for (var rib = -1; rib <= 1; rib++)
                    x.At(0, -0.9f, 0, roll: rib * -24)
                        .Limb(6, 2, new(0, 0, 0, 0.14f), new(0, 1, -0.2f, 0.44f),
                            new(0, 1.75f - MathF.Abs(rib) * 0.2f, 0, 0.2f));
            });
        }
    }

    private static void SilverChain(Modeller m)
    {
        m.InCloth(Metal);
        for (var i = 0; i < 18; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 18);
            // Flat and upright links alternate. The count must stay even, or link 0 and the last
            // link would lie the same way side by side; 90 - i * 20 matches the step of 360 / 18.
            m.At(cos * 3.3f, 0.8f, sin * 3.3f, yaw: 90 - i * 20, pitch: i % 2 * 90)
                .Ring(0.52f, 0.2f, 10, 5, depth: 0.7f);
            m.At(cos * 3.3f, 0.8f, sin * 3.3f);
        }

        m.At(0, -0.5f, -4).Slab(Outline.Mirrored((0, 0.8f), (0.9f, 1.4f), (1.7f, 0.8f), (1.5f, -0.3f), (0, -1.7f))
            .Smooth(3), 0.6f, 0.2f);
    }

    private static void FestivalBands(Modeller m)
    {
        (string? Color, float Y, float Tilt)[] bands = [(null, 0.7f, 0), ("F2C14E", 1.9f, 3), ("3FA3A0", 3.1f, -3)];
        foreach (var (color, y, tilt) in bands)
        {
            m.In(color is null ? m.Cloth() : Color.FromHex(color), Matte).At(0, y, 0, roll: tilt)
                .Ring(3.2f, 0.18f, 26, 5, 0.55f);
            // Drawing inside Here makes the tag and its loose end tilt with their band.
            m.In("F6F3EA").Here(x => x.At(1.2f, 0, -3.2f, yaw: -18).Box(1.6f, 1.3f, 0.6f, 0.2f, y: -0.65f)
                .At(1.2f, 0, -3.3f).Bent(0.24f, 4, 2, (0.4f, -0.4f, -0.2f), (1.4f, -1, -0.9f),
                    (1.8f, -1.2f, -1.8f)));
        }
    }
}
