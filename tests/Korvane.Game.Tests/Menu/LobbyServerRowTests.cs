/*
 * Checks the row of server cards in the lobby: their width, scrolling, the choice of a region and
 * the language tags. Fill turns short texts into servers, hands them to the row and lets it
 * settle; the tests then read the cards and the scroll area from the object tree. What the row
 * reports through ServerSelected is collected in _told, with "none" for null.
 */
using Korvane.Game.API.Response;
using Korvane.Game.UI.MainMenu.View.Lobby;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Menu;

public sealed class LobbyServerRowTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly TestPlayer _player;
    private readonly LobbyServerRow _row = new();
    private readonly List<string> _told = [];

    public LobbyServerRowTests()
    {
        _player = new TestPlayer(_test.Host);
        _test.Scene.Add(new Canvas { _row.Sized(630).At(Place.Center()) });
        _row.ServerSelected += server => _told.Add(server?.Name ?? "none");
    }

    private LobbySnapScrollRect Scroll => _row.Object.FindInChildren<LobbySnapScrollRect>()!;
    private List<LobbyServerCard> Cards => _row.Object.FindAllInChildren<LobbyServerCard>();

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// Gaps of 10 lie between the cards: (630 - 10) / 2 = 310 and (630 - 30) / 4 = 150. A fifth
    /// card doesn't make them narrower but is scrolled to. At 520 only three fit, (520 - 20) / 3 =
    /// 166.7.
    /// </summary>
    [Theory]
    [InlineData(2, 310, false)]
    [InlineData(4, 150, false)]
    [InlineData(5, 150, true, Label = "the fifth waits beyond the edge")]
    [InlineData(4, 166.7f, true, 520, Label = "in a narrow window the fourth as well, so that none loses its state")]
    public void Cards_share_the_width(int servers, float width, bool goesOn, float room = 630)
    {
        _row.Width = room;
        Fill(1, [.. Enumerable.Repeat("eu", servers)]);

        Assert.All(Cards, card => Assert.Equal(width, card.Rect.Size.X, 1f));
        Assert.Equal(goesOn, Scroll.CanStepForward);
    }

    [Fact]
    public void The_chosen_server_comes_into_sight_wherever_it_is_and_nobody_is_told()
    {
        // The row is told to begin with "us", the region of the first server, but the chosen
        // server 6 is in "eu". It must change the region and scroll to the end.
        Fill(6, "us", "eu", "eu", "eu", "eu", "eu");

        Assert.Equal([2, 3, 4, 5, 6], Cards.Select(card => card.Server.Id));
        Assert.Equal((true, false), (Scroll.CanStepBack, Scroll.CanStepForward));
        Assert.Empty(_told);
    }

    [Fact]
    public void Another_region_brings_its_first_open_server_or_none()
    {
        Fill(1, "eu", "us closed", "us", "moon closed");
        var regions = _row.Object.FindInChildren<Dropdown>()!;

        regions.Selected = 1;
        _player.Frame();
        // The first card is the closed server 2, so the click must add nothing to _told.
        _player.Click(Cards[0]);
        regions.Selected = 2;

        Assert.Equal(["3", "none"], _told);
    }

    /// <summary>
    /// Colours count from 1 and repeat after four. A language that isn't configured gets the first,
    /// and a tag of one letter is filled up to two.
    /// </summary>
    [Theory]
    [InlineData("de", 2, "DE")]
    [InlineData("RU", 1, "RU", Label = "the fifth language has the colours of the first")]
    [InlineData("x", 1, "X ")]
    [InlineData(null, 1, "")]
    public void The_tag_of_a_language(string? language, int colours, string tag)
    {
        var config = new LobbyPresenterConfig { ServerLanguages = [.. "en de fr es ru".Split(' ').Select(code => new ServerLanguageData(code, ""))] };

        var server = ServerData.Of(new ServerResponse { Lang = language }, config);

        Assert.Equal((colours, tag), (server.LanguageGradientIndex, server.LanguageTag));
    }

    /// <summary>
    /// "us closed" means a disabled server in "us": the word before the space is the region, and
    /// any space disables it. Ids and names count from 1, and at least one region is needed for the
    /// first view.
    /// </summary>
    private void Fill(int selected, params string[] regions)
    {
        var servers = regions.Select((region, index) => new ServerData
        {
            Id = index + 1, Name = $"{index + 1}", Region = region.Split(' ')[0], IsDisabled = region.Contains(' '),
        }).ToArray();
        _row.Initialize(servers, ServerRegions.Collect(servers, new()), servers[0].Region, selected);
        _test.Frames(30);
    }
}
