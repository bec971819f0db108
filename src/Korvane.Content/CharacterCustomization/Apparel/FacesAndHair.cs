/*
 * Lists the faces and hairstyles as clothes items, so that they pass through the same Wear call
 * and join the same catalogue as garments. A face takes the Head slot and a hairstyle the Hair
 * slot. Each entry weighs nothing and hands over null for a recipe, as there is nothing to make or
 * lay down. The colour lists are shared, so one edit to them changes a whole group.
 */
using Korvane.Content.Catalogue;
using static Korvane.Content.CharacterCustomization.Apparel.ClothesItems;

namespace Korvane.Content.CharacterCustomization.Apparel;

/// <summary>What nobody can take off and hold, so they have no recipe.</summary>
internal static class FacesAndHair
{
    /// <summary>
    /// Wear splits these at single spaces and turns each piece into a colour, so a double or
    /// trailing space would give Color.FromHex an empty piece. A colour added here is added to all
    /// eight faces or all eight hairstyles.
    /// </summary>
    private const string Skins = "ECC0A0 D6A482 A67A5C 6A4632", Hairs = "3A2719 8A5A32 D9BE8A";

    /// <summary>
    /// The face designs run from 0 to 3 twice, first for men and then for women, so a design number
    /// means little without its wearer: 1201 and 1205 both carry 0. Curls and Ponytail name no
    /// wearer and fall back to Anyone.
    /// </summary>
    public static IEnumerable<Item> All =>
    [
        Wear(1201, ClothesSlot.Head, new("Face 1", "Лицо 1", "Looks like somebody who returns books.", "Такие люди возвращают книги."),
            "0", 0, 3_000, Skins, null, Rarity.Rare, Wearer.Men),
        Wear(1202, ClothesSlot.Head, new("Face 2", "Лицо 2", "Looks like a person with a boat.", "Похоже, где-то есть лодка."),
            "1", 0, 3_000, Skins, null, Rarity.Rare, Wearer.Men),
        Wear(1203, ClothesSlot.Head, new("Face 3", "Лицо 3", "Looks as if dinner were ready.", "Выглядит так, будто ужин готов."),
            "2", 0, 3_000, Skins, null, Rarity.Rare, Wearer.Men),
        Wear(1204, ClothesSlot.Head, new("Face 4", "Лицо 4", "Looks ready to hear the long version.", "Такие дослушивают до конца."),
            "3", 0, 3_000, Skins, null, Rarity.Rare, Wearer.Men),
        Wear(1205, ClothesSlot.Head, new("Face 5", "Лицо 5", "Looks like good news.", "Похоже на хорошую новость."),
            "0", 0, 3_000, Skins, null, Rarity.Rare, Wearer.Women),
        Wear(1206, ClothesSlot.Head, new("Face 6", "Лицо 6", "Looks like the answer is yes.", "Кажется, ответ — да."),
            "1", 0, 3_000, Skins, null, Rarity.Rare, Wearer.Women),
        Wear(1207, ClothesSlot.Head, new("Face 7", "Лицо 7", "Looks like a friend of a friend.", "Где-то вы уже виделись."),
            "2", 0, 3_000, Skins, null, Rarity.Rare, Wearer.Women),
        Wear(1208, ClothesSlot.Head, new("Face 8", "Лицо 8", "Looks like the first warm day.", "Похоже на первый тёплый день."),
            "3", 0, 3_000, Skins, null, Rarity.Rare, Wearer.Women),

        Wear(1301, ClothesSlot.Hair, new("Crop", "Ёжик", "Dries before the towel arrives.", "Сохнет раньше, чем найдётся полотенце."), "Buzz", 0, 150, Hairs, null, wearer: Wearer.Men),
        Wear(1302, ClothesSlot.Hair, new("Side part", "Пробор", "Drawn with a ruler.", "По линейке."), "SidePart", 0, 150, Hairs, null, wearer: Wearer.Men),
        Wear(1303, ClothesSlot.Hair, new("Curls", "Кудри", "They decide. You agree.", "Решают сами. Остаётся согласиться."), "Curly", 0, 150, Hairs, null),
        Wear(1304, ClothesSlot.Hair, new("Ponytail", "Хвост", "Fits under every hat.", "Помещается под любую шляпу."), "Ponytail", 0, 150, Hairs, null),
        Wear(1305, ClothesSlot.Hair, new("Bob", "Каре", "Straight lines for round days.", "Прямые линии для любых дней."), "Bob", 0, 150, Hairs, null, wearer: Wearer.Women),
        Wear(1306, ClothesSlot.Hair, new("Long waves", "Волны", "The sea, but indoors.", "Море, но в помещении."), "Wavy", 0, 150, Hairs, null, wearer: Wearer.Women),
        Wear(1307, ClothesSlot.Hair, new("Bun", "Пучок", "Holds two pencils.", "Держит два карандаша."), "Bun", 0, 150, Hairs, null, wearer: Wearer.Women),
        Wear(1308, ClothesSlot.Hair, new("Sailor's fringe", "Морской чуб", "Shaped by the wind at the mole.", "Форма — от ветра на молу."), "Quiff", 0, 150, Hairs, null, wearer: Wearer.Men),
    ];
}
