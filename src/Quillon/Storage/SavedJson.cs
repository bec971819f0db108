using System.Text.Json;
using System.Text.Unicode;

namespace Quillon.Storage;

/// <summary>
/// A file that nobody can make again. The version before the last save lies beside it, and takes its place when the disk has
/// damaged it.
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
        catch (IOException e) when (File.Exists(path + Before) && AtomicFile.IsDiskFull(e))
        {
            PatientFile.Delete(path + Before); // on a full disk its room is about what the new one needs
            AtomicFile.Write(path, json, ownerOnly, backup: path + Before);
        }
    }

    /// <summary>Null when there is none, or no readable one. A damaged one is kept as "name.broken".</summary>
    /// <exception cref="IOException">It is there but can't be opened, so it must not be replaced.</exception>
    public static T? Read<T>(string path) where T : class
    {
        if (ReadLate<T>(path) is { } late)
            return late;
        if (!File.Exists(path))
            return null;
        if (Parse<T>(path) is { } saved)
            return saved;

        PatientFile.Replace(path, path + ".broken");
        var older = File.Exists(path + Before) ? Parse<T>(path + Before) : null;
        if (older is not null)
            PatientFile.Replace(path + Before, path);
        Log.Warning($"{path} is damaged. It was kept as {Path.GetFileName(path)}.broken, and "
            + (older is null ? "a new one begins" : "the save before it takes its place"));
        return older;
    }

    /// <summary>What never got to its place is always newer, since each save begins there.</summary>
    private static T? ReadLate<T>(string path) where T : class
    {
        var next = path + AtomicFile.Next;
        if (!File.Exists(next) || Parse<T>(next) is not { } late)
            return null;

        PatientFile.Replace(next, path, path + Before);
        return late;
    }

    private static T? Parse<T>(string path) where T : class
    {
        var text = PatientFile.ReadAllBytes(path);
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
