using Korvane.Game.Core.Inventory;

namespace Korvane.Game.UI.ContextMenu;

public enum EContextMenuActionColor
{
    Regular = 0,
    Danger = 1,
}

/// <summary>One line of a menu.</summary>
public sealed record ContextMenuAction(
    MaterialIconKind Icon, string LabelLocalizationKey, EContextMenuActionColor ActionColor = EContextMenuActionColor.Regular);

/// <summary>The thing that a menu is about.</summary>
/// <param name="MaterialIndex">Picks the picture among those of clothes in several colours.</param>
/// <param name="IsWrongGender">It doesn't fit the player.</param>
/// <param name="IsPersonal">It can't change hands.</param>
public sealed record ContextMenuItemData(
    InventoryItemConfig Item, uint MaterialIndex = 0, bool IsWrongGender = false, bool IsPersonal = false);
