using Korvane.Content.Catalogue;
using Korvane.Content.Inventory;
using Korvane.Content.People.Wardrobe;
using Korvane.Content.Weapons;
using Korvane.Game.Core.Fishing;
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Inventory.Item;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Infrastructure.AssetManagement;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.Game.Meta.Fraction;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Content.Delivery;

/// <summary>The item catalogue as the game reads it.</summary>
public static class ItemConfigs
{
    private const int MedicalMask = 1905; // hides nobody

    public static InventoryItemConfig ToConfig(this Item item) => OfKind(item) with
    {
        Id = (uint)item.Id,
        Weight = item.Weight,
        IsIllegal = item.IsContraband,
        IsStackable = item.StackSize > 1,
        CanBeStoredInPlayerInventory = item.Kind != ItemKind.Load,
        CanBeStoredInExternalInventory = item.Kind != ItemKind.Load,
        Type = item.Kind switch
        {
            ItemKind.Clothes => EInventoryItemType.Clothes,
            ItemKind.Weapon => EInventoryItemType.Weapon,
            _ => EInventoryItemType.Item,
        },
        Category = item.Kind switch
        {
            ItemKind.Food => EInventoryItemCategory.Food,
            ItemKind.Weapon or ItemKind.Ammunition => EInventoryItemCategory.Weapon,
            ItemKind.Clothes => EInventoryItemCategory.Clothes,
            _ => EInventoryItemCategory.None,
        },
        LocalizedKeyName = item.NameKey,
        LocalizedKeyDescription = item.InfoKey,
        SpriteRef = ItemIconAssets.ReferenceOf(item.Id),
        Asset = DroppedItems.ReferenceOf(item),
    };

    private static InventoryItemConfig OfKind(Item item) => item.Effect switch
    {
        Clothes clothes => OfClothes(item, clothes),
        Weapon weapon => new WeaponInventoryItemConfig
        {
            WeaponType = weapon.Class == WeaponClass.Rifle ? EWeaponInventoryItemType.Rifle : EWeaponInventoryItemType.Pistol,
            Ammo = weapon.Ammunition is { } rounds ? (AmmoInventoryItemConfig)ItemCatalogue.Get(rounds).ToConfig() : null,
            Weapon = WeaponFeel.ToConfig(item.Id, weapon),
        },
        Rounds => new AmmoInventoryItemConfig(),
        Meal meal => new FoodInventoryItemConfig { SatietyRestore = meal.Satiety, IsDrink = meal.IsDrink },
        Remedy remedy => new MedicKitInventoryItemConfig { HealPercent = remedy.Health / 100f, ReviveChance = remedy.RevivalChance },
        Catalogue.Money money => new CashInventoryItemConfig { CashGiveCount = money.Amount },
        Fuel fuel => new FuelSourceInventoryItemConfig
        {
            FuelAmount = fuel.Units, FuelType = fuel.IsElectric ? EVehicleFuelType.Electric : EVehicleFuelType.Gas,
        },
        Catch => new FishInventoryItemConfig(),
        Rod rod => new FishingRodInventoryItemConfig
        {
            Class = (EFishingRodClass)rod.Class, Durability = rod.Uses, SpeedReduction = rod.Slowing, HookWidthBonus = rod.HookWidth,
            GripBonus = rod.Grip, LowTierChanceMultiplier = rod.CommonFactor, HighTierChanceMultiplier = rod.RareFactor,
        },
        Picklock => new PicklockInventoryItemConfig(),
        _ => new InventoryItemConfig(),
    };

    private static ClothesInventoryItemConfig OfClothes(Item item, Clothes clothes) => (clothes.Slot switch
    {
        ClothesSlot.Mask => new MaskInventoryItemConfig { RevealIdentity = item.Id == MedicalMask },
        ClothesSlot.Armor => new ArmorClothesInventoryItemConfig
        {
            Durability = clothes.Armor,
            RequiredFractionFeatures = (EFraction?)item.Faction switch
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

    private static Dictionary<EGender, OutfitContainer> For(Clothes clothes, params EGender[] genders)
    {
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
        return genders.ToDictionary(static gender => gender, _ => outfit);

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
