/*
 * Follows the cursor mode while the version screen opens and is closed by its button. CursorRule
 * sets the mode from what is on screen, so the mode also tells whether the screen is still open.
 */
using Korvane.Game.Infrastructure.Bootstrap.Loader;
using Korvane.Game.Infrastructure.Input;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.StartUp;

public sealed class ClientVersionBlockScreenTests
{
    [Fact]
    public void The_cursor_is_free_for_its_button_and_for_nothing_else_before_the_menu_and_Enter_presses_it()
    {
        using var test = new TestHost();
        var player = new TestPlayer(test.Host, GameInput.Create);
        test.Host.Add(new CursorRule(test.Host));
        var screen = new ClientVersionBlockScreen();
        test.Scene.Add(screen);
        Assert.Equal(CursorMode.Locked, player.Input.State.Cursor);
        // Hide is handed over as the button's action, so a locked cursor after Enter proves that
        // the key pressed the button.
        screen.ShowCheckFailed(screen.Hide);
        Assert.Equal(CursorMode.Free, player.Input.State.Cursor);
        player.Frame(); // what is pressed while it opens wasn't meant for it
        player.Key("enter");
        Assert.Equal(CursorMode.Locked, player.Input.State.Cursor);
    }
}
