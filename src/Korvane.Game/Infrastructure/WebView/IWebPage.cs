namespace Korvane.Game.Infrastructure.WebView;

/// <summary>A web page on the screen. It ends with Dispose.</summary>
public interface IWebPage : IDisposable
{
    /// <summary>Where the page really is, as the view says and not the page itself.</summary>
    event Action<string>? Navigated;

    event Action<string>? Failed;

    /// <summary>The player has had enough.</summary>
    event Action? CloseRequested;
}

/// <summary>Whoever can show web pages. A host without one sends the player to the browser.</summary>
public interface IWebPages
{
    IWebPage Open(WebViewRequest request);
}
