using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.MainMenu.Hints;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>What the player can do next.</summary>
public enum ELobbyStep
{
    Wait,
    Retry,
    Name,
    Play,
}

/// <summary>The lobby: who, where, and one button into the city. News and account stand aside.</summary>
public sealed class LobbyView : BaseView
{
    private readonly Panel _main;
    private readonly LobbyNewsView _paper = new() { Visible = false, Place = Place.Fill() };
    private readonly Label _login = new() { Role = TextRole.Strong };
    private readonly Label _currency = new() { Role = TextRole.Number, Color = Palette.Accent };
    private readonly Label _title = new("", TextRole.Heading) { Size = 38, Wraps = true };
    private readonly Label _text = MenuPieces.Quiet("");
    private readonly Button _next;
    private readonly Button _back;
    private readonly LobbyNewsCard _latest = new();
    private readonly Column _news;
    private ELobbyStep _step;

    public LobbyView()
    {
        FreesCursor = true;
        _next = MenuPieces.Next("_lobbyPlay", () => StepRequested?.Invoke(_step));
        _back = MenuPieces.Link("_lobbyBack", () => Show(ELobbyStep.Play), "escape");
        _news = new Column(gap: 10) { _latest, new Button("_newsAll", ShowPaper) { Look = Cards.Look(isChosen: false) } };
        _main = new Panel
        {
            MenuPieces.Shade(),
            AccountBar().At(Place.TopRight(MenuPieces.Margin - 24, 32)),
            new Label("_menuCity", TextRole.Title) { Size = 24 }.At(Place.TopLeft(MenuPieces.Margin, 36)),
            new Column(gap: 16) { _title, _text, Characters, NamePanel, _next, _back }.Sized(MenuPieces.ColumnWidth).At(Place.Left(MenuPieces.Margin)),
            Servers.At(Place.BottomLeft(MenuPieces.Margin, 36)),
            _news.Sized(300).At(Place.BottomRight(MenuPieces.Margin, 36)),
        }.At(Place.Fill());
        Add(_main);
        Add(_paper);
        _paper.Closed += () => Show(ELobbyPage.Main);
        _latest.Opened += news =>
        {
            Show(ELobbyPage.FullNews);
            _paper.Open(news);
        };
        Show(ELobbyStep.Wait);
    }

    public event Action<ELobbyStep>? StepRequested;
    public event Action? SupportRequested;
    public event Action? AccountRequested;
    public event Action? LogoutRequested;

    public CharacterSelectView Characters { get; } = new();

    public InputViewItem NamePanel { get; } = new("_characterNext",
        new InputFieldItem(EInputFieldItemType.CharacterName, "_fieldFirstName", MaterialIconKind.AccountOutline),
        new InputFieldItem(EInputFieldItemType.CharacterSurname, "_fieldLastName", MaterialIconKind.AccountOutline));

    public LobbyServerRow Servers { get; } = new();

    public void SetLogin(string login) => _login.Text = login;

    public void SetHardCurrency(long amount) => _currency.Text = HardCurrencyFormatter.Format(amount);

    /// <summary>One title, one sentence and one button for whatever can be done now.</summary>
    public void Show(ELobbyStep step)
    {
        _step = step;
        _title.SetKey($"_lobby{step}Title");
        if (_text.Visible = step != ELobbyStep.Play)
            _text.SetKey($"_lobby{step}Text");
        Characters.Visible = step == ELobbyStep.Play;
        NamePanel.Visible = step == ELobbyStep.Name;
        _back.Visible = step == ELobbyStep.Name && !Characters.IsEmpty; // somebody new has nowhere to go back to
        _next.Visible = step == ELobbyStep.Retry || step == ELobbyStep.Play && Characters.Selected is not null;
        _next.Label!.SetKey(step == ELobbyStep.Retry ? "_lobbyRetry" : "_lobbyPlay");
        if (step == ELobbyStep.Name)
            NamePanel.Focus();
    }

    public void Show(ELobbyPage page)
    {
        _main.Visible = page == ELobbyPage.Main;
        _paper.Visible = page != ELobbyPage.Main;
    }

    public void InitializeNews(IReadOnlyList<NewsDto> news, RemoteImageLoader? pictures)
    {
        _news.Visible = news.Count > 0;
        if (news.Count == 0)
        {
            Show(ELobbyPage.Main);
            return;
        }

        _latest.SetData(news[0], pictures);
        _paper.Initialize(news, pictures);
    }

    private void ShowPaper()
    {
        Show(ELobbyPage.AllNews);
        _paper.ShowPage(0);
    }

    private Row AccountBar() => new Row(gap: 2, padding: new Edges(16, 4, 6, 4))
    {
        _currency, new Spacer(12), _login, new Spacer(8),
        new LanguageButton(),
        IconButton(MaterialIconKind.Lifebuoy, () => SupportRequested?.Invoke()),
        IconButton(MaterialIconKind.AccountCogOutline, () => AccountRequested?.Invoke()),
        IconButton(MaterialIconKind.Logout, () => LogoutRequested?.Invoke()),
    }.Painted(Surfaces.Chip with { Corners = Corners.Round });

    private static Button IconButton(MaterialIconKind icon, Action clicked) =>
        new Button(Icons.Get(icon), clicked, Tone.Quiet).Sized(40, 40);
}
