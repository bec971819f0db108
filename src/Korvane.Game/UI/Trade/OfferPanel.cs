/*
 * Stacks a head with name and ready mark, a grid of cells and a row for money. The drag layer
 * decides the kind of panel: without one it only shows and has a price tag, with one the tag is
 * hidden and Money is open for its owner to fill.
 */
using Korvane.Game.UI.Design;
using Korvane.Game.UI.Inventory;
using Quillon.Interface;

namespace Korvane.Game.UI.Trade;

/// <summary>What one side puts on the table.</summary>
internal sealed class OfferPanel : Column
{
    public const int Columns = 4;

    private readonly Label _name = new() { Role = TextRole.Strong, MaxLines = 1, Grow = 1 };
    private readonly Image _readyMark = Pieces.Icon(MaterialIconKind.CheckCircle, 20, Palette.Good);
    private readonly PriceTag _amount = new();

    /// <param name="dragLayer">Null for cells that only show.</param>
    public OfferPanel(DragLayer? dragLayer = null, Action<InventoryItemUIElement>? listen = null) : base(gap: 10)
    {
        // The grid gets a listener in either case, if need be one that does nothing.
        Cells = new CellGrid(Columns, dragLayer, listen ?? (static _ => { }));
        _readyMark.Visible = false;
        _amount.Visible = dragLayer is null; // the own sum is typed
        Add([new Row(gap: 8) { _name, _readyMark }.Sized(height: CellGrid.HeadHeight), Cells, Money]);
        Money.Add(_amount);
    }

    public CellGrid Cells { get; }
    public Row Money { get; } = new(gap: 8) { Height = 36 };

    public void Show(string nameKey, uint money, bool isReady)
    {
        _name.SetKey(nameKey);
        Show(money, isReady);
    }

    /// <summary>
    /// Leaves the name alone, for when only the sum or the mark changes.
    /// </summary>
    public void Show(uint money, bool isReady)
    {
        _readyMark.Visible = isReady;
        _amount.Show(money);
    }

    /// <summary>As the player may know it.</summary>
    public void ShowName(string name) => _name.Text = name;
}
