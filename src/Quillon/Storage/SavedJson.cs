using System.Text.Json;
using System.Text.Unicode;

namespace Quillon.Storage;

/// <summary>
/// A file that nobody can make again. The version before the last save lies beside it, and takes its place when that is damaged
/// or gone.
/// </summary>
public static class SavedJson
{
    private const string Before = ".before";

    /// <summary>
    /// Throws what the disk throws, and then leaves the last save as it was. If only another program held that all the time,
    /// the new one lies beside it, and <see cref="Read"/> finds it.
    /// </summary>
    public static void Write(string path, ReadOnlySpan<byte> json, bool ownerOnly = false)
    {
        try
        {
            AtomicFile.Write(path, json, ownerOnly, backup: path + Before);
        }
        catch (IOException e) when (AtomicFile.IsDiskFull(e) && new FileInfo(path + Before) is { Exists: true } before
            && DiskSpace.Has(json.Length - before.Length, path))
        {
            PatientFile.Delete(path + Before); // its room is what the new one lacks
            AtomicFile.Write(path, json, ownerOnly, backup: path + Before);
        }
    }

    /// <summary>There is a save, or the one before it, whether they can be read or not.</summary>
    public static bool Exists(string path) => Path.Exists(path) || Path.Exists(path + Before);

    /// <summary>Null when there is none, or no readable one. What is damaged is kept, see <see cref="KeepBroken"/>.</summary>
    /// <param name="newestForm">That this build can read, for saves with a <see cref="SavedForm"/>.</param>
    /// <exception cref="IOException">It is there but can't be opened, so it must not be replaced.</exception>
    /// <exception cref="NewerSaveException">A newer build has to read it.</exception>
    public static T? Read<T>(string path, int newestForm = int.MaxValue) where T : class
    {
        foreach (var place in (string[])[path, path + Before])
        {
            if (IsNoFile(place)) // else nothing could ever be saved there
                Log.Warning($"{place} is no file, and was kept as {Path.GetFileName(KeepBroken(place))}");
        }

        if (ReadLate<T>(path, newestForm) is { } late)
            return late;
        if (!Exists(path))
            return null;
        if (Parse<T>(path, newestForm) is { } saved)
            return saved;

        var older = Parse<T>(path + Before, newestForm);
        var kept = KeepBroken(path);
        if (older is not null)
            PatientFile.Replace(path + Before, path);
        else
            KeepBroken(path + Before);
        Log.Warning($"{path} is {(kept is null ? "gone" : $"damaged and was kept as {Path.GetFileName(kept)}")}. "
            + (older is null ? "A new one begins" : "The save before it takes its place"));
        return older;
    }

    /// <summary>With the save before it and all that could take its place.</summary>
    public static void Delete(string path)
    {
        foreach (var file in (string[])[path + Before, path + AtomicFile.Next, path])
            PatientFile.Delete(file);
    }

    /// <summary>Puts it aside as "name.broken", beside those that were kept before.</summary>
    /// <param name="isStillNeeded">Only a copy goes there.</param>
    /// <returns>Where it is now; null if there was none.</returns>
    public static string? KeepBroken(string path, bool isStillNeeded = false)
    {
        if (!Path.Exists(path))
            return null;

        var kept = $"{path}.broken";
        for (var number = 2; Path.Exists(kept); number++)
            kept = $"{path}.broken-{number}";
        if (isStillNeeded)
            File.Copy(path, kept);
        else if (Directory.Exists(path))
            Directory.Move(path, kept);
        else
            PatientFile.Replace(path, kept);
        return kept;
    }

    /// <summary>A folder of that name, or a link that leads nowhere.</summary>
    private static bool IsNoFile(string path) => Directory.Exists(path) || (File.Exists(path) && File.ResolveLinkTarget(path, returnFinalTarget: true) is { Exists: false });

    /// <summary>What never got to its place is always newer, since each save begins there.</summary>
    private static T? ReadLate<T>(string path, int newestForm) where T : class
    {
        var next = path + AtomicFile.Next;
        if (Parse<T>(next, newestForm) is not { } late)
            return null;

        PatientFile.Replace(next, path, path + Before);
        return late;
    }

    private static T? Parse<T>(string path, int newestForm) where T : class
    {
        if (!File.Exists(path))
            return null;

        var text = PatientFile.ReadAllBytes(path);
        SavedForm.Check(path, text, newestForm);
        try
        {
            return Utf8.IsValid(text) ? Json.Read<T>(text) : null; // the reader finds wrong bytes only when a text is asked for
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
