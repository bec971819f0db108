using System.Numerics;
using Korvane.Game.Core.Vehicle.Network.CarPhysics;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon;

namespace Korvane.LocalWorld.Traffic;

/// <summary>A vehicle that nobody of the traffic drives: it is parked, or a player has it.</summary>
internal readonly record struct OtherVehicle(Footprint Shape, Vector2 Velocity);

/// <summary>The bumper that a player presses against whatever stands there, and the direction.</summary>
internal readonly record struct Push(Footprint Bumper, Vector2 Way);

/// <summary>
/// Who has which part of the road. A driver claims the way ahead before driving there, and people cross only where nothing
/// is claimed, so none of them can ever touch. Players claim nothing: they are looked out for.
/// </summary>
public sealed class Roadway(WorldVehicles vehicles, Onlookers onlookers, CitySurvey city) : IUpdate
{
    /// <summary>Between the ways of two cars, and between a way and people who cross it.</summary>
    internal const float Apart = 2.1f;
    private const float PastParked = 1.95f; // a car may stand in its bay a little askew

    private const float HalfCar = 2.3f;
    private const float ReactSeconds = 4;
    private const int VehiclesInTurns = 500; // with more, each second frame must do
    private static readonly (Vector2, float) NotAsked = (default, -1);

    private readonly HashSet<WorldVehicle> _driven = [];
    private readonly PlaceIndex<LaneDriver> _drivers = new(edge: 64);
    private readonly PlaceIndex<OtherVehicle> _others = new(edge: 32);
    private readonly List<LaneDriver> _waiting = [];
    private readonly List<Lane> _lanes = [];
    private readonly List<Footprint> _near = [];
    private readonly List<(LaneDriver Waiting, LaneDriver For)> _held = [];

    // What people who cross a street still have before them; the ways of those who wait at the kerb, who go before every car that
    // can still stop and isn't more urgent; and where those are who cross none: they keep off the road, but cars park on pavements.
    private readonly PlaceIndex<Footprint> _crossings = new(edge: 32);
    private readonly PlaceIndex<(Footprint Way, float Urgency)> _wantedCrossings = new(edge: 32);
    private readonly PlaceIndex<Vector2> _bystanders = new(edge: 32);
    private readonly List<LaneDriver> _claimants = []; // near the place that somebody last asked about
    private (Vector2 Place, float Metres) _asked = NotAsked;
    private float _longestClaim, _longestCrossing, _longestOther; // of that, the half
    private bool _isTurn;

    internal List<LaneDriver> Drivers { get; } = [];

    /// <summary>Vehicles in the hands of players, as long as they roll.</summary>
    internal List<OtherVehicle> Moving { get; } = [];

    /// <summary>Those that stand or crawl with somebody at the wheel: perhaps people are in the way.</summary>
    internal List<Footprint> Crawling { get; } = [];

    /// <summary>Those of them whose drivers want to get on all the same.</summary>
    internal List<Push> Pushing { get; } = [];

    public void Update(float delta)
    {
        if (vehicles.All.Count > VehiclesInTurns && (_isTurn = !_isTurn))
            return;

        _others.Clear();
        Moving.Clear();
        Crawling.Clear();
        Pushing.Clear();
        (_longestClaim, _longestOther) = (0, HalfCar);
        foreach (var driver in Drivers)
            _longestClaim = Math.Max(_longestClaim, driver.Reach);
        if (onlookers.All.Count == 0)
            return;

        foreach (var vehicle in vehicles.All)
        {
            if (_driven.Contains(vehicle))
                continue;

            var (position, forward, velocity, size) = (vehicle.Position, vehicle.Networked.Object.Transform.Forward, vehicle.Velocity, vehicle.Config.LocalBounds.Scale / 2);
            var (place, ahead) = (new Vector2(position.X, position.Z), new Vector2(forward.X, forward.Z));
            var shape = Footprint.Along(place + ahead * vehicle.Config.LocalBounds.Center.Z, ahead, size.Z, size.X);
            _longestOther = Math.Max(_longestOther, size.Z);
            var other = new OtherVehicle(shape, vehicle.Streaming.HasStreamer ? new(velocity.X, velocity.Z) : default);
            _others.Add(other, place);
            if (other.Velocity.LengthSquared() > 1)
                Moving.Add(other);
            if (other.Velocity.Length() >= Manners.HurtingSpeed || vehicle.DriverId is null)
                continue;

            Crawling.Add(shape);
            if (vehicle.Networked.Object.Find<CarInputSync>() is not { GasInput: > 0.5f, Direction: var direction })
                continue;

            const float Thickness = 0.2f;
            var (way, across) = (ahead * direction, new Vector2(ahead.Y, -ahead.X) * (size.X - Thickness));
            var bumper = (direction > 0 ? shape.To : shape.From) + way * (shape.Radius - Thickness);
            Pushing.Add(new(new(bumper - across, bumper + across, Thickness), way));
        }
    }

