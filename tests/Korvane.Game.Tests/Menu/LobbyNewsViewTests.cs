/*
 * Checks that an open piece of news stays open when Initialize brings a new list, and closes when
 * its place in the list is gone.
 */
using Korvane.Game.UI.MainMenu.View.Lobby;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Menu;

public sealed class LobbyNewsViewTests
{
    [Theory]
    [InlineData(2, "Second, in Russian", Label = "in the other language")]
    [InlineData(1, null, Label = "unless it has gone")]
    public void Whoever_reads_a_piece_goes_on_reading_when_the_news_come_anew(int count, string? expected)
    {
        using var test = new TestHost();
        var player = new TestPlayer(test.Host);
        var paper = new LobbyNewsView();
        test.Host.Scenes.Persistent.Add(new Canvas { paper });
        paper.Initialize([Piece("First"), Piece("Second")], null);
        paper.Open(Piece("Second"));

        // The titles and stories have changed, so only the place can tell which piece was open.
        // With a count of 1 the second place no longer exists.
        paper.Initialize(new[] { Piece("First, in Russian"), Piece("Second, in Russian") }[..count], null);
        player.Frame();

        var texts = paper.Object.FindAllInChildren<Label>().Select(label => label.Text);
        // Cuts the title out of the story shown; null means that no story is open.
        Assert.Equal(expected, texts.FirstOrDefault(text => text.StartsWith("Story of ", StringComparison.Ordinal))?["Story of ".Length..]);
    }

    private static NewsDto Piece(string title) => new(title, "", $"Story of {title}", null, "");
}
