namespace Korvane.Game.UI.Menu.Settings.Views.Other;

/// <summary>Saved under these names.</summary>
public enum EOtherSettingsToggleType
{
    QuestOverlay = 0,
    CheckFPS = 1,
    MarkersOrder = 2,
    ChatMessageTime = 3,
    UseVehicleReflective = 4,
    UseShortWorldDistance = 5,
    Shadows = 6,
}
