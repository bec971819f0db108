/*
 * Lists goods on a shelf beside the details of the chosen one, and turns a press of the buy button
 * into BuyClicked with the matching offer. The shelf speaks in indexes, so _goods must hold the
 * same goods in the same order as the shelf. Fill replaces both together.
 */
using Korvane.Game.Meta.Shop;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Shop.Detail;

/// <summary>A small shop: a list of things, and one way to pay.</summary>
public sealed class DetailShopView : BaseView
{
    private readonly Shelf _shelf = new(3);
    private readonly GoodDetails _details = new();
    private readonly PriceTag _money = new();
    private readonly Window _window;
    private (ShopItemData Offer, ShelfGood Good)[] _goods = [];
    private ItemPictures _pictures = static (_, _) => Task.FromResult<Picture?>(null);

    public DetailShopView()
    {
        FreesCursor = true;
        _shelf.Chosen += index => _details.Show(_goods[index].Good, _pictures);
        _details.Add(new Button("_shopBuy", Buy, Icons.Get(MaterialIconKind.Cash), Tone.Accent) { Shortcut = "enter", Height = 46, IsAside = true });
        _window = new Window("_shopTitle", () => ExitClicked?.Invoke(), beside: _money)
        {
            new Row(gap: 20, items: Align.Stretch) { _shelf, _details }.Growing(),
        };
        Content = _window.Sized(880, 560);
        Add(Content);
    }

    public event Action<ShopItemData>? BuyClicked;
    public event Action? ExitClicked;

    public void Fill(string nameKey, (ShopItemData Offer, ShelfGood Good)[] goods, ItemPictures pictures)
    {
        (_goods, _pictures) = (goods, pictures);
        _window.Title.SetKey(nameKey);
        // Cleared first because an empty shelf does not raise Chosen; with goods, the next line
        // chooses the first and shows its details again. That handler reads _goods, so the
        // assignment has to stay above.
        _details.Show(null, pictures);
        _shelf.Fill([.. goods.Select(static good => good.Good)], pictures);
    }

    public void SetPlayerCash(ulong amount) => _money.Show(amount);

    private void Buy()
    {
        if (_shelf.Index >= 0)
            BuyClicked?.Invoke(_goods[_shelf.Index].Offer);
    }
}
