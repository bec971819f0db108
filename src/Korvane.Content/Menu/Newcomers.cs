using Korvane.Game.Meta.CharacterCustomization.Shared.Config;
using Korvane.Content.Delivery;
using Korvane.Content.Catalogue;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.CharacterCustomization.CreationRoom;
using Quillon;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Content.Menu;

/// <summary>What somebody can look like on the first day.</summary>
public static class Newcomers
{
    private const int Jeans = 1501, Shorts = 1503, Skirt = 1504, WorkTrousers = 1505;
    private const int Sneakers = 1601, Sandals = 1602, RubberBoots = 1604;
    private const int WhiteTee = 1701, StripedTee = 1702, GullTee = 1703;
    private const int DenimJacket = 1402, Raincoat = 1403, Jumper = 1404;

    public static CreationRoomServiceConfig Room { get; } = new()
    {
        Wardrobe = new Dictionary<EGender, CreationWardrobe>
        {
            [EGender.Male] = new(Items(1201, 1202, 1203, 1204), Items(1301, 1302, 1303, 1308, 1304), Outfits(Jeans)),
            [EGender.Female] = new(Items(1205, 1206, 1207, 1208), Items(1304, 1305, 1306, 1307, 1303), Outfits(Skirt)),
        },
        SkinColors = [.. ((Clothes)ItemCatalogue.Get(1201).Effect!).Colors.Select(static (color, index) => new SkinColorConfig
        {
            Id = $"color_{index}", UIColor = color, HeadMaterialIndex = (uint)index,
        })],
        HairColors = [.. "1C1714 3A2719 5E3C22 8A5A32 B98D52 D9BE8A 7A2F1C".Split(' ').Select(Color.FromHex)],
    };

    /// <summary>Dry, cheap and worn before, with one piece that differs.</summary>
    private static CreationOutfit[] Outfits(int special) =>
    [
        new(Items(StripedTee, Jeans, Sneakers), Color: 0),
        new(Items(WhiteTee, DenimJacket, WorkTrousers, Sneakers), Color: 0),
        new(Items(GullTee, Shorts, Sandals), Color: 1),
        new(Items(WhiteTee, Jumper, special, Sneakers), Color: 0),
        new(Items(WhiteTee, Raincoat, Jeans, RubberBoots), Color: 0),
    ];

    private static ClothesInventoryItemConfig[] Items(params int[] ids) =>
        [.. ids.Select(static id => (ClothesInventoryItemConfig)ItemCatalogue.Get(id).ToConfig())];
}
