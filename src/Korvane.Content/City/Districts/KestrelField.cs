using Korvane.Plan;

namespace Korvane.Content.City;

/// <summary>A runway, hangars, and one sleepy terminal.</summary>
internal sealed class KestrelField() : DistrictLook(minFloors: 1, maxFloors: 3, walls: "DDE3E5 8FA3AD C5CFD3", roof: "E0A030")
{
    public override (string Paint, float FromKerb, float Width)? KerbLine => ("E8B838", 0.6f, 0.18f); // aircraft taxi here

    private protected override BuildingLook Dress(BuildingLook look, bool hasShops, ref Chance chance) => Looks.Cottage(look, ref chance);
}
