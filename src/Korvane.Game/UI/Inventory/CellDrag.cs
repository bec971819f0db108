namespace Korvane.Game.UI.Inventory;

/// <summary>Follows a thing from cell to cell and lights up where it would fall.</summary>
/// <param name="cells">All that a thing can be dropped on.</param>
public sealed class CellDrag(DragLayer layer, Func<IEnumerable<InventoryItemUIElement>> cells, Action<InventoryItemUIElement, InventoryItemUIElement> drop)
{
    private InventoryItemUIElement? _target; // null while nothing could fall anywhere

    public void Listen(InventoryItemUIElement cell)
    {
        cell.Dragged += Follow;
        cell.EndDrag += Drop;
    }

    private void Follow(InventoryItemUIElement dragged) => Light(FindTarget(dragged));

    private void Drop(InventoryItemUIElement dragged)
    {
        var target = FindTarget(dragged);
        Light(null);
        if (target is not null)
            drop(dragged, target);
    }

    private InventoryItemUIElement? FindTarget(InventoryItemUIElement dragged) =>
        CellGrid.FindNearest(cells(), layer.Position) is { } nearest && nearest != dragged && dragged.Data is { } stack && nearest.Accepts(stack.Item)
            ? nearest
            : null;

    private void Light(InventoryItemUIElement? target)
    {
        if (_target == target)
            return;

        _target?.IsTarget = false;
        _target = target;
        _target?.IsTarget = true;
    }
}
