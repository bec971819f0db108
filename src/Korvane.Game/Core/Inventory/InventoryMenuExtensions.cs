using Korvane.Game.UI.ContextMenu;
using Korvane.Game.UI.Inventory;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Core.Inventory;

internal static class InventoryMenuExtensions
{
    /// <summary>For the thing in the cell, as long as it lies there: a friend may reach into the same boot.</summary>
    /// <param name="gender">Of whoever looks.</param>
    public static void Show(
        this ContextMenuService menu, InventoryItemUIElement cell, IReadOnlyList<(ContextMenuAction Action, Action? Callback)> actions, EGender gender)
    {
        if (cell.Data is { } stack)
            menu.Show(cell.Transform.Position, actions, stack.ToMenuItem(gender), () => cell.Data?.Item.Id == stack.Item.Id);
    }

    private static ContextMenuItemData ToMenuItem(this InventoryStack stack, EGender gender) =>
        new(stack.Item, stack.Metadata.GetMaterialIndex(), stack.IsWrongGenderClothes(gender), stack.IsPersonal);
}
