using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Fuel;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.Game.Core.Vehicle.Streaming;
using Korvane.Game.Infrastructure.Network.NetworkProviders.Fraction;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Physics.Vehicles;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>A vehicle that stands in the city, with all that its network object carries.</summary>
public sealed class WorldVehicle(NetworkObject networked, CarConfig config)
{
    private readonly NetworkVehicleFuel _gauge = networked.Object.Get<NetworkVehicleFuel>();
    private readonly NetworkCarDamage? _damage = networked.Object.Find<NetworkCarDamage>(); // motorcycles take none
    private readonly INetworkVelocitySync _motion = networked.Object.Get<INetworkVelocitySync>();
    private bool _isHeardHonking;

    public NetworkObject Networked => networked;
    public CarConfig Config => config;
    public uint NetId => networked.NetId;
    public Vector3 Position => networked.Object.Transform.Position;
    public Vector3 Velocity => _motion.Velocity;
    public float SpeedKmh => _motion.Velocity.Length() * 3.6f;
    public Color Paint => networked.Object.Get<NetworkVehicleModel>().Color;

    /// <summary>What everybody sees: where nobody has painted it, the works have.</summary>
    public Color ShownPaint => Paint != default ? Paint : Fleet.All.First(car => car.Id == config.Ref.Id).Paint;

    public FreeWay Way { get; } = new();
    public VehicleOwnership Ownership { get; } = new(OwnerData.CreatePublicData());

    /// <summary>What the world remembers it by. The city's own cars come and go, so nothing is kept in their boots.</summary>
    public Holder Holder { get; set; }

    /// <summary>What somebody without a key hears who tries to get in. Null for a vehicle that isn't for hire.</summary>
    public Action<WorldPlayer>? Offer { get; set; }

    /// <summary>Of one for hire: somebody has paid for it.</summary>
    public bool IsRented => Offer is not null && Ownership.OwnerData.Drivers.Any(static renter => renter > 0);

    /// <summary>False where a dealer or a yard answers for whoever drives it.</summary>
    public bool AsksForLicence { get; set; } = true;

    public NetworkVehicle State { get; } = networked.Object.Get<NetworkVehicle>();
    public NetworkSeatsController Seats { get; } = networked.Object.Get<NetworkSeatsController>();
    public NetworkDoorsController Doors { get; } = networked.Object.Get<NetworkDoorsController>();
    public NetworkOwnershipStreamable Streaming { get; } = networked.Object.Get<NetworkOwnershipStreamable>();

    /// <summary>Null while nobody sits at the wheel, or is about to.</summary>
    public uint? DriverId
    {
        get
        {
            for (var i = 0; i < Seats.SeatsSyncData.Count; i++)
            {
                if (Seats.SeatsSyncData[i].SeatIndex == config.Layout.DriverSeat.Index)
                    return Seats.SeatsSyncData[i].PlayerNetId;
            }

            return null;
        }
    }

    /// <summary>What is left in the tank. Clients see whole units, and see the last one until it is burnt.</summary>
    public float Fuel
    {
        get;
        set
        {
            field = Math.Clamp(value, 0, Tank);
            _gauge.Server.LabelAmount = (int)MathF.Ceiling(field);
        }
    }

    public int Tank => config.ControlConfig.GetMaxFuel();

    public bool IsElectric => config.Parameters.FuelType == EVehicleFuelType.Electric;

    /// <summary>Most at full speed, and next to nothing at a stand: who still learns to drive stands a lot.</summary>
    public float BurntPerHour
    {
        get
        {
            const float Idling = 0.2f, TownKmh = 30;
            var fuel = config.ControlConfig.FuelData;
            return float.Lerp(fuel.MinConsumption, fuel.MaxConsumption, Math.Min(SpeedKmh / config.Parameters.MaxSpeed, 1))
                * float.Lerp(Idling, 1, Math.Min(SpeedKmh / TownKmh, 1));
        }
    }

    public void GiveTo(OwnerData owner) => (Ownership.OwnerData, State.Server.FractionId) = (owner, owner.IsFractional ? owner.OwnerId : 0);

    /// <summary>The character who locked it; 0 for those who live here.</summary>
    public uint LockedBy { get; set; }

    /// <summary>When its doors, boot and bonnet were last locked or opened by hand, and by whom.</summary>
    public Dictionary<EVehicleOutsideRadialMenuButtonType, (uint Character, double At)> Toggled { get; } = [];

    /// <summary>They have a key. To one that belongs to everybody, and is locked, only whoever did that has it.</summary>
    public bool MayBeDrivenBy(WorldPlayer player) =>
        State.IsLocked && Ownership.OwnerData.IsPublic ? LockedBy == player.CharacterId : Ownership.IsDriver(UserOf(player));

