/*
 * Turns the weapon and ammunition data of catalogue items into the configs that the inventory
 * reads. Weapon.Configure takes class and rounds from its own record and leaves the rest to
 * WeaponFeel.
 */
using Korvane.Content.Catalogue;
using Korvane.Content.Delivery;
using Korvane.Game.Core.Inventory;

namespace Korvane.Content.Weapons;

public enum WeaponClass
{
    Pistol,
    StunPistol,
    Rifle,
}

public sealed record Weapon(WeaponClass Class, int Damage, int ClipSize) : IItemEffect
{
    /// <summary>Item id of its rounds; null when it needs none.</summary>
    public int? Ammunition { get; init; }
    public required float IntervalSeconds { get; init; }
    public required float ReloadSeconds { get; init; }
    public required float RangeMetres { get; init; }
    public float ShockSeconds { get; init; }

    /// <summary>
    /// Anything but a Rifle, StunPistol included, counts as a Pistol. The item that Ammunition
    /// names must carry Rounds, or the cast to AmmoInventoryItemConfig throws.
    /// </summary>
    public InventoryItemConfig Configure(Item item) => new WeaponInventoryItemConfig
    {
        WeaponType = Class == WeaponClass.Rifle ? EWeaponInventoryItemType.Rifle : EWeaponInventoryItemType.Pistol,
        Ammo = Ammunition is { } rounds ? (AmmoInventoryItemConfig)ItemCatalogue.Get(rounds).ToConfig() : null,
        Weapon = WeaponFeel.ToConfig(item.Id, this),
    };
}

/// <summary>Fits every weapon that names the item's id.</summary>
public sealed record Rounds : IItemEffect
{
    public InventoryItemConfig Configure(Item item) => new AmmoInventoryItemConfig();
}
