/*
 * Names the settings of the main page; EFpsLimitType numbers its frame limits in the order of
 * their buttons.
 */
namespace Korvane.Game.UI.Menu.Settings.Views.Main;

public enum EMainSettingsButtonType
{
    None = 0,
    CameraPosition = 1,
    FPSLimit = 2,
}

public enum EMainSettingsSliderType
{
    None = 0,
    CameraView = 1,
    FOV = 2,
}

public enum EMainSettingsToggleType
{
    InvertInput = 0,
}

public enum EFpsLimitType
{
    Thirty = 0,
    Forty = 1,
    Sixty = 2,
    Unlimited = 3,
}
