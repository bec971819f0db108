/*
 * Shows news as a page of cards or as one full article, both in the same panel. ShowArticle is the
 * switch between them: _opened holds the article's index, or -1 while the page shows. ShowPage
 * fills the cards from _news and closes an open article, while Open fills the article. Initialize
 * has to run before the view is seen, because that is what first hides the article. A click on a
 * card leads to Open, and Back returns to the page or raises Closed, depending on where the
 * article was opened from.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>The paper: four pieces on a page, and one of them in full.</summary>
public sealed class LobbyNewsView : Column
{
    private readonly LobbyNewsCard[] _cards = new LobbyNewsCard[NewsPages.NewsPerPage];
    private readonly Row _page;
    private readonly Row _pageButtons = new(gap: 6, justify: Justify.Center);
    private readonly Row _article;
    private readonly Label _title = new() { Role = TextRole.Heading, Wraps = true };
    private readonly Label _text = new() { Wraps = true, Size = 17 };
    private readonly Label _date = new() { Color = Palette.Dim };
    private readonly RemotePicture _picture = RemotePicture.OfPaper(radius: 16);
    private List<NewsDto> _news = [];
    private RemoteImageLoader? _pictures;
    /// <summary>
    /// Counts from zero and outlives Initialize, so a reloaded list shows the same page if it still
    /// has one.
    /// </summary>
    private int _pageIndex;
    private int _opened = -1;
    private bool _cameFromPage; // else from the lobby's own card

    public LobbyNewsView() : base(gap: 24, padding: new Edges(MenuPieces.Margin, 32))
    {
        Surface = new Surface { Fill = Palette.Night.WithAlpha(0.8f), Glass = 1 }; // long texts want calm ground
        for (var i = 0; i < _cards.Length; i++)
            (_cards[i] = new LobbyNewsCard(250, showsNumber: true)).Opened += news => Open(news, isFromPage: true);

        // Each card keeps its quarter, also on a page that isn't full.
        _page = new Row(gap: 20, items: Align.Stretch) { _cards.Select(static card => new Panel { card.At(Place.Fill()) }.Growing()) };
        _article = new Row(gap: 40, items: Align.Stretch)
        {
            new Panel { _picture.Sized(height: 360).At(Place.TopEdge()) }.Growing(),
            new Panel { new Column(gap: 14) { _date, _title, new ScrollView { new Column { _text } }.Growing() }.At(Place.Fill()) }.Growing(),
        };

        Add(new Row(gap: 12)
        {
            MenuPieces.Link("_menuBack", Back, "escape", MaterialIconKind.ArrowLeft),
            new Spacer { Grow = 1 }, // in the middle one reads how far the city is
            new Label("_newsTitle", TextRole.Heading),
        });
        Add(new Panel { _page.Sized(height: 440).At(Place.TopEdge()), _article.At(Place.Fill()) }.Growing());
        Add(_pageButtons);
    }

    /// <summary>Back to the lobby's first page.</summary>
    public event Action? Closed;

    /// <summary>Whoever reads a piece goes on reading, perhaps in another language.</summary>
    public void Initialize(IReadOnlyList<NewsDto> news, RemoteImageLoader? pictures)
    {
        // Kept aside because ShowPage ends the article and sets _opened to -1.
        var opened = _opened;
        (_news, _pictures) = ([.. news], pictures);
        ShowPage(_pageIndex);
        // The same place in the new list is taken as the same piece. If index 3 was open and three
        // pieces came, there is nothing to show and the paper closes.
        if (opened >= news.Count)
            Closed?.Invoke();
        else if (opened >= 0)
            Open(news[opened], _cameFromPage);
    }

    public void ShowPage(int page)
    {
        var count = NewsPages.Count(_news.Count);
        // With no news count is 0, the upper bound becomes 0 instead of -1, and the page is 0.
        _pageIndex = Math.Clamp(page, 0, Math.Max(0, count - 1));
        for (var i = 0; i < _cards.Length; i++)
        {
            // With four to a page, the third card (i = 2) of page 1 shows index 6 and carries the
            // number 7.
            var index = _pageIndex * NewsPages.NewsPerPage + i;
            _cards[i].Visible = index < _news.Count;
            if (index < _news.Count)
                _cards[i].SetData(_news[index], index + 1, _pictures);
        }

        ShowArticle(-1);
        // Built anew because colour, range and whether an arrow can be pressed are fixed when a
        // button is made.
        _pageButtons.Object.DestroyChildren();
        _pageButtons.Add(Turn(MaterialIconKind.ChevronLeft, _pageIndex - 1, count));
        var first = NewsPages.FirstButton(_pageIndex, count);
        // The length is cut so that no button points past the last page. It must not be negative,
        // or Range throws.
        _pageButtons.Add(Enumerable.Range(first, Math.Min(count - first, NewsPages.MaxButtons)).Select(PageButton));
        _pageButtons.Add(Turn(MaterialIconKind.ChevronRight, _pageIndex + 1, count));
    }

    public void Open(NewsDto news, bool isFromPage = false)
    {
        (_title.Text, _text.Text, _date.Text, _cameFromPage) = (news.Title, news.Description, news.Date, isFromPage);
        // A piece that isn't in the current list gives -1, and the page shows instead of the
        // article.
        ShowArticle(_news.IndexOf(news));
        _picture.ShowAsync(news.ImageLink, _pictures).Forget();
    }

    private Button PageButton(int page) => new("", () => ShowPage(page), tone: page == _pageIndex ? Tone.Accent : Tone.Quiet)
    {
        Pieces.Literal($"{page + 1}", TextRole.Number).Also(label => label.Color = page == _pageIndex ? Palette.OnAccent : Palette.Ink),
    };

    /// <summary>
    /// The page is the one the arrow leads to, so -1 and count, one step beyond either end, disable
    /// it.
    /// </summary>
    private Button Turn(MaterialIconKind icon, int page, int count) =>
        new(Icons.Get(icon), () => ShowPage(page), Tone.Quiet) { Interactable = page >= 0 && page < count };

    private void Back()
    {
        // Read before ShowArticle resets _opened.
        var staysOpen = _opened >= 0 && _cameFromPage;
        // Done on closing too, so that a later Initialize doesn't open the article again.
        ShowArticle(-1);
        if (!staysOpen)
            Closed?.Invoke();
    }

    /// <param name="index">-1 shows the page instead.</param>
    private void ShowArticle(int index)
    {
        _opened = index;
        _article.Visible = index >= 0;
        _page.Visible = _pageButtons.Visible = index < 0;
    }
}
