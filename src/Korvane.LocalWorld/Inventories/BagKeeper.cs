/*
 * Carries out the inventory commands of clients on the bags in Stores and sends back what changed.
 * A command that names a bag cell mostly goes through ChangeCell and then Change, which asks
 * MayUse before Stores runs the operation. Showing is separate: when Stores reports a change, Tell
 * notes the affected parts in _news, and the next Update sends them with Show and clears the
 * notes. OnScopeStart has to run first, or changes in the stores would reach no client.
 */
using Korvane.Game.Core.Inventory;
using Korvane.Game.Core.Inventory.Item;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.CharacterCustomization;
using Korvane.LocalWorld.CharacterCustomization;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;
using static Korvane.Game.Core.Inventory.EInventoryChangeResult;

namespace Korvane.LocalWorld.Inventories;

/// <summary>Does with a player's bag what its owner wants, by the rules, and shows them what became of it.</summary>
public sealed class BagKeeper(
    WorldPlayers players, Stores stores, Drops drops, Situations situations, Chronicle chronicle, IInventoryItemsConfigService items, StaffRights rights,
    Clock time)
    : INetworkPlayerInventoryProviderCommands, IScopeStart, IUpdate
{
    /// <summary>
    /// All three flags at once match no single case in Show and so lead to the full refresh.
    /// </summary>
    private const StoreParts Everything = StoreParts.Cells | StoreParts.Clothes | StoreParts.Weapons;

    /// <summary>
    /// Parts each player has yet to be shown. An entry lives until the next Update or until the
    /// player leaves.
    /// </summary>
    private readonly Dictionary<WorldPlayer, StoreParts> _news = [];

    public void OnScopeStart()
    {
        // Changes to stores of other kinds of holder, and to characters who have no body in the
        // world, are passed over here.
        stores.Changed += (holder, parts) =>
        {
            if (holder.Kind == HolderKind.Character && players.FindCharacter(holder.Id) is { Object: not null } player)
                Tell(player, parts);
        };
        // Without this, Update could still try to send to somebody who has left in the same frame.
        players.Leaving += player => _news.Remove(player);
    }

    /// <summary>Once a frame, however much has changed.</summary>
    public void Update(float delta)
    {
        // Show must not lead back to Tell: a player added during the loop would make the
        // enumeration throw, and whatever was noted meanwhile would be lost in Clear.
        foreach (var (player, parts) in _news)
            Show(player, parts);
        _news.Clear();
    }

    public void CmdRequestRefresh(NetworkPlayerInventoryProvider provider, ClientConnection sender) => Tell(sender.Player(), Everything);

    public void CmdRequestInventoryRefresh(NetworkPlayerInventoryProvider provider, ClientConnection sender)
    {
        // The first request finds IsComplete false and gets clothes and weapons as well; later
        // ones get the cells alone, as long as the same Seen is kept for the player.
        var seen = sender.Player().Visit<Seen>();
        Tell(sender.Player(), seen.IsComplete ? StoreParts.Cells : Everything);
        seen.IsComplete = true;
    }

    public void CmdRequestSwapCells(NetworkPlayerInventoryProvider provider, int indexFrom, int indexTo, ClientConnection sender) =>
        ChangeCell(sender, bag =>
        {
            // SwapCells gives no result to return, so both indexes have to be checked before it.
            if (!bag.IsValidIndex(indexFrom) || !bag.IsValidIndex(indexTo))
                return InvalidIndex;

            bag.SwapCells(indexFrom, indexTo);
            return Success;
        });

    public void CmdRequestSort(NetworkPlayerInventoryProvider provider, EInventorySortType sortType, ClientConnection sender)
    {
        // Sorting names no cell, so it needs no HasSeenOrder, only the permission.
        if (MayUse(sender))
            stores.Sort(sender.Player(), sortType, time.WallTime);
    }

    public void CmdRequestSplit(NetworkPlayerInventoryProvider provider, int index, uint count, ClientConnection sender) =>
        ChangeCell(sender, bag => bag.TrySplitCell(index, count));

    public void CmdRequestMerge(NetworkPlayerInventoryProvider provider, int indexFrom, int indexTo, ClientConnection sender) =>
        ChangeCell(sender, bag => bag.TryMergeCells(indexFrom, indexTo));

    public void CmdRequestEquipCloth(NetworkPlayerInventoryProvider provider, int indexFrom, EGeometry clothesType, ClientConnection sender)
    {
        var player = sender.Player();
        var gender = player.Get<SyncDataFromServer>().Gender;
        var result = ChangeCell(sender, bag =>
        {
            // The id is needed before anything moves, to tell whether the item is armour that this
            // player has no access to.
            if (!bag.TryGetItemId(indexFrom, out var id))
                return InvalidIndex;
            if (items.GetInventoryItemConfig(id) is ArmorClothesInventoryItemConfig vest && !ArmorAccessUtils.HasAccess(player.Get<IPlayer>(), vest))
                return WrongOperation;

            // WrongOperation from plain equipping leads to a second try as a swap with what is
            // worn. Other results, such as a success, are returned as they are.
            var worn = bag.TryEquipClothesItem(indexFrom, clothesType, gender);
            return worn == WrongOperation ? bag.TrySwapClothes(indexFrom, clothesType, gender) : worn;
        });
        // Refusals by ChangeCell arrive here as WrongOperation too, so only what was really put on
        // gets into the chronicle.
        if (result != Success)
            return;

        // Read from the slot after the change, because the cell at indexFrom no longer has to hold
        // that item.
        chronicle.Tell(new(player.Holder, Verb.Wore, $"item {stores.OfCharacter(player.CharacterId).EquipData.GetClothesItems()[clothesType].Id}"));
        if (Outfits.IsCovered(player, clothesType))
            player.Notify(ENotificationType.Log, "_looksCovered");
    }

    public void CmdRequestUnequipCloth(NetworkPlayerInventoryProvider provider, int indexTo, EGeometry clothesType, ClientConnection sender) =>
        ChangeCell(sender, bag => IsBody(clothesType) ? WrongOperation : bag.TryUnequipClothesItem(indexTo, clothesType));

    /// <summary>
    /// No cell is named here, so Change is enough and the order of the bag doesn't matter.
    /// </summary>
    public void CmdRequestUnequipCloth(NetworkPlayerInventoryProvider provider, EGeometry clothesType, ClientConnection sender) =>
        Change(sender, bag => IsBody(clothesType) ? WrongOperation : bag.TryUnequipClothesItem(clothesType));

    public void CmdRequestSwapInventoryAndWeapons(
        NetworkPlayerInventoryProvider provider, int indexInventory, int indexWeapons, ClientConnection sender) =>
        ChangeCell(sender, bag => bag.TrySwapInventoryAndWeapon(indexInventory, indexWeapons));

    /// <summary>
    /// Both indexes mean weapon slots, not cells, hence Change instead of ChangeCell.
    /// </summary>
    public void CmdRequestSwapWeapons(
        NetworkPlayerInventoryProvider provider, int indexFromWeapons, int indexToWeapons, ClientConnection sender) =>
        Change(sender, bag => bag.TrySwapWeapons(indexFromWeapons, indexToWeapons));

    public void CmdRequestEquipWeapon(NetworkPlayerInventoryProvider provider, int indexFromInventory, ClientConnection sender) =>
        ChangeCell(sender, bag => bag.TryEquipWeapon(indexFromInventory));

    public void CmdRequestUnequipWeapon(NetworkPlayerInventoryProvider provider, int indexFromWeapons, ClientConnection sender) =>
        Change(sender, bag => bag.TryUnequipWeapon(indexFromWeapons));

    public void CmdRequestDrop(NetworkPlayerInventoryProvider provider, int index, uint count, ClientConnection sender)
    {
        // Asks in the opposite order to ChangeCell: a player who may not use the bag gets the
        // refusal even if they haven't seen its latest order.
        if (MayUse(sender) && stores.HasSeenOrder(sender.Player()))
            drops.Drop(sender.Player(), index, count);
    }

    public void CmdRequestCollectDrop(NetworkPlayerInventoryProvider provider, uint dropNetId, ClientConnection sender)
    {
        if (MayUse(sender))
            drops.Collect(sender.Player(), dropNetId);
    }

    public void CmdRequestForceAddItem(NetworkPlayerInventoryProvider provider, ItemData item, ClientConnection sender)
    {
        // A count of 0 is turned away before the staff right is used. Only id and count are taken
        // from the client's item; the rest is set to default and null. The right takes the place
        // of MayUse here.
        if (item.Count > 0 && rights.TryUse(sender, "item", $"{item.Id} x{item.Count}"))
            stores.Change(sender.Player(), bag => bag.TryAddItem(new ItemData(item.Id, item.Count, default, null)));
    }

    /// <summary>Nobody takes their face off.</summary>
    private static bool IsBody(EGeometry type) => type is EGeometry.Head or EGeometry.Hair;

    /// <summary>For what names a cell of the bag.</summary>
    private EInventoryChangeResult ChangeCell(ClientConnection sender, Func<IPlayerInventory, EInventoryChangeResult> change) =>
        stores.HasSeenOrder(sender.Player()) ? Change(sender, change) : WrongOperation;

    /// <summary>
    /// Refusals share the result type of real operations, so callers see WrongOperation whether the
    /// bag or the rules said no.
    /// </summary>
    private EInventoryChangeResult Change(ClientConnection sender, Func<IPlayerInventory, EInventoryChangeResult> change) =>
        MayUse(sender) ? stores.Change(sender.Player(), change) : WrongOperation;

    /// <summary>
    /// Has effects beyond its answer: on a refusal it tells the player why and queues a full
    /// refresh, which brings the client's view back in line with the bag. Call it only when an
    /// operation is really wanted.
    /// </summary>
    private bool MayUse(ClientConnection sender)
    {
        if (situations.Check(sender.Player(), EPossibility.UseInventory) is not { } refusal)
            return true;

        sender.Player().Answer(refusal);
        Tell(sender.Player(), Everything);
        return false;
    }

    /// <summary>
    /// Adds to what is already noted instead of replacing it: Cells and then Weapons in one frame
    /// become one entry with both.
    /// </summary>
    private void Tell(WorldPlayer player, StoreParts parts) => _news[player] = _news.GetValueOrDefault(player) | parts;

    private void Show(WorldPlayer player, StoreParts parts)
    {
        // The bag is read when it is sent, not when it changed, so several changes in a frame are
        // shown by their final state.
        var (bag, client) = (stores.OfCharacter(player.CharacterId), player.Get<NetworkPlayerInventoryProvider>().Server);
        // The cases match a single flag exactly. Two flags together, such as Cells | Weapons, fall
        // to the default, which sends the bag and all equipment in one message.
        switch (parts)
        {
            case StoreParts.Cells:
                client.TargetInventoryRefresh(bag.Data);
                break;
            case StoreParts.Clothes:
                client.TargetClothesRefresh(bag.EquipData.ClothesData!);
                break;
            case StoreParts.Weapons:
                client.TargetWeaponsRefresh(bag.EquipData.WeaponsData!);
                break;
            default:
                client.TargetRefresh(bag.Data, bag.EquipData);
                break;
        }
    }

    private sealed class Seen
    {
        public bool IsComplete { get; set; }
    }
}