    /// <summary>Which there is none to a car of the city that stands open.</summary>
    public bool HasKey(WorldPlayer player) => (State.IsLocked || !Ownership.OwnerData.IsPublic) && MayBeDrivenBy(player);

    public bool IsOfFactionOf(WorldPlayer player) => Ownership.IsFractionMember(UserOf(player));

    /// <summary>Farther than any client offers something about it, as its places for players come a moment late.</summary>
    public bool IsInReach(WorldPlayer player, float metres = 6) => MetresTo(player.Position) < metres;

    /// <summary>From its nearest side: the doors of a bus are far from its middle.</summary>
    public float MetresTo(Vector3 place)
    {
        var (seen, middle, half) = (networked.Object.Transform.ToLocalPoint(place), config.LocalBounds.Center, config.LocalBounds.Scale / 2);
        return Vector3.Distance(seen, Vector3.Clamp(seen, middle - half, middle + half));
    }

    /// <summary>Null for an engine that can run.</summary>
    public string? WhySilentKey => State.IsSunken ? "_vehicleSunken" : Fuel > 0 ? null : IsElectric ? "_vehicleNoPower" : "_vehicleNoFuel";

    /// <summary>Everybody hears it until it ends, so whoever leaves the wheel has to end it.</summary>
    public bool IsHonking { get; set; }

    /// <summary>Once a frame, however often somebody presses the key between two.</summary>
    /// <param name="isRepeated">For those who have come into earshot since it began.</param>
    public void TellOfHorn(bool isRepeated)
    {
        if (IsHonking != _isHeardHonking || (IsHonking && isRepeated))
            State.Server.RpcHonk(_isHeardHonking = IsHonking);
    }

    /// <summary>A vehicle without fuel, or under water, stays silent.</summary>
    public void TurnEngine(bool isOn) => State.Server.IsEngineRunning = isOn && WhySilentKey is null;

    public void SetDoor(int index, bool isOpened)
    {
        var place = Doors.DoorsSyncData.FindIndex(door => door.Index == index);
        if (place >= 0 && Doors.DoorsSyncData[place].IsOpened != isOpened)
        {
            Doors.DoorsSyncData[place] = new(index, isOpened);
            Doors.Server.RpcChangeDoorState(index, isOpened);
        }
    }

    public IEnumerable<CarBlow> Blows => _damage?.Blows ?? Enumerable.Empty<CarBlow>();

    /// <summary>Those who come later take the same blows. Of too many the weakest adds its force to the one beside it, or what it has torn off would hang there again.</summary>
    public void Dent(CarBlow blow)
    {
        const int MostBlows = 32;
        const float SamePart = 1; // metres
        if (_damage is not { Blows: var blows })
            return;

        if (blows.Count == MostBlows)
        {
            var weakest = blows.MinBy(static known => known.Impulse.LengthSquared());
            blows.Remove(weakest);
            var beside = blows.MinBy(known => Vector3.DistanceSquared(known.Place, weakest.Place));
            if (Vector3.Distance(beside.Place, weakest.Place) < SamePart)
                blows[blows.IndexOf(beside)] = beside with { Impulse = beside.Impulse * (1 + weakest.Impulse.Length() / beside.Impulse.Length()) };
        }

        blows.Add(blow);
    }

    public void Repair() => _damage?.Blows.Clear();

    /// <summary>From now on this client moves it for everybody, under the name of its player.</summary>
    public void LetSimulate(NetworkObject player)
    {
        Streaming.Server.StreamerData = new(player.NetId);
        networked.Server!.SetOwner(networked, player.Owner);
    }

    /// <summary>Everybody lets it rest where it is now.</summary>
    public void LetRest()
    {
        Streaming.RestAt(Position, networked.Object.Transform.Rotation);
        Streaming.Server.StreamerData = default;
        networked.Server?.SetOwner(networked, null);
    }

    /// <summary>Back onto its wheels, where it lies.</summary>
    public void PutUpright()
    {
        var (pose, middle) = (networked.Object.Transform, config.LocalBounds.Center with { X = 0, Z = 0 });
        var ahead = Vector3.Transform(Vector3.UnitZ, pose.Rotation) with { Y = 0 };
        LetRest();
        networked.Object.Get<NetworkTransform>().ServerTeleport(pose.Position + Vector3.Transform(middle, pose.Rotation) - middle, Rotations.Look(ahead));
    }

    public override string ToString() => $"{Fleet.All.FirstOrDefault(car => car.Id == config.Ref.Id)?.Model.Name} {State.Id}";

    private static VehicleUser UserOf(WorldPlayer player)
    {
        var faction = player.Get<NetworkFractionProvider>().Fraction;
        return new(player.CharacterId, faction.HasFraction ? faction.Id : 0, faction.Rank);
    }
}
