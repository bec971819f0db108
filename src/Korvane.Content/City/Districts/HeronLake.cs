/*
 * Dresses the lake's houses in timber and lines its streets with pines; Dress draws nothing
 * itself, so houses differ only by the colours and floors that the base class drew.
 */
using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>Pines, camp sites and huts on stilts in the mist.</summary>
internal sealed class HeronLake() : DistrictLook(minFloors: 1, maxFloors: 2, walls: "8A6B4F C9B591 A68A68", roof: "3E5B4A")
{
    public override PropKind? TreeOn(Street street, bool isSunny) => PropKind.Pine;

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Wall = Skin.Timber, GroundFloor = Skin.Timber, Blank = Skin.Planks, FloorHeight = 2.8f, GroundFloorHeight = 3, IsAttached = false, HasCornice = false,
    };
}
