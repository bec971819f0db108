/*
 * Keeps one selected colour in step with a hue slider, a shade square and a code field. Each input
 * ends in Select, which clamps the colour to Limits, shows it and raises Changed. The hue is held
 * apart in SelectedHue, because a grey colour can't carry it. Slider and square are moved by code
 * only in ShowControls, after Initialize or a typed code. Initialize brings the limits and the
 * starting colour, so it belongs before the player's first input.
 */
using Korvane.Game.Infrastructure.Utils;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.ColorPicker;

/// <summary>A colour by its hue and a square of its shades, or by its code.</summary>
public sealed class ColorPickerView : BaseView
{
    private const float PanelWidth = 300;

    private readonly Panel _defaultColorImage = Swatch(new Corners(10, 0, 10, 0));
    private readonly Panel _selectedColorImage = Swatch(new Corners(0, 10, 0, 10));
    private readonly HueSlider _hueSlider = new();
    private readonly PointerTouchView _pointerTouch = new PointerTouchView().Sized(height: 190);
    private readonly TextInput _hexInputField = new("_colorCode") { Height = 40, SelectsAllOnFocus = true };

    public ColorPickerView()
    {
        FreesCursor = true;
        Data = new() { HiddenOffset = new Vector2(PanelWidth / 2, 0), HiddenScale = 1 };
        Content = new Column(gap: 14, padding: 22)
        {
            new Label("_colorTitle", TextRole.Title),
            _pointerTouch,
            _hueSlider,
            new Row(gap: 12)
            {
                new Row { _defaultColorImage.Growing(), _selectedColorImage.Growing() }.Growing(),
                _hexInputField.Sized(120, 40),
            },
            new Row(gap: 10)
            {
                new Button("_colorCancel", () => ExitClicked?.Invoke()) { Shortcut = "escape" }.Growing(),
                new Button("_colorApply", () => ApplyClicked?.Invoke(SelectedColor), tone: Tone.Accent) { Shortcut = "enter" }.Growing(),
            },
        }.Painted(Surfaces.Glass).Sized(PanelWidth).At(Place.Right(Pieces.Edge));
        Add(Content);

        _hueSlider.Changed += OnHueChanged;
        _pointerTouch.PointerMoved += OnPointerMoved;
        _hexInputField.Ended += OnCodeEntered;
    }

    public event Action<Color>? Changed;
    public event Action<Color>? ApplyClicked;
    public event Action? ExitClicked;

    public ColorLimits Limits { get; private set; } = ColorLimits.Default;
    public float SelectedHue { get; private set; }
    public Color SelectedColor { get; private set; }

    public void Initialize(Color defaultColor, ColorLimits limits)
    {
        // First, because Select and ShowControls both work with these limits.
        Limits = limits;
        var start = limits.Clamp(defaultColor);
        Paint(_defaultColorImage, start);
        // Raises Changed too, so whoever listens already hears of the starting colour.
        Select(start);
        ShowControls();
    }

    private void Select(Color color)
    {
        SelectedColor = Limits.Clamp(color);
        Paint(_selectedColorImage, SelectedColor);
        _hexInputField.Text = SelectedColor.ToHex();
        Changed?.Invoke(SelectedColor);
    }

    /// <summary>Slider and square as the selected colour wants them. A grey has no hue of its own and keeps the last one.</summary>
    private void ShowControls()
    {
        var (hue, saturation, value) = SelectedColor.ToHsv();
        SelectedHue = saturation > 0 ? hue : SelectedHue;
        _hueSlider.SetSilently(SelectedHue);
        // Turns the shade into a point from 0 to 1, the reverse of At: with saturation limits 0 to
        // 0.8, a saturation of 0.4 lands at x = 0.5. The two limits of a pair must differ, or this
        // divides by zero.
        _pointerTouch.SetPointerNormalizedPosition(new Vector2(
            (saturation - Limits.MinSaturation) / (Limits.MaxSaturation - Limits.MinSaturation),
            (value - Limits.MinValue) / (Limits.MaxValue - Limits.MinValue)));
        PaintSquare();
    }

    private void PaintSquare() => _pointerTouch.Fill = new Fill(At(0, 0), At(1, 0), At(0, 1), At(1, 1));

    private Color At(float x, float y) => Color.FromHsv(SelectedHue,
        float.Lerp(Limits.MinSaturation, Limits.MaxSaturation, x), float.Lerp(Limits.MinValue, Limits.MaxValue, y));

    /// <summary>
    /// The marker stands where the pointer put it, so only the colour follows and the controls stay
    /// as they are.
    /// </summary>
    private void OnPointerMoved(Vector2 point) => Select(At(point.X, point.Y));

    private void OnHueChanged(float hue)
    {
        // Kept apart from the colour: at saturation 0 that comes out grey, and the hue couldn't be
        // read back for the square.
        SelectedHue = hue;
        var (_, saturation, value) = SelectedColor.ToHsv();
        Select(Color.FromHsv(hue, saturation, value));
        PaintSquare();
    }

    private void OnCodeEntered(string text)
    {
        // Unreadable text changes nothing, and neither does the code already shown: it is rounded,
        // so taking it over could shift the colour slightly.
        if (!FormatUtils.TryParseColor(text.Trim(), out var color) || color == SelectedColor || color.ToHex() == SelectedColor.ToHex())
            return;

        Select(color);
        ShowControls();
    }

    private static Panel Swatch(Corners corners) => new Panel().Painted(new Surface { Corners = corners }).Sized(height: 40);

    /// <summary>
    /// Needs a swatch that already has a surface, which Swatch gives it; the copy keeps its
    /// corners.
    /// </summary>
    private static void Paint(Panel swatch, Color color) => swatch.Surface = swatch.Surface! with { Fill = color };
}
