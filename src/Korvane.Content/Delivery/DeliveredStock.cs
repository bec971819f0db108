using System.Globalization;
using System.Net;
using System.Text.Json;
using Korvane.Content.Storage;
using Quillon;
using Quillon.Assets;
using Quillon.Storage;

namespace Korvane.Content.Delivery;

/// <summary>The stock as a client gets it: fetched from the content source behind the menu, and kept for later starts.</summary>
public sealed class DeliveredStock(Host host) : Stock
{
    private const double SecondsBetweenLooks = 0.25;

    /// <summary>Most machines make all of it themselves in less.</summary>
    private const double LongestWaitSeconds = 60, MeasuringSeconds = 10;

    /// <summary>Of the progress, when the source has to build first.</summary>
    private const float BuildingShare = 0.9f;

    private readonly Lazy<Annex> _annex = new(() => host.Assets.Annex(StockBundles.FolderName, StockStamp.Value)); // on a worker, since the stamp takes a while
    private readonly TaskCompletionSource _arrival = new();
    private bool _isAskedFor;
    private volatile Task? _opening; // null until the content source is known
    private volatile bool _isSourceSilent;

    /// <summary>Ends when all is there that the source has for the street. Until then that is made on the spot.</summary>
    public Task Arrival => _arrival.Task;

    /// <summary>0..1 while somebody has to wait for building or downloading, else null.</summary>
    public float? Progress { get; private set; }

    /// <summary>The disk is too full for it, so all is made on the spot, at each start.</summary>
    public bool IsOutOfRoom { get; private set; }

    public override DiskRoom Room { get; } = new(host.Options.CacheFolder);

    public static DeliveredStock Of(Host host) => host.TryGet<DeliveredStock>(out var stock) ? stock : host.Add(new DeliveredStock(host));

    /// <summary>Not before the content source is known. From now on the cache is read, and orders go out.</summary>
    public Task OpenAsync() => _opening ??= host.Tasks.Run(() =>
    {
        _annex.Value.UseSavedCatalogue();
        try
        {
            if (!_annex.Value.Has(StockBundles.Label))
                _annex.Value.CleanCache();
        }
        catch (Exception e) when (IsFailedDelivery(e))
        {
            Log.Warning("Old bundles could not be deleted", e);
        }
    });

    /// <summary>Gets what the street needs. Not before the content source is known.</summary>
    public Task FetchAsync()
    {
        if (!_isAskedFor)
        {
            _isAskedFor = true;
            host.Tasks.Detach(TryFetchAsync());
        }

        return Arrival;
    }

    protected override Stream? Open(string address)
    {
        if (ShippedStock.OfProgram.Find(address) is { } shipped)
            return shipped;

        // A host that waits for its workers would keep a source on the same thread from answering.
        if (!IsOnOrder(address) || _opening is not { } opening || _isSourceSilent || host.Options.WaitsForWorkers)
            return _annex.Value.OpenFile(address);

        try
        {
            Task.WaitAny(opening);
            return Task.Run(() => _annex.Value.FetchFile(address)).GetAwaiter().GetResult();
        }
        catch (Exception e) when (IsFailedDelivery(e))
        {
            _isSourceSilent |= e is TimeoutException; // nobody shall wait that long twice
            Log.Warning($"{address} was not delivered and is made here: {e.Message}");
            return null;
        }
        catch (Exception e) when (e is OperationCanceledException or ObjectDisposedException)
        {
            return null; // the host has ended meanwhile
        }
    }

    private static bool IsFailedDelivery(Exception e) => e is HttpRequestException or IOException or InvalidDataException or TimeoutException
        or JsonException or UnauthorizedAccessException or InvalidAssetKeyException or TaskCanceledException { InnerException: TimeoutException };

    private async Task TryFetchAsync()
    {
        try
        {
            await OpenAsync();
            if (!_annex.Value.Has(StockBundles.Label))
                await DownloadAsync();
        }
        catch (Exception e) when (IsFailedDelivery(e))
        {
            IsOutOfRoom = DiskSpace.IsShort(host.Options.CacheFolder);
            Log.Warning("The city's bundles did not all arrive, so what is missing is made here", e);
        }
        finally
        {
            Progress = null;
            _arrival.SetResult();
        }
    }

    private async Task DownloadAsync()
    {
        while (await AskHowFarAsync() is { } built)
        {
            Progress = built * BuildingShare;
            await host.Tasks.RealDelay(SecondsBetweenLooks);
        }

        await _annex.Value.UpdateCatalogue();
        if (_annex.Value.IsSourceForeign)
        {
            Log.Message("The city's bundles belong to another build of the game, so all is made here");
            return;
        }

        using var haste = new CancellationTokenSource();
        var (before, begun, download) = (Progress ?? 0, host.Time.RealTime, _annex.Value.Download(StockBundles.Label, haste.Token));
        while (!download.Task.IsCompleted)
        {
            Progress = float.Lerp(before, 1, download.Progress);
            if (host.App.IsBusy && IsTooSlow(download, host.Time.RealTime - begun))
                haste.Cancel(); // the next start goes on from there
            await host.Tasks.NextFrame();
        }

        if (download.Task.IsCanceled)
            throw new TimeoutException("The line is so slow that the player would wait longer for them");
        await download;
    }

    private static bool IsTooSlow(Download download, double seconds) => seconds > MeasuringSeconds
        && (download.TotalBytes - download.ReceivedBytes) * seconds > LongestWaitSeconds * download.ReceivedBytes;

    /// <summary>Null when the source has nothing to build, as a content network never has.</summary>
    private async Task<float?> AskHowFarAsync()
    {
        using var answer = await _annex.Value.Ask(StockBundles.ProgressName);
        return answer.StatusCode == HttpStatusCode.Accepted
            && float.TryParse(await answer.Content.ReadAsStringAsync(), CultureInfo.InvariantCulture, out var built) ? built : null;
    }
}
