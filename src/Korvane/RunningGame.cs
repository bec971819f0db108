using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;
using Quillon;

namespace Korvane;

/// <summary>
/// The system starts the program anew for every link. Then the link goes to the game that already runs with the same data,
/// and no second world writes over the first one's file.
/// </summary>
internal sealed class RunningGame(HostOptions settings)
{
    private const int AnswerMilliseconds = 20;
    private const int LongestLink = 4096;

    private readonly string _pipe = "korvane-" + Convert.ToHexStringLower(
        SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(settings.DataFolder))), 0, 8);

    /// <summary>False when this game is the first.</summary>
    public bool TryHandOver(string? link)
    {
        try
        {
            using var line = new NamedPipeClientStream(".", _pipe, PipeDirection.Out, PipeOptions.CurrentUserOnly);
            line.Connect(link is null ? 0 : AnswerMilliseconds);
            line.Write(Encoding.UTF8.GetBytes(link ?? ""));
            return true;
        }
        catch (Exception e) when (e is TimeoutException or IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>For as long as the host runs.</summary>
    public async Task ListenAsync(Host host)
    {
        try
        {
            await using var line = new NamedPipeServerStream(
                _pipe, PipeDirection.In, 1, PipeTransmissionMode.Byte, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
            for (var bytes = new byte[LongestLink]; ; line.Disconnect())
            {
                await line.WaitForConnectionAsync();
                var length = await line.ReadAtLeastAsync(bytes, bytes.Length, throwOnEndOfStream: false);
                if (length > 0)
                    host.App.ReportLink(Encoding.UTF8.GetString(bytes, 0, length));
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning("Links will not reach this game while it runs", e);
        }
    }
}
