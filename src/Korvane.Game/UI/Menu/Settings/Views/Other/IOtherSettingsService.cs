using Korvane.Game.UI.Menu.Settings.Configs;

namespace Korvane.Game.UI.Menu.Settings.Views.Other;

public interface IOtherSettingsService
{
    /// <summary>Says the place of the language in the list of all.</summary>
    event Action<int>? LocalizationChanged;

    event Action<bool>? ShadowsEnabledChanged;
    bool GetValue(EOtherSettingsToggleType toggle);

    /// <summary>Shows the frame counter, whatever scene is on.</summary>
    void SetFPSCheck(bool isOn);

    /// <summary>Counts from the next time that the player enters the city.</summary>
    void SetUseShortWorldDistance(bool isOn);

    /// <summary>Whether lines of the chat begin with their time.</summary>
    event Action<bool>? ChatMessageTimeSettingChanged;
    void SetChatMessageTime(bool isOn);

    void ChangeLocalization(int index);
    void SetShadowsEnabled(bool isEnabled);

    /// <summary>The player's own vehicle shines.</summary>
    bool UseVehicleReflective { get; }

    event Action<bool>? VehicleReflectiveChanged;
    void SetVehicleReflective(bool isOn);

    /// <summary>Shadows come with the two upper presets.</summary>
    void ApplyGraphicsPreset(EGraphicsStateType state);
}
