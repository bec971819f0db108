/*
 * Checks when a web page visit ends and with which outcome. WebViewService opens its pages through
 * the fake Pages, which keeps the newest one so that a test can navigate it. A visit is a task
 * that completes when its page closes, whether by a stop address, Escape, a token, Close or the
 * next visit.
 */
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.Infrastructure.WebView;
using Quillon.Testing;

namespace Korvane.Game.Tests.StartUp;

public sealed class WebViewTests : IDisposable
{
    private readonly TestHost _test = new();
    private readonly WebViewService _service;
    private readonly Pages _pages = new();
    private readonly TestPlayer _player;

    public WebViewTests()
    {
        _player = new TestPlayer(_test.Host, GameInput.Create);
        _service = new WebViewService(_pages, _player.Input);
        _service.OnScopeStart();
    }

    public void Dispose() => _test.Dispose();

    [Theory]
    [InlineData("https://PAY.test/a/b/Done/?id=7", true, Label = "host and last part count, in any letter case")]
    [InlineData("https://other.test/done", false)]
    [InlineData("https://pay.test/done/more", false)]
    [InlineData("no address", false)]
    public void A_visit_ends_where_the_caller_said(string reached, bool ends)
    {
        var visit = _service.OpenAsync(new WebViewRequest("https://pay.test/") { StopUrls = ["https://pay.test/done"] });
        // The path before the last part, a closing slash and the query don't count, so
        // /a/b/Done/?id=7 matches /done, while /done/more ends in another part.
        _pages.Last!.Go(reached);
        Assert.Equal(ends, visit.IsCompleted);
        Assert.Equal(!ends, _service.IsOpened);
        // This completes a visit that is still open, so reading Result below can't block. One that
        // has ended keeps its UrlMatched outcome and the address as it was reached.
        _service.Close();
        Assert.Equal(ends ? new(EWebViewOutcome.UrlMatched, reached) : new WebViewOutcome(EWebViewOutcome.Closed), visit.Result);
    }

    [Fact]
    public void Escape_the_caller_and_the_next_visit_close_a_page_once()
    {
        var closed = 0;
        _service.Closed += () => closed++;
        using var token = new CancellationTokenSource();
        var first = _service.OpenAsync(new WebViewRequest("https://a.test"));
        // Opening the second visit closes the first, the token closes the second, and Escape the
        // third. The Close that follows finds nothing open, so the count stays at three.
        var second = _service.OpenAsync(new WebViewRequest("https://b.test"), token.Token);
        token.Cancel();
        var third = _service.OpenAsync(new WebViewRequest("https://c.test"));
        _player.Key("escape");
        _service.Close();
        Assert.All([first, second, third], visit => Assert.Equal(EWebViewOutcome.Closed, visit.Result.Type));
        Assert.Equal(3, closed);
        // With a token that is already cancelled the visit ends at once and no page is opened,
        // hence still three pages.
        Assert.Equal(EWebViewOutcome.Closed, _service.OpenAsync(new WebViewRequest("https://d.test"), token.Token).Result.Type);
        Assert.Equal(3, _pages.Count);
    }

    private sealed class Pages : IWebPages
    {
        public Page? Last { get; private set; }
        public int Count { get; private set; }

        public IWebPage Open(WebViewRequest request)
        {
            Count++;
            return Last = new Page();
        }
    }

    private sealed class Page : IWebPage
    {
        public event Action<string>? Navigated;
        /// <summary>
        /// Empty accessors satisfy the interface for events that no test raises.
        /// </summary>
        public event Action<string>? Failed { add { } remove { } }
        public event Action? CloseRequested { add { } remove { } }

        public void Go(string address) => Navigated?.Invoke(address);
        public void Dispose() { }
    }
}
