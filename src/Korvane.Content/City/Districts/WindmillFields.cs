using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Wheat, berry rows, barns and mills along roads of dust.</summary>
internal sealed class WindmillFields() : District(
    "Windmill Fields", "Мельничные поля", DistrictStyle.Fields, "a4 b4 c4 s6 c5 a5",
    minFloors: 1, maxFloors: 2, walls: "E7DCC2 B5694A CDB998", roof: "6E4B3A", blockWidth: 300, blockDepth: 200, turn: 3)
{
    public override float Crowd => 1;
    internal override float Bend => 14;
    internal override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (14, [Vane, Stovepipe]);

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => Looks.Cottage(look, ref chance);
}
