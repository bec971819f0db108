using Korvane.Game.UI.Design;
using Korvane.Game.UI.Map.MapMarkerTarget;
using Quillon.Interface;

namespace Korvane.Game.UI.Map.MapViews;

/// <summary>Says what lies under the cross of the big map, and leads there.</summary>
internal sealed class MapCard : Row
{
    public const float RowHeight = 68;

    private readonly Panel _sign = new Panel().Sized(44, 44);
    private readonly Label _name = new() { Role = TextRole.Strong, MaxLines = 1 };
    private readonly Label _kind = new() { Role = TextRole.Caption, MaxLines = 1 };
    private readonly Row _steps = new(gap: 4);
    private readonly Button _route;
    private string? _routeKey;

    public MapCard() : base(gap: 14, padding: new Edges(16, 12), items: Align.Center)
    {
        (Surface, Width, Height) = (Surfaces.Glass, 600, RowHeight);
        _steps.Add(new Button(Icons.Get(MaterialIconKind.ChevronLeft), () => Stepped?.Invoke(-1)));
        _steps.Add(new Button(Icons.Get(MaterialIconKind.ChevronRight), () => Stepped?.Invoke(1)));
        _route = new Button("_mapRoute", () => RouteClicked?.Invoke(), Icons.Get(MaterialIconKind.Directions), Tone.Accent) { Shortcut = "enter" };
        Add(_sign);
        Add(new Column(gap: 2) { _name, _kind }.Growing());
        Add(_steps);
        Add(_route);
    }

    /// <summary>To the next sign of the same kind, or back.</summary>
    public event Action<int>? Stepped;

    public event Action? RouteClicked;

    /// <param name="sign">Null for an open place.</param>
    public void Show(IMapTarget? sign, bool hasMore)
    {
        var nameKey = sign?.FindNameKey(Host.Texts);
        (_steps.Visible, _kind.Visible) = (hasMore, nameKey is not null); // else it has the name of its kind
        _sign.Object.DestroyChildren();
        _sign.Add(sign is null
            ? Pieces.Badge(MaterialIconKind.MapMarker, Palette.Dim, 44)
            : Pieces.Badge(sign.DescriptionIcon, sign.IconColor, 44));
        if (sign is null)
        {
            _name.SetKey("_mapPlace");
            return;
        }

        (nameKey is null ? Words.Plain(sign.Description) : Words.Key(nameKey)).ShowOn(_name);
        _kind.Text = sign.Description;
    }

    /// <param name="key">What its button does; null for none.</param>
    public void ShowRoute(string? key)
    {
        _route.Visible = key is not null;
        if (key is not null && _routeKey != key)
            _route.Label!.SetKey(_routeKey = key);
    }
}
