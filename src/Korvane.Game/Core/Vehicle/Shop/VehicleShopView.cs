/*
 * Shows the vehicle shop's list, the chosen model's figures and the player's balances, and turns
 * clicks into events without buying or choosing anything itself. Its owner passes the list to
 * SetItems, hears ItemClicked and answers with SelectItem, which fills the right-hand column. The
 * search text, the chosen model and the currency mode are shared state: Rebuild makes the buttons
 * from the first two and colours them by the third, while SetHardCurrencyMode recolours the
 * buttons already there. ShowPrice runs after a change of model or mode, since the price depends
 * on both.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.DonationShop;
using Korvane.Game.UI.GameViews;
using Korvane.Game.UI.Notification;
using Korvane.Game.UI.Shared;
using Quillon.Interface;

namespace Korvane.Game.Core.Vehicle.Shop;

/// <summary>One line of the list.</summary>
/// <param name="Name">As players read it.</param>
public readonly record struct VehicleShopItemViewData(uint Id, string Name);

/// <summary>Over the showroom: the models at the left, what is written about the chosen one at the right.</summary>
public sealed class VehicleShopView : BaseView
{
    private const float TimedSpeed = 100; // km/h, which scooters never reach
    private const float MostCells = 60; // half as many again as any boot has, so that its bar isn't full

    private static readonly Color ForKv = new(0.976f, 0.831f, 0.137f); // of the chosen model

    private readonly Column _itemsParent = new(gap: 2);
    private readonly SearchField _searchInput;
    /// <summary>
    /// Holds only the buttons that pass the search, by model id. A chosen model may be filtered
    /// out, so lookups must allow for a missing one.
    /// </summary>
    private readonly Dictionary<uint, ChoiceButton> _items = [];
    private readonly Label _name = new("", TextRole.Heading) { MaxLines = 1 };
    private readonly PriceTag _price = new(), _cashBalance = new(), _cardBalance = new(), _hardCurrencyBalance = new();
    private readonly Panel _selectColorImage = new Panel().Sized(26, 26);
    private readonly Button _buyButton, _hardCurrencyBuyButton;
    private readonly Button _cashTopUpButton, _cardTopUpButton;
    private readonly Switch _hardCurrencyToggle;
    private readonly ParameterRow _maxSpeed = new("_carMaxSpeed", MaterialIconKind.Speedometer), _acceleration = new("_carAcceleration", MaterialIconKind.Timer),
        _consumption = new("_carConsumption", MaterialIconKind.GasStation), _capacity = new("_carCapacity", MaterialIconKind.Weight),
        _capacityCount = new("_carCells", MaterialIconKind.Grid), _seatsCount = new("_carSeats", MaterialIconKind.CarSeat);

    /// <summary>
    /// The whole list, unfiltered; Rebuild picks from it again after each search.
    /// </summary>
    private VehicleShopItemViewData[] _itemsData = [];
    private ShopItemData? _selectedData; // null while nothing is chosen

    public VehicleShopView()
    {
        FreesCursor = true;
        var zone = new CharacterRotationZone(hint: Place.Bottom(Pieces.Edge + 54)).At(Place.Fill());
        // Only the sideways part of a drag is passed on. The lambda reads the event when the
        // pointer moves, so listeners added after the constructor are reached too.
        zone.Dragged += (x, _) => Dragged?.Invoke(x);
        // The callback drops its argument because Rebuild reads the field itself.
        _searchInput = new SearchField("_carSearch", _ => Rebuild()).Sized(height: 38);
        _searchInput.Width = float.NaN;
        _buyButton = new Button("_carBuy", () => BuyClicked?.Invoke(), Icons.Get(MaterialIconKind.KeyVariant), Tone.Accent) { Height = 50, IsAside = true };
        _hardCurrencyBuyButton = new Button("_carBuyKv", () => BuyClicked?.Invoke(), Icons.Get(MaterialIconKind.DiamondStone), Tone.Accent) { Height = 50, IsAside = true };
        (_cashTopUpButton, _cardTopUpButton) = (Pieces.TopUp(TopUp), Pieces.TopUp(TopUp));
        // Starts off, in step with the SetHardCurrencyMode(false) that ends the constructor.
        _hardCurrencyToggle = new Switch("_carForKv", false, SetHardCurrencyMode);
        Content = new Panel
        {
            new Column(gap: 12, padding: 18)
            {
                new Row(gap: 8)
                {
                    new Label("_carShopTitle", TextRole.Title) { Grow = 1, MaxLines = 1 },
                    new Button(Icons.Get(MaterialIconKind.Close), () => CloseClicked?.Invoke(), Tone.Quiet) { Shortcut = "escape", IsAside = true },
                },
                _searchInput, new ScrollView { _itemsParent }.Growing(),
            }.Painted(Surfaces.Glass).Sized(250).At(Place.LeftEdge(new(Pieces.Edge))),
            new Column(gap: 12, padding: 20)
            {
                _name,
                new Column(gap: 9) { _maxSpeed, _acceleration, _consumption, _capacity, _capacityCount, _seatsCount },
                new Button("_carPaint", () => SelectColorClicked?.Invoke(), Icons.Get(MaterialIconKind.Palette)) { _selectColorImage },
                Pieces.Line(),
                new Row(gap: 10) { new Label("_carPrice") { Color = Palette.Dim, Grow = 1 }, _price },
                _hardCurrencyToggle, _buyButton, _hardCurrencyBuyButton,
                new Button("_carTry", () => TestDriveClicked?.Invoke(), Icons.Get(MaterialIconKind.Steering)) { Height = 44 },
            }.Painted(Surfaces.Glass).Sized(300).At(Place.Right(Pieces.Edge)),
            new Row(gap: 18, padding: new Edges(18, 8))
            {
                _cashBalance, _cashTopUpButton, _cardBalance, _cardTopUpButton, _hardCurrencyBalance,
            }.Painted(Surfaces.Chip).At(Place.Bottom(Pieces.Edge)), // notices come at the upper edge
        }.At(Place.Fill());
        Content.Object.Add(new NoticeCeiling(HudPlaces.NoticeTopAboveWindow));
        // The zone is added beside Content and not inside it, so hiding Content for the colour
        // picker doesn't hide the zone.
        Add(zone);
        Add(Content);
        // Comes last because it needs both buy buttons. It leaves one of them visible; no model is
        // chosen yet, so the price is left alone.
        SetHardCurrencyMode(false);
    }

    /// <summary>
    /// Carries the model's id. The click leaves _selectedData as it was until SelectItem is called.
    /// </summary>
    public event Action<uint>? ItemClicked;
    public event Action? CloseClicked;
    /// <summary>
    /// Raised by both buy buttons. IsHardCurrencyMode tells the listener which price the player was
    /// shown.
    /// </summary>
    public event Action? BuyClicked;
    public event Action? SelectColorClicked;
    public event Action? TestDriveClicked;
    public event Action<EDonationTab>? TopUpRequested;

    /// <summary>The pointer drags the vehicle around.</summary>
    public event Action<float>? Dragged;

    /// <summary>
    /// Changes only through SetHardCurrencyMode, which keeps the buttons, marks and price in step
    /// with it.
    /// </summary>
    public bool IsHardCurrencyMode { get; private set; }

    private Color MarkColor => IsHardCurrencyMode ? ForKv : Palette.Accent;

    /// <summary>In this order.</summary>
    public void SetItems(VehicleShopItemViewData[] items)
    {
        // The caller's array is kept, not copied, so a later change to it would show at the next
        // Rebuild. It must be stored before Rebuild reads it.
        _itemsData = items;
        _searchInput.SetSilently("");
        Rebuild();
    }

    public void SelectItem(ShopItemData data)
    {
        // Set before ShowPrice, which reads it, and kept so that Rebuild can mark the model again.
        _selectedData = data;
        _name.SetKey(data.Name);
        // Does nothing when the search hides the model; Rebuild marks it once it is listed again.
        _items.GetValueOrDefault(data.Id)?.Mark();
        ShowPrice();

        // The facts are written as numbers, the normalized shares set the length of the bars.
        var (facts, shares) = (data.Parameters, data.Parameters.GetNormalized());
        _maxSpeed.Show(shares.MaxSpeed, "_KpHFormatted", facts.MaxSpeed);
        // A model with a top speed of 45 can't be timed to 100, so its row is named for reaching
        // its top speed instead. One that reaches exactly 100 keeps the usual name.
        _acceleration.Rename(facts.MaxSpeed < TimedSpeed ? "_carAccelerationToTop" : "_carAcceleration");
        _acceleration.Show(shares.AccelerationTime, "_secFormatted", facts.AccelerationTime);
        _consumption.Show(shares.FuelConsumption, facts.FuelType == EVehicleFuelType.Electric ? "_percentFormatted" : "_lFormatted", facts.FuelConsumption);
        _capacity.Show(shares.InventoryCapacity, "_kgFormatted", facts.InventoryCapacity);
        // This share is worked out here and not taken from GetNormalized: 30 cells fill half the
        // bar, and 60 or more fill it all.
        _capacityCount.Show(Math.Min(1, facts.InventoryCellsCount / MostCells), "_pcsFormatted", facts.InventoryCellsCount);
        _seatsCount.Show(shares.SeatsCount, "_pcsFormatted", facts.SeatsCount);
    }

    /// <summary>
    /// Balances of other types are ignored; hard currency comes through SetHardCurrency.
    /// </summary>
    public void SetMoney(EBalanceType type, ulong amount)
    {
        if (type == EBalanceType.Cash)
            _cashBalance.Show(amount);
        else if (type == EBalanceType.Bank)
            _cardBalance.Show(amount, PriceKind.Card);
    }

    public void SetHardCurrency(long amount) => _hardCurrencyBalance.Show(amount, PriceKind.Kv);

    public void SetSelectedColor(Color color) => _selectColorImage.Painted(Surfaces.Round(color) with { Border = Palette.Line });

    /// <summary>Without a KV shop there is nothing to buy money with.</summary>
    public void ShowTopUp(bool isThere) => _cashTopUpButton.Visible = _cardTopUpButton.Visible = isThere;

    /// <summary>Makes room for the colour picker.</summary>
    public void SetColorPickerState() => Content!.Visible = false;

    public void SetDefaultState() => Content!.Visible = true;

    private void TopUp() => TopUpRequested?.Invoke(EDonationTab.CurrencyPacks);

    private void Rebuild()
    {
        // The buttons and their dictionary are emptied together, so that _items never leads to a
        // destroyed button.
        _itemsParent.Object.DestroyChildren();
        _items.Clear();
        // Spaces around the text don't count and case is ignored: " van " finds "Old Van". A blank
        // search matches every name.
        var wanted = _searchInput.Text.Trim();
        foreach (var item in _itemsData.Where(item => item.Name.Contains(wanted, StringComparison.OrdinalIgnoreCase)))
        {
            // Ids must be unique. With a repeated one both buttons would appear, but the
            // dictionary would know only the later.
            _itemsParent.Add(_items[item.Id] = new ChoiceButton(new Choice(item.Name, IsLiteral: true), () => ItemClicked?.Invoke(item.Id)) { MarkColor = MarkColor });
            if (_selectedData?.Id == item.Id)
                _items[item.Id].Mark();
        }
    }

    private void SetHardCurrencyMode(bool isOn)
    {
        IsHardCurrencyMode = isOn;
        (_buyButton.Visible, _hardCurrencyBuyButton.Visible) = (!isOn, isOn);
        // MarkColor is worked out from the mode, but each button holds its own copy, so it has to
        // be handed out again.
        foreach (var item in _items.Values)
            item.MarkColor = MarkColor;
        // Marks the chosen button again after its colour has changed.
        _items.GetValueOrDefault(_selectedData?.Id ?? 0)?.Mark();
        ShowPrice();
    }

    private void ShowPrice()
    {
        // With nothing chosen, the tag keeps what it has.
        if (_selectedData is { } data)
            _price.Show(IsHardCurrencyMode ? data.HardCurrencyPrice : data.Price, IsHardCurrencyMode ? PriceKind.Kv : PriceKind.Cash);
    }

    /// <summary>What one number means, the number, and how it compares.</summary>
    private sealed class ParameterRow : Column
    {
        private readonly StatBar _bar;
        private readonly FactRow _fact;

        public ParameterRow(string key, MaterialIconKind icon) : base(gap: 2) => Add([_fact = new(key), _bar = new(icon, Palette.Accent)]);

        public void Rename(string key) => _fact.Rename(key);

        /// <summary>
        /// The share goes to the bar as it is, while the value is rounded to two decimals for
        /// reading: 7.456 becomes 7.46.
        /// </summary>
        public void Show(float share, string key, float value)
        {
            _fact.ShowKey(key, MathF.Round(value, 2));
            _bar.Show(share);
        }
    }
}
