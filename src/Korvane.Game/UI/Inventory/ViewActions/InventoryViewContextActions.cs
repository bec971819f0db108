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

    /// <summary>Where the cell is, in the world of the interface.</summary>
    public event Action<Vector3, IReadOnlyList<(ContextMenuAction Action, Action? Callback)>, InventoryStack>? ContextMenuRequested;

    /// <summary>No menu without a thing, or with nothing to do. It does nothing with what somebody else has put there meanwhile.</summary>
    public void TryShowContextMenu(InventoryItemUIElement cell)
    {
        if (cell.Data is not { } stack)
            return;

        var actions = new List<(ContextMenuAction Action, Action? Callback)>();
        foreach (var (action, callback) in CreateContextMenu(cell, stack))
            actions.Add((action, () => Act(callback)));
        if (actions.Count > 0)
            ContextMenuRequested?.Invoke(cell.Transform.Position, actions, stack);

        void Act(Action? callback)
        {
            if (cell.Data?.Item.Id == stack.Item.Id)
                callback?.Invoke();
        }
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
