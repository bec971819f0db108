using Quillon.Messaging;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Meta.CharacterCustomization;

/// <summary>Tells the person before the mirror what to look like.</summary>
public sealed class PreviewMessages(
    IPublisher<ResetShopMessage> resets, IPublisher<ChangeGenderShopMessage> genders, IPublisher<ChangeSkinColorMessage> skinColors,
    IPublisher<VariantShopMessage> variants, IPublisher<ChangeColorMessage> colors, IPublisher<CategoryShopMessage> categories,
    IPublisher<ChangeColorSelectorMessage> selectors, IPublisher<RotateCharacterMessage> rotations)
{
    /// <summary>A whole look, in the order in which it is put on.</summary>
    public void Dress(EGender gender, string skinColorId, IEnumerable<VariantShopMessage> clothes, Color hairColor)
    {
        resets.Publish(default);
        genders.Publish(new(gender));
        PaintSkin(skinColorId);
        foreach (var piece in clothes)
            PutOn(piece);
        PaintHair(hairColor);
    }

    public void PutOn(VariantShopMessage piece) => variants.Publish(piece);

    public void PaintSkin(string skinColorId) => skinColors.Publish(new(skinColorId));

    public void PaintHair(Color color) => colors.Publish(new(EGeometry.Hair, color));

    /// <summary>The player looks at this part, or at all of the person.</summary>
    public void Regard(EGeometry part) => categories.Publish(new(part));

    public void MakeRoomForPicker(bool isOpen) => selectors.Publish(new(isOpen));

    public void Rotate(Vector2 pixels) => rotations.Publish(new(pixels));
}
