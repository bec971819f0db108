using System.Net;
using Quillon;
using Quillon.Interface;
using Quillon.Rendering;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>Pictures by address, each fetched once however many cards show it.</summary>
/// <param name="decoder">Null where nobody looks; then there are no pictures.</param>
public sealed class RemoteImageLoader(HttpClient http, IImageDecoder? decoder)
{
    private const int DownloadAttempts = 3;
    private const int RequestTimeoutSeconds = 10;
    private const int MaxBytes = 4 << 20;
    private const int MaxPixelsASide = 2048;

    private readonly Dictionary<string, Task<Picture?>> _pictures = [];

    /// <summary>Null when there is none to be had; a later call tries again.</summary>
    public Task<Picture?> LoadAsync(string? url)
    {
        if (string.IsNullOrEmpty(url) || decoder is null)
            return Task.FromResult<Picture?>(null);

        if (!_pictures.TryGetValue(url, out var picture))
            _pictures[url] = picture = DownloadAsync(url);
        return picture;
    }

    private async Task<Picture?> DownloadAsync(string url)
    {
        for (var attempt = 1; ; attempt++)
        {
            if (await FetchAsync(url) is { } picture)
                return picture;
            if (attempt == DownloadAttempts)
                break;

            await Host.Current.Tasks.RealDelay(attempt);
        }

        _pictures.Remove(url);
        return null;
    }

    private async Task<Picture?> FetchAsync(string url)
    {
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(RequestTimeoutSeconds));
        try
        {
            using var response = await http.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, timeout.Token);
            if (response.StatusCode != HttpStatusCode.OK || response.Content.Headers.ContentLength is not <= MaxBytes)
                return null;

            var file = await response.Content.ReadAsByteArrayAsync(timeout.Token);
            return new PixelPicture(await Host.Current.Tasks.Run(() => decoder!.Decode(url, file, MaxPixelsASide)));
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or IOException or UriFormatException or InvalidOperationException)
        {
            Log.Warning($"The picture {url} did not load", e);
            return null;
        }
    }
}
