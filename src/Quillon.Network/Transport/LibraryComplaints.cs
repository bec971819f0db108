using LiteNetLib;

namespace Quillon.Network;

/// <summary>
/// The library would print a line for each stray datagram, on the thread that receives, so anybody could slow a game down
/// with rubbish. Now and then one goes into the log of the host whose socket it was.
/// </summary>
internal sealed class LibraryComplaints : INetLogger
{
    private const int QuietMilliseconds = 30_000;

    [ThreadStatic] private static long _quietUntil;

    public void WriteNet(NetLogLevel level, string text, params object[] arguments)
    {
        if (level is not (NetLogLevel.Warning or NetLogLevel.Error) || Environment.TickCount64 < _quietUntil)
            return;

        _quietUntil = Environment.TickCount64 + QuietMilliseconds;
        Log.Warning($"The transport drops what it can't use: {(arguments.Length == 0 ? text : string.Format(null, text, arguments))}");
    }
}
