namespace Korvane.Game.UI.Inventory.ViewActions;

/// <summary>Turns what was dragged, and where to, into requests.</summary>
public class InventoryViewActions
{
    public event Action<int, int>? RequestSwapCells;
    public event Action<int, uint>? RequestDrop;
    public event Action<int, uint>? RequestSplit;
    public event Action<int, int>? RequestMerge;

    /// <summary>False when these two don't join.</summary>
    public bool TryToMerge(InventoryItemUIElement from, InventoryItemUIElement to)
    {
        if (from.Data is not { IsStackable: true } stack || to.Data?.Item != stack.Item)
            return false;

        RequestMerge?.Invoke(from.Index, to.Index);
        return true;
    }

    public void SwapCells(InventoryItemUIElement from, InventoryItemUIElement to)
    {
        if (from.Index >= 0 && to.Index >= 0) // worn clothes have no cell
            RequestSwapCells?.Invoke(from.Index, to.Index);
    }

    public void Drop(int index, uint count) => RequestDrop?.Invoke(index, count);
    public void Split(int index, uint count) => RequestSplit?.Invoke(index, count);
}
