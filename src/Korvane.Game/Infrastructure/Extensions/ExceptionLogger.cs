/*
 * Collects errors from three sources: the host's log, tasks whose exceptions nobody looked at, and
 * exceptions that nothing caught. All end in WriteLine, which puts the local time before the text.
 * The constructor subscribes and Dispose must be called, since two of the events belong to the
 * process and would keep this object alive.
 */
using Korvane.Game.Infrastructure.Diagnostics;
using Quillon.Logging;

namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>Keeps errors and where they came from in "exceptions.log" among the host's data.</summary>
public sealed class ExceptionLogger : IDisposable
{
    private const int MaxLines = 50_000;
    /// <summary>
    /// Counts the current file too: exceptions.log, exceptions.1.log and exceptions.2.log.
    /// </summary>
    private const int MaxFiles = 3;

    private readonly Logger _log;
    private readonly Clock _clock;
    private readonly RotatingLogFile _file;

    public ExceptionLogger(Host host)
    {
        (_log, _clock) = (host.Log, host.Time);
        // Made before subscribing, because a handler may run at once and needs it. Dispose goes
        // the other way round.
        _file = new RotatingLogFile(LogFolder.Resolve(host), "exceptions", MaxLines, MaxFiles);
        _log.Written += Write;
        TaskScheduler.UnobservedTaskException += WriteUnobserved;
        AppDomain.CurrentDomain.UnhandledException += WriteCrash;
    }

    public void Dispose()
    {
        TaskScheduler.UnobservedTaskException -= WriteUnobserved;
        AppDomain.CurrentDomain.UnhandledException -= WriteCrash;
        _log.Written -= Write;
        _file.Dispose();
    }

    private void Write(LogEntry entry)
    {
        if (entry.Level is not (LogLevel.Error or LogLevel.Exception))
            return;

        WriteLine(entry.Text);
        WriteLine(entry.Stack);
    }

    /// <summary>
    /// Comes late, when the garbage collector finds the failed task, and on another thread than the
    /// game's.
    /// </summary>
    private void WriteUnobserved(object? sender, UnobservedTaskExceptionEventArgs e) => WriteLine(e.Exception.ToString());

    /// <summary>Reports go nowhere but here; it is for the player to pass one on.</summary>
    private void WriteCrash(object sender, UnhandledExceptionEventArgs e) =>
        WriteLine($"Crash ({new CrashReportOptionsConfig()}): {e.ExceptionObject}");

    private void WriteLine(string text) => _file.WriteLine($"[{_clock.UtcNow.ToLocalTime():HH:mm:ss}] {text}");
}
