using Korvane.Game.Core.Inventory;
using Korvane.Game.UI.ContextMenu;

namespace Korvane.Game.UI.Inventory.ViewActions;

/// <summary>What can be done with a clicked thing.</summary>
public class InventoryViewContextActions
{
    private static readonly ContextMenuAction SplitAction = new(MaterialIconKind.CallSplit, "_bagSplit");

    private readonly InventorySubWindowView _splitWindow;

    public InventoryViewContextActions(InventoryViewActions viewActions, InventorySubWindowView splitWindow)
    {
        _splitWindow = splitWindow;
        splitWindow.Confirm += viewActions.Split;
    }

    /// <summary>What brings a thing to the other side, where there are two; null in a bag alone.</summary>
    public (ContextMenuAction Action, Action<InventoryItemUIElement> Move)? Across { get; init; }

    public event Action<InventoryItemUIElement, IReadOnlyList<(ContextMenuAction Action, Action? Callback)>>? ContextMenuRequested;

    /// <summary>No menu without a thing, or with nothing to do.</summary>
    public void TryShowContextMenu(InventoryItemUIElement cell)
    {
        if (cell.Data is { } stack && CreateContextMenu(cell, stack).ToArray() is { Length: > 0 } actions)
            ContextMenuRequested?.Invoke(cell, actions);
    }

    public virtual void CloseSubWindows() => _splitWindow.Close();

    protected virtual IEnumerable<(ContextMenuAction Action, Action? Callback)> CreateContextMenu(InventoryItemUIElement cell, InventoryStack stack)
    {
        if (Across is { } across)
            yield return (across.Action, () => across.Move(cell));
        if (stack.Count > 1)
            yield return (SplitAction, () => _splitWindow.Open(cell.Index, stack, stack.Count - 1));
    }
}
