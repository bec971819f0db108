/*
 * Checks that a LoaderView over the screen keeps both keys and clicks from the button beneath it.
 */
using Korvane.Game.Infrastructure.LoaderView;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Menu;

public sealed class LoaderViewTests
{
    [Fact]
    public void Whoever_waits_for_an_answer_can_t_ask_again()
    {
        using var test = new TestHost();
        var player = new TestPlayer(test.Host);
        var asked = 0;
        var button = new Button("_ask", () => asked++) { Shortcut = "enter" };
        var screen = new Canvas { TakesKeys = true };
        screen.Add(button);
        test.Scene.Add(screen);
        player.Frame();
        player.Key("enter");
        // Proves that the shortcut works without the loader; otherwise the unchanged count at the
        // end would say nothing.
        Assert.Equal(1, asked);

        test.Scene.Add(new LoaderView(fadeDuration: 0));
        player.Frame();
        player.Key("enter");
        player.Click(button);

        Assert.Equal(1, asked);
    }
}
