/*
 * Drives a real car through the city by the line of the route service and fails if it doesn't
 * arrive in time or is left too long without a line near by. Drive sets up one journey and decides
 * in every pass whether to go on, back off or miss a bend on purpose. Steer turns that into pedals
 * and wheel, aiming at points that Goal picks on a fitting lane and Ahead measures along the line.
 * The journey is over when the path no longer exists.
 */
using System.Numerics;
using Korvane.Content.Traffic;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.UI.Map.PathService;
using Korvane.Plan;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Scenarios.Visiting;

/// <summary>Somebody who knows nothing of the city but the line on the small map, and keeps to the right-hand side of the street.</summary>
public sealed class GuidedDriveTests(ITestOutputHelper output)
{
    private const float Fast = 13, Slow = 5; // metres a second
    private const float Sight = 5, Across = 14, OffTheLine = 15; // metres
    /// <summary>
    /// Seconds without progress before the car backs off, seconds that it then goes backwards, and
    /// the limit for being away from the line.
    /// </summary>
    private const double Patience = 2.5, Backwards = 2, LongestWait = 3; // seconds

    private static readonly (string From, string To)[] Drives =
    [
        ("taxi_1", "townhall_1"), ("cafe_1", "house_1"), ("shop_5", "house_6"), ("shop_4", "garage_3"), ("bank_1", "media_1"),
        ("cars_1", "gunshop_1"), ("house_3", "gas_station_6"), ("truck_1", "gas_station_5"), ("rent_2", "gas_station_1"),
        ("farm_1", "store_3"), ("store_4", "clothes_3"), ("mark_14", "police_1"), ("farm_2", "shop_8"), ("army_1", "gang_4"),
        ("gas_station_7", "hospital_2"), ("blackmarket_1", "garage_1"), ("port_1", "mark_16"),
    ];

    /// <summary>Takes some minutes: run it after changes to streets, ways or cars.</summary>
    [Fact(Explicit = true)]
    public void Whoever_follows_the_line_in_a_real_car_arrives()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Read();
        var late = new List<string>();
        foreach (var (from, to) in Drives)
        {
            // A failed drive is only noted, so the remaining ones still run and the assertion
            // lists all that were late.
            if (!Drive(visit, Places.Named(from), Places.Named(to)))
                late.Add($"{from} to {to}");
        }

