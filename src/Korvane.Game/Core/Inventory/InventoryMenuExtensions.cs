using Korvane.Game.UI.ContextMenu;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Core.Inventory;

internal static class InventoryMenuExtensions
{
    /// <param name="gender">Of whoever looks.</param>
    public static ContextMenuItemData ToMenuItem(this InventoryStack stack, EGender gender) =>
        new(stack.Item, stack.Metadata.GetMaterialIndex(), stack.IsWrongGenderClothes(gender), stack.IsPersonal);
}
