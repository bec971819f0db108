namespace Quillon.Storage;

/// <summary>For what is nobody else's business: other users of the machine can't look into it, whatever its files say.</summary>
public static class PrivateFolder
{
    /// <summary>Also closes one that is there already.</summary>
    public static void Open(string path)
    {
        try
        {
            Directory.CreateDirectory(path);
            if (!OperatingSystem.IsWindows()) // there a user's folders are closed by themselves
                File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Some disks know no users; whoever writes there will tell whether it can be written to.
        }
    }
}
