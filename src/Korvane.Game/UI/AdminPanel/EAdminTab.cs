/*
 * Gives the tabs of the admin panel fixed numbers, stored as bytes.
 */
namespace Korvane.Game.UI.AdminPanel;

public enum EAdminTab : byte
{
    Console = 0,
    Chat = 1,
    Player = 2,
    Report = 3,
    Teleport = 4,
    Vehicle = 5,
    Management = 6,
    Logs = 7,
    Admin = 8,
    Test = 9,
    Code = 10,
}
