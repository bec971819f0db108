using Korvane.Game.Infrastructure.Extensions;
using Quillon;
using Quillon.Logging;

namespace Korvane.Running;

/// <summary>Keeps what a host says in its files, and shows what went wrong on the console.</summary>
public sealed class ProgramLog : IDisposable
{
    private readonly LogFileWriter _lines;
    private readonly ExceptionLogger _errors;

    public ProgramLog(Host host)
    {
        (_lines, _errors) = (new LogFileWriter(host), new ExceptionLogger(host));
        host.Log.Written += ShowTrouble;
    }

    public void Dispose()
    {
        _lines.Dispose();
        _errors.Dispose();
    }

    private static void ShowTrouble(LogEntry entry)
    {
        if (entry.Level >= LogLevel.Warning)
            Console.Error.WriteLine(entry);
    }
}