    /// <summary>Vehicles of which a part is within so many metres, and some a little farther.</summary>
    internal PlaceIndex<OtherVehicle>.Surroundings OthersNear(Vector2 place, float metres) => _others.Around(place, metres + _longestOther);

    internal Footprint? VehicleWithin(float metres, Vector2 place)
    {
        foreach (var other in OthersNear(place, metres))
        {
            if (other.Shape.IsWithin(metres, place))
                return other.Shape;
        }

        foreach (var driver in DriversAt(place, metres))
        {
            if (driver.Shape.IsWithin(metres, place))
                return driver.Shape;
        }

        return null;
    }

    /// <summary>What somebody on foot walks round: cars that stand there or at the nearest kerb, and players. Holds until somebody asks again.</summary>
    internal List<Footprint> BarriersNear(Vector2 place)
    {
        const float Metres = 1;
        _near.Clear();
        foreach (var other in OthersNear(place, Metres))
            _near.Add(other.Shape);
        foreach (var driver in DriversAt(place, Metres))
        {
            if (driver.IsAtKerb)
                _near.Add(driver.Shape);
        }

        foreach (var player in onlookers.Near(place, 2 * Metres))
        {
            if (player is { IsOnFoot: true, IsLed: false })
                _near.Add(new(player.Place, Steering.Shoulders));
        }

        CollectScenery(place, _near);
        return _near;
    }

    /// <summary>Drivers who are there, whatever way they have claimed.</summary>
    internal PlaceIndex<LaneDriver>.Surroundings DriversAt(Vector2 place, float metres) => _drivers.Around(place, metres + HalfCar);

    /// <summary>After a driver has moved or claimed more.</summary>
    internal void Follow(LaneDriver driver)
    {
        _asked = NotAsked;
        driver.Cell = _drivers.Move(driver, driver.Cell, driver.Place);
        _longestClaim = Math.Max(_longestClaim, driver.Reach);
    }

    internal void ForgetPeople()
    {
        _crossings.Clear();
        _wantedCrossings.Clear();
        _bystanders.Clear();
        _longestCrossing = 0;
    }

    internal void AddBystander(Vector2 place) => _bystanders.Add(place, place);

    internal void AddCrossing(Footprint way)
    {
        _crossings.Add(way, way.From);
        _longestCrossing = Math.Max(_longestCrossing, Vector2.Distance(way.From, way.To));
    }

    /// <summary>All whose claims may reach the ground. Drivers ask metre by metre, so the last answer often still holds.</summary>
    private List<LaneDriver> DriversNear(in Footprint ground)
    {
        const float Spare = 16; // metres
        var (place, metres) = ((ground.From + ground.To) / 2, ground.Radius + Vector2.Distance(ground.From, ground.To) / 2);
        if (Vector2.Distance(place, _asked.Place) + metres <= _asked.Metres)
            return _claimants;

        _asked = (place, metres + Spare);
        _claimants.Clear();
        foreach (var driver in _drivers.Around(place, _asked.Metres + _longestClaim))
        {
            if (Vector2.Distance(driver.Place, place) < _asked.Metres + driver.Reach)
                _claimants.Add(driver);
        }

        return _claimants;
    }

