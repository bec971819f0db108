/*
 * Shows the owner of a home its facts, a switch for the door and one for the store, and a way to
 * sell it. The constructor builds the window once and ties its controls to events; Initialize then
 * writes one home's data into the same rows, so it can be called again with newer data. The view
 * changes nothing about the home itself: switches and buttons raise requests, and a listener has
 * to act on them. Selling takes two clicks, and Ask swaps the sell button for the question between
 * them.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.RealEstate;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.RealEstate;

/// <summary>What the owner learns and decides inside.</summary>
public sealed class HouseInsideInfoView : BaseView
{
    private readonly Window _window;
    private readonly FactRow _class = new("_homeClass"), _price = new("_homePrice"), _tax = new("_homeTax"), _dailyTax = new("_homeTaxDay"),
        _parking = new("_homeParking"), _balance = new("_homeBalance");
    private readonly Switch _door = new(), _store = new();
    private readonly Widget _sell, _sellQuestion;

    public HouseInsideInfoView()
    {
        FreesCursor = true;
        _door.Changed += isOpen => DoorStateChangeRequested?.Invoke(isOpen);
        _store.Changed += isOpen => InventoryStateChangeRequested?.Invoke(isOpen);
        _sell = new Button("_homeSell", () => Ask(true), Icons.Get(MaterialIconKind.HomeExportOutline)) { Height = 42 };
        _sellQuestion = new Column(gap: 10)
        {
            new Label("_homeSellSure") { Wraps = true },
            new Row(gap: 10)
            {
                new Button("_bagCancel", () => Ask(false)).Growing(), new Button("_homeSell", () => SellRequested?.Invoke(), tone: Tone.Accent).Growing(),
            },
        };
        _window = new Window("_homeTitle", () => CloseRequested?.Invoke())
        {
            new Column(gap: 10, padding: 16) { _class, _price, _tax, _dailyTax, _parking, _balance }.Painted(Surfaces.Card),
            new Column(gap: 12, padding: 16) { new FactRow("_homeDoorOpen") { _door }, new FactRow("_homeStoreOpen") { _store } }.Painted(Surfaces.Card),
            _sell, _sellQuestion,
        };
        Content = _window.Sized(460);
        Add(Content);
    }

    public event Action? CloseRequested;
    public event Action? SellRequested;
    public event Action<bool>? DoorStateChangeRequested;
    public event Action<bool>? InventoryStateChangeRequested;

    public void Initialize(RealEstateOwnerPreparedData data)
    {
        _window.Title.SetKey(data.NameLocalizeKey ?? "", data.NameNumber ?? "");
        _class.ShowKey(data.ClassLocalizeKey ?? "");
        _price.Value = MoneyFormatter.Format((ulong)data.Price);
        _tax.Value = MoneyFormatter.Format((ulong)data.Tax);
        // The daily sum is 24 times the tax of the row above, so a tax of 50 gives 1200. UL makes
        // the product 64 bits wide, which keeps a high tax from wrapping.
        _dailyTax.Value = MoneyFormatter.Format(data.Tax * 24UL);
        // No places at all is told in words instead of as a 0.
        if (data.CarPlaceCount == 0)
            _parking.ShowKey("_homeNoParking");
        else
            _parking.Value = MoneyFormatter.FormatAmount((ulong)data.CarPlaceCount);
        _balance.Value = MoneyFormatter.Format(data.Balance);
        // Set without raising Changed, which the constructor ties to the request events. Otherwise
        // filling the window would itself ask for the door or the store to be switched.
        _door.SetSilently(data.IsDoorOpen);
        _store.SetSilently(data.IsInventoryOpen);
        // Takes back a question left open from before, so new data starts with the plain sell
        // button.
        Ask(false);
    }

    /// <summary>
    /// Just one of the two is visible: the button that asks, or the question with its own buttons.
    /// </summary>
    private void Ask(bool isAsking) => (_sellQuestion.Visible, _sell.Visible) = (isAsking, !isAsking);
}
