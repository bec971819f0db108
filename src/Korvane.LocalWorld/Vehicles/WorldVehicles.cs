/*
 * Holds the vehicles that stand in the city, keyed by network id, and is where they are made and
 * taken away. Spawn picks the kind of network object, fills in its state before clients see it and
 * only then adds it to the dictionary. Remove goes the other way: out of the dictionary, then the
 * Removing event, then the object is destroyed. Honk only notes the horn and raises an event, as
 * sending it to clients is left to WorldVehicle.TellOfHorn.
 */
using System.Numerics;
using Korvane.Content.Vehicles.Fitting;
using Korvane.Game.Core.Vehicle.ControlConfig;
using Korvane.Game.Core.Vehicle.Model;
using Korvane.Game.Infrastructure.Network;
using Quillon;
using Quillon.Network;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>Every vehicle of the city, parked or driven.</summary>
public sealed class WorldVehicles(NetworkServer server)
{
    private readonly Dictionary<uint, WorldVehicle> _vehicles = [];
    /// <summary>
    /// Raised before use, so the first vehicle gets 1,000,001.
    /// </summary>
    private uint _lastId = 1_000_000; // lower ones belong to owned vehicles

    /// <summary>
    /// A live view and not a copy: spawning a vehicle while looping over it makes the loop throw.
    /// </summary>
    public Dictionary<uint, WorldVehicle>.ValueCollection All => _vehicles.Values;

    /// <summary>The vehicle still stands: whoever sits inside gets out first.</summary>
    public event Action<WorldVehicle>? Removing;

    /// <summary>A player has begun to sound the horn.</summary>
    public event Action<WorldVehicle>? Honked;

    public static bool Knows(uint modelId) => GameVehicles.Configs.ModelConfigs.Any(model => model.Ref.Id == modelId);

    /// <summary>
    /// Throws for an unknown model, so ask Knows first when the id comes from outside.
    /// </summary>
    public static CarConfig ConfigOf(uint modelId) => GameVehicles.Configs.ModelConfigs.First(model => model.Ref.Id == modelId);

    /// <summary>
    /// Measured on the ground, with the Y of the place standing for the world's Z, so height
    /// doesn't count. Squares are compared to spare the root: for 5 metres the limit is 25, and a
    /// vehicle at exactly 5 isn't near.
    /// </summary>
    public bool IsNear(Vector2 place, float metres)
    {
        foreach (var vehicle in _vehicles.Values)
        {
            if (Vector2.DistanceSquared(new(vehicle.Position.X, vehicle.Position.Z), place) < metres * metres)
                return true;
        }

        return false;
    }

    public WorldVehicle? Find(uint netId) => _vehicles.GetValueOrDefault(netId);

    /// <param name="color">By default as the model is painted.</param>
    /// <param name="prepare">Called before anybody sees it.</param>
    public WorldVehicle Spawn(uint modelId, Vector3 position, Quaternion rotation, Color color = default, Action<WorldVehicle>? prepare = null)
    {
        var config = ConfigOf(modelId);
        WorldVehicle vehicle = null!; // built before the first client sees it
        server.Spawn((uint)KindOf(config), built =>
        {
            // The pose comes first, because FillIn lets the vehicle rest at wherever its transform
            // is by then.
            built.Object.Transform.SetPose(position, rotation);
            vehicle = new WorldVehicle(built, config);
            FillIn(vehicle, color);
            vehicle.Streaming.RestAt(position, rotation);
            // The id, fuel and doors are set by now, so prepare may change them, but Find and All
            // don't know the vehicle yet.
            prepare?.Invoke(vehicle);
        });
        _vehicles.Add(vehicle.NetId, vehicle);
        return vehicle;
    }

    /// <summary>For <see cref="Spawn"/>: somebody in the city has had it for years. Any other comes as the works build it.</summary>
    public static void MakeUsed(WorldVehicle vehicle)
    {
        // The parts are chosen with the vehicle's id, so this needs FillIn to have run, as it has
        // when called from prepare. A model that isn't built of parts is left alone.
        if (vehicle.Networked.Object.Find<NetworkPartialCarModel>() is { } tuned && vehicle.Config.ModelConfig is PartialModelConfig parts)
            tuned.Server.PartsData = TunedCars.PartsOf(parts, vehicle.State.Id);
    }

    public void Honk(WorldVehicle vehicle, bool isHonking)
    {
        vehicle.IsHonking = isHonking;
        if (isHonking)
            Honked?.Invoke(vehicle);
    }

    public void Remove(WorldVehicle vehicle)
    {
        // A second call for the same vehicle ends here, so Removing is raised once, even if a
        // handler calls Remove again.
        if (!_vehicles.Remove(vehicle.NetId))
            return;

        Removing?.Invoke(vehicle);
        vehicle.Networked.Object.Destroy();
    }

    /// <summary>
    /// The order of the cases matters: the motorcycle on joints must come before the plain one,
    /// which would take it too. A motorcycle never becomes a PartialCar, whatever its model config.
    /// </summary>
    private static ENetworkObject KindOf(CarConfig config) => (config.Type, config.ModelConfig) switch
    {
        (EVehicleType.Moto, _) when config.ControlConfig is MotoControlConfig { IsOnJoints: true } => ENetworkObject.JointMotorcycle,
        (EVehicleType.Moto, _) => ENetworkObject.Motorcycle,
        (_, PartialModelConfig) => ENetworkObject.PartialCar,
        _ => ENetworkObject.Car,
    };

    private void FillIn(WorldVehicle vehicle, Color color)
    {
        vehicle.State.Server.Id = ++_lastId;
        vehicle.State.Server.IsHoodLocked = vehicle.State.Server.IsInventoryLocked = true; // else both stand open
        vehicle.Fuel = vehicle.Tank;
        foreach (var door in vehicle.Config.Layout.DoorIndexes)
            vehicle.Doors.DoorsSyncData.Add(new(door, IsOpened: false));
        vehicle.LetRest();

        var model = vehicle.Networked.Object.Get<NetworkVehicleModel>();
        (model.Server.ModelId, model.Server.Color) = (vehicle.Config.Ref.Id, color);
        // Control data goes out only where network model and config are of the same sort; any
        // other pair gets none.
        if (model is NetworkCarModel car && vehicle.Config.ControlConfig is ControlConfig drive)
            car.Server.CarControlData = drive.Data;
        else if (model is NetworkImpartialMotoModel moto && vehicle.Config.ControlConfig is MotoControlConfig ride)
            moto.Server.ControlData = ride.Data;
    }
}
