/*
 * Puts together the clothes, hair and faces from which a new character is made, and checks a
 * finished look against them. Room is built once from catalogue items, with one wardrobe for each
 * gender. IsOffered reads that same Room instead of a list of its own, so an id added to a
 * Wardrobe call is at once accepted too.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Game.API.Request.Data;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.CreationRoom;
using Korvane.Game.Meta.CharacterCustomization.Shared.Config;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Content.Menu;

/// <summary>What somebody can look like on the first day: dry, cheap and worn before. Jackets come later.</summary>
public static class Newcomers
{
    private const int Jeans = 1501, Shorts = 1503, Skirt = 1504, WorkTrousers = 1505;
    private const int Sneakers = 1601, Sandals = 1602, RubberBoots = 1604;
    private const int WhiteTee = 1701, StripedTee = 1702, GullTee = 1703;

    /// <summary>The colours of all faces.</summary>
    public static SkinColorsContainer SkinColors { get; } = new()
    {
        SkinColors = [.. ((Clothes)ItemCatalogue.Get(1201).Effect!).Colors.Select(static (color, index) => new SkinColorConfig
        {
            Id = $"color_{index}", UIColor = color, HeadMaterialIndex = (uint)index,
        })],
    };

    /// <summary>
    /// Has to stay below SkinColors: static initialisers run in the order in which they are
    /// written, and above it Room would store null.
    /// </summary>
    public static CreationRoomServiceConfig Room { get; } = new()
    {
        Wardrobe = new()
        {
            Config = new Dictionary<EGender, WardrobeConfig>
            {
                [EGender.Male] = Wardrobe([1201, 1202, 1203, 1204], [1302, 1301, 1303, 1308, 1304], Jeans, WorkTrousers, Shorts),
                [EGender.Female] = Wardrobe([1205, 1206, 1207, 1208], [1306, 1305, 1307, 1304, 1303], Jeans, Skirt, WorkTrousers, Shorts),
            },
        },
        SkinColors = SkinColors,
    };

    /// <summary>Nobody comes ashore in a coat that they haven't paid for.</summary>
    public static bool IsOffered(in PlayerSkinCreateData look)
    {
        var skin = look.ToPlayerSkin();
        // An unknown gender finds no wardrobe and is refused. A part without an outfit gives null,
        // which is not equal to true, so it is refused as well. Ids are compared within their own
        // part: sneakers, 1601, pass as Feet but not as Shirt.
        return Room.Wardrobe.Config.GetValueOrDefault((EGender)look.GenderId) is { } wardrobe && skin.GetClothes().All(worn =>
            wardrobe.Outfits.GetValueOrDefault(worn.Part)?.Elements.Any(item => item.Id == worn.Item.Id) == true);
    }

    /// <summary>
    /// The first hair of the list is also the default, 1302 for men and 1306 for women, so the
    /// order counts and an empty list would throw.
    /// </summary>
    private static WardrobeConfig Wardrobe(int[] faces, int[] hair, params int[] trousers) => new()
    {
        Outfits = new Dictionary<EGeometry, WardrobeConfig.Data>
        {
            [EGeometry.Head] = new(Items(faces)),
            [EGeometry.Hair] = new(Items(hair), CanBeEmpty: true),
            [EGeometry.Shirt] = new(Items(StripedTee, WhiteTee, GullTee)),
            [EGeometry.Leg] = new(Items(trousers)),
            [EGeometry.Feet] = new(Items(Sneakers, Sandals, RubberBoots)),
        },
        DefaultOutfits = new Dictionary<EGeometry, ClothesInventoryItemConfig> { [EGeometry.Hair] = Items(hair[0])[0] },
    };

    /// <summary>
    /// The cast holds only for items whose config is one of clothes. Any other id throws while the
    /// static tables are being built.
    /// </summary>
    private static ClothesInventoryItemConfig[] Items(params int[] ids) =>
        [.. ids.Select(static id => (ClothesInventoryItemConfig)ItemCatalogue.Get(id).ToConfig())];
}
