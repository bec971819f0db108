using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Cranes, streets of containers, silos, and warehouses with the names of firms.</summary>
internal sealed class Port() : District(
    "Port", "Порт", DistrictStyle.Docks, "r1 r0 k5 d0 k6 e0 f0 f1 e1 d1 s2",
    minFloors: 1, maxFloors: 4, walls: "C65B3A 2F7F93 D9A441", roof: "6D7880", blockWidth: 180, blockDepth: 110, turn: -14)
{
    public override float Crowd => 4;
    internal override (string Paint, float FromKerb, float Width)? KerbLine => ("E0B040", 0.7f, 0.14f);
    internal override float ParkedCars => 0.08f;
    internal override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (30, [Fan, Fan, Stovepipe, Clock]);

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => Looks.Warehouse(look, isBrick: true, ref chance);
}
