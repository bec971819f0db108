using Quillon.Storage;

namespace Korvane.Worlds;

/// <summary>Keeps a folder for one program for as long as it runs, however it ends.</summary>
public sealed class FolderLock : IDisposable
{
    private const int LongestEnd = 10_000, BetweenLooks = 50; // milliseconds

    private readonly string _folder;
    private readonly FileStream? _file; // null where the disk allows none

    /// <summary>Waits while another program is about to give it back.</summary>
    public FolderLock(string folder)
    {
        _folder = folder;
        try
        {
            Directory.CreateDirectory(folder);
            _file = Open();
            AtomicFile.TryDelete(Farewell);
        }
        catch (IOException) when (File.Exists(Mark) && !DiskSpace.IsClosed(folder))
        {
            IsTaken = true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Nothing can be kept here anyway.
        }
    }

    /// <summary>Another program has it, and stays.</summary>
    public bool IsTaken { get; }

    /// <summary>The other one is still putting things away, as on a slow disk.</summary>
    public bool IsLeft => IsTaken && File.Exists(Farewell);

    private string Mark => Path.Combine(_folder, "in-use");
    private string Farewell => Path.Combine(_folder, "leaving");

    /// <summary>All that is left is to put things away. Whoever starts now waits for that.</summary>
    public void Leave()
    {
        if (_file is not null && !DiskSpace.IsClosed(_folder))
            File.WriteAllBytes(Farewell, []);
    }

    public void Dispose() => _file?.Dispose();

    private FileStream Open()
    {
        var access = FileAccess.ReadWrite;
        for (var left = LongestEnd; ; left -= BetweenLooks)
        {
            try
            {
                return new FileStream(Mark, FileMode.OpenOrCreate, access, FileShare.None);
            }
            catch (IOException) when (left > 0 && File.Exists(Farewell))
            {
                if (left == LongestEnd && DiskSpace.IsClosed(_folder))
                    throw; // nobody has it: the farewell is an old one, which can't go
                Thread.Sleep(BetweenLooks);
            }
            catch (UnauthorizedAccessException) when (access != FileAccess.Read)
            {
                access = FileAccess.Read; // another user has made it, and one can hold it all the same
            }
        }
    }
}
