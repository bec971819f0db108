/*
 * Numbers the states of the menu, Welcome being the default value.
 */
namespace Korvane.Game.UI.MainMenu;

public enum EMenuViewState
{
    Welcome = 0,
    Authorization = 1,
    Lobby = 2,
}
