/*
 * Tells the main page from the two news pages, with Main as the default value.
 */
namespace Korvane.Game.UI.MainMenu.View.Lobby;

public enum ELobbyPage
{
    Main = 0,
    AllNews = 1,
    FullNews = 2,
}
