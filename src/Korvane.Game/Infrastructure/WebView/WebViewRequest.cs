namespace Korvane.Game.Infrastructure.WebView;

public enum EWebViewOutcome : byte
{
    UrlMatched = 0,
    Closed = 1,

    /// <summary>For callers that send the player to the system's browser instead.</summary>
    ExternalBrowser = 2,
}

/// <param name="Url">The address that matched.</param>
public readonly record struct WebViewOutcome(EWebViewOutcome Type, string? Url = null);

public sealed record WebViewRequest(string Url)
{
    /// <summary>The visit ends when one of these is reached.</summary>
    public IReadOnlyList<string> StopUrls { get; init; } = [];

    /// <summary>Pixels that stay free above the page.</summary>
    public int MarginTop { get; init; }

    /// <summary>Also with the Escape key.</summary>
    public bool CloseOnBackButton { get; init; } = true;
}
