namespace Quillon.Storage;

/// <summary>
/// Virus scanners, back-ups and searches open files for a moment, and meanwhile Windows lets nobody else near them. All of this
/// tries again for some seconds before it throws what the disk throws.
/// </summary>
public static class PatientFile
{
    private const int FirstPause = 10, LongestPause = 640, MostPauses = 15; // milliseconds; six seconds in all

    public static FileStream Open(string path, FileStreamOptions options) => Try(() => new FileStream(path, options), isOpening: true);

    public static byte[] ReadAllBytes(string path) => Try(() => File.ReadAllBytes(path), isOpening: true);

    /// <summary>There may be none.</summary>
    public static void Delete(string path) => Try(() => File.Delete(path));

    /// <summary>With all that is in it. There may be none.</summary>
    public static void DeleteFolder(string? path) => Try(() =>
    {
        if (Directory.Exists(path))
            Directory.Delete(path, recursive: true);
    });

    /// <summary>In one step: at any time there is the old one or the new one.</summary>
    /// <param name="backup">Where the old one is kept.</param>
    public static void Replace(string next, string path, string? backup = null) => Try(() =>
    {
        if (backup is not null && File.Exists(path))
            File.Replace(next, path, backup, ignoreMetadataErrors: true);
        else
            File.Move(next, path, overwrite: true);
    });

    private static void Try(Action action) => Try(() =>
    {
        action();
        return true;
    }, isOpening: false);

    private static T Try<T>(Func<T> action, bool isOpening)
    {
        for (var (pause, left) = (FirstPause, MostPauses); ; (pause, left) = (Math.Min(pause * 2, LongestPause), left - 1))
        {
            try
            {
                return action();
            }
            catch (Exception e) when (left > 0 && IsBusy(e, isOpening))
            {
                Thread.Sleep(pause);
            }
        }
    }

    /// <summary>Windows also calls it "access denied" when a file that somebody reads is to go. An opener who hears that may never come in.</summary>
    private static bool IsBusy(Exception fault, bool isOpening) => OperatingSystem.IsWindows()
        && ((fault is UnauthorizedAccessException && !isOpening) || (fault is IOException && (fault.HResult & 0xffff) is 32 or 33 or 145 or 1175 or 1176 or 1177 or 1224));
}
