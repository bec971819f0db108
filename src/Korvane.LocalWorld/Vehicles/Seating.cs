using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Possibilities;
using Quillon;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>
/// Who sits where. A granted seat is kept for its player until they have told how far they are, so it knows which vehicle
/// a player means who only says "the door".
/// </summary>
public sealed class Seating(
    WorldPlayers players, WorldVehicles vehicles, Situations situations, ServerVehicleRadialInteractionConfig answers, Clock time) : IScopeStart, IUpdate
{
    /// <summary>What somebody without a key reads at a locked door.</summary>
    public const string Locked = "_vehicleIsLocked";

    private const double KeepSeconds = 7;
    private const double StartSeconds = 1; // until whoever sat down hears the engine

    private readonly Dictionary<WorldPlayer, Ride> _rides = [];

    /// <summary>Somebody sits in a vehicle now, at the wheel or not.</summary>
    public event Action<WorldPlayer, WorldVehicle>? Seated;

    /// <summary>Whether its driver is there to fetch somebody, who then gets in although it is locked. Set by the taxis.</summary>
    public Func<WorldVehicle, WorldPlayer, bool> HasComeFor { get; set; } = static (_, _) => false;

    /// <summary>A driver wants the one out who lives here and rides along. Set by the taxis.</summary>
    public Action<WorldPlayer> PutOutGuest { get; set; } = static _ => { };

    /// <param name="KeptUntil">Infinite once somebody is on the way in.</param>
    /// <param name="IsOrdered">The server wants the player there, who has not answered yet.</param>
    /// <param name="SeatedAt">Infinite before that.</param>
    private sealed record Ride(
        WorldVehicle Vehicle, SeatLayout Seat, double KeptUntil, bool IsOrdered = false, double SeatedAt = double.PositiveInfinity);

    public void OnScopeStart()
    {
        players.Leaving += player =>
        {
            DrivenBy(player)?.State.Server.IsEmergencyLightsActive = false; // whoever gets out may leave the siren on, and comes back to it
            Release(player);
        };
        vehicles.Removing += PutAllOut;
    }

    /// <summary>Those who sit are where their vehicle is, or nobody would see them arrive.</summary>
    public void Update(float delta)
    {
        foreach (var (player, ride) in _rides)
        {
            if (player.Object is { } body && StateOf(player, ride) == EVehicleSeatState.GotIn)
                body.Object.Transform.Position = ride.Vehicle.Position;
        }
    }

    /// <summary>Neither at the door nor on the way in or out.</summary>
    public bool IsSeated(WorldPlayer player) =>
        player.Object is not null && _rides.TryGetValue(player, out var ride) && StateOf(player, ride) == EVehicleSeatState.GotIn;

    /// <summary>Those who play, the driver too.</summary>
    public WorldPlayer[] AllIn(WorldVehicle vehicle) => [.. _rides.Where(ride => ride.Value.Vehicle == vehicle && IsSeated(ride.Key)).Select(static ride => ride.Key)];

    /// <summary>The vehicle that somebody sits in, or is at the door of.</summary>
    public bool TryGetRide(WorldPlayer player, out WorldVehicle vehicle, out SeatLayout seat)
    {
        var isRiding = _rides.TryGetValue(player, out var ride) && ride.KeptUntil > time.RealTime;
        (vehicle, seat) = isRiding ? (ride!.Vehicle, ride.Seat) : (null!, default);
        return isRiding;
    }

    public bool MayGetOut(WorldPlayer player, uint vehicleNetId) => TryGetRide(player, out var vehicle, out _) && vehicle.NetId == vehicleNetId
        && situations.Check(player, EPossibility.VehicleGetOut) is null;

    /// <summary>The vehicle that somebody drives.</summary>
    public WorldVehicle? DrivenBy(WorldPlayer player) =>
        TryGetRide(player, out var vehicle, out var seat) && seat.IsDriver ? vehicle : null;

    /// <summary>
    /// The engine starts with whoever takes the wheel and stops when they leave it; in between they turn it as they like.
    /// A foot that is on the gas while its owner sits down asks for what is happening already.
    /// </summary>
    public WorldVehicle? WhoseEngineObeys(WorldPlayer player) =>
        DrivenBy(player) is { } vehicle && time.RealTime > _rides[player].SeatedAt + StartSeconds ? vehicle : null;

    /// <summary>Keeps the seat for a while.</summary>
    /// <returns>Null, or the key of the text that says why not.</returns>
    public string? TryKeep(WorldPlayer player, WorldVehicle vehicle, SeatLayout? seat)
    {
        var refusal = Check(player, vehicle, seat);
        if (refusal is not null)
            return refusal;

        players.Enter(player); // no machine opens a door or drives while it still loads the city
        _rides[player] = new Ride(vehicle, seat!.Value, time.RealTime + KeepSeconds);
        return null;
    }

    /// <returns>Null, or the key of the text that says why they can't sit there.</returns>
    public string? Check(WorldPlayer player, WorldVehicle vehicle, SeatLayout? seat)
    {
        if (seat is not { } free || !IsFree(vehicle, free.Index))
            return answers.SeatIsOccupied.LocalizationKey;
        if (vehicle.State.IsLocked && !vehicle.MayBeDrivenBy(player) && (free.IsDriver || !HasComeFor(vehicle, player)))
            return Locked;
        if (TryGetRide(player, out _, out _))
            return ""; // the client knows better than to ask
        if (vehicle.State.IsSunken)
            return "_vehicleSunken";
        if (!vehicle.IsInReach(player))
            return answers.YouAreTooFarAway.LocalizationKey; // it drives past

        return situations.Check(player, EPossibility.VehicleGetIn, free.IsDriver ? EPossibility.VehicleDriver : EPossibility.VehiclePassenger)?.Key;
    }

    /// <summary>The nearest one. Null when all passengers' seats are taken.</summary>
    public SeatLayout? FindPassengerSeat(WorldVehicle vehicle, WorldPlayer player) =>
        vehicle.Config.Layout.FindNearestSeat(vehicle.Networked.Object.Transform.ToLocalPoint(player.Position), seat => IsFree(vehicle, seat.Index));

    /// <summary>A player tells how far they have come on the way in or out.</summary>
    public void Follow(WorldPlayer player, EVehicleSeatState state)
    {
        if (state == EVehicleSeatState.GotOut)
        {
            // Somebody who is put into a seat may still be telling that they fell out of the last one.
            if (!_rides.TryGetValue(player, out var ride) || ride.IsOrdered)
                return;

            if (IsLockedIn(player))
                player.Get<NetworkVehicleInteractionProvider>().Server.TargetForcedGotIn(ride.Vehicle.NetId, ride.Seat.Index);
            else
                Release(player);
            return;
        }

        if (player.Object is not { } body || state == EVehicleSeatState.None || !(TryGetRide(player, out _, out _) || MayComeLate(player)))
            return;

        TryGetRide(player, out var vehicle, out var seat);
        var isSeated = state == EVehicleSeatState.GotIn;
        var sat = _rides[player].SeatedAt;
        var seatedAt = isSeated ? Math.Min(sat, time.RealTime) : double.PositiveInfinity;
        if (seat.IsDriver && seatedAt != sat)
            vehicle.TurnEngine(isSeated);
        _rides[player] = new Ride(vehicle, seat, double.PositiveInfinity, SeatedAt: seatedAt);
        SetEntry(vehicle, new(state, body.NetId, seat.Index));
        if (state == EVehicleSeatState.GotIn)
            player.Get<SyncDataFromServer>().Server.VehicleNetId = vehicle.NetId;
        if (seatedAt < sat)
            Seated?.Invoke(player, vehicle);
        if (!seat.IsDriver || state == EVehicleSeatState.GetOut)
            return;

        players.Enter(player);
        LetDrive(vehicle, body.NetId, player);
    }

    /// <summary>Hands that open no door don't get out by themselves, unless the whole body falls out.</summary>
    public bool IsLockedIn(WorldPlayer player) => player.Object is not null && _rides.TryGetValue(player, out var ride)
        && StateOf(player, ride) == EVehicleSeatState.GotIn && !ride.Vehicle.State.IsSunken
        && situations.Check(player, EPossibility.VehicleGetOut) is not null && situations.Check(player, EPossibility.Move) is null;

    /// <summary>A slow machine may need longer than the seat was kept. Where it is too late, the player has to know, or they would sit in a car that nobody moves.</summary>
    private bool MayComeLate(WorldPlayer player)
    {
        if (!_rides.TryGetValue(player, out var late))
            return false;

        var isWelcome = late.IsOrdered ? IsFree(late.Vehicle, late.Seat.Index) : TryKeep(player, late.Vehicle, late.Seat) is null;
        if (isWelcome)
            _rides[player] = late with { KeptUntil = time.RealTime + KeepSeconds };
        else
            PutOut(player);
        return isWelcome;
    }

    /// <summary>Wherever the player is. False when the seat is taken.</summary>
    public bool TryPutIn(WorldPlayer player, WorldVehicle vehicle, SeatLayout seat)
    {
        if (!IsFree(vehicle, seat.Index))
            return false;

        Release(player);
        _rides[player] = new Ride(vehicle, seat, time.RealTime + 2 * KeepSeconds, IsOrdered: true); // the vehicle may have to appear first
        player.Get<NetworkVehicleInteractionProvider>().Server
            .TargetForcedGotIn(vehicle.NetId, seat.Index);
        return true;
    }

    public void PutOut(WorldPlayer player)
    {
        player.Get<NetworkVehicleInteractionProvider>().Server.TargetForcedGotOut();
        Release(player);
    }

    private void Release(WorldPlayer player)
    {
        if (_rides.Remove(player, out var left))
            Leave(player, left);
    }

    private static void LetDrive(WorldVehicle vehicle, uint netId, WorldPlayer player)
    {
        var claims = vehicle.Streaming.AuthorityRequesters;
        if (!claims.Contains(netId))
            claims.Add(netId);
        if (vehicle.Streaming.StreamerId != netId)
            vehicle.LetSimulate(player.Object!);
    }

    public bool IsFree(WorldVehicle vehicle, int seatIndex) => vehicle.Seats.SeatsSyncData.FindIndex(entry => entry.SeatIndex == seatIndex) < 0
        && !_rides.Values.Any(ride => ride.Vehicle == vehicle && ride.Seat.Index == seatIndex && ride.KeptUntil > time.RealTime);

    public void PutAllOut(WorldVehicle vehicle)
    {
        foreach (var player in _rides.Where(ride => ride.Value.Vehicle == vehicle).Select(static ride => ride.Key).ToArray())
            PutOut(player);
    }

    private static EVehicleSeatState StateOf(WorldPlayer player, Ride ride)
    {
        var entries = ride.Vehicle.Seats.SeatsSyncData;
        for (var i = 0; i < entries.Count; i++)
        {
            if (entries[i].PlayerNetId == player.Object!.NetId)
                return entries[i].State;
        }

        return EVehicleSeatState.None;
    }

    private static void SetEntry(WorldVehicle vehicle, VehicleSeatData entry)
    {
        var entries = vehicle.Seats.SeatsSyncData;
        var place = entries.FindIndex(known => known.PlayerNetId == entry.PlayerNetId);
        if (place < 0)
            entries.Add(entry);
        else if (entries[place] != entry)
            entries[place] = entry;
    }

    /// <summary>Whoever drove goes on simulating the vehicle until it stands.</summary>
    private static void Leave(WorldPlayer player, Ride ride)
    {
        if (ride.Seat.IsDriver && double.IsFinite(ride.SeatedAt))
            ride.Vehicle.TurnEngine(false);
        if (ride.Seat.IsDriver)
            ride.Vehicle.IsHonking = false; // a machine that has died doesn't tell that its player has let go of the key
        if (player.Object is not { NetId: var netId })
            return;

        var entries = ride.Vehicle.Seats.SeatsSyncData;
        if (entries.FindIndex(entry => entry.PlayerNetId == netId) is >= 0 and var place)
            entries.RemoveAt(place);
        ride.Vehicle.Streaming.AuthorityRequesters.Remove(netId);
        var known = player.Get<SyncDataFromServer>();
        known.Server.IsCarMegaphoneEnabled = false;
        if (known.VehicleNetId == ride.Vehicle.NetId)
            known.Server.VehicleNetId = 0;
    }
}
