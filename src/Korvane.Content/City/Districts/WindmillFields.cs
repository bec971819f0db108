/*
 * Dresses farmhouses through the shared Looks.Cottage, with a vane or stovepipe for about every 14
 * metres of wall and no trees along the streets.
 */
using Korvane.Plan;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Wheat, berry rows, barns and mills along roads of dust.</summary>
internal sealed class WindmillFields() : DistrictLook(minFloors: 1, maxFloors: 2, walls: "E7DCC2 B5694A CDB998", roof: "6E4B3A")
{
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (14, [Vane, Stovepipe]);

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => Looks.Cottage(look, ref chance);
}