        Assert.Empty(late);
    }

    /// <summary>Through four districts; wherever a bend comes up, the driver goes on straight for some seconds.</summary>
    [Fact(Explicit = true)]
    public void Whoever_misses_a_bend_soon_has_a_new_way_and_arrives_all_the_same()
    {
        using var visit = new Visit();
        visit.Enter();
        visit.Read();
        Assert.True(Drive(visit, Places.Named("port_1"), Places.Named("hospital_2"), mistakes: 5));
    }

    private bool Drive(Visit visit, Place from, Place to, int mistakes = 0)
    {
        var (begin, end) = (StreetAt(from.Position), StreetAt(to.Position));
        visit.Say(FormattableString.Invariant($"tp {begin.X:0.0} {begin.Y:0.0}"));
        visit.Run(3);
        visit.Say("drive saffron");
        var vehicles = visit.Get<IVehicleInteractionService>();
        visit.RunUntil(() => vehicles is { InVehicle: true, IsInTransition: false });
        visit.Read();
        var (paths, car) = (visit.Get<MapPathService>(), ((Car)vehicles.Vehicle!).Controller);
        visit.RunUntil(() => car.IsEngineRunning);
        paths.CreatePath<AutoPath>(new(end.X, 0, end.Y));
        // The path is there only some time after it is asked for, and the code below reads its
        // points.
        visit.RunUntil(() => paths.GetPath<AutoPath>() is { IsRoadExist: true });

        var path = paths.GetPath<AutoPath>()!;
        var (now, left, metres, last, backs) = (visit.Host.Time.RealTime, LengthOf(path.Points), 0f, car.Body.Position, 0);
        var (began, since, place, back) = (now, now, last, 0d);
        // A mistake lasts until astray, which at 0 means none so far.
        var (astray, seen, lost) = (0d, now, 0d); // until when, when the line was last near, and how long it wasn't at most
        output.WriteLine($"{from} to {to}: {left:0} m");
        car.OverridesInputs = true;
        car.Collided += Tell;
        // The limit is 40 seconds plus one for every 4 metres of the first line: 600 m give 190
        // seconds.
        while (paths.GetPath<AutoPath>() is { IsRoadExist: true } && now < began + 40 + left / 4)
        {
            var pause = now + 20; // each stretch has a patience of its own
            visit.RunUntil(() =>
            {
                now = visit.Host.Time.RealTime;
                var here = car.Body.Position;
                (metres, last) = (metres + Vector3.Distance(here, last), here);
                // The clock of patience starts anew only when the car is more than 1.5 m from the
                // last noted place, so trembling on the spot is no progress.
                if (Vector3.Distance(here, place) > 1.5f)
                    (place, since) = (here, now);
                // Leaves before the points are read, since Ahead needs at least one.
                if (!path.IsRoadExist)
                    return true;

                // Setting since ahead gives the car time to back off first. Stuck at second 10, it
                // reverses until 12 and, if it still hasn't moved, tries again after 14.5.
                if (now > since + Patience)
                {
                    (back, since, backs) = (now + Backwards, now + Backwards, backs + 1);
                    output.WriteLine($"  stuck at {here:0.0}, heading {car.Body.Forward:0.0}, line {string.Join(' ', path.Points.Take(4).Select(point => $"{point:0.0}"))}");
                }

                var bend = Wheel.Degrees(Ahead(path.Points, Wheel.Flat(here), 25).Way, Wheel.Flat(car.Body.Forward));
                // A bend of more than 45 degrees within 25 m is missed on purpose for 6 seconds.
                // After a mistake at second 100 the next can come only after 126, which leaves
                // time for a new way.
                if (mistakes > 0 && now > astray + 20 && MathF.Abs(bend) > 45)
                    (mistakes, astray) = (mistakes - 1, now + 6);
                // With 0 metres Ahead gives the nearest point of the line itself.
                if (Vector2.Distance(Ahead(path.Points, Wheel.Flat(here), 0).Point, Wheel.Flat(here)) < OffTheLine)
                    seen = now;
                lost = Math.Max(lost, now - seen);
                // During a mistake the line is replaced by one that runs 100 m straight on from
                // the car.
                Steer(car, now < astray ? [here, here + car.Body.Forward * 100] : path.Points, isBackwards: now < back);
                return now > pause || paths.GetPath<AutoPath>() is not { IsRoadExist: true };
            });
        }

        car.Collided -= Tell;
        var isThere = paths.GetPath<AutoPath>() is not { IsRoadExist: true };
        output.WriteLine($"  {(isThere ? "there" : "CAUGHT")} after {metres:0} m and {now - began:0} s, {backs} times backwards");
        output.WriteLine($"  at most {lost:0.0} s without a line near by, {mistakes} mistakes left");
        (car.Throttle, car.Brake) = (0, 1);
        // The brake works through the overridden inputs, so they are given back only once the car
        // has nearly stopped.
        visit.RunUntil(() => car.SpeedKmh < 2);
        car.OverridesInputs = false;
        paths.RemovePath<AutoPath>();
        visit.Say("scrap");
        visit.RunUntil(() => !vehicles.InVehicle);
        // Arriving isn't enough: the line must have come back within 3 seconds each time, and all
        // planned mistakes must have been made.
        return isThere && lost < LongestWait && mistakes == 0;

        void Tell(in Contact contact)
        {
            // Only the speed along the normal counts, so scraping along a wall isn't written down.
            // Bumps are logged and don't fail the drive.
            if (MathF.Abs(Vector3.Dot(contact.RelativeVelocity, contact.Normal)) > 1)
                output.WriteLine($"  bump into {contact.Other.Object.Name} at {contact.Points.Middle:0.0} with {car.SpeedKmh:0} km/h");
        }
    }

    /// <summary>Between fields there are only tracks, which no lane of the traffic follows.</summary>
    private static Vector2 StreetAt(Vector2 place)
    {
        // A lane nearer than 150 m gives its closest point; otherwise it is the middle of the
        // nearest stretch of street that has lanes.
        var lane = SharedCity.GetLanesAsync().Result.Near(place);
        if (lane.DistanceTo(place) < 150)
            return lane.At(lane.Along(place));

        var streets = SharedCity.GetPlanAsync().Result.Streets;
        return streets.Lines.Where(static line => line.Value.Lanes > 0)
            .Select(line => Vector2.Lerp(streets.Nodes[line.Key.A], streets.Nodes[line.Key.B], 0.5f)).MinBy(middle => Vector2.Distance(middle, place));
    }

    private static void Steer(CarController car, IReadOnlyList<Vector3> line, bool isBackwards)
    {
        // With fewer than two points there is no direction, and the pedals stay as they were.
        if (line.Count < 2)
            return;

        var (place, ahead, speed) = (Wheel.Flat(car.Body.Position), Wheel.Flat(car.Body.Forward), car.ForwardSpeed);
        // Both points move away with speed: at 10 m/s the wheel follows one 9 m ahead, and the
        // pace also heeds one 28 m ahead, so the car slows before the bend.
        var near = Goal(line, place, Sight + Math.Max(speed, 0) * 0.4f);
        var (turn, bend) = (Wheel.Degrees(near - place, ahead), Wheel.Degrees(Goal(line, place, 10 + speed * 1.8f) - place, ahead));
        // The larger angle decides: straight on gives 13 m/s, 17.5 degrees give 9, and 35 or more
        // give 5.
        var wanted = float.Lerp(Fast, Slow, Math.Min(Math.Max(MathF.Abs(turn), MathF.Abs(bend)) / 35, 1));
        // Backwards, the car brakes first while it still rolls forward, stays near 3 m/s and locks
        // the wheel away from the goal, which swings its nose towards it. Forwards, 25 degrees
        // mean full lock.
        if (isBackwards)
            (car.Throttle, car.Brake, car.Direction, car.Steer) = (speed < -3 ? 0 : 0.6f, speed > 0.5f ? 1 : 0, -1, turn > 0 ? -1 : 1);
        else
            (car.Throttle, car.Brake, car.Direction, car.Steer) = (Math.Clamp((wanted - speed) / 2, 0, 1), Math.Clamp((speed - wanted) / 3, 0, 1), 1, Math.Clamp(turn / 25, -1, 1));
        car.Handbrake = 0;
    }

    /// <summary>A point of the line some metres on, but on the right-hand side of a street that leads there.</summary>
    private static Vector2 Goal(IReadOnlyList<Vector3> line, Vector2 place, float metres)
    {
        var (point, way) = Ahead(line, place, metres);
        List<Lane> lanes = [];
        SharedCity.GetLanesAsync().Result.CollectNear(point, lanes);
        // A product above 0.8 means within about 37 degrees of the line, which rules out oncoming
        // lanes. If none fits, MinBy gives null.
        var lane = lanes.Where(lane => Vector2.Dot(lane.Direction, way) > 0.8f).MinBy(lane => lane.DistanceTo(point));
        // The point of the line itself serves where the lane is 14 m away or more, or where the
        // point lies beyond one of its ends.
        return lane is not null && lane.DistanceTo(point) < Across && lane.Along(point) is var along && along > 0 && along < lane.Length ? lane.At(along) : point;
    }

    /// <summary>
    /// Finds the point of the line nearest to the place, goes on from there by the given metres,
    /// and returns where that ends and the direction of that stretch.
    /// </summary>
    private static (Vector2 Point, Vector2 Way) Ahead(IReadOnlyList<Vector3> line, Vector2 place, float metres)
    {
        var (first, nearest, from) = (1, float.MaxValue, Wheel.Flat(line[0]));
        // Only the first five stretches are searched, so a later part of the route that passes
        // close by can't be taken for the present one.
        for (var i = 1; i < Math.Min(line.Count, 6); i++) // the line is a little older than the place
        {
            var (a, b) = (Wheel.Flat(line[i - 1]), Wheel.Flat(line[i]));
            // The place is projected onto the stretch and kept between its ends; the 0.01 prevents
            // a division by zero when two points coincide.
            var point = a + (b - a) * Math.Clamp(Vector2.Dot(place - a, b - a) / Math.Max((b - a).LengthSquared(), 0.01f), 0, 1);
            // The small margin keeps the earlier stretch when both meet at the nearest point.
            if (Vector2.Distance(point, place) < nearest - 0.01f)
                (first, nearest, from) = (i, Vector2.Distance(point, place), point);
        }

        for (var i = first; i < line.Count; i++)
        {
            var way = Wheel.Flat(line[i]) - from;
            // With 25 m to go and 10 m to the next corner, 15 m remain for the stretch behind it.
            // A line that is too short gives its last point. A stretch of almost no length isn't
            // normalized, as that would give NaN.
            if (way.Length() > metres || i == line.Count - 1)
                return (from + way * Math.Min(metres / Math.Max(way.Length(), 0.01f), 1), way.Length() < 0.01f ? way : Vector2.Normalize(way));
            (metres, from) = (metres - way.Length(), Wheel.Flat(line[i]));
        }

        // Reached only with a line of a single point, which has no direction.
        return (from, default);
    }

    private static float LengthOf(IReadOnlyList<Vector3> line) => line.Zip(line.Skip(1), Vector3.Distance).Sum();
}
