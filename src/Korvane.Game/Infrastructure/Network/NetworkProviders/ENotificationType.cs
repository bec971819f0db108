/*
 * Names the kinds of notification, each with a fixed byte value.
 */
namespace Korvane.Game.Infrastructure.Network.NetworkProviders;

public enum ENotificationType : byte
{
    Success = 0,
    Log = 1,
    Warning = 2,
    Error = 3,
    PhoneMessage = 4,
}
