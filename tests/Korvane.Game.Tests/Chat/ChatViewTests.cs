/*
 * Checks that the lines of ChatView have a surface behind them while the pointer is over the chat
 * or a line is being written, and none otherwise. Point moves the pointer and lets a frame pass,
 * so each check sees the updated state.
 */
using Korvane.Game.Core.ChatSystem.UI;
using Korvane.Game.Infrastructure.Input;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Chat;

public sealed class ChatViewTests
{
    [Fact]
    public void Only_who_points_at_the_chat_or_writes_has_its_shade_over_the_street()
    {
        using var test = new TestHost();
        var (player, chat) = (new TestPlayer(test.Host, GameInput.Create), new ChatView());
        test.Scene.Add(chat);
        chat.Initialize(new(), new() { Chats = [] }, static _ => "");
        chat.AddMessageToChat("Soup's on");
        Point(isThere: false);
        var lines = chat.First();

        Assert.Null(lines.Surface);
        Point(isThere: true);
        Assert.NotNull(lines.Surface);
        chat.Write();
        // With the pointer away, writing alone has to keep the surface.
        Point(isThere: false);
        Assert.NotNull(lines.Surface);
        // The pointer returns before it leaves for good, which shows that pointing still works
        // after writing and that writing no longer holds the surface.
        chat.StopWriting();
        Point(isThere: true);
        Assert.NotNull(lines.Surface);
        Point(isThere: false);
        Assert.Null(lines.Surface);

        void Point(bool isThere)
        {
            // Only x decides: both positions are 60 above the lower edge of the screen.
            player.Move(isThere ? 60 : 900, player.Interface.ScreenSize.Y - 60);
            player.Frame();
        }
    }
}
