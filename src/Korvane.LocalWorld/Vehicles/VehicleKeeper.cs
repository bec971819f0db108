/*
 * Receives the vehicle commands that players' clients send, and passes each to the service that
 * decides it: seats to Seating, locks to VehicleLocks, fuel to Pumps or FuelCans, and so on. A
 * command turns the sender into a player and the net id into a vehicle, checks what that service
 * does not, and answers through provider.Server or with a notice. The two ways of getting in share
 * Seat, and the three ways to refuel at a station share Refuel. Work that has to wait, such as
 * seating a prisoner or filling up, runs detached through FrameTasks. The class holds no state of
 * its own that changes; what it alters lives in the vehicles and services.
 */
using Korvane.Content.Fraction;
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Nickname;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Fraction;
using Korvane.LocalWorld.Admin;
using Korvane.LocalWorld.Fraction.Police;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Answers what people want of vehicles: a seat, the engine, a door, the locks, the papers and fuel.</summary>
public sealed class VehicleKeeper(WorldPlayers players, WorldVehicles vehicles, Seating seating,
    VehicleLocks locks, Boots boots, Pumps pumps, FuelCans cans, Shifts shifts, Custody custody, Subjects subjects, Courtesy courtesy,
    ServerVehicleRadialInteractionConfig answers, FrameTasks tasks) : INetworkVehicleInteractionProviderCommands, IScopeStart
{
    /// <summary>
    /// How near their own vehicle must be for FindOwn to put it in place of the one they named.
    /// </summary>
    private const float AtHand = 3; // metres

    /// <summary>
    /// Seated is raised for passengers too, so the handler asks who drives before it tells anybody
    /// of the drift mode.
    /// </summary>
    public void OnScopeStart() => seating.Seated += (player, vehicle) =>
    {
        if (vehicle.State.IsDriftModeActive && seating.DrivenBy(player) == vehicle)
            player.Notify(answers.DriftModeEnabled.CreateData()); // the last driver has left it on
    };

    public void CmdRequestGetInTarget(NetworkVehicleInteractionProvider provider, uint vehicleNetId, int seatIndex, ClientConnection sender)
    {
        var (player, wanted) = (sender.Player(), vehicles.Find(vehicleNetId));
        // True only if the seat they named is a driver's seat and somebody has it. An unknown
        // vehicle or seat gives false, and Seat deals with that below.
        var isTaken = wanted?.Config.Layout.FindSeat(seatIndex) is { IsDriver: true } && !seating.IsFree(wanted, seatIndex);
        if (wanted is not null && FindMeant(player, wanted, isTaken) is { } own)
        {
            // The client waits for an answer about the vehicle it named, so that request is
            // refused first; the seat in their own vehicle then comes from the server's side
            // through TryPutIn.
            provider.Server.TargetResponseGetIn(false, vehicleNetId, 0);
            seating.TryPutIn(player, own, own.Config.Layout.DriverSeat);
            return;
        }

        // Whoever wants a driver's seat that is taken, and has no vehicle of their own at hand,
        // gets a passenger seat instead. Any other seat is tried just as it was named.
        Seat(provider, player, vehicleNetId, vehicle => isTaken ? seating.FindPassengerSeat(vehicle, player) : vehicle.Config.Layout.FindSeat(seatIndex));
    }

    /// <summary>
    /// Looks for passenger seats only, and never turns to the player's own vehicle as the request
    /// for a certain seat does.
    /// </summary>
    public void CmdRequestGetInNearest(NetworkVehicleInteractionProvider provider, uint vehicleNetId, ClientConnection sender) =>
        Seat(provider, sender.Player(), vehicleNetId, vehicle => seating.FindPassengerSeat(vehicle, sender.Player()));

    public void CmdRequestGetOut(NetworkVehicleInteractionProvider provider, uint vehicleNetId, ClientConnection sender) =>
        provider.Server.TargetResponseGetOut(seating.MayGetOut(sender.Player(), vehicleNetId), vehicleNetId);

    public void CmdInteraction(NetworkVehicleInteractionProvider provider, EVehicleSeatState state, ClientConnection sender) =>
        seating.Follow(sender.Player(), state);

    public void CmdTurnEngine(NetworkVehicleInteractionProvider provider, ClientConnection sender)
    {
        if (seating.WhoseEngineObeys(sender.Player()) is not { } vehicle)
            return;

        // The warning does not end the command: TurnEngine is called either way, with the opposite
        // of the present state.
        if (vehicle.WhySilentKey is { } whyNot)
            sender.Player().Notify(ENotificationType.Warning, whyNot);
        vehicle.TurnEngine(!vehicle.State.IsEngineRunning);
    }

    public void CmdOpenDoor(NetworkVehicleInteractionProvider provider, ClientConnection sender) => SetDoor(sender, true);
    public void CmdCloseDoor(NetworkVehicleInteractionProvider provider, ClientConnection sender) => SetDoor(sender, false);

    public void CmdToggleLock(NetworkVehicleInteractionProvider provider, uint vehicleNetId, ClientConnection sender)
    {
        if (vehicles.Find(vehicleNetId) is { } vehicle)
            locks.Toggle(sender.Player(), vehicle, EVehicleOutsideRadialMenuButtonType.Lock);
    }

    public void CmdRequestIsDriver(NetworkVehicleInteractionProvider provider, uint vehicleNetId, ClientConnection sender) =>
        provider.Server.TargetResponseIsDriver(
            vehicles.Find(vehicleNetId)?.MayBeDrivenBy(sender.Player()) == true, vehicleNetId);

    public void CmdRequestOutsideAction(NetworkVehicleInteractionProvider provider, uint vehicleNetId,
        EVehicleOutsideRadialMenuButtonType buttonType, ClientConnection sender)
    {
        var player = sender.Player();
        if (vehicles.Find(vehicleNetId) is not { } vehicle)
        {
            player.Notify(answers.SomethingHasGoneWrong.CreateData());
            return;
        }

        // A case whose condition fails falls through to default. Repair from too far away thus
        // ends in VehicleLocks.Toggle, which checks reach and the right to drive, sends a notice
        // if either is missing, and otherwise does nothing with a button that isn't one of its
        // three.
        switch (buttonType)
        {
            case EVehicleOutsideRadialMenuButtonType.DataSheet:
                ShowPapers(provider, vehicle);
                break;
            case EVehicleOutsideRadialMenuButtonType.Inventory:
                player.Answer(boots.Open(player, vehicle));
                break;
            case EVehicleOutsideRadialMenuButtonType.Refuel:
                player.Answer(cans.Pour(player, vehicle));
                break;
            case EVehicleOutsideRadialMenuButtonType.Repair when vehicle.IsInReach(player, VehicleOutsideRadialMenuButtonsHandler.Reach): // they see it mended already
                vehicle.Repair();
                break;
            // Only an empty vehicle that isn't on its wheels is turned over, so nobody is moved
            // along with it.
            case EVehicleOutsideRadialMenuButtonType.PutUpright when vehicle.IsInReach(player) && vehicle.Seats.IsEmpty && !CarRescue.IsOnWheels(vehicle.Networked.Object.Transform.Up):
                vehicle.PutUpright();
                break;
            case EVehicleOutsideRadialMenuButtonType.StartFractionWork:
                player.Answer(shifts.Toggle(player, vehicle));
                break;
            default:
                locks.Toggle(player, vehicle, buttonType);
                break;
        }
    }

    public void CmdRequestInsideAction(NetworkVehicleInteractionProvider provider, uint vehicleNetId,
        EVehicleInsideRadialMenuButtonType buttonType, ClientConnection sender)
    {
        // The menu acts only on the vehicle they sit in. The id must match too, so a press meant
        // for one that they have left does nothing to the next.
        if (!seating.TryGetRide(sender.Player(), out var vehicle, out var seat) || vehicle.NetId != vehicleNetId)
            return;

        switch (buttonType)
        {
            case EVehicleInsideRadialMenuButtonType.DataSheet:
                ShowPapers(provider, vehicle);
                break;
            case EVehicleInsideRadialMenuButtonType.Lock:
                // Passed on as the outside button, so that presses from inside and outside share
                // one entry in vehicle.Toggled and are weighed against each other.
                locks.Toggle(sender.Player(), vehicle, EVehicleOutsideRadialMenuButtonType.Lock);
                break;
            // A vehicle without sound settings gives null here, which is not greater than 0, so it
            // goes to default like one with no emergency sounds.
            case EVehicleInsideRadialMenuButtonType.Emergency when seat.IsDriver && vehicle.Config.SoundConfig?.Emergency.Length > 0:
                vehicle.State.Server.IsEmergencyLightsActive = !vehicle.State.IsEmergencyLightsActive;
                break;
            case EVehicleInsideRadialMenuButtonType.Drift when seat.IsDriver && vehicle.Config.Type == EVehicleType.Car:
                vehicle.State.Server.IsDriftModeActive = !vehicle.State.IsDriftModeActive;
                // Read after the change above, so the notice names the new mode: from off to on it
                // says enabled.
                sender.Player().Notify((vehicle.State.IsDriftModeActive ? answers.DriftModeEnabled : answers.DriftModeDisabled).CreateData());
                break;
            default: // a passenger, or another kind of vehicle
                sender.Player().Answer(new("_ringNotYet"));
                break;
        }
    }

    public void CmdRequestBanish(NetworkVehicleInteractionProvider provider, uint passengerNetId, ClientConnection sender)
    {
        // Only the driver may do this, and only to somebody who sits in that same vehicle.
        if (seating.DrivenBy(sender.Player()) is not { } vehicle || !vehicle.Seats.ContainsPlayer(passengerNetId))
            return;

        // The seat is taken, yet no player has this net id, so it is a guest who rides along and
        // is put out by way of the driver.
        if (players.FindObject(passengerNetId) is not { } passenger)
            seating.PutOutGuest(sender.Player());
        else if (MayPutOut(sender.Player(), vehicle, passenger))
            seating.PutOut(passenger);
    }

    /// <summary>Whoever leads somebody in handcuffs seats them.</summary>
    public void CmdRequestPoliceAction(NetworkVehicleInteractionProvider provider, uint vehicleNetId,
        EVehiclePoliceRadialMenuButtonType buttonType, ClientConnection sender)
    {
        var officer = sender.Player();
        if (buttonType != EVehiclePoliceRadialMenuButtonType.PutIn || vehicles.Find(vehicleNetId) is not { } vehicle)
            return;

        if (!vehicle.IsInReach(officer))
            officer.Notify(answers.YouAreTooFarAway.CreateData());
        else if (players.FindObject(officer.Get<SyncDataFromServer>().ConvoyData.ConvoyerData.CitizenNetId) is { } prisoner)
            tasks.Detach(PutInAsync(officer, prisoner, vehicle));
        else
            officer.Notify(ENotificationType.Log, "_policeNoRide"); // inhabitants go on foot
    }

    /// <summary>First the officer's hand, then the seat: nobody hangs on both.</summary>
    private async Task PutInAsync(WorldPlayer officer, WorldPlayer prisoner, WorldVehicle vehicle)
    {
        const double HandSeconds = 0.5;
        // Looked up before the officer lets go, so that a full vehicle leaves the prisoner in
        // their hand. The notice tells apart a vehicle where only the driver's seat is left from
        // one that is full.
        if (seating.FindPassengerSeat(vehicle, prisoner) is null)
        {
            officer.Notify((seating.IsFree(vehicle, vehicle.Config.Layout.DriverSeat.Index) ? answers.IsDriverSeat : answers.SeatIsOccupied).CreateData());
            return;
        }

        custody.LetGo(officer);
        await tasks.Delay(HandSeconds);
        // Half a second has passed, so both the handcuffs and the seat are checked anew; the seat
        // found earlier may be taken by now.
        if (custody.IsCuffed(prisoner) && seating.FindPassengerSeat(vehicle, prisoner) is { } seat) // or a colleague has locked them up meanwhile
            seating.TryPutIn(prisoner, vehicle, seat);
    }

    public void CmdRequestPutOutHandcuffed(NetworkVehicleInteractionProvider provider, uint vehicleNetId, uint passengerNetId, ClientConnection sender)
    {
        if (vehicles.Find(vehicleNetId) is { } vehicle && vehicle.IsInReach(sender.Player())
            && FindPassenger(vehicle, passengerNetId) is { } prisoner && prisoner.Get<SyncDataFromServer>().IsHandcuffed && MayPutOut(sender.Player(), vehicle, prisoner))
            seating.PutOut(prisoner);
    }

    /// <summary>A prisoner is no matter for friends: an officer on duty opens the door, or whoever has the key.</summary>
    private bool MayPutOut(WorldPlayer player, WorldVehicle vehicle, WorldPlayer passenger) => !custody.IsCuffed(passenger)
        || player != passenger && player.Answer(PoliceKeeper.CheckDuty(player) is null || vehicle.HasKey(player) ? null : new("_factionOffDuty")) == EResult.Success;

    public void CmdRefuel(NetworkVehicleInteractionProvider provider, string stationId, int amount, EBalanceType balanceType, ClientConnection sender) =>
        Refuel(provider, pumps.FillAsync(sender.Player(), stationId, EVehicleFuelType.Gas, amount, balanceType));

    /// <summary>
    /// Works like CmdRefuel, but with null for the balance, as no player's money is named to pay.
    /// </summary>
    public void CmdRefuelGovernment(NetworkVehicleInteractionProvider provider, string stationId, int amount, ClientConnection sender) =>
        Refuel(provider, pumps.FillAsync(sender.Player(), stationId, EVehicleFuelType.Gas, amount, paidBy: null));

    /// <summary>
    /// The message carries no amount, so the largest int is asked for, where the other two pass on
    /// the client's number.
    /// </summary>
    public void CmdRefuelElectric(NetworkVehicleInteractionProvider provider, string stationId, ClientConnection sender) =>
        Refuel(provider, pumps.FillAsync(sender.Player(), stationId, EVehicleFuelType.Electric, int.MaxValue, EBalanceType.Cash));

    /// <summary>
    /// The filling has already begun when it arrives here; this only waits for its result and
    /// reports it. If it throws, no response is sent.
    /// </summary>
    private void Refuel(NetworkVehicleInteractionProvider provider, Task<bool> filling)
    {
        tasks.Detach(AnswerAsync());

        async Task AnswerAsync() => provider.Server.TargetResponseRefuel(await filling);
    }

    /// <summary>
    /// Takes the choice of seat as a function, because it can be made only once the vehicle is
    /// found; choose never gets null.
    /// </summary>
    private void Seat(NetworkVehicleInteractionProvider provider, WorldPlayer player, uint vehicleNetId, Func<WorldVehicle, SeatLayout?> choose)
    {
        var vehicle = vehicles.Find(vehicleNetId);
        var seat = vehicle is null ? null : choose(vehicle);
        // For somebody without the right to drive it, a vehicle on offer leads to the offer
        // instead of a seat. If it is rented, only the driver's seat does so, and a passenger seat
        // goes on to TryKeep; if not, any seat does.
        if (vehicle is { Offer: { } offer } && !vehicle.MayBeDrivenBy(player) && (seat is { IsDriver: true } || !vehicle.IsRented)) // friends ride along, or read that it's full
        {
            provider.Server.TargetResponseGetIn(false, vehicleNetId, 0);
            offer(player);
            return;
        }

        // Null means that the seat is theirs, a text is the reason shown to them, and an empty one
        // refuses without a notice, as for a vehicle that is gone.
        var refusal = vehicle is null ? "" : seating.TryKeep(player, vehicle, seat);
        provider.Server.TargetResponseGetIn(refusal is null, vehicleNetId, seat?.Index ?? 0);
        if (!string.IsNullOrEmpty(refusal))
            player.Notify(ENotificationType.Warning, refusal);
        if (refusal == Seating.Locked && vehicle!.IsInReach(player))
            TellDriver(vehicle, player);
    }

    /// <summary>Who bought the car may not know that it is locked, and waits for the friend who stands at its door.</summary>
    private void TellDriver(WorldVehicle vehicle, WorldPlayer friend)
    {
        // Nobody is told if the driver is unknown, not among the players or the same person, or if
        // this friend has knocked a short while ago.
        if (vehicle.DriverId is not { } atWheel || players.FindObject(atWheel) is not { } driver || driver == friend || courtesy.SecondsLeft(friend, driver, "door") > 0)
            return;

        // The pause belongs to this friend and this driver, so another friend at the same door is
        // still announced.
        courtesy.BeginPause(friend, driver, "door");
        driver.Notify(ENotificationType.Log, "_vehicleKnock", NicknameUtils.ToMention(friend.OrderedId));
    }

    /// <summary>
    /// Their own vehicle, if it is at hand, for whoever would drive one that somebody else does, or that is locked; beside another one for hire
    /// the one that they have rented. Null where they mean what they have named, such as a taxi that has come for them.
    /// </summary>
    private WorldVehicle? FindMeant(WorldPlayer player, WorldVehicle wanted, bool isTaken)
    {
        if (seating.HasComeFor(wanted, player) || (!isTaken && wanted.MayBeDrivenBy(player)))
            return null;

        var own = FindOwn(player);
        // An unlocked vehicle with a free driver's seat and no offer gives null even with their
        // own beside it, and the request goes on with the one they named. Null also comes back if
        // they have none at hand.
        return isTaken || wanted.State.IsLocked || (wanted.Offer is not null && own?.Offer is not null) ? own : null;
    }

    /// <summary>One that they have a key to and could drive at once, such as the motorcycle at their feet.</summary>
    private WorldVehicle? FindOwn(WorldPlayer player) => vehicles.All.FirstOrDefault(vehicle => !vehicle.Ownership.OwnerData.IsPublic
        && vehicle.IsInReach(player, AtHand) && vehicle.MayBeDrivenBy(player) && seating.Check(player, vehicle, vehicle.Config.Layout.DriverSeat) is null);

    private void SetDoor(ClientConnection sender, bool isOpened)
    {
        // Moves only the door that belongs to the seat they are in; on foot, or in a seat without
        // a door, nothing happens.
        if (seating.TryGetRide(sender.Player(), out var vehicle, out var seat) && seat.DoorIndex is { } door)
            vehicle.SetDoor(door, isOpened);
    }

    private WorldPlayer? FindPassenger(WorldVehicle vehicle, uint netId) =>
        vehicle.Seats.ContainsPlayer(netId) ? players.FindObject(netId) : null;

    private void ShowPapers(NetworkVehicleInteractionProvider provider, WorldVehicle vehicle)
    {
        var owner = vehicle.Ownership.OwnerData;
        // Zero is tested first, so it means the city whatever IsFractional says. Otherwise the
        // same number is a faction or a person, depending on that flag. A name that isn't found is
        // sent as an empty text.
        var name = owner.OwnerId == 0 ? "_vehicleOfCity"
            : owner.IsFractional ? FactionTable.Find((EFraction)owner.OwnerId)?.Config.NameLocalizationKey : subjects.NameOf(owner.OwnerId);
        provider.Server.TargetSendPassport(new(
            vehicle.State.Id, vehicle.Config.Ref.Id, name ?? "", owner.IsFractional || owner.OwnerId == 0,
            owner.Drivers.Count, VehiclePlate.Generate(vehicle.State.Id), vehicle.ShownPaint));
    }
}
