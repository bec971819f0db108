using System.Numerics;
using Korvane.Game.Core.Vehicle.Fuel;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Streaming;
using Quillon.Network;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>A vehicle that stands in the city, with all that its network object carries.</summary>
public sealed class WorldVehicle(NetworkObject networked, CarConfig config)
{
    private float _fuel;

    public NetworkObject Networked => networked;
    public CarConfig Config => config;
    public uint NetId => networked.NetId;
    public Vector3 Position => networked.Object.Transform.Position;

    /// <summary>The character whose it is; 0 for everybody's.</summary>
    public uint OwnerId { get; set; }

    public NetworkVehicle State { get; } = networked.Object.Get<NetworkVehicle>();
    public NetworkSeatsController Seats { get; } = networked.Object.Get<NetworkSeatsController>();
    public NetworkDoorsController Doors { get; } = networked.Object.Get<NetworkDoorsController>();
    public NetworkOwnershipStreamable Streaming { get; } = networked.Object.Get<NetworkOwnershipStreamable>();

    /// <summary>What is left in the tank. Clients see whole units, and see the last one until it is burnt.</summary>
    public float Fuel
    {
        get => _fuel;
        set
        {
            _fuel = Math.Clamp(value, 0, config.Layout.Tank);
            networked.Object.Get<NetworkVehicleFuel>().Server.LabelAmount = (int)MathF.Ceiling(_fuel);
        }
    }

    /// <summary>Null while nobody sits at the wheel, or is about to.</summary>
    public uint? DriverId => FindSitter(config.Layout.DriverSeat.Index)?.PlayerNetId;

    public VehicleSeatData? FindSitter(int seatIndex) =>
        Seats.SeatsSyncData.FindIndex(entry => entry.SeatIndex == seatIndex) is >= 0 and var at ? Seats.SeatsSyncData[at] : null;

    /// <summary>From now on this player's client moves it for everybody.</summary>
    public void LetSimulate(NetworkObject player)
    {
        Streaming.Server.StreamerData = new(player.NetId);
        networked.Server!.SetOwner(networked, player.Owner);
    }

    /// <summary>Everybody lets it rest where it is now.</summary>
    public void LetRest()
    {
        Streaming.Server.ServerPose = new(Position, networked.Object.Transform.Rotation);
        Streaming.Server.StreamerData = default;
        networked.Server?.SetOwner(networked, null);
    }

    public override string ToString() => $"{config.Name} {State.Id}";
}
