using System.IO.Pipes;
using System.Net.Sockets;
using System.Security.Cryptography;
using System.Text;
using Korvane.Showing;
using Quillon;

namespace Korvane.Worlds;

/// <summary>
/// The system starts the program anew for every link, and players do so when they don't see its window. Then the game that
/// already runs with the same data gets the link and shows itself, and no second world writes over the first one's file.
/// </summary>
/// <param name="guests">Data folders of those who may play in other people's worlds. Links are for them first: nobody else is in one's own.</param>
internal sealed class RunningGame(HostOptions settings, params IEnumerable<string> guests) : IDisposable
{
    private const int AnswerMilliseconds = 20, BusyMilliseconds = 3000;
    private const int LongestLink = 4096;

    private readonly string _pipe = PipeOf(settings.DataFolder);
    private NamedPipeServerStream? _line; // null when this game is not the first, and where the system has no room for it

    /// <summary>False when this game is the first. From then on the others reach it, and wait until it listens.</summary>
    public bool TryHandOver(string? link)
    {
        var milliseconds = link is null ? 0 : AnswerMilliseconds;
        if (link is not null && guests.Any(guest => TrySend(PipeOf(guest), link, milliseconds)) || TrySend(_pipe, link, milliseconds))
            return true;

        try
        {
            _line = new NamedPipeServerStream(_pipe, PipeDirection.In, 1, PipeTransmissionMode.Byte,
                PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous, LongestLink, 0);
            return false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return TrySend(_pipe, link, BusyMilliseconds); // it is talking to a third one
        }
        catch (Exception e) when (HasNoPlace(e))
        {
            return false;
        }
    }

    /// <summary>From now on nobody finds this game.</summary>
    public void Dispose() => _line?.Dispose();

    /// <summary>For as long as the host runs.</summary>
    public async Task ListenAsync(Display display)
    {
        if (_line is null)
        {
            Log.Warning("Links will not reach this game while it runs");
            return;
        }

        var line = _line;
        for (var bytes = new byte[LongestLink]; ;)
        {
            try
            {
                await line.WaitForConnectionAsync();
                var length = await line.ReadAtLeastAsync(bytes, bytes.Length, throwOnEndOfStream: false);
                display.Window.Raise();
                if (length > 0)
                    display.Host.App.ReportLink(Encoding.UTF8.GetString(bytes, 0, length));
            }
            catch (ObjectDisposedException)
            {
                return;
            }
            catch (IOException e)
            {
                Log.Warning("Somebody who started the game again was not understood", e); // they were gone before we listened
            }

            line.Disconnect();
        }
    }

    private static bool TrySend(string pipe, string? link, int milliseconds)
    {
        try
        {
            using var line = new NamedPipeClientStream(".", pipe, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            line.Connect(milliseconds);
            line.Write(Encoding.UTF8.GetBytes(link ?? ""));
            return true;
        }
        catch (Exception e) when (e is TimeoutException or IOException or UnauthorizedAccessException || HasNoPlace(e))
        {
            return false;
        }
    }

    /// <summary>Unix keeps pipes in the folder for temporary files, which may be missing, closed, or have too long a name.</summary>
    private static bool HasNoPlace(Exception fault) => fault is SocketException or ArgumentException;

    /// <summary>Windows and macOS take "Games" and "games" for one folder.</summary>
    private static string PipeOf(string folder)
    {
        var path = FindReal(Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)));
        return "korvane-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(OperatingSystem.IsLinux() ? path : path.ToUpperInvariant())), 0, 8);
    }

    /// <summary>Without the links on its way.</summary>
    private static string FindReal(string folder)
    {
        if (Path.GetDirectoryName(folder) is not { } parent)
            return folder;

        var here = new DirectoryInfo(Path.Combine(FindReal(parent), Path.GetFileName(folder)));
        return here is { Exists: true, LinkTarget: not null } && here.ResolveLinkTarget(returnFinalTarget: true) is { } target
            ? FindReal(target.FullName)
            : here.FullName;
    }
}
