using Korvane.Game.UI.Phone.ScreenView;
using Quillon.Localization;

namespace Korvane.Game.Tests.Phone;

public sealed class MessageTimeTests
{
    private static readonly DateTime Now = new(2031, 5, 12, 1, 30, 0, DateTimeKind.Utc);

    private readonly Texts _texts = new();

    public MessageTimeTests()
    {
        var english = new Locale("en", "English");
        _texts.Add(english, new TextTable("Phone",
            [new("_phoneNow", "now"), new("_phoneMinutesAgo", "{0} min ago"), new("_phoneHoursAgo", "{0} h ago"), new("_phoneToday", "Today")]));
        _texts.Select(english);
    }

    [Theory]
    [InlineData(0, "now", "Today")]
    [InlineData(-3, "now", "Today", Label = "a clock that is a little fast")]
    [InlineData(59, "59 min ago", "Today")]
    [InlineData(119, "1 h ago", "11 May")]
    [InlineData(24 * 60, "5/11/2031 1:30 AM", "11 May")]
    [InlineData(-2 * 24 * 60, "5/14/2031 1:30 AM", "14 May", Label = "a clock that is wrong")]
    public void A_message_tells_how_long_ago_it_came_and_an_old_one_its_date(int minutes, string expected, string day)
    {
        var timestamp = new DateTimeOffset(Now.AddMinutes(-minutes)).ToUnixTimeSeconds();
        Assert.Equal((expected, day), (MessageTime.Short(timestamp, Now, _texts).Replace('\u202F', ' '), MessageTime.Day(timestamp, Now, _texts)));
    }

    [Theory]
    [InlineData(long.MinValue)]
    [InlineData(long.MaxValue)]
    public void Any_number_is_some_time(long timestamp) => Assert.NotEmpty(MessageTime.Short(timestamp, Now, _texts));
}
