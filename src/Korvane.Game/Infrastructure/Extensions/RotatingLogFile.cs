using System.Text;

namespace Korvane.Game.Infrastructure.Extensions;

/// <summary>
/// A log file that starts afresh with each run and after so many lines; "name.1.log" is the one before it, and so on.
/// Any thread may write. What the disk refuses is dropped, since a log must not stop the game. Another process that still
/// writes keeps its file, and this one is called "name-2.log".
/// </summary>
public sealed class RotatingLogFile : IDisposable
{
    private readonly Lock _lock = new();
    private readonly string _folder;
    private string _name;
    private readonly int _maxLines;
    private readonly int _maxFiles;
    private FileStream? _writer; // null when no file could be opened, and in the end
    private int _lines;

    public RotatingLogFile(string folder, string name, int maxLines, int maxFiles)
    {
        (_folder, _name, _maxLines, _maxFiles) = (folder, name, maxLines, maxFiles);
        Guard(Begin);
    }

    public void WriteLine(string line) => Guard(() =>
    {
        if (_writer is null)
            return;

        _writer.Write(Encoding.UTF8.GetBytes(line + '\n'));
        _lines += 1 + line.Count('\n');
        if (_lines >= _maxLines)
            Rotate();
    });

    public void Dispose() => Guard(Close);

    private void Guard(Action action)
    {
        lock (_lock)
        {
            try
            {
                action();
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // There may be room again for the next line.
            }
        }
    }

    private void Begin()
    {
        const int MostWriters = 9;
        var wanted = _name;
        for (var number = 2; number <= MostWriters && IsTaken(PathOf(0)); number++)
            _name = $"{wanted}-{number}";
        Rotate();
    }

    private static bool IsTaken(string path)
    {
        if (!File.Exists(path))
            return false;

        try
        {
            using var file = new FileStream(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None);
            return false;
        }
        catch (IOException)
        {
            return true;
        }
    }

    private void Rotate()
    {
        Close();
        Directory.CreateDirectory(_folder);
        File.Delete(PathOf(_maxFiles - 1));
        for (var i = _maxFiles - 1; i > 0; i--)
        {
            if (File.Exists(PathOf(i - 1)))
                File.Move(PathOf(i - 1), PathOf(i));
        }

        _writer = new FileStream(PathOf(0), FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        _lines = 0;
    }

    private void Close()
    {
        _writer?.Dispose();
        _writer = null;
    }

    private string PathOf(int index) => Path.Combine(_folder, index == 0 ? $"{_name}.log" : $"{_name}.{index}.log");
}
