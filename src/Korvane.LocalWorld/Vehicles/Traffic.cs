/*
 * Keeps commuter cars moving through the streets near players. OnScopeStart begins a survey that
 * yields the lanes, and until they are there Update places no car. After that Update moves the
 * commuters in each frame, and once a second lets Fill place at most one car for each player who
 * has an object. Fill moves a car that is far from those players before it spawns another, and
 * nothing leaves _commuters, so the list grows only when no car can be reused.
 */
using System.Numerics;
using Korvane.Content.City;
using Korvane.Content.Vehicles;
using Korvane.LocalWorld.City;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Players;
using Korvane.LocalWorld.TimeSynchronization;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Scopes;
using Quillon.Tasks;

namespace Korvane.LocalWorld.Vehicles;

/// <summary>People on their way to somewhere drive through the streets around each player.</summary>
public sealed class Traffic(NetworkServer server, WorldPlayers players, WorldVehicles vehicles, StreetLife street, CitySurvey city, CityClock clock,
    FrameTasks tasks, RandomSource random, LocalWorldOptions options) : IScopeStart, IUpdate
{
    private const float Dusk = 0.76f, Dawn = 0.26f; // parts of the day
    /// <summary>
    /// LookMetres doubles as the answer for a free road: nothing farther ahead than this matters to
    /// a driver.
    /// </summary>
    private const float SecondsBetweenLooks = 1, LookMetres = 28, HalfWidth = 1.7f;

    private readonly TrafficConfig _config = new();
    private readonly List<Commuter> _commuters = [];
    /// <summary>
    /// One generator shared by the drivers, apart from the injected random; its fixed seed starts
    /// the same sequence in each run.
    /// </summary>
    private readonly Random _ways = new(5);
    private CityPlan _city = null!; // comes with the lanes
    private Lanes? _lanes; // null until the city is surveyed
    /// <summary>
    /// Seconds until the next look. It goes on falling while there are no lanes, so the first look
    /// comes in the first update after the survey.
    /// </summary>
    private float _toLook;

    private sealed record Commuter(LaneDriver Driver)
    {
        public float WaitedSeconds { get; set; }
    }

    public void OnScopeStart()
    {
        if (options.IsInhabited)
            tasks.Detach(SurveyAsync());
    }

    public void Update(float delta)
    {
        foreach (var commuter in _commuters)
            Drive(commuter, delta);

        _toLook -= delta;
        if (_toLook > 0 || _lanes is null)
            return;

        _toLook = SecondsBetweenLooks;
        foreach (var player in players.All)
        {
            if (player.Object is not null)
                Fill(player.Place);
        }
    }

    private async Task SurveyAsync()
    {
        // _city has to be set before _lanes: Update takes lanes that are not null as the sign that
        // both are there, and SendOut reads both.
        _city = await city.GetPlanAsync();
        _lanes = await tasks.Run(() => new Lanes(_city.Streets));
    }

    private void Drive(Commuter commuter, float delta)
    {
        var driver = commuter.Driver;
        commuter.WaitedSeconds = driver.Speed < 0.5f ? commuter.WaitedSeconds + delta : 0;
        // After more than 8 seconds of waiting the driver is told of a free road whatever stands
        // ahead, until its speed reaches 0.5 and the wait drops to 0. Night spans the end of the
        // day, hence "or": 0.8 and 0.1 count, 0.5 does not.
        driver.Update(delta, commuter.WaitedSeconds > _config.Patience ? LookMetres : FreeMetres(driver), clock.DayPart is > Dusk or < Dawn);
    }

    /// <summary>One more car at a time, out of sight: a forgotten one if there is any.</summary>
    private void Fill(Vector2 place)
    {
        var near = 0;
        foreach (var commuter in _commuters)
            near += Vector2.Distance(commuter.Driver.Place, place) < _config.ForgottenBeyond ? 1 : 0;
        if (near >= _config.CarsNearPlayer)
            return;

        var lanes = _lanes!.Around(place, _config.AppearsFrom, _config.AppearsTo);
        // One lane is tried per look; if a vehicle stands near its start, the player waits for the
        // next look.
        if (lanes.Count == 0 || random.Pick(lanes) is not { } lane || vehicles.IsNear(lane.Start, 12))
            return;

        if (_commuters.Find(IsForgotten) is { } forgotten)
            forgotten.Driver.Appear(lane);
        else
            _commuters.Add(new(SendOut(lane)));
    }

    private LaneDriver SendOut(Lane lane)
    {
        var (position, rotation) = _city.Terrain.PoseAt(lane.Start, lane.Direction);
        var model = random.Pick(_config.Models);
        // Models from 100 on keep the default colour; of those configured that is only 103.
        var car = vehicles.Spawn(model, position, rotation, model < 100 ? random.Pick(Paints.All).Color : default);
        return new LaneDriver(car, Inhabitant.Invite(server, players, random), _lanes!, lane, _city.Terrain, _ways);
    }

    private bool IsForgotten(Commuter commuter)
    {
        foreach (var player in players.All)
        {
            if (player.Object is not null && Vector2.Distance(player.Place, commuter.Driver.Place) < _config.ForgottenBeyond)
                return false;
        }

        return true;
    }

    /// <summary>To the next car or person on the way.</summary>
    private float FreeMetres(LaneDriver driver)
    {
        var free = LookMetres;
        foreach (var other in vehicles.All)
        {
            if (other != driver.Vehicle)
                free = Math.Min(free, MetresTo(driver, new(other.Position.X, other.Position.Z)) - 2);
        }

        foreach (var somebody in street.OnFoot)
            free = Math.Min(free, MetresTo(driver, somebody));

        return free;
    }

    private static float MetresTo(LaneDriver driver, Vector2 place)
    {
        var way = place - driver.Place;
        var ahead = Vector2.Dot(way, driver.Ahead);
        // The cross product gives the distance to the side of the driver's line. With Ahead (0,
        // 1), a place at (1, 10) from the driver is 1 aside and gives 10; one at (2, 10) is
        // outside HalfWidth and gives 28.
        var aside = way.X * driver.Ahead.Y - way.Y * driver.Ahead.X;
        return ahead > 0 && MathF.Abs(aside) < HalfWidth ? ahead : LookMetres;
    }
}
