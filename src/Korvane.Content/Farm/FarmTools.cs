/*
 * Defines the watering can as a tool item and draws its model: the recipe runs WateringCan on a
 * modeller already turned by -90 degrees.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Korvane.Game.Core.Player.Props;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.Farm;

/// <summary>What fields need.</summary>
internal static class FarmTools
{
    public static IEnumerable<Item> All =>
    [
        new(313, ItemKind.Tool, 1, 70, new("Watering can", "Лейка", "Rain with a handle.", "Дождь с ручкой."))
        {
            // The grip's 27.4 lies at the top of the handle, whose path peaks at 27.5, so the two
            // have to move together.
            Held = new("farm_watering", EPlayerProp.WateringCan), Recipe = new(m => m.At(yaw: -90).Here(WateringCan)) { View = new(70, 18), Grip = new(0, 27.4f, 0) },
        },
    ];

    private static void WateringCan(Modeller m)
    {
        // The profile climbs outside to 17 and comes down inside to 14, which leaves an open top
        // with the surface 3 below the rim.
        m.In("3F9F78", Gloss).Turned(20, (0, 0), (8, 0), (8.3f, 0.7f), (7.4f, 17), (7, 17), (7, 14), (0, 14))
            .In("2F7F60", Gloss).At(0, 15.9f).Ring(7.5f, 0.6f, 20, 6).At(0, 1).Ring(8.2f, 0.6f, 20, 6);
        m.In("3F9F78", Gloss).At()
            .Limb(10, 3, new(5, 5, 0, 2.4f), new(12, 8, 0, 1.6f), new(19, 18, 0, 1.2f), new(21, 21, 0, 1.2f));
        m.In("F2C14E", Gloss).At(20.4f, 20.4f, 0, roll: -42).Turned(14, (1.2f, 0), (3.4f, 3), (3.4f, 3.6f), (0, 4.2f));
        m.In("2F7F60", Gloss).At().Bent(1, 8, 4, (-6.8f, 3.5f, 0), (-15, 6.5f, 0), (-14, 17, 0), (-7, 15.4f, 0))
            .Bent(0.9f, 8, 4, (-6, 16, 0), (-4, 26, 0), (4, 27.5f, 0), (6.6f, 16, 0));
        // At height 8.6 the wall is about 7.86 from the axis, so petals at -7.85 lie right on it.
        m.In("F6E3B4").At(0, 8.6f, -7.9f)
            .Each([.. Enumerable.Range(0, 6).Select(i => Place.At(roll: i * 60) * Place.At(0, 8.6f, -7.85f))],
                x => x.At(0, 1.7f).Ball(0, 0, 0, 1, 1.4f, 0.35f, 8));
        m.In("F2A33A").At(0, 8.6f, -8.1f).Ball(0, 0, 0, 1, depth: 0.5f, sides: 8);
    }
}
