using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Vehicles;
using Korvane.LocalWorld.City;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.TimeSynchronization;
using Korvane.LocalWorld.Vehicles;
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
    private const float Dusk = 0.76f, Dawn = 0.26f; // parts of the day
    private const float SecondsBetweenCounts = 0.5f, NearestOnArrival = 14, BetweenCars = 14;
    private const int TriesPerCar = 12;
    private const uint Biscuit = 2;

    private readonly TrafficConfig _config = new();
    private readonly List<Lane> _near = [];
    private readonly List<Footprint> _strangers = [];
    private LaneDriver? _tom; // null until somebody comes to Ferry Square
    private float _toCount;

    public void OnScopeStart() => vehicles.Removing += SendDriverHome;

    public void Update(float delta)
    {
        if (!options.IsInhabited || onlookers.All.Count == 0 || city.Streets is not { } streets)
            return;

        var isDark = clock.DayPart is > Dusk or < Dawn || Forecast.At(clock.Now).Mist > 0.2f;
        foreach (var driver in roadway.Drivers)
            driver.Update(delta, isDark);

        var counts = (_toCount -= delta) <= 0;
        foreach (var onlooker in onlookers.All)
        {
            if (counts || onlooker.HasArrived)
                Fill(onlooker, streets);
        }

        if (!counts)
            return;

        _toCount = SecondsBetweenCounts;
        if ((_tom is not null && IsForgotten(_tom) ? _tom : FindForgotten()) is { } spare)
            vehicles.Remove(spare.Vehicle);
    }

    private int WantedBy(Onlooker onlooker) =>
        Math.Clamp((int)(onlooker.Density * _config.CarsPerDensity), _config.FewestCars, _config.MostCars);

    private void Fill(Onlooker onlooker, SurveyedStreets streets)
    {
        var missing = WantedBy(onlooker);
        foreach (var driver in roadway.Drivers)
            missing -= Vector2.Distance(driver.Place, onlooker.Place) < _config.ForgottenBeyond && !IsForgotten(driver) ? 1 : 0;
        var wantsTom = _tom is null && Neighbour.AreNear(onlooker.Place);
        if (missing <= 0 && !wantsTom)
            return;

        _near.Clear();
        streets.Lanes.CollectNear(onlooker.Focus, _near);
        for (var tries = Math.Max(missing, 1) * TriesPerCar; tries > 0 && (missing > 0 || wantsTom) && _near.Count > 0; tries--)
        {
            var distance = random.Range(onlooker.HasArrived ? NearestOnArrival : _config.AppearsFrom, _config.AppearsTo);
            var (lane, along) = FindLane(onlooker.Focus + random.OnUnitCircle * distance * (onlooker.HasArrived ? 0.75f : 1));
            if (!MayAppear(onlooker, lane, along))
                continue;

            var driver = wantsTom ? _tom = SendOutTom(streets) : FindForgotten() ?? SendOut(streets);
            driver.Appear(lane, along);
            (missing, wantsTom) = (missing - 1, false);
        }
    }

    private (Lane Lane, float Along) FindLane(Vector2 place)
    {
        var best = _near[0];
        foreach (var lane in _near)
        {
            if (lane.DistanceTo(place) < best.DistanceTo(place))
                best = lane;
        }

        return (best, best.Along(place));
    }

    private bool MayAppear(Onlooker onlooker, Lane lane, float along)
    {
        var place = lane.At(along);
        if (along < Math.Max(lane.Open.From, 0) + LaneDriver.Room || along > Math.Min(lane.Open.To, lane.Length) - LaneDriver.Room
            || Vector2.Distance(place, onlooker.Place) > _config.AppearsTo || onlookers.Notice(place, _config.UnnoticedBeyond))
            return false;

        _strangers.Clear();
        roadway.CollectStrangers(place, BetweenCars, _strangers);
        for (var metres = -BetweenCars; metres <= BetweenCars; metres++)
        {
            var there = lane.At(along + metres);
            if (roadway.IsTaken(there, asking: null))
                return false;
            foreach (var stranger in _strangers)
            {
                if (stranger.IsWithin(1, there))
                    return false;
            }
        }

        return true;
    }

    private LaneDriver SendOut(SurveyedStreets streets)
    {
        var model = random.Pick(_config.Models);
        return SendOut(streets, model, model < 100 ? random.Pick(Paints.All).Color : default, new Commute(onlookers, vehicles, random, _config));
    }

    private LaneDriver SendOutTom(SurveyedStreets streets) =>
        SendOut(streets, Biscuit, Color.FromHex("A9D8C4"), new RoundTheBlock(FerrySquare.Fountain), Neighbour.Tom);

    private LaneDriver SendOut(SurveyedStreets streets, uint model, Color paint, IErrand errand, Neighbour? who = null)
    {
        var terrain = streets.Plan.Terrain;
        var car = new DrivenCar(vehicles.Spawn(model, default, Quaternion.Identity, paint), townsfolk.Invite(who), terrain);
        var driver = new LaneDriver(car, new Route(errand, terrain, _config), roadway, random, _config);
        roadway.Add(driver);
        return driver;
    }

    private LaneDriver? FindForgotten()
    {
        foreach (var driver in roadway.Drivers)
        {
            if (driver != _tom && IsForgotten(driver))
                return driver;
        }

        return null;
    }

    private bool IsForgotten(LaneDriver driver) =>
        Vector2.Distance(onlookers.Nearest(driver.Place)!.Place, driver.Place) > _config.ForgottenBeyond
        || (driver.WaitedSeconds > _config.HopelessSeconds && !onlookers.Notice(driver.Place, _config.UnnoticedBeyond));

    private void SendDriverHome(WorldVehicle vehicle)
    {
        if (roadway.Drivers.Find(driver => driver.Vehicle == vehicle) is not { } gone)
            return;

        roadway.Remove(gone);
        townsfolk.SendHome(gone.Car.Driver);
        _tom = gone == _tom ? null : _tom;
    }
}
