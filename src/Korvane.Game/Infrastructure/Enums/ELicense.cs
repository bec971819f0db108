/*
 * Lists the kinds of licence as single bytes, with 0 for none.
 */
namespace Korvane.Game.Infrastructure.Enums;

public enum ELicense : byte
{
    None = 0,
    DriverA = 1,
    DriverB = 2,
    DriverD = 3,
    DriverPlane = 4,
    Gun = 5,
    Business = 6,
    Lawyer = 7,
    ArmyTicket = 8,
    Fishing = 9,
}
