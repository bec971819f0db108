/*
 * Fills the streets around each onlooker with cars and takes the spare ones away. Update moves the
 * drivers, then runs Fill for those who have just arrived and Count for the onlookers in turn.
 * Fill compares the wanted number with the cars around and places the missing ones, forgotten
 * drivers first and new ones from SendOut after them. Count calls Fill too and then removes one
 * spare car at most. A removed vehicle comes back through the Removing event to SendDriverHome,
 * which clears the driver here. _near and _strangers are shared buffers, filled just before the
 * helpers read them.
 */
using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon;
using Quillon.Maths;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Traffic;

/// <summary>
/// Keeps as many cars driving around each player as the district and the hour ask for. Like the people, they are only a
/// few, and turn up elsewhere when nobody sees them.
/// </summary>
public sealed class CityTraffic(Townsfolk townsfolk, Onlookers onlookers, WorldVehicles vehicles, Roadway roadway, CitySurvey city,
    CityClock clock, RandomSource random, LocalWorldOptions options) : IScopeStart, IUpdate
{
    /// <summary>
    /// As fractions of 24 hours about 18:14 and 6:14. The dark part runs across midnight, so 0.8
    /// and 0.2 are both dark.
    /// </summary>
    private const float Dusk = 0.76f, Dawn = 0.26f; // parts of the day
    private const float SecondsBetweenCounts = 0.5f, NearestOnArrival = 14, BetweenCars = 14, ByRoad = 50;
    private const float FastSpeed = 10; // metres a second
    private const int TriesPerCar = 30;
    private const uint Biscuit = 2;

    private readonly TrafficConfig _config = new();
    /// <summary>
    /// Fill collects them for one onlooker; WantedBy, ChanceToBeSeen's caller and FindLane work on
    /// that same choice.
    /// </summary>
    private readonly List<Lane> _near = [];
    private readonly List<Footprint> _strangers = [];
    private readonly List<LaneDriver> _forgotten = []; // the last one is needed first
    private readonly RoundTheBlock _errandOfTom = new(FerrySquare.Fountain);
    private List<Lane>? _round; // both are null until somebody comes to Ferry Square
    private LaneDriver? _tom;
    /// <summary>
    /// Counts that are due, with the fraction kept for the next frame, and the seconds left until
    /// urgency is passed on and the forgotten are searched again.
    /// </summary>
    private float _counts, _toPassOn, _toSearch;
    private int _next, _turn;

    public void OnScopeStart() => vehicles.Removing += SendDriverHome;

    public void Update(float delta)
    {
        // The turns below divide by the number of onlookers, so they rely on its not being zero.
        if (!options.IsInhabited || onlookers.All.Count == 0 || city.Streets is not { } streets)
            return;

        var isDark = clock.DayPart is > Dusk or < Dawn || Forecast.At(clock.Now).Mist > 0.2f;
        // With many drivers one frame moves 0, 2, 4 and the next 1, 3, 5. Each then gets twice the
        // delta, so that their speed stays right.
        var turns = roadway.Drivers.Count > _config.DriversInTurns ? 2 : 1;
        _turn = (_turn + 1) % turns;
        for (var i = _turn; i < roadway.Drivers.Count; i += turns)
            roadway.Drivers[i].Update(delta * turns, isDark);

        _toSearch -= delta;
        foreach (var onlooker in onlookers.All)
        {
            if (!onlooker.HasArrived)
                continue;

            // Zero makes the next FindForgotten search anew instead of using a list from before
            // the arrival.
            _toSearch = 0; // all who were around until now are free
            onlooker.WantedCars = Fill(onlooker, streets);
        }

        if ((_toPassOn -= delta) <= 0)
        {
            _toPassOn = SecondsBetweenCounts;
            roadway.PassOnUrgency();
        }

        // One player after the other, so that many cost no more at once than a few.
        for (_counts += delta * onlookers.All.Count / SecondsBetweenCounts; _counts >= 1; _counts--)
            Count(onlookers.All[_next++ % onlookers.All.Count], streets);
    }

    /// <summary>
    /// Three onlookers make six counts a second, so each still has a turn about twice a second.
    /// </summary>
    private void Count(Onlooker counted, SurveyedStreets streets)
    {
        // Stored first, so that the sum has this onlooker's new number beside the last known ones
        // of the others. Cars that two onlookers share are wanted twice in it, which errs towards
        // keeping them.
        counted.WantedCars = Fill(counted, streets);
        var wanted = 0;
        foreach (var onlooker in onlookers.All)
            wanted += onlooker.WantedCars;

        // A car that is needed again in a moment is kept: a new one has to be built by every client.
        if ((_tom is not null && IsForgotten(_tom) ? _tom : FindForgotten()) is { } spare
            && (spare == _tom || spare.IsMarred || roadway.Drivers.Count > wanted || spare.WaitedSeconds > _config.HopelessSeconds))
            vehicles.Remove(spare.Vehicle);
    }

    /// <returns>How many are wanted.</returns>
    private int Fill(Onlooker onlooker, SurveyedStreets streets)
    {
        // He is sent out before the cars are counted, so that he can count as one of them.
        if (_tom is null && Neighbour.AreNear(onlooker.Place))
            TrySendOutTom(onlooker, streets);

        _near.Clear();
        streets.Lanes.CollectNear(onlooker.Focus, _near);
        var wanted = WantedBy(onlooker);
        var missing = wanted;
        foreach (var driver in roadway.DriversAt(onlooker.Place, _config.ForgottenBeyond))
            missing -= Vector2.Distance(driver.Place, onlooker.Place) < _config.ForgottenBeyond && !IsForgotten(driver) ? 1 : 0;
        // Chance and MayAppear turn down many places, hence 30 tries for each missing car. What is
        // still missing afterwards waits for the next count.
        for (var tries = missing * TriesPerCar; tries > 0 && missing > 0 && _near.Count > 0; tries--)
        {
            // Somebody who has just arrived needs cars at once, so they may start closer: a
            // distance of 14 is shortened to 10.5 around the focus before the nearest lane is
            // taken.
            var distance = random.Range(onlooker.HasArrived ? NearestOnArrival : _config.AppearsFrom, _config.AppearsTo);
            var (lane, along) = FindLane(onlooker.Focus + random.OnUnitCircle * distance * (onlooker.HasArrived ? 0.75f : 1));
            if (!random.Chance(ChanceToBeSeen(onlooker, lane, along)) || !MayAppear(onlooker, lane, along))
                continue;

            (FindWhole() ?? SendOut(streets)).Appear(lane, along);
            missing--;
        }

        return wanted;
    }

    /// <summary>A wide road is busier than the district around it, and narrow lanes have room for a few only.</summary>
    private int WantedBy(Onlooker onlooker)
    {
        // Besides the number this sets IsByRoad, which ChanceToBeSeen and IsForgotten read later,
        // so it has to run before places are drawn.
        var isByWideRoad = false;
        onlooker.IsByRoad = false;
        foreach (var lane in _near)
        {
            if (lane.Street.Road is null || lane.DistanceTo(onlooker.Place) > ByRoad)
                continue;

            onlooker.IsByRoad = true;
            isByWideRoad |= lane.InnerLanes > 0;
        }

        var most = !isByWideRoad && _near.Count > 0 && FindLane(onlooker.Place).Lane.IsNarrow ? _config.MostAmongLanes : _config.MostCars;
        // The product is cut to a whole number, 7.9 to 7, before the wide road adds its share.
        // Math.Clamp throws if FewestCars is above the upper limit, so the config must keep them
        // in order.
        return Math.Clamp((int)(onlooker.Density * _config.CarsPerDensity) + (isByWideRoad ? _config.CarsOfWideRoad : 0), _config.FewestCars, most);
    }

    /// <summary>The few cars there are shall come by, and not drive off behind the houses.</summary>
    private float ChanceToBeSeen(Onlooker onlooker, Lane lane, float along)
    {
        var way = onlooker.Focus - lane.At(along);
        // Uses the speed relative to the onlooker. Ahead of somebody who drives at the limit, an
        // oncoming car counts as coming; one in the same direction has a difference of zero and
        // doesn't.
        var comes = Vector2.Dot(onlooker.Place - lane.At(along), lane.Direction - onlooker.Velocity / lane.SpeedLimit) > 0;
        var isInStreet = MathF.Abs(Vector2.Dot(lane.Left, way)) < ByRoad / 2;
        // A car that drives away in another street, with a fast onlooker, gets 0.3 * 0.04 = 0.012,
        // and less still if a side street's share applies.
        return (comes ? 1 : 0.3f) * (isInStreet ? 1 : IsFast(onlooker) ? 0.04f : lane.InnerLanes > 0 ? 0.5f : 0.2f)
            * (onlooker.IsByRoad && lane.Street.Road is null ? _config.ShareOfSideStreets : 1);
    }

    private (Lane Lane, float Along) FindLane(Vector2 place)
    {
        // Needs at least one lane in _near; both callers make sure of that.
        var (best, least) = (_near[0], float.MaxValue);
        foreach (var lane in _near)
        {
            if (lane.DistanceTo(place) is var distance && distance < least)
                (best, least) = (lane, distance);
        }

        return (best, best.Along(place));
    }

    private bool MayAppear(Onlooker onlooker, Lane lane, float along)
    {
        var place = lane.At(along);
        // The place must keep some room from both ends of the lane's open stretch. The distance is
        // tested again because the drawn point was moved to the nearest lane and measured from the
        // focus, not from the onlooker's place.
        if (along < Math.Max(lane.Open.From, 0) + LaneDriver.Room || along > Math.Min(lane.Open.To, lane.Length) - LaneDriver.Room
            || Vector2.Distance(place, onlooker.Place) > _config.AppearsTo || onlookers.Notice(place, _config.UnnoticedBeyond))
            return false;

        _strangers.Clear();
        roadway.CollectStrangers(place, BetweenCars, _strangers);
        // Tests a point each metre from 14 behind to 14 ahead, 29 in a lane, and the same beside
        // it for the inner lanes. With one inner lane that makes 58.
        for (var metres = -BetweenCars; metres <= BetweenCars; metres++)
        {
            for (var inner = 0; inner <= lane.InnerLanes; inner++)
            {
                if (!IsFree(lane.At(along + metres) + lane.Left * (inner * Lane.Width)))
                    return false;
            }
        }

        return true;
    }

    private bool IsFree(Vector2 place)
    {
        foreach (var stranger in _strangers)
        {
            if (stranger.IsWithin(1, place))
                return false;
        }

        return !roadway.IsTaken(place, asking: null);
    }

    private LaneDriver SendOut(SurveyedStreets streets)
    {
        var model = random.Pick(_config.Models);
        return SendOut(streets, model, model < 100 ? random.Pick(Paints.All).Color : default, new Commute(onlookers, vehicles, random, _config));
    }

    private void TrySendOutTom(Onlooker onlooker, SurveyedStreets streets)
    {
        // The round is worked out once and kept. If none of the tries finds a place, _tom stays
        // null and a later Fill tries again.
        _round ??= _errandOfTom.FindRound(streets.Lanes);
        for (var tries = 0; tries < TriesPerCar && _tom is null; tries++)
        {
            var lane = random.Pick(_round);
            var along = random.Value * lane.Length;
            if (MayAppear(onlooker, lane, along))
                (_tom = SendOut(streets, Biscuit, Color.FromHex("A9D8C4"), _errandOfTom, Neighbour.Tom)).Appear(lane, along);
        }
    }

    private LaneDriver SendOut(SurveyedStreets streets, uint model, Color paint, IErrand errand, Neighbour? who = null)
    {
        var terrain = streets.Plan.Terrain;
        var design = Fleet.All.First(car => car.Id == model).Model.Car!;
        // The car is spawned at the default place; callers must let the driver Appear on a lane
        // afterwards.
        var car = new DrivenCar(vehicles.Spawn(model, default, Quaternion.Identity, paint, WorldVehicles.MakeUsed), design, townsfolk.Invite(who), terrain);
        var driver = new LaneDriver(car, new Route(errand, terrain, random, _config), roadway, random, _config);
        ((Resident)townsfolk.Find(car.Driver.NetId)!).Struck = hit => driver.Outing?.Take(hit);
        // Only from here on does Update move the driver, and only now can SendDriverHome find it
        // by its vehicle.
        roadway.Add(driver);
        return driver;
    }

    /// <summary>Nobody can mend a damaged one for all clients, so a new one takes its place.</summary>
    private LaneDriver? FindWhole()
    {
        var driver = FindForgotten();
        if (driver is not { IsMarred: true })
            return driver;

        // Removing it also takes it out of the list through SendDriverHome. The null then makes
        // Fill send out a new car.
        vehicles.Remove(driver.Vehicle);
        return null;
    }

    private LaneDriver? FindForgotten()
    {
        if (_toSearch <= 0)
            SearchForgotten();
        // The driver it returns stays in the list; a later call drops it once it is no longer
        // forgotten.
        while (_forgotten.Count > 0 && !IsForgotten(_forgotten[^1])) // since the search somebody has come near
            _forgotten.RemoveAt(_forgotten.Count - 1);
        return _forgotten.Count > 0 ? _forgotten[^1] : null;
    }

    /// <summary>Now and then, since it asks everybody.</summary>
    private void SearchForgotten()
    {
        _toSearch = SecondsBetweenCounts;
        _forgotten.Clear();
        // Runs backwards, so that the first driver of the roadway ends up last, where
        // FindForgotten looks first.
        for (var i = roadway.Drivers.Count - 1; i >= 0; i--)
        {
            // Tom is left out, so that Fill never places him near somebody else; Count asks about
            // him separately.
            if (roadway.Drivers[i] is var driver && driver != _tom && IsForgotten(driver))
                _forgotten.Add(driver);
        }
    }

    private bool IsForgotten(LaneDriver driver)
    {
        // With nobody in range the answer is plain. Otherwise the nearest player decides, and a
        // car needs one of three reasons and must go unnoticed by the onlookers.
        if (onlookers.NearestWithin(_config.ForgottenBeyond, driver.Place) is not { } player)
            return true;

        var way = driver.Place - player.Place;
        // The product is negative for what lies behind: driving east at 20, a car 100 to the west
        // gives -2000.
        var isLeftBehind = IsFast(player) && Vector2.Dot(way, player.Velocity) < 0 && way.Length() > _config.LeftBehindBeyond;
        var hasTurnedOff = player.IsByRoad && driver.IsInSideStreet
            && (IsFast(player) || (Vector2.Dot(way, driver.Ahead) > 0 && player.HasHouseBefore(driver.Place)));
        var isHopeless = driver.WaitedSeconds > (driver.Car.IsLetGo ? _config.StruckSeconds : _config.HopelessSeconds);
        return (isLeftBehind || hasTurnedOff || isHopeless) && !onlookers.Notice(driver.Place, _config.UnnoticedBeyond);
    }

    private static bool IsFast(Onlooker onlooker) => onlooker.Velocity.Length() > FastSpeed;

    private void SendDriverHome(WorldVehicle vehicle)
    {
        // The event also comes for vehicles without a driver on the roadway, which are none of its
        // business.
        if (roadway.Drivers.Find(driver => driver.Vehicle == vehicle) is not { } gone)
            return;

        roadway.Remove(gone);
        _forgotten.Remove(gone);
        townsfolk.SendHome(gone.Car.Driver);
        // Once he is forgotten here, TrySendOutTom may send him out again.
        _tom = gone == _tom ? null : _tom;
    }
}
