/*
 * Dresses the university quarter and gives its kerbs to bicycles: a painted lane, racks on the
 * pavements and no parked cars. Dress mixes four kinds of wall over the floors and colours that
 * the base class drew.
 */
using Korvane.Plan;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>The university: museums, bookshops, television, and bicycles in every street.</summary>
internal sealed class Lyceum() : DistrictLook(minFloors: 4, maxFloors: 10, walls: "C77C5A E8DCC3 8D9C86", roof: "3F5E6B")
{
    /// <summary>
    /// With its middle at 1.5 m and a width of 1.1 m, the lane covers 0.95 to 2.05 m from the kerb.
    /// </summary>
    public override (string Paint, float FromKerb, float Width)? KerbLine => ("9A5C4C", 1.5f, 1.1f);
    public override (Skin Skin, string Paint, string Edge, float Width)? Forecourt => (Skin.Waves, "FFFFFF", "55565A", 7);
    public override float? BetweenTrees => 16;
    public override PropKind[] Furniture { get; } = [PropKind.Bicycles, PropKind.Bicycles, PropKind.Bicycles, PropKind.PosterColumn];
    /// <summary>
    /// Cars at the kerb would stand on the bicycle lane.
    /// </summary>
    public override float ParkedCars => 0;
    public override Shop[] Shops { get; } = Trades.Of("cafe soup books books books bikes bikes records gallery bakery");
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (22, [Orrery, Orrery, Clock, Vane, Fan, Pinwheel, Lanterns]);

    public override PropKind? TreeOn(Street street, bool isSunny) => PropKind.Plane;

    /// <summary>
    /// The draw between arcade and entrance happens only without shops, so a house with shops uses
    /// one draw fewer before its roof is chosen.
    /// </summary>
    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Feature = Feature.Campus,
        Wall = chance.Pick((Skin[])[Skin.Loft, Skin.Stately, Skin.Ribbon, Skin.Arched]), FloorHeight = 3.5f, GroundFloorHeight = 4.6f, RoofSkin = Skin.RoofSlates,
        GroundFloor = hasShops ? Skin.Shop : chance.Is(0.5f) ? Skin.Arcade : Skin.Entrance, HasShops = hasShops, Roof = chance.Is(0.4f) ? RoofKind.Gable : RoofKind.Flat,
    };
}
