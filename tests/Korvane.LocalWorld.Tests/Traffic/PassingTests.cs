/*
 * Puts an obstacle in a street, be it a player on foot, a car or a lorry, and runs the city to see
 * how the LaneDrivers wait, pass, back up or turn round. StreetWatch provides the city, its player
 * and the roadway, brings the cars and runs the time. Places are reckoned along a lane: At turns
 * metres into a point, Along turns a point back into metres, and Left shifts it sideways.
 * Conditions given to Run and RunUntil often carry assertions too, so that a rule is checked all
 * the way and not only at the end. Whatever removes drivers or makes them appear does so inside
 * World.Host.Enter.
 */
using System.Numerics;
using Korvane.Game.Core.Vehicle.Network.CarPhysics;
using Korvane.LocalWorld.Tests.Inhabitants;
using Korvane.LocalWorld.Traffic;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;

namespace Korvane.LocalWorld.Tests.Traffic;

/// <summary>What the traffic does when somebody stands in its way.</summary>
public sealed class PassingTests
{
    /// <summary>
    /// The player of the StreetWatch starts at one of these, and several tests then take the lane
    /// nearest to it.
    /// </summary>
    private static readonly Vector2 Orchard = Places.Named("shop_4").Position, OldQuay = new(-3510, -1562), Downtown = Places.Named("shop_6").Position, Port = new(1131, -1953);

    [Theory]
    [InlineData(true, Label = "a player")]
    [InlineData(false, Label = "a car that somebody has left")]
    public void Who_stands_in_the_lane_is_waited_for_and_then_passed(bool isPlayer)
    {
        using var watch = new StreetWatch(seed: 30, Orchard);
        var (driver, lane) = watch.PutOnStraightLane();
        var place = lane.At(lane.Open.From + 45);
        if (isPlayer)
            watch.MoveTo(place);
        else
            watch.BringCar(place, lane.Direction);
        var obstacle = isPlayer ? new Footprint(place, 0.3f) : Footprint.Along(place, lane.Direction, 2.2f, 0.9f);

        var waited = 0f;
        // While it waits for the driver to be 12 m past the obstacle, the condition also checks
        // that they don't touch and keeps the longest wait.
        Assert.True(watch.RunUntil(() =>
        {
            Assert.False(StreetWatch.Touch(StreetWatch.BodyOf(driver.Vehicle), obstacle));
            waited = Math.Max(waited, driver.WaitedSeconds);
            return lane.Along(driver.Place) > lane.Along(place) + 12;
        }, seconds: 60));
        // Less than 4 seconds would mean that the driver hadn't really waited before it pulled
        // out.
        Assert.InRange(waited, 4, 40);
        // Having passed, it has to be back in the middle of its lane.
        Assert.InRange(lane.DistanceTo(driver.Place), 0, 0.1f);
    }

    [Fact]
    public void No_tail_swings_into_somebody_who_stands_in_the_mouth_of_a_crossing()
    {
        const float Tail = 2.55f, HalfWidth = 0.95f, Shoulders = 0.3f; // the first two of the longest car that drives there
        var place = new Vector2(-2799.7f, -1666);
        using var watch = new StreetWatch(seed: 40, place);
        watch.MoveTo(place);
        var (nearest, passed) = (float.MaxValue, new HashSet<LaneDriver>());
        watch.Run(600, () =>
        {
            foreach (var driver in watch.Roadway.Drivers.Where(driver => Vector2.Distance(driver.Place, place) < 5))
            {
                var forward = driver.Vehicle.Networked.Object.Transform.Forward;
                var (way, ahead) = (place - driver.Place, Vector2.Normalize(new(forward.X, forward.Z)));
                // Distance from the car's outline to the place. The way there is split into metres
                // across and along the car, half the car's size is taken off, and what is negative
                // becomes 0. With 1.65 m across and 1 m along, that leaves (0.70, -1.55), so 0.70
                // m, and 0.40 m once the shoulders are taken off. Abs makes left and right, front
                // and tail alike.
                var gap = Vector2.Abs(new(Vector2.Dot(way, new(ahead.Y, -ahead.X)), Vector2.Dot(way, ahead))) - new Vector2(HalfWidth, Tail);
                nearest = Math.Min(nearest, Vector2.Max(gap, default).Length() - Shoulders);
                passed.Add(driver);
            }
        }, step: 0.04f);
        // If hardly anybody came by, the distance below would say little.
        Assert.InRange(passed.Count, 3, int.MaxValue);
        // The upper bound shows that somebody did come close, so the test has met the case that it
        // is about.
        Assert.InRange(nearest, 0.35f, 1);
    }

