using System.Globalization;

namespace Korvane.Game.UI.Phone.ScreenView;

/// <summary>When a message was sent, by the reader's clock. Its time comes from somebody else's device, so it may be any number.</summary>
public static class MessageTime
{
    private static readonly long First = DateTimeOffset.MinValue.ToUnixTimeSeconds(), Last = DateTimeOffset.MaxValue.ToUnixTimeSeconds();

    public static DateTime Of(long timestamp) => DateTimeOffset.FromUnixTimeSeconds(Math.Clamp(timestamp, First, Last)).LocalDateTime;

    /// <summary>Such as "12 May".</summary>
    public static string Day(long timestamp, CultureInfo? culture) => Of(timestamp).ToString("dd MMMM", culture ?? CultureInfo.InvariantCulture);

    /// <summary>Short date and time.</summary>
    public static string Short(long timestamp, CultureInfo? culture) => Of(timestamp).ToString("g", culture ?? CultureInfo.InvariantCulture);
}
