using System.Buffers;
using System.ComponentModel;
using System.Diagnostics;
using System.Threading.Channels;

namespace Quillon;

/// <summary>
/// Another program that is fed through its standard input, such as a video encoder. A worker does the writing, so that a
/// slow reader holds up no frame. What the program complains of goes into the log.
/// </summary>
public sealed class PipedProgram
{
    private readonly Channel<(byte[] Bytes, int Length, int Times)> _waiting;
    private readonly Task<bool> _feeding;

    private PipedProgram(Process process, int mostWaiting)
    {
        _waiting = Channel.CreateBounded<(byte[], int, int)>(mostWaiting);
        _feeding = Task.Run(() => FeedAsync(process));
    }

    /// <summary>Null, and an error in the log, when there is no such program.</summary>
    /// <param name="mostWaiting">So many writes are kept while the program is busy.</param>
    public static PipedProgram? Start(string path, IEnumerable<string> arguments, int mostWaiting = 60)
    {
        var process = new Process
        {
            StartInfo = new(path, arguments) { RedirectStandardInput = true, RedirectStandardError = true, CreateNoWindow = true },
        };
        var log = Logging.Logger.Current;
        process.ErrorDataReceived += (_, line) =>
        {
            if (line.Data is { Length: > 0 } text)
                log?.Message($"[{Path.GetFileName(path)}] {text}");
        };
        try
        {
            process.Start();
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException)
        {
            Log.Error($"The program '{path}' could not be started", e);
            process.Dispose();
            return null;
        }

        process.BeginErrorReadLine();
        return new(process, mostWaiting);
    }

    /// <summary>It reads no more.</summary>
    public bool HasEnded => _feeding.IsCompleted;

    /// <summary>Takes a copy. False when it was dropped, because the program is too far behind or has ended.</summary>
    /// <param name="times">So often the program gets it.</param>
    public bool Write(ReadOnlySpan<byte> content, int times = 1)
    {
        var bytes = ArrayPool<byte>.Shared.Rent(content.Length);
        content.CopyTo(bytes);
        if (_waiting.Writer.TryWrite((bytes, content.Length, times)))
            return true;

        ArrayPool<byte>.Shared.Return(bytes);
        return false;
    }

    /// <summary>Hands over what still waits and closes the input. True when the program took it all and ended well.</summary>
    public Task<bool> FinishAsync()
    {
        _waiting.Writer.TryComplete();
        return _feeding;
    }

    private async Task<bool> FeedAsync(Process process)
    {
        using var ending = process;
        var isWhole = true;
        try
        {
            await using var input = process.StandardInput.BaseStream;
            await foreach (var (bytes, length, times) in _waiting.Reader.ReadAllAsync())
            {
                for (var i = 0; i < times; i++)
                    await input.WriteAsync(bytes.AsMemory(0, length));
                ArrayPool<byte>.Shared.Return(bytes);
            }
        }
        catch (IOException e)
        {
            Log.Warning($"The program '{process.StartInfo.FileName}' has stopped reading", e);
            _waiting.Writer.TryComplete();
            isWhole = false;
        }

        await process.WaitForExitAsync();
        return isWhole && process.ExitCode == 0;
    }
}
