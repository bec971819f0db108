/*
 * Keeps the synchronised lists of vehicles and parking places on each player's object equal to
 * what the world holds. Events about titles and garages only set a flag; the next Update clears it
 * and goes through all players once, however many changes there were. A spawning player is shown
 * their lists at once, without waiting for the flag.
 */
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>Tells each player which vehicles and parking places are theirs.</summary>
public sealed class OwnersLists(Garages garages, ParkingLots lots, Titles titles, WorldPlayers players) : IScopeStart, IUpdate
{
    private bool _isStale; // somebody's list may have changed

    public void OnScopeStart()
    {
        // A house counts too, because the parking places at a home follow from who owns it.
        titles.HandedOver += (thing, _) => _isStale |= thing.Kind is HolderKind.Vehicle or HolderKind.ParkingPlace or HolderKind.House;
        garages.Changed += () => _isStale = true;
        players.Spawning += Show;
    }

    public void Update(float delta)
    {
        if (!_isStale)
            return;

        // Cleared before the lists are made, so a change raised meanwhile is kept for the next
        // update.
        _isStale = false;
        foreach (var player in players.All)
            Show(player);
    }

    private void Show(WorldPlayer player)
    {
        if (player.Object is null)
            return;

        var provider = player.Get<NetworkVehicleOwnershipProvider>();
        Match(provider.VehiclesSyncData, [.. garages.Of(player.Holder).Select(vehicle => Describe(vehicle, garages.StateOf(vehicle)))]);
        Match(provider.ParkingLotSyncData, [.. lots.Of(player.Holder)]);
    }

    /// <summary>
    /// Co-owners are left empty here; OwnershipKeeper sends them when a client asks.
    /// </summary>
    private static VehicleSyncData Describe(Holder vehicle, OwnedVehicle kept) => new(kept.ToData(vehicle.Id, []), CarTable.PriceOf(kept.ModelId));

    /// <summary>Only what differs is sent.</summary>
    private static void Match<T>(SyncList<T> list, T[] wanted)
    {
        // Trimmed from the end, then compared by index. From A, B, C to A, C, the last C is
        // removed and B is overwritten with C: two changes instead of a whole new list.
        while (list.Count > wanted.Length)
            list.RemoveAt(list.Count - 1);
        for (var i = 0; i < wanted.Length; i++)
        {
            if (i == list.Count)
                list.Add(wanted[i]);
            else if (!EqualityComparer<T>.Default.Equals(list[i], wanted[i]))
                list[i] = wanted[i];
        }
    }
}
