/*
 * Turns a piece of clothing from the catalogue into the configuration that the game reads. Of
 * picks the kind by slot, then adds what all kinds share: the place on the body, an outfit for
 * each gender, and icons and dropped models for each colour. For works out the outfit, taking from
 * the garment's design what it covers and adding through LiesOver what should be out of the way.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Content.Inventory;
using Korvane.Content.People.Wardrobe;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Inventory.Item;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Fraction;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Content.CharacterCustomization.Apparel;

/// <summary>Clothes as the game reads them: where they go, and what they hide.</summary>
internal static class ClothesConfigs
{
    private const int MedicalMask = 1905; // hides nobody

    /// <summary>
    /// The copy made by "with" keeps the kind chosen in the switch, so a mask stays a mask with its
    /// own fields. The slot is cast by number, so ClothesSlot and EGeometry must agree in their
    /// values. Icons and models follow the order of Colors, and the index of a colour is what links
    /// them.
    /// </summary>
    public static ClothesInventoryItemConfig Of(Item item, Clothes clothes) => (clothes.Slot switch
    {
        ClothesSlot.Mask => new MaskInventoryItemConfig { RevealIdentity = item.Id == MedicalMask },
        ClothesSlot.Armor => new ArmorClothesInventoryItemConfig
        {
            Durability = clothes.Armor,
            RequiredFractionFeatures = item.Faction switch
            {
                EFraction.Police => [EFractionFeature.Police],
                EFraction.Army => [EFractionFeature.Army],
                _ => [],
            },
        },
        _ => new ClothesInventoryItemConfig(),
    }) with
    {
        ClothesType = (EGeometry)clothes.Slot,
        OutfitConfigs = clothes.Wearer switch
        {
            Wearer.Men => For(clothes, EGender.Male),
            Wearer.Women => For(clothes, EGender.Female),
            _ => For(clothes, EGender.Male, EGender.Female, EGender.Other),
        },
        MaterialIconsReference = [.. clothes.Colors.Select((_, color) => ItemIconAssets.ReferenceOf(item.Id, color))],
        MaterialAssets = [.. clothes.Colors.Select((_, color) => DroppedItems.ReferenceOf(item, color))],
    };

    /// <summary>
    /// Only the genders passed in get an entry: clothes for men or women have none for Other, while
    /// those for anyone have all three.
    /// </summary>
    private static Dictionary<EGender, OutfitContainer> For(Clothes clothes, params EGender[] genders)
    {
        // Hats and hair aren't looked up as garments, so they hide nothing here. Where a design
        // lists one id for each colour, the first stands for all of them, so the colours of one
        // item should cover the same parts.
        var garment = clothes.Slot is ClothesSlot.Head or ClothesSlot.Hair ? null : Garments.Get(clothes.DesignOf(0));
        var outfit = new OutfitContainer
        {
            UnneededGeometryParts = garment is null ? [] : [.. garment.Covers.Select(static slot => (EGeometry)slot), .. LiesOver(garment)],
            AllowsGeometryVariants = garment is { PressesHair: true } or { Slot: ClothesSlot.Mask or ClothesSlot.Armor },
            GeometryVariants = clothes.Slot switch
            {
                ClothesSlot.Hair => [Below(EGeometry.Hat)],
                ClothesSlot.Head => [Below(EGeometry.Mask)],
                ClothesSlot.Jacket or ClothesSlot.Shirt => [Below(EGeometry.Armor)],
                _ => [],
            },
        };
        // All genders share one outfit object, so a change made through one entry shows in the
        // others.
        return genders.ToDictionary(static gender => gender, _ => outfit);

        // Names the shape to wear when something lies over this one, such as hair under a hat. The
        // key holds the whole Design and the place, so it changes when either is renamed.
        OutfitGeometryVariant Below(EGeometry place) => new(place, AssetKeys.Of($"{clothes.Design} below {place}"));
    }

    /// <summary>Whoever looks at these wants it out of the way, though it hides only a part of them.</summary>
    private static EGeometry[] LiesOver(Garment garment) => garment switch
    {
        { Slot: ClothesSlot.Armor } => [EGeometry.Tors, EGeometry.Shirt],
        { Slot: ClothesSlot.Mask, HidesHair: true } => [EGeometry.Head, EGeometry.Hair],
        { Slot: ClothesSlot.Mask } => [EGeometry.Head],
        { HidesHair: true } or { PressesHair: true } => [EGeometry.Hair],
        _ => [],
    };
}
