using System.Numerics;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Streaming;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.Plan;
using Quillon;
using Quillon.Network;
using Quillon.Physics.Vehicles;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Answers what vehicles themselves report: who moves them, whether they sink, which doors fell shut.</summary>
public sealed class VehicleBodyKeeper(WorldPlayers players, WorldVehicles vehicles, Seating seating)
    : IScopeStart, IUpdate, INetworkOwnershipStreamableCommands, INetworkVehicleCommands, INetworkDoorsControllerCommands, INetworkCarDamageCommands
{
    private const float BumpReach = 10; // metres from the middle of one to the side of the other that it touches
    private const float NewsSeconds = 0.5f; // that a fast car is ahead of what is known here
    private const float HornSeconds = 0.5f; // between two times that those around are told of a horn that goes on

    private float _untilHorns;

    public void OnScopeStart() => players.Leaving += player =>
    {
        foreach (var vehicle in vehicles.All)
        {
            if (player.Object is { } body && vehicle.Streaming.StreamerId == body.NetId)
                vehicle.LetRest();
        }
    };

    /// <summary>What no driver moves ends its way and rests, whatever the machine that moves it tells.</summary>
    public void Update(float delta)
    {
        TellOfHorns(delta);
        foreach (var vehicle in vehicles.All)
        {
            // Whoever lives here moves theirs without owning it.
            if (vehicle.Networked.Owner is null || !vehicle.Streaming.HasStreamer || players.FindObject(vehicle.Streaming.StreamerId) is not { } mover)
                continue;

            if (seating.DrivenBy(mover) is { } driven && (driven == vehicle || Touches(driven, vehicle)))
                vehicle.Way.Roll(vehicle.Position, vehicle.Velocity.Length());
            else if (vehicle.Way.LeftAt(vehicle.Position) < 0)
                vehicle.LetRest();
        }
    }

    /// <summary>
    /// Whoever bumps into a vehicle that no player's machine moves does so from then on, also if somebody who lives here is at
    /// the wheel. The id in the message is not to be trusted.
    /// </summary>
    public void CmdRequestAuthorityOnCollision(NetworkOwnershipStreamable streamable, NetworkStreamerData data, ClientConnection sender)
    {
        if (vehicles.Find(streamable.NetworkObject.NetId) is { } vehicle && players.FindObject(vehicle.Streaming.StreamerId) is null
            && sender.Player().Object is { } body && MayMove(sender.Player(), vehicle))
            vehicle.LetSimulate(body);
    }

    /// <summary>Of a car that a player's machine moves only that one knows how hard it was hit.</summary>
    public void CmdTakeBlow(NetworkCarDamage damage, CarBlow blow, ClientConnection sender)
    {
        if (vehicles.Find(damage.NetworkObject.NetId) is { } vehicle && float.IsFinite(blow.Place.LengthSquared() + blow.Impulse.LengthSquared())
            && (players.FindObject(vehicle.Streaming.StreamerId) is { } mover ? mover == sender.Player() : MayTouch(sender.Player(), vehicle)))
            vehicle.Dent(blow);
    }

    public void CmdReleaseAuthority(NetworkOwnershipStreamable streamable, ClientConnection sender)
    {
        if (streamable.AuthorityRequesters.Count == 0)
            vehicles.Find(streamable.NetworkObject.NetId)?.LetRest();
    }

    public void CmdSink(NetworkVehicle vehicle, bool isActive, ClientConnection sender)
    {
        var place = vehicle.Transform.Position;
        if (isActive && place.Y > Waters.LevelAt(new(place.X, place.Z)))
            return;

        vehicle.Server.IsSunken = isActive;
        if (isActive)
            vehicle.Server.IsEngineRunning = false;
    }

    public void CmdHonk(NetworkVehicle vehicle, bool isHonking, ClientConnection sender)
    {
        if (vehicles.Find(vehicle.NetworkObject.NetId) is { } found && (seating.DrivenBy(sender.Player()) == found || !isHonking))
            vehicles.Honk(found, isHonking);
    }

    /// <summary>Doors fall shut by themselves, but nobody opens one from afar or against its lock.</summary>
    public void CmdChangeDoorState(NetworkDoorsController doors, int doorIndex, bool isOpened, ClientConnection sender)
    {
        if (vehicles.Find(doors.NetworkObject.NetId) is { } vehicle && (!isOpened || vehicle.IsInReach(sender.Player()) && !vehicle.State.IsLocked
            || seating.TryGetRide(sender.Player(), out var ride, out _) && ride == vehicle))
            vehicle.SetDoor(doorIndex, isOpened);
    }

    private void TellOfHorns(float delta)
    {
        var isRepeated = (_untilHorns -= delta) <= 0;
        if (isRepeated)
            _untilHorns = HornSeconds;
        foreach (var vehicle in vehicles.All)
            vehicle.TellOfHorn(isRepeated);
    }

    /// <summary>With their own body, or with a vehicle that they move.</summary>
    private bool MayTouch(WorldPlayer player, WorldVehicle touched) => touched.IsInReach(player, BumpReach) || FindRam(player, touched) is not null;

    /// <summary>As far as whatever touches it has the strength for.</summary>
    private bool MayMove(WorldPlayer player, WorldVehicle touched)
    {
        if (FindRam(player, touched) is { } ram)
        {
            if (seating.DrivenBy(player) == ram)
                touched.Way.Roll(touched.Position, ram.Velocity.Length());
            else
                touched.Way.Take(touched.Position, ram.Way.LeftAt(ram.Position));
            return true;
        }

        if (!touched.IsInReach(player, BumpReach))
            return false;

        if (!touched.Streaming.HasStreamer)
            return touched.Way.TryPush(touched.Position);

        touched.Way.Roll(touched.Position, touched.Velocity.Length()); // out of the hands of somebody who lives here
        return true;
    }

    private WorldVehicle? FindRam(WorldPlayer player, WorldVehicle touched)
    {
        foreach (var vehicle in vehicles.All)
        {
            if (vehicle != touched && vehicle.Streaming.StreamerId == player.Object?.NetId && Touches(vehicle, touched))
                return vehicle;
        }

        return null;
    }

    /// <summary>Both are at most so far from where they are known to be.</summary>
    private static bool Touches(WorldVehicle ram, WorldVehicle other) =>
        Vector3.Distance(ram.Position, other.Position) < BumpReach + ram.Velocity.Length() * NewsSeconds;
}
