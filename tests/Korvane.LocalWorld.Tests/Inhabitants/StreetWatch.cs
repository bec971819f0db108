using System.Globalization;
using System.Numerics;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Network.CarPhysics;
using Korvane.LocalWorld.Infrastructure.City;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Traffic;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon;

namespace Korvane.LocalWorld.Tests.Inhabitants;

/// <summary>
/// A player who stands in an inhabited street. Only the world's keepers run, without the network, so that minutes go by in
/// a moment. A number in KORVANE_SEED is added to all seeds: what is tested has to hold with any.
/// </summary>
internal sealed class StreetWatch : IDisposable
{
    public const float Step = 0.02f;

    private readonly IUpdate[] _keepers;

    /// <param name="place">By default where newcomers stand.</param>
    public StreetWatch(int seed, Vector2? place = null, float dayPart = 0.4f, string weather = "clear")
    {
        City = new TestCity(isInhabited: true, seed + int.Parse(Environment.GetEnvironmentVariable("KORVANE_SEED") ?? "0", CultureInfo.InvariantCulture));
        (Clock.DayPart, Clock.Speed) = (dayPart, 0);
        City.Say($"weather {weather}");
        Citizen = City.Enter(1);
        _keepers = [.. City.World.Host.Scopes.Newest.EntryPoints.OfType<IUpdate>()];
        if (place is { } elsewhere)
            MoveTo(PavementNear(elsewhere));
    }

    public TestCity City { get; }
    public Citizen Citizen { get; }
    public CityClock Clock => City.Resolve<CityClock>();
    public SurveyedStreets Streets => field ??= City.Resolve<CitySurvey>().Streets!;
    public WorldPlayer Player => field ??= City.Resolve<WorldPlayers>().All[0];
    public Roadway Roadway => field ??= City.Resolve<Roadway>();
    public IReadOnlyList<Pedestrian> People => field ??= City.Resolve<StreetLife>().People;

    /// <summary>Those within reach who neither live nor work here.</summary>
    public IEnumerable<Pedestrian> Strangers => People.Where(person => person.IsPasserBy && Vector2.Distance(person.Place, Player.Place) < 80);

    public void MoveTo(Vector2 place)
    {
        Player.Object!.Object.Transform.Position = Streets.Plan.ArrivalAt(place);
        Run(Step);
    }

    /// <param name="look">Called five times a second, or in each step that takes longer.</param>
    /// <param name="step">Seconds; a busy machine takes long ones.</param>
    public void Run(float seconds, Action? look = null, float step = Step)
    {
        using var entered = City.World.Host.Enter();
        for (var frame = 0; frame < seconds / step; frame++)
        {
            foreach (var keeper in _keepers)
                keeper.Update(step);
            if (frame % Math.Max((int)(10 * Step / step), 1) == 0)
                look?.Invoke();
        }
    }

    /// <summary>False when it didn't happen in time.</summary>
    public bool RunUntil(Func<bool> condition, float seconds)
    {
        for (; seconds > 0 && !condition(); seconds -= Step * 5)
            Run(Step * 5);
        return seconds > 0;
    }

    /// <summary>The player moves it.</summary>
    /// <param name="model">By default a saloon.</param>
    public WorldVehicle BringCar(Vector2 place, Vector2 facing, uint model = 3)
    {
        using var entered = City.World.Host.Enter();
        var (position, rotation) = Streets.Plan.Terrain.PoseAt(place, facing);
        var car = City.Resolve<WorldVehicles>().Spawn(model, position, rotation);
        car.LetSimulate(Player.Object!);
        return car;
    }

    /// <summary>At its wheel sits somebody whom no client knows.</summary>
    public WorldVehicle BringDriver(Vector2 place, Vector2 facing, uint model = 3)
    {
        var car = BringCar(place, facing, model);
        car.Seats.SeatsSyncData.Add(new(EVehicleSeatState.GotIn, uint.MaxValue, car.Config.Layout.DriverSeat.Index));
        return car;
    }

    /// <summary>One car of the traffic alone, with the player on the pavement beside it.</summary>
    public (LaneDriver, Lane) PutOnStraightLane()
    {
        Run(10);
        var lane = Streets.Lanes.All.Where(static lane => lane.Open.To - lane.Open.From > 80 && lane.Street.Lanes == 2 && lane.Turns.Count > 0)
            .MinBy(lane => lane.DistanceTo(Player.Place))!;
        MoveTo(lane.At(lane.Open.From + 45) + new Vector2(lane.Direction.Y, -lane.Direction.X) * (lane.ToKerb + 1));
        var ground = new Footprint(lane.Start, lane.End, Radius: 8);
        Assert.True(RunUntil(() => !Roadway.Drivers.Exists(other => other.Claims(ground)), seconds: 900));
        var driver = Roadway.Drivers[^1];
        using var entered = City.World.Host.Enter();
        driver.Appear(lane, lane.Open.From + LaneDriver.Room + 1);
        return (driver, lane);
    }

    /// <summary>Of a saloon, or of a motorcycle.</summary>
    public static Footprint BodyOf(WorldVehicle vehicle)
    {
        var (forward, isBike) = (vehicle.Networked.Object.Transform.Forward, vehicle.Config.Layout.DoorIndexes.Any() is false);
        return Footprint.Along(new(vehicle.Position.X, vehicle.Position.Z), new(forward.X, forward.Z), isBike ? 1.1f : 2.4f, isBike ? 0.4f : 0.92f);
    }

    public static bool Touch(Footprint one, Footprint other) =>
        Enumerable.Range(0, 9).Any(i => one.IsWithin(other.Radius, Vector2.Lerp(other.From, other.To, i / 8f)));

    /// <summary>For one frame.</summary>
    public void Drive(WorldVehicle car, Vector2 velocity)
    {
        var moved = new Vector3(velocity.X, 0, velocity.Y);
        car.Networked.Object.Get<CarInputSync>().Server.Velocity = moved;
        car.Networked.Object.Transform.Position += moved * Step;
        Run(Step);
    }

    public void Dispose() => City.Dispose();

    private Vector2 PavementNear(Vector2 place)
    {
        var points = new List<FootwayPoint>();
        Streets.Footways.CollectNear(place, points);
        return points.SelectMany(static point => point.Ways).Where(static way => !way.IsCrossing)
            .Select(way => way.Nearest(place)).MinBy(near => Vector2.Distance(near, place));
    }
}
