namespace Korvane.Game.Infrastructure.Audio;

/// <summary>
/// Changes how everything sounds. Of the common snapshots one plays at a time and fades into the next; parallel ones come and go
/// on their own. Each kind has its own calls, which do nothing for the other.
/// </summary>
public interface IAudioSnapshotService
{
    AudioSnapshot? GetParallel(ESnapshot type);

    /// <summary>Free of all others and not started: the caller drives it, and gives it back with <see cref="Release"/>.</summary>
    AudioSnapshot Create(ESnapshot type);

    AudioSnapshot? Play(ESnapshot type);
    AudioSnapshot? PlayImmediately(ESnapshot type);
    void Release(AudioSnapshot? snapshot);

    /// <summary>The common one falls silent and stays the current one.</summary>
    void Stop(bool slowly);

    void ReleaseCommon();
    AudioSnapshot? PlayParallel(ESnapshot type);
    AudioSnapshot? PlayParallelImmediately(ESnapshot type);
    void StopParallel(ESnapshot type, bool slowly);
    void ReleaseParallel(ESnapshot type);
}

public static class HostSnapshots
{
    extension(Host host)
    {
        /// <summary>For scenery, which no container builds. Null where no game runs.</summary>
        public IAudioSnapshotService? Snapshots => host.TryGet<IAudioSnapshotService>(out var snapshots) ? snapshots : null;
    }
}
