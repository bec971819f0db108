/*
 * Lets an owner give other characters a key to a vehicle or take it back, for the same fee either
 * way. GiveAsync and TakeAsync check the title, work out the complete new key list and pass it to
 * PayAsync, which closes one deal: a payment to the city and Garages.Share. The list lives in the
 * vehicle's OwnedVehicle state, and Share replaces it whole and renews the keys of a vehicle that
 * stands in the street. Both sides are told only once the deal has come back without a refusal.
 */
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.Inhabitants;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>Owners lend their vehicles: whoever has a key may drive.</summary>
public sealed class CarKeys(Garages garages, Titles titles, Deals deals, Purses purses, Townsfolk townsfolk, Tidings tidings)
{
    public CoOwnersData[] ListFor(WorldPlayer player) =>
        [.. garages.Of(player.Holder).Select(vehicle => new CoOwnersData(vehicle.Id, [.. garages.CoOwnersOf(vehicle).Select(static who => who.Nickname!)]))];

    /// <summary>To somebody who is in the city.</summary>
    public async Task<Refusal?> GiveAsync(WorldPlayer player, uint vehicleId, string nickname)
    {
        var vehicle = Holder.Vehicle(vehicleId);
        if (titles.OwnerOf(vehicle) != player.Holder)
            return new("_notYours");
        if (townsfolk.FindPlayer(nickname, out var nobody) is not { } friend)
            return nobody;

        var keys = garages.StateOf(vehicle).CoOwners;
        // Stops owners from paying for a key to their own vehicle, and the same character from
        // being listed twice.
        if (friend == player || keys.Contains(friend.CharacterId))
            return new("_carHasKey");
        // Tested before the new key is added: were the limit 3, a list of 2 could still grow and a
        // list of 3 could not.
        if (keys.Count >= CarTable.CoOwnersLimit)
            return new("_carNoMoreKeys", EResult.Canceled, $"{CarTable.CoOwnersLimit}");

        // A new list is made instead of adding to the kept one, because Share holds on to the old
        // list to put it back if the deal is undone.
        var refusal = await PayAsync(player, vehicle, [.. keys, friend.CharacterId]);
        if (refusal is null)
        {
            friend.Notify(ENotificationType.Success, "_carKeyGot", player.Nickname);
            player.Notify(ENotificationType.Success, "_carKeyGiven");
        }

        return refusal;
    }

    public async Task<Refusal?> TakeAsync(WorldPlayer player, uint vehicleId, string nickname)
    {
        var vehicle = Holder.Vehicle(vehicleId);
        if (titles.OwnerOf(vehicle) != player.Holder)
            return new("_notYours");

        // Searches those who hold a key, not those in the city, so a friend who is away can lose
        // theirs too. The pattern Id > 0 turns down a null as well as a blank entry when nobody
        // matches.
        if (garages.CoOwnersOf(vehicle).FirstOrDefault(who => who.Nickname == nickname) is not { Id: > 0 } friend)
            return new("_carNobodyCalled", EResult.Canceled, nickname);

        var refusal = await PayAsync(player, vehicle, [.. garages.StateOf(vehicle).CoOwners.Where(id => id != friend.Id)]);
        if (refusal is null)
        {
            // The friend is only a record from the character book here, so the news goes to the
            // character through tidings.
            tidings.Tell(Holder.Character(friend.Id), ENotificationType.Warning, "_carKeyLost", player.Nickname);
            player.Notify(ENotificationType.Success, "_carKeyTaken");
        }

        return refusal;
    }

    /// <summary>New locks cost money, whoever gets a key or loses it.</summary>
    private Task<Refusal?> PayAsync(WorldPlayer player, Holder vehicle, uint[] keys) => deals.CloseAsync(
        new(player.Holder, Verb.Paid, $"vehicle {vehicle.Id}", Money: CarTable.CoOwnerPrice, At: "keys"),
        purses.Pay(player.Holder, Holder.City, CarTable.CoOwnerPrice, purses.Get(player.Holder) >= CarTable.CoOwnerPrice ? EBalanceType.Cash : EBalanceType.Bank),
        garages.Share(vehicle, keys));
}
