using Korvane.Plan;
using Quillon;
using static Korvane.Content.City.HouseFixtures;

namespace Korvane.Content.City;

/// <summary>A hill of houses that people built themselves, each wall in the paint that was left, with stairs instead of streets.</summary>
internal sealed class Patchwork() : DistrictLook(minFloors: 1, maxFloors: 4, walls: "E8785A F2C14E 4FA7A0 7E6BB5", roof: "8C939A")
{
    public override (float Metres, WallFixture[] Kinds) WallFixtures { get; } =
        (9, [Pinwheel, Pinwheel, Lanterns, Lanterns, Cage, Shoal, Stovepipe, Stovepipe, Fan, Vane, Kite]);

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Feature = Feature.Patches, Tint = Color.Lerp(look.Tint, Color.White, 0.16f),
        Wall = chance.Pick((Skin[])[Skin.Cottage, Skin.Shuttered, Skin.Cottage]), FloorHeight = 2.8f, GroundFloorHeight = 2.9f, IsAttached = false, HasCornice = false,
        Roof = chance.Is(0.55f) ? RoofKind.Flat : RoofKind.Gable, HasLaundry = chance.Is(0.5f), RoofTint = chance.Is(0.6f) ? Color.FromHex("D98F70") : Looks.Vary(Roof, ref chance),
    };
}
