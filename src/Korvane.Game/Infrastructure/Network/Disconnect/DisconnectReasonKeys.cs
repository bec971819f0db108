/*
 * Turns a disconnect reason into the key of the text that explains it. Resolve is a plain switch
 * over the constants, so a new reason needs both a constant and an arm of the switch; without the
 * arm it silently gets the text for Unknown.
 */
namespace Korvane.Game.Infrastructure.Network.Disconnect;

/// <summary>The text that tells a player why a connection ended.</summary>
public static class DisconnectReasonKeys
{
    /// <summary>
    /// Also the answer for any reason that has no arm in Resolve.
    /// </summary>
    public const string Unknown = "_disconnectUnknown";
    public const string ConnectionLost = "_disconnectConnectionLost";
    public const string SpawnTimeout = "_disconnectSpawnTimeout";
    public const string ServerFull = "_disconnectServerFull";
    public const string AuthFailed = "_disconnectAuthFailed";
    public const string AlreadyOnline = "_disconnectAlreadyOnline";
    public const string Kicked = "_disconnectKicked";
    public const string ServerRestarting = "_disconnectServerRestarting";
    public const string SkinNotCreated = "_disconnectSkinNotCreated";
    public const string Banned = "_disconnectBanned";
    public const string ServerStarting = "_disconnectServerStarting";
    public const string DataLoadFailed = "_disconnectDataLoadFailed";
    public const string VersionMismatch = "_disconnectVersionMismatch";
    public const string WrongServer = "_disconnectWrongServer";
    public const string Afk = "_disconnectAfk";

    /// <summary>
    /// UserRequested has no arm and gives the key for Unknown, so a caller that wants to show
    /// nothing for it must check before calling. The reason also arrives in a network message, and
    /// a number without a member, such as 200, ends in the last arm too instead of throwing.
    /// </summary>
    public static string Resolve(EDisconnectReason reason) => reason switch
    {
        EDisconnectReason.ConnectionLost => ConnectionLost,
        EDisconnectReason.SpawnTimeout => SpawnTimeout,
        EDisconnectReason.ServerFull => ServerFull,
        EDisconnectReason.AuthFailed => AuthFailed,
        EDisconnectReason.AlreadyOnline => AlreadyOnline,
        EDisconnectReason.Kicked => Kicked,
        EDisconnectReason.ServerRestarting => ServerRestarting,
        EDisconnectReason.SkinNotCreated => SkinNotCreated,
        EDisconnectReason.Banned => Banned,
        EDisconnectReason.ServerStarting => ServerStarting,
        EDisconnectReason.DataLoadFailed => DataLoadFailed,
        EDisconnectReason.VersionMismatch => VersionMismatch,
        EDisconnectReason.WrongServer => WrongServer,
        EDisconnectReason.Afk => Afk,
        _ => Unknown,
    };
}
