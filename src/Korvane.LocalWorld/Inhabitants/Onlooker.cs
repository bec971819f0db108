using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.Plan;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>A player as those on the street know them.</summary>
internal sealed class Onlooker(WorldPlayer player)
{
    private const float Jump = 60, RoomDepth = 15; // metres in a frame; rooms lie below the street
    private const float CameraBehind = 2.6f, ForesightSeconds = 3, FarthestFocus = 60;
    private const float AlwaysSeen = 15, SeenBehind = 45, HalfHouse = 3.5f, HouseReach = 100;

    private readonly SyncDataFromClient _shown = player.Get<SyncDataFromClient>();
    private readonly SyncDataFromServer _state = player.Get<SyncDataFromServer>();
    private readonly List<Vector2> _houses = [];
    private Vector2? _surveyed; // where the houses were listed
    private District? _district;

    public WorldPlayer Player => player;
    public Vector2 Place { get; private set; } = new(1e6f); // nowhere yet
    public Vector2 Forward { get; private set; }
    public Vector2 Velocity { get; private set; }

    /// <summary>Where the player will soon be.</summary>
    public Vector2 Focus { get; private set; }

    /// <summary>For one frame: somebody comes into the city or is moved to another street, and does so behind a curtain.</summary>
    public bool HasArrived { get; private set; }

    public bool IsOnFoot { get; private set; }
    public bool KnowsNeighbours { get; set; }

    /// <summary>Where somebody has to be at work around the player, and the place around which that was looked up.</summary>
    public List<Haunt> Posts { get; } = [];

    public Vector2? PostsAround { get; set; }

    /// <summary>As many as the traffic wants to have around.</summary>
    public int WantedCars { get; set; }

    /// <summary>On or beside one that leads through the city: there the cars belong, and few in its side streets.</summary>
    public bool IsByRoad { get; set; }

    /// <summary>Where the camera most likely is. Who walks through it fills the whole picture.</summary>
    public Vector2 Eye => Place - Forward * CameraBehind;

    /// <summary>People on 100 × 100 m here and now.</summary>
    public float Density { get; private set; }

    /// <summary>What the player does by name; empty for all else.</summary>
    public string Doing => _shown.AnimationState == EAnimationState.ScriptedAnimation ? _shown.ScriptedAnimationId : _shown.AdditiveAnimationId;

    /// <summary>Beside somebody else, at their pace.</summary>
    public bool IsLed => _state.IsConvoyed;

    public bool IsLying => _shown.AnimationState == EAnimationState.Ragdoll;

    /// <summary>People who stand around the player and worry.</summary>
    public int Helpers { get; set; }

    public bool IsSpeaking => _shown.IsMicrophoneEnabled;

    public void Update(float delta, CityPlan plan, CityClock clock)
    {
        var (before, forward) = (Place, player.Object!.Object.Transform.Forward);
        (Place, Forward) = (player.Place, new(forward.X, forward.Z));
        HasArrived = Vector2.Distance(before, Place) > Jump;
        Velocity = HasArrived || delta <= 0 ? default : Vector2.Lerp(Velocity, (Place - before) / delta, Math.Min(delta * 2, 1));
        Focus = Place + Velocity * Math.Min(ForesightSeconds, FarthestFocus / Math.Max(Velocity.Length(), 1));
        IsOnFoot = _state.VehicleNetId == 0 && player.Position.Y > plan.Terrain.LandAt(Place) - RoomDepth;
        if (_surveyed is not { } surveyed || Vector2.Distance(surveyed, Place) > HouseReach / 4)
            Survey(plan);
        Density = _district is null ? 0 : StreetDensity.PeopleIn(_district, clock.DayPart);
    }

    /// <summary>Where the camera points is not known here, so only houses hide what is near.</summary>
    public bool Sees(Vector2 place)
    {
        var way = place - Place;
        var distance = way.Length();
        if (distance < AlwaysSeen)
            return true;

        return (distance < SeenBehind || Vector2.Dot(way, Velocity.LengthSquared() > 4 ? Velocity : Forward) > 0) && !HasHouseBefore(place);
    }

    public bool HasHouseBefore(Vector2 place)
    {
        var sight = new Footprint(Place, place, HalfHouse);
        foreach (var house in _houses)
        {
            if (sight.IsWithin(0, house))
                return true;
        }

        return false;
    }

    private void Survey(CityPlan plan)
    {
        (_surveyed, _district) = (Place, Districts.At(Place) ?? _district);
        _houses.Clear();
        for (var i = 0; i < 9; i++)
        {
            var blocks = plan.BlocksIn(CityPlan.CellAt(Place + new Vector2(i % 3 - 1, i / 3 - 1) * CityPlan.CellSize));
            for (var block = 0; block < blocks.Count; block++)
                AddNear(plan.Houses[blocks[block]]);
        }
    }

    private void AddNear(IReadOnlyList<Building> houses)
    {
        for (var i = 0; i < houses.Count; i++)
        {
            if (Vector2.Distance(houses[i].Centre, Place) < HouseReach)
                _houses.Add(houses[i].Centre);
        }
    }
}
