/*
 * Dresses family houses along streets of pear trees. Dress leaves the shape to Looks.Cottage,
 * which other quiet districts share, and passes on no wish for shops.
 */
using Korvane.Plan;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Family houses with hedges, barbecues and barking.</summary>
internal sealed class OrchardRow() : DistrictLook(minFloors: 1, maxFloors: 2, walls: "F1EBDD BFD0A6 E6AE86 F0D28C A4C4CC E0A39A", roof: "7A5B4A")
{
    public override (Skin Skin, string Paint, string Edge, float Width)? Forecourt => (Skin.Court, "FFFFFF", "8A9A88", 7);
    /// <summary>
    /// About half of the usual 0.34.
    /// </summary>
    public override float ParkedCars => 0.16f;
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (30, [Vane, Vane, Cage, Stovepipe]);

    public override PropKind? TreeOn(Street street, bool isSunny) => PropKind.Pear;

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => Looks.Cottage(look, ref chance);
}
