namespace Korvane.Game.Infrastructure.Utils;

public static class FormatUtils
{
    private const uint SecondsPerMinute = 60, SecondsPerHour = 3600;

    /// <summary>25:01:01; hours go beyond a day.</summary>
    public static string TimerHoursFormat(uint totalSeconds) =>
        $"{totalSeconds / SecondsPerHour:D2}:{TimerMinutesFormat(totalSeconds % SecondsPerHour)}";

    /// <summary>62:05; minutes go beyond an hour.</summary>
    public static string TimerMinutesFormat(uint totalSeconds) =>
        $"{totalSeconds / SecondsPerMinute:D2}:{totalSeconds % SecondsPerMinute:D2}";

    /// <summary>White when it is no colour. The leading "#" may be missing.</summary>
    public static bool TryParseColor(string? text, out Color color)
    {
        if (Color.TryFromHex(text, out color))
            return true;

        color = Color.White;
        return false;
    }

    /// <summary>#RRGGBB, without the alpha.</summary>
    public static string ColorToHex(Color color) => $"#{color.WithAlpha(1).ToHex()}";
}
