/*
 * Carries the local player's vehicle requests to the server and turns the server's answers into
 * events. A public method passes its arguments to a command, and the answer comes back later
 * through a target call that raises the matching event. The class keeps no record of what was
 * asked, so listeners have to match an answer to their own request. The class is partial because
 * its commands are.
 */
using Korvane.Game.Core.Money;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Vehicle.Network;
using Quillon.Network;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

public sealed partial class NetworkVehicleInteractionProvider : NetworkComponent, INetworkVehicleInteractionProvider
{
    public event Action<bool, uint, int>? GetInResponseReceived;
    public event Action<bool, uint>? GetOutResponseReceived;
    public event Action<uint, int>? ForcedGotInReceived;
    public event Action? ForcedGotOutReceived;
    public event Action<VehiclePassportNetData>? PassportReceived;
    public event Action<bool, uint>? IsDriverResponseReceived;
    /// <summary>
    /// One event answers the three refuelling requests, and it doesn't say which of them was meant.
    /// </summary>
    public event Action<bool>? RefuelResponded;

    /// <summary>
    /// No seat goes out with this request, so the seat index in GetInResponseReceived is how the
    /// caller learns which one it was.
    /// </summary>
    public void RequestGetInNearest(uint vehicleNetId) => CmdRequestGetInNearest(vehicleNetId);
    public void RequestGetInTarget(uint vehicleNetId, int seatIndex) => CmdRequestGetInTarget(vehicleNetId, seatIndex);
    public void RequestGetOut(uint vehicleNetId) => CmdRequestGetOut(vehicleNetId);
    /// <summary>
    /// The state travels without a vehicle, so it has meaning only next to what the server already
    /// knows of this player.
    /// </summary>
    public void SendInteraction(EVehicleSeatState state) => CmdInteraction(state);
    public void SendTurnEngine() => CmdTurnEngine();
    public void SendOpenDoor() => CmdOpenDoor();
    public void SendCloseDoor() => CmdCloseDoor();
    /// <summary>
    /// Names the vehicle but not the wanted state, so the outcome depends on how the server finds
    /// the lock.
    /// </summary>
    public void SendToggleLock(uint vehicleNetId) => CmdToggleLock(vehicleNetId);
    /// <summary>
    /// The network id is sent in place of the player object. The passenger must not be null, since
    /// the id is read before anything goes out.
    /// </summary>
    public void RequestBanish(IPlayer passenger) => CmdRequestBanish(passenger.NetworkIdentity.NetId);
    public void RequestIsDriver(uint vehicleNetId) => CmdRequestIsDriver(vehicleNetId);
    /// <summary>
    /// The button itself is the argument here and in the two menu requests below, so a new button
    /// needs no new command, but the server has to know it too.
    /// </summary>
    public void RequestOutsideAction(uint vehicleNetId, EVehicleOutsideRadialMenuButtonType buttonType) => CmdRequestOutsideAction(vehicleNetId, buttonType);
    public void RequestInsideAction(uint vehicleNetId, EVehicleInsideRadialMenuButtonType buttonType) => CmdRequestInsideAction(vehicleNetId, buttonType);
    public void RequestPoliceAction(uint vehicleNetId, EVehiclePoliceRadialMenuButtonType buttonType) => CmdRequestPoliceAction(vehicleNetId, buttonType);
    public void RequestPutOutHandcuffed(uint vehicleNetId, uint passengerNetId) => CmdRequestPutOutHandcuffed(vehicleNetId, passengerNetId);
    /// <summary>
    /// The three ways to refuel differ in what they send: the paid one an amount and a balance, the
    /// government one an amount without a balance, the electric one just the station.
    /// </summary>
    public void RequestRefuel(string stationId, int amount, EBalanceType balanceType) => CmdRefuel(stationId, amount, balanceType);
    public void RequestRefuelGovernment(string stationId, int amount) => CmdRefuelGovernment(stationId, amount);
    public void RequestRefuelElectric(string stationId) => CmdRefuelElectric(stationId);

    /// <summary>
    /// The parameters of a command are what goes over the wire, so their types and order have to
    /// agree with the server.
    /// </summary>
    [Command] private partial void CmdRequestGetInNearest(uint vehicleNetId);
    [Command] private partial void CmdRequestGetInTarget(uint vehicleNetId, int seatIndex);
    [Command] private partial void CmdRequestGetOut(uint vehicleNetId);
    [Command] private partial void CmdInteraction(EVehicleSeatState state);
    [Command] private partial void CmdTurnEngine();
    [Command] private partial void CmdOpenDoor();
    [Command] private partial void CmdCloseDoor();
    [Command] private partial void CmdToggleLock(uint vehicleNetId);
    [Command] private partial void CmdRequestBanish(uint passengerNetId);
    [Command] private partial void CmdRequestIsDriver(uint vehicleNetId);
    [Command] private partial void CmdRequestOutsideAction(uint vehicleNetId, EVehicleOutsideRadialMenuButtonType buttonType);
    [Command] private partial void CmdRequestInsideAction(uint vehicleNetId, EVehicleInsideRadialMenuButtonType buttonType);
    [Command] private partial void CmdRequestPoliceAction(uint vehicleNetId, EVehiclePoliceRadialMenuButtonType buttonType);
    [Command] private partial void CmdRequestPutOutHandcuffed(uint vehicleNetId, uint passengerNetId);
    [Command] private partial void CmdRefuel(string stationId, int amount, EBalanceType balanceType);
    [Command] private partial void CmdRefuelGovernment(string stationId, int amount);
    [Command] private partial void CmdRefuelElectric(string stationId);

    /// <summary>
    /// An answer that comes while nobody listens is dropped, not kept for later, so subscribe
    /// before asking. The same holds for the other events below.
    /// </summary>
    [TargetRpc]
    private void TargetResponseGetIn(bool isSuccess, uint vehicleNetId, int seatIndex) =>
        GetInResponseReceived?.Invoke(isSuccess, vehicleNetId, seatIndex);

    [TargetRpc]
    private void TargetResponseGetOut(bool success, uint vehicleNetId) => GetOutResponseReceived?.Invoke(success, vehicleNetId);

    /// <summary>
    /// This is an order and not an answer, so it has no success flag and can come without any
    /// request.
    /// </summary>
    [TargetRpc]
    private void TargetForcedGotIn(uint vehicleNetId, int seatIndex) => ForcedGotInReceived?.Invoke(vehicleNetId, seatIndex);

    /// <summary>
    /// No vehicle is named, so the listener has to know from its own state which one the player is
    /// leaving.
    /// </summary>
    [TargetRpc] private void TargetForcedGotOut() => ForcedGotOutReceived?.Invoke();
    [TargetRpc] private void TargetSendPassport(VehiclePassportNetData data) => PassportReceived?.Invoke(data);

    /// <summary>
    /// The vehicle comes back with the verdict, so a late answer about one vehicle isn't taken for
    /// the next one.
    /// </summary>
    [TargetRpc]
    private void TargetResponseIsDriver(bool isDriver, uint vehicleNetId) =>
        IsDriverResponseReceived?.Invoke(isDriver, vehicleNetId);

    [TargetRpc] private void TargetResponseRefuel(bool isSuccess) => RefuelResponded?.Invoke(isSuccess);
}
