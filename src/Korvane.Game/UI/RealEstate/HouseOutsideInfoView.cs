/*
 * Shows a home from the street and offers what fits its state: entering when it has an owner,
 * looking inside or buying when it has none. The constructor builds both sets of buttons and the
 * buy question, and Initialize decides from the owner's name which of them are seen. Buttons only
 * raise events, so buying or entering is up to the listener. Initialize has to run before the
 * window is shown, because until then no choice between the sets has been made.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Meta.RealEstate;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.RealEstate;

/// <summary>What anybody learns at a door, and what they can do there.</summary>
public sealed class HouseOutsideInfoView : BaseView
{
    private readonly Window _window;
    private readonly FactRow _class = new("_homeClass"), _price = new("_homePrice"), _tax = new("_homeTax"), _parking = new("_homeParking"),
        _owner = new("_homeOwner"), _door = new("_homeDoor");
    private readonly Widget _ownedButtons, _freeButtons, _buyQuestion;

    public HouseOutsideInfoView()
    {
        FreesCursor = true;
        _ownedButtons = new Button("_homeEnter", () => EnterRequested?.Invoke(), Icons.Get(MaterialIconKind.DoorOpen), Tone.Accent) { Shortcut = "enter", Height = 46 };
        // Stands in for the free buttons after the first click on buying. Only the second click,
        // in here, raises BuyRequested.
        _buyQuestion = new Column(gap: 10)
        {
            new Label("_homeBuySure") { Wraps = true },
            new Row(gap: 10)
            {
                new Button("_bagCancel", () => Ask(false)).Growing(), new Button("_homeBuy", () => BuyRequested?.Invoke(), tone: Tone.Accent).Growing(),
            },
        };
        _freeButtons = new Row(gap: 10)
        {
            new Button("_homeLook", () => LookRequested?.Invoke(), Icons.Get(MaterialIconKind.Eye)) { Height = 46 }.Growing(),
            new Button("_homeBuy", () => Ask(true), Icons.Get(MaterialIconKind.Key), Tone.Accent) { Height = 46, IsAside = true }.Growing(),
        };
        _window = new Window("_homeTitle", () => CloseRequested?.Invoke())
        {
            new Column(gap: 10, padding: 16) { _class, _price, _tax, _parking, _owner, _door }.Painted(Surfaces.Card),
            _ownedButtons, _freeButtons, _buyQuestion,
        };
        Content = _window.Sized(460);
        Add(Content);
    }

    public event Action? CloseRequested;
    public event Action? BuyRequested;
    public event Action? LookRequested;
    public event Action? EnterRequested;

    public void Initialize(RealEstatePreparedData data)
    {
        _window.Title.SetKey(data.NameLocalizeKey ?? "", data.NameNumber ?? "");
        _class.ShowKey(data.ClassLocalizeKey ?? "");
        _price.Value = MoneyFormatter.Format((ulong)data.Price);
        _tax.Value = MoneyFormatter.Format((ulong)data.Tax);
        _parking.Value = MoneyFormatter.FormatAmount((ulong)data.CarPlaceCount);
        _owner.Value = data.Owner ?? "";
        _door.ShowKey(data.IsDoorOpen ? "_homeOpen" : "_homeClosed");
        // A null or empty owner means that the home is free. Then the owner row and the enter
        // button go and the free buttons come. The question starts hidden in either case, so one
        // left open for another home does not carry over.
        var isOwned = !string.IsNullOrEmpty(data.Owner);
        (_owner.Visible, _ownedButtons.Visible, _freeButtons.Visible, _buyQuestion.Visible) = (isOwned, isOwned, !isOwned, false);
    }

    /// <summary>
    /// Swaps the free buttons with the question and leaves the enter button alone. It is reached
    /// only from buttons that a home without an owner shows.
    /// </summary>
    private void Ask(bool isAsking) => (_buyQuestion.Visible, _freeButtons.Visible) = (isAsking, !isAsking);
}
