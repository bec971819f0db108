/*
 * Gives each toggle of the other settings its first value.
 */
using Korvane.Game.UI.Menu.Settings.Views.Other;

namespace Korvane.Game.UI.Menu.Settings.Configs;

/// <summary>What holds until the player wants it otherwise.</summary>
public sealed record OtherSettingsServiceConfig
{
    /// <summary>
    /// Built from the enum itself, so a new toggle gets an entry without a change here and begins
    /// switched off unless it is named below.
    /// </summary>
    public IReadOnlyDictionary<EOtherSettingsToggleType, bool> Toggles { get; init; } = Enum.GetValues<EOtherSettingsToggleType>()
        .ToDictionary(static toggle => toggle, static toggle => toggle is EOtherSettingsToggleType.QuestOverlay
            or EOtherSettingsToggleType.UseVehicleReflective or EOtherSettingsToggleType.Shadows);
}
