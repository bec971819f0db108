using System.Diagnostics.CodeAnalysis;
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

    private readonly Dictionary<string, Task<Picture?>> _pictures = []; // those on their way too

    /// <summary>Null when there is none to be had; a later call tries again.</summary>
    /// <param name="token">Ends this wait only: the picture still comes for the others.</param>
    public Task<Picture?> LoadAsync(string? url, CancellationToken token = default)
    {
        if (decoder is null || !Uri.TryCreate(url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
            return Task.FromResult<Picture?>(null);

        if (!_pictures.TryGetValue(url, out var picture) || picture is { IsCompletedSuccessfully: true, Result: null })
            _pictures[url] = picture = DownloadAsync(url);
        return picture.WaitAsync(token);
    }

    public bool TryGetLoaded(string? url, [NotNullWhen(true)] out Picture? picture)
    {
        picture = _pictures.GetValueOrDefault(url ?? "") is { IsCompletedSuccessfully: true } loaded ? loaded.Result : null;
        return picture is not null;
    }

    /// <summary>While nobody looks, the files of the pictures are enough.</summary>
    public void Rest()
    {
        foreach (var loading in _pictures.Values)
        {
            if (loading is { IsCompletedSuccessfully: true, Result: PixelPicture picture })
                picture.Texture.ForgetPixels();
        }
    }

    /// <summary>Lets go of all pictures, also of those that are still on their way.</summary>
    public void Clear() => _pictures.Clear();

    private async Task<Picture?> DownloadAsync(string url)
    {
        for (var attempt = 1; ; attempt++)
        {
            if (await FetchAsync(url) is { } file)
                return await DecodeAsync(url, file);
            if (attempt == DownloadAttempts)
                return null;
            await Host.Current.Tasks.RealDelay(attempt);
        }
    }

    private async Task<byte[]?> FetchAsync(string url)
    {
        using var timeout = new CancellationTokenSource(TimeSpan.FromSeconds(RequestTimeoutSeconds));
        try
        {
            using var response = await http.GetAsync(url, HttpCompletionOption.ResponseHeadersRead, timeout.Token);
            await response.EnsureSuccessStatusCode().Content.LoadIntoBufferAsync(MaxBytes, timeout.Token);
            return await response.Content.ReadAsByteArrayAsync(timeout.Token);
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or IOException)
        {
            Log.Warning($"The picture {url} did not load", e);
            return null;
        }
    }

    private async Task<Picture?> DecodeAsync(string url, byte[] file)
    {
        try
        {
            return new PixelPicture(await Host.Current.Tasks.Run(() => decoder!.DecodeKeepingFile(url, file, MaxPixelsASide)));
        }
        catch (InvalidDataException e)
        {
            Log.Warning($"{url} is no picture that can be shown", e);
            return null;
        }
    }
}
