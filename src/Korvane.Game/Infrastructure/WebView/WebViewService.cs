/*
 * Opens a web page and hands back a task that ends with the visit. A stop address, a close request
 * from the page, the Cancel input, a cancelled token, another OpenAsync or Dispose all lead to
 * Complete, which disposes the page, ends the task and raises Closed. Page and completion are
 * cleared together, so a second ending does nothing. OnScopeStart hooks up the Cancel input and
 * Dispose lets go of it.
 */
using Quillon.Input;
using Quillon.Scopes;

namespace Korvane.Game.Infrastructure.WebView;

/// <summary>Shows one web page at a time and tells how the visit ended.</summary>
public sealed class WebViewService(IWebPages pages, InputSystem input) : IScopeStart, IDisposable
{
    private TaskCompletionSource<WebViewOutcome>? _completion; // null while nothing is open, like the page
    private CancellationTokenRegistration _cancellation;
    private IWebPage? _page;
    private WebViewRequest _request = new("");

    public event Action? Opened;
    public event Action? Closed;

    /// <summary>The visit goes on; whoever asked for the page may close it.</summary>
    public event Action<string>? LoadFailed;

    public static bool IsSupported => true;

    public bool IsOpened => _page is not null;

    public Task<WebViewOutcome> OpenAsync(WebViewRequest request, CancellationToken token = default)
    {
        // A token that is cancelled already opens nothing and leaves a page that is showing alone.
        if (token.IsCancellationRequested)
            return Task.FromResult(new WebViewOutcome(EWebViewOutcome.Closed));

        // Ends the earlier visit with Closed, so that its caller gets an answer before the fields
        // are used again.
        Close();
        var completion = _completion = new TaskCompletionSource<WebViewOutcome>();
        _request = request;
        _page = pages.Open(request);
        _page.Navigated += OnNavigated;
        _page.Failed += OnFailed;
        _page.CloseRequested += Close;
        Opened?.Invoke();
        _cancellation = token.Register(Close, useSynchronizationContext: true);
        return completion.Task;
    }

    public void Close() => Complete(new WebViewOutcome(EWebViewOutcome.Closed));

    public void OnScopeStart() => input["UI"]["Cancel"].Performed += OnBack;

    public void Dispose()
    {
        Close();
        input["UI"]["Cancel"].Performed -= OnBack;
    }

    /// <summary>The same host and the same last part of the path. The rest may differ.</summary>
    public static bool IsSameEndpoint(string url, string endpoint) =>
        Uri.TryCreate(url, UriKind.Absolute, out var first) && Uri.TryCreate(endpoint, UriKind.Absolute, out var second)
        && first.Host.Equals(second.Host, StringComparison.OrdinalIgnoreCase)
        && LastPart(first).Equals(LastPart(second), StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// The path "/pay/done/" gives "done" and "/" gives an empty text. AbsolutePath leaves out the
    /// query, so that doesn't count.
    /// </summary>
    private static string LastPart(Uri address) => address.AbsolutePath.TrimEnd('/').Split('/')[^1];

    private void OnBack(InputEvent press)
    {
        // _request outlasts its visit, so a press without a page can get as far as Close; Complete
        // then returns at once.
        if (_request.CloseOnBackButton)
            Close();
    }

    private void OnNavigated(string url)
    {
        if (_request.StopUrls.Any(stop => IsSameEndpoint(url, stop)))
            Complete(new WebViewOutcome(EWebViewOutcome.UrlMatched, url));
    }

    private void OnFailed(string reason) => LoadFailed?.Invoke(reason);

    private void Complete(WebViewOutcome outcome)
    {
        // The fields are emptied right after this test, so a handler that closes again from within
        // the steps below stops here.
        if (_page is not { } page || _completion is not { } completion)
            return;

        (_page, _completion) = (null, null);
        // Otherwise cancelling the token of a finished visit could close the next one.
        _cancellation.Dispose();
        page.Navigated -= OnNavigated;
        page.Failed -= OnFailed;
        page.CloseRequested -= Close;
        page.Dispose();
        // Code that awaits the task may run inside this call; by then the page is disposed and
        // IsOpened is false.
        completion.SetResult(outcome);
        Closed?.Invoke();
    }
}
