/*
 * Tells whether clothes lack an outfit for a gender; the answer is false for EGender.None, a null
 * item or anything that isn't clothes.
 */
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Core.Inventory;

public static class ClothesGenderExtensions
{
    public static bool IsWrongGenderClothes(this InventoryItemConfig? item, EGender gender) =>
        gender != EGender.None && item is ClothesInventoryItemConfig clothes && !clothes.OutfitConfigs.ContainsKey(gender);

    public static bool IsWrongGenderClothes(this InventoryStack? stack, EGender gender) => IsWrongGenderClothes(stack?.Item, gender);
}
