/*
 * Defines the fuel cans, the charging brick and the repair kit that a driver can carry, each with
 * its numbers, its texts in two languages and a recipe that models it. A recipe points to one of
 * the drawing methods below, which put simple shapes together on a Modeller; both petrol cans
 * share one method and differ in colour and scale. Here runs a drawing method at the current
 * place, so Ribs and Spanner draw round their own origin.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Korvane.Content.Items.Modelling;
using Quillon;
using static Korvane.Content.Items.Modelling.Finish;

namespace Korvane.Content.Vehicles;

/// <summary>What a driver has in the boot.</summary>
internal static class CarSupplies
{
    /// <summary>
    /// Every read makes new items, so hold on to the result if the same objects are needed again.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        new(301, ItemKind.Tool, 8, 260, new("Petrol can", "Канистра", "10 litres of petrol. For the day you trusted the gauge.", "10 литров бензина. На случай, если стрелка пошутила."))
        {
            // Grip doesn't follow the scale of PetrolCan by itself. The big can is 1.3 times as
            // large, so its grip is written out as 29.4 * 1.3 = 38.2 and -1.4 * 1.3 = -1.8; change
            // scale and grip together.
            Effect = new Fuel(10), Recipe = new(m => PetrolCan(m, "D8382E", 1)) { View = new(60, 16), Grip = new(0, 29.4f, -1.4f), Carried = Carried.Hanging },
        },
        new(302, ItemKind.Tool, 15, 500, new("Big petrol can", "Большая канистра", "20 litres of petrol and a strong arm.", "20 литров бензина и одна сильная рука."))
        {
            Effect = new Fuel(20),
            Rarity = Rarity.Rare,
            Recipe = new(m => PetrolCan(m, "6B7A3F", 1.3f)) { View = new(60, 16), Grip = new(0, 38.2f, -1.8f), Carried = Carried.Hanging },
        },
        new(303, ItemKind.Tool, 4, 200, new("Charging brick", "Зарядный кирпич", "10\u00A0kWh for electric cars. As heavy as it sounds.", "10\u00A0кВт·ч для электромобиля. Весит как кирпич."))
        {
            Effect = new Fuel(10, IsElectric: true), Recipe = new(ChargingBrick) { View = new(-28, 20), Grip = new(0, 21, 0), Carried = Carried.Hanging },
        },
        new(304, ItemKind.Tool, 3, 350, new("Repair kit", "Ремкомплект", "For peace of mind. Cars are mended without it too.", "Для спокойствия. Машины чинят и без него."))
        {
            Rarity = Rarity.Rare, Recipe = new(RepairKit) { View = new(-28, 20), Grip = new(0, 19.6f, 0), Carried = Carried.Hanging },
        },
    ];

    private static void PetrolCan(Modeller m, string color, float scale) => m.At(yaw: -90, scale: scale).Here(x =>
    {
        // The corner cut off between (11, 19) and (6.4, 25) leaves a slope with its middle near
        // (8.7, 22), which is where the spout stands.
        var body = Outline.Of((-11, 0), (11, 0), (11, 19), (6.4f, 25), (-11, 25)).Round(2.2f);
        x.In(color, Gloss).At().Slab(body, 10, 1.6f);
        x.In(Color.FromHex(color) * 0.72f, Gloss).At(-0.6f, 11.6f, -5).Here(Ribs).At(-0.6f, 11.6f, 5).Here(Ribs);
        x.In(color, Gloss).At(-2.6f, 24)
            .Bent(1.05f, 8, 4, (-6, 0, 0), (-5.4f, 5.2f, 0), (6.2f, 5.2f, 0), (8.4f, -0.4f, 0));
        x.In("2A2F36", Gloss).At(8.6f, 22, 0, roll: -42)
            .Turned(12, (0, 0), (2, 0), (2, 2), (1.3f, 2.6f), (1, 6.4f), (0.9f, 9.6f), (0, 9.6f));
        // A collar round the foot of the spout: same place and roll, and a radius of up to 2.35
        // round a foot of 2. Move both together.
        x.In("F2C14E", Gloss).At(8.6f, 22, 0, roll: -42)
            .Turned(12, (2.1f, 0.4f), (2.35f, 0.6f), (2.35f, 1.8f), (2.1f, 2));
    });

    /// <summary>
    /// Starting 8.5 below the place centres each 17 long bar on it, so that the two cross in the
    /// middle.
    /// </summary>
    private static void Ribs(Modeller m) =>
        m.At(roll: 52).Box(1.5f, 17, 0.7f, 0.3f, y: -8.5f).At(roll: -52).Box(1.5f, 17, 0.7f, 0.3f, y: -8.5f);

    private static void ChargingBrick(Modeller m)
    {
        // The bands are 0.3 wider and deeper than the brick and reach just past its ends, so their
        // faces don't coincide with its own and flicker.
        m.In("EDF1F0", Gloss).Box(17, 17, 9, 2).In("2FA38F", Gloss).At(0, -0.1f).Box(17.3f, 4, 9.3f, 1.8f).At(0, 13.1f)
            .Box(17.3f, 4, 9.3f, 1.8f);
        // The bolt reaches from 4.6 to 12.6 and so fits between the bands, which end at 3.9 and
        // begin again at 13.1.
        m.In("FFB43A", Gloss).At(0, 8.6f, -4.6f)
            .Slab(Outline.Of((0.8f, 4), (-2.8f, -0.6f), (-0.5f, -0.6f), (-1, -4), (2.8f, 1), (0.5f, 1), (2, 4)), 0.8f,
                0.2f);
        m.In("2A2F36", Gloss).At(0, 16.5f).Bent(0.95f, 8, 4, (-5, 0, 0), (-4.6f, 4.2f, 0), (4.6f, 4.2f, 0), (5, 0, 0));
        // At() goes back to the origin first; otherwise the cable would start from the place of
        // the handle, 16.5 higher.
        m.At().Bent(0.7f, 6, 4, (8, 5, 0), (12.5f, 5, -1), (12, 10.5f, -3), (13.5f, 13, -4))
            .At(13.7f, 13, -4, roll: -12).Box(3.2f, 3.8f, 2.6f, 0.6f);
        m.In("C9CED4", Metal).At(13, 16.6f, -4, roll: -12).Box(0.5f, 2, 0.9f, 0.1f).At(14.2f, 16.4f, -4, roll: -12)
            .Box(0.5f, 2, 0.9f, 0.1f);
    }

    private static void RepairKit(Modeller m)
    {
        // The parts overlap in height, 0 to 9, 8.4 to 10.4 and 10 to 14, so no gap shows between
        // them.
        m.In("D8452F", Gloss).Box(28, 9, 13, 1).In("A83222", Gloss).At(0, 8.4f).Box(28.6f, 2, 13.6f, 0.7f)
            .In("D8452F", Gloss).At(0, 10).Box(27, 4, 12, 1, top: 0.86f);
        m.In("2A2F36", Gloss).At(0, 13).Bent(1, 8, 4, (-7, 0, 0), (-6.6f, 6.2f, 0), (6.6f, 6.2f, 0), (7, 0, 0));
        m.In("E2B04A", Metal).At(-8, 6.6f, -6.8f).Box(2.6f, 4, 1, 0.3f).At(8, 6.6f, -6.8f).Box(2.6f, 4, 1, 0.3f);
        m.In("C9CED4", Metal).At(1.4f, 5, -8.2f, roll: -66).Here(Spanner);
    }

    /// <summary>
    /// The ring has its centre at -7.4 and a radius of 1.5, so it just meets the shaft, which ends
    /// at -6.
    /// </summary>
    public static void Spanner(Modeller m) => m.At()
        .Slab(Outline.Of((-1, -6), (1, -6), (1, 5.2f), (2.7f, 7), (2.5f, 9.6f), (1, 10.6f), (0.9f, 8.2f),
            (-0.9f, 8.2f), (-1, 10.6f), (-2.5f, 9.6f), (-2.7f, 7), (-1, 5.2f)).Round(0.5f, 2), 1, 0.25f)
        .At(0, -7.4f, 0, pitch: 90).Ring(1.5f, 0.75f, 12, 6);
}
