using Quillon;

namespace Korvane.Worlds;

/// <summary>
/// Each game that joins somebody else's world has data of its own, or two on one machine would log each other out. The first
/// free folder is taken, so that whoever comes back alone finds their login again.
/// </summary>
public sealed class GuestFolder : IDisposable
{
    private readonly FolderLock _lock;

    public GuestFolder(HostOptions settings)
    {
        var number = 1;
        do
        {
            Path = System.IO.Path.Combine(PlaceIn(settings), $"{number++}");
            _lock = new FolderLock(Path);
        }
        while (_lock.IsTaken);
    }

    public string Path { get; }

    /// <summary>Also those of games that have ended.</summary>
    public static string[] AllIn(HostOptions settings) => Directory.Exists(PlaceIn(settings)) ? Directory.GetDirectories(PlaceIn(settings)) : [];

    /// <summary>The window has closed. Whoever starts again before all is put away waits for this folder and stays the same person.</summary>
    public void Leave() => _lock.Leave();

    public void Dispose() => _lock.Dispose();

    private static string PlaceIn(HostOptions settings) => System.IO.Path.Combine(settings.DataFolder, "guests");
}
