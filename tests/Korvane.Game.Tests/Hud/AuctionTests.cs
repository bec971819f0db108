/*
 * Checks the auction window: how a bid is confirmed by keyboard, and what the heading says about
 * the next auction. The view is fed with lots directly, and its events are written to a list of
 * words in the order they come. A test compares that list, or the texts found on the screen, with
 * what it expects.
 */
using Korvane.Game.Meta.Business;
using Korvane.Game.UI.Business;
using Quillon.Interface;
using Quillon.Localization;
using Quillon.Testing;

namespace Korvane.Game.Tests.Hud;

public sealed class AuctionTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly TestPlayer _player;
    private readonly BusinessAuctionView _view = new();
    private readonly List<string> _asked = [];

    public AuctionTests()
    {
        _player = new TestPlayer(_test.Host);
        _test.Host.Scenes.Active.Add(_view);
        _view.BuyRequested += (business, amount) => _asked.Add($"{business} {amount}");
        _view.CloseRequested += () => _asked.Add("close");
    }

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// Lot 7 starts with a suggested amount of 500, so a bid is heard as "7 500". The second enter
    /// counts only after a pause, here 0.3 seconds.
    /// </summary>
    [Theory]
    [InlineData("enter enter", "", Label = "a press only asks how much, and a double one does no more")]
    [InlineData("enter wait enter", "7 500")]
    [InlineData("enter 6 0 0 enter", "7 600", Label = "what is typed replaces what was suggested")]
    [InlineData("enter backspace enter", "", Label = "no amount, no bid")]
    [InlineData("enter escape escape", "close", Label = "out of the question, out of the window")]
    public void A_bid_is_asked_for_before_it_is_made(string keys, string asked)
    {
        _view.Initialize([Lot(7, 0)]);
        _player.Frame();
        _player.Frame();
        _player.Click("_realtorOpen");
        foreach (var key in keys.Split(' '))
        {
            // Digits are typed as text and all else is pressed as a key. The frame after each one
            // lets the window react before the next.
            if (char.IsAsciiDigit(key[0]))
                _player.Type(key);
            else if (key == "wait")
                _player.Frame(0.3);
            else
                _player.Key(key);
            _player.Frame();
        }

        Assert.Equal(asked, string.Join(' ', _asked));
    }

    [Theory]
    [InlineData(0, "_businessAuctionToday")]
    [InlineData(3, "_businessAuctionTomorrow", Label = "also when it is later than that")]
    public void The_list_says_when_the_next_auction_begins(int days, string key)
    {
        var start = DateTime.Now.Date.AddDays(days).AddHours(14);
        var english = new Locale("en", "English");
        _test.Host.Texts.Add(english, new TextTable("t", new Dictionary<string, string> { [key] = "Next: {0}", ["_businessAuctionCount"] = "Lots: {0}" }));
        _test.Host.Texts.Select(english);
        // Lot 1 is already running, and the earliest start, 14:00, belongs to lots 3 and 4. Hence
        // the count of 2, and the later lot 2 stands before them to show that the order of the
        // list does not decide.
        _view.Initialize([Lot(1, 0), Lot(2, 3600, start.AddHours(1)), Lot(3, 1800, start), Lot(4, 1800, start)]);
        Assert.Equal(("Next: 14:00", "Lots: 2"), (_player.Find(key)?.Text, _player.Find("_businessAuctionCount")?.Text));

        // With only a running lot left there is no next auction to announce, so the line has to
        // vanish.
        _view.RefreshData([Lot(1, 0)]);
        Assert.Null(_player.Find(key));
    }

    /// <summary>
    /// Zero seconds to the start also sets the flag after the start time, which makes the lot a
    /// running one.
    /// </summary>
    private static AuctionLotPrepareData Lot(uint business, uint secondsToStart, DateTime start = default) =>
        new("_place", "", business, business, 500, 60, secondsToStart, start, secondsToStart == 0, 0, 500, 10, 14, 3, 7, []);
}
