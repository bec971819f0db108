using Korvane.Content.City;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>How many people are about, by district and hour.</summary>
public static class StreetDensity
{
    private const float Evening = 0.78f, Morning = 0.24f, ShareAtNight = 1 / 3f;

    /// <returns>People on 100 × 100 m.</returns>
    /// <param name="dayPart">0 is midnight, 0.5 noon.</param>
    public static float PeopleIn(District district, float dayPart)
    {
        var isNight = dayPart is > Evening or < Morning;
        return ByDay(district) * (isNight && district.Name is not ("Brickworks" or "Exchange") ? ShareAtNight : 1);
    }

    private static float ByDay(District district) => district.Name switch
    {
        "Exchange" => 12,
        "Saltgate" or "Old Quay" or "Strand" => 9,
        "Port" => 4,
        "Salt Pans" or "Gannet Camp" or "Kestrel Field" or "Windmill Fields" or "Heron Lake" => 1,
        _ => 5,
    };
}
