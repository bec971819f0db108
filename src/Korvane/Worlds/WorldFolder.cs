using Quillon;
using Quillon.Storage;

namespace Korvane.Worlds;

/// <summary>
/// A data folder belongs to one world, or whichever ends last would write over what the other's people own. Whoever comes
/// second learns here where the first one is.
/// </summary>
public sealed class WorldFolder : IDisposable
{
    private const int LongestLook = 1000, BetweenLooks = 50; // milliseconds

    private readonly FolderLock _lock;
    private readonly string _addressFile;

    public WorldFolder(HostOptions settings)
    {
        var folder = Path.Combine(settings.DataFolder, "open-world");
        _addressFile = Path.Combine(folder, "address");
        _lock = new FolderLock(folder);
        if (_lock.IsTaken)
            Address = IsEnding ? null : FindAddress();
        else
            AtomicFile.TryDelete(_addressFile); // of a world that was killed
    }

    /// <summary>Another world has it.</summary>
    public bool IsTaken => _lock.IsTaken;

    /// <summary>The other world is still being saved.</summary>
    public bool IsEnding => _lock.IsLeft;

    /// <summary>Where players join the other world, as --services takes it; null when that belongs to a game, or is ending.</summary>
    public string? Address { get; }

    /// <summary>Tells all who come second where to join.</summary>
    public void Publish(string address)
    {
        DiskSpace.Demand(Path.GetDirectoryName(_addressFile)!);
        AtomicFile.Write(_addressFile, System.Text.Encoding.UTF8.GetBytes(address), ownerOnly: true);
    }

    /// <summary>The world is ending. Whoever starts now waits until it is saved.</summary>
    public void Leave() => _lock.Leave();

    public void Dispose() => _lock.Dispose();

    /// <summary>The other one may have started a moment ago, too.</summary>
    private string? FindAddress()
    {
        for (var left = LongestLook; left > 0; left -= BetweenLooks)
        {
            if (File.Exists(_addressFile))
                return File.ReadAllText(_addressFile);
            Thread.Sleep(BetweenLooks);
        }

        return null;
    }
}
