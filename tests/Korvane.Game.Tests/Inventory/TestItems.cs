/*
 * Serves a small fixed catalogue of item configs to the inventory tests, together with the ids and
 * the Of helper that they import statically. The traits differ so that each rule has something to
 * act on, such as a weight, a MaxCount, a gender or a weapon type. The expected sums and texts of
 * those tests rest on the numbers here, so a changed weight or id breaks them.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Inventory.Item;
using Korvane.Game.Core.Weapon;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Meta.CharacterCustomization;
using static Korvane.Game.Meta.CharacterCustomization.CustomizationBehaviour;

namespace Korvane.Game.Tests.Inventory;

internal sealed class TestItems : IInventoryItemsConfigService
{
    /// <summary>
    /// The ids appear in expected texts, "1x5" being five soups. Unknown has no entry in the
    /// catalogue, so looking it up gives null.
    /// </summary>
    public const uint Soup = 1, Brick = 2, Scarce = 3, Air = 4, Rounds = 10, Pistol = 20, OtherPistol = 21, Rifle = 22, Rod = 30,
        Shirt = 40, Skirt = 41, Wig = 42, Vest = 43, Mask = 44, OpenMask = 45, Unknown = 99;

    /// <summary>
    /// A field of its own, because the guns refer to the same config that the catalogue lists.
    /// </summary>
    private static readonly AmmoInventoryItemConfig Ammo = new() { Id = Rounds, Weight = 0.01f, IsStackable = true, Category = EInventoryItemCategory.Weapon };

    /// <summary>
    /// An id used twice would make ToDictionary throw. Air sets no weight, so only cells and the
    /// size of a stack can limit it.
    /// </summary>
    private readonly Dictionary<uint, InventoryItemConfig> _items = new InventoryItemConfig[]
    {
        new FoodInventoryItemConfig { Id = Soup, Weight = 1, IsStackable = true, Category = EInventoryItemCategory.Food },
        new() { Id = Brick, Weight = 2, IsIllegal = true },
        new() { Id = Scarce, Weight = 0.1f, IsStackable = true, MaxCount = 10 },
        new() { Id = Air, IsStackable = true },
        Ammo,
        Gun(Pistol, EWeaponInventoryItemType.Pistol), Gun(OtherPistol, EWeaponInventoryItemType.Pistol), Gun(Rifle, EWeaponInventoryItemType.Rifle),
        new FishingRodInventoryItemConfig { Id = Rod, Weight = 1, Durability = 150 },
        Garment(new(), Shirt, EGeometry.Shirt, EGender.Male, EGender.Female),
        Garment(new(), Skirt, EGeometry.Leg, EGender.Female),
        Garment(new(), Wig, EGeometry.Hair, EGender.Male, EGender.Female),
        Garment(new ArmorClothesInventoryItemConfig { Durability = 40 }, Vest, EGeometry.Armor, EGender.Male),
        Garment(new MaskInventoryItemConfig(), Mask, EGeometry.Mask, EGender.Male),
        Garment(new MaskInventoryItemConfig { RevealIdentity = true }, OpenMask, EGeometry.Mask, EGender.Male),
    }.ToDictionary(static item => item.Id);

    public InventoryItemConfig? GetInventoryItemConfig(uint id) => _items.GetValueOrDefault(id);
    public IReadOnlyCollection<InventoryItemConfig> GetAllInventoryItemConfigs() => _items.Values;

    /// <summary>
    /// The default metadata lets the bag give a new thing its starting state.
    /// </summary>
    public static ItemData Of(uint id, uint count = 1, uint? owner = null) => new(id, count, default, owner);

    private static WeaponInventoryItemConfig Gun(uint id, EWeaponInventoryItemType type) => new()
    {
        Id = id, Weight = 1, WeaponType = type, Category = EInventoryItemCategory.Weapon, Ammo = Ammo, Weapon = new WeaponConfig { Capacity = 12 },
    };

    /// <summary>
    /// The with expression copies the config at its runtime type, so a vest keeps its Durability
    /// and a mask its RevealIdentity. The genders become the keys of OutfitConfigs, and one left
    /// out can't wear the garment.
    /// </summary>
    private static ClothesInventoryItemConfig Garment(ClothesInventoryItemConfig kind, uint id, EGeometry place, params EGender[] genders) => kind with
    {
        Id = id, Weight = 0.5f, ClothesType = place, Category = EInventoryItemCategory.Clothes,
        OutfitConfigs = genders.ToDictionary(static gender => gender, static _ => new OutfitContainer()),
    };
}
