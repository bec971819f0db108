/*
 * Plays one long trip through the real city: walk to a car, get in, drive through three districts,
 * hit a house, stop and get out. The route is worked out from the lane plan before the visit
 * starts, and the car is fetched by chat commands. Driving is a loop in which HeadFor looks at the
 * car again at each poll and sets the keys through Hold. Keys stay as they were last set, so each
 * phase has to release what the one before it pressed.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Extensions;
using Korvane.Game.Infrastructure.WorldDistricts;
using Korvane.Game.UI.Map.MapViews;
using Korvane.Plan;
using Korvane.Scenarios.Visiting;

namespace Korvane.Scenarios.Driving;

/// <summary>The real city, with nothing but the keys.</summary>
public sealed class CityDriveTests : IDisposable
{
    private readonly Visit _visit = new();

    public void Dispose() => _visit.Dispose();

    [Fact]
    public void A_walk_to_a_car_a_drive_through_three_districts_a_crash_and_the_way_out()
    {
        // Starts that lead nowhere give null and drop out; the shortest of the remaining ways
        // keeps the drive brief.
        var way = AllLanes.Where(lane => lane.Length > 40).Select(StraightThroughThreeDistricts)
            .OfType<List<Lane>>().MinBy(lanes => lanes.Sum(lane => lane.Length))!;
        _visit.Enter();
        var car = BringCar(way[0]);
        var vehicles = _visit.Get<IVehicleInteractionService>();
        var map = _visit.Host.Scenes.Find<MiniMapView>()!;
        // Taken on foot, since the map must show a smaller scale in the car and exactly this one
        // again afterwards.
        var scaleOnFoot = map.Map.Signs.Scale;
        _visit.BeWatched();

        // The first point lies behind the car on its left, the second close beside it, so that the
        // player comes up along the side.
        _visit.RunTo(car.Transform.Position - car.Transform.Right * 2 - car.Transform.Forward * 3);
        _visit.RunTo(car.Transform.Position - car.Transform.Right * 1.7f);
        _visit.Hands.Key("f");
        _visit.RunUntil(() => vehicles.InVehicle);
        _visit.Run(1.5);
        Assert.True(map.Map.Signs.Scale < scaleOnFoot);

        var seen = new HashSet<string>();
        // The same panels are used twice: they must be whole after the drive, and a dent in one of
        // them then proves the crash.
        var metal = car.Object.FindAllInChildren<DentedPanel>().Select(panel => panel.Metal).ToList();
        // Points are 2 m apart, so the first 20 m are skipped; the car stands 8 m into the first
        // lane and would have some of them behind it.
        foreach (var goal in way.SelectMany(PointsOn).Skip(10))
        {
            // Steering happens inside the condition, and a goal counts as reached from less than 8
            // m away.
            _visit.RunUntil(() => HeadFor(car, goal, kmh: 40) < 8);
            seen.Add(_visit.Get<WorldDistrictsService>().DistrictId);
        }

        Assert.True(seen.Count >= 3, string.Join(", ", seen));
        Assert.All(metal, panel => Assert.True(panel.IsWhole));

        var wall = HouseAhead(car);
        _visit.RunUntil(() =>
        {
            HeadFor(car, wall, kmh: 60);
            return metal.Exists(panel => !panel.IsWhole);
        });
        // The keys are still as the last HeadFor left them, so they are released before the space
        // key brakes the car.
        Hold(gas: false, brake: false, steer: 0);
        _visit.Hands.Input.State.Key("space", true, default);
        _visit.Run(2); // in the moment of the blow it stands too, and then rolls back
        _visit.RunUntil(() => car.Controller.SpeedKmh < 1);
        _visit.Hands.Input.State.Key("space", false, default);
        _visit.Hands.Key("f");
        _visit.RunUntil(() => vehicles is { InVehicle: false, IsInTransition: false });
        _visit.Run(1.5);

        Assert.InRange(Vector3.Distance(_visit.Player!.Position, car.Transform.Position), 1, 5);
        Assert.Equal(scaleOnFoot, map.Map.Signs.Scale);
    }

    private static IReadOnlyList<Lane> AllLanes => SharedCity.GetLanesAsync().Result.All;

    /// <summary>A good way into each of them. Null where the street ends, bends or narrows before.</summary>
    private static List<Lane>? StraightThroughThreeDistricts(Lane first)
    {
        List<Lane> way = [first];
        // Lanes are grouped by the district at their middle, and a district counts once its lanes
        // add up to more than 80 m: two of 50 m do, one of 70 m does not.
        while (way.GroupBy(lane => Districts.At(lane.At(lane.Length / 2))).Count(lanes => lanes.Sum(lane => lane.Length) > 80) < 3)
        {
            // Follows the first turn that bends less than 10 degrees into a lane that is not
            // narrow. The limit of 40 lanes also ends a way that runs in a circle.
            if (way.Count > 40 || way[^1].Turns.FirstOrDefault(turn => MathF.Abs(turn.Angle) < 10 && !turn.To.IsNarrow) is not { } next)
                return null;

            way.Add(next.To);
        }

        return first.IsNarrow ? null : way;
    }

    /// <summary>
    /// The length is cut to whole metres first: 41.9 m gives 41 / 2 + 1 = 21 points, from 0 to 40
    /// m.
    /// </summary>
    private static IEnumerable<Vector2> PointsOn(Lane lane) => Enumerable.Range(0, (int)lane.Length / 2 + 1).Select(i => lane.At(i * 2));

    private static Vector2 HouseAhead(Car car)
    {
        // Plans are flat, so the world's Z becomes the plan's Y. The house whose centre is nearest
        // to a point 45 m ahead is chosen.
        var ahead = car.Transform.Position + car.Transform.Forward * 45;
        return SharedCity.GetPlanAsync().Result.Houses.SelectMany(block => block).Select(house => house.Centre)
            .MinBy(middle => Vector2.Distance(middle, new(ahead.X, ahead.Z)));
    }

    private Car BringCar(Lane lane)
    {
        var place = lane.At(8);
        // The command carries whole metres, and the 3 m allowed below cover the rounding.
        _visit.Say(FormattableString.Invariant($"tp {place.X:0} {place.Y:0}"));
        _visit.RunUntil(() => Vector2.Distance(new(_visit.Player!.Position.X, _visit.Player.Position.Z), place) < 3);
        _visit.Read();
        _visit.Say("car walnut");
        // The car may be found before it is ready, so the wait is for its initialization too.
        _visit.RunUntil(() => _visit.Host.Scenes.Find<Car>() is { IsInitialized: true });
        _visit.Run(1);
        return _visit.Host.Scenes.Find<Car>()!;
    }

    /// <returns>Metres to go.</returns>
    private float HeadFor(Car car, Vector2 goal, float kmh)
    {
        var way = (new Vector3(goal.X, 0, goal.Y) - car.Transform.Position).X0Z();
        var aside = Vector3.Dot(Vector3.Normalize(way), car.Transform.Right);
        // At 40 km/h as the target, gas is held below 40, nothing from 40 to 46 and the brake
        // above that. Within about 2 degrees of the goal the wheel is left straight, so that the
        // car does not weave.
        Hold(car.Controller.SpeedKmh < kmh, car.Controller.SpeedKmh > kmh + 6, MathF.Abs(aside) < 0.04f ? 0 : MathF.Sign(aside));
        return way.Length();
    }

    private void Hold(bool gas, bool brake, int steer)
    {
        // All four keys are set on each call, so a new direction also releases the opposite key; a
        // negative steer means left.
        var keys = _visit.Hands.Input.State;
        keys.Key("w", gas, default);
        keys.Key("s", brake, default);
        keys.Key("a", steer < 0, default);
        keys.Key("d", steer > 0, default);
    }
}
