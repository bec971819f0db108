using Quillon;
using Quillon.Logging;

namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>Keeps errors and where they came from in "exceptions.log" among the host's data.</summary>
public sealed class ExceptionLogger : IDisposable
{
    private const int MaxLines = 50_000;
    private const int MaxFiles = 3;

    private readonly Logger _log;
    private readonly RotatingLogFile _file;

    public ExceptionLogger(Host host)
    {
        _log = host.Log;
        _file = new RotatingLogFile(host.Options.DataFolder, "exceptions", MaxLines, MaxFiles);
        _log.Written += Write;
        TaskScheduler.UnobservedTaskException += WriteUnobserved;
    }

    public void Dispose()
    {
        TaskScheduler.UnobservedTaskException -= WriteUnobserved;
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

    private void WriteUnobserved(object? sender, UnobservedTaskExceptionEventArgs e) => WriteLine(e.Exception.ToString());

    private void WriteLine(string text) => _file.WriteLine($"[{DateTime.Now:HH:mm:ss}] {text}");
}