    /// <param name="aside">Metres to the left of its lane.</param>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(-1)]
    [InlineData(1.9f, Label = "in the middle of the street")]
    public void A_car_stands_before_somebody_who_runs_towards_it_and_until_they_have_passed(float aside)
    {
        const float RunningSpeed = 8, HalfCar = 2.4f;
        using var watch = new StreetWatch(seed: 30, Orchard);
        var (driver, lane) = watch.PutOnStraightLane();
        var (along, stood) = (lane.Open.From + 78, 0f);
        // Ends when the runner is 2.4 m behind the middle of the car, and so past its tail.
        while (along - lane.Along(driver.Place) > -HalfCar)
        {
            along -= RunningSpeed * StreetWatch.Step;
            watch.MoveTo(lane.At(along) + lane.Left * aside);
            // Any movement starts the count again, so what remains is the unbroken standstill up
            // to the moment of passing.
            stood = driver.Speed > 0 ? 0 : stood + StreetWatch.Step;
        }

        // At 8 m a second, 1.4 seconds are about 11 m of running before a car that already stands;
        // more than 4 would mean that it stopped needlessly early.
        Assert.InRange(stood, 1.4f, 4);
    }

    /// <param name="isFirst">At the crossing itself; else behind a car that waits there.</param>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_waits_at_a_crossing_is_neither_honked_at_nor_overtaken(bool isFirst)
    {
        using var watch = new StreetWatch(seed: 30, Orchard);
        var (driver, lane) = watch.PutOnStraightLane();
        // Either the car stands 3 m before the end of the lane, or it stands 10 m before it with
        // another in front at 3 m.
        var place = lane.At(lane.Open.To - (isFirst ? 3 : 10));
        if (!isFirst)
            watch.BringDriver(lane.At(lane.Open.To - 3), lane.Direction);
        watch.BringDriver(place, lane.Direction);
        Assert.True(watch.RunUntil(() =>
        {
            using var entered = watch.City.World.Host.Enter();
            // A parked driver isn't on the road, so it is set at the start of the lane, with room
            // behind it, until it has come up and waits.
            if (driver.IsParked) // it shall join the queue
                driver.Appear(lane, lane.Open.From + LaneDriver.Room + 1);
            return driver.WaitedSeconds > 0 && Vector2.Distance(driver.Place, place) < 25; // others may stand between
        }, seconds: 90));

        // For nine seconds it may neither honk nor leave the middle of its lane by more than 0.1
        // m, which is how pulling out would show.
        watch.Run(9, () => Assert.False(driver.IsHonking || lane.DistanceTo(driver.Place) > 0.1f, $"{driver.WaitedSeconds:0.0} s"));
    }

    [Fact]
    public void Who_stands_nose_to_nose_with_a_player_backs_up_and_drives_round()
    {
        using var watch = new StreetWatch(seed: 30, Orchard);
        var (driver, lane) = watch.PutOnStraightLane();
        Assert.True(watch.RunUntil(() => lane.Along(driver.Place) > lane.Open.From + 20, seconds: 20));
        // The car faces the driver, 4.9 m from middle to middle, which is too close to steer round
        // without backing up first.
        watch.BringCar(driver.Place + lane.Direction * 4.9f, -lane.Direction);
        var place = driver.Place;
        // The player steps a metre beyond the kerb, so that only the car is in the way.
        watch.MoveTo(place + new Vector2(lane.Direction.Y, -lane.Direction.X) * (lane.ToKerb + 1));

        Assert.True(watch.RunUntil(() => lane.Along(driver.Place) > lane.Along(place) + 15, seconds: 60), $"{lane.Along(driver.Place) - lane.Along(place):0.0} m, waits {driver.WaitedSeconds:0} s");
    }

