/*
 * Lists why a connection can end. DisconnectReasonMessage carries the value from server to client,
 * so both sides must agree on the numbers.
 */
namespace Korvane.Game.Infrastructure.Network.Disconnect;

public enum EDisconnectReason : byte
{
    /// <summary>
    /// DisconnectReasonHolder returns to this once a reason is consumed.
    /// </summary>
    Unknown = 0,
    ConnectionLost = 1,
    SpawnTimeout = 2,
    ServerFull = 3,
    AuthFailed = 4,
    AlreadyOnline = 5,
    Kicked = 6,

    /// <summary>The player chose to leave, so nothing is shown.</summary>
    UserRequested = 7,

    ServerRestarting = 8,
    SkinNotCreated = 9,
    Banned = 10,
    ServerStarting = 11,
    DataLoadFailed = 12,
    VersionMismatch = 13,
    WrongServer = 14,
    Afk = 15,
}
