/*
 * Checks the rules of the lobby that need no screen: character slots, the order of servers,
 * regions and the pages of news. Each test hands plain data to a static method and compares what
 * comes back, so no host is needed.
 */
using Korvane.Game.API.Response;
using Korvane.Game.UI.MainMenu.View.Lobby;

namespace Korvane.Game.Tests.Menu;

public sealed class LobbyRulesTests
{
    /// <summary>
    /// Three places are free and a fourth is paid. With 2 characters one free place is left and the
    /// paid one is locked; with 3 it opens; from 4 on nothing is offered, even if there are more
    /// characters than places.
    /// </summary>
    [Theory]
    [InlineData(0, "+ + + locked")]
    [InlineData(2, "+ locked")]
    [InlineData(3, "paid", Label = "the fourth place opens when the free ones are taken")]
    [InlineData(4, "")]
    [InlineData(5, "")]
    public void Room_for_more_characters(int characters, string slots) => Assert.Equal(slots, string.Join(' ',
        CharacterSlots.Beside(characters).Select(slot => slot switch { { IsPaid: false } => "+", { IsOpen: true } => "paid", _ => "locked" })));

    /// <summary>
    /// The server last played is found by ServerId 6, not by Id 90. Next comes the one with a
    /// PlayerCount above zero, then the rest by Position. A disabled server goes last despite its
    /// count, and an inactive one is left out.
    /// </summary>
    [Fact]
    public void The_server_that_somebody_most_likely_wants_comes_first()
    {
        ServerResponse[] servers =
        [
            new() { Name = "closed", Id = 1, IsActive = true, IsDisabled = true, PlayerCount = 3 },
            new() { Name = "gone", Id = 2 },
            new() { Name = "second", Id = 3, IsActive = true, Position = 2 },
            new() { Name = "first", Id = 4, IsActive = true, Position = 1 },
            new() { Name = "home", Id = 5, IsActive = true, Position = 8, PlayerCount = 1 },
            new() { Name = "last played", Id = 90, ServerId = 6, IsActive = true, Position = 9 },
        ];

        Assert.Equal(["last played", "home", "first", "second", "closed"], ServerOrder.Sort(servers, lastServerId: 6).Select(server => server.Name));
    }

    /// <summary>
    /// "eu" and "EU" are one region. "moon" isn't configured, so it follows the known ones under
    /// its own name; the empty region and "as", which has no server, don't appear.
    /// </summary>
    [Fact]
    public void Regions_are_named_once_and_in_the_order_of_the_configuration()
    {
        var config = new LobbyPresenterConfig { ServerRegions = [new("us", "_us"), new("eu", "_eu"), new("as", "_as")] };

        var regions = ServerRegions.Collect(Servers("eu", "EU", "moon", "US", ""), config);

        Assert.Equal(["_us", "_eu", "moon"], regions.Select(region => region.NameKey));
    }

    /// <summary>
    /// The cases follow the order of precedence, and each falls through when it finds nothing.
    /// Names and languages are compared without regard to case.
    /// </summary>
    [Theory]
    [InlineData("EU", 0, "eu", Label = "what was chosen before")]
    [InlineData("gone", 2, "us", Label = "the region of the server last played")]
    [InlineData("", 0, "eu", Label = "one that speaks the player's language")]
    [InlineData("", 0, "us", "fr", Label = "the first one")]
    public void The_region_shown_first(string saved, int lastServer, string region, string language = "ru")
    {
        ServerData[] servers = [new() { Id = 1, Region = "eu", Language = "RU" }, new() { Id = 2, Region = "us", Language = "en" }];
        var options = ServerRegions.Collect(servers, new LobbyPresenterConfig { ServerRegions = [new("us", ""), new("eu", "")] });

        Assert.Equal(region, ServerRegions.Preselect(options, servers, saved, lastServer, language), ignoreCase: true);
    }

    /// <summary>
    /// Pages count from 0. Page 15 has three buttons before it, 15 - 3 = 12; page 19 is the last,
    /// so the row stops at 13; near the start it can't go below 0.
    /// </summary>
    [Theory]
    [InlineData(15, 20, 12)]
    [InlineData(19, 20, 13)]
    [InlineData(1, 20, 0)]
    [InlineData(1, 3, 0, Label = "fewer pages than buttons")]
    public void Page_buttons_stand_around_the_current_page(int current, int count, int first) =>
        Assert.Equal(first, NewsPages.FirstButton(current, count));

    /// <summary>
    /// Nine pieces need a third page for the last one, and no news means no page at all.
    /// </summary>
    [Theory]
    [InlineData(9, 3)]
    [InlineData(0, 0)]
    public void Four_pieces_of_news_fill_a_page(int news, int pages) => Assert.Equal(pages, NewsPages.Count(news));

    private static ServerData[] Servers(params string[] regions) => [.. regions.Select(region => new ServerData { Region = region })];
}
