using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>The paper: four pieces on a page, and one of them in full.</summary>
public sealed class LobbyNewsView : Column
{
    private readonly Panel _grid = new() { Grow = 1 };
    private readonly LobbyNewsCard[] _cards = new LobbyNewsCard[NewsPages.NewsPerPage];
    private readonly Row _pages = new(gap: 6, justify: Justify.Center);
    private readonly Column _article;
    private readonly Label _title = new() { Role = TextRole.Heading, Wraps = true };
    private readonly Label _text = new() { Wraps = true, Size = 16 };
    private readonly Label _date = new() { Color = Palette.Dim };
    private readonly Image _picture = new() { Fit = PictureFit.Cover, Place = Place.Fill() };
    private List<NewsDto> _news = [];
    private RemoteImageLoader? _pictures;
    private int _page;
    private int _opened = -1;

    public LobbyNewsView() : base(gap: 20, padding: new Edges(MenuPieces.Margin, 40))
    {
        Surface = new Surface { Fill = Palette.Night.WithAlpha(0.6f) }; // long texts want calm ground
        for (var i = 0; i < _cards.Length; i++)
            (_cards[i] = new LobbyNewsCard(220)).Opened += Open;
        _grid.Add(new Row(gap: 20, items: Align.Stretch) { _cards.Select(static card => card.Growing()) }.At(Place.TopEdge()));
        _grid.Add((_article = new Column(gap: 18)
        {
            new Clip(radius: 16) { LobbyNewsCard.Placeholder(), _picture }.Sized(height: 260),
            _date, _title,
            new ScrollView { _text }.Growing(),
        }.Sized(760)).At(Place.LeftEdge()));
        Add(new Row(gap: 12)
        {
            new Button("_newsBack", Back, Icons.Get(MaterialIconKind.ArrowLeft), Tone.Quiet) { Shortcut = "escape" },
            new Label("_newsTitle", TextRole.Heading),
        });
        Add(_grid);
        Add(_pages);
    }

    /// <summary>Back to the lobby's first page.</summary>
    public event Action? Closed;

    /// <summary>Whoever reads a piece goes on reading, perhaps in another language.</summary>
    public void Initialize(IReadOnlyList<NewsDto> news, RemoteImageLoader? pictures)
    {
        var opened = _opened;
        (_news, _pictures) = ([.. news], pictures);
        ShowPage(_page);
        if (opened >= 0 && opened < news.Count)
            Open(news[opened]);
    }

    public void ShowPage(int page)
    {
        var count = NewsPages.Count(_news.Count);
        _page = Math.Clamp(page, 0, Math.Max(0, count - 1));
        for (var i = 0; i < _cards.Length; i++)
        {
            var index = _page * NewsPages.NewsPerPage + i;
            _cards[i].Visible = index < _news.Count;
            if (index < _news.Count)
                _cards[i].SetData(_news[index], _pictures);
        }

        ShowArticle(false);
        _pages.Object.DestroyChildren();
        _pages.Add(Turn(MaterialIconKind.ChevronLeft, _page - 1, count));
        var first = NewsPages.FirstButton(_page, count);
        for (var i = first; i < Math.Min(count, first + NewsPages.MaxButtons); i++)
        {
            var number = i;
            _pages.Add(new Button("", () => ShowPage(number), tone: i == _page ? Tone.Accent : Tone.Quiet)
            {
                Pieces.Literal($"{i + 1}", TextRole.Number).Also(label => label.Color = number == _page ? Palette.OnAccent : Palette.Ink),
            });
        }

        _pages.Add(Turn(MaterialIconKind.ChevronRight, _page + 1, count));
    }

    public async void Open(NewsDto news)
    {
        (_title.Text, _text.Text, _date.Text) = (news.Title, news.Description, news.Date);
        ShowArticle(true);
        _opened = _news.IndexOf(news);
        _picture.Picture = null;
        if (_pictures is not null && await _pictures.LoadAsync(news.ImageLink) is { } picture && _title.Text == news.Title)
            _picture.Picture = picture;
    }

    private Button Turn(MaterialIconKind icon, int page, int count) =>
        new(Icons.Get(icon), () => ShowPage(page), Tone.Quiet) { Interactable = page >= 0 && page < count };

    private void Back()
    {
        if (_article.Visible)
            ShowArticle(false);
        else
            Closed?.Invoke();
    }

    private void ShowArticle(bool isShown)
    {
        _opened = -1;
        _article.Visible = isShown;
        _pages.Visible = !isShown;
        foreach (var card in _cards)
            card.ParentWidget!.Visible = !isShown;
    }
}
