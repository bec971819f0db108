/*
 * Drives ImageClickHandler with a simulated pointer and compares the clicks and double clicks it
 * reports with an expected text. Entries at even places in the steps are horizontal positions to
 * press at, and those between them are waits in seconds. The handlers write into one list, so
 * order and number count as well as kind.
 */
using Korvane.Game.UI.Gestures;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Hud;

public sealed class DoubleClickTests
{
    [Theory]
    [InlineData("100", "click 100", Label = "a single click is told when nothing can follow")]
    [InlineData("100 0.5 120", "double 120")]
    [InlineData("100 0.8 100", "click 100, click 100", Label = "too late")]
    [InlineData("100 0.2 200", "click 200", Label = "too far: the second begins anew")]
    [InlineData("100 0.2 200 0.2 205", "double 205")]
    [InlineData("100 0.1 100 0.1 100", "double 100, click 100", Label = "a third press begins anew")]
    public void Presses(string steps, string expected)
    {
        using var test = new TestHost();
        var player = new TestPlayer(test.Host);
        var map = new Panel { Place = Place.Fill(), CatchesPointer = true };
        test.Host.Scenes.Active.Add(new Canvas { map });
        var heard = new List<string>();
        var clicks = new ImageClickHandler(map);
        clicks.Clicked += at => heard.Add($"click {at.X}");
        clicks.DoubleClick += at => heard.Add($"double {at.X}");

        var parts = steps.Split(' ');
        for (var i = 0; i < parts.Length; i++)
        {
            if (i % 2 == 1)
            {
                test.Run(double.Parse(parts[i], System.Globalization.CultureInfo.InvariantCulture));
                continue;
            }

            player.Move(int.Parse(parts[i]), 300);
            player.Press(true);
            player.Press(false);
        }

        // A single click is told only once no second press can follow, so the last one is still
        // pending here.
        test.Run(1);
        Assert.Equal(expected, string.Join(", ", heard));
    }
}
