/*
 * Dresses the low houses around the ferry, with cobbled streets and trades of the sea. Dress
 * decides net lofts, walls, balconies and laundry by separate draws.
 */
using Korvane.Plan;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Where everybody arrives: fishermen's houses with net lofts and laundry around the ferry.</summary>
internal sealed class OldQuay() : DistrictLook(minFloors: 2, maxFloors: 4, walls: "E9D9BE D9916C 86B3B5", roof: "B4573D")
{
    public override Skin StreetSkin => Skin.Cobbles;
    public override Shop[] Shops { get; } = Trades.Of($"{Trades.Everywhere} soup soup soup fish fish nets nets bar hotel");
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (17, [Shoal, Shoal, Cage, Basket, Lanterns, Pinwheel, Fan, Vane]);

    /// <summary>
    /// Draws run in the order written, so moving a line changes which house gets what from the same
    /// seed. Roughly one house in five has a net loft.
    /// </summary>
    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Feature = chance.Is(0.2f) ? Feature.NetLoft : Feature.None,
        Wall = chance.Pick((Skin[])[Skin.Shuttered, Skin.Shuttered, Skin.FrenchWindows, Skin.Cottage]), FloorHeight = 3, GroundFloorHeight = 3.5f,
        GroundFloor = hasShops ? Skin.Shop : Skin.Entrance, HasShops = hasShops, HasBalconies = chance.Is(0.35f), HasLaundry = chance.Is(0.4f),
    };
}
