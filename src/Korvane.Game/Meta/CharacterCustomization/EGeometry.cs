/*
 * Numbers the places for clothes; OutfitAssembler's sorted dictionary lists pieces in this order.
 */
namespace Korvane.Game.Meta.CharacterCustomization;

public enum EGeometry
{
    None = 0,
    Accessories = 1,
    Head = 2,
    Hair = 3,
    Tors = 4,
    Leg = 5,
    Feet = 6,
    Shirt = 7,
    Armor = 8,
    Mask = 9,
    Gloves = 10,
    Glasses = 11,
    Watches = 12,
    Bracelet = 13,
    Hat = 14,
}
