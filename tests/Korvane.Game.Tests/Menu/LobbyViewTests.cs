/*
 * Checks the lobby as a whole at two screen sizes, and how its account menu closes.
 */
using Korvane.Game.UI.MainMenu.View.Lobby;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Menu;

public sealed class LobbyViewTests
{
    /// <summary>
    /// The narrower screen has no room for the news card, but the button for all news must be there
    /// at both sizes.
    /// </summary>
    [Theory]
    [InlineData(1280, 720, true)]
    [InlineData(1024, 768, false)]
    public void The_latest_news_keep_clear_of_the_person(int width, int height, bool isShown)
    {
        using var test = new TestHost();
        var player = new TestPlayer(test.Host);
        player.Interface.ScreenSize = new(width, height);
        var lobby = new LobbyView();
        test.Scene.Add(lobby);
        lobby.InitializeNews([new NewsDto("The tunnel", "", "", null, "")], pictures: null);
        test.Frames(2);

        Assert.Equal(isShown, lobby.Object.FindInChildren<LobbyNewsCard>() is not null);
        Assert.NotNull(player.Find("_newsAll"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Escape_and_a_click_elsewhere_fold_the_account_menu(bool isByKey)
    {
        using var test = new TestHost();
        var player = new TestPlayer(test.Host);
        var lobby = new LobbyView();
        test.Scene.Add(lobby);
        var menu = lobby.Object.FindInChildren<DropDownCustom>()!;
        test.Frames(2);
        player.Click(menu);
        // Makes sure that the menu was open, or its being closed afterwards would prove nothing.
        Assert.True(menu.IsShow);

        if (isByKey)
            player.Key("escape");
        else
            player.Click("_newsAll");

        Assert.False(menu.IsShow);
        // The click that folds the menu lands on the button for all news and must not open them as
        // well.
        Assert.Null(lobby.Object.FindInChildren<LobbyNewsView>());
    }
}
