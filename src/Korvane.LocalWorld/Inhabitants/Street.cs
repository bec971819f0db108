using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Inhabitants.Pastimes;
using Korvane.LocalWorld.Traffic;
using Korvane.Plan;
using Quillon.Maths;

namespace Korvane.LocalWorld.Inhabitants;

/// <summary>
/// What somebody who walks along sees around: ways, benches, cars, the sky and other people. Lists are counted through,
/// since the enumerator of an interface would be garbage for each person and frame.
/// </summary>
internal sealed class Street(SurveyedStreets city, Onlookers onlookers, Roadway roadway, RandomSource random, StreetLifeConfig config)
{
    private readonly List<Footprint> _row = [];
    private readonly Dictionary<Block, Furnishing> _furnishings = [];
    private readonly Dictionary<Block, FootwayPoint[]> _courts = [];
    private readonly Dictionary<Block, Passageway[]> _arches = [];
    private readonly List<FootwayPoint> _points = [];
    private readonly PlaceIndex<Pedestrian> _places = new(edge: 12);
    private int _turn;

    public List<Pedestrian> People { get; } = [];

    /// <summary>Who is at each haunt, or on the way there.</summary>
    public Dictionary<Haunt, Visit> Visits { get; } = [];

    public BrokenSeats Broken => field ??= new(this);

    public CityPlan Plan => city.Plan;
    public Onlookers Onlookers => onlookers;
    public Roadway Roadway => roadway;
    public RandomSource Random => random;
    public StreetLifeConfig Config => config;
    public bool IsRaining { get; private set; }
    public bool IsNight { get; private set; }

    /// <summary>Seconds since any moment.</summary>
    public double Time { get; private set; }

    /// <summary>One step in the life of everybody here.</summary>
    public void Update(float delta, DateTime now)
    {
        (Time, IsRaining, IsNight) = (Time + delta, Forecast.At(now).IsRaining, now.Hour is < 6 or >= 22);
        Broken.Update();
        // Nobody is told more often than every second frame, so in a full city each takes longer steps, in turns.
        var turns = People.Count > config.PeopleInTurns ? 2 : 1;
        var turnsOfStep = People.Count > config.PeopleInLongSteps ? 4 : 2;
        _turn = (_turn + 1) % turns;
        for (var i = _turn; i < People.Count; i += turns)
        {
            var person = People[i];
            if (turns == 1)
                person.Update(delta);
            else
                person.UpdateInTurn(delta * turns, turnsOfStep);
            Follow(person);
            if (_turn > 0 && person.IsCrossing)
                roadway.AddCrossing(new Footprint(person.Place, person.Way.To.Place, 0)); // at once, or a car would take the road
        }

        if (_turn > 0)
            return;

        roadway.ForgetPeople();
        foreach (var person in People)
        {
            if (person.Pastime is KerbWait { IsHeldUp: true } wait)
                roadway.AskToCross(person.Way, wait.Urgency);
            if (person.IsCrossing)
                roadway.AddCrossing(new Footprint(person.Place, person.Way.To.Place, 0));
            else if (person.Pastime?.Ground is { } ground)
                roadway.AddCrossing(ground);
            else
                roadway.AddBystander(person.Place);
        }
    }

    /// <summary>Those within so many metres, and some who are a little farther.</summary>
    public PlaceIndex<Pedestrian>.Surroundings PeopleNear(Vector2 place, float metres) => _places.Around(place, metres);

    /// <summary>Nobody is there or on the way, and a seat still stands.</summary>
    public bool IsFree(Haunt haunt) => !Visits.ContainsKey(haunt) && !Broken.Has(haunt);

    /// <summary>After somebody has moved.</summary>
    public void Follow(Pedestrian person) => person.Cell = _places.Move(person, person.Cell, person.Place);

    public void Remove(Pedestrian person)
    {
        People.Remove(person);
        _places.Remove(person, person.Cell);
        person.Cell = null;
    }

    public Vector3 GroundAt(Vector2 place, Footway way) => city.Footways.GroundAt(place, way);
    public float Seconds((float Least, float Most) range) => random.Range(range.Least, range.Most);

    public Furnishing FurnishingOf(Block block)
    {
        if (!_furnishings.TryGetValue(block, out var furnishing))
            _furnishings[block] = furnishing = new Furnishing(city.Plan, block);
        return furnishing;
    }

