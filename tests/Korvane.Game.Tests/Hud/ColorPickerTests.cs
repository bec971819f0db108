/*
 * Checks the colour picker from the call that starts it to the colour it hands back. The service
 * opens the view, a test drags in the square, types a code or cancels, and the two callbacks write
 * "changed" or "took" with a colour into one list. Start waits for the animated window to open
 * before anything can be clicked.
 */
using Korvane.Game.Tests.Views;
using Korvane.Game.UI.ColorPicker;
using Quillon;
using Quillon.Interface;

namespace Korvane.Game.Tests.Hud;

public sealed class ColorPickerTests : IDisposable
{
    private readonly TestScreens _screens = new(new() { [typeof(ColorPickerViewProvider)] = new() { IsAnimated = true } });
    private readonly ColorPickerService _picker;
    private readonly List<string> _heard = [];

    public ColorPickerTests()
    {
        _picker = new ColorPickerService(_screens.Views);
        _picker.OnScopeStart();
    }

    private ColorPickerView View => _screens.Get<ColorPickerViewProvider>().View!;

    public void Dispose() => _screens.Dispose();

    /// <summary>
    /// The corners show the limits: 14 is 20 of 255, the darkest, and CC is 204, a brightness of
    /// 0.8. In CC2929 the low channels are 41, a fifth of 204, so saturation also ends at 0.8.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "141414", Label = "the darkest grey")]
    [InlineData(0, 1, "CCCCCC", Label = "never quite white")]
    [InlineData(1, 1, "CC2929", Label = "never neon")]
    public void The_square_offers_shades_within_the_limits(float x, float y, string expected)
    {
        Start("FF0000");
        var square = View.Object.FindInChildren<PointerTouchView>()!;
        var area = square.Rect.Local;
        var corner = square.Rect.ToWorld(area.Min + area.Size * new System.Numerics.Vector2(x, y));
        // The press begins in the middle and ends at the corner, so the drag and not the first
        // touch sets the colour.
        Move(square.Rect.ToWorld(area.Center));
        _screens.Press(true);
        Move(corner);
        _screens.Press(false);
        _screens.Click("_colorApply");
        // Each step of the drag may report a change, so repeated words are dropped before
        // comparing.
        Assert.Equal(["changed", $"took {expected}"], [.. _heard.Distinct().Where(word => !word.StartsWith("preview"))]);
    }

    /// <summary>
    /// The # may be left out and three digits are enough: 00f is pure blue, which the limits turn
    /// into 2929CC.
    /// </summary>
    [Theory]
    [InlineData("#ff0000", "CC2929")]
    [InlineData("00f", "2929CC")]
    [InlineData("soup", "B4573D", Label = "what is no colour changes nothing")]
    public void A_code_can_be_typed(string code, string expected)
    {
        Start("B4573D");
        var field = View.Object.FindInChildren<TextInput>()!;
        _screens.Click(field);
        field.Text = "";
        _screens.Type(code);
        _screens.Key("enter");
        _screens.Click("_colorApply");
        Assert.Equal($"took {expected}", _heard[^1]);
    }

    [Fact]
    public void Every_pick_ends_with_one_answer()
    {
        Start("FFFFFF");
        _screens.Click("_colorCancel");
        Assert.Equal("took FFFFFF", _heard[^1]); // exactly what it began with, although nobody may choose white

        Start("111111");
        // No frame runs after this call. The second pick answers the first at once, with the
        // colour that one began with.
        Start("222222", isSecond: true);
        Assert.Equal("took 111111", _heard[^1]);
        _picker.Stop();
        // The two are FFFFFF and 111111. Stop closes the window without an answer for 222222.
        Assert.Equal(2, _heard.Count(word => word.StartsWith("took")));
        _screens.Frame(1);
        Assert.Null(_screens.Get<ColorPickerViewProvider>().View);
    }

    private void Start(string color, bool isSecond = false)
    {
        _picker.Start(Color.FromHex(color), taken => _heard.Add($"took {taken.ToHex()}"), _ => _heard.Add("changed"));
        for (var i = 0; i < 40 && !isSecond; i++)
            _screens.Frame();
    }

    private void Move(System.Numerics.Vector2 to) => _screens.Move(to.X, to.Y);
}
