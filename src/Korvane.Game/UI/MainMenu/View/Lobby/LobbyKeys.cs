namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Texts that the lobby fills with numbers and dates, or chooses between.</summary>
public static class LobbyKeys
{
    public const string ServerLoadFree = "_serverLoadFree";
    public const string ServerLoadMedium = "_serverLoadMedium";
    public const string ServerLoadHigh = "_serverLoadHigh";

    /// <summary>With date and time.</summary>
    public const string CharacterLastLogin = "_characterLastLogin";

    public const string CharacterNeverLogged = "_characterNeverLogged";
    public const string PingMilliseconds = "_pingMilliseconds";
}
