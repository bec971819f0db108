using Quillon;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>The beach, with palms, a pier, and hotels like slices of cake.</summary>
internal sealed class Strand() : District(
    "Strand", "Взморье", DistrictStyle.Resort, "a1 a0 k1 b0 k2 c0 c1 b1",
    minFloors: 3, maxFloors: 9, walls: "FFFFFF F7D6C4 BFE3DF", roof: "FF8F6B", blockWidth: 110, blockDepth: 70, turn: 15)
{
    private static readonly Color[] Icings = Hues.List("FF8F6B F4A6B8 7FCFC4 F6D27A 8FB8E8");

    public override float Crowd => 9;
    internal override (Skin Skin, string Paint, string Edge, float Width)? Forecourt => (Skin.Planks, "FFF4E4", "5FA8A8", 7);
    internal override bool HasPaperLanterns => true;
    internal override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (26, [Lanterns, Lanterns, Shoal, Pinwheel, Fan]);

    internal override PropKind? TreeOn(Street street, bool isSunny) => PropKind.Palm;

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Feature = Feature.Cake, Accent = chance.Pick(Icings), Wall = Skin.Hotel, GroundFloor = hasShops ? Skin.Shop : Skin.Arcade, FloorHeight = 3.3f, GroundFloorHeight = 4.4f,
        Roof = RoofKind.Flat, HasShops = hasShops, HasCornice = false, BayWidth = 3.6f, IsAttached = false, Blank = Skin.Plaster,
    };
}
