using Korvane.Content.Catalogue;
using Korvane.Content.Items;
using Quillon;

namespace Korvane.Content.CharacterCustomization.Apparel;

/// <summary>Everything that is worn.</summary>
internal static class ClothesItems
{
    /// <summary>Colours of the services: medics, police, television, garrison, porters, farmers.</summary>
    public const string Duty = "7FD8BE 3B5FB8 F4C542 7C8F49 E07B39 B5694A";

    public static IEnumerable<Item> All =>
    [
        .. Bags.All, .. FacesAndHair.All, .. Tops.All, .. Legwear.All, .. Shoes.All, .. Facewear.All, .. Gloves.All, .. Jewellery.All, .. Hats.All,
    ];

    /// <param name="design">As in <see cref="Clothes"/>.</param>
    /// <param name="colors">Each sold as a thing of its own.</param>
    public static Item Wear(int id, ClothesSlot slot, ItemWords words, string design, float weight, Price price, string colors, Recipe? recipe,
        Rarity rarity = Rarity.Common, Wearer wearer = Wearer.Anyone, int armor = 0) => new(id, ItemKind.Clothes, weight, price, words)
        {
            Effect = new Clothes(slot, design, [.. colors.Split(' ').Select(Color.FromHex)]) { Wearer = wearer, Armor = armor },
            Rarity = rarity, Recipe = recipe,
        };
}
