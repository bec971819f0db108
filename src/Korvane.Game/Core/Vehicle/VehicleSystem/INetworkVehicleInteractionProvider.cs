using Korvane.Game.Core.Player;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Vehicle.GasStation;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;

namespace Korvane.Game.Core.Vehicle.VehicleSystem;

/// <summary>
/// Getting in and out, engine, locks and papers. An answer goes to everybody who listens; they know theirs by the vehicle.
/// </summary>
public interface INetworkVehicleInteractionProvider : INetworkProvider, INetworkVehicleRadialMenuProvider, INetworkGasStationProvider
{
    /// <summary>Success, vehicle and seat.</summary>
    event Action<bool, uint, int>? GetInResponseReceived;

    event Action<bool, uint>? GetOutResponseReceived;

    /// <summary>The server puts the player into a seat, wherever the player is.</summary>
    event Action<uint, int>? ForcedGotInReceived;

    event Action? ForcedGotOutReceived;
    event Action<VehiclePassportNetData>? PassportReceived;

    /// <summary>The server picks the passenger's seat.</summary>
    void RequestGetInNearest(uint vehicleNetId);

    void RequestGetInTarget(uint vehicleNetId, int seatIndex);
    void RequestGetOut(uint vehicleNetId);

    /// <summary>How far the player has come on the way in or out.</summary>
    void SendInteraction(EVehicleSeatState state);

    // Of the vehicle and the door that the player is at.
    void SendTurnEngine();
    void SendOpenDoor();
    void SendCloseDoor();

    void SendToggleLock(uint vehicleNetId);
    void RequestBanish(IPlayer passenger);
}

public interface INetworkVehicleRadialMenuProvider
{
    /// <summary>Whether the player may drive a vehicle.</summary>
    event Action<bool, uint>? IsDriverResponseReceived;

    void RequestIsDriver(uint vehicleNetId);
    void RequestOutsideAction(uint vehicleNetId, EVehicleOutsideRadialMenuButtonType buttonType);
    void RequestInsideAction(uint vehicleNetId, EVehicleInsideRadialMenuButtonType buttonType);
    void RequestPoliceAction(uint vehicleNetId, EVehiclePoliceRadialMenuButtonType buttonType);
    void RequestPutOutHandcuffed(uint vehicleNetId, uint passengerNetId);
}
