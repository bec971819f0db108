/*
 * Lets the player try on pieces of one category at a time, gather them in a basket and ask to pay
 * for it. Fill brings the offers, FillCart the basket, and the view draws both but changes
 * neither: trying on, adding, removing and buying go out as events, and a changed basket comes
 * back through FillCart. The selected piece and its colour are worked out anew by RestoreSelection
 * from basket and worn clothes, and Mark then brings cards, colours and buttons in line with it.
 * Catalogue and basket share the same space, and _isCartOpened tells which is seen.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Money;
using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.Shared.Config;
using Korvane.Game.Meta.Shop;
using Korvane.Game.UI.Buttons;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.Shared;
using Quillon.Interface;

namespace Korvane.Game.UI.Shop;

/// <summary>The goods of a clothes shop or a hairdresser at the left, with the basket behind them; the mirror at the right.</summary>
public sealed class ClothesShopView : BaseView
{
    private const float PanelWidth = 590, CategoriesWidth = 158;

    private readonly Column _categoriesContainer = new(gap: 4) { Width = CategoriesWidth };
    /// <summary>
    /// Holds only categories that have both goods and a name in the config.
    /// </summary>
    private readonly Dictionary<EGeometry, SwitchTabButton> _categories = [];
    /// <summary>
    /// Sorted by price within each category, cheapest first. An item's own ClothesType decides
    /// where it goes.
    /// </summary>
    private readonly Dictionary<EGeometry, (ClothesShopItemData Offer, ClothesInventoryItemConfig Item)[]> _offers = [];
    private readonly Grid _optionsContainer = new(columns: 3, gap: 10, padding: new Edges(2));
    /// <summary>
    /// The cards of the selected category only, each with the offer its prices come from.
    /// ShowCategory replaces them all.
    /// </summary>
    private readonly List<(ItemCard Card, ClothesShopItemData Offer)> _options = [];
    private readonly ClothesVariants _variants = new("_looksColor");
    private readonly Column _cartItems = new(gap: 8);
    private readonly PriceTag _total = new(), _cashBalance = new(), _cardBalance = new(), _hardCurrency = new();
    private readonly Switch _hardCurrencyToggle;
    private readonly Label _cartCount = new() { Role = TextRole.Strong };
    private readonly Button _cartButton, _backButton, _exitButton, _colorPickerButton, _addButton, _cashBuyButton, _cardBuyButton, _hardCurrencyBuyButton;
    private readonly Button _cashTopUpButton, _cardTopUpButton;
    private readonly Widget _catalogPanel, _cartPanel, _emptyNote, _addToCartFooter, _buyFooter;

    /// <summary>
    /// The dictionary given to FillCart itself, not a copy; the view only reads it. At most one
    /// piece for each category fits in, as the category is the key.
    /// </summary>
    private IReadOnlyDictionary<EGeometry, ClothesShopCartEntry> _cart = new Dictionary<EGeometry, ClothesShopCartEntry>();
    private IReadOnlyDictionary<EGeometry, (ClothesInventoryItemConfig Item, uint MaterialIndex)> _worn = new Dictionary<EGeometry, (ClothesInventoryItemConfig, uint)>();
    private (ClothesInventoryItemConfig Item, uint MaterialIndex)? _selected; // null while nothing of the shelf is chosen
    private ItemPictures _pictures = static (_, _) => Task.FromResult<Picture?>(null);
    private bool _isCartOpened, _isHardCurrencyMode, _isHairRecolored;

    public ClothesShopView()
    {
        FreesCursor = true;
        var zone = new CharacterRotationZone().At(Place.Fill());
        zone.Dragged += (x, y) => RotationRequested?.Invoke(new Vector2(x, y));
        _cartButton = new Button("", () => ChangeCartOpened(true), Icons.Get(MaterialIconKind.BasketOutline)) { _cartCount };
        _cartButton.Height = 48;
        // Shares the escape key with the exit button. ApplyCartOpened shows only one of the two,
        // so escape first leaves the basket and then the shop.
        _backButton = new Button(Icons.Get(MaterialIconKind.ArrowLeft), () => ChangeCartOpened(false), Tone.Quiet) { Shortcut = "escape", IsAside = true };
        _exitButton = new Button(Icons.Get(MaterialIconKind.Close), () => CloseRequested?.Invoke(), Tone.Quiet) { Shortcut = "escape", IsAside = true };
        _colorPickerButton = new Button("_looksHairColor", () => ColorPickerRequested?.Invoke(), Icons.Get(MaterialIconKind.Palette));
        _hardCurrencyToggle = new Switch("_looksForKv", false, ChangeCurrency);
        _addButton = new Button("_looksPutIn", Add, Icons.Get(MaterialIconKind.BasketPlusOutline), Tone.Accent) { Height = 48, Shortcut = "enter", IsAside = true };
        _cashBuyButton = BuyButton("_looksPayCash", MaterialIconKind.Cash, EShopPayment.Cash);
        _cardBuyButton = BuyButton("_looksPayCard", MaterialIconKind.CreditCardOutline, EShopPayment.Bank);
        _hardCurrencyBuyButton = BuyButton("_looksPayKv", MaterialIconKind.DiamondStone, EShopPayment.HardCurrency);
        (_cashTopUpButton, _cardTopUpButton) = (Pieces.TopUp(TopUp), Pieces.TopUp(TopUp));
        _variants.Selected += ChooseVariant;

        _catalogPanel = new Row(gap: 16, items: Align.Stretch)
        {
            _categoriesContainer,
            new Column(gap: 12) { new ScrollView { _optionsContainer }.Growing(), _variants, _colorPickerButton }.Growing(),
        }.At(Place.Fill());
        _emptyNote = new EmptyNote(MaterialIconKind.BasketOutline, "_looksBasketEmpty");
        _cartPanel = new Panel { new ScrollView { _cartItems }.At(Place.Fill()), _emptyNote }.At(Place.Fill());
        _addToCartFooter = new Row(gap: 10) { _addButton.Growing(), _cartButton };
        _buyFooter = new Row(gap: 10) { _cashBuyButton.Growing(), _cardBuyButton.Growing(), _hardCurrencyBuyButton.Growing() };
        Content = new Panel
        {
            new Column(gap: 14, padding: 20)
            {
                new Row(gap: 10)
                {
                    _backButton, new Label("_looksShopTitle", TextRole.Title) { Grow = 1 },
                    _cashBalance, _cashTopUpButton, _cardBalance, _cardTopUpButton, _hardCurrency, _exitButton,
                },
                new Panel { _catalogPanel, _cartPanel }.Growing(),
                Pieces.Line(),
                new Row(gap: 12) { new Label("_looksTotal") { Color = Palette.Dim }, _total, new Spacer { Grow = 1 }, _hardCurrencyToggle },
                _addToCartFooter,
                _buyFooter,
            }.Painted(Surfaces.Glass).Sized(PanelWidth).At(Place.LeftEdge(new(Pieces.Edge))),
        }.At(Place.Fill());
        Content.Object.Add(new NoticeCeiling(HudPlaces.NoticeTopAboveWindow, left: Pieces.Edge + PanelWidth));
        Add(zone);
        Add(Content);
        // Sets which panels and footers are seen before any data has come.
        ApplyCartOpened();
    }

    public event Action<EGeometry>? CategorySelected;

    /// <summary>Where, what, and in which of its colours.</summary>
    public event Action<EGeometry, ClothesInventoryItemConfig, uint>? TryOnRequested;

    public event Action<EGeometry, ClothesInventoryItemConfig, uint>? AddToCartRequested;
    public event Action<EGeometry>? CartItemRemoveRequested;
    public event Action<EShopPayment>? BuyRequested;
    public event Action<bool>? CartOpenedChanged;
    public event Action? CloseRequested;
    public event Action? ColorPickerRequested;
    public event Action? TopUpRequested;

    /// <summary>The person should turn by so many pixels.</summary>
    public event Action<Vector2>? RotationRequested;

    public EGeometry SelectedCategory { get; private set; }

    /// <summary>
    /// Starts a visit: closes the basket, forgets a new hair colour and builds the tabs anew. The
    /// chosen currency stays as it was, and the basket's content is not touched but comes through
    /// FillCart.
    /// </summary>
    public void Fill(
        IEnumerable<(ClothesShopItemData Offer, ClothesInventoryItemConfig Item)> offers, ClothesCategoriesUIConfig categories,
        IReadOnlyDictionary<EGeometry, (ClothesInventoryItemConfig Item, uint MaterialIndex)> worn, ItemPictures pictures)
    {
        (_worn, _pictures, _isCartOpened, _isHairRecolored) = (worn, pictures, false, false);
        _offers.Clear();
        foreach (var offered in offers.GroupBy(static offer => offer.Item.ClothesType))
            _offers[offered.Key] = [.. offered.OrderBy(static offer => offer.Offer.Price)];

        _categoriesContainer.Object.DestroyChildren();
        _categories.Clear();
        // A tab is made only where there is something to sell, in the order of the config.
        foreach (var (place, names) in categories.Categories.Where(category => _offers.ContainsKey(category.Key)))
        {
            var tab = new SwitchTabButton(names.Label, names.Icon);
            tab.Click += _ => SelectCategory(place);
            _categories.Add(place, tab);
            _categoriesContainer.Add(tab);
        }

        // The first tab, or the enum's default when there are no tabs, for which ShowCategory
        // simply finds no offers. CategorySelected is not raised for this first choice, so the
        // caller has to read SelectedCategory itself.
        SelectedCategory = _categories.Keys.FirstOrDefault();
        ApplyCartOpened();
        ShowCategory();
    }

    /// <summary>
    /// Takes the basket as it is now. The selection is worked out again, so a piece that was tried
    /// on but is not in the basket gives way to what is worn, or to nothing. Removing a piece falls
    /// back in the same way.
    /// </summary>
    public void FillCart(IReadOnlyDictionary<EGeometry, ClothesShopCartEntry> entries)
    {
        _cart = entries;
        RestoreSelection();
        Mark();
        ShowCart();
    }

    /// <summary>
    /// Balances of other types have no place here and are ignored.
    /// </summary>
    public void FillMoney(EBalanceType type, ulong amount)
    {
        if (type == EBalanceType.Cash)
            _cashBalance.Show(amount);
        else if (type == EBalanceType.Bank)
            _cardBalance.Show(amount, PriceKind.Card);
    }

    public void FillHardCurrency(long amount) => _hardCurrency.Show(amount, PriceKind.Kv);

    /// <summary>Without a KV shop there is nothing to buy money with.</summary>
    public void ShowTopUp(bool isThere) => _cashTopUpButton.Visible = _cardTopUpButton.Visible = isThere;

    /// <summary>Nothing was sold, and the player may wear something else by now.</summary>
    public void ResetAfterBuy(IReadOnlyDictionary<EGeometry, (ClothesInventoryItemConfig Item, uint MaterialIndex)> worn)
    {
        _worn = worn;
        // Builds the cards again and, with them, the selection, which depends on what is worn.
        ShowCategory();
    }

    /// <summary>Only another colour makes the cut that somebody has worth its price.</summary>
    public void ShowHairColor(bool isNew)
    {
        // Must be set before IsOwnCut is asked, since that reads it. With a new colour IsOwnCut is
        // false and the basket is left alone. When the colour goes back to the old one, the cut
        // that the player already wears would be bought for nothing, so its removal is requested.
        _isHairRecolored = isNew;
        if (_cart.TryGetValue(EGeometry.Hair, out var cut) && IsOwnCut(cut.Item))
            CartItemRemoveRequested?.Invoke(EGeometry.Hair);
        Mark();
    }

    /// <summary>Makes room for the colour picker.</summary>
    public void ShowContent(bool isShown) => Content!.Visible = isShown;

    /// <summary>Hair is chosen by its picture alone.</summary>
    internal static string NameOf(ClothesInventoryItemConfig item) => item.ClothesType == EGeometry.Hair ? "" : item.LocalizedKeyName;

    private Button BuyButton(string key, MaterialIconKind icon, EShopPayment payment) =>
        new(key, () => BuyRequested?.Invoke(payment), Icons.Get(icon), Tone.Accent) { Height = 48 };

    private void TopUp() => TopUpRequested?.Invoke();

    /// <summary>
    /// The new category is set and drawn before the event, so a listener already sees it in
    /// SelectedCategory.
    /// </summary>
    private void SelectCategory(EGeometry place)
    {
        SelectedCategory = place;
        ShowCategory();
        CategorySelected?.Invoke(place);
    }

    /// <summary>What is in the basket comes first, then what the player wears, if the shop has it.</summary>
    private void RestoreSelection() => _selected =
        _cart.TryGetValue(SelectedCategory, out var entry) ? (entry.Item, entry.MaterialIndex)
        : _worn.TryGetValue(SelectedCategory, out var worn) && _options.Exists(option => option.Offer.ItemId == worn.Item.Id) ? (worn.Item, 0)
        : null;

    /// <summary>
    /// Draws the selected category from scratch. The order counts: RestoreSelection looks for the
    /// worn piece among _options, so the cards come first, and Mark needs the selection that it
    /// finds.
    /// </summary>
    private void ShowCategory()
    {
        foreach (var (place, tab) in _categories)
            tab.IsActive = place == SelectedCategory;
        _optionsContainer.Object.DestroyChildren();
        _options.Clear();
        // A category without offers gives an empty shelf instead of a failure.
        foreach (var (offer, item) in _offers.GetValueOrDefault(SelectedCategory) ?? [])
        {
            var card = new ItemCard(() => ChooseItem(item)) { Item = item };
            _options.Add((card, offer));
            _optionsContainer.Add(card);
            // Not awaited: the cards stand at once and each gets its picture when it is loaded.
            ShowPictureAsync(item, card, card.ShowPicture).Forget();
        }

        RestoreSelection();
        ShowPrices();
        Mark();
    }

    /// <summary>
    /// A click on the chosen card changes nothing, so a colour picked for it is kept. With colour 2
    /// chosen, the same card leaves it at 2, while another card starts at 0.
    /// </summary>
    private void ChooseItem(ClothesInventoryItemConfig item)
    {
        if (_selected?.Item.Id != item.Id)
            TryOn(item, 0);
    }

    /// <summary>
    /// Relies on a selection. Mark gives the colours an item only when something is selected, and
    /// without one their row is hidden.
    /// </summary>
    private void ChooseVariant(uint index) => TryOn(_selected!.Value.Item, index);

    /// <summary>
    /// Moves the selection and asks for the piece to be put on the person. The basket is not
    /// changed by this.
    /// </summary>
    private void TryOn(ClothesInventoryItemConfig item, uint index)
    {
        _selected = (item, index);
        Mark();
        Host.Audio?.PlayInstanceOnce("event:/UI/Equip");
        TryOnRequested?.Invoke(SelectedCategory, item, index);
    }

    /// <summary>
    /// Only asks; the count and the lines follow when FillCart brings the new basket.
    /// </summary>
    private void Add()
    {
        if (_selected is { } selected)
            AddToCartRequested?.Invoke(SelectedCategory, selected.Item, selected.MaterialIndex);
    }

    /// <summary>
    /// Brings all that depends on _selected up to date, so it has to run after each change of the
    /// selection, the currency mode or the hair colour flag.
    /// </summary>
    private void Mark()
    {
        foreach (var (card, _) in _options)
            card.IsChosen = card.Item!.Id == _selected?.Item.Id;
        var isHair = SelectedCategory == EGeometry.Hair;
        // Hair gets no numbered colours but the colour picker below. Null hides the row.
        _variants.Fill(isHair ? null : _selected?.Item, _selected?.MaterialIndex ?? 0, _pictures, _isHardCurrencyMode);
        _colorPickerButton.Visible = isHair && _selected is not null;
        // Off when nothing is selected, and for the cut that the player already has in the same
        // colour.
        _addButton.Interactable = _selected is { } chosen && !IsOwnCut(chosen.Item);
    }

    /// <summary>
    /// True for an item with the id of the worn cut as long as the hair colour is the old one. Once
    /// recoloured, it is false for each item, so the same cut can be put in the basket.
    /// </summary>
    private bool IsOwnCut(ClothesInventoryItemConfig item) =>
        !_isHairRecolored && _worn.TryGetValue(EGeometry.Hair, out var own) && own.Item.Id == item.Id;

    /// <summary>
    /// Panels are switched first, so the basket button is visible again when the focus goes to it.
    /// The selection is then restored, which drops a piece that was only tried on.
    /// </summary>
    private void ChangeCartOpened(bool isOpened)
    {
        _isCartOpened = isOpened;
        ApplyCartOpened();
        // Without a focus the player isn't moving by keys, and none is set for them.
        if (!isOpened && Interface.Focus is not null)
            Interface.SetFocus(_cartButton); // from where the keys went there
        RestoreSelection();
        Mark();
        CartOpenedChanged?.Invoke(isOpened);
    }

    /// <summary>
    /// Derives what is seen from the two flags alone, so it can be called at any time and as often
    /// as needed. Each pair shows one side and hides the other.
    /// </summary>
    private void ApplyCartOpened()
    {
        (_cartPanel.Visible, _catalogPanel.Visible) = (_isCartOpened, !_isCartOpened);
        (_backButton.Visible, _exitButton.Visible) = (_isCartOpened, !_isCartOpened);
        (_addToCartFooter.Visible, _buyFooter.Visible) = (!_isCartOpened, _isCartOpened);
        // Set even while the basket is closed; the footer around these buttons hides them then.
        _cashBuyButton.Visible = _cardBuyButton.Visible = !_isHardCurrencyMode;
        _hardCurrencyBuyButton.Visible = _isHardCurrencyMode;
    }

    /// <summary>
    /// Each place that shows a price or the currency's look is drawn again: pay buttons, cards,
    /// colour marks and the basket. The selection stays.
    /// </summary>
    private void ChangeCurrency(bool isHardCurrency)
    {
        _isHardCurrencyMode = isHardCurrency;
        ApplyCartOpened();
        ShowPrices();
        Mark();
        ShowCart();
    }

    private void ShowPrices()
    {
        // The cast holds because ShowCategory, which makes these cards, gives each one a
        // ClothesInventoryItemConfig.
        foreach (var (card, offer) in _options)
            card.ShowPrice(NameOf((ClothesInventoryItemConfig)card.Item!), _isHardCurrencyMode ? offer.HardCurrencyPrice : offer.Price, _isHardCurrencyMode ? PriceKind.Kv : PriceKind.Cash);
    }

    private void ShowCart()
    {
        _cartCount.SetKey("_looksBasket", _cart.Count);
        _emptyNote.Visible = _cart.Count == 0;
        // There is nothing to pay for in an empty basket, so all three ways to pay are off.
        _cashBuyButton.Interactable = _cardBuyButton.Interactable = _hardCurrencyBuyButton.Interactable = _cart.Count > 0;
        // Sums the prices of one currency only, so 300 and 450 give 750; the two are not mixed or
        // converted.
        if (_isHardCurrencyMode)
            _total.Show(_cart.Values.Sum(static entry => entry.HardCurrencyPrice), PriceKind.Kv);
        else
            _total.Show(_cart.Values.Sum(static entry => entry.Price));

        _cartItems.Object.DestroyChildren();
        // All lines are made anew on each call, because price and currency are fixed when a line
        // is built.
        foreach (var (place, entry) in _cart)
        {
            var line = new ClothesShopCartItemElement(entry, _isHardCurrencyMode, () => CartItemRemoveRequested?.Invoke(place));
            _cartItems.Add(line);
            ShowPictureAsync(entry.Item, line, line.ShowPicture).Forget();
        }
    }

    /// <summary>
    /// Shared by cards and basket lines. Either can be destroyed by a redraw while the picture
    /// loads, for example when another tab is opened, and then the picture is dropped.
    /// </summary>
    private async Task ShowPictureAsync(ClothesInventoryItemConfig item, Widget where, Action<Picture?> show)
    {
        var picture = await _pictures(item);
        if (!where.IsDestroyed)
            show(picture);
    }
}
