using Quillon;

namespace Korvane;

/// <summary>
/// Each game that joins somebody else's world has data of its own, or two on one machine would log each other out. The first
/// free folder is taken, so that whoever comes back alone finds their login again.
/// </summary>
internal sealed class GuestFolder : IDisposable
{
    private readonly FileStream? _lock; // null where the disk allows none

    public GuestFolder(HostOptions settings)
    {
        for (var number = 1; ; number++)
        {
            Path = System.IO.Path.Combine(settings.DataFolder, "guests", $"{number}");
            try
            {
                Directory.CreateDirectory(Path);
                _lock = new FileStream(System.IO.Path.Combine(Path, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                return;
            }
            catch (IOException) when (File.Exists(System.IO.Path.Combine(Path, "in-use")))
            {
                // Another game plays with it.
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                return;
            }
        }
    }

    public string Path { get; private set; } = "";

    public void Dispose() => _lock?.Dispose();
}
