/*
 * Keeps the weapon id of each player's NetworkWeaponSystem in step with the weapon slots of their
 * bag. Switch commands walk through those slots, while fire and hit commands go straight on to
 * Shots with the sender's player. Two subscriptions made at scope start empty the hand when its
 * weapon leaves the slots or the permission to handle weapons is lost.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inventories;
using Korvane.LocalWorld.Vehicles;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Weapons;

/// <summary>Says which weapon somebody has in the hand: one of those at hand in the bag, as long as they may have one.</summary>
public sealed class WeaponKeeper(
    WorldPlayers players, Stores stores, Situations situations, Permissions permissions, Seating seats, Shots shots, IInventoryItemsConfigService items)
    : INetworkWeaponSystemCommands, INetworkWeaponSystemRequests, IScopeStart
{
    public void OnScopeStart()
    {
        stores.Changed += (holder, parts) =>
        {
            // Id 0 means empty hands, so there is nothing to check then. Otherwise the held id
            // must still be in a slot; moving it from one slot to another keeps it in the hand.
            if (parts.HasFlag(StoreParts.Weapons) && holder.Kind == HolderKind.Character && players.FindCharacter(holder.Id) is { Object: not null } player
                && player.Get<NetworkWeaponSystem>().WeaponId is not 0 and var held && !Array.Exists(SlotsOf(player), slot => Holds(slot, held)))
                PutAway(player);
        };
        permissions.Lost += (who, possibility) =>
        {
            if (possibility == EPossibility.WeaponHandle && who is WorldPlayer { Object: not null } player)
                PutAway(player);
        };
    }

    public void CmdSwitchWeapon(NetworkWeaponSystem system, ClientConnection sender)
    {
        var player = sender.Player();
        // A refusal is told to the player, but somebody seated gets no answer and simply keeps
        // what is in the hand.
        if (situations.Check(player, EPossibility.WeaponHandle) is { } refusal)
            player.Answer(refusal);
        else if (!seats.IsSeated(player))
            system.Server.WeaponId = FindNext(SlotsOf(player), system.WeaponId);
    }

    public void CmdRemoveWeapon(NetworkWeaponSystem system, ClientConnection sender) => system.Server.WeaponId = 0;

    public void CmdFire(NetworkWeaponSystem system, ShootData shootData, ClientConnection sender) => shots.Fire(sender.Player(), shootData);

    public void CmdHit(NetworkWeaponSystem system, NetworkHitData hit, ClientConnection sender) => shots.Hit(sender.Player(), hit);

    public void ServerRemoveWeapon(NetworkWeaponSystem system) => system.Server.WeaponId = 0;

    public void ServerReloadAmmoFreeClip(NetworkWeaponSystem system)
    {
        // Only the weapon in the hand is reloaded, and only if its config is ammo-free; in other
        // cases the bag stays untouched.
        if (players.FindObject(system.NetId) is { } player && items.GetInventoryItemConfig(system.WeaponId) is WeaponInventoryItemConfig { Weapon.IsAmmoFree: true } weapon)
            stores.Change(player, bag => PlayerWeaponUsableItemHandler.Reload(bag, Array.FindIndex(SlotsOf(player), slot => Holds(slot, weapon.Id)), weapon));
    }

    private static void PutAway(WorldPlayer player) => player.Get<NetworkWeaponSystem>().Server.WeaponId = 0;

    private static bool Holds(WeaponInventorySlot slot, uint id) => !slot.IsEmpty && slot.ItemId == id;

    /// <summary>After the last come empty hands.</summary>
    private static uint FindNext(WeaponInventorySlot[] slots, uint held)
    {
        // Index -1 stands for empty hands, and also for a held weapon found in no slot, so both
        // start from the first slot. With slots 201, empty, 211 the ids go 0, 201, 211 and back to
        // 0.
        var current = held == 0 ? -1 : Array.FindIndex(slots, slot => Holds(slot, held));
        return Array.Find(slots[(current + 1)..], static slot => !slot.IsEmpty) is { IsEmpty: false } next ? next.ItemId : 0;
    }

    private WeaponInventorySlot[] SlotsOf(WorldPlayer player) => stores.OfCharacter(player.CharacterId).EquipData.WeaponsData!;
}
