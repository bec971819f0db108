/*
 * Describes items with settings of their own, from ammo and fish to food, fuel, medicine and
 * weapons. Those that can be used also supply the context menu entry for an action id, made of an
 * icon and a text. Except for weapons, the id is ignored, because there is only one action to
 * offer.
 */
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Weapon;
using Korvane.Game.UI.ContextMenu;

namespace Korvane.Game.Core.Inventory;

/// <summary>
/// Adds nothing to the base record; the type itself tells ammo apart, as in
/// WeaponInventoryItemConfig.Ammo, which accepts no other item.
/// </summary>
public sealed record AmmoInventoryItemConfig : InventoryItemConfig;

public sealed record FishInventoryItemConfig : InventoryItemConfig;

public sealed record CashInventoryItemConfig : InventoryItemConfig, IUsableItem
{
    public ulong CashGiveCount { get; init; }

    public ContextMenuAction GetActionConfig(int id) => new(MaterialIconKind.Cash, "_itemTakeCash");
}

public sealed record FoodInventoryItemConfig : InventoryItemConfig, IUsableItem
{
    public int SatietyRestore { get; init; } = 25;
    public bool IsDrink { get; init; }

    /// <summary>
    /// Food and drink share this record and its SatietyRestore; IsDrink changes only the icon and
    /// text chosen here.
    /// </summary>
    public ContextMenuAction GetActionConfig(int id) =>
        IsDrink ? new(MaterialIconKind.Cup, "_itemDrink") : new(MaterialIconKind.SilverwareForkKnife, "_itemEat");
}

public sealed record FuelSourceInventoryItemConfig : InventoryItemConfig, IUsableItem
{
    public float FuelAmount { get; init; }
    public EVehicleFuelType FuelType { get; init; }

    public ContextMenuAction GetActionConfig(int id) => new(MaterialIconKind.Fuel, "_itemRefuel");
}

public sealed record MedicKitInventoryItemConfig : InventoryItemConfig, IUsableItem
{
    /// <summary>0 to 1, for somebody who was knocked out.</summary>
    public float ReviveChance { get; init; } = 0.9f;

    /// <summary>0 to 1, of full health.</summary>
    public float HealPercent { get; init; } = 0.5f;

    public ContextMenuAction GetActionConfig(int id) => new(MaterialIconKind.MedicalBag, "_itemHeal");
}

public sealed record WeaponInventoryItemConfig : InventoryItemConfig, IUsableItem
{
    /// <summary>Nobody carries two of one type at the ready.</summary>
    public EWeaponInventoryItemType WeaponType { get; init; }

    public WeaponConfig Weapon { get; init; } = new();

    /// <summary>Null when it needs none.</summary>
    public AmmoInventoryItemConfig? Ammo { get; init; }

    /// <summary>
    /// A weapon has two actions, so the id decides here. A value other than Load or Unload throws,
    /// so callers must pass one of these two as a number.
    /// </summary>
    public ContextMenuAction GetActionConfig(int id) => (EContextAction)id switch
    {
        EContextAction.Unload => new(MaterialIconKind.TrayArrowUp, "_itemUnload"),
        EContextAction.Load => new(MaterialIconKind.TrayArrowDown, "_itemLoad"),
        _ => throw new ArgumentOutOfRangeException(nameof(id), id, "A weapon can only be loaded and unloaded"),
    };
}
