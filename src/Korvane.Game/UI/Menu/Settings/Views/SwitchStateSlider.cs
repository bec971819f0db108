using Quillon.Interface;

namespace Korvane.Game.UI.Menu.Settings.Views;

/// <summary>A slider that tells its value in per cent.</summary>
public sealed class SwitchStateSlider : Row
{
    private readonly Slider _slider;
    private readonly Label _progress = new(role: TextRole.Strong) { Width = 52, TextAlign = 1 };

    public SwitchStateSlider(float min, float max) : base(gap: 12)
    {
        _slider = new Slider(min, max) { Width = 220 };
        _slider.Changed += value =>
        {
            ShowText();
            ValueChanged?.Invoke(value);
        };
        Add(_slider);
        Add(_progress);
    }

    public event Action<float>? ValueChanged;

    /// <summary>Tells nobody.</summary>
    public void Load(float value)
    {
        _slider.SetSilently(value);
        ShowText();
    }

    private void ShowText() => _progress.Text = $"{_slider.Value * 100:0}%";
}
