/*
 * Holds a card for each listed server, shows those of one region in a stepping row, and reports
 * what the player picks. Initialize builds the cards and needs Pictures set beforehand. ShowRegion
 * sets which cards are visible, and LayOut derives their width and the scroll range from that.
 * SetSelected marks a server silently for callers who already know, whereas Select is the player's
 * way and raises ServerSelected. Update lays the row out again when its width has changed.
 */
using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>The servers of a region, four at a time. With a single one there is nothing to choose, only to know.</summary>
public sealed class LobbyServerRow : Row, IUpdate
{
    private const int MaxVisibleServerCards = 4, WideLayoutServerCount = 2;
    private const float CardGap = 10, LeastCard = 150; // wide enough for its state

    private static readonly Color[] Fallbacks = [.. "2F7F93 B4573D 4F7F77 7E6BB5".Split(' ').Select(Color.FromHex)];

    private readonly List<LobbyServerCard> _cards = [];
    private readonly LobbySnapScrollRect _scroll = new(CardGap) { Grow = 1 };
    private readonly Dropdown _regions = new() { Width = 200, Visible = false };
    private readonly Button _back;
    private readonly Button _forward;
    private IReadOnlyList<ServerRegionOption> _options = [];
    private float _laidOutFor; // width of the window
    /// <summary>
    /// How many cards fit side by side, as LayOut last found; SetSelected needs it to scroll no
    /// further than necessary.
    /// </summary>
    private int _inSight = MaxVisibleServerCards;

    public LobbyServerRow() : base(items: Align.Stretch)
    {
        // Set first, because the arrows and the place of the dropdown are worked out from it.
        Height = 68;
        _back = Arrow(MaterialIconKind.ChevronLeft, -1);
        _forward = Arrow(MaterialIconKind.ChevronRight, 1);
        Add(_scroll);
        Add(_regions.Floating(Place.BottomLeft(0, Height + CardGap)));
        Add(_back.Floating(Place.Left(-42)));
        Add(_forward.Floating(Place.Right(-42)));
        // The arrows follow this event alone. Configure raises it even if the index stays, so they
        // are right after a new layout too.
        _scroll.IndexChanged += () => (_back.Visible, _forward.Visible) = (_scroll.CanStepBack, _scroll.CanStepForward);
        _regions.Changed += OnRegionChanged;
    }

    /// <summary>Null when the region has no open one.</summary>
    public event Action<ServerData?>? ServerSelected;

    public event Action<string>? RegionSelected;

    /// <summary>Brings the covers; null leaves the cards plain.</summary>
    public RemoteImageLoader? Pictures { get; set; }

    /// <summary>
    /// 0 while no server is chosen.
    /// </summary>
    public int SelectedId { get; private set; }

    /// <summary>
    /// Read from the cards' visibility, so ShowRegion must have run for the region in question.
    /// </summary>
    private List<LobbyServerCard> InRegion => _cards.FindAll(static card => card.Visible);

    public void Initialize(
        IReadOnlyList<ServerData> servers, IReadOnlyList<ServerRegionOption> regions, string? region, int selectedId)
    {
        _cards.ForEach(static card => card.Visible = false);
        _cards.Clear();
        _scroll.Content.Object.DestroyChildren();
        foreach (var server in servers)
        {
            // The count is taken before the card is added: the fifth card finds 4, and 4 % 4 gives
            // it the first colour again.
            _cards.Add(new LobbyServerCard(server, Fallbacks[_cards.Count % Fallbacks.Length], Pictures));
            _cards[^1].Clicked += () => Select(server);
        }

        _scroll.Content.Add(_cards);
        // The dropdown reports an index into this list, so both must keep the same order.
        _options = regions;
        _regions.SetChoices([.. regions.Select(static option => new Choice(
            option.NameKey, option.Icon is { } icon ? Icons.Get(icon) : null, IsLiteral: !option.IsNamed))]);
        _regions.Visible = regions.Count > 1;
        // Comes before SetSelected, which may move on to the region of the chosen server; the
        // other way round that server could end up hidden.
        ShowRegion(region);
        SetSelected(selectedId);
    }

    public void SetPing(int serverId, int milliseconds) => _cards.Find(card => card.Server.Id == serverId)?.SetPing(milliseconds);

    /// <summary>Brings it into sight, without a word to anybody.</summary>
    public void SetSelected(int serverId)
    {
        SelectedId = serverId;
        _cards.ForEach(card => card.SetSelected(card.Server.Id == serverId));
        if (_cards.Find(card => card.Server.Id == serverId) is not { } chosen)
            return;

        if (!chosen.Visible)
            ShowRegion(chosen.Server.Region);
        var place = InRegion.IndexOf(chosen);
        // Moves just far enough. With four in sight, place 5 and index 0, the index is clamped to
        // 2..5 and the row steps by 2; from index 3 it stays.
        _scroll.Step(Math.Clamp(_scroll.Index, place - _inSight + 1, place) - _scroll.Index);
    }

    public void Update(float delta)
    {
        if (_scroll.Rect.Size.X != _laidOutFor)
            LayOut();
    }

    private Button Arrow(MaterialIconKind icon, int step) =>
        new Button(Icons.Get(icon), () => _scroll.Step(step)) { Look = Cards.Look(isChosen: false), Visible = false }.Sized(36, Height);

    private void OnRegionChanged(int index)
    {
        ShowRegion(_options[index].Code);
        RegionSelected?.Invoke(_options[index].Code);
        // A chosen server that also shows in the new region stays chosen. Otherwise the first open
        // one is taken, or null if there is none.
        if (InRegion.TrueForAll(card => card.Server.Id != SelectedId))
            Select(InRegion.Find(static card => !card.Server.IsDisabled)?.Server);
    }

    private void ShowRegion(string? code)
    {
        // An unknown code gives -1, which becomes 0, the first option.
        var index = Math.Max(_options.ToList().FindIndex(option => ServerRegions.IsSame(option.Code, code)), 0);
        // Silent, since OnRegionChanged would otherwise save the region and might choose another
        // server.
        _regions.SetSilently(index);
        var region = _options.ElementAtOrDefault(index).Code;
        foreach (var card in _cards)
            card.Visible = ServerRegions.Shows(region, card.Server);
        LayOut();
    }

    private void LayOut()
    {
        _laidOutFor = _scroll.Rect.Size.X;
        var cards = InRegion;
        // The gap is added because n cards have n - 1 gaps. A width of 500 gives 510 / 160, so 3
        // cards of (500 - 20) / 3 = 160 each. At least 1 remains even for an empty region, as the
        // next line divides by it.
        _inSight = Math.Clamp((int)((_laidOutFor + CardGap) / (LeastCard + CardGap)), 1, Math.Clamp(cards.Count, 1, MaxVisibleServerCards));
        var width = Math.Clamp((_laidOutFor - CardGap * (_inSight - 1)) / _inSight, 0, MenuPieces.ColumnWidth);
        cards.ForEach(card => card.SetLayout(width, isWide: cards.Count <= WideLayoutServerCount));
        // Seven cards with four in sight leave 3 as the last index; an empty region gives -1,
        // which Configure raises to 0.
        _scroll.Configure(width + CardGap, cards.Count - _inSight);
    }

    private void Select(ServerData? server)
    {
        // A click on the chosen card asks nothing again. Null isn't equal to 0, so an empty choice
        // gets through and is reported.
        if (server?.Id == SelectedId)
            return;

        // Marked before the event, because a handler may come back with a selection of its own
        // before Invoke returns.
        SetSelected(server?.Id ?? 0);
        ServerSelected?.Invoke(server);
    }
}
