/*
 * Checks how spectate links are read and how long the resulting intent is kept. The parser is
 * tested alone; the second test goes from the start link through DeepLinkService into the holder,
 * with simulated time.
 */
using Korvane.Game.Infrastructure.DeepLink;
using Quillon.Testing;

namespace Korvane.Game.Tests.StartUp;

public sealed class DeepLinkTests
{
    [Theory]
    [InlineData("korvane://spectate?server=3&order=77&report=5", 3, 77u, 5u)]
    [InlineData("  \"KORVANE://Spectate/?order=9&server=2/\" ", 2, 9u, 0u, Label = "as other programs hand it over")]
    [InlineData("korvane://spectate", 0, 0u, 0u)]
    [InlineData("korvane://watch?server=1&order=2", 0, 0u, 0u)]
    [InlineData("https://spectate?server=1&order=2", 0, 0u, 0u)]
    [InlineData("korvane://spectate?server=0&order=2", 0, 2u, 0u)]
    [InlineData("korvane://spectate?server=1&order=2&order=x", 1, 0u, 0u, Label = "the last one counts, even if broken")]
    [InlineData(null, 0, 0u, 0u)]
    public void Links_to_a_player(string? link, int server, uint order, uint report)
    {
        // Success needs a server and an order above zero, but the intent is compared on failure
        // too: server=0&order=2 is refused and still yields (0, 2, 0).
        Assert.Equal(server > 0 && order > 0, DeepLinkParser.TryParseSpectate(link, out var intent));
        Assert.Equal(new SpectateIntent(server, order, report), intent);
    }

    [Fact]
    public void A_wish_to_watch_waits_ten_minutes()
    {
        using var test = new TestHost();
        var holder = new SpectateIntentHolder(test.Host.Time);
        // The link has to be set before OnScopeStart, which passes it on to the holder.
        test.Host.App.StartLink = "korvane://spectate?server=3&order=77";
        new DeepLinkService(holder, test.Host.App).OnScopeStart();

        // Peeking leaves the intent in place, so the second peek at 601 seconds fails because of
        // its age alone.
        test.Frames(1, seconds: 590);
        Assert.True(holder.TryPeek(out var intent, out var isConfirmed));
        Assert.Equal((new SpectateIntent(3, 77, 0), false), (intent, isConfirmed));
        test.Frames(1, seconds: 11);
        Assert.False(holder.TryPeek(out _, out _));
    }
}
