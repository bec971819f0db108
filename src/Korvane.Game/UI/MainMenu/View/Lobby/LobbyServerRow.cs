using Korvane.Game.UI.Design;
using Quillon.Interface;

namespace Korvane.Game.UI.MainMenu.View.Lobby;

/// <summary>The servers of a region, four at a time. With a single one there is nothing to choose, only to know.</summary>
public sealed class LobbyServerRow : Column
{
    private const int MaxVisibleServerCards = 4;
    private const float CardWidth = 200;

    private readonly Row _cards = new(gap: 12);
    private readonly Dropdown _regions = new() { Width = 160 };
    private readonly Button _back;
    private readonly Button _forward;
    private IReadOnlyList<ServerData> _servers = [];
    private IReadOnlyList<ServerRegionOption> _options = [];
    private int _first; // of the visible cards

    public LobbyServerRow() : base(gap: 10)
    {
        _back = new Button(Icons.Get(MaterialIconKind.ChevronLeft), () => Step(-1), Tone.Quiet);
        _forward = new Button(Icons.Get(MaterialIconKind.ChevronRight), () => Step(1), Tone.Quiet);
        Add(_regions);
        Add(new Row(gap: 4) { _back, _cards, _forward });
        _regions.Changed += index =>
        {
            _first = 0;
            Rebuild();
            RegionSelected?.Invoke(_options[index].Code);
            if (InRegion.All(server => server.Id != SelectedId) && InRegion.FirstOrDefault(static server => !server.IsDisabled) is { } first)
                Select(first);
        };
    }

    public event Action<ServerData>? ServerSelected;
    public event Action<string>? RegionSelected;

    /// <summary>Brings the covers; null leaves the cards plain.</summary>
    public RemoteImageLoader? Pictures { get; set; }

    public int SelectedId { get; private set; }

    public void Initialize(
        IReadOnlyList<ServerData> servers, IReadOnlyList<ServerRegionOption> regions, string? region, int selectedId)
    {
        (_servers, _options, SelectedId, _first) = (servers, regions, selectedId, 0);
        var index = regions.ToList().FindIndex(option => option.Code == region);
        _regions.SetChoices([.. regions.Select(static option => new Choice(option.NameKey, IsLiteral: !option.IsNamed))], Math.Max(0, index));
        _regions.Visible = regions.Count > 1;
        Rebuild();
    }

    public void SetPing(int serverId, int milliseconds)
    {
        foreach (var card in _cards.OfType<LobbyServerCard>())
        {
            if (card.Server.Id == serverId)
                card.SetPing(milliseconds);
        }
    }

    private IEnumerable<ServerData> InRegion
    {
        get
        {
            var region = _regions.Selected >= 0 && _regions.Selected < _options.Count ? _options[_regions.Selected].Code : null;
            return _servers.Where(server => region is null || ServerRegions.IsSame(server.Region, region));
        }
    }

    private void Step(int direction)
    {
        _first += direction;
        Rebuild();
    }

    private void Rebuild()
    {
        var shown = InRegion.ToArray();
        _cards.Object.DestroyChildren();
        foreach (var server in shown.Skip(_first).Take(MaxVisibleServerCards))
        {
            var card = new LobbyServerCard(server, Pictures).Sized(CardWidth);
            card.SetSelected(server.Id == SelectedId);
            card.Clicked += () => Select(server);
            _cards.Add(card);
        }

        _back.Visible = _first > 0;
        _forward.Visible = _first + MaxVisibleServerCards < shown.Length;
    }

    /// <summary>Without a word to anybody.</summary>
    public void SetSelected(int serverId)
    {
        SelectedId = serverId;
        foreach (var card in _cards.OfType<LobbyServerCard>())
            card.SetSelected(card.Server.Id == SelectedId);
    }

    private void Select(ServerData server)
    {
        SetSelected(server.Id);
        ServerSelected?.Invoke(server);
    }
}
