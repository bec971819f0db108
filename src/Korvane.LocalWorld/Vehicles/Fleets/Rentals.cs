/*
 * Rents out vehicles by the hour and takes them back. OpenAsync spawns a fleet at each rental,
 * restores leases that still run, and starts Look, which follows the leases every second. Getting
 * into a free vehicle leads through its Offer to AskAsync, which asks for payment and closes a
 * deal made of Take and the payment. _rents decides which vehicles are taken; the lease is also
 * set in the renter's state, from where it is read at the next start. An ended lease must
 * therefore be cleared in both.
 */
using System.Numerics;
using Korvane.Content.Documents;
using Korvane.Content.Vehicles.Ownership;
using Korvane.Game.Core.Data;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Teleport;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.LocalWorld.Documents;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Goods;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Korvane.LocalWorld.Infrastructure.Storage;
using Korvane.LocalWorld.PublicRooms;
using Korvane.LocalWorld.Triggers;
using Korvane.LocalWorld.Vehicles.Ownership;
using Korvane.Plan;
using Quillon;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Vehicles.Fleets;

/// <summary>Scooters and small cars for an hour, also when the world ends in the middle of it. Who gets into a free one is asked for money.</summary>
public sealed class Rentals(
    ParkingLots lots, WorldVehicles vehicles, Garages garages, Seating seating, Situations situations, PopUpKeeper popUps, Licences licences, Deals deals, Purses purses,
    WorldState state, WorldTime time, CitySurvey city, FrameTasks tasks, Clock clock, WorldPlayers players, Tidings tidings, TriggerPointsManager points, DoorKeeper doors) : IScopeStart, IDisposable
{
    private const string PointStart = "rent_";
    private const float BesideDoor = 3.4f, RollingKmh = 8; // metres
    /// <summary>
    /// The rent and its warning are measured in WorldTime, since a lease is compared with it again
    /// after a restart; LeftAloneSeconds is measured by the spawner's Clock.
    /// </summary>
    private const double SecondsBetweenLooks = 1, RentSeconds = 3600, WarningSeconds = 60, LeftAloneSeconds = 300;
    private const uint Whisk = 15, Biscuit = 2;

    /// <summary>
    /// Rent data with character 0 marks a vehicle that is free; GiveTo puts the renter's id in its
    /// place.
    /// </summary>
    private static readonly OwnerData Nobody = OwnerData.CreateRentData(0);

    /// <summary>
    /// The key is the vehicle object itself, so a replaced vehicle starts without a lease, and an
    /// entry has to be removed before its vehicle is respawned.
    /// </summary>
    private readonly Dictionary<WorldVehicle, Lease> _rents = [];
    private readonly Dictionary<Place, CarSpawner> _spawners = [];
    private readonly CancellationTokenSource _end = new();

    public void OnScopeStart()
    {
        tasks.Detach(OpenAsync());
        // ContainsKey is handed over as a function, because the spawners are filled only later. It
        // also guards ShowWay, which indexes _spawners by the place.
        doors.Offer(PointStart, "till", DoorKeeper.BeforeTill, _spawners.ContainsKey, ShowWay);
    }

    public void Dispose() => _end.Cancel();

    private async Task OpenAsync()
    {
        var plan = await city.GetPlanAsync();
        foreach (var place in Places.All.Where(static place => place.Kind == "rent"))
        {
            uint[] models = [Whisk, Whisk, Biscuit, Biscuit];
            // There is one vehicle for each place found, four at most, as models is indexed by the
            // place's position. Numbers run from 1 and are kept in leases, so reordering the
            // models would bring a renter back a different one.
            _spawners[place] = new([.. lots.PlacesNear(place, models.Length).Select((point, i) => new FleetPlace((uint)i + 1, models[i], point, Nobody))], vehicles, garages, seating, tasks, clock);
            _spawners[place].SpawnAll();
            // The point lies 3.4 metres to the side of the door: a facing of (0, 1) gives an
            // offset of (3.4, 0, 0).
            if (plan.FindDoor(place) is { } door)
                points.Add(PointStart + place.Id, "_rentTitle", door.Step + new Vector3(door.Facing.Y, 0, -door.Facing.X) * BesideDoor, player => ShowWay(player, place));
        }

        // This must follow the spawning above, since GoOn moves a vehicle of an existing spawner.
        // Leases that ran out meanwhile are passed over.
        foreach (var who in state.All(HolderKind.Character))
        {
            if (state.Of(who).Find<Lease>() is { } lease && lease.Until > time.Now)
                GoOn(lease);
        }

        Offer();
        tasks.Every(SecondsBetweenLooks, Look, _end.Token);
    }

    /// <summary>The world has ended in the middle of that hour.</summary>
    private void GoOn(Lease lease)
    {
        // An unknown rental or number ends here, and the lease is not taken up.
        if (_spawners.FirstOrDefault(rental => rental.Key.Id == lease.Rental).Value?.Bring(lease.Number, lease.Place) is not { } vehicle)
            return;

        // Bring has spawned a new vehicle that belongs to Nobody, so fuel, owner and the entry in
        // _rents are all set anew.
        vehicle.Fuel = lease.Fuel;
        vehicle.GiveTo(OwnerData.CreateRentData(lease.Character));
        _rents[vehicle] = lease;
    }

    /// <summary>They stand in the next street for cars, which may be round the corner. Who rents one already is led to that one.</summary>
    private void ShowWay(WorldPlayer player, Place place)
    {
        if (FindRented(player) is { } own)
        {
            player.Get<NetworkCommonProvider>().Server.TargetSetNavigationMarkerPath(own.Position);
            player.Notify(ENotificationType.Log, "_rentYours");
            return;
        }

        var free = _spawners[place].Vehicles.Select(static car => car.Vehicle).Where(vehicle => !_rents.ContainsKey(vehicle))
            .MinBy(vehicle => Vector3.Distance(vehicle.Position, player.Position));
        if (free is null)
        {
            player.Notify(ENotificationType.Warning, "_rentNoneFree");
            return;
        }

        player.Get<NetworkCommonProvider>().Server.TargetSetNavigationMarkerPath(free.Position);
        player.Notify(ENotificationType.Log, "_rentThere");
    }

    /// <summary>
    /// Runs again after each look, because a respawned vehicle is a new object without an offer. An
    /// offer that is already there is kept.
    /// </summary>
    private void Offer()
    {
        foreach (var (rental, spawner) in _spawners)
        {
            foreach (var (number, vehicle) in spawner.Vehicles)
                vehicle.Offer ??= player => tasks.Detach(AskAsync(player, vehicle, rental, number));
        }
    }

    private async Task AskAsync(WorldPlayer player, WorldVehicle vehicle, Place rental, uint number)
    {
        // The first of two checks: this one spares a player a pointless payment window, and the
        // one inside the deal covers what has changed while the window was open.
        if (player.Answer(Check(player, vehicle)) != EResult.Success)
            return;
        if (!licences.Has(player, vehicle.Config.License))
        {
            player.Notify(Notice.Of(ENotificationType.Warning, "_rentNoLicence", [new(true, LicenceTable.PhraseOf(vehicle.Config.License))]));
            return;
        }

        var price = CarTable.RentOf(vehicle.Config.Ref.Id);
        if (await popUps.ChoosePaymentAsync(player, new("_rentTitle", "_rentOffer", [], [vehicle.Config.Name, MoneyFormatter.Format(price)], true, 0b1)) is not { } balance)
            return;

        if (player.Answer(await deals.CloseAsync(new(player.Holder, Verb.Paid, $"vehicle {vehicle.Config.Ref.Id}", Money: price, At: "rental"),
                Take(player, vehicle, rental, number), purses.Pay(player.Holder, Holder.City, (ulong)price, balance))) != EResult.Success)
            return;

        // The owner changes only after the deal has succeeded, so undoing a failed one needs to
        // restore no more than the lease.
        vehicle.GiveTo(OwnerData.CreateRentData(player.CharacterId));
        player.Notify(ENotificationType.Success, "_notificationsRentConfirmed");
        // The player's object may be gone after the waiting; the rent then stands, but nobody is
        // seated.
        if (player.Object is not null)
            seating.TryPutIn(player, vehicle, vehicle.Config.Layout.DriverSeat);
    }

    /// <summary>Within the deal: nobody else gets it while the disk is busy, and it is free again when the money doesn't come.</summary>
    private Step Take(WorldPlayer player, WorldVehicle vehicle, Place rental, uint number) => new(Holder.City, player.Holder, () => Remember(vehicle), () => Check(player, vehicle), () =>
    {
        // Rented at 1000, it runs until 4600. Follow notes pose and fuel at once, so the lease can
        // be restored even before the first look.
        var lease = new Lease { Character = player.CharacterId, Rental = rental.Id, Number = number, Until = time.Now + RentSeconds };
        lease.Follow(vehicle);
        _rents[vehicle] = state.Of(player.Holder).Set(lease);
        return null;
    });

    /// <summary>
    /// Reads the present entry now and returns the action that brings it back. For a vehicle that
    /// was free, that means removing the new lease.
    /// </summary>
    private Action Remember(WorldVehicle vehicle)
    {
        var before = _rents.GetValueOrDefault(vehicle);
        return () =>
        {
            if (_rents.Remove(vehicle, out var now) && now != before)
                now.Until = 0; // or it would go on after a restart
            if (before is not null)
                _rents[vehicle] = before;
        };
    }

    /// <summary>
    /// The default pair has a null key, so no match gives null.
    /// </summary>
    private WorldVehicle? FindRented(WorldPlayer player) => _rents.FirstOrDefault(rent => rent.Value.Character == player.CharacterId).Key;

    /// <summary>Also at the payment: who is in handcuffs or in a cell by then would ride away from there.</summary>
    private Refusal? Check(WorldPlayer player, WorldVehicle vehicle) => situations.Check(player, EPossibility.VehicleGetIn, EPossibility.VehicleDriver)
        ?? (_rents.ContainsKey(vehicle) ? new("_notificationsVehicleIsOccupied")
            : FindRented(player) is not null ? new("_rentOnlyOne")
            : vehicle.IsInReach(player) ? null : new("_tooFarAway"));

    private void Look()
    {
        foreach (var spawner in _spawners.Values)
        {
            spawner.Watch();
            // Copied, because Follow may respawn a vehicle and so change the dictionary behind
            // Vehicles.
            foreach (var (id, vehicle) in spawner.Vehicles.ToArray())
            {
                if (_rents.TryGetValue(vehicle, out var rent))
                    Follow(spawner, id, vehicle, rent);
            }

            spawner.RespawnInteracted(LeftAloneSeconds, _rents.ContainsKey); // those that were only pushed about
        }

        Offer();
    }

    /// <summary>
    /// Called once per look for a rented vehicle: it either notes the present state, waits for the
    /// vehicle to stop, or ends the lease and respawns it.
    /// </summary>
    private void Follow(CarSpawner spawner, uint id, WorldVehicle vehicle, Lease rent)
    {
        // With an end at 4600, the warning comes at the first look after 4540, and IsWarned keeps
        // it to one.
        if (!rent.IsWarned && time.Now > rent.Until - WarningSeconds)
        {
            rent.IsWarned = true;
            players.FindCharacter(rent.Character)?.Notify(ENotificationType.Log, "_rentWillEnd");
        }

        // A sunken vehicle is lost only once it is empty, while a destroyed one is lost at once.
        var isLost = vehicle.Networked.Object.IsDestroyed || (vehicle.State.IsSunken && vehicle.Seats.IsEmpty);
        if (time.Now < rent.Until && !isLost)
        {
            rent.Follow(vehicle);
            return;
        }

        // The lease stays in _rents here, so the next look tries again until the speed is 8 km/h
        // or less or nobody sits inside.
        if (!isLost && !vehicle.Seats.IsEmpty && vehicle.SpeedKmh > RollingKmh)
        {
            vehicle.TurnEngine(false); // it isn't taken from under a driver: it rolls to a stop first
            return;
        }

        var renter = Holder.Character(rent.Character);
        tidings.Tell(renter, ENotificationType.Log, isLost ? "_rentSunk" : "_notificationsRentEnded");
        rent.Until = 0;
        state.Keep(renter); // or a killed world would give it back to them, although somebody else has rented it since
        _rents.Remove(vehicle);
        // Comes after the removal from _rents; the new vehicle gets its offer at the end of the
        // same look.
        spawner.RespawnTarget(id);
    }

    /// <summary>Saved with whoever has paid for it.</summary>
    private sealed class Lease
    {
        public uint Character { get; init; }

        /// <summary>The place that it is from, and its number there.</summary>
        public string Rental { get; init; } = "";
        public uint Number { get; init; }

        /// <summary>0 when it has ended early.</summary>
        public double Until { get; set; }

        public bool IsWarned { get; set; }

        /// <summary>Where it was left.</summary>
        public PointData Place { get; set; }
        public float Fuel { get; set; }

        /// <summary>
        /// Needs a vehicle whose object still exists, so Look's path calls it only for one that
        /// isn't lost.
        /// </summary>
        public void Follow(WorldVehicle vehicle)
        {
            var body = vehicle.Networked.Object.Transform;
            (Place, Fuel) = (new(body.Position, body.Rotation), vehicle.Fuel);
        }
    }
}
