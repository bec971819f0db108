/*
 * One byte for an outcome, where the default value is Success.
 */
namespace Korvane.Game.Core.Admin;

public enum EAdminCommandResult : byte
{
    Success = 0,
    Failure = 1,
    TargetOffline = 2,
}
