/*
 * Runs the renting of parking places in the city, from the sign at the door to the end of the
 * term. OpenAsync spawns a sign for each parking with a door, and a trigger point or a till leads
 * to AskAsync, which offers either a new rent or giving up the present one. RentAsync, GiveUpAsync
 * and EndAsync each close one deal that moves the title between player and city and writes the
 * Rent record. The HandedOver event then redraws the place on its sign, and a regular look ends
 * rents whose time is over.
 */
using System.Globalization;
using System.Numerics;
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Vehicle.ParkingLot;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.PublicRooms;
using Korvane.LocalWorld.Triggers;
using Korvane.Plan;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Vehicles.Ownership;

/// <summary>Lets places in the parkings of the city, one of each to everybody, and shows which are taken.</summary>
public sealed class ParkingRents(
    ParkingLots lots, TriggerPointsManager points, PopUpKeeper popUps, Situations situations, Titles titles, Deals deals, Purses purses, WorldState state, WorldTime time,
    Tidings tidings, ParkedVehicles strangers, DoorKeeper doors, NetworkServer server, CitySurvey city, FrameTasks tasks) : IScopeStart
{
    private const double DaySeconds = 86_400, SecondsBetweenLooks = 60;
    private const string PointStart = "park_";
    private const float BesideDoor = 3.4f; // metres

    /// <summary>
    /// Filled by OpenAsync once the plan is there. A parking without a door has no entry, so
    /// readers must allow for a missing sign.
    /// </summary>
    private readonly Dictionary<Place, NetworkRentableParking> _signs = [];

    public void OnScopeStart()
    {
        tasks.Detach(OpenAsync());
        doors.Offer(PointStart, "till", DoorKeeper.BeforeTill, CarTable.IsForRent, (player, parking) => tasks.Detach(AskAsync(player, parking)));
        // A rent is ended by a look, not at its exact second, so it may outlast its time by about
        // one interval.
        time.Every("parking", SecondsBetweenLooks, EndRents);
        titles.HandedOver += (thing, _) =>
        {
            // Index fits the sign's list because OpenAsync adds the places in the order of All. A
            // title handed over before the sign exists is not lost: the sign reads the owners when
            // it is built.
            if (thing.Kind == HolderKind.ParkingPlace && lots.All.FirstOrDefault(lot => lot.Holder == thing) is { } lot && _signs.TryGetValue(lot.Parking, out var sign))
                sign.Lots[lot.Index] = Describe(lot);
        };
    }

    private async Task OpenAsync()
    {
        var plan = await city.GetPlanAsync();
        // Done for all places, also those of parkings that get no sign.
        foreach (var lot in lots.All)
            strangers.KeepFree(new(lot.Point.Position.X, lot.Point.Position.Z));
        foreach (var parking in CarTable.Parkings)
        {
            if (plan.FindDoor(parking) is not { } door)
                continue;

            _signs[parking] = server.Spawn((uint)NetworkedKind.NumberOf<NetworkRentableParking>(), built =>
            {
                built.Object.Transform.Position = door.Step;
                var sign = built.Object.Get<NetworkRentableParking>();
                sign.Server.Id = parking.Id;
                foreach (var lot in lots.All.Where(lot => lot.Parking == parking))
                    sign.Lots.Add(Describe(lot));
            }).Object.Get<NetworkRentableParking>();
            // The offset is the door's facing turned by a right angle: a door facing (0, 1) gets
            // its point 3.4 metres along X, beside the step and not on it.
            if (CarTable.IsForRent(parking))
                points.Add(PointStart + parking.Id, "_parkingTitle", door.Step + new Vector3(door.Facing.Y, 0, -door.Facing.X) * BesideDoor, player => tasks.Detach(AskAsync(player, parking)));
        }
    }

    private async Task AskAsync(WorldPlayer player, Place parking)
    {
        if (player.Answer(situations.Check(player, EPossibility.Shop)) != EResult.Success)
            return;

        // Whoever has a place here is asked only about giving it up, so this way leads to no
        // second one in the same parking.
        if (lots.OwnedBy(player.Holder).FirstOrDefault(lot => lot.Parking == parking) is { } mine)
        {
            if (await popUps.ConfirmAsync(player, new("_parkingTitle", "_parkingGiveUp", mine.Label, MoneyFormatter.Format(WorthOf(mine)))))
                await GiveUpAsync(player, mine);
            return;
        }

        var prices = CarTable.RentPrices;
        if (await popUps.AskNumberAsync(player, new("_parkingTitle", "_parkingDays", [.. prices.Select(static price => MoneyFormatter.Format((long)price.Price))])) is not { } days)
            return;

        // The number must equal one of the offered durations. Otherwise the default offer comes
        // back, and its price of 0 marks it as unknown.
        var offer = prices.FirstOrDefault(price => (int)price.Duration == days);
        if (offer.Price == 0)
            player.Answer(new("_parkingBadDays"));
        else if (await popUps.ChoosePaymentAsync(player, new("_parkingTitle", "_parkingPay", days.ToString(CultureInfo.InvariantCulture), MoneyFormatter.Format((long)offer.Price))) is { } balance)
            await RentAsync(player, parking, offer, balance);
    }

    internal async Task RentAsync(WorldPlayer player, Place parking, RentDurationPrice offer, EBalanceType balance)
    {
        // Picked only now, after the pop-ups, since others may have taken places meanwhile. The
        // situation is checked again for the same reason.
        var lot = lots.FindFree(parking);
        // The first refusal wins: the situation, then a full parking, then the deal. Payment,
        // title and term are steps of one deal.
        var refusal = situations.Check(player, EPossibility.Shop) ?? (lot is null ? new("_parkingFull") : await deals.CloseAsync(
            new(player.Holder, Verb.Paid, "parking", (long)offer.Duration, offer.Price, parking.Id),
            [
                purses.Pay(player.Holder, Holder.City, (ulong)offer.Price, balance), .. titles.HandOver(lot.Holder, Holder.City, player.Holder),
                Set(lot, time.Now + (int)offer.Duration * DaySeconds, offer.Price),
            ]));
        player.Answer(refusal);
        // The player may have lost their object while the deal was closing.
        if (player.Object is not null)
            player.Get<NetworkVehicleOwnershipProvider>().Server.TargetResponseRentParkingLot(refusal is null, lot?.Id ?? "");
    }

    internal async Task GiveUpAsync(WorldPlayer player, ParkingLot lot)
    {
        // The worth is counted anew, so it may be slightly less than the pop-up showed if time has
        // passed.
        var refusal = situations.Check(player, EPossibility.Shop) ?? await deals.CloseAsync(new(player.Holder, Verb.Sold, "parking", Money: WorthOf(lot), At: lot.Parking.Id),
            [purses.Pay(Holder.City, player.Holder, (ulong)WorthOf(lot)), .. titles.HandOver(lot.Holder, player.Holder, Holder.City), Set(lot, 0, 0)]);
        player.Answer(refusal);
        if (player.Object is not null)
            player.Get<NetworkVehicleOwnershipProvider>().Server.TargetResponseSellParkingLot(refusal is null);
    }

    /// <summary>Half of what was paid for the time that is left.</summary>
    private long WorthOf(ParkingLot lot)
    {
        var rent = state.Of(lot.Holder).Get<Rent>();
        // A rent of 700 with half its time left gives 700 * 0.5 / 2 = 175. The clamp makes an
        // overdue rent worth 0, and a place without a term never reaches the division.
        return rent.Seconds > 0 ? (long)(rent.Price * Math.Clamp((rent.Until - time.Now) / rent.Seconds, 0, 1) / 2) : 0;
    }

    private void EndRents()
    {
        foreach (var lot in lots.All)
        {
            var (owner, rent) = (titles.OwnerOf(lot.Holder), state.Of(lot.Holder).Find<Rent>());
            // An Until of 0 means no term, so a place that was given stays with its owner.
            if (owner != Holder.City && rent is { Until: > 0 } && rent.Until <= time.Now)
                tasks.Detach(EndAsync(lot, owner));
        }
    }

    /// <summary>While the disk is full, the next look tries again.</summary>
    private async Task EndAsync(ParkingLot lot, Holder owner)
    {
        // Told only when the deal has closed. Clearing the record with the title keeps the next
        // look from ending it again.
        if (await deals.CloseAsync(new(owner, Verb.Paid, "parking is over", At: lot.Parking.Id), [.. titles.HandOver(lot.Holder, owner, Holder.City), Set(lot, 0, 0)]) is null)
            tidings.Tell(owner, ENotificationType.Warning, "_parkingOver", lot.Label);
    }

    /// <summary>
    /// A deal step that writes the rent. The first function notes the present values and returns
    /// the one that puts them back; the last writes the new ones. Zeros for until and price clear
    /// the record.
    /// </summary>
    private Step Set(ParkingLot lot, double until, int price)
    {
        return new(lot.Holder, lot.Holder, () =>
        {
            var rent = state.Of(lot.Holder).Get<Rent>();
            var before = (rent.Until, rent.Seconds, rent.Price);
            return () => (rent.Until, rent.Seconds, rent.Price) = before;
        }, static () => null, () =>
        {
            // Seconds is counted when the step runs, and the Max keeps it at 0 when a rent is
            // cleared.
            var rent = state.Of(lot.Holder).Get<Rent>();
            (rent.Until, rent.Seconds, rent.Price) = (until, Math.Max(until - time.Now, 0), price);
            return null;
        });
    }

    private RentablePointData Describe(ParkingLot lot) => new(titles.OwnerOf(lot.Holder) != Holder.City, lot.Point.Position);

    /// <summary>A place that was given away has none.</summary>
    private sealed class Rent
    {
        public double Until { get; set; }
        /// <summary>
        /// The whole length of the term, by which WorthOf divides what is left.
        /// </summary>
        public double Seconds { get; set; }
        public int Price { get; set; }
    }
}
