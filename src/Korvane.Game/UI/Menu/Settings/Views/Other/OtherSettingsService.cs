using Korvane.Game.UI.Menu.Settings.Configs;

namespace Korvane.Game.UI.Menu.Settings.Views.Other;

public sealed class OtherSettingsService : IOtherSettingsService
{
    public event Action<int>? LocalizationChanged;
    public event Action<bool>? ShadowsEnabledChanged;
    public event Action<bool>? VehicleReflectiveChanged;

    public bool UseVehicleReflective { get; private set; } = true;

    public void ChangeLocalization(int index) => LocalizationChanged?.Invoke(index);

    public void SetShadowsEnabled(bool isEnabled) => ShadowsEnabledChanged?.Invoke(isEnabled);

    public void SetVehicleReflective(bool isOn)
    {
        UseVehicleReflective = isOn;
        VehicleReflectiveChanged?.Invoke(isOn);
    }

    public void ApplyGraphicsPreset(EGraphicsStateType state) =>
        SetShadowsEnabled(state is EGraphicsStateType.High or EGraphicsStateType.Ultra);
}
