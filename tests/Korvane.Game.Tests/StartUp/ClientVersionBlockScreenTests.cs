using Korvane.Game.Infrastructure.Bootstrap.Loader;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.StartUp;

public sealed class ClientVersionBlockScreenTests
{
    [Fact]
    public void The_cursor_is_free_for_its_button_and_for_nothing_else_before_the_menu()
    {
        using var test = new TestHost();
        var player = new TestPlayer(test.Host);
        test.Host.Add(new CursorRule(test.Host));
        var screen = new ClientVersionBlockScreen();
        test.Scene.Add(screen);
        Assert.Equal(CursorMode.Locked, player.Input.State.Cursor);
        screen.ShowCheckFailed(screen.Hide);
        Assert.Equal(CursorMode.Free, player.Input.State.Cursor);
        screen.Hide();
        Assert.Equal(CursorMode.Locked, player.Input.State.Cursor);
    }
}
