namespace Korvane.Plan;

/// <summary>Who lives where drives what, by the numbers of the models: each district has a taste of its own.</summary>
public static class LocalCars
{
    private const uint LastCar = 13; // then come lorry and motorcycles

    public static uint[] In(District? district) => district?.Style switch
    {
        DistrictStyle.Terraces => [1, 1, 2, 2, 3, 4, 15, 15, 16],
        DistrictStyle.Hillside => [1, 1, 2, 7, 15, 16],
        DistrictStyle.Resort => [2, 5, 8, 11, 12, 15],
        DistrictStyle.Gardens => [4, 5, 9, 9, 10, 13],
        DistrictStyle.Towers => [3, 5, 8, 10, 12, 17],
        DistrictStyle.Civic => [2, 3, 3, 4, 5, 15],
        DistrictStyle.Slabs => [1, 2, 3, 3, 8, 16],
        DistrictStyle.Works or DistrictStyle.Docks => [1, 6, 6, 7, 16],
        _ => [4, 7, 9, 16],
    };

    /// <summary>For a bay that is always taken.</summary>
    internal static int Pick(District? district, ref Chance chance)
    {
        var models = In(district);
        return (int)models[chance.Below(Array.FindLastIndex(models, static model => model <= LastCar) + 1)];
    }
}
