using Korvane.Game.Infrastructure.WebView;
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.WebPages;

/// <summary>Opens pages in the system's browser, while the game waits for the player to come back.</summary>
internal sealed class BrowserPages(Host host) : IWebPages
{
    public IWebPage Open(WebViewRequest request)
    {
        var page = new BrowserPage(request);
        host.Scenes.Persistent.Add(page);
        return page;
    }

    private sealed class BrowserPage : Canvas, IWebPage
    {
        private const int AboveScreens = 80;

        private readonly string _url;

        public BrowserPage(WebViewRequest request)
        {
            _url = request.Url;
            (Order, CatchesPointer, FreesCursor) = (AboveScreens, true, true);
            Add(Pieces.Shade(0.5f));
            Add(new Column(gap: 16, padding: 32)
            {
                new Label("_webPageTitle", TextRole.Heading),
                new Label("_webPageText") { Wraps = true, Color = Palette.Dim },
                new Row(gap: 12)
                {
                    new Button("_webPageDone", () => CloseRequested?.Invoke(), tone: Tone.Accent) { Shortcut = "enter" },
                    new Button("_webPageAgain", Show),
                },
            }.Painted(Surfaces.Glass).At(Place.Center()).Sized(460));
        }

        /// <summary>A browser keeps to itself where it is, until a page leads to an address that the system hands to the game.</summary>
        public event Action<string>? Navigated
        {
            add => Host.App.LinkOpened += value;
            remove => Host.App.LinkOpened -= value;
        }

        public event Action<string>? Failed;
        public event Action? CloseRequested;

        public void Dispose() => Object.Destroy();

        protected override void OnStarted() => Show();

        private void Show()
        {
            if (!Host.App.OpenAddress(_url))
                Failed?.Invoke($"No browser opens {_url}");
        }
    }
}
