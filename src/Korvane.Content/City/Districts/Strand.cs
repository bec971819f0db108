/*
 * Dresses the beach hotels, each with an icing colour of its own, and plants palms along the
 * streets. Dress needs one draw, for the icing; the rest is fixed or follows from hasShops.
 */
using Korvane.Plan;
using Quillon;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>The beach, with palms, a pier, and hotels like slices of cake.</summary>
internal sealed class Strand() : DistrictLook(minFloors: 3, maxFloors: 9, walls: "FFFFFF F7D6C4 BFE3DF", roof: "FF8F6B")
{
    private static readonly Color[] Icings = Hues.List("FF8F6B F4A6B8 7FCFC4 F6D27A 8FB8E8");

    public override (Skin Skin, string Paint, string Edge, float Width)? Forecourt => (Skin.Planks, "FFF4E4", "5FA8A8", 7);
    public override bool HasPaperLanterns => true;
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (26, [Lanterns, Lanterns, Shoal, Pinwheel, Fan]);

    public override PropKind? TreeOn(Street street, bool isSunny) => PropKind.Palm;

    /// <summary>
    /// The icing replaces the roof colour that the base class put in Accent. Three to nine floors
    /// reach from 11 m to 4.4 + 8 × 3.3 = 30.8 m.
    /// </summary>
    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Feature = Feature.Cake, Accent = chance.Pick(Icings), Wall = Skin.Hotel, GroundFloor = hasShops ? Skin.Shop : Skin.Arcade, FloorHeight = 3.3f, GroundFloorHeight = 4.4f,
        Roof = RoofKind.Flat, HasShops = hasShops, HasCornice = false, BayWidth = 3.6f, IsAttached = false, Blank = Skin.Plaster,
    };
}
