/*
 * Serves as the base of pages made of sliders: a derived page adds each one with AddSlider, which
 * files it under its item and forwards its changes through ValueChanged. Load then fills those
 * added so far.
 */
using Quillon.Interface;

namespace Korvane.Game.UI.Menu.Settings.Views;

/// <summary>A page of settings with one slider for each item.</summary>
public abstract class SliderPage<TItem>(float gap = 16) : Column(gap: gap) where TItem : struct, Enum
{
    private readonly Dictionary<TItem, SwitchStateSlider> _sliders = [];

    public event Action<TItem, float>? ValueChanged;

    public void Load(Func<TItem, float> getValue)
    {
        foreach (var (item, slider) in _sliders)
            slider.Load(getValue(item));
    }

    protected void AddSlider(TItem item, SwitchStateSlider slider, SettingLine line)
    {
        // Throws if the item already has a slider, before anything is subscribed or shown.
        _sliders.Add(item, slider);
        slider.ValueChanged += value => ValueChanged?.Invoke(item, value);
        line.Add(slider);
        Add(line);
    }
}