    /// <summary>
    /// Who stands in somebody's way is as urgent as they are, and a little more. Or the first of such a chain would give way
    /// to its last.
    /// </summary>
    internal void PassOnUrgency()
    {
        const float More = 0.01f;
        const int LongestChain = 50; // they may also wait in a ring
        _waiting.Clear();
        foreach (var driver in Drivers)
        {
            driver.Urgency = driver.WaitedSeconds;
            if (driver.WaitedSeconds > 0)
                _waiting.Add(driver);
        }

        _held.Clear();
        foreach (var waiting in _waiting)
        {
            foreach (var other in _drivers.Around(waiting.Place, waiting.Reach + _longestClaim + Apart))
            {
                if (other != waiting && other.WaitedSeconds > 0 && other.IsInTheWayOf(waiting))
                    _held.Add((waiting, other));
            }
        }

        for (var (round, hasRisen) = (0, true); round < LongestChain && hasRisen; round++)
        {
            hasRisen = false;
            foreach (var (waiting, other) in _held)
            {
                if (waiting.Urgency > other.Urgency)
                    (other.Urgency, hasRisen) = (waiting.Urgency + More, true);
            }
        }
    }

    internal void Add(LaneDriver driver)
    {
        Drivers.Add(driver);
        _driven.Add(driver.Vehicle);
    }

    /// <summary>The vehicle is in the way like any other one until its driver has it back.</summary>
    internal void LetGo(LaneDriver driver) => _driven.Remove(driver.Vehicle);

    internal void TakeBack(LaneDriver driver) => _driven.Add(driver.Vehicle);

    internal void Remove(LaneDriver driver)
    {
        _asked = NotAsked;
        Drivers.Remove(driver);
        _drivers.Remove(driver, driver.Cell);
        _driven.Remove(driver.Vehicle);
    }

    /// <summary>Another driver has claimed this place, or somebody is about to walk there.</summary>
    internal bool IsTaken(Vector2 place, LaneDriver? asking)
    {
        foreach (var crossing in _crossings.Around(place, _longestCrossing + Apart))
        {
            if (crossing.IsWithin(Apart, place))
                return true;
        }

        foreach (var (way, urgency) in _wantedCrossings.Around(place, _longestCrossing + Apart))
        {
            if (asking?.Urgency < urgency && way.IsWithin(0, place) && !asking.Claims(way))
                return true;
        }

        var (ground, besideBay) = (new Footprint(place, Apart), new Footprint(place, PastParked));
        foreach (var driver in DriversNear(ground))
        {
            if (driver != asking && (driver.Claims(driver.IsParked ? besideBay : ground) || (asking is not null && HasToYield(asking, driver, ground))))
                return true;

            // Who is beside the door already has to get away from it.
            if (driver.Outing?.Reserved is { } door && door.IsWithin(0, place) && asking?.Claims(door) != true)
                return true;
        }

        return false;
    }

    internal bool HasParked(Vector2 place)
    {
        var ground = new Footprint(place, Apart);
        foreach (var driver in DriversAt(place, Apart))
        {
            if (driver.IsParked && driver.Claims(ground))
                return true;
        }

        return false;
    }

    /// <summary>Of those who have claimed a place.</summary>
    internal void AskForRoom(Vector2 place, LaneDriver asking)
    {
        var ground = new Footprint(place, Apart);
        foreach (var driver in DriversNear(ground))
        {
            if (driver != asking && driver.Claims(ground))
                driver.MakeRoomFor(asking);
        }
    }

    /// <summary>Who has waited longer goes first, unless the other is in the way already and has to leave.</summary>
    private static bool HasToYield(LaneDriver asking, LaneDriver other, in Footprint ground) =>
        other.IsImpatient && other.Urgency > asking.Urgency && other.WaitsFor(ground) && !asking.IsInTheWayOf(other);

    /// <summary>Adds the people, players and other vehicles near a place.</summary>
    internal void CollectStrangers(Vector2 place, float metres, List<Footprint> found)
    {
        const float Berth = 0.85f; // on a client, a car swings a little wider than its route
        const float Seconds = 1; // that a player may run on before the car is seen to stand, or needs to get past it
        const float Sway = 0.05f; // metres aside for each metre a second
        foreach (var other in OthersNear(place, metres))
        {
            if (other.Shape.IsWithin(metres, place))
                found.Add(other.Shape);
        }

        foreach (var bystander in _bystanders.Around(place, metres))
        {
            if (Vector2.DistanceSquared(bystander, place) < metres * metres)
                found.Add(new Footprint(bystander, Steering.Shoulders));
        }

        foreach (var onlooker in onlookers.Near(place, metres + Berth))
        {
            if (!onlooker.IsOnFoot)
                continue;

            var run = onlooker.Velocity * Seconds;
            found.Add(new Footprint(onlooker.Place - run, onlooker.Place + run, Berth + onlooker.Velocity.Length() * Sway));
        }
    }

