/*
 * Clicks the apply button of a taxi call and, after a pause, its cancel button: 0.05 s later the
 * second click must be swallowed, 0.5 s later it must count.
 */
using Korvane.Game.UI.Taxi;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Hud;

public sealed class TaxiCallsTests
{
    [Theory]
    [InlineData(0.05, 1, Label = "a double click takes the call")]
    [InlineData(0.5, 2, Label = "and a later one gives it back")]
    public void The_second_half_of_a_double_click_does_not_give_a_call_back(double pause, int clicks)
    {
        using var test = new TestHost();
        var (player, view, clicked) = (new TestPlayer(test.Host), new TaxiCallsView(), 0);
        test.Host.Scenes.Active.Add(view);
        view.AddItem(7, "Ferry Square", "100 m");
        // The item is rebuilt inside the handler, so the second click lands on a new one and not
        // on the item first clicked.
        view.ItemClicked += id =>
        {
            clicked++;
            view.Clear();
            view.AddItem(id, "Ferry Square", "100 m");
            view.ToggleItemButton(id, false);
        };
        player.Frame();
        player.Frame();
        player.Click("_taxiApply");
        player.Frame(pause);
        player.Click("_taxiCancel");
        Assert.Equal(clicks, clicked);
    }
}
