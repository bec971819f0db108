/*
 * Picks the content source for downloads. ResolveAsync asks the server for a list, cleans it in
 * ApplySources and probes the sources by priority until one gives an HTTP answer. The asset system
 * keeps the baked source as its base and passes addresses through Rewrite, which reads
 * ActiveSource at each call, so a change of source takes effect without touching the catalogue.
 * Once a source has answered, further calls to ResolveAsync do nothing.
 */
using System.Diagnostics;
using Korvane.Game.API.NetAdapter;
using Korvane.Game.API.Response;
using Quillon.Assets;
using Quillon.Tasks;

namespace Korvane.Game.Infrastructure.AssetManagement;

public sealed class CdnRouter(IClientNetAdapter netAdapter, HttpClient http, AssetSystem assets, FrameTasks tasks) : ICdnRouter
{
    private const string BakedSource = "https://content.korvane.example/game";
    private const int AttemptsPerSource = 5;
    private const double ProbeTimeoutSeconds = 5;
    private const double AttemptDelaySeconds = 0.5;
    private const int SourcesRequestAttempts = 3;
    private const double SourcesRetryDelaySeconds = 2;

    private readonly List<string> _sources = [];
    /// <summary>
    /// Holds the baked source as well as the listed ones, so Rewrite can also move addresses that
    /// start with it.
    /// </summary>
    private readonly List<string> _knownSources = [];

    public string ActiveSource { get; private set; } = BakedSource;
    public bool IsResolved { get; private set; }
    public IReadOnlyList<string> Sources => _sources;

    public event Action<CdnProbeResult>? Probed;

    public async Task ResolveAsync(CancellationToken token)
    {
        if (IsResolved)
            return;

        ApplySources(await RequestSourcesAsync(token));
        assets.Source = BakedSource;
        assets.RewriteAddress = Rewrite;
        // The copy keeps the loop valid if another call refills _sources during an await.
        foreach (var source in _sources.ToArray())
        {
            ActiveSource = source;
            if (await TryReachAsync(source, token))
            {
                IsResolved = true;
                return;
            }
        }

        // Nobody answered: the source of highest priority is used, and IsResolved stays false so
        // that the next call starts over.
        ActiveSource = _sources[0];
    }

    /// <summary>An address below any known source, whatever catalogue it stands in, moves to the active one.</summary>
    internal string Rewrite(string address)
    {
        // The longest match wins. With known sources ending in /game and /game/eu, an address
        // ending in /game/eu/file keeps only /file, not /eu/file, behind the active source.
        var known = _knownSources
            .Where(source => address.StartsWith(source, StringComparison.OrdinalIgnoreCase))
            .MaxBy(source => source.Length);
        return known is null ? address : ActiveSource + address[known.Length..];
    }

    private async Task<IEnumerable<CdnSourceResponse>> RequestSourcesAsync(CancellationToken token)
    {
        for (var attempt = 1; attempt <= SourcesRequestAttempts; attempt++)
        {
            try
            {
                // The request takes no token, so WaitAsync lets cancellation end the wait. An
                // empty list counts as a failed attempt.
                if (await netAdapter.GetCdnSourcesAsync().WaitAsync(token) is { Count: > 0 } sources)
                    return sources.OrderBy(source => source.Priority);
            }
            catch (Exception e) when (!token.IsCancellationRequested)
            {
                Log.Warning($"The list of content sources did not arrive, attempt {attempt}", e);
            }

            if (attempt < SourcesRequestAttempts)
                await tasks.RealDelay(SourcesRetryDelaySeconds, token);
        }

        return [];
    }

    private void ApplySources(IEnumerable<CdnSourceResponse> sources)
    {
        _sources.Clear();
        // Rewrite appends a rest that begins with a slash, so a trailing slash here would be
        // doubled.
        _sources.AddRange(sources.Select(source => (source.Url ?? "").Trim().TrimEnd('/')).Where(url => url.Length > 0).Distinct());
        if (_sources.Count == 0)
            _sources.Add(BakedSource);
        _knownSources.Clear();
        _knownSources.AddRange(_sources.Prepend(BakedSource).Distinct());
    }

    private async Task<bool> TryReachAsync(string source, CancellationToken token)
    {
        // Five probes of up to 5 seconds with four pauses of 0.5 make about 27 seconds for a
        // silent source.
        for (var attempt = 1; attempt <= AttemptsPerSource; attempt++)
        {
            var result = await ProbeAsync(source, attempt, token);
            Probed?.Invoke(result);
            if (result.Reachable)
                return true;

            if (attempt < AttemptsPerSource)
                await tasks.RealDelay(AttemptDelaySeconds, token);
        }

        return false;
    }

    private async Task<CdnProbeResult> ProbeAsync(string source, int attempt, CancellationToken token)
    {
        var clock = Stopwatch.StartNew();
        var (code, error) = (0, (string?)null);
        using var stop = CancellationTokenSource.CreateLinkedTokenSource(token);
        try
        {
            // Headers are enough to show that the source answers, so the body is not waited for.
            var asking = http.GetAsync(source, HttpCompletionOption.ResponseHeadersRead, stop.Token);
            if (await asking.Within(ProbeTimeoutSeconds, token))
            {
                using var response = await asking;
                (code, error) = ((int)response.StatusCode, response.IsSuccessStatusCode ? null : response.ReasonPhrase);
            }
            else
            {
                error = "No answer in time";
            }
        }
        catch (Exception e) when (!token.IsCancellationRequested)
        {
            error = e.Message;
        }
        finally
        {
            // After a timeout the request is still running; this ends it.
            stop.Cancel();
        }

        // A 404 is reachable with its reason phrase as the error; a timeout or a failed connection
        // leaves the code at 0.
        return new(source, attempt, code > 0, code, error, clock.ElapsedMilliseconds);
    }
}
