using Korvane.Content.City;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>How many people are about, by district and hour.</summary>
public static class StreetDensity
{
    private const float Bedtime = 0.85f, Morning = 0.24f, Change = 0.06f, ShareAtNight = 1 / 3f, ShareOfClubs = 2;

    /// <returns>People on 100 × 100 m.</returns>
    /// <param name="dayPart">0 is midnight, 0.5 noon.</param>
    public static float PeopleIn(District district, float dayPart)
    {
        var awake = Math.Clamp(dayPart < 0.5f ? (dayPart - Morning) / Change : 1 - (dayPart - Bedtime) / Change, 0, 1);
        return ByDay(district) * float.Lerp(district.Name switch { "Brickworks" => ShareOfClubs, "Exchange" => 1, _ => ShareAtNight }, 1, awake);
    }

    private static float ByDay(District district) => district.Name switch
    {
        "Exchange" => 12,
        "Saltgate" or "Old Quay" or "Strand" => 9,
        "Lyceum" or "Linden Bank" => 7,
        "Port" => 4,
        "Salt Pans" or "Gannet Camp" or "Kestrel Field" or "Windmill Fields" or "Heron Lake" => 1,
        _ => 5,
    };
}
