/*
 * Lists six goods for gangs, numbers 309 to 311 and 334 to 336, and models each from simple
 * solids. Each row hands its modelling method to Recipe as a delegate, which receives the Modeller
 * to draw on. A Modeller keeps its colour from call to call, so the order of the lines matters.
 * Coffee draws its beans through Bean, which expects the caller to have set the placement.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Quillon;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.Fraction;

/// <summary>For walls, locks and the back door of the port.</summary>
internal static class GangGoods
{
    public static IEnumerable<Item> All =>
    [
        new(309, ItemKind.Tool, 0.4f, 90, new("Spray paint", "Баллончик с краской", "One wall, one colour, one chance.", "Одна стена, один цвет, одна попытка."))
        {
            Held = new("graffiti"), Recipe = new(SprayPaint) { View = new(-20, 14), Grip = new(0, 8, 0) },
        },
        new(310, ItemKind.Tool, 0.1f, 400, new("Picklock", "Отмычка", "Opens doors and court cases.", "Открывает двери и дела в суде."))
        {
            Effect = new Picklock(), Rarity = Rarity.Rare, IsContraband = true, Recipe = new(Picklock) { View = new(-14, 8, -8), Grip = new(0, 4, 0) },
        },
        new(311, ItemKind.Tool, 3, 900, new("Bolt cutter", "Болторез", "Disagrees with fences.", "Не согласен с заборами."))
        {
            Rarity = Rarity.Epic, IsContraband = true, Held = new("cutter"),
            Recipe = new(m => m.At(pitch: 90).Here(BoltCutter), BoltCutter) { View = new(10, 8, 38), Grip = new(4.4f, 0, 12) },
        },
        new(334, ItemKind.Trade, 1, 120, new("Untaxed coffee", "Кофе без акциза", "Tastes of coffee and of looking over your shoulder.", "Вкус кофе и привычка оглядываться."))
        {
            StackSize = 10, IsContraband = true, Recipe = new(Coffee) { View = new(-24, 18), Grip = new(8.4f, 9, 0) },
        },
        new(335, ItemKind.Trade, 1, 140, new("Blue cheese", "Сыр с плесенью", "Smugglers hide it. The nose finds it.", "Спрятать можно, скрыть нельзя."))
        {
            StackSize = 10, Rarity = Rarity.Rare, IsContraband = true, Recipe = new(BlueCheese) { View = new(-34, 28) },
        },
        new(336, ItemKind.Trade, 1.5f, 160, new("Fireworks", "Фейерверк", "Loud, bright and not yours.", "Громко, ярко и не ваше."))
        {
            StackSize = 10, Rarity = Rarity.Rare, IsContraband = true, Recipe = new(Fireworks) { View = new(-16, 10, -12) },
        },
    ];

    private static void SprayPaint(Modeller m)
    {
        // Pairs in Turned are a radius and a height, spun around the upright axis: a metal foot up
        // to 1, then the can, narrowing from 3.2 to 1.6 at the top.
        m.In("C9CED4", Metal).Turned(18, (0, 0), (3.1f, 0), (3.3f, 0.6f), (3.1f, 1)).In("F3F1EA", Gloss)
            .Turned(18, (3.1f, 1), (3.2f, 1.1f), (3.2f, 14.4f), (2.6f, 16), (1.6f, 16.4f));
        // The bands have a radius of 3.3 against the can's 3.2, so they show on top of it. Pink
        // ends at 7.1 and teal begins at 7, teal ends at 10.1 and yellow begins at 10: the overlap
        // of 0.1 leaves no gap.
        m.In("E85CA8", Gloss).Turned(18, (3.2f, 2.4f), (3.3f, 2.5f), (3.3f, 7), (3.2f, 7.1f));
        m.In("4FA7A0", Gloss).Turned(18, (3.2f, 7), (3.3f, 7.1f), (3.3f, 10), (3.2f, 10.1f)).In("F2C14E", Gloss)
            .Turned(18, (3.2f, 10), (3.3f, 10.1f), (3.3f, 12), (3.2f, 12.1f));
        m.In("C9CED4", Metal).At(0, 16).Turned(14, (0, 0), (2, 0), (1.8f, 0.8f), (0, 0.8f)).In("E85CA8", Gloss)
            .At(0, 16.7f).Turned(12, (0, 0), (1.2f, 0), (1.1f, 2.2f), (0, 2.3f));
        m.In("2A2F36").At(0, 18, 1).Ball(0, 0, 0, 0.3f, sides: 6);
        m.In("E85CA8", Gloss).At(0, 5.2f, -3.25f).Slab(Outline.Star(1.9f, 1.1f, 7).Smooth(2), 0.5f, 0.1f)
            .At(1, 3, -3.3f).Box(0.5f, 2, 0.35f, 0.15f);
    }

    /// <summary>A roll of leather with five hooks, each for another kind of door.</summary>
    private static void Picklock(Modeller m)
    {
        Outline[] tips =
        [
            Outline.Of((-0.4f, 0), (0.4f, 0), (0.4f, 7), (1.9f, 7.4f), (1.7f, 8.6f), (-0.4f, 8)),
            Outline.Of((-0.4f, 0), (0.4f, 0), (0.4f, 6.6f), (1.6f, 8), (0, 9.8f), (-0.4f, 9)),
            Outline.Of((-0.4f, 0), (0.4f, 0), (0.4f, 5.6f), (1.3f, 6.4f), (0.4f, 7.2f), (1.3f, 8), (0.4f, 8.8f),
                (1.1f, 9.6f), (-0.4f, 10.2f)),
            Outline.Of((-0.4f, 0), (0.4f, 0), (0.4f, 7.4f), (2.1f, 7), (2.4f, 8.2f), (0.2f, 9), (-0.4f, 8.6f)),
            Outline.Of((-0.4f, 0), (0.4f, 0), (0.4f, 8.2f), (-1.7f, 8.2f), (-1.7f, 7.3f), (-0.4f, 7.3f)),
        ];
        // Five picks stand 2.35 apart from -4.7 to 4.7 and fan out with rolls 6, 3, 0, -3 and -6.
        // Another outline would land at 7.05, past the leather's edge at 6.6.
        for (var i = 0; i < tips.Length; i++)
            m.In("D5DAE0", Metal).At(-4.7f + i * 2.35f, 6.4f, 0, roll: 6 - i * 3)
                .Slab(tips[i].Round(0.15f, 2), 0.6f, 0.15f);

        // The leather covers heights 0 to 8.4 and is 1.6 thick against the picks' 0.6, so it hides
        // their lower ends, which begin at 6.4.
        m.In("6B3A20", Gloss).At(0, 4.4f)
            .Slab(Outline.Of((-6.6f, -4.4f), (6.6f, -4.4f), (6.6f, 4), (-6.6f, 4)).Round(1), 1.6f, 0.4f);
        m.In("8A5230", Gloss).At(0, 3.6f, -0.5f)
            .Slab(Outline.Of((-6.6f, -3.6f), (6.6f, -3.6f), (6.6f, 2.4f), (0, 0.6f), (-6.6f, 2.4f)).Round(0.8f), 1.4f,
                0.3f);
        m.In("E2B04A", Metal).At(0, 2.8f, -1.2f).Ball(0, 0, 0, 0.9f, depth: 0.5f, sides: 8);
    }

    /// <summary>
    /// Drawn upright, with the grips at the bottom and the jaws reaching 44 + 9.6 = 53.6. The first
    /// delegate in its Recipe turns the whole model by a pitch of 90, the second takes it as it
    /// stands.
    /// </summary>
    private static void BoltCutter(Modeller m)
    {
        // Multiplying x by side gives the two mirrored halves. It also reverses the winding of the
        // jaw outline, so the points reach Outline.Of in both directions.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            m.In("D8382E", Gloss).At()
                .Limb(8, 3, new(side * 5, 0, 0, 1.3f), new(side * 5, 12, 0, 1.4f), new(side * 4, 26, 0, 1.1f),
                    new(side * 1.6f, 38, 0, 1.2f));
            m.In("22272D").Limb(8, 2, new(side * 5, -1, 0, 1.2f), new(side * 5.05f, 0, 0, 1.75f),
                new(side * 5.05f, 12, 0, 1.75f), new(side * 4.9f, 13, 0, 1.3f));
            m.In("8A939C", Metal).At(0, 44)
                .Slab(Outline.Of((side * 0.5f, -7), (side * 3.4f, -6), (side * 3.2f, 0.5f), (side * 4.4f, 4),
                        (side * 3, 8.6f), (side * 0.6f, 9.6f), (side * 0.2f, 4.6f), (side * 1.4f, 1.6f))
                    .Round(0.4f, 2), 2, 0.4f);
        }

        m.In("2A2F36", Metal).At(0, 42.6f).Box(5.4f, 3.4f, 2.9f, 0.5f).In("E2B04A", Metal)
            .At(0, 44.3f, -1.6f, pitch: 90).Turned(8, (0, -0.5f), (1, -0.5f), (1, 0.5f), (0, 0.5f));
    }

    private static void Coffee(Modeller m)
    {
        m.In("C09058").At().Limb(14, 3, new(0, 0, 0, 7, 5.6f), new(0, 1.4f, 0, 8.2f, 6.4f), new(0, 8, 0, 8.6f, 6.8f),
            new(0, 14, 0, 7.2f, 5.8f), new(0, 17, 0, 6.4f, 5.2f));
        // The depth of 0.82 flattens the ring to match the sack's mouth, where 5.2 / 6.4 is about
        // 0.81.
        m.In("A87844").At(0, 16.6f).Ring(6, 1.2f, 18, 7, depth: 0.82f);
        m.In("3A2218", Gloss).At(0, 16.2f).Ball(0, 0, 0, 5.6f, 1.8f, 4.4f, 10);
        for (var i = 0; i < 13; i++)
        {
            // A step of 2.4 radians, about 137.5 degrees, keeps the beans from lining up as they
            // spiral outwards. The spiral is flattened like the sack and sinks with the heap: bean
            // 12 is at most 4.08 out in x and 3.24 in z, at height 17.16.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            Bean(m.At(cos * i * 0.34f, 18 - i * 0.07f, sin * i * 0.27f, pitch: -60, yaw: i * 70), 0.72f);
        }

        Bean(m.At(0, 8.2f, -7.2f, roll: -28), 2.2f);
        Bean(m.At(8, 0.9f, -6, pitch: -70, yaw: 40), 0.85f);
        Bean(m.At(10.6f, 0.9f, -3.4f, pitch: -70, yaw: -30), 0.85f);
    }

    private static void Bean(Modeller m, float size)
    {
        // Both parts scale with size, so the seam stays on the surface: at 0.4 up and 0.22 aside,
        // the ball's front lies about 0.51 deep and the seam at 0.52.
        m.In("5A301C", Gloss).Ball(0, 0, 0, size, size * 1.4f, size * 0.55f, 8);
        m.In("2A140C").Bent(size * 0.13f, 4, 2, (size * 0.2f, size * 1.2f, -size * 0.3f),
            (-size * 0.22f, size * 0.4f, -size * 0.52f), (size * 0.22f, -size * 0.4f, -size * 0.52f),
            (-size * 0.2f, -size * 1.2f, -size * 0.3f));
    }

    private static void BlueCheese(Modeller m)
    {
        var wedge = Outline.Of((-9, -7), (9, -2.4f), (9, 2.4f), (-9, 7)).Round(0.6f, 2);
        m.In("F7EFD2").At(0, 4, 0, pitch: 90).Slab(wedge, 8, 0.5f).In("D9C48E").At(-8.6f, 0.1f)
            .Box(1.6f, 7.8f, 14, 0.6f);
        // Sets the colour for all the spots below; neither call in the loop names one.
        m.In("3F6FB0");
        (float X, float Y, float Size)[] spots =
            [(-5, 5, 1.1f), (-2, 2.4f, 0.8f), (1, 5.4f, 0.9f), (3.6f, 2.8f, 1.05f), (6, 5, 0.6f), (-6, 1.8f, 0.6f),
                (-1, 6.6f, 0.5f), (6.4f, 2, 0.5f)];
        // The slanted side runs from z = -7 at x = -9 to -2.4 at x = 9, a slope of 4.6 / 18 =
        // 0.256 or about 14.4 degrees, with -4.7 in the middle. Starting from -4.55 sinks the
        // spots slightly: x = -5 gives -5.83, where the side is at -5.98.
        foreach (var (x, y, size) in spots)
        {
            // On the slanted front and on the top.
            m.At(x, y, -4.55f + x * 0.256f, yaw: -14.4f).Ball(0, 0, 0, size * 1.25f, size, 0.22f, 8);
            // The table's y becomes depth on the top, centred on 4 and squeezed as the wedge
            // narrows: (6, 5) gives z = 1 * 0.9 * 0.7 = 0.63.
            m.At(x + 0.6f, 8, (y - 4) * 0.9f * (1 - x * 0.05f)).Ball(0, 0, 0, size * 1.2f, 0.2f, size, 8);
        }
    }

    private static void Fireworks(Modeller m)
    {
        (float X, float Z, float Lean, string Color, string Band)[] rockets =
            [(-4.4f, 0.6f, 7, "D8382E", "F2C14E"), (4.4f, 0.6f, -7, "2F6FB5", "F3F1EA"),
                (0, -1.6f, 0, "F2A33A", "B5232E")];
        foreach (var (x, z, lean, color, band) in rockets)
        {
            // Inside Here each At counts from the rocket's own foot and lean, so the parts tilt
            // together.
            m.At(x, 0, z, roll: lean).Here(rocket =>
            {
                rocket.In("C99A5A").At(0, 0, 1.6f).Box(0.8f, 26, 0.8f, 0.2f);
                rocket.In(color, Gloss).At(0, 14).Turned(14, (0, 0), (2.1f, 0), (2.1f, 12), (0, 12)).In(band, Gloss)
                    .Turned(14, (2, 2), (2.2f, 2.1f), (2.2f, 3.8f), (2, 3.9f))
                    .Turned(14, (2, 8.4f), (2.2f, 8.5f), (2.2f, 10.2f), (2, 10.3f))
                    .Turned(14, (2.8f, 11.8f), (2.7f, 12.2f), (0, 18), (0, 18.1f))
                    .Turned(14, (0, 11.7f), (2.8f, 11.8f));
                // The star keeps the band's colour, the last one set. Its radius of 1.5 around
                // height 20 fits between the bands, which end at 17.9 and begin again at 22.4.
                rocket.At(0, 20, -2.2f).Slab(Outline.Star(1.5f, 0.65f), 0.3f, 0.05f);
            });
        }

        m.In("F3E6CF").At(0, 11.5f, 0).Ring(4, 0.5f, 16, 5, 0.9f, 0.6f);
        m.In("FFE27A", Gloss).At(0, 12, -1.8f).Bent(0.2f, 4, 3, (0, 2, 0), (0.8f, 0, -0.8f), (-0.4f, -2, -1.2f))
            .At(-0.4f, 9.6f, -3).Slab(Outline.Star(1.5f, 0.6f, 6), 0.3f, 0.05f);
    }
}
