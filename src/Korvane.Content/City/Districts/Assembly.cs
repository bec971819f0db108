/*
 * Sets the look of a stately district: its shops, fixtures, orange trees and paved forecourts.
 * District.Dress picks floors and colours first, and the override here adds walls, ground floor
 * and roof while keeping those.
 */
using Korvane.Plan;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Town hall, hospital and police between wide steps and squares of oranges.</summary>
internal sealed class Assembly() : DistrictLook(minFloors: 4, maxFloors: 8, walls: "F2E6CC E3B79E B4C8B8 DDBA78 BAC6D6", roof: "4F7F77")
{
    public override (Skin Skin, string Paint, string Edge, float Width)? Forecourt => (Skin.Waves, "FFFFFF", "55565A", 7);
    public override bool HasMonuments => true;
    public override Shop[] Shops { get; } = Trades.Of("cafe bakery fruit flowers books coats optician chemist clocks jeweller");
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (17, [Clock, Clock, Orange, Orange, Vane, Fan, Cage, Coin]);

    public override PropKind? TreeOn(Street street, bool isSunny) => PropKind.Orange;

    /// <summary>
    /// Draws from chance happen in the order written, and the one for shops only if hasShops is
    /// true, so moving or adding one changes what later draws give. Off the main streets about 18%
    /// get shops: 0.3 × 0.6.
    /// </summary>
    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Feature = Feature.Offices,
        Wall = chance.Pick((Skin[])[Skin.Stately, Skin.Stately, Skin.Arched]), FloorHeight = 3.8f, GroundFloorHeight = 5, RoofSkin = Skin.RoofSlates, Blank = Skin.Stone,
        GroundFloor = chance.Pick((Skin[])[Skin.Arcade, Skin.Portico, Skin.Entrance]), HasShops = hasShops && chance.Is(0.6f), Roof = chance.Is(0.5f) ? RoofKind.Gable : RoofKind.Flat,
    };
}
