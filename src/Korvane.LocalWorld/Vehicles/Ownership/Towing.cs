/*
 * Brings a player's own vehicle, for a fee paid to the city, either to one of their parking lots
 * or out of the impound to a kerb. Both ways go through their refusals first, then give the
 * payment and the move to one deal, and only when that comes back without a refusal is the player
 * told and shown the way. Nothing is remembered between calls: owner, impounding and position are
 * asked anew each time.
 */
using System.Numerics;
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.NPC;
using Korvane.LocalWorld.Premium;
using Korvane.Plan;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>Brings vehicles to their owners' places, and gives back those that were towed.</summary>
public sealed class Towing(Hosts hosts, Situations situations, Garages garages, ParkingLots lots, Roadside roadside, Titles titles, Deals deals, Purses purses, Perks perks)
{
    private const float Reach = 8, Beside = 3; // metres

    public async Task<Refusal?> EvacuateAsync(WorldPlayer player, uint vehicleId, string parkingLotId)
    {
        var vehicle = Holder.Vehicle(vehicleId);
        // When no lot has this id, the result has no Id and the pattern fails, so an unknown lot
        // gets the same answer as somebody else's vehicle.
        if (titles.OwnerOf(vehicle) != player.Holder || lots.Of(player.Holder).FirstOrDefault(lot => lot.Id == parkingLotId) is not { Id: not null } place)
            return new("_notYours");
        // Has to come before the move: an impounded vehicle leaves only through ReleaseAsync,
        // which takes its own fee.
        if (garages.StateOf(vehicle).IsImpounded)
            return new("_carAtImpound");

        if (IsThere())
        {
            ShowWay(player, vehicle, "_carBrought"); // nobody pays for a car that stands there
            return null;
        }

        var refusal = await deals.CloseAsync(new(player.Holder, Verb.Paid, $"vehicle {vehicleId}", Money: CarTable.EvacuationPrice, At: "evacuation"),
            purses.Pay(player.Holder, Holder.City, CarTable.EvacuationPrice, PurseFor(player.Holder, CarTable.EvacuationPrice)),
            garages.Bring(vehicle, () => garages.FindRoom(place.Point, garages.StateOf(vehicle).ModelId, but: vehicle)));
        // Asked again after the move, since the room found may lie off the lot's point: 2 m away
        // counts as brought, 5 m only as near.
        if (refusal is null)
            ShowWay(player, vehicle, IsThere() ? "_carBrought" : "_carBroughtNear");
        return refusal;

        bool IsThere() => !garages.IsTakenAway(vehicle) && Vector3.Distance(garages.PositionOf(vehicle), place.Point.Position) < Beside;
    }

    public async Task<Refusal?> ReleaseAsync(WorldPlayer player, uint npcId, uint vehicleId, EBalanceType balance)
    {
        var vehicle = Holder.Vehicle(vehicleId);
        if (hosts.Nearest(player, npcId) is not { } clerk || balance is not (EBalanceType.Cash or EBalanceType.Bank))
            return new("_notAllowed");
        // The situation speaks first; the distance to the clerk is measured only when it has no
        // objection.
        if ((situations.Check(player, EPossibility.Shop) ?? player.CheckReach(clerk.Transform.Position, Reach)) is { } notNow)
            return notNow;
        if (titles.OwnerOf(vehicle) != player.Holder)
            return new("_notYours");
        if (!garages.StateOf(vehicle).IsImpounded)
            return new("_carNotTowed");

        // The cast drops the fraction, so 166.5 is charged as 166. The same whole number goes into
        // the record and the payment.
        var fee = (ulong)(CarTable.ImpoundPrice * perks.Of(player.Holder).ImpoundFee);
        // The kerb is searched inside the lambda, not while the arguments are built, because
        // FindKerb withholds the place it names from others for ten seconds.
        var refusal = await deals.CloseAsync(new(player.Holder, Verb.Paid, $"vehicle {vehicleId}", Money: (long)fee, At: "impound_1"),
            purses.Pay(player.Holder, Holder.City, fee, balance), garages.Bring(vehicle, () => roadside.FindKerb(Places.Named("impound_1").Position, garages.StateOf(vehicle).ModelId)));
        if (refusal is null)
            ShowWay(player, vehicle, "_carReleased");
        return refusal;
    }

    /// <summary>The one on the map may still lead to where it stood before.</summary>
    private void ShowWay(WorldPlayer player, Holder vehicle, string key)
    {
        // The player may have gone while the deal was awaited. The deal stands; only the notice
        // and the marker are left out.
        if (player.Object is null)
            return;

        player.Notify(ENotificationType.Success, key);
        player.Get<NetworkCommonProvider>().Server.TargetSetNavigationMarkerPath(garages.PositionOf(vehicle));
    }

    /// <summary>What nobody is asked about comes from the pocket if it is there, else from the bank.</summary>
    private EBalanceType PurseFor(Holder who, ulong price) => purses.Get(who) >= price ? EBalanceType.Cash : EBalanceType.Bank;
}
