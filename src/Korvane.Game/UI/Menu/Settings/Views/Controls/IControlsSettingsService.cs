namespace Korvane.Game.UI.Menu.Settings.Views.Controls;

public enum EControlsSliderType
{
    SensitivityX = 0,
    SensitivityY = 1,
}

/// <summary>How fast the player likes to look around.</summary>
public interface IControlsSettingsService
{
    /// <summary>Share of the greatest speed, 0 to 1.</summary>
    event Action<EControlsSliderType, float>? SensitivityChanged;

    /// <summary>Tells all values again.</summary>
    void ApplySettings();
}
