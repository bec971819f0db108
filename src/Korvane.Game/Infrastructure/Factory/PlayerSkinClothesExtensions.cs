/*
 * Turns a stored look into items keyed by the place where they are worn. GetClothesItems passes
 * each pair of id and variant through ToItemData, which alone decides what counts as wearing
 * nothing. The entries keep the order written here, from Tors to Head, for callers that go through
 * them in turn.
 */
using Korvane.Game.API.Request.Data;
using Korvane.Game.API.Response;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.Infrastructure.Factory;

public static class PlayerSkinClothesExtensions
{
    /// <summary>Every place of a stored look; where nothing is worn, with the empty item.</summary>
    public static OrderedDictionary<EGeometry, ItemData> GetClothesItems(this PlayerSkin skin) => new()
    {
        [EGeometry.Tors] = ToItemData(skin.TorsId, skin.TorsVariant),
        [EGeometry.Leg] = ToItemData(skin.LegId, skin.LegVariant),
        [EGeometry.Feet] = ToItemData(skin.FootId, skin.FootVariant),
        [EGeometry.Shirt] = ToItemData(skin.ShirtId, skin.ShirtVariant),
        [EGeometry.Accessories] = ToItemData(skin.AccessoriesId, skin.AccessoriesVariant),
        [EGeometry.Armor] = ToItemData(skin.ArmorId, skin.ArmorVariant),
        [EGeometry.Mask] = ToItemData(skin.MaskId, skin.MaskVariant),
        [EGeometry.Gloves] = ToItemData(skin.GlovesId, skin.GlovesVariant),
        [EGeometry.Glasses] = ToItemData(skin.GlassesId, skin.GlassesVariant),
        [EGeometry.Watches] = ToItemData(skin.WatchesId, skin.WatchesVariant),
        [EGeometry.Bracelet] = ToItemData(skin.BraceletId, skin.BraceletVariant),
        [EGeometry.Hat] = ToItemData(skin.HatId, skin.HatVariant),
        [EGeometry.Hair] = ToItemData(skin.HairId, skin.HairVariant, EInventoryMetadataType.Color, PlayerSkinExtensions.DefaultHairVariant),
        [EGeometry.Head] = ToItemData(skin.HeadId, skin.HeadVariant),
    };

    /// <summary>
    /// An id of null or 0 gives the default item, and the variant is ignored. Id 12 gives item 12
    /// with the variant that OrDefaultVariant settles on; of the places above, only hair passes its
    /// own type and fallback.
    /// </summary>
    public static ItemData ToItemData(
        uint? id, string? variant, EInventoryMetadataType type = EInventoryMetadataType.Clothes, string? fallback = null) =>
        id is { } item and > 0
            ? new(item, 1, new(type, variant.OrDefaultVariant((int)item, fallback ?? PlayerSkinExtensions.DefaultClothesVariant)), null)
            : default;
}
