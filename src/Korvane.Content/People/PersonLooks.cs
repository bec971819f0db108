using Korvane.Content.Catalogue;
using Korvane.Content.People.Hair;
using Korvane.Game.API.Response;
using Korvane.Game.Core.Inventory;
using Quillon;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Content.People;

/// <summary>Reads a stored look, made of items, as a person.</summary>
public static class PersonLooks
{
    public static PersonLook Of(in PlayerSkin skin)
    {
        var look = new PersonLook { IsWoman = skin.Gender == EGender.Female, Hair = HairStyle.None };
        (uint? Id, string? Variant)[] worn =
        [
            (skin.HeadId, skin.HeadVariant), (skin.HairId, null), (skin.ShirtId, skin.ShirtVariant), (skin.TorsId, skin.TorsVariant),
            (skin.LegId, skin.LegVariant), (skin.FootId, skin.FootVariant), (skin.AccessoriesId, skin.AccessoriesVariant),
            (skin.MaskId, skin.MaskVariant), (skin.GlovesId, skin.GlovesVariant), (skin.GlassesId, skin.GlassesVariant),
            (skin.WatchesId, skin.WatchesVariant), (skin.BraceletId, skin.BraceletVariant), (skin.HatId, skin.HatVariant),
        ];
        foreach (var (id, variant) in worn)
        {
            if (id is > 0 && ItemCatalogue.Find((int)id.Value)?.Effect is Clothes clothes)
                look = look.Wearing(clothes, ColorOf(clothes, variant));
        }

        return new InventoryCellMetadata(EInventoryMetadataType.Color, skin.HairVariant).Get<ColorCellMetadata>()?.Color is { } hair
            && Color.TryFromHex(hair, out var color)
            ? look with { HairColor = color }
            : look;
    }

    private static int ColorOf(Clothes clothes, string? variant)
    {
        var index = new InventoryCellMetadata(EInventoryMetadataType.Clothes, variant).Get<ClothesCellMetadata>()?.MaterialIndex ?? 0;
        return (int)Math.Min(index, clothes.Colors.Count - 1);
    }
}