    /// <param name="aside">Metres to the left of its lane.</param>
    /// <param name="next">Metres from there to another car, in the other lane.</param>
    [Theory]
    [InlineData("Old Quay", 0.7f, 0, 0, Label = "a little too far to the left in a narrow lane")]
    [InlineData("Old Quay", 1.2f, 180, 0, Label = "in its very middle")]
    [InlineData("Orchard", 0.4f, 0, 0, Label = "between parked cars")]
    [InlineData("Downtown", 1.7f, 0, 0, Label = "in the middle of a wide street")]
    [InlineData("Downtown", 3.5f, 0, 0, Label = "on the wrong side")]
    [InlineData("Downtown", 0, 0, 25, Label = "one in each lane")]
    public void Traffic_gets_past_whoever_leaves_it_room(string district, float aside, float turn, float next)
    {
        using var watch = new StreetWatch(seed: 40, district switch { "Old Quay" => OldQuay, "Orchard" => Orchard, _ => Downtown });
        // The nearest lane with more than 25 m of open road, in a street of at most two lanes,
        // that leads on somewhere, so that traffic has a reason to come through.
        var lane = watch.Streets.Lanes.All.Where(static lane => lane.Open.To - lane.Open.From > 25 && lane.Street.Lanes <= 2 && lane.Turns.Count > 0)
            .MinBy(lane => lane.DistanceTo(watch.Player.Place))!;
        var place = lane.At((lane.Open.From + lane.Open.To) / 2) + lane.Left * aside;
        // Waits for a gap, or the obstacle could be set down on top of a car that is just driving
        // by.
        Assert.True(watch.RunUntil(() => !watch.Roadway.Drivers.Exists(driver => Vector2.Distance(driver.Place, place) < 12), seconds: 60));
        // The turn is in degrees and the rotation wants radians; 180 makes the car face against
        // its lane.
        var way = Vector2.Transform(lane.Direction, Matrix3x2.CreateRotation(turn * MathF.PI / 180));
        watch.BringDriver(place, way);
        // The second car stands one lane's width to the left and faces the opposite way to the
        // first.
        if (next > 0)
            watch.BringDriver(place + lane.Direction * next + lane.Left * Lane.Width, -way);
        var passed = WatchPassing(watch, lane, place);
        // At least two have to get past in the lane's direction and two against it, so that
        // neither side is left stuck.
        Assert.InRange(passed.Count(static driver => driver.Item2), 2, int.MaxValue);
        Assert.InRange(passed.Count(static driver => !driver.Item2), 2, int.MaxValue);
    }

    /// <param name="before">Metres to the crossing.</param>
    /// <param name="aside">Metres to the left of its lane.</param>
    [Theory]
    [InlineData(0, 0.8f, 25)]
    [InlineData(0, 0.8f, -25)]
    [InlineData(4, 0.8f, 12)]
    [InlineData(10, 0.8f, 25)]
    public void A_lorry_that_stands_askew_before_a_crossing_is_passed_on_the_other_side(float before, float aside, float turn)
    {
        const uint Lorry = 114;
        using var watch = new StreetWatch(seed: 40, Port);
        var lane = watch.Streets.Lanes.Near(Port);
        var place = lane.At(lane.Open.To - before) + lane.Left * aside;
        using (watch.City.World.Host.Enter())
        {
            // Clears the spot at once instead of waiting for a gap. The array is a copy, as
            // removing vehicles may change the list that is being gone through.
            foreach (var driver in watch.Roadway.Drivers.Where(driver => Vector2.Distance(driver.Place, place) < 14).ToArray())
                watch.City.Resolve<WorldVehicles>().Remove(driver.Vehicle);
        }

        watch.BringDriver(place, Vector2.Transform(lane.Direction, Matrix3x2.CreateRotation(turn * MathF.PI / 180)), Lorry);
        // Counts pairs of driver and direction, so a driver who comes by both ways counts twice.
        Assert.InRange(WatchPassing(watch, lane, place).Count, 3, int.MaxValue);
    }

