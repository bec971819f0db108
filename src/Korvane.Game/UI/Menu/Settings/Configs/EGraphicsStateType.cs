/*
 * Numbers the graphics presets; 0 to 3 are also indexes into the presets of
 * GraphicsSettingsService.
 */
namespace Korvane.Game.UI.Menu.Settings.Configs;

public enum EGraphicsStateType
{
    Low = 0,
    Medium = 1,
    High = 2,
    Ultra = 3,
    Custom = 4,
}
