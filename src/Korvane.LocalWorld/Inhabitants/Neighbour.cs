/*
 * Describes the named residents of the square as fixed data and turns that data into clothes on a
 * body. Inhabitant.Invite calls Dress while the body is being spawned, and KnownNames reads All to
 * recognise these names. AreNear compares the flat distance to the fountain, without regard to
 * height.
 */
using System.Numerics;
using Korvane.Content.Catalogue;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>Somebody whom everybody on Ferry Square knows. They wear what the shops sell.</summary>
/// <param name="Hair">Its colour.</param>
/// <param name="Worn">Items, each with the number of its colour; the first are head and hair.</param>
public sealed record Neighbour(string Name, bool IsWoman, string Hair, params (int Item, uint Color)[] Worn)
{
    private const float Reach = 130;

    public static readonly Neighbour
        Ada = new("Ada Lark", true, "#E4E1DC", (1206, 0), (1307, 0), (1403, 0), (1504, 1), (1604, 1), (2101, 0)),
        Tom = new("Tom Reed", false, "#8C8A88", (1202, 1), (1302, 0), (1704, 1), (1505, 0), (1603, 1), (2401, 0)),
        Petra = new("Petra Ash", true, "#3A2719", (1207, 2), (1307, 0), (1701, 0), (1490, 1), (1590, 1), (1690, 1), (2490, 1)),
        Omar = new("Omar Vale", false, "#1C1714", (1203, 2), (1303, 0), (1701, 2), (1401, 0), (1502, 0), (1603, 1), (1102, 0), (2103, 2)),
        Clara = new("Clara Bell", true, "#7A2F1C", (1205, 0), (1303, 0), (1702, 1), (1504, 2), (1602, 0), (2402, 0), (1105, 0), (2304, 0)),
        Gil = new("Gil Shaw", false, "#B98D52", (1201, 0), (1308, 0), (1703, 2), (1503, 2), (1601, 0), (1103, 1)),
        Hana = new("Hana North", true, "#1C1714", (1208, 1), (1304, 0), (1701, 0), (1490, 0), (1590, 0), (1601, 1)),
        Ivo = new("Ivo Hill", false, "#1C1714", (1204, 3), (1301, 0), (1705, 1), (1406, 1), (1506, 1), (1605, 1), (2102, 0), (2204, 0)),
        Elsa = new("Elsa Wren", true, "#D9BE8A", (1205, 1), (1305, 0), (1701, 1), (1402, 2), (1501, 1), (1601, 0));

    /// <summary>
    /// Stays below the fields it lists: static initializers run in the order of the text, so above
    /// them it would collect nulls. Somebody new has to be added here too, or KnownNames misses
    /// them.
    /// </summary>
    public static IReadOnlyList<Neighbour> All { get; } = [Ada, Tom, Petra, Omar, Clara, Gil, Hana, Ivo, Elsa];

    /// <summary>Somebody who stands there could meet them.</summary>
    public static bool AreNear(Vector2 place) => Vector2.Distance(place, FerrySquare.Fountain) < Reach;

    internal void Dress(CustomizationBehaviour body)
    {
        foreach (var (item, color) in Worn)
        {
            // The catalogue decides the slot, not the position in Worn. An item whose effect is
            // not Clothes throws here.
            var slot = ((Clothes)ItemCatalogue.Get(item).Effect!).Slot;
            // For hair the number in Worn goes unused; the colour comes from the Hair string.
            var variant = slot == ClothesSlot.Hair
                ? InventoryCellMetadata.Create(new ColorCellMetadata(Hair))
                : InventoryCellMetadata.Create(new ClothesCellMetadata(color));
            // The slot's number is taken as the geometry's, so both enums have to agree value for
            // value.
            body.Worn[(EGeometry)slot] = new ItemData((uint)item, 1, variant, null);
        }
    }
}
