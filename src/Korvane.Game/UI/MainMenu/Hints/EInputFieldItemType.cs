namespace Korvane.Game.UI.MainMenu.Hints;

/// <summary>What a field asks for, and so which rules hold for it.</summary>
public enum EInputFieldItemType
{
    Default = 0,
    Login = 1,
    Mail = 2,
    Password = 3,
    ConfirmPassword = 4,
    CharacterName = 5,
    CharacterSurname = 6,
}
