/*
 * Checks the gesture handlers on a panel that fills the screen, with a simulated player as the
 * pointer. Handlers write what they report into one list, and the tests compare that list as text,
 * so the order and number of reports matter as well as their content. The tests for double clicks
 * share Play, which turns a line of places and pauses into presses and passing time.
 */
using System.Globalization;
using System.Numerics;
using Korvane.Game.UI.Gestures;
using Quillon.Input;
using Quillon.Interface;
using Quillon.Testing;

namespace Korvane.Game.Tests.Widgets;

public sealed class GestureTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly TestPlayer _player;
    private readonly Panel _map = new() { Place = Place.Fill(), CatchesPointer = true };
    private readonly List<string> _heard = [];

    public GestureTests()
    {
        _player = new TestPlayer(_test.Host);
        _test.Scene.Add(new Canvas { _map });
        _player.Frame();
    }

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// Distance and time are both exclusive limits: 9.9 still clicks while 10 doesn't, and a hold
    /// of 0.1 seconds is already too long. The release is told in each case, after the click if
    /// there is one.
    /// </summary>
    [Theory]
    [InlineData(9.9f, 0.0, "clicked, released")]
    [InlineData(10, 0.0, "released", Label = "too far")]
    [InlineData(0, 0.1, "released", Label = "too long")]
    public void A_quick_click(float way, double seconds, string expected)
    {
        var clicks = new ClickHandler(_map);
        clicks.Clicked += () => _heard.Add("clicked");
        clicks.Released += _ => _heard.Add("released");

        _player.Move(100, 300);
        _player.Press(true);
        _player.Move(100 + way, 300);
        _player.Frame(seconds);
        _player.Press(false);

        Assert.Equal(expected, string.Join(", ", _heard));
    }

    /// <summary>
    /// A single click is held back until a second can no longer follow, and a double one reports
    /// the place of its second press. In "100 0.2 200" the first press is dropped without a report,
    /// and the far one becomes the new first, which a press at 205 can then complete.
    /// </summary>
    [Theory]
    [InlineData("100", "click 100", Label = "a single click is told when nothing can follow")]
    [InlineData("100 0.5 120", "double 120")]
    [InlineData("100 0.8 100", "click 100, click 100", Label = "too late")]
    [InlineData("100 0.2 200", "click 200", Label = "too far: the second begins anew")]
    [InlineData("100 0.2 200 0.2 205", "double 205")]
    [InlineData("100 0.1 100 0.1 100", "double 100, click 100", Label = "a third press begins anew")]
    public void Single_or_double(string steps, string expected)
    {
        var clicks = new ImageClickHandler(_map);
        clicks.Clicked += at => _heard.Add($"click {at.X}");
        clicks.DoubleClick += at => _heard.Add($"double {at.X}");

        Assert.Equal(expected, Play(steps));
    }

    /// <summary>
    /// Unlike above, a far press doesn't become the new first. In "100 0.1 200 0.7 200 0.1 205" the
    /// press at 0.1 seconds is ignored; at 0.8 the time of the first is over, so that press begins
    /// a new pair, which 205 completes.
    /// </summary>
    [Theory]
    [InlineData("100 0.5 120 0.1 120", "120", Label = "a third press begins anew")]
    [InlineData("100 0.8 100", "", Label = "too late")]
    [InlineData("100 0.1 200 0.1 200", "", Label = "after a far press nothing counts")]
    [InlineData("100 0.1 200 0.7 200 0.1 205", "205", Label = "until the time of the first is over")]
    public void Only_double(string steps, string expected)
    {
        new DoubleClickHandler(_map).DoubleClick += at => _heard.Add($"{at.X}");

        Assert.Equal(expected, Play(steps));
    }

    [Fact]
    public void A_pinch_is_no_double_tap()
    {
        new DoubleClickHandler(_map).DoubleClick += _ => _heard.Add("double");
        // The touches are one unit and one frame apart, close enough for a double tap in place and
        // time; what has to prevent it is that they are two fingers.
        foreach (var finger in new[] { 1, 2 })
        {
            _player.Input.State.Touch(finger, FingerPhase.Began, new Vector2(100 + finger, 300));
            _player.Frame();
        }

        Assert.Empty(_heard);
    }

    [Fact]
    public void A_ray_tells_all_that_it_meets_and_once_that_they_are_gone()
    {
        _map.Add([new Button().Sized(40, 40), new Button().Sized(40, 40)]);
        _player.Frame();
        var ray = new EventSystemRayCaster<Button>(_player.Interface, _test.Host, new Vector2(640, 360), rayFrequency: 0.5f);
        ray.IndicatorsDetected += (found, _) => _heard.Add($"{found.Count}");
        ray.IndicatorsLost += () => _heard.Add("lost");

        ray.Enable();
        // At one cast per 0.5 seconds, 0.7 seconds hold two casts, and each reports both buttons:
        // "2 2".
        _test.Run(0.7);
        ray.SetRayPosition(Vector2.One);
        // Time for several casts that meet nothing, of which one alone may report the loss.
        _test.Run(2);
        ray.Disable();
        // Back over the buttons, so that silence now proves that the disabled ray has stopped
        // casting.
        ray.SetRayPosition(new Vector2(640, 360));
        _test.Run(2);

        Assert.Equal("2 2 lost", string.Join(' ', _heard));
    }

    /// <param name="steps">Places of presses, with the seconds between them.</param>
    private string Play(string steps)
    {
        // Even positions are places, odd ones are seconds to wait. The invariant culture keeps
        // "0.5" readable on machines that write decimals with a comma.
        foreach (var (i, step) in steps.Split(' ').Select(text => float.Parse(text, CultureInfo.InvariantCulture)).Index())
        {
            if (i % 2 == 1)
            {
                _test.Run(step);
                continue;
            }

            _player.Move(step, 300);
            _player.Press(true);
            _player.Press(false);
        }

        // Lets a click that is still held back come out before the list is read.
        _test.Run(1);
        return string.Join(", ", _heard);
    }
}
