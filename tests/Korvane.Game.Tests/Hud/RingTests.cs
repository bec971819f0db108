/*
 * Checks that the radial menu chooses the part it shows as lit, by pointer and by keys, and that
 * it hands the camera back when it closes. Show builds a ring with numbered parts and records the
 * clicks; FindLit tells the lit part by its caption, which then appears twice, on the ring and in
 * the middle. A test that compares the two must read the lit part before it clicks, and let time
 * pass before the next click counts.
 */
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

        // The right to look changes while the ring is open. Closing must follow the state of the
        // camera's map at that time, not the one found on opening.
        input["Camera"].Enabled = mayLook;
        ring.Deactivate();
        Assert.Equal(mayLook, input.Find("Camera/Look").Enabled);
    }

    /// <summary>Who sits in a car, then what they are given: with more parts, another one lies below the same pointer.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(60, Label = "beside the name")]
    public void What_the_next_ring_lights_below_a_resting_pointer_is_what_a_click_chooses(float beside)
    {
        var (player, ring, clicked) = Show(5);
        // The first click swaps five parts for six below a pointer that doesn't move, so another
        // part may now lie there.
        ring.ButtonClicked += _ => ring.Initialize(Parts(6));
        var name = ring.Object.FindAllInChildren<RadialButton>()[3].Rect;
        player.Move(name.ToWorld(new(0, beside)).X, name.ToWorld(new(0, beside)).Y);
        Click(player);
        Click(player); // the second half of a double click gives nobody money
        Assert.Equal(["part 3"], clicked);

        // After this second a click counts again, unlike the quick one above.
        _test.Run(1);
        // Gives null if no caption occurs twice, and throws if more than one does.
        var lit = FindLit(ring);
        Click(player);
        Assert.Equal(["part 3", lit!], clicked);
    }

    [Fact]
    public void A_click_chooses_what_is_lit_wherever_the_pointer_goes()
    {
        var (player, ring, clicked) = Show(5);
        var middle = player.Interface.ScreenSize / 2;
        var lit = new List<string>();
        // Goes inwards from 300 to 0 in steps of 20, with six places on each of the 16 circles.
        // The turn runs on by 67 degrees and isn't reset, so the circles are touched at different
        // angles.
        for (var (turn, radius) = (0, 300); radius >= 0; radius -= 20)
        {
            for (var i = 0; i < 6; i++, turn += 67)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
                player.Move(middle.X + sin * radius, middle.Y + cos * radius);
                // Where nothing is lit nothing is noted, yet the click still follows; the lists
                // stay equal only if it chooses nothing.
                if (FindLit(ring) is { } part)
                    lit.Add(part);
                Click(player);
                _test.Run(1);
            }
        }

        // Guards against an empty success: each of the five parts must have been lit at some time.
        Assert.Equal(5, lit.Distinct().Count());
        Assert.Equal(lit, clicked);
    }

    [Fact]
    public void Keys_that_have_gone_on_to_the_way_back_light_nothing()
    {
        var (player, ring, _) = Show(3);
        var lit = new List<string?>();
        for (var i = 0; i < 5; i++)
        {
            // Three presses pass the parts, the fourth reaches the way back, where no part may
            // stay lit, and the fifth begins again at part 0.
            player.Key("tab");
            lit.Add(FindLit(ring));
        }

        Assert.Equal(["part 0", "part 1", "part 2", null, "part 0"], lit);
    }

    private (TestPlayer Player, RadialMenuView Ring, List<string> Clicked) Show(int count)
    {
        var player = new TestPlayer(_test.Host, GameInput.Create);
        var (ring, clicked) = (new RadialMenuView(), new List<string>());
        ring.ButtonClicked += id => clicked.Add($"part {id}");
        _test.Scene.Add(ring);
        ring.Initialize(Parts(count));
        _test.Frames(2);
        return (player, ring, clicked);
    }

    /// <summary>
    /// The captions are shown as they are, without translation, so they can be compared with the
    /// recorded clicks.
    /// </summary>
    private static ButtonViewData[] Parts(int count) =>
        [.. Enumerable.Range(0, count).Select(static id => new ButtonViewData(id, default, $"part {id}") { UseLocalization = false })];

    private static void Click(TestPlayer player)
    {
        player.Press(true);
        player.Press(false);
    }

    /// <summary>It stands on the ring and in its middle.</summary>
    private static string? FindLit(RadialMenuView ring) => ring.Object.FindAllInChildren<Label>().Select(static label => label.Text)
        .Where(static text => text.Length > 0).GroupBy(static text => text).SingleOrDefault(static same => same.Count() == 2)?.Key;
}
