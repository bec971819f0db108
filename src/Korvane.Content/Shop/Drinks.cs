/*
 * Lists the drinks of the shop and models each one in code. A row of All joins numbers, names and
 * lines in two languages with the method that draws the drink, and that method runs on the
 * Modeller it is given. Colour and place are state of the Modeller: In and At hold for the shapes
 * that follow until replaced, so the order of calls matters. At counts from the model's origin,
 * not from the last place, and Turned spins a profile of radius and height pairs about the upright
 * axis. Fronts face towards negative z.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items.Modelling;
using static Korvane.Content.Items.Modelling.Finish;
using static Korvane.Content.Shop.Meal;

namespace Korvane.Content.Shop;

internal static class Drinks
{
    /// <summary>
    /// Grip lies on the axis for bottle, glass, cup and carton. For the two mugs it is moved out to
    /// the handle, to x 6.4 for kvass and 5.4 for tea, so it must follow if a handle moves.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        Drink(15, 0.5f, 6, 4, new("Water", "Вода", "From the hills, by way of a bottle.", "С холмов, проездом в бутылке."),
            new(Water) { View = new(-20, 12), Grip = new(0, 9, 0) }),
        Drink(16, 0.5f, 14, 8, new("Lemonade", "Лимонад", "Two lemons and a good reason.", "Два лимона и хороший повод."),
            new(Lemonade) { View = new(-20, 18), Grip = new(0, 7, 0) }),
        Drink(17, 0.3f, 16, 8, new("Coffee", "Кофе", "Taxed, and tastes of it.", "С акцизом. Чувствуется."),
            new(Coffee) { View = new(-24, 16), Grip = new(0, 6, 0) }),
        Drink(18, 0.5f, 20, 12, new("Fig juice", "Инжирный сок", "Thick enough to stand a straw in.", "Трубочка стоит сама."),
            new(FigJuice) { View = new(-30, 16), Grip = new(0, 7, 0) }),
        Drink(19, 0.5f, 16, 10, new("Bread kvass", "Хлебный квас", "Yesterday's bread, today's good mood.", "Вчерашний хлеб, сегодняшнее настроение."),
            new(Kvass) { View = new(-24, 18), Grip = new(6.4f, 6.5f, 0) }),
        Drink(20, 0.3f, 14, 8, new("Night shift tea", "Чай ночной смены", "Strong enough to hold the spoon up.", "Ложка стоит, смена идёт."),
            new(Tea) { View = new(-30, 22), Grip = new(5.4f, 5, 0) }),
    ];

    /// <summary>
    /// The water's radius of 3 stays inside the bottle even at its waist of 3.1. The label reaches
    /// 3.5, just proud of the wall at 3.4, and the cap starts at 20 to overlap the neck, which ends
    /// at 20.6.
    /// </summary>
    private static void Water(Modeller m)
    {
        m.In("5FB7E5", Gloss).Turned(16, (0, 0.3f), (2.8f, 0.3f), (3, 1), (3, 13.5f), (2.2f, 16), (0, 16.2f));
        m.In("BFE6F7", Glass).Turned(16, (0, 0), (3.1f, 0), (3.4f, 0.8f), (3.4f, 5), (3.1f, 5.6f), (3.4f, 6.2f),
            (3.4f, 13.6f), (2.9f, 16), (1.4f, 19), (1.4f, 20.6f), (0, 20.6f));
        m.In("F3F7F8").Turned(16, (3.35f, 6.6f), (3.5f, 6.7f), (3.5f, 12), (3.35f, 12.1f));
        m.In("2F7FC0").At(0, 9.4f, -3.48f)
            .Slab(Outline.Of((0, 2), (1.3f, -0.2f), (1, -1.4f), (0, -1.9f), (-1, -1.4f), (-1.3f, -0.2f)).Smooth(3),
                0.35f, 0.1f);
        m.In("2F6FB5", Gloss).At(0, 20).Turned(12, (0, 0), (1.8f, 0), (1.75f, 1.9f), (1.5f, 2.2f), (0, 2.2f));
    }

    private static void Lemonade(Modeller m)
    {
        m.In("FBDD55", Gloss).Turned(16, (0, 0.8f), (3, 0.8f), (3.7f, 9.8f), (0, 9.8f));
        m.In("FFF6CF", Glass).Turned(16, (0, 0), (3.2f, 0), (3.4f, 0.7f), (4.2f, 12.5f), (3.9f, 12.5f), (3.6f, 10));
        m.In("F4FBFF", Gloss).At(-1.5f, 9.6f, -0.6f, yaw: 30, roll: 12).Box(2, 1.7f, 2, 0.3f)
            .At(1.1f, 9.5f, 0.9f, yaw: 10).Box(1.9f, 1.6f, 1.9f, 0.3f);
        m.In("E8503C", Gloss).At(0.6f, 2, 1, roll: -15).Tube(0.5f, 8, (0, 0, 0), (0, 15, 0)).In("FFF3E0", Gloss);
        // Stripes use the colour set at the end of the line before and the straw's own place, so
        // they tilt with it. Their radius of 0.54 covers the straw's 0.5, and the last runs from
        // 13.8 to 14.5, below the straw's end at 15.
        for (var i = 0; i < 4; i++)
            m.At(0.6f, 2, 1, roll: -15).Tube(0.54f, 8, (0, 9 + i * 1.6f, 0), (0, 9.7f + i * 1.6f, 0));
        Meals.LemonSlice(m, Place.At(-3.7f, 12.3f, -1.2f, 90, 12), 2.7f);
        m.In("5CAF4E").At(1.6f, 10.6f, -2, yaw: 30, roll: 20).Ball(0, 0, 0, 1.6f, 0.3f, 0.9f, 8)
            .At(2.9f, 11.2f, -1.4f, yaw: -30, roll: 40).Ball(0, 0, 0, 1.5f, 0.3f, 0.8f, 8);
    }

    /// <summary>
    /// The sleeve's two ends tuck into the cup's wall, about 3.15 wide at height 2.6, while its
    /// middle stands some 0.2 proud. The lid, 4.3 wide from 11.1 up, hides the rim at 11.4, and the
    /// badge is pitched by 6 degrees to follow the flare.
    /// </summary>
    private static void Coffee(Modeller m)
    {
        m.In("F7F1E6").Turned(20, (0, 0), (2.9f, 0), (4, 11.4f), (0, 11.4f));
        m.In("A5683A").Turned(20, (3.12f, 2.6f), (3.32f, 2.7f), (3.9f, 8.3f), (3.7f, 8.4f));
        m.In("F7F1E6").At(0, 5.6f, -3.5f, pitch: -6).Ball(0, 0, 0, 1.15f, 1.6f, 0.35f, 12).In("A5683A")
            .Bent(0.2f, 4, 3, (0.3f, 1.5f, -0.3f), (-0.35f, 0.5f, -0.42f), (0.35f, -0.5f, -0.42f),
                (-0.3f, -1.5f, -0.3f));
        m.In("3A2A24", Gloss).At(0, 11.1f)
            .Turned(20, (0, 0), (4.3f, 0), (4.3f, 0.7f), (3.9f, 0.9f), (3.75f, 1.9f), (3.3f, 1.9f), (3.2f, 1.5f),
                (0, 1.5f));
        m.In("1E1512").At(0, 12.65f, -2.6f).Box(1.3f, 0.15f, 0.5f, 0.07f);
    }

    private static void FigJuice(Modeller m)
    {
        // The band is 0.06 wider and deeper than the carton, so it stands 0.03 out on each side
        // and their faces don't coincide.
        m.In("7A3F73", Gloss).Box(7, 12, 4.6f, 0.3f).In("F3DDBB", Gloss).At(0, 0.6f).Box(7.06f, 3, 4.66f, 0.2f);
        m.In("4C2449", Gloss).At(-0.2f, 6.6f, -2.4f)
            .Cushion(Outline.Of((0, 3.6f), (0.8f, 2.2f), (2.3f, 0.2f), (2.1f, -1.9f), (0, -2.9f), (-2.1f, -1.9f),
                (-2.3f, 0.2f), (-0.8f, 2.2f)).Smooth(3), 0.7f, 1.2f, 1, back: 0.1f);
        // This ball is 0.3 deep about z -3.1, so its front lies at -3.4; the seeds sit at -3.42 to
        // stay visible.
        m.In("F2857A", Gloss).At(0.1f, 5.9f, -3.1f).Ball(0, 0, 0, 1.3f, 1.5f, 0.3f, 12).In("FFE3B8")
            .Each([Place.At(0.1f, 6.5f, -3.42f), Place.At(-0.4f, 5.7f, -3.42f), Place.At(0.6f, 5.6f, -3.42f),
                Place.At(0.1f, 5, -3.4f)], x => x.Ball(0, 0, 0, 0.22f, sides: 6));
        m.In("5C9A45").At(1.4f, 9.3f, -2.5f, roll: 34).Ball(0, 0, 0, 1.3f, 0.6f, 0.25f, 8);
        m.In("E8D9EA", Gloss).At(-1.6f, 11.8f, 0.4f).Tube(0.34f, 8, (0, 0, 0), (0, 3.6f, 0), (2.6f, 5.2f, -0.4f));
    }

    private static void Kvass(Modeller m)
    {
        m.In("6B3518", Gloss).Turned(16, (0, 1), (3.8f, 1), (3.9f, 9.8f), (0, 9.8f));
        m.In("F5D9B0", Glass).Turned(16, (0, 0), (4.2f, 0), (4.4f, 0.8f), (4.3f, 11.4f), (4, 11.4f));
        // Foam starts at 9.6, below the drink's surface at 9.8, to leave no gap, and rises past
        // the rim at 11.4.
        m.In("F7EAD0").Turned(16, (4, 9.6f), (4.2f, 10.8f), (3.9f, 12.2f), (2.4f, 12.9f), (0, 13.1f));
        m.Each([Place.At(-2.2f, 12.3f, -2.2f), Place.At(2, 12.2f, -2.4f), Place.At(0.2f, 12.7f, 1.6f),
            Place.At(3.4f, 11.4f, 0.6f)], x => x.Ball(0, 0, 0, 1.5f, 1.1f, sides: 8));
        m.Ball(-3.4f, 10.4f, -2.4f, 0.8f, 1.6f, sides: 6);
        // Both ends of the handle lie at about radius 4, within the glass wall, so no gap shows.
        m.In("EBCB9B", Gloss).Bent(0.75f, 8, 4, (4, 10, 0), (7, 9.4f, 0), (7.4f, 5.6f, 0), (4.1f, 3, 0));
        var slice = Outline.Of((-3.4f, 0), (3.4f, 0), (3.5f, 3.4f), (4, 4.8f), (2.4f, 6.2f), (-2.4f, 6.2f), (-4, 4.8f),
            (-3.5f, 3.4f)).Round(0.7f, 2);
        // Crust and crumb share one outline. The crumb is a copy at 0.86 of the size, set 0.15
        // nearer the viewer so that the crust frames it.
        m.In("5A3018").At(-2.6f, 0, -5.2f, pitch: 14, yaw: -16).Slab(slice, 1.7f, 0.2f).In("A8703C")
            .At(-2.6f, 0.4f, -5.35f, pitch: 14, yaw: -16).Slab(slice.Moved(0, 0.45f, 0.86f), 1.75f, 0.1f);
    }

    private static void Tea(Modeller m)
    {
        m.In("B5521C", Gloss).Turned(16, (0, 1), (3, 1), (3.1f, 9), (0, 9));
        // The glass begins only at height 3, since the metal holder, which reaches 6.5, hides what
        // would be below.
        m.In("FFE9C9", Glass).Turned(16, (3.1f, 3), (3.35f, 3.1f), (3.45f, 11.4f), (3.2f, 11.4f));
        m.In("C9CDD2", Metal).Turned(20, (0, 0), (3.9f, 0), (4, 0.6f), (3.4f, 1.2f), (3.6f, 1.8f), (3.7f, 6),
            (3.95f, 6.5f), (3.5f, 6.5f));
        m.In("E2B04A", Metal).At(0, 4, -3.6f).Slab(Outline.Star(1.5f, 0.75f, 8).Round(0.2f, 2), 0.5f, 0.12f).At(0, 6.4f)
            .Ring(3.8f, 0.24f, 20, 5);
        // At() with no arguments returns to the origin. Without it the handle would keep the
        // ring's place and hang 6.4 too high.
        m.In("C9CDD2", Metal).At().Bent(0.42f, 7, 4, (3.6f, 6, 0), (6.2f, 6.4f, 0), (6.4f, 3.2f, 0), (3.7f, 1.7f, 0));
        m.At(0.6f, 5, 0.8f, roll: 16, pitch: 14)
            .Limb(6, 2, new(0, 0, 0, 0.26f, 0.16f), new(0, 7, 0, 0.26f, 0.16f), new(0, 9.6f, 0, 0.6f, 0.2f),
                new(0, 10.6f, 0, 0.2f, 0.1f));
        // The slice lies at 9.1, just over the tea's surface at 9, so both must move together.
        Meals.LemonSlice(m, Place.At(-0.5f, 9.1f, -0.5f, 8, 0), 2.1f);
    }
}
