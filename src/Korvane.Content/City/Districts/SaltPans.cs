using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Pink ponds and a white hill, sheds of planks, kites, and a cinema for cars.</summary>
internal sealed class SaltPans() : District(
    "Salt Pans", "Солеварни", DistrictStyle.Works, "a1 b1 b2 s5 a2",
    minFloors: 1, maxFloors: 2, walls: "D8CFC4 C98A80 8FB4B0 E3C79A", roof: "9C5B4F", blockWidth: 200, blockDepth: 120, turn: 0)
{
    public override float Crowd => 1;
    internal override IReadOnlyList<Hill> Hills { get; } = [new(new(-7200, -350), 34, 260)];
    internal override bool HasOnlyYards => true;
    internal override float ParkedCars => 0.02f;
    internal override bool HasPaperLanterns => true;
    internal override bool HasSaltDust => true;
    internal override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (22, [Fan, Stovepipe, Cogs]);

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => Looks.Warehouse(look, isBrick: false, ref chance);
}
