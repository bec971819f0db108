using System.Numerics;
using System.Runtime.InteropServices;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Meta.TimeSynchronization;
using Korvane.Plan;
using Quillon;
using Quillon.Audio;
using Quillon.Network;

namespace Korvane.Content.City;

/// <summary>What the scenery needs to know to live by itself: where the player is, what time it is and who is about.</summary>
public sealed class Surroundings(CityPlan plan, NetworkClient client) : Component
{
    private const float RoomDepth = 15; // rooms lie below the street

    private readonly List<Transform> _people = [], _vehicles = [];
    private readonly List<Vector3> _places = new(256); // of the people, for all who ask in one frame
    private readonly List<Vector2> _near = new(256);
    private int _placesFrame = -1;

    public CityPlan Plan => plan;

    /// <summary>Null as long as the server shows none.</summary>
    public NetworkTime? Clock
    {
        get => field is { IsDestroyed: false } ? field : null;
        private set;
    }

    /// <summary>Of the player's ears.</summary>
    public Vector3 Position => Host.Get<AudioSystem>().Listener.Position;

    public Vector2 Place => new(Position.X, Position.Z);
    public bool IsIndoors => Position.Y < plan.Terrain.LandAt(Place) - RoomDepth;

    /// <summary>Some may have left already.</summary>
    public IReadOnlyList<Transform> People => _people;

    /// <summary>Some may be gone already.</summary>
    public IReadOnlyList<Transform> Vehicles => _vehicles;

    /// <summary>Where those are who are within so many metres of a point. It holds until somebody asks again.</summary>
    public ReadOnlySpan<Vector2> PeopleNear(Vector3 around, float metres)
    {
        if (_placesFrame != Host.Time.FrameCount)
            FindPlaces();
        _near.Clear();
        foreach (var position in _places)
        {
            if (Vector3.DistanceSquared(position, around) < metres * metres)
                _near.Add(new(position.X, position.Z));
        }

        return CollectionsMarshal.AsSpan(_near);
    }

    protected override void OnCreated()
    {
        client.Spawned += OnSpawned;
        foreach (var known in client.Objects.Values)
            OnSpawned(known);
    }

    protected override void OnDestroyed() => client.Spawned -= OnSpawned;

    private void FindPlaces()
    {
        _placesFrame = Host.Time.FrameCount;
        _people.RemoveAll(static person => person.Object.IsDestroyed);
        _places.Clear();
        foreach (var person in _people)
            _places.Add(person.Position);
    }

    private void OnSpawned(NetworkObject spawned)
    {
        Clock = spawned.Object.Find<NetworkTime>() ?? Clock;
        if (spawned.Object.Find<SyncDataFromClient>() is not null)
            _people.Add(spawned.Object.Transform);
        if (spawned.Object.Find<NetworkVehicle>() is not null)
        {
            _vehicles.RemoveAll(static vehicle => vehicle.Object.IsDestroyed);
            _vehicles.Add(spawned.Object.Transform);
        }
    }
}
