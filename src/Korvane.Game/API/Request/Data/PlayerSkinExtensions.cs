using Korvane.Game.API.Response;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;

namespace Korvane.Game.API.Request.Data;

/// <summary>Turns a look as it is sent into one as it is received, and back.</summary>
public static class PlayerSkinExtensions
{
    public const int DefaultBodyId = 1;
    public const string DefaultBodyVariant = "color_0";

    public static readonly Color DefaultHairColor = new(0.145f, 0.113f, 0.078f);
    public static readonly string DefaultHairVariant =
        InventoryCellMetadata.Create(new ColorCellMetadata("#" + DefaultHairColor.ToHex())).Metadata!;
    public static readonly string DefaultClothesVariant =
        InventoryCellMetadata.Create(new ClothesCellMetadata(0)).Metadata!;

    public static string? OrDefaultVariant(this string? variant, int id, string fallback) =>
        id != 0 && string.IsNullOrWhiteSpace(variant) ? fallback : variant;

    public static string? OrDefaultClothesVariant(this string? variant, int id) =>
        variant.OrDefaultVariant(id, DefaultClothesVariant);

    /// <summary>The pieces of a stored look as items, without the empty places.</summary>
    public static IEnumerable<(EGeometry Part, ItemData Item)> GetClothes(this PlayerSkin skin)
    {
        (EGeometry Part, uint? Id, string? Variant)[] parts =
        [
            (EGeometry.Accessories, skin.AccessoriesId, skin.AccessoriesVariant), (EGeometry.Head, skin.HeadId, skin.HeadVariant),
            (EGeometry.Hair, skin.HairId, skin.HairVariant), (EGeometry.Tors, skin.TorsId, skin.TorsVariant),
            (EGeometry.Leg, skin.LegId, skin.LegVariant), (EGeometry.Feet, skin.FootId, skin.FootVariant),
            (EGeometry.Shirt, skin.ShirtId, skin.ShirtVariant), (EGeometry.Armor, skin.ArmorId, skin.ArmorVariant),
            (EGeometry.Mask, skin.MaskId, skin.MaskVariant), (EGeometry.Gloves, skin.GlovesId, skin.GlovesVariant),
            (EGeometry.Glasses, skin.GlassesId, skin.GlassesVariant), (EGeometry.Watches, skin.WatchesId, skin.WatchesVariant),
            (EGeometry.Bracelet, skin.BraceletId, skin.BraceletVariant), (EGeometry.Hat, skin.HatId, skin.HatVariant),
        ];
        foreach (var (part, id, variant) in parts)
        {
            var type = part switch
            {
                EGeometry.Hair => EInventoryMetadataType.Color,
                EGeometry.Armor => EInventoryMetadataType.Armor,
                _ => EInventoryMetadataType.Clothes,
            };
            if (id is > 0)
                yield return (part, new ItemData(id.Value, 1, new InventoryCellMetadata(type, variant), OwnerId: null));
        }
    }

    public static PlayerSkin ToPlayerSkin(this PlayerSkinCreateData data) => new()
    {
        Gender = (CustomizationBehaviour.EGender)data.GenderId,
        HeadId = (uint)data.HeadId,
        HeadVariant = data.HeadVariant,
        HairId = (uint)data.HairId,
        HairVariant = data.HairVariant,
        TorsId = (uint)data.TorsId,
        TorsVariant = data.TorsVariant,
        LegId = (uint)data.LegId,
        LegVariant = data.LegVariant,
        FootId = (uint)data.FootId,
        FootVariant = data.FootVariant,
        ShirtId = (uint)data.ShirtId,
        ShirtVariant = data.ShirtVariant,
        AccessoriesId = (uint)data.AccessoriesId,
        AccessoriesVariant = data.AccessoriesVariant,
        ArmorId = (uint)data.ArmorId,
        ArmorVariant = data.ArmorVariant,
        MaskId = (uint)data.MaskId,
        MaskVariant = data.MaskVariant,
        GlovesId = (uint)data.GlovesId,
        GlovesVariant = data.GlovesVariant,
        GlassesId = (uint)data.GlassesId,
        GlassesVariant = data.GlassesVariant,
        WatchesId = (uint)data.WatchesId,
        WatchesVariant = data.WatchesVariant,
        BraceletId = (uint)data.BraceletId,
        BraceletVariant = data.BraceletVariant,
        HatId = (uint)data.HatId,
        HatVariant = data.HatVariant,
        BodyId = (uint)data.BodyId,
        BodyVariant = data.BodyVariant,
    };

    public static PlayerSkinCreateData ToCreateData(this PlayerSkin skin, uint characterId) => new()
    {
        Id = characterId,
        GenderId = (byte)(skin.Gender ?? CustomizationBehaviour.EGender.Male),
        HeadId = (int)(skin.HeadId ?? 0),
        HeadVariant = skin.HeadVariant.OrDefaultClothesVariant((int)(skin.HeadId ?? 0)),
        HairId = (int)(skin.HairId ?? 0),
        HairVariant = skin.HairVariant.OrDefaultVariant((int)(skin.HairId ?? 0), DefaultHairVariant),
        TorsId = (int)(skin.TorsId ?? 0),
        TorsVariant = skin.TorsVariant.OrDefaultClothesVariant((int)(skin.TorsId ?? 0)),
        LegId = (int)(skin.LegId ?? 0),
        LegVariant = skin.LegVariant.OrDefaultClothesVariant((int)(skin.LegId ?? 0)),
        FootId = (int)(skin.FootId ?? 0),
        FootVariant = skin.FootVariant.OrDefaultClothesVariant((int)(skin.FootId ?? 0)),
        ShirtId = (int)(skin.ShirtId ?? 0),
        ShirtVariant = skin.ShirtVariant.OrDefaultClothesVariant((int)(skin.ShirtId ?? 0)),
        AccessoriesId = (int)(skin.AccessoriesId ?? 0),
        AccessoriesVariant = skin.AccessoriesVariant.OrDefaultClothesVariant((int)(skin.AccessoriesId ?? 0)),
        ArmorId = (int)(skin.ArmorId ?? 0),
        ArmorVariant = skin.ArmorVariant.OrDefaultClothesVariant((int)(skin.ArmorId ?? 0)),
        MaskId = (int)(skin.MaskId ?? 0),
        MaskVariant = skin.MaskVariant.OrDefaultClothesVariant((int)(skin.MaskId ?? 0)),
        GlovesId = (int)(skin.GlovesId ?? 0),
        GlovesVariant = skin.GlovesVariant.OrDefaultClothesVariant((int)(skin.GlovesId ?? 0)),
        GlassesId = (int)(skin.GlassesId ?? 0),
        GlassesVariant = skin.GlassesVariant.OrDefaultClothesVariant((int)(skin.GlassesId ?? 0)),
        WatchesId = (int)(skin.WatchesId ?? 0),
        WatchesVariant = skin.WatchesVariant.OrDefaultClothesVariant((int)(skin.WatchesId ?? 0)),
        BraceletId = (int)(skin.BraceletId ?? 0),
        BraceletVariant = skin.BraceletVariant.OrDefaultClothesVariant((int)(skin.BraceletId ?? 0)),
        HatId = (int)(skin.HatId ?? 0),
        HatVariant = skin.HatVariant.OrDefaultClothesVariant((int)(skin.HatId ?? 0)),
        BodyId = skin.BodyId is > 0 ? (int)skin.BodyId : DefaultBodyId,
        BodyVariant = string.IsNullOrWhiteSpace(skin.BodyVariant) ? DefaultBodyVariant : skin.BodyVariant,
    };
}
