using Korvane.Plan;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Pink ponds and a white hill, sheds of planks, kites, and a cinema for cars.</summary>
internal sealed class SaltPans() : DistrictLook(minFloors: 1, maxFloors: 2, walls: "D8CFC4 C98A80 8FB4B0 E3C79A", roof: "9C5B4F")
{
    public override float ParkedCars => 0.02f;
    public override bool HasPaperLanterns => true;
    public override bool HasSaltDust => true;
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (22, [Fan, Stovepipe, Cogs]);

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => Looks.Warehouse(look, isBrick: false, ref chance);
}
