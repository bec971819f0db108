/*
 * Turns the list positions of a LookChoice into the items and colours of the config and publishes
 * them as messages. The reset goes first and the gender before the clothes, because
 * CreatePlayerOutfitBehaviour picks the outfit of each piece by the gender it has at that moment.
 */
using Quillon.Messaging;

namespace Korvane.Game.Meta.CharacterCustomization.CreationRoom;

/// <summary>Tells a whole look in the order in which it is put on.</summary>
public sealed class CreationRoomMessages(
    IPublisher<ResetShopMessage> resets, IPublisher<ChangeGenderShopMessage> genders,
    IPublisher<ChangeSkinColorMessage> skinColors, IPublisher<VariantShopMessage> variants,
    IPublisher<ChangeColorMessage> colors, IPublisher<CategoryShopMessage> categories, IPublisher<RotateCharacterMessage> rotations)
{
    public void Publish(in LookChoice look, CreationRoomServiceConfig config)
    {
        // Looked up before the reset, so a bad gender, skin or outfit throws while the old look
        // still stands.
        var wardrobe = config.Wardrobe[look.Gender];
        var skin = config.SkinColors[look.Skin];
        var outfit = wardrobe.Outfits[look.Outfit];
        resets.Publish(default);
        genders.Publish(new ChangeGenderShopMessage(look.Gender));
        skinColors.Publish(new ChangeSkinColorMessage(skin.Id));
        // The face takes its material from the chosen skin, so the two match.
        variants.Publish(new VariantShopMessage(EGeometry.Head, wardrobe.Heads[look.Face], skin.HeadMaterialIndex));
        variants.Publish(new VariantShopMessage(EGeometry.Hair, wardrobe.Hairs[look.Hair], 0));
        foreach (var item in outfit.Items)
            variants.Publish(new VariantShopMessage(item.ClothesType, item, outfit.Color));
        // Repaints the hair sent above, whose own index of 0 carries no colour.
        colors.Publish(new ChangeColorMessage(EGeometry.Hair, config.HairColors[look.HairColor]));
    }

    public void Publish(CategoryShopMessage message) => categories.Publish(message);

    public void Publish(RotateCharacterMessage message) => rotations.Publish(message);
}
