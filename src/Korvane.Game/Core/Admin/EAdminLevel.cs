/*
 * Staff levels in one byte, rising from None, the default value.
 */
namespace Korvane.Game.Core.Admin;

public enum EAdminLevel : byte
{
    None = 0,
    Helper = 1,
    JuniorModerator = 2,
    Moderator = 3,
    SeniorModerator = 4,
    JuniorAdmin = 5,
    Admin = 6,
    SeniorAdmin = 7,
    HeadAdmin = 8,
}
