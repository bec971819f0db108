namespace Quillon.Storage;

public static class DiskSpace
{
    private const long Least = 16 << 20; // bytes

    /// <summary>Whatever fails to be written there, this is the reason.</summary>
    public static bool IsShort(string folder)
    {
        try
        {
            return new DriveInfo(Path.GetFullPath(folder)).AvailableFreeSpace < Least;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return false; // network folders don't tell
        }
    }
}
