namespace Korvane.Game.UI.Menu.Settings.Views.Other;

/// <summary>What the player wishes and no other page of the settings has.</summary>
public interface IOtherSettingsService
{
    event Action<int>? LocalizationChanged;
    event Action<bool>? QuestOverlayChanged;
    event Action<bool>? ChatMessageTimeSettingChanged;
    event Action<bool>? UseVehicleReflectiveChanged;
    event Action<bool>? UseShortWorldDistanceChanged;
    event Action<bool>? ShadowsEnabledChanged;

    void SetQuestOverlay(bool isShown);
    void SetMarkersOrder(bool isOrder);
    void ChangeLocalization(int changeIndex);

    /// <summary>Shows the frame counter, whatever scene is on.</summary>
    void SetFPSCheck(bool isCheck);

    /// <summary>Whether lines of the chat begin with their time.</summary>
    void SetChatMessageTime(bool isSet);

    /// <summary>The player's own vehicle shines.</summary>
    void SetUseVehicleReflective(bool isActive);

    /// <summary>Counts from the next time that the player enters the city.</summary>
    void SetUseShortWorldDistance(bool isActive);

    void SetShadowsEnabled(bool isEnabled);

    /// <summary>Shadows come with each preset and go only by their own switch. A higher one shows more of the city, too.</summary>
    /// <param name="isRaised">Somebody has chosen a higher one than before.</param>
    void ApplyGraphicsPreset(bool isRaised);

    bool GetValue(EOtherSettingsToggleType toggle);
    int GetValue(EOtherSettingsDropdownType dropdown);
}
