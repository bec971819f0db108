using Quillon;
using Quillon.Storage;

namespace Korvane;

/// <summary>
/// Each game that joins somebody else's world has data of its own, or two on one machine would log each other out. The first
/// free folder is taken, so that whoever comes back alone finds their login again.
/// </summary>
public sealed class GuestFolder : IDisposable
{
    private const int LongestEnd = 10_000, BetweenLooks = 50; // milliseconds

    private readonly FileStream? _lock; // null where the disk allows none

    public GuestFolder(HostOptions settings)
    {
        for (var number = 1; ; number++)
        {
            Path = System.IO.Path.Combine(settings.DataFolder, "guests", $"{number}");
            try
            {
                Directory.CreateDirectory(Path);
                _lock = Open();
                AtomicFile.TryDelete(Farewell);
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

    private string Farewell => System.IO.Path.Combine(Path, "leaving");

    /// <summary>The window has closed. Whoever starts again before all is put away waits for this folder and stays the same person.</summary>
    public void Leave()
    {
        if (_lock is not null)
            File.WriteAllBytes(Farewell, []);
    }

    public void Dispose() => _lock?.Dispose();

    private FileStream Open()
    {
        for (var left = LongestEnd; ; left -= BetweenLooks)
        {
            try
            {
                return new FileStream(System.IO.Path.Combine(Path, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException) when (left > 0 && File.Exists(Farewell))
            {
                Thread.Sleep(BetweenLooks);
            }
        }
    }
}
