/*
 * Feeds both ends of the long range to MessageTime.Short, which must return some text instead of
 * throwing.
 */
using System.Globalization;
using Korvane.Game.UI.Phone.ScreenView;

namespace Korvane.Game.Tests.Phone;

public sealed class MessageTimeTests
{
    [Theory]
    [InlineData(long.MinValue)]
    [InlineData(long.MaxValue)]
    public void Any_number_is_some_time(long timestamp) => Assert.NotEmpty(MessageTime.Short(timestamp, CultureInfo.InvariantCulture));
}
