/*
 * Defines the kitchen's foods and builds their models in code. All pairs the data of an item with
 * a recipe that holds a drawing method, and that method adds coloured shapes to the Modeller it is
 * given. Order matters there: In sets the colour and finish and At the place for the shapes that
 * follow, so a shape without its own In or At takes the last ones set. A pitch of 90 turns a
 * shape's y axis to z, which lays outlines flat. Bowl and LemonSlice are pieces shared between
 * dishes.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Fishing;
using Korvane.Content.Items.Modelling;
using static Korvane.Content.Items.Modelling.Finish;
using static Korvane.Content.Shop.Meal;

namespace Korvane.Content.Shop;

/// <summary>What the kitchens of the harbour serve.</summary>
internal static class Meals
{
    /// <summary>
    /// Colours are RRGGBB hex strings without a leading hash, as in the literals passed straight to
    /// In.
    /// </summary>
    private const string Crust = "D98E45";
    private const string Dough = "F2CE8E";

    /// <summary>
    /// Builds new items on each read, because this is an expression body and not a stored list.
    /// ShopTable refers to these foods by id: 5 is offered only by its Cafe, the other thirteen by
    /// its Grocery. Food takes no rarity, so the platter sets its own on a copy.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        Food(1, 0.1f, 12, 10, new("Bread roll", "Булочка", "Warm at six, gone by seven.", "В шесть ещё тёплая, в семь уже съедена."),
            new(BreadRoll) { View = new(-24, 34) }),
        Food(2, 0.2f, 25, 18, new("Cheese pie", "Пирожок с сыром", "Always buy two. One is for the gull.", "Берите два. Один всё равно достанется чайке."),
            new(CheesePie) { View = new(-20, 40) }),
        Food(3, 0.2f, 35, 25, new("Fish sandwich", "Бутерброд с рыбой", "The tail is the handle.", "Держать за хвост."),
            new(FishSandwich) { View = new(-24, 24) }),
        Food(4, 0.4f, 60, 45, new("Harbour soup", "Портовый суп", "Ends quarrels. Starts debates about pepper.", "Мирит всех, кроме спорящих о перце."),
            new(Soup) { View = new(-20, 42) }),
        Food(5, 0.6f, 95, 70, new("Third Gull platter", "Тарелка «Третья чайка»", "For two people or one docker.", "На двоих или на одного докера."),
            new(Platter) { View = new(-16, 50), Grip = new(10, 1, 0) }) with { Rarity = Rarity.Rare },
        Food(6, 0.3f, 45, 32, new("Fried sardines", "Жареные сардины", "Eat them whole. They insist.", "Едят целиком. Сардины настаивают."),
            new(FriedSardines) { View = new(-24, 50) }),
        Food(7, 0.3f, 36, 24, new("Olive salad", "Салат с оливками", "Mostly olives. The rest is there for colour.", "В основном оливки. Остальное — для красоты."),
            new(OliveSalad) { View = new(-20, 42) }),
        Food(8, 0.4f, 55, 40, new("Noodle box", "Лапша в коробке", "Stays hot for exactly one film.", "Не остывает ровно один фильм."),
            new(NoodleBox) { View = new(-32, 22) }),
        Food(9, 0.2f, 38, 28, new("Slice of pizza", "Кусок пиццы", "The other seven slices have plans.", "У остальных семи кусков свои планы."),
            new(Pizza) { View = new(24, 56), Grip = new(0, 1, -8) }),
        Food(10, 0.2f, 28, 18, new("Lemon cake", "Лимонный кекс", "Sour on top, kind underneath.", "Сверху кислый, внутри добрый."),
            new(LemonCake) { View = new(-20, 26) }),
        Food(11, 0.1f, 16, 12, new("Sesame ring", "Бублик с кунжутом", "The hole is free.", "Дырка — бесплатно."),
            new(SesameRing) { View = new(-18, 52) }),
        Food(12, 0.1f, 8, 5, new("Sunflower seeds", "Семечки", "One bench, one bag, one afternoon.", "Одна лавочка, один пакет, один вечер."),
            new(SunflowerSeeds) { View = new(-20, 14) }),
        Food(13, 0.1f, 18, 10, new("Ice cream", "Мороженое", "Melts four minutes late.", "Тает с опозданием на четыре минуты."),
            new(IceCream) { View = new(0, 8, -14), Grip = new(0, 5, 0) }),
        Food(14, 0.1f, 26, 16, new("Chocolate", "Шоколад", "Breaks evenly, is never shared evenly.", "Ломается ровно, а поровну не делится."),
            new(Chocolate) { View = new(-16, 62, 24) }),
    ];

    private static void BreadRoll(Modeller m)
    {
        // Each point gives a position and then one or two thicknesses; the tiny values at both
        // ends close the loaf to a tip.
        m.In(Crust).Limb(14, 3, new(-6.2f, 2.2f, 0, 0.3f, 0.2f), new(-4.4f, 2.5f, 0, 2.9f, 2.3f),
            new(0, 2.8f, 0, 3.9f, 2.9f), new(4.4f, 2.5f, 0, 2.9f, 2.3f), new(6.2f, 2.2f, 0, 0.3f, 0.2f));
        // Three slashes that follow the curve of the loaf: x is -3, 0 and 3, y drops from 5.5 to
        // 5.15 at the sides, and roll is 13, 0 and -13 so the outer two lean outwards.
        for (var i = -1; i <= 1; i++)
            m.In(Dough).At(i * 3, 5.5f - MathF.Abs(i) * 0.35f, 0, yaw: 28, roll: i * -13)
                .Limb(8, 3, new(0, -1.1f, -2.9f, 0.1f), new(0, 0, 0, 0.8f, 0.4f), new(0, -1.1f, 2.9f, 0.1f));
    }

    private static void CheesePie(Modeller m)
    {
        // Half a disc: a nearly straight edge near y 0 and a curve down to -5.8. Laid flat at z 2,
        // the curve reaches z -3.8.
        var half = Outline.Of((-7, 0), (-6.4f, -2), (-4, -4.6f), (0, -5.8f), (4, -4.6f), (6.4f, -2), (7, 0), (0, 0.7f))
            .Smooth(3);
        m.In(Crust).At(0, 0.2f, 2, pitch: 90).Cushion(half, 3.4f, 3, 1.5f, back: 0.1f);
        // Thirteen crimps along the curved edge. The odd count gives both ends the same colour.
        for (var i = 0; i < 13; i++)
        {
            // The half step keeps the first and last crimp off the sharp corners. For i = 0 the
            // angle is about 7 degrees, giving x 6.55 and z 1.34; for i = 6 it is 90 degrees,
            // giving x 0 and z -3.5.
            var (sin, cos) = MathF.SinCos(MathF.PI * (i + 0.5f) / 13);
            m.In(i % 2 == 0 ? "E8A75C" : "DD9A50").At(cos * 6.6f, 0.7f, 2 - sin * 5.5f)
                .Ball(0, 0, 0, 0.95f, 0.75f, sides: 8);
        }

        m.In("FFF3D0").At(0, 2.1f, 2.1f)
            .Limb(8, 2, new(-4, -0.6f, 0, 0.1f), new(-2, 0, 0, 0.8f, 0.8f), new(1, 0, 0, 0.9f, 1),
                new(4, -0.7f, 0, 0.1f));
        // Crumbs over the filling: x runs from -3.8 to 3.8, y peaks at 3.2 in the middle and falls
        // to 2.3 at the ends, and z alternates between -0.8 and 0.3 so they don't form a line.
        for (var i = 0; i < 5; i++)
            m.In("FFE9B8").At(i * 1.9f - 3.8f, 3.2f - MathF.Abs(i - 2) * 0.45f, -0.8f + i % 2 * 1.1f, yaw: i * 40)
                .Ball(0, 0, 0, 0.42f, 0.2f, 0.26f, 6);
    }

    private static void FishSandwich(Modeller m)
    {
        // The lower half runs from x -8 to 8 and the upper one only from -7 to 7, tilted by 10
        // degrees, so the filling stays visible between them.
        m.In("E0A055").Limb(12, 3, new(-8, 1.4f, 0, 0.2f), new(-6, 1.5f, 0, 3, 1.4f), new(0, 1.6f, 0, 3.5f, 1.6f),
            new(6, 1.5f, 0, 3, 1.4f), new(8, 1.4f, 0, 0.2f));
        // Scales the y of alternate points by 1.04 and 0.88 to frill the edge of the leaf. The x
        // values are left alone, so its length doesn't change.
        var leaf = Outline.Circle(8, 22, 4).Points.Select((p, i) => (p.X, p.Y * (i % 2 == 0 ? 1.04f : 0.88f)))
            .ToArray();
        m.In("7DB04A").At(0, 3.1f, 0, pitch: 90).Slab(Outline.Of(leaf), 0.5f, 0.1f);
        m.In("E04A36").At(-2.5f, 3.4f, -1.6f).Turned(12, (2, 0), (2, 0.5f), (0, 0.5f)).At(2.5f, 3.4f, -1.6f)
            .Turned(12, (2, 0), (2, 0.5f), (0, 0.5f));
        // Drawn at y 4.5, between the tomato at 3.4 and the upper bread at 5.1; moving one layer
        // means moving those above it too.
        Fishes.Plain(m.At(0.5f, 4.5f, -0.4f, roll: 2), 17.5f, "6F9DB0", "DCE8EA");
        m.In(Crust).At(-1, 5.1f, 0.9f, pitch: 10)
            .Limb(12, 3, new(-7, 0, 0, 0.2f), new(-5.2f, 0.6f, 0, 2.6f, 1.5f), new(0, 0.9f, 0, 3.2f, 1.9f),
                new(5.2f, 0.6f, 0, 2.6f, 1.5f), new(7, 0, 0, 0.2f));
    }

    private static void Soup(Modeller m)
    {
        // The bowl comes first because its filling tops out at 5.2, and the pieces below are
        // placed from that height upwards.
        Bowl(m, "F4EFE2", "3D7F96", "E8743A");
        m.In("F6B48A", Gloss);
        for (var i = 0; i < 3; i++)
        {
            // A step of 2.1 radians is close to a third of a turn, so the three pieces spread
            // around the bowl at 0.4, 2.5 and 4.6 radians.
            var (sin, cos) = MathF.SinCos(i * 2.1f + 0.4f);
            m.At(cos * 3.4f, 5.3f, sin * 3.2f, yaw: i * 100)
                .Limb(6, 2, new(-1.5f, 0, -0.8f, 0.2f), new(-0.8f, 0.4f, 0.5f, 0.75f), new(0.7f, 0.4f, 0.6f, 0.6f),
                    new(1.6f, 0.1f, -0.6f, 0.15f));
        }

        m.In("2E3A48", Gloss).At(0.6f, 5.4f, -3.4f, yaw: 30, roll: 20).Ball(0, 0, 0, 1.7f, 0.6f, 0.95f, 8);
        // Here At is the helper of this class, which returns a matrix, while m.At moves the
        // modeller. Each runs the drawing once for every matrix in the list.
        m.In("5C9A45").Each([At(-3.4f, 5.6f, -2.4f), At(1.8f, 5.6f, 2.2f), At(3.8f, 5.6f, -1), At(-0.8f, 5.6f, 0.4f)],
            x => x.Ball(0, 0, 0, 0.55f, 0.16f, 0.4f, 6));
        m.In("A9B0B8", Metal).At(2.5f, 5.2f, 2, yaw: 40, pitch: -30)
            .Limb(6, 2, new(0, 0, 0, 0.5f, 0.2f), new(0, 0.4f, 5, 0.36f, 0.2f), new(0, 0, 9, 0.7f, 0.2f));
    }

    private static void Platter(Modeller m)
    {
        // The profile is pairs of radius and height: out along the bottom, up to the rim at radius
        // 12, then back over the upper face to the centre.
        m.In("F6F1E6", Gloss).Turned(28, (0, 0), (7, 0), (12, 1.5f), (12, 1.9f), (8, 0.9f), (0, 0.8f));
        m.In("3D7F96", Gloss).At(0, 1.8f).Ring(11.9f, 0.3f, 28, 5);
        Fishes.Plain(m.At(0, 2.6f, -1.6f, pitch: 70, yaw: 14), 18, "D98E45", "F0B870");
        m.In("F5C95A");
        // Nine sticks in two layers. The integer division i / 5 is 0 for the first five and 1 for
        // the last four, so y is 1.7 or 2.8, and the step of 1.1 equals the height of a stick. For
        // i = 6, x is -3.3, y 2.8 and z 5.
        for (var i = 0; i < 9; i++)
            m.At(-5.5f + i % 5 * 2.2f, 1.7f + i / 5 * 1.1f, 5 + i % 2 * 1.3f, yaw: i * 37 - 30)
                .Box(4.4f, 1.1f, 1.1f, 0.2f);
        LemonSlice(m, At(7.2f, 2.2f, 1.9f, 60, 10), 2.6f);
        m.In("5C9A45").At(-8, 1.2f, 0.6f).Ball(0, 0.3f, 0, 1.6f, 0.8f, 1.2f, 8).At(-7.3f, 1.4f, 2.2f)
            .Ball(0, 0.4f, 0, 1.2f, 0.9f, 1.1f, 8);
    }

    private static void FriedSardines(Modeller m)
    {
        m.In("E9DCC0").Box(20, 2.6f, 13, 0.4f, top: 1.14f);
        // The red liner is slightly larger than the tray, 20.6 against 20, so its edge shows; the
        // paper inside is smaller and leaves a red border.
        m.In("C8503C").At(0, 2.3f).Box(20.6f, 0.5f, 13.3f, 0.2f).In("FBF5E6").At(0, 2.5f).Box(19, 0.4f, 11.8f, 0.15f);
        // Three fish side by side, 3.4 apart in z. The middle one is moved 1 along x and has its
        // own colour, and the yaw goes 4, -1, -6, so the row doesn't look stamped.
        for (var i = 0; i < 3; i++)
            Fishes.Plain(m.At(-0.6f + i % 2, 3.9f, -3.7f + i * 3.4f, pitch: 55, yaw: 4 - i * 5), 17,
                i == 1 ? "E3A04E" : "D48C3E", "F4C57E");
        LemonSlice(m, At(7.2f, 4.6f, -4.2f, 50, -20), 2.5f);
    }

    private static void OliveSalad(Modeller m)
    {
        // The filling ends at 5.2. Leaves go just above it at 5.4 to 5.8, and cheese, tomatoes and
        // olives from 6 to 7, which heaps the salad without burying the toppings.
        Bowl(m, "E8A04A", "C9763A", "6FA046");
        m.In("8FBF55").Each([At(-3.5f, 5.6f, 1.5f, 20, 30), At(3.2f, 5.6f, 2.4f, -20, -40), At(0, 5.8f, -2.8f, 30, 90),
            At(3.8f, 5.4f, -2.2f, 10, 140)], x => x.Ball(0, 0, 0, 2.8f, 0.7f, 1.9f, 8));
        m.In("2F2838", Gloss).Each([At(-2.2f, 6.7f, -1.8f), At(1.6f, 7, 0.6f), At(-1, 6.9f, 2.6f)],
            x => x.Ball(0, 0, 0, 1.15f, 0.95f, 0.95f, 8));
        m.In("A9B23C", Gloss).Each([At(3.6f, 6.4f, -0.8f), At(-3.9f, 6.4f, 0.4f), At(0.4f, 6.6f, -3.9f)],
            x => x.Ball(0, 0, 0, 1.15f, 0.95f, 0.95f, 8));
        m.In("FFF9EC").Each([At(-0.4f, 6.3f, 0.2f, 20, 30), At(2.8f, 6, 3.1f, 0, 60), At(-3.2f, 6.2f, -3, 10, 10)],
            x => x.Box(1.8f, 1.6f, 1.8f, 0.2f));
        m.In("E04A36", Gloss).Each([At(2, 6.3f, -2.5f), At(-4.4f, 6, 2.9f)], x => x.Ball(0, 0, 0, 1.3f, sides: 8));
    }

    private static void NoodleBox(Modeller m)
    {
        m.In("D8452F").Box(7, 9, 6, 0.4f, top: 1.35f);
        // The label and the fish on it share one pitch to follow the slanted front of the box. The
        // fish is at z -3.95 and the label at -3.66, so the fish stays in front.
        m.In("FFF3DC").At(0, 4.4f, -3.66f, pitch: -9).Slab(Outline.Circle(2.1f, 16), 0.3f, 0.1f);
        Fishes.Plain(m.At(0, 4.4f, -3.95f, pitch: -9), 3.4f, "D8452F", "D8452F");
        m.In("F7D584");
        // Steps of 2.4 radians, about 137 degrees, scatter eight strands without lining them up.
        // Their y cycles through 9.2, 9.55 and 9.9, just above the box, which is 9 high.
        for (var i = 0; i < 8; i++)
            m.At(MathF.Sin(i * 2.4f) * 2.2f, 9.2f + i % 3 * 0.35f, MathF.Cos(i * 2.4f) * 1.7f, yaw: i * 50)
                .Bent(0.42f, 5, 2, (-2.4f, -0.6f, 0), (-1, 0.8f, 0.9f), (1, 0.7f, -0.6f), (2.5f, -0.7f, 0.3f));
        m.In("E8743A").At(-2, 10, -1.4f).Ball(0, 0, 0, 1, 0.7f, sides: 8).In("6FA046").At(1.9f, 10.1f, -1.7f)
            .Ball(0, 0, 0, 0.9f, 0.5f, sides: 6);
        // Both sticks start at y 8, below the rim of the box, so their lower ends are hidden among
        // the noodles.
        m.In("A5683A").At(1.2f, 8, 1.6f, roll: -24, pitch: 8).Limb(6, 1, new(0, 0, 0, 0.3f), new(0, 11, 0, 0.42f))
            .At(2.2f, 8, 0.8f, roll: -34, pitch: 8).Limb(6, 1, new(0, 0, 0, 0.3f), new(0, 11, 0, 0.42f));
    }

    private static void Pizza(Modeller m)
    {
        // The tip is at y -9 and the outer edge at 7 to 8.4. Once laid flat these become z, which
        // is why the crust below runs along z 6.7 to 8.5.
        var slice = Outline.Of((0, -9), (6.6f, 7), (0, 8.4f), (-6.6f, 7));
        m.In("E8B25E").At(0, 0.5f, 0, pitch: 90).Slab(slice.Round(0.8f), 1, 0.2f);
        // The same shape drawn smaller, with its tip at -7.8 instead of -9, so a margin of dough
        // shows around the cheese. Toppings start at y 1.3 to lie on it.
        m.In("FBD25C", Gloss).At(0, 1.1f, 0.1f, pitch: 90)
            .Slab(Outline.Of((0, -7.8f), (5.7f, 6.2f), (0, 7.4f), (-5.7f, 6.2f)).Round(1), 0.5f, 0.2f);
        m.In(Crust).At(0, 1.2f, 0)
            .Limb(10, 3, new(-7.4f, 0, 6.7f, 0.5f), new(-5, 0.1f, 7.5f, 1.35f, 1.2f), new(0, 0.2f, 8.5f, 1.45f, 1.3f),
                new(5, 0.1f, 7.5f, 1.35f, 1.2f), new(7.4f, 0, 6.7f, 0.5f));
        m.In("CF3F2E", Gloss).Each([At(-2.4f, 1.3f, 4), At(2.5f, 1.3f, 2.2f), At(-0.3f, 1.3f, -2.4f)],
            x => x.Turned(14, (1.75f, 0), (1.75f, 0.3f), (1.5f, 0.45f), (0, 0.35f)));
        m.In("4F8A3F").Each([At(0.4f, 1.5f, 5.4f, 0, 30), At(-1.5f, 1.5f, 0.6f, 0, 100), At(3.4f, 1.5f, 5.2f, 0, 160)],
            x => x.Ball(0, 0, 0, 1.1f, 0.2f, 0.55f, 6));
        m.In("2F2838", Gloss).Each([At(0.9f, 1.5f, 0), At(0.2f, 1.5f, -5.2f)], x => x.Ring(0.55f, 0.25f, 8, 4));
    }

    private static void LemonCake(Modeller m)
    {
        // Twelve pleats at 30 degree steps form the paper cup, leaning out from radius 2.7 at the
        // bottom to 3.7 at the top. The even count keeps the two colours alternating all the way
        // round.
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            m.In(i % 2 == 0 ? "F5E3C0" : "E6C895").At()
                .Limb(5, 1, new(cos * 2.7f, 0, sin * 2.7f, 0.85f), new(cos * 3.7f, 4.2f, sin * 3.7f, 1.05f));
        }

        // The solid inside the pleats uses their radii, 2.7 and 3.7, and closes the gaps between
        // them. The cake starts at height 3.8, below the cup's top at 4.1, so no seam opens.
        m.In("E3A64F").At().Turned(12, (2.7f, 0), (3.7f, 4.1f), (0, 4.1f))
            .Rounded(14, 3, (3.6f, 3.8f), (4.9f, 5), (4, 7), (0, 8));
        m.In("FFF6D8", Gloss).Rounded(14, 2, (4.2f, 6.1f), (4, 7.2f), (2.4f, 8.2f), (0, 8.5f));
        // Drips of icing: their distance from the axis is 3.9 to 4.1, close to the icing's lower
        // edge of radius 4.2 at height 6.1.
        m.Each([At(3.6f, 6.1f, -1.6f), At(-2.2f, 6, -3.5f), At(1, 5.9f, -4)],
            x => x.Ball(0, 0, 0, 0.8f, 1.1f, sides: 6));
        LemonSlice(m, At(0, 9.3f, 0.3f, -14, -20), 2.6f);
    }

    private static void SesameRing(Modeller m)
    {
        // The seeds below repeat these numbers: ring radius 6, tube radius 1.75 and centre height
        // 1.7. Change them together, or the seeds float or sink.
        m.In("C9772F").At(0, 1.7f).Ring(6, 1.75f, 24, 10);
        m.In("FFE7B5");
        for (var i = 0; i < 44; i++)
        {
            // About 137 degrees per seed, so neighbours in the sequence land far apart and no rows
            // appear.
            var (sin, cos) = MathF.SinCos(i * 2.399f);
            // The angle away from the top of the tube, kept within 0.9 radians either way, so
            // seeds cover only the upper side.
            var lean = MathF.Sin(i * 5.1f) * 0.9f;
            var (leanSin, leanCos) = MathF.SinCos(lean);
            // Follows the round of the tube. With no lean a seed is at radius 6 and height 3.45;
            // at the full 0.9 it is at radius 7.37 and height 2.79.
            var radius = 6 + leanSin * 1.75f;
            m.At(cos * radius, 1.7f + leanCos * 1.75f, sin * radius, yaw: i * 77).Box(0.75f, 0.24f, 0.42f, 0.11f);
        }
    }

    private static void SunflowerSeeds(Modeller m)
    {
        m.In("3E7F5A", Gloss).At(0, 8.2f)
            .Cushion(Outline.Of((-5.2f, -8), (5.2f, -8), (5.4f, 0), (5.2f, 8), (-5.2f, 8), (-5.4f, 0)).Round(0.5f),
                1.9f, 4.5f, 2.2f);
        m.In("2F6347", Gloss).At(0, 15.2f).Box(10.6f, 1.4f, 0.5f, 0.1f).At(0, 0.1f).Box(10.6f, 1, 0.5f, 0.1f);
        // A single place in Each makes the flower's centre the origin, so the petals can turn
        // around it by roll alone.
        m.In("FFC43A").Each([At(0, 8.6f, -2)], x =>
        {
            // Twelve petals 30 degrees apart, from 1.4 to 3.8 out. The dark disc drawn afterwards
            // has radius 1.75 and covers their inner ends.
            for (var i = 0; i < 12; i++)
                x.At(roll: i * 30).Limb(5, 1, new(0, 1.4f, 0, 0.4f, 0.1f), new(0, 2.6f, 0, 0.75f, 0.12f),
                    new(0, 3.8f, 0, 0.1f, 0.05f));
        });
        m.In("5A3524").At(0, 8.6f, -1.9f, pitch: -90).Turned(14, (1.75f, 0), (1.6f, 0.4f), (0, 0.6f));
        // Loose seeds in two rows in front of the bag. For i = 0 to 2, x is 3.5, 5.2 and 6.9 at z
        // -3.4; for i = 3 and 4 it is 2.9 and 4.6 at z -5.
        for (var i = 0; i < 5; i++)
            m.In(i % 2 == 0 ? "2B2A2E" : "4A474D", Gloss)
                .At(3.5f + i % 3 * 1.7f - i / 3 * 0.6f, 0.4f, -3.4f - i / 3 * 1.6f, yaw: i * 50)
                .Limb(6, 2, new(-0.9f, 0, 0, 0.3f, 0.2f), new(0.2f, 0, 0, 0.55f, 0.4f), new(1.1f, 0, 0, 0.05f));
    }

    private static void IceCream(Modeller m)
    {
        m.In("DFA050").Turned(12, (0, 0), (0.5f, 0.2f), (3.2f, 10.5f), (3.3f, 11), (0, 11));
        m.In("C07F38");
        // Six pairs of ridges make the waffle pattern. One ridge of a pair climbs from the first
        // angle to the second, 1.4 radians on, the other climbs the opposite way, and both pass
        // through the same middle point at y 6, so they cross there.
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            var (sin2, cos2) = MathF.SinCos(i * MathF.Tau / 6 + 1.4f);
            m.At().Tube(0.16f, 4, (cos * 0.6f, 1, sin * 0.6f), ((cos + cos2) * 1.1f, 6, (sin + sin2) * 1.1f),
                (cos2 * 3.15f, 10.3f, sin2 * 3.15f));
            m.Tube(0.16f, 4, (cos2 * 0.6f, 1, sin2 * 0.6f), ((cos + cos2) * 1.1f, 6, (sin + sin2) * 1.1f),
                (cos * 3.15f, 10.3f, sin * 3.15f));
        }

        // The scoops overlap: the lower one reaches 15.7 and the upper one begins at 13.3. The
        // rings that follow form a lip at the foot of each scoop.
        m.In("F7A8B0").At(0, 12.4f).Ball(0, 0, 0, 3.7f, 3.3f, sides: 14).In("FFF2D6").At(0, 16.3f)
            .Ball(0, 0, 0, 3.2f, 3, sides: 14);
        m.In("F7A8B0").At(0, 11).Ring(3.2f, 0.75f, 12, 6).In("FFF2D6").At(0, 14.6f).Ring(2.5f, 0.6f, 12, 6);
        m.In("C8283A", Gloss).At(0.4f, 19.7f).Ball(0, 0, 0, 1.05f, sides: 8).In("5C7A35")
            .Bent(0.13f, 4, 2, (0, 0.9f, 0), (0.3f, 2, 0), (1.2f, 2.8f, 0));
    }

    private static void Chocolate(Modeller m)
    {
        // The gold band is larger than the wrapper by 0.1 in width and raised by 0.05, which keeps
        // their faces from coinciding.
        m.In("B8352E", Gloss).At(0, 0, -3.5f).Box(8.2f, 1.5f, 10, 0.3f).In("F4C95A", Gloss).At(0, 0.05f, -3.5f)
            .Box(8.3f, 1.55f, 2.6f, 0.2f);
        m.In("E6E2DA", Metal).At(0, 0.05f, 2).Box(8.5f, 1.35f, 1.8f, 0.3f);
        m.In("5A3020", Gloss).At(0, 0.2f, 5).Box(7.6f, 0.7f, 7, 0.2f);
        // Three by three squares from one index: i % 3 picks x from -2.5, 0 and 2.5, and i / 3
        // picks z from 3.3, 5.5 and 7.7. Squares of 2.3 by 2 on steps of 2.5 by 2.2 leave grooves
        // of 0.2.
        for (var i = 0; i < 9; i++)
            m.At(i % 3 * 2.5f - 2.5f, 0.7f, 3.3f + i / 3 * 2.2f).Box(2.3f, 0.75f, 2, 0.25f, top: 0.86f);
    }

    /// <summary>
    /// Draws through Each with one place, so the slice is modelled around its own centre and the
    /// caller's matrix puts it where it belongs. The sizes scale with radius, but the thicknesses
    /// are fixed.
    /// </summary>
    internal static void LemonSlice(Modeller m, Matrix4x4 place, float radius) => m.Each([place], x =>
    {
        x.In("F6C92F").At(pitch: 90).Slab(Outline.Circle(radius, 18), 0.6f, 0.15f);
        // Rind, pith and segments share a centre and differ in thickness, 0.6, 0.7 and 0.84, so
        // each inner layer stands proud of the one around it.
        x.In("FFF6D2").Slab(Outline.Circle(radius * 0.88f, 18), 0.7f, 0.05f);
        x.In("FFDD55", Gloss);
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            // One segment, pointing along x before it is turned. Its widest part spans about 35 of
            // the 45 degrees it has, and the pith shows in the rest. With radius 2.6 it runs from
            // 0.36 to 2.13, inside the pith's 2.29.
            var side = Outline.Of((radius * 0.14f, 0), (radius * 0.76f, -radius * 0.24f), (radius * 0.82f, 0),
                (radius * 0.76f, radius * 0.24f)).Turned(i * 45);
            x.At(pitch: 90).Slab(side, 0.84f, 0.05f);
        }
    });

    internal static void Bowl(Modeller m, string clay, string rim, string filling)
    {
        // The profile climbs the outside to the rim at 5.9 and turns down the inside only as far
        // as 4.6. There is no inner floor, so the filling has to cover the opening.
        m.In(clay, Gloss).At().Turned(24, (0, 0), (3.6f, 0), (3.8f, 0.7f), (6.4f, 2.6f), (7.8f, 5.9f), (7.4f, 5.9f),
            (6.9f, 4.6f));
        // At height 4.9 the inner wall is about 7.0 from the axis and the outer about 7.4. The
        // filling's radius of 7.1 ends within the clay, so it leaves no gap and doesn't poke
        // through.
        m.In(rim, Gloss).At(0, 5.9f).Ring(7.6f, 0.35f, 24, 6).In(filling, Gloss).At(0, 4.9f)
            .Turned(20, (7.1f, 0), (6.5f, 0.2f), (0, 0.3f));
    }

    /// <summary>
    /// Makes a matrix for Each and LemonSlice. The fourth and fifth arguments are pitch and yaw in
    /// degrees, so At(7.2f, 2.2f, 1.9f, 60, 10) tips by 60 and turns by 10.
    /// </summary>
    private static Matrix4x4 At(float x, float y, float z, float pitch = 0, float yaw = 0) =>
        Place.At(x, y, z, pitch, yaw);
}
