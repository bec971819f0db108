/*
 * Defines the handcuffs, an item bound to the police faction, and draws their model: All passes
 * the Handcuffs method to the recipe as a delegate, so reading the list builds no geometry.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Korvane.Game.Meta.Fraction;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.Fraction.Police;

/// <summary>What only officers carry.</summary>
internal static class PoliceGear
{
    public static IEnumerable<Item> All =>
    [
        new(312, ItemKind.Tool, 0.4f, 150, new("Handcuffs", "Наручники", "Police only. The key is on the other ring.", "Только для полиции. Ключ — на другой связке."))
        {
            Rarity = Rarity.Rare, Faction = EFraction.Police, Recipe = new(Handcuffs) { View = new(-14, 10, -16) },
        },
    ];

    private static void Handcuffs(Modeller m)
    {
        // One drawing serves both cuffs; the two places differ in height and tilt.
        m.Each([Place.At(-4.6f, 4.8f, 0, 0, 10, 14), Place.At(4.6f, 4.2f, 0.6f, 0, -12, -20)], cuff =>
        {
            cuff.In("B9C0C8", Metal).At(pitch: 90).Ring(3.5f, 0.52f, 22, 6, 0.9f);
            cuff.In("8E97A1", Metal).At(0, 3.2f).Box(4.6f, 2.2f, 1.9f, 0.6f).In("22272D").At(0, 4.3f, -1)
                .Ball(0, 0, 0, 0.36f, sides: 6);
        });
        m.In("8E97A1", Metal);
        // Three links form an arch: the middle one sits at 9.6 and is pitched 90, the outer ones
        // at 8.8, pitched 10 and rolled 20 either way.
        for (var i = 0; i < 3; i++)
            m.At(-1.8f + i * 1.8f, 9.6f - MathF.Abs(i - 1) * 0.8f, 0, pitch: i % 2 * 80 + 10, roll: 20 - i * 20)
                .Ring(1.1f, 0.3f, 10, 5, depth: 0.7f);
    }
}
