namespace Korvane.Game.Infrastructure.Loader;

public enum EBundlesLoadingStatus
{
    Idle = 0,
    Preparing = 1,
    Downloading = 2,
    WaitingNetwork = 3,
    Retrying = 4,
    Completed = 5,
    CleaningCache = 6,
}

/// <summary>How far a group of bundles has come, over all attempts.</summary>
/// <param name="TotalBytes">0 while it is not known.</param>
/// <param name="RetryDelay">Seconds until the next attempt.</param>
public readonly record struct BundlesLoadingProgress(
    EBundlesLoadingStatus Status, long DownloadedBytes, long TotalBytes, int Attempt, float RetryDelay);
