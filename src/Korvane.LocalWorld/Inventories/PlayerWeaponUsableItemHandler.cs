/*
 * Changes the rounds in a weapon together with the ammo in the same bag, inside one stores.Change.
 * A weapon used from the weapon slots is topped up by Reload, if Shots allows it. One used from a
 * bag cell goes to LoadOrUnload, which empties it if it holds rounds and fills it otherwise. The
 * rounds are kept in the metadata of the cell or slot.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Weapons;
using static Korvane.Game.Core.Inventory.EInventoryChangeResult;

namespace Korvane.LocalWorld.Inventories;

/// <summary>Loads and unloads weapons in the bag, and reloads those at hand.</summary>
public sealed class PlayerWeaponUsableItemHandler(Stores stores, Shots shots) : IUsableItemHandler
{
    public Type[] GetTargetItemTypes() => [typeof(WeaponInventoryItemConfig)];

    public Task<Refusal?> UseAsync(ItemUse use)
    {
        var (weapon, refusal) = ((WeaponInventoryItemConfig)use.Item, (Refusal?)null);
        // Only LoadOrUnload sets a refusal. A reload that fails returns null and so gives the
        // player no reason.
        stores.Change(use.Player, bag => use.Category == EUsableItemInventoryCategory.Weapon
            ? shots.MayReload(use.Player, weapon) ? Reload(bag, use.Index, weapon) : WrongOperation
            : LoadOrUnload(bag, use, weapon, out refusal));
        return Task.FromResult(refusal);
    }

    private EInventoryChangeResult LoadOrUnload(IPlayerInventory bag, ItemUse use, WeaponInventoryItemConfig weapon, out Refusal? refusal)
    {
        refusal = null;
        if (weapon.Ammo is not { } ammo || weapon.Weapon.IsAmmoFree || RoundsIn(bag.Data.Cells![use.Index].Metadata) is not { } rounds)
            return WrongOperation;

        if (rounds > 0)
        {
            // The rounds go into the bag before the weapon is emptied. If they don't fit, the
            // weapon keeps them.
            var load = new ItemData(ammo.Id, (uint)rounds, default, null);
            var unloaded = bag.TryAddItem(load);
            refusal = unloaded == NoSpace ? stores.ExplainNoSpace(use.Player.Holder, load) : null;
            return unloaded == Success ? bag.TryChangeMeta(use.Index, Loaded(0)) : unloaded;
        }

        if (!bag.IsExistItem(ammo.Id, out var found))
        {
            refusal = new("_noAmmo");
            return ItemNotFound;
        }

        // With a capacity of 30 and 12 rounds found, 12 are loaded.
        var count = Math.Min((uint)weapon.Weapon.Capacity, found.Count);
        var taken = bag.TryRemoveItem(ammo.Id, count);
        return taken == Success ? bag.TryChangeMeta(use.Index, Loaded((int)count)) : taken;
    }

    internal static EInventoryChangeResult Reload(IPlayerInventory bag, int slot, WeaponInventoryItemConfig weapon)
    {
        if (RoundsIn(bag.EquipData.WeaponsData![slot].Metadata) is not { } rounds)
            return WrongOperation;
        // Such a weapon is filled up without taking ammo, so this comes before the search for it.
        if (weapon.Weapon.IsAmmoFree)
            return bag.ChangeWeaponMeta(slot, Loaded(weapon.Weapon.Capacity));
        if (weapon.Ammo is not { } ammo || !bag.IsExistItem(ammo.Id, out var found))
            return ItemNotFound;

        // With a capacity of 30, 12 rounds loaded and 10 found, 10 are taken and the weapon holds
        // 22. A full weapon gives 0 and stops below. The found count is capped before the cast, so
        // that a huge one can't turn negative.
        var count = Math.Min(weapon.Weapon.Capacity - rounds, (int)Math.Min(found.Count, int.MaxValue));
        if (count <= 0)
            return WrongOperation;

        var taken = bag.TryRemoveItem(ammo.Id, (uint)count);
        return taken == Success ? bag.ChangeWeaponMeta(slot, Loaded(rounds + count)) : taken;
    }

    /// <summary>
    /// Null means that the cell holds no weapon metadata, which callers treat as a wrong operation.
    /// Weapon metadata without content counts as 0 rounds.
    /// </summary>
    private static int? RoundsIn(InventoryCellMetadata metadata) =>
        metadata.Type == EInventoryMetadataType.Weapon ? metadata.Get<WeaponAmmoCellMetadata>()?.Ammo ?? 0 : null;

    private static InventoryCellMetadata Loaded(int rounds) => InventoryCellMetadata.Create(new WeaponAmmoCellMetadata(rounds));
}
