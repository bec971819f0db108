using System.Globalization;

namespace Korvane.Game.Core.Admin;

/// <summary>How long punishments may last, on both sides of the network.</summary>
public static class AdminPunishmentLimits
{
    public const int MinBanDays = 1;
    public const int MaxBanDays = 31;
    public const int MinMinutes = 1;
    public const int MaxMinutes = 43_200;

    public static bool TryParseBanDays(string text, out float days) => TryParse(text, MinBanDays, MaxBanDays, out days);

    public static bool TryParseMinutes(string text, out float minutes) => TryParse(text, MinMinutes, MaxMinutes, out minutes);

    /// <summary>Parts of a day or minute count too. What is refused gives 0.</summary>
    public static bool TryParse(string text, int minimum, int maximum, out float value)
    {
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && value >= minimum && value <= maximum)
            return true;

        value = 0;
        return false;
    }
}
