namespace Korvane.Game.UI.Menu.Settings.Views.Other;

/// <summary>Saved under these names.</summary>
public enum EOtherSettingsToggleType
{
    /// <summary>What there is to do stands at the edge of the picture.</summary>
    QuestOverlay = 0,

    CheckFPS = 1,

    /// <summary>The phone lists the nearest places first.</summary>
    MarkersOrder = 2,

    ChatMessageTime = 3,
    UseVehicleReflective = 4,
    UseShortWorldDistance = 5,
    Shadows = 6,
}

public enum EOtherSettingsDropdownType
{
    /// <summary>The place of the language in the list of all.</summary>
    Localization = 0,
}
