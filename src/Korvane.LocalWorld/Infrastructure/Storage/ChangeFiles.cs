using System.Text.Json;
using Quillon.Storage;

namespace Korvane.LocalWorld.Infrastructure.Storage;

/// <summary>What has changed since a save: one file for each, with a line for all that was promised together.</summary>
internal sealed class ChangeFiles(string savedFile)
{
    /// <summary>Returns when it lies on the disk, and throws what the disk throws.</summary>
    public void Append(int number, byte[] line)
    {
        using var file = PatientFile.Open($"{savedFile}.{number}", new() { Mode = FileMode.Append, Access = FileAccess.Write, BufferSize = 0 });
        var end = file.Position;
        try
        {
            file.Write([(byte)'\n', .. line, (byte)'\n']); // the one before may be cut off
            file.Flush(flushToDisk: true);
        }
        catch (IOException)
        {
            file.SetLength(end); // it was refused, so it must not turn up later
            throw;
        }
    }

    /// <summary>Each line holds all records of some holders, null for those who are gone.</summary>
    public IEnumerable<(int Number, Dictionary<Holder, Records?> Changed)> ReadFrom(int first)
    {
        foreach (var (number, file) in All().Where(changes => changes.Number >= first).OrderBy(static changes => changes.Number))
        {
            using var lines = new StreamReader(PatientFile.Open(file, new()));
            while (lines.ReadLine() is { } line)
            {
                if (Parse(line) is { } changed)
                    yield return (number, changed);
            }
        }
    }

    /// <summary>Nobody reads them again, so what can't go now may wait.</summary>
    public void TryDeleteBefore(int oldest)
    {
        foreach (var (_, old) in All().Where(changes => changes.Number < oldest).ToArray())
            AtomicFile.TryDelete(old);
    }

    public void Delete()
    {
        foreach (var (_, file) in All().ToArray())
            PatientFile.Delete(file);
    }

    private static Dictionary<Holder, Records?>? Parse(string line)
    {
        try
        {
            return line.Length > 0 ? Json.Read<Dictionary<Holder, Records?>>(line) : null;
        }
        catch (JsonException)
        {
            return null; // cut off by a kill, so nobody was promised it
        }
    }

    private IEnumerable<(int Number, string File)> All() => Path.GetDirectoryName(savedFile) is { } folder && Directory.Exists(folder)
        ? Directory.EnumerateFiles(folder, Path.GetFileName(savedFile) + "*") // with a dot before it, Windows may find none
            .Select(static file => (int.TryParse(Path.GetExtension(file)[1..], out var number) ? number : -1, file)).Where(static changes => changes.Item1 >= 0)
        : [];
}
