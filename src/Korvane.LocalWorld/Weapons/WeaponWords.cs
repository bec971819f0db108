/*
 * Adds the console word "weapon", which either empties the caller's hand or arms it with the item
 * of the given id. Arming first changes the bag in one call to the stores: the weapon goes into a
 * slot, spare rounds are added and the clip is filled. Only when that succeeds does the weapon
 * come into the hand; otherwise the caller gets a ConsoleException.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Goods;
using Quillon.Scopes;
using static Korvane.Game.Core.Inventory.EInventoryChangeResult;

namespace Korvane.LocalWorld.Weapons;

/// <summary>Puts a loaded weapon into somebody's hand from the console, with some rounds for later.</summary>
public sealed class WeaponWords(ConsoleWords words, Stores stores, IInventoryItemsConfigService items) : IScopeStart
{
    private const uint Clips = 3;

    public void OnScopeStart() => words.Add("weapon", "weapon 201, weapon 211, weapon off: loaded and in the hand", call =>
    {
        var hand = call.Player.Get<NetworkWeaponSystem>();
        if (call.Text(0) == "off")
        {
            hand.ServerRemoveWeapon();
            return;
        }

        if (items.GetInventoryItemConfig((uint)call.Whole(0)) is not WeaponInventoryItemConfig weapon)
            throw new ConsoleException($"{call.Text(0)} is no weapon");
        if (stores.Change(call.Player, bag => Arm(bag, weapon)) is var result and not Success)
            throw new ConsoleException($"It doesn't fit: {result}");

        // This comes after the bag has changed, because WeaponKeeper empties a hand whose weapon
        // is in no slot.
        hand.Server.WeaponId = weapon.Id;
    });

    private static EInventoryChangeResult Arm(IPlayerInventory bag, WeaponInventoryItemConfig weapon)
    {
        // A weapon already in a slot is not added twice, but still gets a full clip and more
        // rounds.
        if (SlotOf(bag, weapon) < 0)
        {
            var added = bag.TryAddItem(new ItemData(weapon.Id, 1, default, null));
            if (added != Success)
                return added;

            var equipped = bag.TryEquipWeapon(Array.FindIndex(bag.Data.Cells!, cell => cell.MatchesId(weapon.Id)));
            if (equipped != Success)
                return equipped;
        }

        // With a capacity of 30 this asks for 90 rounds besides the loaded clip. The result is not
        // checked, so it doesn't decide whether arming succeeds.
        if (weapon.Ammo is { } rounds)
            bag.TryAddItem(new ItemData(rounds.Id, (uint)weapon.Weapon.Capacity * Clips, default, null));
        return bag.ChangeWeaponMeta(SlotOf(bag, weapon), InventoryCellMetadata.Create(new WeaponAmmoCellMetadata(weapon.Weapon.Capacity)));
    }

    private static int SlotOf(IPlayerInventory bag, WeaponInventoryItemConfig weapon) =>
        Array.FindIndex(bag.EquipData.WeaponsData!, slot => !slot.IsEmpty && slot.ItemId == weapon.Id);
}
