using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>How many people are about, by district and hour.</summary>
public static class StreetDensity
{
    private const float Bedtime = 0.85f, Morning = 0.24f, Change = 0.06f;

    /// <returns>People on 100 × 100 m.</returns>
    /// <param name="dayPart">0 is midnight, 0.5 noon.</param>
    public static float PeopleIn(District district, float dayPart)
    {
        var awake = Math.Clamp(dayPart < 0.5f ? (dayPart - Morning) / Change : 1 - (dayPart - Bedtime) / Change, 0, 1);
        return district.Crowd * float.Lerp(district.ShareAtNight, 1, awake);
    }
}
