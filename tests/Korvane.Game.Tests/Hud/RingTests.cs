using Korvane.Game.Core.RadialMenu;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.RadialMenu;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Hud;

public sealed class RingTests : IDisposable
{
    private readonly TestHost _test = new();

    public void Dispose() => _test.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false, Label = "a window has opened, under which the camera rests")]
    public void A_ring_that_goes_gives_the_view_back_to_whoever_may_turn_it(bool mayLook)
    {
        var input = _test.Host.Add(GameInput.Create(_test.Host));
        var ring = new RadialMenuView();
        _test.Scene.Add(ring);
        input["Camera"].Enabled = true;
        ring.Activate();
        Assert.False(input.Find("Camera/Look").Enabled);

        input["Camera"].Enabled = mayLook;
        ring.Deactivate();
        Assert.Equal(mayLook, input.Find("Camera/Look").Enabled);
    }

    /// <summary>Who sits in a car, then what they are given: with more parts, another one lies below the same pointer.</summary>
    [Fact]
    public void What_the_next_ring_lights_below_a_resting_pointer_is_what_a_click_chooses()
    {
        var player = new TestPlayer(_test.Host, GameInput.Create);
        var (ring, clicked) = (new RadialMenuView(), new List<string>());
        ring.ButtonClicked += id =>
        {
            clicked.Add($"part {id}");
            ring.Initialize(Parts(6));
        };
        _test.Scene.Add(ring);
        ring.Initialize(Parts(5));
        _test.Frames(2);
        player.Click(ring.Object.FindAllInChildren<RadialButton>()[3]);
        _test.Run(1);
        var texts = ring.Object.FindAllInChildren<Label>().Select(static label => label.Text).Where(static text => text.Length > 0);
        var lit = texts.GroupBy(static text => text).Single(static same => same.Count() == 2).Key; // on the ring and in its middle

        player.Press(true);
        player.Press(false);
        Assert.Equal(["part 3", lit], clicked);

        static ButtonViewData[] Parts(int count) =>
            [.. Enumerable.Range(0, count).Select(static id => new ButtonViewData(id, default, $"part {id}") { UseLocalization = false })];
    }
}
