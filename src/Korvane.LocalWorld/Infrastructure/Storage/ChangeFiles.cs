using System.Text;
using System.Text.Json;
using Quillon;
using Quillon.Storage;

namespace Korvane.LocalWorld.Infrastructure.Storage;

/// <summary>What has changed since a save: one file for each, with a line for all that was promised together.</summary>
/// <param name="form">Of the lines. The first one of each file is its <see cref="SavedForm"/>.</param>
internal sealed class ChangeFiles(string savedFile, int form)
{
    private readonly byte[] _head = Encoding.ASCII.GetBytes($$"""{"{{SavedForm.Name}}":{{form}}}""");

    /// <summary>The number of the first that is still there; null when there is none.</summary>
    public int? Oldest => All().Select(static changes => (int?)changes.Number).Min();

    /// <summary>Returns when it lies on the disk, and throws what the disk throws.</summary>
    public void Append(int number, byte[] line)
    {
        using var file = PatientFile.Open($"{savedFile}.{number}", new() { Mode = FileMode.Append, Access = FileAccess.Write, BufferSize = 0 });
        var end = file.Position;
        try
        {
            file.Write([.. end == 0 ? _head : [], (byte)'\n', .. line, (byte)'\n']); // the one before may be cut off
            file.Flush(flushToDisk: true);
        }
        catch (IOException)
        {
            file.SetLength(end); // it was refused, so it must not turn up later
            throw;
        }
    }

    /// <summary>Each line holds all records of some holders, null for those who are gone.</summary>
    /// <exception cref="NewerSaveException">A newer build has written some of them.</exception>
    public IEnumerable<(int Number, Dictionary<Holder, Records?> Changed)> ReadFrom(int first) =>
        from changes in All()
        where changes.Number >= first
        orderby changes.Number
        from changed in Read(changes.File)
        select (changes.Number, changed);

    /// <summary>Puts them where no world reads them, since the save to which they belong is lost.</summary>
    public void KeepBroken()
    {
        foreach (var (_, file) in All().ToArray())
            SavedJson.KeepBroken(file);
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

    private List<Dictionary<Holder, Records?>> Read(string file)
    {
        var text = PatientFile.ReadAllBytes(file);
        var hasHead = SavedForm.Check(file, text, form) > 0;
        var lines = Encoding.UTF8.GetString(text).Split('\n', StringSplitOptions.RemoveEmptyEntries).Skip(hasHead ? 1 : 0).Select(Parse).ToList();
        if (lines.SkipLast(1).Contains(null)) // the last one may be cut off by a kill, and nobody was promised it
        {
            SavedJson.KeepBroken(file, isStillNeeded: true);
            Log.Warning($"Some of the changes in {file} are damaged and left out. A copy of it was kept");
        }

        return [.. lines.OfType<Dictionary<Holder, Records?>>()];
    }

    private static Dictionary<Holder, Records?>? Parse(string line)
    {
        try
        {
            return Json.Read<Dictionary<Holder, Records?>>(line);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    private IEnumerable<(int Number, string File)> All() => Path.GetDirectoryName(savedFile) is { } folder && Directory.Exists(folder)
        ? Directory.EnumerateFiles(folder, Path.GetFileName(savedFile) + "*") // with a dot before it, Windows may find none
            .Select(static file => (int.TryParse(Path.GetExtension(file)[1..], out var number) ? number : -1, file)).Where(static changes => changes.Item1 >= 0)
        : [];
}
