/*
 * Defines assorted tools and curios and draws their models in code. All gives each item its data
 * and a recipe that names one of the private drawing methods, along with how the model is viewed
 * and held. Those methods work on the Modeller they receive, where colour and place stay in force
 * until the next In or At, so the order of calls is part of the shape. Most repeated parts come
 * from loops or from a list of places handed to Each.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.Shop;

/// <summary>For free afternoons: light, rain, music and pictures.</summary>
internal static class Sundries
{
    /// <summary>
    /// New items on each read. Where a Grip is set, it is a point in the model's own coordinates,
    /// so it must follow the shape: the cool box is held at y 35, where its handle peaks, and the
    /// ladle at y 24, on its wooden part. ShopTable sells 305, 306, 307, 314, 317 and 319; the
    /// others here are in none of its offers.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        new(305, ItemKind.Tool, 0.01f, 50, new("Wrong SIM card", "Чужая сим-карта",
            "Fits every phone but yours. A good swap, though.", "Подходит ко всем телефонам, кроме вашего. Зато есть на что меняться."))
        {
            Recipe = new(SimCard) { View = new(-18, 12, 10) },
        },
        new(306, ItemKind.Tool, 0.3f, 60, new("Torch", "Фонарик", "Batteries sold separately. Nobody sells them.", "Батарейки продаются отдельно. Никто не знает где."))
        {
            Recipe = new(Torch) { View = new(-60, 12, -28), Grip = new(0, 2.2f, 5) },
        },
        new(307, ItemKind.Tool, 0.5f, 45, new("Umbrella", "Зонт", "Jammed in the last storm. Still a lovely colour.", "Заклинил в последний шторм. Зато какой цвет."))
        {
            Recipe = new(Umbrella) { View = new(-20, 6, -20), Grip = new(0, 6, 0) },
        },
        new(308, ItemKind.Tool, 0.8f, 220, new("Binoculars", "Бинокль", "Fogged up for good. They have seen enough.", "Запотел навсегда. Он уже насмотрелся."))
        {
            Recipe = new(Binoculars) { View = new(150, 24) },
        },
        new(314, ItemKind.Tool, 2, 80, new("Folding chair", "Складной стул", "Folds in a second. Refuses to unfold.", "Складывается за секунду. Раскладываться не хочет."))
        {
            Recipe = new(FoldingChair) { View = new(-34, 18), Grip = new(0, 78, 26), Carried = Carried.Hanging },
        },
        new(315, ItemKind.Tool, 6, 650, new("Accordion", "Аккордеон", "Breathes by itself, complains in F.", "Дышит сам, жалуется в фа мажоре."))
        {
            Rarity = Rarity.Epic, Recipe = new(Accordion) { View = new(-24, 14), Grip = new(17, 17, 0) },
        },
        new(316, ItemKind.Tool, 0.7f, 900, new("Camera", "Фотоаппарат", "The film ran out years ago. People still smile at it.", "Плёнка кончилась давным-давно. Люди всё равно улыбаются."))
        {
            Rarity = Rarity.Epic, Recipe = new(Camera) { View = new(156, 14), Grip = new(6, 4, 0) },
        },
        new(317, ItemKind.Tool, 2, 160, new("Cool box", "Сумка-холодильник", "The cold left last summer. The box stayed.", "Холод ушёл прошлым летом. Сумка осталась."))
        {
            Recipe = new(CoolBox) { View = new(-30, 22), Grip = new(0, 35, 0), Carried = Carried.Hanging },
        },
        new(318, ItemKind.Tool, 0.05f, 5, new("Lucky shell", "Счастливая ракушка", "Hold it to your ear: the sea says hello.", "Приложите к уху: море передаёт привет."))
        {
            Rarity = Rarity.Rare, Recipe = new(Shell) { View = new(-12, 10) },
        },
        new(319, ItemKind.Tool, 0.3f, 30, new("Soup ladle", "Половник", "Whoever holds it is right.", "Прав тот, у кого половник."))
        {
            Recipe = new(Ladle) { View = new(-24, 14, -34), Grip = new(0, 24, 6) },
        },
    ];

    private static void SimCard(Modeller m)
    {
        // The corner between (-0.8, 2.8) and (-2, 1.6) is cut off, which gives the card its
        // familiar outline.
        m.In("F2F4F2", Gloss).At(0, 3)
            .Slab(Outline.Of((-2, -2.8f), (2, -2.8f), (2, 2.8f), (-0.8f, 2.8f), (-2, 1.6f)).Round(0.3f), 0.35f, 0.08f);
        // Slightly wider and thicker than the card, 2.02 against 2 and 0.38 against 0.35, so the
        // stripe shows on its surface instead of sharing a face with it.
        m.In("E8743A", Gloss).At(0, 1.2f, -0.04f)
            .Slab(Outline.Of((-2.02f, -1), (2.02f, -1), (2.02f, 0.2f), (-2.02f, 0.2f)).Round(0.25f), 0.38f, 0.08f);
        m.In("E2B04A", Metal).At(0, 3.5f, -0.2f)
            .Slab(Outline.Of((-1.3f, -1.2f), (1.3f, -1.2f), (1.3f, 1.2f), (-1.3f, 1.2f)).Round(0.35f), 0.16f, 0.04f);
        // Two places with two short bars in each make four contact lines, leaving the middle free
        // for the round contact below.
        m.In("8A5E1E").Each([Place.At(0, 3.1f, -0.3f), Place.At(0, 3.9f, -0.3f)], x => x.At(-0.85f)
            .Box(0.95f, 0.1f, 0.06f, 0.01f).At(0.85f).Box(0.95f, 0.1f, 0.06f, 0.01f));
        m.At(0, 3.5f, -0.3f).Slab(Outline.Circle(0.48f, 10, 0.7f), 0.06f, 0.01f);
    }

    private static void Torch(Modeller m)
    {
        // Here makes the tilted place the origin, so the torch is modelled upright along y and
        // comes out lying along z. The height of 2.6 nearly equals the head's radius of 2.7, which
        // rests it about on the ground.
        m.At(0, 2.6f, 0, pitch: 90).Here(x =>
        {
            // The profile goes up to the rim at 14.5 and back in to 13.2, leaving a recess for the
            // lens.
            x.In("2F4858", Gloss).At()
                .Turned(16, (0, -5), (1.6f, -5), (1.8f, -4.4f), (1.8f, 9), (2.6f, 11.4f), (2.7f, 14.4f), (2.3f, 14.5f),
                    (1.9f, 13.2f), (0, 13.2f));
            // Both collars begin and end at the body's own radius and bulge by 0.15 or 0.25
            // between, so their edges are hidden.
            x.In("F2A33A", Gloss).Turned(16, (1.7f, -2.6f), (1.95f, -2.4f), (1.95f, -1), (1.7f, -0.8f))
                .Turned(16, (2.6f, 11.6f), (2.85f, 11.8f), (2.85f, 13), (2.6f, 13.2f));
            // Starts 0.1 above the floor of the recess and ends at 14, half a unit below the rim.
            x.In("FFF3C4", Gloss).At(0, 13.3f).Turned(14, (2.2f, 0), (1.4f, 0.5f), (0, 0.7f));
            // The grip rings use the handle's radius of 1.8, which is constant from -4.4 to 9;
            // outside that stretch they would not fit.
            x.In("20262C").Each([Place.At(0, 1), Place.At(0, 3), Place.At(0, 5), Place.At(0, 7)], ring => ring.At()
                .Ring(1.8f, 0.16f, 14, 4));
            // With the torch lying down its local -z points up, so the switch is on top.
            x.In("D8452F", Gloss).At(0, 9.4f, -2.1f).Ball(0, 0, 0, 0.6f, 0.9f, 0.5f, 8);
        });
    }

    private static void Umbrella(Modeller m)
    {
        const int panels = 8;
        // Eight panels of 45 degrees close the circle. An even count is needed for the two colours
        // to alternate without two equal neighbours.
        for (var i = 0; i < panels; i++)
        {
            m.In(i % 2 == 0 ? "D1495B" : "F3E6CF").At(0, 58, 0, yaw: i * 360f / panels);
            // The canopy starts at 58 and rises by 22 to 80, the height at which the tip is added
            // below. Change these together.
            m.Canopy(46, 22, 360f / panels);
        }

        // The hook begins at y 14 and the shaft at 8, so the metal end is buried in the wood.
        m.In("C9CED4", Metal).At().Tube(0.6f, 6, (0, 8, 0), (0, 84, 0)).In("8A5A32", Gloss)
            .Bent(1.5f, 8, 4, (0, 14, 0), (0, 3, 0), (0, -2, 3), (0, -1, 8), (0, 3, 9));
        m.At(0, 80).Turned(8, (1, 0), (0.7f, 3.4f), (0, 5.4f));
    }

    private static void Binoculars(Modeller m)
    {
        // Draws the two barrels as mirror images, with side giving the sign of x. Their centres
        // are 3.6 from the middle and their widest ring is 3.55, so they come close without
        // touching.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            m.In("2F3B33", Gloss).At(side * 3.6f, 3.6f, -7, pitch: 90)
                .Turned(16, (0, 0), (1.9f, 0), (1.9f, 2.4f), (2.5f, 4), (2.6f, 7), (3.3f, 9.6f), (3.4f, 15),
                    (3, 15.1f), (2.9f, 14), (0, 14));
            // The ring has no At before it and so uses the barrel's place. The glass starts at z
            // 7.1, just in front of the barrel's inner face at z 7 and behind its rim at about 8.
            m.In("E2B04A", Metal).Turned(16, (3.35f, 13.2f), (3.55f, 13.3f), (3.55f, 14), (3.35f, 14.1f))
                .In("F2A65A", Gloss).At(side * 3.6f, 3.6f, 7.1f, pitch: 90)
                .Turned(14, (2.9f, 0), (1.8f, 0.5f), (0, 0.7f));
            m.In("1B1F22", Gloss).At(side * 3.6f, 3.6f, -7.6f, pitch: 90)
                .Turned(12, (0, 0), (2.2f, 0), (2.2f, 1.4f), (1.9f, 1.5f));
        }

        // The bridge is 3 wide, enough to reach into the narrower part of both barrels and join
        // them.
        m.In("22282A", Gloss).At(0, 2.4f, -1).Box(3, 2.6f, 7, 0.6f).In("C9CED4", Metal).At(0, 4.6f, -3, pitch: 90)
            .Turned(10, (0, 0), (1, 0), (1, 3), (0, 3));
    }

    private static void FoldingChair(Modeller m)
    {
        m.In("C9CED4", Metal);
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            // The two tubes of a side cross like scissors. They are at x 22 and 20 with a radius
            // of 1, so they pass side by side instead of through each other. The first one carries
            // on up to hold the back.
            m.At().Tube(1, 6, (side * 22, 0, -20), (side * 22, 42, 18), (side * 22, 80, 26))
                .Tube(1, 6, (side * 20, 0, 20), (side * 20, 43, -20));
            m.In("8A5A32").At(side * 23, 57, -2).Box(4, 1.8f, 34, 0.8f).In("C9CED4", Metal).At()
                .Tube(1, 6, (side * 21, 42, -18), (side * 23, 57, -14));
        }

        m.At().Tube(0.9f, 6, (-22, 2, -19), (22, 2, -19)).Tube(0.9f, 6, (-20, 2, 19), (20, 2, 19));
        // Five strips centred from x -16.8 to 16.8. Each is 8.6 wide on a step of 8.4, so
        // neighbours overlap by 0.2 and no gap shows, and the back repeats the seat's stripes.
        for (var i = 0; i < 5; i++)
        {
            m.In(i % 2 == 0 ? "E8785A" : "F6E9D2").At(-16.8f + i * 8.4f, 40, 0).Box(8.6f, 2.2f, 40, 0.7f);
            m.At(-16.8f + i * 8.4f, 46, 20, pitch: 13).Box(8.6f, 34, 2, 0.7f);
        }
    }

    private static void Accordion(Modeller m)
    {
        // Nine folds alternate between wide dark ones and narrow gold ones. The lift grows from
        // 0.8 in the middle to 1.28 at the ends, so the bellows sag slightly.
        for (var i = 0; i < 9; i++)
            m.In(i % 2 == 0 ? "2A2530" : "E2B04A").At(-7.2f + i * 1.8f, 0.8f + MathF.Abs(i - 4) * 0.12f)
                .Box(i % 2 == 0 ? 2 : 1, 31, 16, 0.5f);
        m.In("B5232E", Gloss).At(-13, 0, 0).Box(9, 33, 18, 1.6f).At(13, 0, 0).Box(9, 33, 18, 1.6f);
        m.In("F6F1E6", Gloss).At(16.2f, 3, -9.2f).Box(5.4f, 27, 1.4f, 0.4f);
        // Draws eleven lines between the white keys, 2.4 apart, from y 5.2 to 29.2.
        for (var i = 0; i < 11; i++)
        {
            m.In("C8BFAE").At(16.2f, 5.2f + i * 2.4f, -9.95f).Box(5.3f, 0.22f, 0.14f, 0.03f);
            // Leaves out the black key at i = 2, 6 and 9, which gives the groups of two and three
            // of a piano keyboard. A black key starts at 4.6 and is 1.2 high, so its middle falls
            // on the line at 5.2.
            if (i % 7 is not (2 or 6))
                m.In("1B1B20", Gloss).At(17.4f, 4.6f + i * 2.4f, -10.2f).Box(2.8f, 1.2f, 0.9f, 0.2f);
        }

        m.In("F6F1E6", Gloss);
        // Five rows of three buttons: i % 3 is the column and i / 3 the row. Later columns are
        // raised by 0.6 each, so the rows slant; i = 5 lands at x -11 and y 11.6.
        for (var i = 0; i < 15; i++)
            m.At(-14.8f + i % 3 * 1.9f, 6 + i / 3 * 4.4f + i % 3 * 0.6f, -9.1f)
                .Ball(0, 0, 0, 0.68f, depth: 0.6f, sides: 8);
        m.In("E2B04A", Metal).At(11.2f, 16.5f, -9).Slab(Outline.Star(2, 0.9f, 6), 0.6f, 0.12f).At(-13, 31.4f, 0)
            .Box(9.1f, 0.7f, 18.1f, 0.3f).At(13, 31.4f, 0).Box(9.1f, 0.7f, 18.1f, 0.3f);
    }

    private static void Camera(Modeller m)
    {
        m.In("C9CED4", Metal).At(0, 5.6f).Box(13, 3, 4.2f, 0.6f).At(0, 8).Box(4.6f, 1.8f, 4, 0.6f, top: 0.8f)
            .In("2A2530").At(0, 0).Box(13.2f, 6, 4.4f, 0.7f);
        // The leather is 0.2 larger than the dark body in width and depth but not as high, so the
        // body shows above and below it as a border.
        m.In("7A4A2A").At(0, 0.7f).Box(13.4f, 4.4f, 4.6f, 0.6f);
        // The barrel runs forward from z 2 to 6.3 and is hollowed back to 5.4. The blue glass that
        // follows starts at 5.5 and ends at 6.2, inside the rim.
        m.In("2A2F36", Gloss).At(0, 4, 2, pitch: 90)
            .Turned(20, (3.2f, 0), (3.2f, 1.6f), (2.9f, 1.9f), (2.9f, 4.2f), (2.4f, 4.3f), (2, 3.4f), (0, 3.4f))
            .In("C9CED4", Metal).Turned(20, (3.1f, 1.4f), (3.4f, 1.5f), (3.4f, 2), (3.1f, 2.1f));
        m.In("4F8FC8", Gloss).At(0, 4, 5.5f, pitch: 90).Turned(14, (2, 0), (1.3f, 0.5f), (0, 0.7f));
        m.In("FFF3C4", Gloss).At(0, 8.9f, 2).Box(2.8f, 1.1f, 0.6f, 0.2f).In("D8452F", Gloss).At(4.4f, 8.5f)
            .Turned(10, (0, 0), (0.8f, 0), (0.8f, 0.7f), (0, 0.8f)).In("C9CED4", Metal).At(-4.4f, 8.5f)
            .Turned(12, (0, 0), (1.2f, 0), (1.2f, 0.9f), (0, 0.9f));
    }

    private static void CoolBox(Modeller m)
    {
        // The lid starts at 21.4, below the box's top at 22, so the two overlap, and it is wider
        // so that it forms a ledge.
        m.In("2F86B5", Gloss).Box(36, 22, 22, 2, top: 1.06f).In("F6F4EC", Gloss).At(0, 21.4f).Box(39, 6, 25, 2);
        // The ends of the handle go down to y 24, inside the lid, and its top is at 35, the point
        // used as the item's Grip.
        m.In("F6F4EC", Gloss).At(0, 26).Bent(1.1f, 8, 4, (-17, -2, 0), (-16, 9, 0), (16, 9, 0), (17, -2, 0));
        // A snowflake from three bars turned by 0, 60 and 120 degrees, which gives six arms. With
        // these matrices the left factor applies first: the bar is turned about its own centre and
        // then moved. Swapped, the turn would swing it around the origin.
        m.In("F6F4EC", Gloss).At(0, 11, -11.8f)
            .Each([.. Enumerable.Range(0, 3).Select(i => Place.At(roll: i * 60) * Place.At(0, 11, -11.6f))], x =>
        {
            // The bar is 11.2 long and starts at -5.6, so it is centred on the point it turns
            // about. The barbs at 3.4 and -3.4 then decorate both of its ends alike.
            x.At(0, -5.6f).Box(0.9f, 11.2f, 0.6f, 0.2f);
            x.At(0, 3.4f, 0, roll: 45).Box(0.8f, 2.8f, 0.6f, 0.2f).At(0, 3.4f, 0, roll: -45).Box(0.8f, 2.8f, 0.6f, 0.2f)
                .At(0, -3.4f, 0, roll: 135).Box(0.8f, 2.8f, 0.6f, 0.2f).At(0, -3.4f, 0, roll: -135)
                .Box(0.8f, 2.8f, 0.6f, 0.2f);
        });
        m.In("C9CED4", Metal).At(0, 19.5f, -12.4f).Box(5, 4, 1.2f, 0.4f);
    }

    private static void Shell(Modeller m)
    {
        const int ribs = 9;
        for (var i = 0; i < ribs; i++)
        {
            // Fans the ribs evenly about the middle: for i = 0, 4 and 8 the turn is -68, 0 and 68
            // degrees. Dividing by 2f keeps the fan centred for an even number of ribs too.
            var turn = (i - (ribs - 1) / 2f) * 17;
            // The outer ribs are shorter, ending at about 6.2 against 7 in the middle, which
            // rounds the edge of the shell. Their narrow lower ends meet under the hinge piece
            // drawn next.
            m.In(i % 2 == 0 ? "F7B79C" : "FBD9C4", Gloss).At(0, 0.9f, 0, roll: -turn)
                .Limb(7, 3, new(0, 0, 0.4f, 0.3f, 0.35f), new(0, 2.6f, -0.7f, 0.62f, 0.6f),
                    new(0, 5.2f, -0.6f, 1.02f, 0.7f), new(0, 7 - MathF.Abs(turn) * 0.012f, 0.3f, 0.7f, 0.4f));
        }

        m.In("F09A82", Gloss).At(0, 0.6f, 0.1f)
            .Slab(Outline.Of((-2.2f, -0.6f), (2.2f, -0.6f), (1.3f, 1.2f), (-1.3f, 1.2f)).Round(0.4f), 1.1f, 0.4f);
        m.In("FFF8EE", Gloss).At(0, 2.4f, -1.6f).Ball(0, 0, 0, 1.05f, sides: 10);
    }

    private static void Ladle(Modeller m)
    {
        // The profile runs up the outside to the rim and back down the inside, from -3.6 to -2.6
        // at the centre, so the bowl has a real wall.
        m.In("C9CED4", Metal).At(0, 4)
            .Turned(18, (0, -3.6f), (2.4f, -3.2f), (4.4f, -1.4f), (5, 1), (4.6f, 1), (4, -1), (0, -2.6f));
        // Starts at z 4.6, at the rim of the bowl, and ends at y 24 inside the wooden grip, which
        // begins at 20.
        m.At().Limb(7, 3, new(0, 4.6f, 4.6f, 0.9f, 0.5f), new(0, 9, 5.6f, 0.65f, 0.5f), new(0, 24, 6, 0.7f, 0.5f));
        // The soup's edge of radius 4.3 falls within the thickness of the bowl's wall at that
        // height, about 4.1 to 4.5, so no gap shows around it. Its surface peaks at 3.5, and the
        // garnish is centred at 3.6 to float on it.
        m.In("A5582A", Gloss).Limb(8, 2, new(0, 20, 6, 0.8f), new(0, 22, 6, 1.25f, 1), new(0, 30, 6, 1.35f, 1.1f),
            new(0, 32.4f, 6, 0.7f)).In("E8743A", Gloss).At(0, 3.2f).Turned(16, (0, -0.3f), (4.3f, 0), (0, 0.3f));
        m.In("5C9A45").At(1.2f, 3.6f, -1).Ball(0, 0, 0, 0.8f, 0.2f, 0.5f, 6).In("FFD877").At(-1.6f, 3.6f, 0.4f)
            .Ball(0, 0, 0, 1, 0.4f, sides: 8);
    }
}
