/*
 * Checks switches and toggles by clicking them as a player would and collecting the states they
 * report. Show puts a widget on a canvas and runs a frame before the test clicks it; the simulated
 * clock then moves the knob.
 */
using Korvane.Game.UI.Buttons;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Widgets;

public sealed class SwitchTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly TestPlayer _player;
    private readonly List<bool> _heard = [];

    public SwitchTests() => _player = new TestPlayer(_test.Host);

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// The switch starts on, so one completed change reports false. The second click falls into the
    /// slide and must neither turn it back nor add a report.
    /// </summary>
    [Fact]
    public void A_slow_switch_tells_once_when_its_knob_arrives()
    {
        var switcher = Show(new SwitcherButton());
        switcher.StateSwitched += _heard.Add;

        _player.Click(switcher);
        _player.Click(switcher);
        Assert.Empty(_heard);
        _test.Run(2);

        Assert.Equal([false], _heard);
    }

    /// <summary>
    /// Hiding drops the change without a report and leaves the switch on. That is why the click
    /// after it reports false again; had the first change gone through, the result would be true.
    /// </summary>
    [Fact]
    public void One_that_was_hidden_on_its_way_is_as_before_and_works_again()
    {
        var switcher = Show(new SwitcherButton());
        switcher.StateSwitched += _heard.Add;
        _player.Click(switcher);
        switcher.Visible = false;
        _test.Run(2);
        switcher.Visible = true;
        _player.Frame();

        _player.Click(switcher);
        _test.Run(2);

        Assert.Equal([false], _heard);
    }

    /// <summary>
    /// Two reports come from four actions: SetActive and the last click. The click on the locked
    /// mode changes nothing, and SetInactive unlocks it silently.
    /// </summary>
    [Fact]
    public void A_mode_that_is_chosen_says_so_once_and_can_not_be_switched_off()
    {
        var mode = Show(new Mode());
        mode.Selected += chosen => _heard.Add(chosen.IsOn);

        mode.SetActive();
        _player.Click(mode);
        Assert.Equal((true, true), (mode.IsOn, mode.IsLocked));
        mode.SetInactive();
        Assert.Equal((false, false), (mode.IsOn, mode.IsLocked));
        _player.Click(mode);

        Assert.Equal([true, true], _heard);
    }

    private T Show<T>(T widget) where T : Widget
    {
        _test.Scene.Add(new Canvas { widget });
        _player.Frame();
        return widget;
    }

    /// <summary>
    /// The smallest toggle that can be built on the base class; it keeps the value handed to the
    /// hook so that the test can see the lock.
    /// </summary>
    private sealed class Mode() : BaseToggle(new Toggle())
    {
        public bool IsLocked { get; private set; }

        protected override void OnToggleInteractableChanged(bool isOn) => IsLocked = isOn;
    }
}