    /// <summary>Ways from the street into the courtyard of a block; none for most.</summary>
    public Passageway[] ArchesOf(Block block)
    {
        if (!_arches.TryGetValue(block, out var arches))
            _arches[block] = arches = [.. city.Plan.Houses[block.Number].Select(static house => house.Passage).OfType<Passageway>()];
        return arches;
    }

    /// <summary>The courtyard behind the houses of a block, if the place lies in one.</summary>
    public Block? CourtAt(Vector2 place) => city.Footways.CourtAt(place);

    /// <summary>The nearest one that crosses no street. Null far out in the country.</summary>
    /// <param name="court">Only ways in there, or else only those that lead somewhere.</param>
    public Footway? WayNear(Vector2 place, Block? court = null)
    {
        _points.Clear();
        if (court is null)
            city.Footways.CollectNear(place, _points);
        else
            _points.AddRange(_courts.TryGetValue(court, out var known) ? known : _courts[court] = city.Footways.LayInCourt(court));
        return Footways.FindNearest(_points, place);
    }

    /// <summary>On both sides of the street.</summary>
    public void CollectBlocks(Vector2 place, List<Block> found)
    {
        const float Across = 25; // metres
        _points.Clear();
        city.Footways.CollectNear(place, _points);
        foreach (var point in _points)
        {
            if (found.Contains(point.Block))
                continue;

            foreach (var way in point.Ways)
            {
                if (way.IsCrossing || Vector2.Distance(way.Nearest(place), place) > Across)
                    continue;

                found.Add(point.Block);
                break;
            }
        }
    }

    /// <summary>Rather straight on, towards home from far away, and the same way back only from a dead end.</summary>
    /// <param name="home">Null for who is at home wherever somebody plays.</param>
    public Footway ChooseWay(Footway before, Vector2? home)
    {
        const float Whim = 14, Straight = 4, Step = 14, Berth = 1.8f; // metres
        var here = before.To;
        var player = onlookers.Nearest(here.Place);
        var goal = home ?? player?.Focus ?? here.Place;
        var (best, least) = (before.Back, float.MaxValue);
        foreach (var way in here.Ways)
        {
            var away = Math.Max(Vector2.Distance(here.Place + way.Direction * Step, goal), config.TurnsBackBeyond);
            var cost = away + random.Range(0, Whim) - Straight * Vector2.Dot(way.Direction, before.Direction);
            // On a square there is another way than between a player and the camera.
            cost += player is { IsOnFoot: true } && here.Ways.Count > 3
                && Math.Min(DistanceTo(way, player.Place), DistanceTo(way, player.Eye)) < Berth ? Whim * 2 : 0;
            if (way != before.Back && cost < least)
                (best, least) = (way, cost);
        }

        return best;

        static float DistanceTo(Footway way, Vector2 place) => Vector2.Distance(way.Nearest(place), place);
    }

    /// <summary>No wall, thing, vehicle, player or other person is there.</summary>
    public bool HasRoomAt(Vector2 place, Block block)
    {
        foreach (var person in PeopleNear(place, 1))
        {
            if (Vector2.DistanceSquared(person.Place, place) < 1)
                return false;
        }

        return HasNoStrangerAt(place, 1) && FurnishingOf(block).IsFree(place, Steering.Shoulders);
    }

    /// <summary>Neither a player nor a vehicle.</summary>
    public bool HasNoStrangerAt(Vector2 place, float metres) => VehicleWithin(metres / 2, place) is null && HasNoPlayerWithin(metres * 1.5f, place);

    /// <summary>The vehicle there, and those beside it between which nobody fits. Empty without one; holds until somebody asks again.</summary>
    public List<Footprint> VehicleRowWithin(float metres, Vector2 place)
    {
        const float Gap = 2 * Steering.Shoulders + 0.3f, Longest = 8; // metres
        _row.Clear();
        if (VehicleWithin(metres, place) is { } first)
            _row.Add(first);
        for (var i = 0; i < _row.Count; i++)
        {
            foreach (var other in roadway.OthersNear(place, Longest))
            {
                if (!_row.Contains(other.Shape) && other.Shape.IsWithin(Gap, _row[i]))
                    _row.Add(other.Shape);
            }
        }

        return _row;
    }

    public Footprint? VehicleWithin(float metres, Vector2 place) => roadway.VehicleWithin(metres, place);

    /// <summary>Nor a player's camera.</summary>
    public bool HasNoPlayerWithin(float metres, Vector2 place) =>
        onlookers.Nearest(place) is not { } player || !new Footprint(player.Place, player.Eye, 0).IsWithin(metres, place);
}
