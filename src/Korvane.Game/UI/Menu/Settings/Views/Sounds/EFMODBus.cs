namespace Korvane.Game.UI.Menu.Settings.Views.Sounds;

/// <summary>The groups of sounds whose volume a player sets.</summary>
public enum EFMODBus
{
    Master = 0,
    SFX = 1,
    LobbyMusic = 2,
    Radio = 3,
    Car = 4,
    UI = 5,
    Weapon = 6,
    Voice = 7,
    EnvironmentSounds = 8,
}
