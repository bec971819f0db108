/*
 * Defines the goods of the port job and models them in code. Each item in All carries a recipe
 * that points at one of the private methods below, and that method draws its mesh through the
 * Modeller it receives. Crate is a building block for a box of planks in any size and colours, and
 * LemonCrate fills one with fruit. A colour set with In stays in force for the shapes after it, so
 * the order of calls decides what is painted how.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Quillon;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.Jobs;

/// <summary>What is carried through the port in both arms.</summary>
internal static class Loads
{
    public static IEnumerable<Item> All =>
    [
        new(381, ItemKind.Load, 12, 70, new("Crate of lemons", "Ящик лимонов", "To the warehouse, please. They bruise.", "На склад, пожалуйста. Они нежные."))
        {
            Recipe = new(LemonCrate) { View = new(-30, 28), Carried = Carried.InArms },
        },
        new(382, ItemKind.Load, 15, 75, new("Sack of salt", "Мешок соли", "From the pink ponds. Keep your back straight.", "С розовых прудов. Спину держим прямо."))
        {
            Recipe = new(SaltSack) { View = new(-22, 16), Carried = Carried.InArms },
        },
        new(383, ItemKind.Load, 18, 80, new("Barrel of olives", "Бочонок оливок", "It would roll nicely, but you have to carry it.", "Катить было бы проще, но нельзя."))
        {
            Recipe = new(OliveBarrel) { View = new(-22, 26), Carried = Carried.InArms },
        },
    ];

    /// <summary>
    /// Works around the current place of the modeller and upwards from it, so the caller sets the
    /// place first, as LemonCrate does with At().
    /// </summary>
    public static void Crate(Modeller m, string wood, string frame, float width, float height, float depth,
        float edge = 0.35f)
    {
        // A darker core, smaller than the crate by 1 on each side, stands behind the gaps between
        // the planks; without it one could look into the hollow.
        m.In(Color.FromHex(wood) * 0.55f).Box(width - 2, height - 2, depth - 2, 0.5f, y: 0.5f);
        // One plank for each full 10 of height, but at least 2: a height of 24 gives 2, a height
        // of 35 gives 3.
        var planks = (int)MathF.Max(2, height / 10);
        for (var i = 0; i < planks; i++)
        {
            m.In(i % 2 == 0 ? Color.FromHex(wood) : Color.FromHex(wood) * 0.93f);
            // The planks share the height evenly, 24 / 2 = 12 each. Each is cut by 0.7 and lifted
            // by 0.35, which leaves a gap of 0.7 to its neighbour.
            var high = height / planks;
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                m.Box(width - 1, high - 0.7f, 1.6f, edge, 0, i * high + 0.35f, side * (depth / 2 - 0.9f))
                    .Box(1.6f, high - 0.7f, depth - 1, edge, side * (width / 2 - 0.9f), i * high + 0.35f);
        }

        m.In(frame);
        foreach (var x in (ReadOnlySpan<int>)[-1, 1])
        {
            // A post is 3.4 thick and its middle lies 1.3 inside the edge, so it stands out by 0.4
            // and covers the ends of the planks.
            foreach (var z in (ReadOnlySpan<int>)[-1, 1])
                m.Box(3.4f, height + 0.4f, 3.4f, edge, x * (width / 2 - 1.3f), 0, z * (depth / 2 - 1.3f));
        }
    }

    private static void LemonCrate(Modeller m)
    {
        Crate(m.At(), "D9A865", "B98344", 50, 24, 34);
        m.In("F7CF2E");
        // Three rows of five: i = 7 gives column 2 and row 1, so x = 0 and z = 0. Odd ones lie 1.5
        // higher, and the turns by 53 and 17 degrees keep neighbours from looking alike.
        for (var i = 0; i < 15; i++)
            m.At(-18 + i % 5 * 9, 22.6f + i % 2 * 1.5f, -10 + i / 5 * 10, yaw: i * 53, pitch: i * 17 % 30)
                .Limb(10, 2, new(-6, 0, 0, 0.3f), new(-4.6f, 0, 0, 1.5f), new(0, 0, 0, 4.6f, 4.4f),
                    new(4.6f, 0, 0, 1.5f), new(6, 0, 0, 0.3f));
        m.In("5C9A3C").Each([Place.At(-9, 27.5f, -4, 0, 30, 16), Place.At(8, 27.5f, -9, 0, -20, 20),
                Place.At(12, 27.5f, 7, 0, 70, 16)], x => x.At()
            .Limb(6, 2, new(0, 0, 0, 0.1f), new(3, 0.8f, 0, 2, 0.3f), new(7.4f, 0, 0, 0.1f)));
    }

    private static void SaltSack(Modeller m)
    {
        // The outline narrows at 49.5 and widens again above it, which makes the tied neck; the
        // cord below sits at 48.8, so move both together.
        m.In("E9DCC0").At().Limb(16, 3, new(0, 0, 0, 15, 11), new(0, 3, 0, 18, 13), new(0, 22, 0, 18.6f, 13.6f),
            new(0, 40, 0, 15.4f, 11), new(0, 47, 0, 6.6f, 5.4f), new(0, 49.5f, 0, 5.2f, 4.6f),
            new(0, 52, 0, 7.6f, 5.8f), new(0, 55.5f, 0, 9.6f, 6.6f));
        m.In("B5523A").At(0, 48.8f).Ring(5.6f, 0.95f, 16, 6, depth: 0.86f)
            .Bent(0.7f, 6, 3, (3, 0, -4.6f), (6.5f, -3, -7.5f), (7.6f, -8, -8.6f));
        // The badge is built in layers towards negative z, from -13.4 to -14.9. Each layer lies a
        // little further out than the last, or it would sink into the one beneath.
        m.In("2F7F93").At(0, 21, -13.4f).Slab(Outline.Circle(8.2f, 22), 1.4f, 0.3f).In("F6F1E6").At(0, 21, -14)
            .Slab(Outline.Circle(6.9f, 22), 1.2f, 0.2f);
        m.In("2F7F93").At(0, 21, -14.5f)
            .Slab(Outline.Of((-5, -3), (5, -3), (1.8f, 3.6f), (0, 4.6f), (-1.8f, 3.6f)).Round(0.6f), 0.9f, 0.15f)
            .In("F6F1E6").At(0, 21, -14.9f)
            .Slab(Outline.Of((-1.8f, 1.2f), (1.8f, 1.2f), (1, 3.2f), (0, 3.8f), (-1, 3.2f)), 0.6f, 0.1f);
    }

    private static void OliveBarrel(Modeller m)
    {
        // Keep this even: the two colours take turns, and with an odd count the last stave would
        // match the first one beside it.
        const int staves = 14;
        for (var i = 0; i < staves; i++)
            m.In(i % 2 == 0 ? "A8652F" : "9A5A2A").At(0, 0, 0, yaw: i * 360f / staves)
                .Limb(6, 3, new(0, 0, -14.2f, 3.3f, 1.1f), new(0, 18, -17.4f, 4.1f, 1.3f),
                    new(0, 36, -14.2f, 3.3f, 1.1f));
        m.In("7A4520").At().Turned(14, (0, 1), (14, 1), (17, 18), (14, 32), (0, 32));
        // Hoops sit in pairs mirrored about 18, where the staves bulge most (5 and 31, 12.5 and
        // 23.5), so the inner pair needs the larger radius.
        m.In("6B7480", Metal).Each([Place.At(0, 5), Place.At(0, 31)], x => x.At().Ring(16.5f, 0.9f, 22, 4, 1.6f))
            .Each([Place.At(0, 12.5f), Place.At(0, 23.5f)], x => x.At().Ring(18.3f, 0.9f, 22, 4, 1.4f));
        for (var i = 0; i < 19; i++)
        {
            // A step of 2.399 radians, about 137.5 degrees, is the golden angle: olives one after
            // another never line up in spokes.
            var (sin, cos) = MathF.SinCos(i * 2.399f);
            // The square root spreads them evenly over the area. The radius runs from about 1.8
            // for the first to 12.4 for the last, inside the barrel's 14 at the top.
            var radius = 2.9f * MathF.Sqrt(i + 0.4f);
            m.In(i % 4 == 0 ? "4A3A52" : i % 4 == 2 ? "8FA03A" : "7D8F34", Gloss)
                .At(cos * radius, 34 - i * 0.05f, sin * radius, yaw: i * 50).Ball(0, 0, 0, 3.1f, 2.4f, 2.4f, 8);
        }
    }
}
