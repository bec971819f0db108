namespace Korvane.Content.City;

/// <summary>Pines, camp sites and huts on stilts in the mist.</summary>
internal sealed class HeronLake() : District(
    "Heron Lake", "Цаплино озеро", DistrictStyle.Woods, "c4 r4 d4 d5 c5 s6",
    minFloors: 1, maxFloors: 2, walls: "8A6B4F C9B591 A68A68", roof: "3E5B4A", blockWidth: 300, blockDepth: 240, turn: 0)
{
    public override float Crowd => 1;

    internal override PropKind? TreeOn(Street street, bool isSunny) => PropKind.Pine;

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => look with
    {
        Wall = Skin.Timber, GroundFloor = Skin.Timber, Blank = Skin.Planks, FloorHeight = 2.8f, GroundFloorHeight = 3, IsAttached = false, HasCornice = false,
    };
}
