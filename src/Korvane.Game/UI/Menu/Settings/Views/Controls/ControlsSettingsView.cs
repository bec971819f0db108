/*
 * Fills the controls page with one slider per axis, labelled by the axis name as in
 * _optionSensitivityX, and limited by the service's own maximum.
 */
namespace Korvane.Game.UI.Menu.Settings.Views.Controls;

public sealed class ControlsSettingsView : SliderPage<EControlsSliderType>
{
    public ControlsSettingsView()
    {
        foreach (var axis in Enum.GetValues<EControlsSliderType>())
            AddSlider(axis, new SwitchStateSlider(0.1f, ControlsSettingsService.MaxSensitivity), new SettingLine($"_option{axis}"));
    }
}
