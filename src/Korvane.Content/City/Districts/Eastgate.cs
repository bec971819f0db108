/*
 * Gives Eastgate its tall, flat-roofed slabs with murals, and the trades, trees and wall fixtures
 * around them. The base class draws colour and floors first, then Dress here sets the shape.
 */
using Korvane.Plan;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Slabs with giant murals, garages, and football between them.</summary>
internal sealed class Eastgate() : DistrictLook(minFloors: 9, maxFloors: 16, walls: "D6D9D4 A9BFCC E2C38F", roof: "D1495B")
{
    public override (Skin Skin, string Paint, string Edge, float Width)? Forecourt => (Skin.Court, "FFFFFF", "8A9A88", 7);
    public override float? BetweenTrees => 22;
    public override Shop[] Shops { get; } = Trades.Of("grocer bakery chemist barber tools fruit radio");
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (16, [Fan, Fan, Pinwheel, Pinwheel, Basket, Lanterns, Cage, Stovepipe]);

    public override PropKind? TreeOn(Street street, bool isSunny) => PropKind.Plane;

    /// <summary>
    /// Eleven floors above the entrance make twelve, about 3.2 + 11 × 2.9 = 35.1 m, in keeping with
    /// the 9 to 16 of its neighbours.
    /// </summary>
    public override BuildingLook DressHome(BuildingLook look) => look with
    {
        Wall = Skin.Panel, GroundFloor = Skin.Entrance, UpperFloors = 11, FloorHeight = 2.9f, GroundFloorHeight = 3.2f, Roof = RoofKind.Flat,
    };

    /// <summary>
    /// Ignores hasShops, so the ground floor stays the entrance that the base class chose.
    /// </summary>
    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Feature = Feature.Mural, Wall = chance.Is(0.5f) ? Skin.Panel : Skin.PanelLoggia, FloorHeight = 2.9f, GroundFloorHeight = 3.2f,
        Roof = RoofKind.Flat, IsAttached = false, HasCornice = false,
    };
}
