/*
 * Fixes the numbers for punishment kinds, which start at 1, and punishment states, which start at
 * 0.
 */
namespace Korvane.Game.API.Request.Data;

public enum EPunishmentApiType
{
    Ban = 1,
    Mute = 2,
    Warn = 3,
    VehicleBan = 4,
    WeaponBan = 5,
}

public enum EPunishmentApiStatus
{
    Inactive = 0,
    Active = 1,
}
