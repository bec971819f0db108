/*
 * Defines two trade goods that form a chain: item 330 carries a Parts effect that points to item
 * 331 with a count of 2. Each item's Recipe wraps a private method that draws its model on a
 * Modeller, so the shapes are code and not loaded assets. Every read of All builds new Item
 * objects.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.Fraction;

/// <summary>What workshops take apart, and what they work with.</summary>
internal static class WorkshopGoods
{
    public static IEnumerable<Item> All =>
    [
        new(330, ItemKind.Trade, 2, 110, new("Car parts", "Автодетали", "They left their cars of their own free will.", "Ушли из машины сами."))
        {
            Effect = new Parts(Into: 331, Count: 2), StackSize = 10, IsContraband = true, Recipe = new(CarParts) { View = new(-24, 16) },
        },
        new(331, ItemKind.Trade, 0.2f, 40, new("Material", "Материал", "Used to be a car. Ready to be anything.", "Раньше это была машина. Теперь — что угодно."))
        {
            StackSize = 50, Recipe = new(Material) { View = new(-32, 28) },
        },
    ];

    private static void CarParts(Modeller m)
    {
        m.In("9AA3AC", Metal).At(0, 10, 0, pitch: 90).Turned(24, (3, -1), (10, -1), (10, 1), (3, 1)).In("5B656F", Metal)
            .Turned(16, (0, -2.6f), (3.6f, -2.6f), (4.2f, -1), (4.2f, 1), (0, 1.2f));
        // Each matrix product turns first and then lifts by 10, the height of the wheel's centre.
        // Twelve steps of 30 degrees close the circle, with each ball 6.1 + 0.5 = 6.6 from the
        // centre.
        m.In("2A2F36").Each([.. Enumerable.Range(0, 12).Select(i => Place.At(roll: i * 30) * Place.At(0, 10))],
            x => x.At(0, 6.1f + 0.5f, -1.02f).Ball(0, 0, 0, 0.55f, depth: 0.1f, sides: 6));
        m.Each([.. Enumerable.Range(0, 5).Select(i => Place.At(roll: i * 72) * Place.At(0, 10))],
            x => x.At(0, 2.4f, -2.6f).Ball(0, 0, 0, 0.5f, depth: 0.3f, sides: 6));
        m.In("D8382E", Gloss).At(7.2f, 12.8f, 0, roll: -24).Box(4.6f, 9.6f, 5, 1.1f, y: -4.8f);
        m.In("E2A83E", Metal).At(-9.4f, 1.2f, -4.6f);
        for (var i = 0; i < 6; i++)
            m.At(-8, 1 + i * 1.35f, -4.6f, roll: 8).Ring(2.3f, 0.42f, 14, 5);
        m.In("F3F1EA", Gloss).At(5, 1.4f, -6.4f, roll: 80, yaw: 24)
            .Turned(10, (0, 0), (0.7f, 0), (0.9f, 3.6f), (0, 3.6f)).In("C9CED4", Metal)
            .Turned(6, (0, 3.4f), (1.4f, 3.4f), (1.4f, 4.6f), (0.8f, 4.8f), (0.8f, 7), (0, 7));
    }

    private static void Material(Modeller m)
    {
        Matrix4x4[] bars = [Place.At(-3.3f), Place.At(3.3f), Place.At(0, 3.5f, 0.4f, yaw: 4)];
        m.In("B9C3CC", Metal).Each(bars, x => x.At().Box(6, 3.4f, 14, 0.5f, top: 0.82f));
        // The band is 0.1 wider and higher than the bar (6.1 to 6, 3.5 to 3.4), so its faces don't
        // coincide with the metal.
        m.In("E8743A", Gloss).Each(bars, x => x.At(0, 0, 0).Box(6.1f, 3.5f, 2.6f, 0.45f, top: 0.82f));
    }
}
