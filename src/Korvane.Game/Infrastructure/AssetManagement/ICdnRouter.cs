namespace Korvane.Game.Infrastructure.AssetManagement;

/// <summary>Finds a content source that answers, and sends all downloads there.</summary>
public interface ICdnRouter
{
    string ActiveSource { get; }

    /// <summary>A source has answered.</summary>
    bool IsResolved { get; }

    /// <summary>In the order in which they are tried.</summary>
    IReadOnlyList<string> Sources { get; }

    event Action<CdnProbeResult>? Probed;

    /// <summary>Ends normally when no source answers, too; the next call tries again.</summary>
    Task ResolveAsync(CancellationToken token);
}
