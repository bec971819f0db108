/*
 * Lists the orders as rows and keeps one of them as the current choice, shown in a card with
 * buttons to confirm or drop it. A click on a row leads to Choose, which only fills the card;
 * OrderSelected is raised by the confirm button alone. Initialize starts without a choice, while
 * RefreshData changes the list and keeps the choice if it still stands. Both rebuild the rows from
 * the stored orders.
 */
using Korvane.Game.Core.Jobs.Truck;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.DestinationPointer;
using Korvane.Game.UI.GameViews;
using Quillon.Interface;

namespace Korvane.Game.UI.Truck;

/// <summary>Where the goods on the lorry can go. A click chooses, a second one sets off.</summary>
public sealed class TruckOrdersView : BaseView
{
    private readonly Column _container = new(gap: 8);
    private readonly PriceTag _selectMoneyText = new();
    private readonly Label _selectNameText = new() { Role = TextRole.Heading, MaxLines = 1 };
    private readonly Label _selectDistanceString = new() { Color = Palette.Dim, Grow = 1 };
    private readonly Button _confirmSelectOrderButton;
    private readonly Column _selectOrderObject = new(gap: 12, padding: 16) { Surface = Surfaces.CardChosen, Visible = false };
    private SupplyOrderData[] _orders = [];
    /// <summary>
    /// Choose and Deselect set it together with the card's visibility, so the card is shown just
    /// while there is a choice.
    /// </summary>
    private SupplyOrderData _selectedOrder; // zeros for none

    public TruckOrdersView()
    {
        (FreesCursor, IsUnasked) = (true, true);
        _confirmSelectOrderButton = new Button("_truckGo", () => OrderSelected?.Invoke(_selectedOrder), tone: Tone.Accent) { Shortcut = "enter" };
        _selectOrderObject.Add([
            _selectNameText, new Row(gap: 12) { _selectDistanceString, _selectMoneyText },
            new Row(gap: 10)
            {
                new Button("_truckOther", Deselect).Growing(), _confirmSelectOrderButton.Growing(),
            },
        ]);
        Content = new Window("_truckOrders", () => CloseRequested?.Invoke()) { _container, _selectOrderObject }.Sized(480);
        Add(Content);
    }

    public event Action? CloseRequested;
    public event Action<SupplyOrderData>? OrderSelected;

    public void Initialize(SupplyOrderData[] orders)
    {
        _orders = orders;
        Deselect();
        BuildRows();
    }

    /// <summary>What the player has chosen stays, unless somebody else has taken it. The city's own orders never run out.</summary>
    public void RefreshData(SupplyOrderData[] orders)
    {
        // Compares pair by pair in order, so the same orders in another sequence count as a change
        // and rebuild the rows.
        if (orders.SequenceEqual(_orders))
            return; // only asked once more, and a button would vanish under the finger

        // With business 7 chosen, a new list of 3 and 9 drops the choice, and one that still has 7
        // keeps it. Id 0 skips the search, as there is nothing to lose, and so does a government
        // order.
        if (_selectedOrder is { BusinessId: not 0, IsGovernment: false } && !orders.Any(order => order.BusinessId == _selectedOrder.BusinessId))
            Deselect();
        _orders = orders;
        BuildRows();
    }

    private void BuildRows()
    {
        // The old rows have to go first, or each refresh would add the new ones below them.
        _container.Object.DestroyChildren();
        foreach (var order in _orders)
        {
            var element = new TruckOrderElement();
            element.Initialize(order);
            element.Selected += Choose;
            _container.Add(element);
        }
    }

    private void Choose(SupplyOrderData order)
    {
        (_selectedOrder, _selectOrderObject.Visible) = (order, true);
        _selectNameText.SetKey(order.BusinessNameKey ?? "", order.BusinessNameNumber ?? "");
        _selectDistanceString.SetDistance(order.Distance);
        _selectMoneyText.Show(order.Money);
        // Moves the focus from the row to the confirm button, so that the next press sets off.
        // Without any focus, none is forced on the player.
        if (Interface.Focus is not null) // chosen by a key or button
            Interface.SetFocus(_confirmSelectOrderButton);
    }

    private void Deselect() => (_selectedOrder, _selectOrderObject.Visible) = (default, false);
}
