using Korvane.Game.Core.Data;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.LocalWorld.Vehicles.Ownership;
using Quillon;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Vehicles.Fleets;

/// <summary>One vehicle of a fixed set.</summary>
/// <param name="Id">Its number in the set.</param>
/// <param name="Model">A number of the fleet.</param>
public sealed record FleetPlace(uint Id, uint Model, PointData Point, OwnerData Owner)
{
    /// <summary>The default is up to the model.</summary>
    public Color Paint { get; init; }
}

/// <summary>Keeps a fixed set of vehicles at their places, and puts them back there after use.</summary>
public sealed class CarSpawner(IReadOnlyList<FleetPlace> places, WorldVehicles vehicles, Garages garages, Seating seating, FrameTasks tasks, Clock time)
{
    private const double GetOutSeconds = 5;

    private readonly Dictionary<uint, (WorldVehicle Vehicle, double? LastUsed)> _spawned = [];
    private bool _isRespawningAll;

    public IEnumerable<(uint Id, WorldVehicle Vehicle)> Vehicles => _spawned.Select(static entry => (entry.Key, entry.Value.Vehicle));

    public void SpawnAll()
    {
        foreach (var place in places)
            Spawn(place);
    }

    public void DespawnAll()
    {
        foreach (var id in _spawned.Keys.ToArray())
            Despawn(id);
    }

    /// <summary>Whoever sits in one has some seconds to get out.</summary>
    public void RespawnAll()
    {
        if (!_isRespawningAll)
            tasks.Detach(RespawnAllAsync());
    }

    /// <summary>Those that nobody has touched stand there already, as new.</summary>
    public void RespawnEmpty() => RespawnWhere(static (vehicle, lastUsed) => vehicle.Seats.IsEmpty && (lastUsed is not null || vehicle.Blows.Any()));

    /// <summary>Those that somebody has used and then left for so long, and those that had to make room for an owner's car.</summary>
    /// <param name="isKept">True for one that still waits for its user.</param>
    public void RespawnInteracted(double inactiveSeconds, Func<WorldVehicle, bool>? isKept = null) => RespawnWhere((vehicle, lastUsed) =>
        (vehicle.Networked.Object.IsDestroyed || (vehicle.Seats.IsEmpty && !vehicle.Streaming.HasStreamer && time.RealTime - lastUsed > inactiveSeconds))
        && isKept?.Invoke(vehicle) != true);

    /// <summary>False while somebody sits in it, and for a number that there isn't.</summary>
    public bool TryRespawnTarget(uint id)
    {
        if (!_spawned.TryGetValue(id, out var car) || !car.Vehicle.Seats.IsEmpty)
            return false;

        RespawnTarget(id);
        return true;
    }

    public void RespawnTarget(uint id)
    {
        Despawn(id);
        if (places.FirstOrDefault(place => place.Id == id) is { } found)
            Spawn(found);
    }

    /// <summary>Not to its place, but to where somebody has left it. Null for a number that there isn't.</summary>
    public WorldVehicle? Bring(uint id, PointData left)
    {
        if (places.FirstOrDefault(place => place.Id == id) is not { } found)
            return null;

        Despawn(id);
        Spawn(found with { Point = left });
        return _spawned[id].Vehicle;
    }

    /// <summary>Notes who is in use.</summary>
    public void Watch()
    {
        foreach (var (id, car) in _spawned)
        {
            if (!car.Vehicle.Seats.IsEmpty || car.Vehicle.Streaming.HasStreamer)
                _spawned[id] = car with { LastUsed = time.RealTime }; // allowed while it is walked through
        }
    }

    /// <summary>Beside whoever has parked at its place meanwhile.</summary>
    private void Spawn(FleetPlace place)
    {
        if (_spawned.ContainsKey(place.Id))
            return;

        var (position, rotation) = garages.FindRoom(place.Point, place.Model);
        _spawned[place.Id] = (vehicles.Spawn(place.Model, position, rotation, place.Paint, built => built.GiveTo(place.Owner)), null);
    }

    private void Despawn(uint id)
    {
        if (_spawned.Remove(id, out var car))
            vehicles.Remove(car.Vehicle);
    }

    private void RespawnWhere(Func<WorldVehicle, double?, bool> isWanted)
    {
        var ids = _spawned.Where(entry => isWanted(entry.Value.Vehicle, entry.Value.LastUsed)).Select(static entry => entry.Key).ToArray();
        Array.ForEach(ids, Despawn); // all of them first: one may stand at another's place
        Array.ForEach(ids, RespawnTarget);
    }

    private async Task RespawnAllAsync()
    {
        _isRespawningAll = true;
        try
        {
            var occupied = _spawned.Values.Select(static car => car.Vehicle).Where(static vehicle => !vehicle.Seats.IsEmpty).ToArray();
            foreach (var vehicle in occupied)
                seating.PutAllOut(vehicle);
            for (var end = time.RealTime + GetOutSeconds; time.RealTime < end && occupied.Any(static vehicle => !vehicle.Seats.IsEmpty);)
                await tasks.NextFrame();
            DespawnAll();
            SpawnAll();
        }
        finally
        {
            _isRespawningAll = false;
        }
    }
}
