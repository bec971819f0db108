/*
 * Defines the three rods as catalogue items, and models them. Each item carries an effect, the Rod
 * record with its numbers for play, and a recipe that calls the Rod method twice: with the full
 * length for the hand and with length 60 for the picture. That method works in centimetres, draws
 * the handle, pole and rings, and then adds a hanging line or a reel where they apply.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Icons;
using Korvane.Content.Items.Modelling;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.Fishing;

/// <summary>From the willow to the captain.</summary>
internal static class Rods
{
    /// <summary>
    /// Every read builds the items anew, so compare them by id and not by reference. The classes
    /// rise from 1 to 3, the same numbers that the zones in FishingTable ask for. The descriptions
    /// repeat Uses in words, so 150 must change in both places.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        new(501, ItemKind.Rod, 0.6f, 250, new("Willow", "Ива",
            "Bends and doesn't mind. Lasts 150 bites, and will do for the mole.", "Гнётся и не обижается. Хватает на 150 поклёвок, для мола в самый раз."))
        {
            // Without an initializer the bonuses stay 0 and both chance factors stay 1, so this
            // rod leaves the chances as they are. "new Rod" is the record, while "Rod(m, ...)" is
            // the method below.
            Effect = new Rod(Class: 1, Uses: 150, Slowing: 0),
            Recipe = new(m => Rod(m, 180, "C99A5A", "8A5A32", null), m => Rod(m, 60, "C99A5A", "8A5A32", null)) { View = RodView, Grip = new(0, 1.5f, 16) },
        },
        new(502, ItemKind.Rod, 0.8f, 1_200, new("Harbour", "Портовая",
            "Salt-proof, gull-proof. Lasts 300 bites, brings rarer fish, and is strong enough for the Reeds.",
            "Не боится ни соли, ни чаек. Хватает на 300 поклёвок, ловит рыбу пореже и годится для Камышей."))
        {
            Effect = new Rod(Class: 2, Uses: 300, Slowing: 8) { HookWidth = 0.02f, Grip = 0.5f, CommonFactor = 0.9f, RareFactor = 1.3f },
            Rarity = Rarity.Rare,
            Recipe = new(m => Rod(m, 200, "2F7F93", "2A2F36", "C9CED4"), m => Rod(m, 60, "2F7F93", "2A2F36", "C9CED4")) { View = RodView, Grip = new(0, 1.5f, 16) },
        },
        new(503, ItemKind.Rod, 1, 4_500, new("Captain", "Капитанская",
            "Gives the orders. Lasts 500 bites, brings the rarest fish, and is strong enough for Cape Rocks.",
            "Сама отдаёт приказы. Хватает на 500 поклёвок, ловит самую редкую рыбу и годится для Скал мыса."))
        {
            Effect = new Rod(Class: 3, Uses: 500, Slowing: 15) { HookWidth = 0.04f, Grip = 1, CommonFactor = 0.7f, RareFactor = 1.7f },
            Rarity = Rarity.Epic,
            Recipe = new(m => Rod(m, 220, "8A2A2A", "B5803C", "E2B04A"), m => Rod(m, 60, "8A2A2A", "B5803C", "E2B04A")) { View = RodView, Grip = new(0, 1.5f, 16) },
        },
    ];

    private static IconView RodView => new(-82, 4, -40);

    /// <param name="reel">Null for a simple pole with its line tied to the tip.</param>
    private static void Rod(Modeller m, float length, string color, string handle, string? reel)
    {
        // A short one, drawn as thick as the long one, is for pictures.
        var isPicture = length < 100;
        var thick = isPicture ? 2 : 0.8f;
        // The handle ends at 22 and the pole starts at 20, so they overlap by 2 and no gap shows
        // between them.
        m.In(handle).At(0, 1.5f, 0, pitch: 90)
            .Turned(10, (0, 0), (thick * 1.3f, 0), (thick * 1.35f, 10), (thick * 1.05f, 12), (thick * 1.25f, 20),
                (thick, 22), (0, 22));
        // The tip lies at 1.5 + length * 0.09. For 180 that is 17.7 high and 180 forward, which
        // FishingRods.Tip repeats in metres as 0.177 and 1.8. Change the bend or the length of rod
        // 501, and the flying line starts beside the tip unless Tip follows.
        m.In(color, Gloss).At().Limb(8, 4, new(0, 1.5f, 20, thick),
            new(0, 1.5f + length * 0.012f, length * 0.6f, thick * 0.7f),
            new(0, 1.5f + length * 0.09f, length, thick * 0.3f));
        m.In("C9CED4", Metal);
        for (var i = 1; i <= 3; i++)
        {
            // The rings sit at 0.6, 0.8 and 1 of the length. The square below makes them follow
            // the bend: for 180 they lie at about 2.8 high at 108, and at 16.6 at the tip.
            var at = length * (0.4f + i * 0.2f);
            m.At(0, 0.4f + length * 0.09f * MathF.Pow((at / length - 0.35f) / 0.65f, 2), at, pitch: 90)
                .Ring(thick, 0.22f, 8, 4);
        }

        if (isPicture) // whoever fishes has a line that flies
        {
            const int Hang = 20;
            var tip = 1.5f + length * 0.09f;
            m.In("F3F1EA").At().Tube(0.4f, 4, (0, tip, length), (0, tip - Hang, length));
            m.In("D8382E", Gloss).At(0, tip - Hang - 2, length, scale: 2.2f).Ball(0, 0, 0, 1.5f, sides: 10)
                .In("F6F4EC", Gloss).Turned(10, (0, -1.55f), (1.1f, -1.15f), (1.53f, -0.1f), (1.53f, 0));
            m.In("C9CED4", Metal).Bent(0.16f, 4, 3, (0, -1.4f, 0), (0, -4, 0), (0, -5, -1), (0, -4, -1.8f), (0, -3.3f, -1.3f));
        }

        if (reel is null)
            return;

        // The reel hangs under the handle, and is drawn 1.6 times as large in a picture to suit
        // the thicker pole.
        m.At(0, 1.5f, 19, scale: isPicture ? 1.6f : 1).Here(x =>
        {
            x.In(reel, Metal).At(0, -4.1f, 0, roll: 90)
                .Turned(14, (0, -1.9f), (2.7f, -1.9f), (2.7f, -1.3f), (1.7f, -1), (1.7f, 1), (2.7f, 1.3f),
                    (2.7f, 1.9f), (0, 1.9f));
            x.At().Tube(0.5f, 6, (0, -0.5f, 0), (0, -4.1f, 0))
                .Tube(0.42f, 6, (-1.8f, -4.1f, 0), (-3.2f, -4.1f, 0), (-3.2f, -6.9f, 1.4f));
            x.In("2A2F36", Gloss).At(-4, -7.1f, 1.6f).Ball(0, 0, 0, 1.1f, sides: 8);
        });
    }
}
