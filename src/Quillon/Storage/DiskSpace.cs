namespace Quillon.Storage;

/// <summary>Whether a folder takes what is written there. What can be made again leaves room for what nobody can make again.</summary>
public static class DiskSpace
{
    private const long Reserve = 48L << 20, Least = 96L << 20; // bytes
    private const int DiskFull = 28; // as Unix calls it

    /// <summary>Whatever fails to be written there, this is the reason.</summary>
    public static bool IsShort(string folder) => FreeIn(folder) < Least;

    internal static bool Has(long bytes, string folder) => FreeIn(folder) >= bytes;

    /// <summary>To be asked before files that could be made again.</summary>
    /// <exception cref="IOException">The disk counts as full, since saves need the rest.</exception>
    public static void Claim(string folder, long bytes = 0)
    {
        if (FreeIn(folder) - bytes < Reserve)
            throw new IOException($"The disk of {folder} has no room left but for saves", DiskFull);
    }

    /// <summary>To be asked before something begins that is lost unless it can be saved there and read again.</summary>
    public static void Demand(string folder)
    {
        if (IsClosed(folder) || Directory.EnumerateFiles(folder).Any(IsForeign))
            throw new ClosedFolderException(folder);
    }

    /// <summary>Nothing at all can be written there: it is read-only, or belongs to somebody else.</summary>
    public static bool IsClosed(string folder)
    {
        var trial = Path.Combine(folder, $"{Environment.ProcessId}.trial");
        try
        {
            Directory.CreateDirectory(folder);
            File.WriteAllBytes(trial, []);
            File.Delete(trial);
            return false;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e is not IOException fault || !AtomicFile.IsDiskFull(fault);
        }
    }

    /// <summary>Another user has made it, and keeps it from this one.</summary>
    private static bool IsForeign(string file)
    {
        try
        {
            new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete).Dispose();
            return false;
        }
        catch (UnauthorizedAccessException)
        {
            return true;
        }
        catch (IOException)
        {
            return false; // another program has it for the moment
        }
    }

    private static long FreeIn(string folder)
    {
        try
        {
            return new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return long.MaxValue; // network folders don't tell
        }
    }
}
