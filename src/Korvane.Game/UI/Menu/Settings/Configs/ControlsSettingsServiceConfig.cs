/*
 * Holds the sensitivity of each axis until the player sets one.
 */
using Korvane.Game.UI.Menu.Settings.Views.Controls;

namespace Korvane.Game.UI.Menu.Settings.Configs;

public sealed record ControlsSettingsServiceConfig
{
    /// <summary>
    /// ControlsSettingsService indexes this directly and announces its keys, so each slider type
    /// needs an entry.
    /// </summary>
    public Dictionary<EControlsSliderType, int> DefaultValues { get; init; } = new()
    {
        [EControlsSliderType.SensitivityX] = 1,
        [EControlsSliderType.SensitivityY] = 1,
    };
}
