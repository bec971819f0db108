/*
 * Shows one supply order as a button with icon, name, distance and money, and hands the same order
 * back through Selected when clicked. Initialize adds the child widgets as well as filling them,
 * so call it once for each element; TruckOrdersView makes new elements whenever its list changes.
 */
using Korvane.Game.Core.Jobs.Truck;
using Korvane.Game.UI.Design;
using Korvane.Game.UI.DestinationPointer;
using Quillon.Interface;

namespace Korvane.Game.UI.Truck;

/// <summary>Who waits for goods, how far away, and what it brings.</summary>
public sealed class TruckOrderElement : Button
{
    private readonly Label _nameText = new() { Role = TextRole.Strong, MaxLines = 1 };
    private readonly Label _distanceString = new() { Role = TextRole.Caption, MaxLines = 1 };
    private readonly PriceTag _moneyText = new();
    private SupplyOrderData _order;

    public TruckOrderElement()
    {
        Height = 58;
        // Reads the order at the moment of the click, so subscribing before Initialize has set it
        // does no harm.
        Clicked += () => Selected?.Invoke(_order);
    }

    public event Action<SupplyOrderData>? Selected;

    public void Initialize(SupplyOrderData order)
    {
        _order = order;
        Add([
            Pieces.Icon(order.IsGovernment ? MaterialIconKind.TownHall : MaterialIconKind.Store, 20, order.IsGovernment ? Palette.Info : Palette.Dim),
            new Column(gap: 1) { _nameText, _distanceString }.Growing(), _moneyText,
        ]);
        // An order without a name key or number passes empty strings on instead of null.
        _nameText.SetKey(order.BusinessNameKey ?? "", order.BusinessNameNumber ?? "");
        _distanceString.SetDistance(order.Distance);
        _moneyText.Show(order.Money);
    }
}
