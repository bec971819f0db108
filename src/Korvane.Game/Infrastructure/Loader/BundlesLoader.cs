/*
 * Downloads bundles by label and repeats until nothing is missing, publishing each step through
 * the one Progress value that both loads share. LoadAsync and LoadLocalizationAsync start a
 * download or hand out the running one. DownloadAsync drives the attempts: after a failure it
 * resolves the source again, sometimes refreshes the catalogs, measures what is still missing and
 * waits. The preload also marks the asset provider as ready and then cleans the cache.
 */
using Korvane.Game.Infrastructure.AssetManagement;
using Quillon.Assets;
using Quillon.Tasks;
using static Korvane.Game.Infrastructure.Loader.EBundlesLoadingStatus;

namespace Korvane.Game.Infrastructure.Loader;

public sealed class BundlesLoader(
    IAssetProvider assetProvider, ICdnRouter cdnRouter, AssetSystem assets, Application app, FrameTasks tasks, Clock clock)
    : IBundlesLoader
{
    private const int MaxRetryDelaySeconds = 10;
    private const int CatalogRefreshEveryAttempts = 5;
    private const string PreloadLabel = Constants.AddressableLabelNames.Preload;
    private const string LocaleLabel = "Locale";

    // Whoever asks while one runs shares its outcome.
    private Task _localization = Task.CompletedTask;
    private Task _preload = Task.CompletedTask;

    public BundlesLoadingProgress Progress { get; private set; }

    /// <summary>
    /// Asks about the source that is active at that moment, so a wait for the network follows a
    /// change of source.
    /// </summary>
    private bool HasNetwork => app.HasNetworkTo(cdnRouter.ActiveSource);

    /// <summary>
    /// A failed or cancelled task counts as completed too, so the next call starts afresh. While
    /// one runs, the token of a later caller has no effect.
    /// </summary>
    public Task LoadLocalizationAsync(CancellationToken token) =>
        _localization.IsCompleted ? _localization = DownloadAsync(LocaleLabel, token) : _localization;

    public Task LoadAsync(CancellationToken token) =>
        _preload.IsCompleted ? _preload = PreloadAsync(token) : _preload;

    private async Task PreloadAsync(CancellationToken token)
    {
        if (assetProvider.IsAddressableLoaded)
        {
            Report(Completed);
            return;
        }

        var hasNews = await DownloadAsync(PreloadLabel, token);
        // Comes before the early return, since content that was already complete is ready as well.
        assetProvider.MarkAddressableReady();
        if (!hasNews)
            return;

        await CleanCacheAsync(token);
        // Only the status changes, so the byte counts of the finished download stay visible.
        Progress = Progress with { Status = Completed };
    }

    /// <summary>Tries until it has everything; false when nothing was missing.</summary>
    private async Task<bool> DownloadAsync(string label, CancellationToken token)
    {
        Report(Preparing);
        var total = assets.MissingBytes(label);
        if (total == 0)
        {
            Report(Completed);
            return false;
        }

        var completed = 0L;
        for (var attempt = 1; !await TryDownloadAsync(label, completed, total, attempt, token); attempt++)
        {
            await cdnRouter.ResolveAsync(token);
            // Refreshed catalogs may ask for other bundles, so the total is measured anew and
            // progress starts from 0.
            if (await TryRefreshCatalogsAsync(attempt, token))
                (completed, total) = (0, assets.MissingBytes(label));
            var missing = assets.MissingBytes(label);
            if (missing == 0)
                break;

            // With 100 bytes in total and 40 missing, 60 are done. The maximum keeps the figure
            // from falling between attempts that share a total.
            completed = Math.Max(completed, total - missing);
            await WaitRetryDelayAsync(completed, total, attempt, token);
        }

        Report(Completed, total, total, Progress.Attempt);
        return true;
    }

    private async Task<bool> TryDownloadAsync(string label, long completed, long total, int attempt, CancellationToken token)
    {
        if (!HasNetwork)
        {
            Report(WaitingNetwork, completed, total, attempt);
            await tasks.Until(() => HasNetwork, token: token);
        }

        var download = assets.Download(label, token);
        // Polls once a frame to report the bytes; the await further down then brings out any
        // exception.
        while (!download.Task.IsCompleted)
        {
            Report(Downloading, completed + download.ReceivedBytes, total, attempt);
            await tasks.NextFrame(token: token);
        }

        try
        {
            await download;
            // Cancellation and an invalid key leave through the filter below and end the whole
            // load; other failures return false and lead to another attempt.
            return true;
        }
        catch (Exception e) when (!token.IsCancellationRequested && e is not InvalidAssetKeyException)
        {
            Log.Warning($"Bundles download failed for label {label}, attempt {attempt}", e);
            return false;
        }
    }

    private async Task<bool> TryRefreshCatalogsAsync(int attempt, CancellationToken token)
    {
        // Lets attempts 1, 5, 10, 15 and so on through.
        if (attempt != 1 && attempt % CatalogRefreshEveryAttempts != 0)
            return false;
        if (!await assetProvider.RefreshCatalogsAsync(token))
            return false;

        await CleanCacheAsync(token);
        return true;
    }

    private async Task CleanCacheAsync(CancellationToken token)
    {
        Progress = Progress with { Status = CleaningCache, RetryDelay = 0 };
        await assetProvider.CleanBundleCacheAsync(token);
    }

    private async Task WaitRetryDelayAsync(long completed, long total, int attempt, CancellationToken token)
    {
        // Attempt 3 waits 3 seconds, and from attempt 10 on it is 10. Unscaled time keeps the
        // countdown independent of the game's time scale.
        for (var left = (float)Math.Min(attempt, MaxRetryDelaySeconds); left > 0; left -= clock.UnscaledDelta)
        {
            Report(Retrying, completed, total, attempt, left);
            await tasks.NextFrame(token: token);
        }
    }

    /// <summary>
    /// The clamp keeps the downloaded bytes within the total; while that is 0, they show as 0 too.
    /// </summary>
    private void Report(
        EBundlesLoadingStatus status, long downloaded = 0, long total = 0, int attempt = 1, float retryDelay = 0) =>
        Progress = new(status, Math.Clamp(downloaded, 0, total), total, attempt, retryDelay);
}
