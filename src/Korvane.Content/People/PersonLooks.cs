/*
 * Turns worn items into a PersonLook by folding them one after another into a look that starts
 * with no hair. The overload for a PlayerSkin only unpacks sex, pieces and body variant, and the
 * other does the work. ColorOf picks each garment's colour from the metadata of its item.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Menu;
using Korvane.Content.People.Hair;
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.Game.Core.Inventory;
using Quillon;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Content.People;

/// <summary>Reads a look that is made of items as a person.</summary>
public static class PersonLooks
{
    public static PersonLook Of(in PlayerSkin skin) =>
        Of(skin.Gender == EGender.Female, skin.GetClothes().Select(static piece => piece.Item), skin.BodyVariant);

    /// <param name="skinColorId">Shown by whoever has no face of their own; whose face is an item, has its colour.</param>
    public static PersonLook Of(bool isWoman, IEnumerable<ItemData> worn, string? skinColorId = null)
    {
        var look = new PersonLook { IsWoman = isWoman, Hair = HairStyle.None };
        if (Newcomers.SkinColors.Find(skinColorId) is { } skin)
            look = look with { Skin = skin.UIColor };
        foreach (var item in worn)
        {
            // Skips what is not clothing, and clothing made only for the other sex: a man's look
            // passes over a piece whose wearer is Women.
            if (ItemCatalogue.Find((int)item.Id)?.Effect is not Clothes clothes || clothes.Wearer == (isWoman ? Wearer.Men : Wearer.Women))
                continue;

            look = look.Wearing(clothes, ColorOf(clothes, item.Metadata));
            // Hair takes its colour from its own metadata; text that is no hex colour leaves the
            // look's colour as it was.
            if (clothes.Slot == ClothesSlot.Hair && item.Metadata.Get<ColorCellMetadata>()?.Color is { } hair
                && Color.TryFromHex(hair, out var color))
                look = look with { HairColor = color };
        }

        return look;
    }

    private static int ColorOf(Clothes clothes, InventoryCellMetadata metadata)
    {
        var index = metadata.Type switch
        {
            EInventoryMetadataType.Clothes => metadata.Get<ClothesCellMetadata>()?.MaterialIndex,
            EInventoryMetadataType.Armor => metadata.Get<ArmorCellMetadata>()?.MaterialIndex,
            _ => null,
        } ?? 0;
        // Missing metadata counts as index 0, and too high an index gives the last colour: 7 of 3
        // colours becomes 2.
        return (int)Math.Min(index, clothes.Colors.Count - 1);
    }
}
