/*
 * Copies the host's log entries to a file from construction until Dispose. The private Write picks
 * the level and passes the text to the public one, which others may also call directly. Errors
 * land both here and in ExceptionLogger's file.
 */
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Quillon.Logging;

namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>Keeps what a host said in "debug.log" among its data, a line for each entry.</summary>
public sealed class LogFileWriter : IDisposable
{
    private const int MaxLines = 50_000;
    private const int MaxFiles = 3;

    private readonly Logger _log;
    private readonly Clock _clock;
    private readonly RotatingLogFile _file;

    public LogFileWriter(Host host)
    {
        (_log, _clock) = (host.Log, host.Time);
        _file = new RotatingLogFile(LogFolder.Resolve(host), "debug", MaxLines, MaxFiles);
        _log.Written += Write;
    }

    public void Dispose()
    {
        _log.Written -= Write;
        _file.Dispose();
    }

    /// <summary>
    /// A warning looks like "[WARNING][14:05:09] text". Only the first line of a longer message
    /// gets this prefix.
    /// </summary>
    public void Write(ENotificationType level, string message) =>
        _file.WriteLine($"[{level.ToString().ToUpperInvariant()}][{_clock.UtcNow.ToLocalTime():HH:mm:ss}] {message}");

    private void Write(LogEntry entry)
    {
        // Null means that the entry is skipped, as for any level not named here.
        ENotificationType? level = entry.Level switch
        {
            LogLevel.Message => ENotificationType.Log,
            LogLevel.Warning => ENotificationType.Warning,
            LogLevel.Error => ENotificationType.Error,
            _ => null, // the exceptions have a file of their own
        };
        if (level is { } known)
            Write(known, entry.Text);
    }
}
