/*
 * Lists one contraband trade good, number 332, and models it from boxes, a star and bent handles.
 * The row passes GarrisonCrate to its Recipe as a delegate, and each read of All makes a new Item.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.Fraction.Army;

/// <summary>What the camp counts every evening.</summary>
internal static class GarrisonGoods
{
    public static IEnumerable<Item> All =>
    [
        new(332, ItemKind.Trade, 10, 450, new("Garrison crate", "Ящик гарнизона",
            "Counted every evening, with a different result each time.", "Его пересчитывают каждый вечер. Число всегда новое."))
        {
            Rarity = Rarity.Epic, IsContraband = true, Recipe = new(GarrisonCrate) { View = new(-30, 22), Carried = Carried.InArms },
        },
    ];

    private static void GarrisonCrate(Modeller m)
    {
        m.In("6B7A45").Box(46, 21, 30, 1.2f).In("5A6839").At(0, 20).Box(48, 6, 32, 1.4f);
        m.In("4C5930").Each([Place.At(-17), Place.At(17)], x => x.At().Box(4, 20.6f, 31.4f, 0.6f).At(0, 19.8f)
            .Box(4.2f, 6.8f, 33.2f, 0.8f));
        m.In("F0E6C8").At(0, 10, -15.1f).Slab(Outline.Star(5.4f, 2.3f), 0.5f, 0.1f);
        m.In("C9CED4", Metal).Each([Place.At(-8.6f, 17, -15.6f), Place.At(8.6f, 17, -15.6f)], x => x.At()
            .Box(3, 6, 1.6f, 0.4f));
        // Both handle paths start and end at x = 23 or -23, half the body's width of 46, so they
        // meet its sides, and reach out to 27; a wider body needs both moved.
        m.In("C9A878").At(0, 0).Bent(0.8f, 6, 4, (-23, 14, -5), (-27, 9, -5), (-27, 9, 5), (-23, 14, 5))
            .Bent(0.8f, 6, 4, (23, 14, -5), (27, 9, -5), (27, 9, 5), (23, 14, 5));
    }
}
