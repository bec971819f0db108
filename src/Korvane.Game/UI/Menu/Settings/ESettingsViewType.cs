namespace Korvane.Game.UI.Menu.Settings;

/// <summary>The pages of the settings.</summary>
public enum ESettingsViewType
{
    Main = 0,
    Graphics = 1,
    Control = 2,
    Transport = 3,
    Other = 4,
    Sounds = 5,
}
