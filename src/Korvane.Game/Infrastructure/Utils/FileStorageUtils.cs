/*
 * Reads, writes and deletes text files and turns plain values into bytes and back by way of
 * PlainValueFormat. Calls that take a folder or file name get their path from Persistent, which
 * refuses one outside Root. SaveTextFile, LoadTextFile and DeleteFilesInFolder use the path as it
 * is given. Nothing is held between calls.
 */
namespace Korvane.Game.Infrastructure.Utils;

/// <summary>Text files. Folders and names lie among the host's data and can't lead out of it; paths are whole ones. For notes of a feature that don't belong into the settings.</summary>
public static class FileStorageUtils
{
    private static string Root => Path.GetFullPath(Host.Current.Options.DataFolder);

    public static void SaveFileToPersistent(string folder, string fileName, string text)
    {
        // WriteAllText makes no folders, so the folder has to exist before the file is written.
        Directory.CreateDirectory(Persistent(folder));
        SaveTextFile(Persistent(folder, fileName), text);
    }

    /// <summary>Null without the file, and when it is to be removed instead.</summary>
    public static string? LoadFileFromPersistent(string folder, string fileName, bool remove = false)
    {
        var path = Persistent(folder, fileName);
        // The removal comes before the load, so LoadTextFile finds no file and gives null.
        if (remove && File.Exists(path))
            File.Delete(path);
        return LoadTextFile(path);
    }

    public static void SaveTextFile(string path, string text) => File.WriteAllText(path, text);

    public static string? LoadTextFile(string path) => File.Exists(path) ? File.ReadAllText(path) : null;

    public static void DeletePersistentDirectory(string folder)
    {
        if (Directory.Exists(Persistent(folder)))
            Directory.Delete(Persistent(folder), recursive: true);
    }

    public static void DeleteAllPersistent() => DeleteEach(new DirectoryInfo(Root).GetFileSystemInfos());

    public static void DeleteFileInCache(string fileName)
    {
        var path = Persistent(fileName);
        if (File.Exists(path))
            File.Delete(path);
        else
            Log.Warning($"No file: {path}");
    }

    /// <summary>Folders in it stay. A missing one is made.</summary>
    public static void DeleteFilesInFolder(string path)
    {
        if (!Directory.Exists(path))
            Log.Error($"{path} Not exist!");
        // CreateDirectory leaves an existing folder as it is, so one call covers both cases.
        DeleteEach(Directory.CreateDirectory(path).GetFiles());
    }

    /// <inheritdoc cref="PlainValueFormat"/>
    public static byte[]? ObjectToByteArray(object? value) => value is null ? null : PlainValueFormat.Write(value);

    /// <inheritdoc cref="PlainValueFormat"/>
    public static object ByteArrayToObject(byte[] bytes) => PlainValueFormat.Read(bytes);

    private static string Persistent(params ReadOnlySpan<string> names)
    {
        // A rooted name makes Combine drop Root, and GetFullPath resolves each "..", so only the
        // finished path can be judged. With Root /data, the names ".." and "x" give /x; the way
        // there from Root is ../x, which starts with ".." and is refused. Whole parts are
        // compared, so a name like "..x" passes.
        var path = Path.GetFullPath(Path.Combine([Root, .. names]));
        return Path.GetRelativePath(Root, path) is var way && (Path.IsPathRooted(way) || way.Split(Path.DirectorySeparatorChar)[0] == "..")
            ? throw new ArgumentException($"{path} lies outside the game's data")
            : path;
    }

    private static void DeleteEach(FileSystemInfo[] entries)
    {
        foreach (var entry in entries)
        {
            // The catch sits inside the loop, so that one locked entry is logged and the others
            // still go.
            try
            {
                if (entry is DirectoryInfo folder)
                    folder.Delete(recursive: true);
                else
                    entry.Delete();
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Error(e.Message);
            }
        }
    }
}
