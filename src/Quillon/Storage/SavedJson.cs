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

    /// <summary>Throws what the disk throws, and then leaves the last save as it was.</summary>
    public static void Write(string path, ReadOnlySpan<byte> json, bool ownerOnly = false)
    {
        try
        {
            AtomicFile.Write(path, json, ownerOnly, backup: path + Before);
        }
        catch (IOException e) when (File.Exists(path + Before) && AtomicFile.IsDiskFull(e))
        {
            File.Delete(path + Before); // on a full disk its room is about what the new one needs
            AtomicFile.Write(path, json, ownerOnly, backup: path + Before);
        }
    }

    /// <summary>Null when there is none, or no readable one. A damaged one is kept as "name.broken".</summary>
    /// <exception cref="IOException">It is there but can't be opened, so it must not be replaced.</exception>
    public static T? Read<T>(string path) where T : class
    {
        if (!File.Exists(path))
            return null;
        if (Parse<T>(path) is { } saved)
            return saved;

        File.Move(path, path + ".broken", overwrite: true);
        var older = File.Exists(path + Before) ? Parse<T>(path + Before) : null;
        if (older is not null)
            File.Move(path + Before, path);
        Log.Warning($"{path} is damaged. It was kept as {Path.GetFileName(path)}.broken, and "
            + (older is null ? "a new one begins" : "the save before it takes its place"));
        return older;
    }

    private static T? Parse<T>(string path) where T : class
    {
        var text = File.ReadAllBytes(path);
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