    [Theory]
    [InlineData("shop_4", Label = "between parked cars")]
    [InlineData("house_7", Label = "among villas")]
    public void Behind_a_lorry_that_bars_the_street_cars_turn_round_and_touch_nothing(string near)
    {
        const uint Lorry = 114;
        using var watch = new StreetWatch(seed: 40, Places.Named(near).Position);
        var lane = watch.Streets.Lanes.All.Where(static lane => lane.Open.To - lane.Open.From > 25 && lane.Street.Lanes <= 2 && lane.Turns.Count > 0)
            .MinBy(lane => lane.DistanceTo(watch.Player.Place))!;
        // HalfWidth less ToKerb is the way from the middle of the lane to the middle of the
        // street; the lorry stands 0.3 m short of that. With 5 m and 2 m it would be 2.7 m to the
        // left.
        var place = lane.At((lane.Open.From + lane.Open.To) / 2) + lane.Left * (lane.Street.HalfWidth - lane.ToKerb - 0.3f);
        var vehicles = watch.City.Resolve<WorldVehicles>();
        using (watch.City.World.Host.Enter())
        {
            foreach (var driver in watch.Roadway.Drivers.Where(driver => Vector2.Distance(driver.Place, place) < 14).ToArray())
                vehicles.Remove(driver.Vehicle);
        }

        // The angle here is in radians, a little over 11 degrees.
        watch.BringDriver(place, Vector2.Transform(lane.Direction, Matrix3x2.CreateRotation(0.2f)), Lorry);
        watch.MoveTo(place - lane.Left * (lane.ToKerb + 1.5f)); // who is seen isn't taken elsewhere
        var turned = new HashSet<LaneDriver>();
        watch.Run(300, () =>
        {
            foreach (var driver in watch.Roadway.Drivers.Where(driver => Vector2.Distance(driver.Place, place) < 60))
            {
                Assert.InRange(driver.WaitedSeconds, 0, 90);
                // Seen in the middle of turning round: within about 6 degrees of standing square
                // to the lane, and less than 4 m to the side of the lorry's place, so that
                // somebody on a cross street further off doesn't count.
                if (MathF.Abs(Vector2.Dot(driver.Ahead, lane.Direction)) < 0.1f && MathF.Abs(Vector2.Dot(driver.Place - place, lane.Left)) < 4 && lane.Along(driver.Place) > lane.Open.From)
                    turned.Add(driver);
                var body = StreetWatch.BodyOf(driver.Vehicle);
                // What else stands there is checked first, and then the other drivers' cars.
                foreach (var other in watch.Roadway.OthersNear(driver.Place, 3))
                    Assert.False(StreetWatch.Touch(body, other.Shape), $"{driver.Vehicle} touches what stands at {other.Shape.From}");
                Assert.DoesNotContain(watch.Roadway.Drivers, other => other != driver && StreetWatch.Touch(body, StreetWatch.BodyOf(other.Vehicle)));
            }
        });
        Assert.InRange(turned.Count, 2, int.MaxValue);
    }

    /// <returns>Who came by, and whether they drove the lane's way.</returns>
    private static HashSet<(LaneDriver, bool)> WatchPassing(StreetWatch watch, Lane lane, Vector2 place)
    {
        var passed = new HashSet<(LaneDriver, bool)>();
        watch.Run(240, () =>
        {
            foreach (var driver in watch.Roadway.Drivers)
            {
                var (ahead, near) = (driver.Car.Vehicle.Networked.Object.Transform.Forward, Vector2.Distance(driver.Place, place) < 5);
                // A positive product means that the car points the lane's way rather than against
                // it.
                if (near)
                    passed.Add((driver, Vector2.Dot(new(ahead.X, ahead.Z), lane.Direction) > 0));
                if (Vector2.Distance(driver.Place, place) < 40)
                    Assert.InRange(driver.WaitedSeconds, 0, 90);
            }
        });
        return passed;
    }

    [Fact]
    public void Whoever_bars_the_whole_street_has_room_to_leave_and_then_all_drive_on()
    {
        using var watch = new StreetWatch(seed: 40, OldQuay);
        var lane = watch.Streets.Lanes.Near(OldQuay);
        var place = lane.At((lane.Open.From + lane.Open.To) / 2) + lane.Left * 1.2f;
        var car = watch.BringDriver(place, lane.Left);
        // The street counts as blocked once at least two drivers nearby have waited for more than
        // 10 seconds.
        Assert.True(watch.RunUntil(() => Near().Count(static driver => driver.WaitedSeconds > 10) > 1, seconds: 240));

        // Nobody who waits may crowd the car that bars the street or stand outside their own lane,
        // or it would have no room to leave.
        Assert.DoesNotContain(Near(), driver => driver.WaitedSeconds > 0
            && (StreetWatch.BodyOf(driver.Vehicle).IsWithin(3, place) || watch.Streets.Lanes.Near(driver.Place).DistanceTo(driver.Place) > 0.3f));
        // This speed covers 60 m in a single step, and the zero after it brings the car to a halt
        // there.
        watch.Drive(car, lane.Left * (60 / StreetWatch.Step));
        watch.Drive(car, Vector2.Zero);
        watch.Run(45);
        // Whoever had stood for all of the 45 seconds would be above 40.
        Assert.DoesNotContain(Near(), static driver => driver.WaitedSeconds > 40);

        // Looks anew at each call, so the later checks see who is there by then.
        IEnumerable<LaneDriver> Near() => watch.Roadway.Drivers.Where(driver => !driver.IsParked && Vector2.Distance(driver.Place, place) < 30);
    }

