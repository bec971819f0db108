using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Shop.Sale;

/// <summary>What a buyer wants, what they pay, and how many of it the player could sell.</summary>
public sealed class SaleShopView : BaseView
{
    private readonly Shelf _shelf = new(4);
    private readonly GoodDetails _details = new();
    private readonly Button _sell;
    private readonly PriceTag _money = new();
    private readonly Window _window;
    private readonly Widget _goodsAndDetails, _emptyNote;
    private ShelfGood[] _goods = [];
    private ItemPictures _pictures = static (_, _) => Task.FromResult<Picture?>(null);

    public SaleShopView()
    {
        FreesCursor = true;
        _sell = new Button("_sell", Sell, Icons.Get(MaterialIconKind.CashPlus), Tone.Accent) { Shortcut = "enter", Height = 46, IsAside = true };
        _shelf.Chosen += index =>
        {
            _details.Show(_goods[index], _pictures);
            _sell.Interactable = _goods[index].Count > 0;
        };
        _details.Add(_sell);
        _goodsAndDetails = new Row(gap: 20, items: Align.Stretch) { _shelf, _details }.At(Place.Fill());
        _emptyNote = new EmptyNote(MaterialIconKind.PackageVariantClosedCheck, "_saleEmpty");
        _window = new Window("_saleTitle", () => ExitClicked?.Invoke(), beside: _money) { new Panel { _goodsAndDetails, _emptyNote }.Growing() };
        Content = _window.Sized(980, 600);
        Add(Content);
    }

    /// <summary>With the id of the item.</summary>
    public event Action<uint>? SaleClicked;

    public event Action? ExitClicked;

    public void Initialize(string nameKey) => _window.Title.SetKey(nameKey);

    public void SetPlayerCash(ulong amount) => _money.Show(amount);

    /// <param name="goods">Nothing at all is a buyer who has everything.</param>
    public void Fill(ShelfGood[] goods, ItemPictures pictures)
    {
        // Who sells one after the other stays with the same thing, and then goes on to the next.
        var chosen = _shelf.Index >= 0 ? _goods[_shelf.Index].Item.Id : 0;
        (_goods, _pictures) = (goods, pictures);
        (_goodsAndDetails.Visible, _emptyNote.Visible) = (goods.Length > 0, goods.Length == 0);
        _shelf.Fill(goods, pictures);
        var index = Array.FindIndex(goods, Math.Max(Array.FindIndex(goods, good => good.Item.Id == chosen), 0), static good => good.Count > 0);
        if (index < 0)
            index = Array.FindIndex(goods, static good => good.Count > 0);
        if (index > 0)
            _shelf.Choose(index);
    }

    private void Sell()
    {
        if (_shelf.Index >= 0)
            SaleClicked?.Invoke(_goods[_shelf.Index].Item.Id);
    }
}
