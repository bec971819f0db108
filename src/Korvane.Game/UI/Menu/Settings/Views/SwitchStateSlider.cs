/*
 * Pairs a slider with a label that follows it, telling listeners the raw value while the label
 * shows it multiplied by the factor.
 */
using Quillon.Interface;

namespace Korvane.Game.UI.Menu.Settings.Views;

/// <summary>A slider that tells its value.</summary>
public sealed class SwitchStateSlider : Row
{
    private readonly Slider _slider;
    private readonly float _factor;
    private readonly string _key;
    private readonly Label _progress = new(role: TextRole.Strong) { Width = 52, TextAlign = 1 };

    /// <param name="key">Of a text with a place for the number.</param>
    public SwitchStateSlider(float min, float max, float factor = 100, string key = "_percentFormatted") : base(gap: 12)
    {
        (_factor, _key) = (factor, key);
        _slider = new Slider(min, max) { Width = 220 };
        _slider.Changed += value =>
        {
            ShowText();
            ValueChanged?.Invoke(value);
        };
        _slider.Grabbed += () => PointerDown?.Invoke(true);
        _slider.Released += () => PointerDown?.Invoke(false);
        Add(_slider);
        Add(_progress);
    }

    public event Action<float>? ValueChanged;
    public event Action<bool>? PointerDown;

    /// <summary>Tells nobody.</summary>
    public void Load(float value)
    {
        // This doesn't raise Changed, so the text has to be refreshed here as well.
        _slider.SetSilently(value);
        ShowText();
    }

    /// <summary>
    /// With the factor 100, a value of 0.357 is written as 36, because the format rounds to whole
    /// numbers.
    /// </summary>
    private void ShowText() => _progress.SetKey(_key, $"{_slider.Value * _factor:0}");
}
