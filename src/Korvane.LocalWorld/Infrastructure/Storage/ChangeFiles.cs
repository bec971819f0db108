using System.Text;
using System.Text.Json;
using Quillon;
using Quillon.Storage;

namespace Korvane.LocalWorld.Infrastructure.Storage;

/// <summary>
/// What has changed since a save: one file for each, with a line for all that was promised together. Each names the one that
/// it follows, and so does a save: an older one that somebody has put back is never mixed with what came later.
/// </summary>
/// <param name="form">Of the lines. The first one of each file is its <see cref="Head"/>.</param>
internal sealed class ChangeFiles(string savedFile, int form)
{
    private bool _isNamed; // the one that was read last: what comes after a damaged one may well belong to it

    /// <summary>The last file that holds anything; null before the first one, and after those of older builds.</summary>
    public Guid? Last { get; private set; }

    /// <summary>Bytes in the one that was written last.</summary>
    public long Length { get; private set; }

    /// <summary>The number of the first that is still there; null when there is none.</summary>
    public int? Oldest => All().Select(static changes => (int?)changes.Number).Min();

    /// <summary>Returns when it lies on the disk, and throws what the disk throws.</summary>
    public void Append(int number, byte[] line)
    {
        using var file = PatientFile.Open($"{savedFile}.{number}", new() { Mode = FileMode.Append, Access = FileAccess.Write, BufferSize = 0 });
        var end = file.Position;
        var head = end == 0 ? new Head(form, Guid.NewGuid(), Last) : null;
        try
        {
            file.Write([.. head is null ? [] : Json.WriteBytes(head), (byte)'\n', .. line, (byte)'\n']); // the one before may be cut off
            file.Flush(flushToDisk: true);
            (Last, Length) = (head?.Id ?? Last, file.Position);
        }
        catch (IOException)
        {
            file.SetLength(end); // it was refused, so it must not turn up later
            throw;
        }
    }

    /// <summary>What each says last of everybody in it, null for those who are gone. What doesn't follow that save is put aside.</summary>
    /// <param name="last">What <see cref="Last"/> was when it was written.</param>
    /// <exception cref="NewerSaveException">A newer build has written some of them.</exception>
    public IEnumerable<(int Number, Dictionary<Holder, Records?> Changed)> ReadFrom(int first, Guid? last)
    {
        (Last, _isNamed) = (last, true);
        var files = All().Where(changes => changes.Number >= first).OrderBy(static changes => changes.Number)
            .Select(changes => (changes.Number, changes.File, Read: Read(changes.File))).ToArray();
        var following = files.TakeWhile(file => IsNext(file.Read.Head)).Select(static file => (file.Number, file.Read.Changed)).ToArray();
        foreach (var (_, file, _) in files[following.Length..])
            Log.Warning($"The changes in {file} belong to another save, and were kept as {Path.GetFileName(SavedJson.KeepBroken(file))}");
        return following;
    }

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

    private bool IsNext(Head? head)
    {
        if (_isNamed && head?.After is { } after && after != Last)
            return false;

        (Last, _isNamed) = (head?.Id ?? Last, head?.Id is not null);
        return true;
    }

    private (Head? Head, Dictionary<Holder, Records?> Changed) Read(string file)
    {
        var first = LinesOf(file).FirstOrDefault("");
        var hasHead = SavedForm.Check(file, Encoding.UTF8.GetBytes(first), form) > 0;
        var (changed, isCut, isDamaged) = (new Dictionary<Holder, Records?>(), false, false);
        foreach (var line in LinesOf(file).Skip(hasHead ? 1 : 0))
        {
            isDamaged |= isCut; // the last one may be cut off by a kill, and nobody was promised it
            var together = Parse<Dictionary<Holder, Records?>>(line);
            isCut = together is null;
            foreach (var (holder, records) in together ?? [])
                changed[holder] = records;
        }

        if (isDamaged)
        {
            SavedJson.KeepBroken(file, isStillNeeded: true);
            Log.Warning($"Some of the changes in {file} are damaged and left out. A copy of it was kept");
        }

        return (hasHead ? Parse<Head>(first) : null, changed);
    }

    /// <summary>One after the other: all of them may be more than fits into the memory.</summary>
    private static IEnumerable<string> LinesOf(string file)
    {
        using var text = new StreamReader(PatientFile.Open(file, new()));
        while (text.ReadLine() is { } line)
        {
            if (line.Length > 0)
                yield return line;
        }
    }

    private static T? Parse<T>(string line) where T : class
    {
        try
        {
            return Json.Read<T>(line);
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

    /// <param name="Form">See <see cref="SavedForm"/>.</param>
    /// <param name="Id">Older builds wrote no more than the form.</param>
    private sealed record Head(int Form, Guid? Id, Guid? After);
}
