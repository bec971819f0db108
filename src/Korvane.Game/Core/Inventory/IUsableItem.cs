using Korvane.Game.UI.ContextMenu;

namespace Korvane.Game.Core.Inventory;

/// <summary>An item that does something when it is used.</summary>
public interface IUsableItem
{
    /// <summary>How its menu names the use.</summary>
    /// <param name="id">Tells several uses of one item apart, as <see cref="EContextAction"/> does for weapons.</param>
    ContextMenuAction GetActionConfig(int id);
}

public enum EContextAction
{
    Unload = 0,
    Load = 1,
}