    [Fact]
    public void Who_meets_somebody_on_the_wrong_side_goes_back_to_its_lane_and_tries_again()
    {
        using var watch = new StreetWatch(seed: 30, Orchard);
        var (driver, lane) = watch.PutOnStraightLane();
        var place = lane.At(lane.Open.From + 45) + lane.Left * 0.6f;
        // Two cars 7 m apart make the way round long enough for the driver to meet somebody on it.
        watch.BringCar(place, lane.Direction);
        watch.BringCar(place + lane.Direction * 7, lane.Direction);
        // More than 2 m from the middle of its lane, it is out on the other side and passing.
        Assert.True(watch.RunUntil(() => lane.DistanceTo(driver.Place) > 2, seconds: 60));

        var other = watch.BringDriver(driver.Place + lane.Direction * 8, -lane.Direction);
        // It has given way when it stands in its own lane again, more than 6 m behind the middle
        // of the first car.
        Assert.True(watch.RunUntil(() => driver.Speed == 0 && lane.DistanceTo(driver.Place) < 0.1f && lane.Along(driver.Place) < lane.Along(place) - 6, seconds: 20));

        watch.Drive(other, lane.Direction * (60 / StreetWatch.Step));
        watch.Drive(other, Vector2.Zero);
        Assert.True(watch.RunUntil(() => lane.Along(driver.Place) > lane.Along(place) + 12, seconds: 40));
    }

    [Fact]
    public void A_queue_backs_up_when_a_player_stands_nose_to_nose_with_its_first()
    {
        using var watch = new StreetWatch(seed: 30, Orchard);
        var (driver, lane) = watch.PutOnStraightLane();
        watch.MoveTo(lane.At(lane.Open.From + 45)); // on foot, so that a queue forms
        Assert.True(watch.RunUntil(() => driver.Speed == 0, seconds: 20));
        var next = watch.Roadway.Drivers.First(other => other != driver);
        // The second driver is put 12 m behind the first and has the next three seconds to close
        // up.
        using (watch.City.World.Host.Enter())
            next.Appear(lane, lane.Along(driver.Place) - 12);
        watch.Run(3);
        var place = driver.Place;
        // Now a car takes the place of the player on foot, so close that the first driver needs
        // room behind it, where the second one stands.
        watch.BringDriver(place + lane.Direction * 4.9f, -lane.Direction);
        watch.MoveTo(place + new Vector2(lane.Direction.Y, -lane.Direction.X) * (lane.ToKerb + 1));

        Assert.True(watch.RunUntil(() => lane.Along(driver.Place) > lane.Along(place) + 15 && lane.Along(next.Place) > lane.Along(place) + 15, seconds: 90),
            $"{lane.Along(driver.Place) - lane.Along(place):0.0} and {lane.Along(next.Place) - lane.Along(place):0.0} m");
    }

    [Fact]
    public void A_queue_that_a_player_has_shoved_together_comes_apart_and_drives_round()
    {
        const float Touching = 4.3f;
        using var watch = new StreetWatch(seed: 30, Orchard);
        var (driver, lane) = watch.PutOnStraightLane();
        var place = lane.At(lane.Open.From + 60);
        LaneDriver[] queue = [driver, .. watch.Roadway.Drivers.Where(other => other != driver).Take(2)];
        watch.BringDriver(place + lane.Direction * Touching, lane.Direction);
        using (watch.City.World.Host.Enter())
        {
            for (var i = 0; i < queue.Length; i++)
            {
                // The three stand at 60, 55.7 and 51.4 m, and the player's car at 64.3 m, with no
                // gap to pull out from.
                queue[i].Appear(lane, lane.Open.From + 60 - i * Touching);
                // Standing still from the start, they don't run into each other before the test
                // begins.
                queue[i].Vehicle.Networked.Object.Get<CarInputSync>().Server.Velocity = default;
                watch.City.Resolve<VehicleBodyKeeper>().CmdRequestAuthorityOnCollision(queue[i].Vehicle.Streaming, default, watch.Player.Connection);
            }
        }

        var past = new HashSet<LaneDriver>();
        Assert.True(watch.RunUntil(() =>
        {
            // Once past, a driver stays counted, even if it has driven out of the street before
            // the last one gets by.
            past.UnionWith(queue.Where(one => Vector2.Dot(one.Place - place, lane.Direction) > 12));
            return past.Count == queue.Length;
        }, seconds: 90), string.Join(", ", queue.Select(one => $"{lane.Along(one.Place) - lane.Along(place):0.0} m, waits {one.WaitedSeconds:0} s")));
    }
}
