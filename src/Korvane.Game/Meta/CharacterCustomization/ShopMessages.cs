using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization.Shared.Config;

namespace Korvane.Game.Meta.CharacterCustomization;

// What a room in which people change their looks says about each choice. The person before the mirror, the camera and
// whoever stores the look listen.

/// <summary>Nothing is worn any more; the tone of the skin and the colour of the hair stay.</summary>
public readonly record struct ResetShopMessage;

public readonly record struct ChangeGenderShopMessage(CustomizationBehaviour.EGender Gender);

/// <param name="SkinColorId">The id of a <see cref="SkinColorConfig"/>.</param>
public readonly record struct ChangeSkinColorMessage(string SkinColorId);

/// <param name="ItemConfig">Null takes off what was worn there.</param>
/// <param name="Index">Which of the colours of the item.</param>
public readonly record struct VariantShopMessage(EGeometry Geometry, ClothesInventoryItemConfig? ItemConfig, uint Index);

public readonly record struct ChangeColorMessage(EGeometry Geometry, Color Color);

/// <summary>The colour picker opens or closes, and the view makes room for it.</summary>
public readonly record struct ChangeColorSelectorMessage(bool State);

/// <summary>The player looks at this part now.</summary>
public readonly record struct CategoryShopMessage(EGeometry Geometry);

/// <param name="Delta">How far the pointer was dragged, in pixels.</param>
public readonly record struct RotateCharacterMessage(Vector2 Delta);
