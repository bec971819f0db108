/*
 * Builds the lobby's screen and switches its parts, while the decisions come from LobbyPresenter.
 * Show with a step sets title, text, panels and the main button; Show with a page swaps the main
 * panel for the paper. The main button hands the current step to StepRequested, and the listener
 * answers with the next Show. Characters must be filled before a step is shown, since Show reads
 * them at that moment and doesn't follow them later. News goes to the paper and to the card of the
 * latest piece.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.MainMenu.Hints;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>What the player can do next.</summary>
public enum ELobbyStep
{
    /// <summary>
    /// Stands while an answer is awaited; the main button is hidden.
    /// </summary>
    Wait,
    Retry,

    /// <summary>The same, after the world has said that it comes back.</summary>
    Restarting,

    /// <summary>No server of the region is open.</summary>
    Closed,

    /// <summary>
    /// The chosen server has no character of this account yet, or another one is to be named.
    /// </summary>
    Name,
    Play,
}

/// <summary>The lobby: who, where, and one button into the city. News and account stand aside.</summary>
public sealed class LobbyView : BaseView
{
    private const float NewsWidth = 280, SlimNewsWidth = 170, LeastWidth = 1100, Bottom = 32;

    private readonly Panel _main;
    private readonly LobbyNewsView _paper = new() { Visible = false, Place = Place.Fill() };
    private readonly Label _title = MenuPieces.Heading("");
    private readonly Label _text = MenuPieces.Quiet("");
    private readonly Button _next;
    private readonly Button _closeName;
    private readonly LobbyNewsCard _latest = new(pictureHeight: 130, showsNumber: false);
    private readonly Column _news;
    private ELobbyStep _step;

    public LobbyView()
    {
        FreesCursor = true;
        // Reads _step at the click, so one button serves for playing and for trying again.
        _next = MenuPieces.Next("_lobbyPlay", () => StepRequested?.Invoke(_step));
        _closeName = NamePanel.AddCloseButton("_menuBack");
        _news = new Column(gap: 8) { _latest, new Button("_newsAll", ShowPaper) { Look = Cards.Look(isChosen: false) } };
        _main = new Panel
        {
            new SideShade(),
            new Label("_menuCity", TextRole.Title) { Size = 24 }.At(Place.TopLeft(MenuPieces.Margin, 38)),
            new Column(gap: 14) { _title, _text, Characters, NamePanel, _next }.Sized(MenuPieces.ColumnWidth).At(Place.Left(MenuPieces.Margin, 30)),
            Servers.At(BesideNews(NewsWidth)),
            _news.Sized(NewsWidth).At(Place.BottomRight(40, Bottom)),
            Account.At(Place.TopRight(40, 28)),
        }.At(Place.Fill());
        Account.Object.Add(new Notification.NoticeCeiling(top: 84));
        Add(_main);
        Add(_paper);

        // Goes straight back to Play without asking anybody. This holds because the close button
        // is hidden while there are no characters.
        NamePanel.ClickClose += () =>
        {
            NamePanel.Clear();
            Show(ELobbyStep.Play);
        };
        _paper.Closed += () => Show(ELobbyPage.Main);
        // Opened without isFromPage, so that Back leads to the lobby and not to the page of cards.
        _latest.Opened += news =>
        {
            Show(ELobbyPage.FullNews);
            _paper.Open(news);
        };
        // Comes last, as it touches the labels, panels and buttons made above.
        Show(ELobbyStep.Wait);
    }

    public event Action<ELobbyStep>? StepRequested;

    public LobbyAccountBar Account { get; } = new();
    public CharacterSelectView Characters { get; } = new();

    public InputViewItem NamePanel { get; } = new("_characterNext",
        new InputFieldItem(EInputFieldItemType.CharacterName, "_fieldFirstName", MaterialIconKind.AccountOutline),
        new InputFieldItem(EInputFieldItemType.CharacterSurname, "_fieldLastName", MaterialIconKind.AccountOutline));

    public LobbyServerRow Servers { get; } = new();

    /// <summary>One title, one sentence and one button for whatever can be done now.</summary>
    public void Show(ELobbyStep step)
    {
        // Compared before _step is overwritten. A repeated Name, as after a reload of the
        // characters, then doesn't pull the focus back to the panel.
        var isNew = step != _step;
        _step = step;
        // The step's name is part of the text key, so renaming a member of ELobbyStep also changes
        // which texts are looked up.
        _title.SetKey($"_lobby{step}Title");
        _text.Visible = step != ELobbyStep.Play;
        if (_text.Visible)
            _text.SetKey($"_lobby{step}Text");
        Characters.Visible = step == ELobbyStep.Play;
        NamePanel.Visible = step == ELobbyStep.Name;
        _closeName.Visible = !Characters.IsEmpty; // somebody new has nowhere to go back to
        // The chosen character matters for Play alone, since && binds more tightly than ||.
        _next.Visible = step is ELobbyStep.Retry or ELobbyStep.Restarting or ELobbyStep.Closed || step == ELobbyStep.Play && Characters.Selected is not null;
        _next.Label!.SetKey(step == ELobbyStep.Play ? "_lobbyPlay" : "_lobbyRetry");
        if (step == ELobbyStep.Name && isNew)
            NamePanel.Focus();
    }

    /// <summary>What a new character costs stands on the button that pays it.</summary>
    /// <param name="price">Null for those that cost nothing.</param>
    public void ShowPrice(long? price)
    {
        // A price of 0 still counts as a price and is written on the button; null alone gives the
        // plain text.
        if (price is { } amount)
            NamePanel.Next.Label!.SetKey("_characterNextPaid", HardCurrencyFormatter.Format(amount));
        else
            NamePanel.Next.Label!.SetKey("_characterNext");
    }

    /// <summary>
    /// AllNews and FullNews look the same from here. Whether the paper shows cards or an article is
    /// settled by ShowPage and Open.
    /// </summary>
    public void Show(ELobbyPage page)
    {
        _main.Visible = page == ELobbyPage.Main;
        _paper.Visible = page != ELobbyPage.Main;
    }

    public void InitializeNews(IReadOnlyList<NewsDto> news, RemoteImageLoader? pictures)
    {
        // May raise Closed and so return to the main page, if the open piece has no counterpart in
        // the new list.
        _paper.Initialize(news, pictures);
        _news.Visible = news.Count > 0;
        // The first piece is taken as the latest, so the order of the list matters. Without news
        // the paper has nothing to show and gives way to the lobby.
        if (news.Count > 0)
            _latest.SetData(news[0], 1, pictures);
        else
            Show(ELobbyPage.Main);
    }

    /// <summary>In a narrow window the latest piece would lie on the person.</summary>
    protected override void OnArrange(Vector2 size)
    {
        var hasRoom = size.X >= LeastWidth;
        // The card's visibility serves as the memory of the last layout, so width and place change
        // just when the limit of 1100 is crossed. Nothing else should set it.
        if (_latest.Visible != hasRoom)
        {
            (_latest.Visible, _news.Width) = (hasRoom, hasRoom ? NewsWidth : SlimNewsWidth);
            Servers.Place = BesideNews(_news.Width);
        }

        base.OnArrange(size);
    }

    /// <summary>
    /// The news column ends 40 from the right edge. At a width of 280 it reaches to 320, the
    /// servers stop at 380, and 60 stay free between them.
    /// </summary>
    private static Place BesideNews(float width) => Place.BottomEdge(new Edges(MenuPieces.Margin, 0, width + 100, Bottom));

    private void ShowPaper()
    {
        Show(ELobbyPage.AllNews);
        // Begins at the first page and also closes an article that was still open.
        _paper.ShowPage(0);
    }
}
