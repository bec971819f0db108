/*
 * Dresses the port as brick warehouses through Looks.Warehouse, which the salt pans use without
 * brick; shops are not passed on.
 */
using Korvane.Plan;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Cranes, streets of containers, silos, and warehouses with the names of firms.</summary>
internal sealed class Port() : DistrictLook(minFloors: 1, maxFloors: 4, walls: "C65B3A 2F7F93 D9A441", roof: "6D7880")
{
    /// <summary>
    /// A thin line, from 0.63 to 0.77 m off the kerb.
    /// </summary>
    public override (string Paint, float FromKerb, float Width)? KerbLine => ("E0B040", 0.7f, 0.14f);
    public override float ParkedCars => 0.08f;
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (30, [Fan, Fan, Stovepipe, Clock]);

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => Looks.Warehouse(look, isBrick: true, ref chance);
}
