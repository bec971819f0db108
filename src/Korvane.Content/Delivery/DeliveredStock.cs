using System.Globalization;
using System.Net;
using System.Text.Json;
using Quillon;
using Quillon.Assets;

namespace Korvane.Content.Delivery;

/// <summary>The stock as a client gets it: fetched from the content source behind the menu, and kept for later starts.</summary>
public sealed class DeliveredStock(Host host) : Stock
{
    private const double SecondsBetweenLooks = 0.25;

    /// <summary>Of the progress, when the source has to build first.</summary>
    private const float BuildingShare = 0.9f;

    private readonly AssetSystem _assets = host.Assets.Annex(StockBundles.FolderName);
    private readonly TaskCompletionSource _arrival = new();
    private bool _isAskedFor;
    private volatile bool _isUsable;

    /// <summary>Ends when all is there that the source has to offer. Until then everything is made on the spot.</summary>
    public Task Arrival => _arrival.Task;

    /// <summary>0..1 while somebody has to wait for building or downloading, else null.</summary>
    public float? Progress { get; private set; }

    public static DeliveredStock Of(Host host) => host.TryGet<DeliveredStock>(out var stock) ? stock : host.Add(new DeliveredStock(host));

    /// <summary>Not before the content source is known.</summary>
    public Task FetchAsync()
    {
        if (!_isAskedFor)
        {
            _isAskedFor = true;
            host.Tasks.Detach(TryFetchAsync());
        }

        return Arrival;
    }

    protected override Stream? Open(string address) => _isUsable ? _assets.OpenFile(address) : null;

    private async Task TryFetchAsync()
    {
        try
        {
            await host.Tasks.Run(_assets.UseSavedCatalogue);
            if (_assets.Catalogue?.Version != Form.Stamp || _assets.MissingBytes(StockBundles.Label) > 0)
                await DownloadAsync();
        }
        catch (Exception e) when (e is HttpRequestException or IOException or InvalidDataException or TimeoutException or JsonException
            or UnauthorizedAccessException or InvalidAssetKeyException or TaskCanceledException { InnerException: TimeoutException })
        {
            Log.Warning("The city's bundles did not all arrive, so what is missing is made here", e);
        }
        finally
        {
            (_isUsable, Progress) = (_assets.Catalogue?.Version == Form.Stamp, null);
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

        await _assets.UpdateCatalogue();
        if (_assets.Catalogue!.Version != Form.Stamp)
        {
            Log.Message("The city's bundles belong to another build of the game, so all is made here");
            return;
        }

        await host.Tasks.Run(_assets.CleanCache);
        var (before, download) = (Progress ?? 0, _assets.Download(StockBundles.Label));
        while (!download.Task.IsCompleted)
        {
            Progress = float.Lerp(before, 1, download.Progress);
            await host.Tasks.NextFrame();
        }

        await download;
    }

    /// <summary>Null when the source has nothing to build, as a content network never has.</summary>
    private async Task<float?> AskHowFarAsync()
    {
        using var answer = await host.Http.GetAsync(_assets.AddressOf(StockBundles.ProgressName));
        return answer.StatusCode == HttpStatusCode.Accepted
            && float.TryParse(await answer.Content.ReadAsStringAsync(), CultureInfo.InvariantCulture, out var built) ? built : null;
    }
}
