using Korvane.Content.Texts;
using Quillon;
using Quillon.Input;
using Quillon.Interface;

namespace Korvane.Content.Interface.Gallery;

/// <summary>Shows one page of the gallery at a time. F1 leads to the list of all, F2 changes the language.</summary>
public sealed class GalleryHall : Component
{
    private readonly Picture? _view;
    private readonly string _first;
    private readonly Canvas _home;
    private Canvas? _page; // null until it stands in a scene

    /// <param name="view">What lies behind the screens, instead of a painted city.</param>
    public GalleryHall(string name, Picture? view = null)
    {
        (_first, _view) = (Gallery.Check(name), view);
        _home = new Canvas { new Button(Icons.Get(MaterialIconKind.ViewGridOutline), () => Open(Gallery.Index)).At(Place.TopRight(16, 16)) };
        (_home.Order, _home.Visible) = (70, false);
        new GameObject(nameof(GalleryHall)).Add(this);
    }

    /// <summary>The page stands, and nothing on it waits for a worker.</summary>
    public bool IsComplete => _page is not (null or Showroom { IsLoading: true } or SoundsScreen { IsLoading: true });

    protected override void OnStarted()
    {
        Object.Scene!.Add(_home);
        var keys = Host.Get<InputSystem>().AddMap(nameof(Gallery))
            .Add("Index", InputKind.Press, "keyboard/f1", "gamepad/back").Add("Language", InputKind.Press, "keyboard/f2");
        keys.Enabled = true;
        keys["Index"].Performed += _ => Open(Gallery.Index);
        keys["Language"].Performed += _ => SwitchLanguage();
        Open(_first);
    }

    private void Open(string name)
    {
        _home.Visible = _page is not null && name != Gallery.Index; // not on a page that was asked for by name, for its picture
        _page?.Object.Destroy();
        Object.Scene!.Add(_page = name == Gallery.Index ? BuildIndex() : Gallery.Build(name, _view));
    }

    private void SwitchLanguage() => Host.Texts.Select(Host.Texts.Current == GameTexts.Russian ? GameTexts.English : GameTexts.Russian);

    private Canvas BuildIndex() => new Canvas { FreesCursor = true }.Also(index => index.Add(
    [
        Gallery.Wall(),
        new Column(gap: 12)
        {
            new Row(gap: 20)
            {
                new Label("_galleryTitle", TextRole.Heading).Growing(),
                Pieces.Hint("F1", "_galleryIndex"),
                new Button("_galleryLanguage", SwitchLanguage, Icons.Get(MaterialIconKind.Translate)),
            },
            new ScrollView { new Column(gap: 10) { Gallery.Groups.SelectMany(group => ListOf(group.Key, group.Names)) } }.Growing(),
        }.At(Place.Fill(new Edges(Pieces.Edge * 2, Pieces.Edge))),
    ]));

    private Widget[] ListOf(string key, IEnumerable<string> names) =>
    [
        new Label(key, TextRole.Caption),
        new Grid(0, gap: 8, minCellWidth: 128) { names.Select(name => new Button("", () => Open(name)) { Pieces.Literal(name, TextRole.Strong) }) },
    ];
}
