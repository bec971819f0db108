using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Streaming;
using Korvane.LocalWorld.Players;
using Quillon.Network;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Answers what vehicles themselves report: who moves them, whether they sink, which doors fell shut.</summary>
public sealed class VehicleBodyKeeper(WorldPlayers players, WorldVehicles vehicles)
    : IScopeStart, INetworkOwnershipStreamableCommands, INetworkVehicleCommands, INetworkDoorsControllerCommands
{
    private const float BumpReach = 100; // metres

    public void OnScopeStart() => players.Leaving += player =>
    {
        foreach (var vehicle in vehicles.All)
        {
            if (player.Object is { } body && vehicle.Streaming.StreamerId == body.NetId)
                vehicle.LetRest();
        }
    };

    /// <summary>Whoever bumps into a resting vehicle moves it from then on. The id in the message is not to be trusted.</summary>
    public void CmdRequestAuthorityOnCollision(NetworkOwnershipStreamable streamable, NetworkStreamerData data, ClientConnection sender)
    {
        if (vehicles.Find(streamable.NetworkObject.NetId) is { Streaming.HasStreamer: false } vehicle
            && sender.Player().Object is { } body && vehicle.IsInReach(sender.Player(), BumpReach))
            vehicle.LetSimulate(body);
    }

    public void CmdReleaseAuthority(NetworkOwnershipStreamable streamable, ClientConnection sender)
    {
        if (streamable.AuthorityRequesters.Count == 0)
            vehicles.Find(streamable.NetworkObject.NetId)?.LetRest();
    }

    public void CmdSink(NetworkVehicle vehicle, bool isActive, ClientConnection sender)
    {
        vehicle.Server.IsSunken = isActive;
        if (isActive)
            vehicle.Server.IsEngineRunning = false;
    }

    public void CmdHonk(NetworkVehicle vehicle, bool isHonking, ClientConnection sender)
    {
        if (vehicles.Find(vehicle.NetworkObject.NetId) is { } found)
            vehicles.Honk(found, isHonking);
    }

    public void CmdChangeDoorState(NetworkDoorsController doors, int doorIndex, bool isOpened, ClientConnection sender) =>
        vehicles.Find(doors.NetworkObject.NetId)?.SetDoor(doorIndex, isOpened);
}
