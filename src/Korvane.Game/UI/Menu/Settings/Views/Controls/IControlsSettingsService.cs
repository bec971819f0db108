namespace Korvane.Game.UI.Menu.Settings.Views.Controls;

public enum EControlsSliderType
{
    SensitivityX = 0,
    SensitivityY = 1,
}

/// <summary>How fast the player likes to look around.</summary>
public interface IControlsSettingsService
{
    /// <summary>1 is the usual speed.</summary>
    event Action<EControlsSliderType, float>? SensitivityChanged;

    void SetSensitivity(EControlsSliderType type, float value);
    float GetValue(EControlsSliderType type);

    /// <summary>Tells all values again.</summary>
    void ApplySettings();
}