    /// <summary>Adds the cars that the scenery has parked at the nearest kerb.</summary>
    internal void CollectScenery(Vector2 place, List<Footprint> found)
    {
        const float HalfLength = 2.05f, HalfWidth = 0.88f;
        if (city.Streets?.Plan is not { } plan || plan.BlockAt(place) is not { } block)
            return;

        var props = plan.Props[block.Number];
        for (var i = 0; i < props.Count; i++)
        {
            if (props[i].Kind == PropKind.Car)
                found.Add(Footprint.Along(props[i].Place, props[i].Facing, HalfLength, HalfWidth));
        }
    }

    /// <summary>The nearest lane that leads the way somebody looks, and metres from its start: fewer than none in the crossing before it.</summary>
    internal (Lane Lane, float Along)? FindLane(Vector2 place, Vector2 ahead)
    {
        const float Crossing = 20;
        var (nearest, least) = (default((Lane, float)?), 2 * Lane.Width);
        _lanes.Clear();
        city.Streets?.Lanes.CollectNear(place, _lanes);
        foreach (var lane in _lanes)
        {
            var along = Math.Clamp(Vector2.Dot(place - lane.Start, lane.Direction), -Crossing, lane.Length);
            if (Vector2.Dot(lane.Direction, ahead) > 0 && Vector2.Distance(lane.At(along), place) is var distance && distance < least)
                (nearest, least) = ((lane, along), distance);
        }

        return nearest;
    }

    /// <summary>Somebody is near enough to see how quickly a driver reacts.</summary>
    internal bool IsInSight(Vector2 place) => onlookers.NearestInSight(place) is not null;

    /// <summary>A car is stuck on its way into a bay or out of it, right beside that place.</summary>
    internal bool WaitsAtKerbFor(Vector2 place)
    {
        const float Seconds = 4, Metres = 9;
        foreach (var driver in DriversAt(place, Metres))
        {
            if (driver.WaitedSeconds > Seconds && driver.IsAtKerb && Vector2.Distance(driver.Place, place) < Metres)
                return true;
        }

        return false;
    }

    internal bool IsUnclaimed(Footway way) => IsUnclaimed(new Footprint(way.From.Place, way.To.Place, Apart), asking: null);

    internal bool IsUnclaimed(in Footprint ground, LaneDriver? asking)
    {
        foreach (var driver in DriversNear(ground))
        {
            if (driver != asking && driver.Claims(ground))
                return false;
        }

        return true;
    }

    internal bool IsDrivenTo(in Footprint ground, LaneDriver asking)
    {
        foreach (var driver in DriversNear(ground))
        {
            if (driver != asking && driver.DrivesTo(ground))
                return true;
        }

        return false;
    }

    /// <summary>For this frame. While a car stands on the way it would help nobody to stop others.</summary>
    internal void AskToCross(Footway way, float urgency)
    {
        var ground = new Footprint(way.From.Place, way.To.Place, Apart);
        foreach (var driver in DriversNear(ground))
        {
            if (driver.WaitedSeconds > 1 && driver.Claims(ground))
                return;
        }

        _wantedCrossings.Add((ground, urgency), ground.From);
        _longestCrossing = Math.Max(_longestCrossing, Vector2.Distance(ground.From, ground.To));
    }

    /// <summary>No car is too near to stop, and none is more urgent.</summary>
    internal bool MayCross(Footway way, float urgency)
    {
        var crossing = new Footprint(way.From.Place, way.To.Place, Apart);
        foreach (var driver in DriversNear(crossing))
        {
            if (driver.IsImpatient && driver.Urgency > urgency && driver.WaitsFor(crossing))
                return false;
        }

        foreach (var (shape, velocity) in Moving)
        {
            if (Vector2.Dot(way.From.Place - shape.From, velocity) > 0
                && crossing.IsWithin(velocity.Length() * ReactSeconds, shape.From))
                return false;
        }

        return IsUnclaimed(way);
    }
}
