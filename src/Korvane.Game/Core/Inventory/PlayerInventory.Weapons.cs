/*
 * Moves weapons between the bag's cells and the weapon slots, and reads or spends the ammo kept in
 * a slot's metadata. Equipping and unequipping only pick the two indices;
 * TrySwapInventoryAndWeapon does the exchange once CheckSwapWeapon has agreed. Methods report a
 * refusal through their result and check before they write, so a refused call leaves cells and
 * slots as they were. Both arrays are written in place, and the events follow once the writes are
 * done.
 */
using static Korvane.Game.Core.Inventory.EInventoryChangeResult;

namespace Korvane.Game.Core.Inventory;

public sealed partial class PlayerInventory
{
    public EInventoryChangeResult TrySwapInventoryAndWeapon(int indexInventory, int indexWeapons)
    {
        if (!IsValidIndex(indexInventory) || !IsCorrectIndex(indexWeapons, Weapons.Length))
            return InvalidIndex;

        var (cell, slot) = (Cells[indexInventory], Weapons[indexWeapons]);
        // Two empty sides leave nothing to move, which is also how unequipping an empty slot ends.
        if (cell.IsEmpty && slot.IsEmpty)
            return InvalidIndex;

        // Stays Empty when the cell is empty, so the same exchange also serves to unequip.
        var weapon = WeaponInventorySlot.Empty;
        if (!cell.IsEmpty)
        {
            if (CheckSwapWeapon(cell.Id, indexWeapons, out var config) is var result and not Success)
                return result;

            weapon = new(cell.Id, config!.WeaponType, cell.Metadata, cell.OwnerId);
        }

        Weapons[indexWeapons] = weapon;
        Cells[indexInventory] = slot.IsEmpty ? InventoryCell.Empty : new(slot.ItemId, 1, slot.Metadata, slot.OwnerId);
        ChangedInvoke();
        WeaponsChanged?.Invoke();
        return Success;
    }

    public EInventoryChangeResult TryEquipWeapon(int indexFromInventory)
    {
        if (!TryGetItemId(indexFromInventory, out var id))
            return InvalidIndex;
        if (Items.GetInventoryItemConfig(id) is not WeaponInventoryItemConfig weapon)
            return ItemNotFound;

        // A slot that holds the same type comes first, since CheckSwapWeapon would refuse a second
        // one elsewhere. With types A, none and B in slots 0 to 2, another B goes to slot 2 and
        // the old one to the bag, while a C goes to slot 1.
        var slot = Array.FindIndex(Weapons, slot => TypeOf(slot) == weapon.WeaponType);
        if (slot < 0)
            slot = Array.FindIndex(Weapons, static slot => slot.IsEmpty);
        return slot < 0 ? NoSpace : TrySwapInventoryAndWeapon(indexFromInventory, slot);
    }

    public EInventoryChangeResult TryUnequipWeapon(int indexFromWeapons)
    {
        if (!IsCorrectIndex(indexFromWeapons, Weapons.Length))
            return InvalidIndex;

        var free = FindFreeCell();
        return free < 0 ? NoSpace : TrySwapInventoryAndWeapon(free, indexFromWeapons);
    }

    /// <summary>
    /// No type check is needed: the same weapons stay in the slots, only in another order.
    /// </summary>
    public EInventoryChangeResult TrySwapWeapons(int indexFromWeapons, int indexToWeapons)
    {
        if (!IsCorrectIndex(indexFromWeapons, Weapons.Length) || !IsCorrectIndex(indexToWeapons, Weapons.Length))
            return InvalidIndex;

        (Weapons[indexFromWeapons], Weapons[indexToWeapons]) = (Weapons[indexToWeapons], Weapons[indexFromWeapons]);
        ChangedInvoke();
        WeaponsChanged?.Invoke();
        return Success;
    }

    public EInventoryChangeResult TryRemoveWeapon(uint id, out ItemData removeData)
    {
        removeData = default;
        var slot = FindWeapon(id);
        if (slot < 0)
            return ItemNotFound;

        removeData = Weapons[slot].ToItemData();
        Weapons[slot] = WeaponInventorySlot.Empty;
        ChangedInvoke();
        WeaponsChanged?.Invoke();
        return Success;
    }

    public EInventoryChangeResult TrySpendWeaponAmmo(uint weaponItemId)
    {
        var slot = FindWeapon(weaponItemId);
        if (slot < 0)
            return ItemNotFound;
        if (Weapons[slot].Metadata.Type != EInventoryMetadataType.Weapon)
            return WrongOperation;
        if (Items.GetInventoryItemConfig(weaponItemId) is not WeaponInventoryItemConfig)
            return ItemNotFound;

        var ammo = GetWeaponAmmo(weaponItemId);
        // Ammo 1 is stored as 0 and succeeds; the next call reads 0 and gets WrongOperation, so
        // spending never takes the count below zero.
        return ammo <= 0 ? WrongOperation : ChangeWeaponMeta(slot, InventoryCellMetadata.Create(new WeaponAmmoCellMetadata(ammo - 1)));
    }

    /// <summary>
    /// Replaces the metadata alone and keeps the rest of the slot. It raises WeaponsChanged but not
    /// the bag's own change event.
    /// </summary>
    public EInventoryChangeResult ChangeWeaponMeta(int index, InventoryCellMetadata metadata)
    {
        if (!IsCorrectIndex(index, Weapons.Length))
            return InvalidIndex;
        if (Weapons[index].IsEmpty)
            return ItemNotFound;

        Weapons[index] = Weapons[index] with { Metadata = metadata };
        WeaponsChanged?.Invoke();
        return Success;
    }

    public int GetWeaponAmmo(uint weaponId) => GetWeaponSlot(weaponId).Metadata is { Type: EInventoryMetadataType.Weapon } metadata
        ? metadata.Get<WeaponAmmoCellMetadata>()?.Ammo ?? 0
        : 0;

    public WeaponInventorySlot GetWeaponSlot(uint weaponId) => FindWeapon(weaponId) is var slot and >= 0 ? Weapons[slot] : default;

    private int FindWeapon(uint id) => Array.FindIndex(Weapons, slot => !slot.IsEmpty && slot.ItemId == id);

    /// <summary>
    /// Null for an item without a weapon config, which equals no WeaponType, so such a slot never
    /// counts as a match.
    /// </summary>
    private EWeaponInventoryItemType? TypeOf(WeaponInventorySlot slot) =>
        (Items.GetInventoryItemConfig(slot.ItemId) as WeaponInventoryItemConfig)?.WeaponType;

    /// <summary>Whether this weapon may come into that slot.</summary>
    private EInventoryChangeResult CheckSwapWeapon(uint id, int indexWeapons, out WeaponInventoryItemConfig? weapon)
    {
        weapon = null;
        if (Items.GetInventoryItemConfig(id) is not { } item)
            return ItemNotFound;
        if (item is not WeaponInventoryItemConfig config)
            return WrongOperation;

        weapon = config;
        // The target slot is left out because its weapon goes back to the bag in the same
        // exchange, so replacing a weapon with one of its own type passes.
        for (var i = 0; i < Weapons.Length; i++)
        {
            if (i != indexWeapons && TypeOf(Weapons[i]) == config.WeaponType)
                return AdditionalWrongOperation;
        }

        return Success;
    }
}
