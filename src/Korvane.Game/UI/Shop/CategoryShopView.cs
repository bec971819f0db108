/*
 * Lays out a shop window with departments, a shelf and a panel for the chosen good, or a note when
 * there is nothing to sell. Fill stores the goods and makes a tab for each category; a tab narrows
 * the goods to its department and hands them to the shelf. The shelf speaks in indices, which are
 * looked up in the array of the open department, for the details as well as for a purchase. Money
 * is shown as it is told from outside and is not reckoned here.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.Shop;
using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Shop;

/// <summary>A shop with departments. It asks for a purchase and leaves the rest to the server.</summary>
public abstract class CategoryShopView : BaseView
{
    private readonly Column _departments = new(gap: 6) { Width = 180 };
    private readonly Shelf _shelf;
    private readonly ShopSelectedItemPanel _details = new();
    private readonly PriceTag _cash = new(), _card = new();
    private readonly Widget _counter, _emptyNote, _topUpButton;
    private readonly List<SwitchTabButton> _tabs = [];
    /// <summary>
    /// Gives no picture until Fill brings the real source, so the field can be used without a null
    /// check.
    /// </summary>
    private ItemPictures _pictures = static (_, _) => Task.FromResult<Picture?>(null);
    /// <summary>
    /// Each offer stays paired with its look, so that choosing by look leads back to the offer to
    /// buy.
    /// </summary>
    private (ShopItemData Offer, ShelfGood Good)[] _all = [];
    /// <summary>
    /// The shelf's index counts in this array, not in _all, so its order must match what the shelf
    /// was filled with.
    /// </summary>
    private (ShopItemData Offer, ShelfGood Good)[] _shown = []; // of the chosen department

    protected CategoryShopView(string titleKey, string emptyKey, int columns, float width, float height)
    {
        FreesCursor = true;
        _shelf = new Shelf(columns);
        _shelf.Chosen += index => _details.Show(_shown[index].Good, _pictures);
        _details.PayClicked += balance =>
        {
            // A negative index means that nothing on the shelf is chosen, and then a click on
            // paying is ignored.
            if (_shelf.Index >= 0)
                BuyRequested?.Invoke(_shown[_shelf.Index].Offer, balance);
        };
        _counter = new Row(gap: 20, items: Align.Stretch) { _departments, _shelf, _details }.At(Place.Fill());
        _emptyNote = new EmptyNote(MaterialIconKind.BasketOffOutline, emptyKey);
        _topUpButton = Pieces.TopUp(() => TopUpRequested?.Invoke());
        Content = new Window(titleKey, () => CloseRequested?.Invoke(), beside: new Row(gap: 18) { _cash, new Row(gap: 6) { _card, _topUpButton } })
        {
            new Panel { _counter, _emptyNote }.Growing(),
        }.Sized(width, height);
        Add(Content);
    }

    public event Action<ShopItemData, EBalanceType>? BuyRequested;
    public event Action? CloseRequested;
    public event Action? TopUpRequested;

    /// <param name="goods">What the offers look like, in their order.</param>
    public void Fill(IReadOnlyList<(ShopItemData Offer, ShelfGood Good)> goods, IReadOnlyList<ShopCategory> categories, ItemPictures pictures)
    {
        (_all, _pictures) = ([.. goods], pictures);
        // Goods without categories count as empty too, since there would be no tab to reach them
        // by.
        var isEmpty = goods.Count == 0 || categories.Count == 0;
        (_counter.Visible, _emptyNote.Visible) = (!isEmpty, isEmpty);
        _departments.Object.DestroyChildren();
        _tabs.Clear();
        foreach (var category in categories)
        {
            var tab = new SwitchTabButton(category.LocalizedNameKey, category.Icon);
            tab.Click += chosen => Open(chosen, category);
            _tabs.Add(tab);
            _departments.Add(tab);
        }

        // Tabs were added in the order of the categories, so the first of each belong together.
        // The check keeps both lookups from running on empty lists.
        if (!isEmpty)
            Open(_tabs[0], categories[0]);
    }

    /// <summary>Without a KV shop there is nothing to buy money with.</summary>
    public void ShowTopUp(bool isThere) => _topUpButton.Visible = isThere;

    public void FillCashMoney(ulong cash) => _cash.Show(cash);
    public void FillBankMoney(ulong balance) => _card.Show(balance, PriceKind.Card);

    /// <summary>
    /// Replaces _shown and the shelf's goods together and in the same order. If _all holds goods of
    /// departments 1, 2 and 1, opening department 1 leaves the first and third, which the shelf
    /// then calls 0 and 1.
    /// </summary>
    private void Open(SwitchTabButton chosen, ShopCategory category)
    {
        _tabs.ForEach(tab => tab.IsActive = tab == chosen);
        _shown = [.. _all.Where(good => good.Offer.CategoryId == category.Id)];
        _shelf.Fill([.. _shown.Select(static good => good.Good)], _pictures);
        // An empty department has nothing to choose, so the panel is cleared here; otherwise it
        // would go on showing a good of the department before.
        if (_shown.Length == 0)
            _details.Show(null, _pictures);
    }
}

/// <summary>Groceries, guns and the like.</summary>
public sealed class ShopView() : CategoryShopView("_shopTitle", "_shopEmpty", columns: 4, width: 1140, height: 630);

/// <summary>What is sold through a back door.</summary>
public sealed class BlackShopView() : CategoryShopView("_shopBlackTitle", "_shopEmpty", columns: 3, width: 960, height: 560);
