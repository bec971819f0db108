/*
 * Defines one legendary tool item, a letter, whose recipe holds Letter as a callback, so the model
 * is built when that recipe runs and not when All is read.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.Quests;

/// <summary>What stories leave behind.</summary>
internal static class Keepsakes
{
    public static IEnumerable<Item> All =>
    [
        new(320, ItemKind.Tool, 0.01f, 0, new("Uncle's letter", "Письмо дяди", "Smells of sea and someone else's soup.", "Пахнет морем и чужим супом."))
        {
            Rarity = Rarity.Legendary, Recipe = new(Letter) { View = new(-16, 10, 8) },
        },
    ];

    private static void Letter(Modeller m)
    {
        // The sheet reaches 5.6 above and below its centre, so raising it by 5.6 puts its lower
        // edge at y = 0.
        m.In("F6E8CC").At(0, 5.6f)
            .Slab(Outline.Of((-8, -5.6f), (8, -5.6f), (8, 5.6f), (-8, 5.6f)).Round(0.4f), 0.7f, 0.15f);
        // Smaller z is nearer the front. The side folds at -0.34 lie just behind the flap at -0.4,
        // and the seal follows at -0.7.
        m.In("E6D2A8").At(0, 5.6f, -0.4f).Slab(Outline.Of((-7.9f, 5.5f), (0, -1.2f), (7.9f, 5.5f)), 0.3f, 0.08f)
            .In("D9C08E").At(0, 5.6f, -0.34f)
            .Slab(Outline.Of((-8, -5.5f), (-0.9f, 0.6f), (-1.6f, 0.9f), (-8, -4.7f)), 0.2f, 0.04f)
            .Slab(Outline.Of((8, -5.5f), (0.9f, 0.6f), (1.6f, 0.9f), (8, -4.7f)), 0.2f, 0.04f);
        m.In("B5232E", Gloss).At(0, 4.8f, -0.7f).Slab(Outline.Star(2.2f, 1.85f, 9).Smooth(2), 0.7f, 0.25f)
            .In("E0524A", Gloss).At(0, 4.8f, -1.1f).Slab(Outline.Circle(1.35f, 14), 0.3f, 0.1f);
        m.In("F6E8CC").At(0, 4.8f, -1.28f)
            .Slab(Outline.Of((-0.8f, -0.1f), (0, 0.35f), (0.8f, -0.1f), (0.9f, 0.35f), (0, 0.8f), (-0.9f, 0.35f)),
                0.2f, 0.04f);
    }
}
