using System.Globalization;
using Quillon.Localization;

namespace Korvane.Game.UI.Phone.ScreenView;

/// <summary>
/// When a message was sent, as players say it: their own clock runs slower than the city's. Its time comes from somebody else's device,
/// so it may be any number.
/// </summary>
public static class MessageTime
{
    private static readonly long First = DateTimeOffset.MinValue.ToUnixTimeSeconds(), Last = DateTimeOffset.MaxValue.ToUnixTimeSeconds();

    /// <summary>"Today", or such as "12 May".</summary>
    public static string Day(long timestamp, DateTime now, Texts texts)
    {
        var time = Of(timestamp);
        return time.Date == now.Date ? texts.Get("_phoneToday") : time.ToString("dd MMMM", CultureOf(texts));
    }

    /// <summary>"now", "5 min ago", "3 h ago", and after a day the date and time.</summary>
    public static string Short(long timestamp, DateTime now, Texts texts)
    {
        var time = Of(timestamp);
        return (now - time) switch
        {
            { TotalDays: >= 1 or <= -1 } => time.ToString("g", CultureOf(texts)),
            { TotalHours: >= 1 and var hours } => texts.Fill(texts.Get("_phoneHoursAgo"), (int)hours),
            { TotalMinutes: >= 1 and var minutes } => texts.Fill(texts.Get("_phoneMinutesAgo"), (int)minutes),
            _ => texts.Get("_phoneNow"), // also by a clock that is a little fast
        };
    }

    private static DateTime Of(long timestamp) => DateTimeOffset.FromUnixTimeSeconds(Math.Clamp(timestamp, First, Last)).UtcDateTime;

    private static CultureInfo CultureOf(Texts texts) => texts.Current?.Culture ?? CultureInfo.InvariantCulture;
}
