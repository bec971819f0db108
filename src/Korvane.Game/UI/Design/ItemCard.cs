using Korvane.Game.Core.Inventory;
using Quillon.Interface;

namespace Korvane.Game.UI.Design;

/// <summary>A thing on a shelf: its picture, its name and its price. A click chooses it, and the next one by keys leads on to what Enter means.</summary>
public sealed class ItemCard : Button
{
    private const float PictureHeight = 84, PaleAlpha = 0.35f;

    private static readonly ButtonLook Plain = new(Surfaces.Card, Surfaces.CardHover, Surfaces.Card, Surfaces.Card)
    {
        Content = Palette.Ink, DisabledContent = Palette.Faint, Padding = new Edges(8),
    };

    private static readonly ButtonLook Chosen = Marked(Surfaces.CardChosen), ChosenForKv = Marked(Surfaces.CardChosenForKv);
    private static readonly Surface Ground = new() { Fill = Fill.Vertical(Color.White.WithAlpha(0.09f), Color.White.WithAlpha(0.02f)), Corners = 11 };

    private readonly Image _picture = new(null, 76) { Place = Place.Center() };
    private readonly Label _name = new() { Size = 13, Weight = FontWeight.Medium, Wraps = true, MaxLines = 2 };
    private readonly PriceTag _price = new();
    private readonly Label _count = new() { Role = TextRole.Number, Size = 13, Place = Place.BottomRight(7, 4), Visible = false };

    private PriceKind _kind;

    public ItemCard(Action? onClick = null)
    {
        Clicked += () =>
        {
            var leadsOn = IsChosen && Interface.Focus == this;
            onClick?.Invoke();
            if (leadsOn && FindMain() is { } main)
                Interface.SetFocus(main);
        };
        (Look, Items) = (Plain, Align.Stretch); // so that pictures and prices of a line are level, however long the names
        Add(new Column(gap: 10)
        {
            new Panel { _picture, _count }.Painted(Ground).Sized(height: PictureHeight),
            new Column(gap: 2, padding: new Edges(4, 0, 4, 4)) { _name, new Spacer(), _price }.Growing(),
        }.Growing());
    }

    /// <summary>What it stands for now. Ask again after a picture has been loaded: the card may show another thing by then.</summary>
    public InventoryItemConfig? Item { get; set; }

    /// <summary>Several are counted on the picture; without any, it pales.</summary>
    public uint Count
    {
        set => (_count.Text, _count.Visible, _picture.Alpha) = ($"{value}×", value > 1, value == 0 ? PaleAlpha : 1);
    }

    public bool IsChosen
    {
        get => Look != Plain;
        set => Look = !value ? Plain : _kind == PriceKind.Kv ? ChosenForKv : Chosen;
    }

    /// <param name="picture">Null while it is loading.</param>
    public ItemCard Show<T>(Picture? picture, string nameKey, T price, PriceKind kind = PriceKind.Cash) where T : IBinaryInteger<T>
    {
        ShowPicture(picture);
        ShowPrice(nameKey, price, kind);
        return this;
    }

    public void ShowPrice<T>(string nameKey, T price, PriceKind kind) where T : IBinaryInteger<T>
    {
        _name.SetKey(nameKey);
        _name.Visible = nameKey.Length > 0;
        _price.Show(price, kind);
        (_kind, IsChosen) = (kind, IsChosen);
    }

    /// <summary>Something that costs nothing.</summary>
    public ItemCard Show(Picture? picture, string nameKey)
    {
        _price.Visible = false;
        ShowPicture(picture);
        _name.SetKey(nameKey);
        return this;
    }

    public void ShowPicture(Picture? picture) => _picture.Picture = picture;

    private Button? FindMain() =>
        Interface.KeyOwner?.Object.FindAllInChildren<Button>().Find(static button => button is { Shortcut: "enter", IsInteractable: true });

    private static ButtonLook Marked(Surface surface) => Plain with { Normal = surface, Hover = surface, Pressed = surface };
}
