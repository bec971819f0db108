/*
 * Dresses villas of at most two floors, with few cars at the kerb and gardens of the villa kind.
 */
using Korvane.Plan;
using Quillon;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>Villas on terraces with pools, and the best sunset of the city.</summary>
internal sealed class PineHeights() : DistrictLook(minFloors: 1, maxFloors: 3, walls: "FAF7F0 C9C4BA 6D5A4A", roof: "3B4A45")
{
    public override float ParkedCars => 0.16f;
    public override bool HasVillas => true;
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } = (34, [Vane, Cage, Fan]);

    /// <summary>
    /// Unlike the base version, keeps the wall and floors that the look came with.
    /// </summary>
    public override BuildingLook DressHome(BuildingLook look) => look with { GroundFloor = Skin.Entrance, Feature = Feature.Villa };

    /// <summary>
    /// Three drawn floors arrive as two upper ones and are cut to one, 6.6 m in all. Walls with red
    /// below 0.6 are swapped for a light tone.
    /// </summary>
    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Feature = Feature.Villa, Wall = Skin.FrenchWindows, GroundFloor = Skin.FrenchWindows, UpperFloors = Math.Min(look.UpperFloors, 1), HasCornice = false,
        Tint = look.Tint.R < 0.6f ? Color.FromHex("E8C8A0") : look.Tint, FloorHeight = 3.2f, GroundFloorHeight = 3.4f, IsAttached = false,
        Roof = chance.Is(0.5f) ? RoofKind.Flat : RoofKind.Hip, RoofTint = Looks.Weather(Color.FromHex("B8684A"), ref chance),
    };
}
