/*
 * Dresses the avenues of Lindenbank: oriels, slate, greenish roofs, and shops where the base class
 * grants them. Dress keeps the drawn floors and wall tint and settles the rest by chance.
 */
using Korvane.Plan;
using Quillon;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Flats with balconies and oriels above the river, along avenues of limes.</summary>
internal sealed class LindenBank() : DistrictLook(minFloors: 5, maxFloors: 7, walls: "F4E6C6 E6B08C A8C2A2 F0CFC0 B4C8D2", roof: "4F8F7C")
{
    private static readonly Color Verdigris = Color.FromHex("7CC0A8");

    public override (Skin Skin, string Paint, string Edge, float Width)? Forecourt => (Skin.Court, "FFFFFF", "8A9A88", 7);
    /// <summary>
    /// Names are separated by spaces, and one that is repeated here or in Everywhere becomes
    /// likelier.
    /// </summary>
    public override Shop[] Shops { get; } = Trades.Of($"{Trades.Everywhere} flowers bakery books shoes records");
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (20, [Cage, Pinwheel, Basket, Clock, Fan, Lanterns, Vane]);

    public override PropKind? TreeOn(Street street, bool isSunny) => PropKind.Lime;

    /// <summary>
    /// French windows are listed twice among three, so two houses in three have them. Five to seven
    /// floors come to between 18 and 24.8 m, as in 4.4 + 4 × 3.4.
    /// </summary>
    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Feature = Feature.Oriels, RoofTint = Color.Lerp(look.RoofTint, Verdigris, 0.75f),
        Wall = chance.Pick((Skin[])[Skin.FrenchWindows, Skin.Stately, Skin.FrenchWindows]), FloorHeight = 3.4f, GroundFloorHeight = 4.4f, RoofSkin = Skin.RoofSlates,
        GroundFloor = hasShops ? Skin.Shop : Skin.Entrance, HasShops = hasShops, HasBalconies = chance.Is(0.55f), Roof = chance.Is(0.6f) ? RoofKind.Gable : RoofKind.Flat,
    };
}
