/*
 * These tests let the traffic of a seeded street run and measure what its drivers do to cars,
 * people and lanes. Each test builds its own StreetWatch, which holds the city, a player and the
 * drivers round a place, and then lets time pass with Run or RunUntil or moves things by hand,
 * frame by frame. A car is pushed by calling Drive with a velocity for one frame, and it is left
 * standing by a last Drive with zero. Places are Vector2 values made of the world's X and Z. Most
 * bounds are ranges, since the outcome depends on the seed and on the place.
 */
using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Network.CarPhysics;
using Korvane.LocalWorld.Inhabitants;
using Korvane.LocalWorld.Inhabitants.Pastimes;
using Korvane.LocalWorld.Tests.Inhabitants;
using Korvane.LocalWorld.Traffic;
using Korvane.LocalWorld.Vehicles;
using Korvane.Plan;
using Quillon.Maths;
using Quillon.Physics.Vehicles;

namespace Korvane.LocalWorld.Tests.Traffic;

public sealed class TrafficTests
{
    private static readonly Vector2 Orchard = Places.Named("shop_4").Position;
    /// <summary>
    /// Ahead has length 1, so a dot product with it gives metres along the avenue, and Speed * time
    /// can be multiplied by it directly.
    /// </summary>
    private static readonly (Vector2 From, Vector2 Ahead) LongAvenue = (new(-3800, 94), Vector2.Normalize(new(2000, 250))); // its middle line

    [Theory]
    [InlineData(21, "spawn_1", Label = "round the square")]
    [InlineData(22, "cafe_1", Label = "narrow lanes")]
    [InlineData(23, "shop_2", Label = "crooked lanes")]
    [InlineData(24, "parking_1", Label = "beside the ring")]
    [InlineData(25, "shop_4", Label = "between parked cars")]
    [InlineData(26, "shop_6", Label = "downtown")]
    [InlineData(27, "fish_2", Label = "along the river")]
    [InlineData(28, "house_7", Label = "hairpins")]
    public void Cars_keep_to_their_lanes_touch_nothing_and_nobody_and_get_on(int seed, string place)
    {
        using var watch = new StreetWatch(seed, Places.Named(place).Position);
        // The street gets ten seconds to fill and sort itself out before anything is measured.
        watch.Run(10);
        var (vehicles, drivers) = (watch.City.Resolve<WorldVehicles>(), watch.Roadway.Drivers);
        var (lanes, speeds) = (new List<Lane>(), new List<float>());
        Assert.InRange(drivers.Count, 7, 18);
        // At least one car without a driver has to be there, so that the check for touching also
        // covers parked cars and not just moving ones.
        Assert.Contains(vehicles.All, static vehicle => vehicle.DriverId is null);

        watch.Run(180, () =>
        {
            foreach (var driver in drivers)
            {
                var body = StreetWatch.BodyOf(driver.Vehicle);
                foreach (var other in vehicles.All)
                {
                    // The distance of 6 metres between centres is a cheap filter, which spares the
                    // comparison of outlines for cars that are far apart. A car is skipped against
                    // itself, as it would always touch.
                    if (other != driver.Vehicle && Vector3.Distance(other.Position, driver.Vehicle.Position) < 6)
                        Assert.False(StreetWatch.Touch(body, StreetWatch.BodyOf(other)), $"{driver.Vehicle} touches {other} at {driver.Place}");
                }

                // Only a moving car may not have people within its outline. At 0.3 metres a second
                // or less somebody may be there, such as a driver who gets out or a person who
                // walks up against it.
                if (driver.Speed > 0.3f)
                    Assert.DoesNotContain(watch.People, person => body.IsWithin(0, person.Place));
                Assert.InRange(driver.WaitedSeconds, 0, 150); // a long red light, and some luck; a jam would last
                Assert.False(driver is { IsHonking: true, IsAtKerb: false }, $"{driver.Vehicle} honks at {driver.Place}, where nobody stands in the road");
                speeds.Add(driver.Speed);
            }

            var one = drivers[speeds.Count % drivers.Count];
            // The list is reused from step to step, so it is emptied before the lanes near this
            // driver are collected. If none were near, Min would throw on the empty list, and the
            // test would fail there too.
            lanes.Clear();
            watch.Streets.Lanes.CollectNear(one.Place, lanes);
            Assert.InRange(lanes.Min(lane => lane.DistanceTo(one.Place)), 0, 18); // crossings of the ring are wide
        });

        // The samples include cars that wait at a light, so the average lies below the pace of
        // free driving. The lower bound catches a street that crawls or stands, the upper one a
        // street that races.
        Assert.InRange(speeds.Average(), 3, 13); // metres a second
    }

    [Fact]
    public void A_client_sees_who_drives()
    {
        using var watch = new StreetWatch(seed: 29);
        watch.City.Run(2);
        var seen = watch.Citizen.Client.Objects;
        // Only drivers within 90 metres of the player are compared. Looking one up that the client
        // has not been told of would throw, so this also checks that they are known to it.
        var near = watch.Roadway.Drivers.Where(driver => Vector2.Distance(driver.Place, watch.Player.Place) < 90).ToArray();
        Assert.NotEmpty(near);
        // The link is checked from both ends: the car names its driver's object, and that object,
        // as the client has it, must name the car.
        Assert.All(near, driver => Assert.Equal(driver.Vehicle.NetId, seen[driver.Vehicle.DriverId!.Value].Object.Get<SyncDataFromServer>().VehicleNetId));
    }

    [Fact]
    public void Somebody_at_the_kerb_is_not_kept_waiting_by_one_car_after_the_other()
    {
        using var watch = new StreetWatch(seed: 34, Places.Named("parking_1").Position);
        var (waiting, waits) = (new Dictionary<Pedestrian, float>(), new List<float>());
        watch.Run(400, () =>
        {
            foreach (var person in watch.People)
            {
                // The action runs every 0.2 seconds, so each step in which a person is held up
                // adds that much: 50 steps make 10 seconds. When the wait ends, Remove succeeds
                // once and moves the sum to the finished waits. A wait that still lasts when the
                // run ends is not counted.
                if (person.Pastime is KerbWait { IsHeldUp: true })
                    waiting[person] = waiting.GetValueOrDefault(person) + 0.2f;
                else if (waiting.Remove(person, out var waited))
                    waits.Add(waited);
            }
        });

        Assert.NotEmpty(waits);
        // Two long waits in 400 seconds are tolerated, because gaps in the traffic depend on luck.
        // NotEmpty before it makes sure that a street where nobody waited does not pass.
        Assert.InRange(waits.Count(static seconds => seconds > 19), 0, 2); // then they give up
    }

    [Fact]
    public void Who_is_bumped_stops_with_warning_lights_and_then_drives_on()
    {
        using var watch = new StreetWatch(seed: 31, Orchard);
        var (driver, lane) = watch.PutOnStraightLane();
        var lamps = driver.Vehicle.Networked.Object.Get<CarInputSync>();
        // The car starts 4 metres behind the driver, facing the same way. For 15 frames it goes 2
        // metres a second faster than the driver does at that moment, so it closes up even if the
        // driver speeds up or brakes.
        var car = watch.BringCar(driver.Place - lane.Direction * 4, lane.Direction);
        for (var frame = 0; frame < 15; frame++)
            watch.Drive(car, lane.Direction * (driver.Speed + 2));
        watch.Drive(car, Vector2.Zero);

        watch.Run(2.5f);
        Assert.Equal((0, Indicators.All), (driver.Speed, lamps.IndicatorsOn));
        // Both have to hold at once: it is moving again and no longer shows all its indicators.
        Assert.True(watch.RunUntil(() => driver.Speed > 3 && lamps.IndicatorsOn != Indicators.All, seconds: 30));
    }

    [Theory]
    [InlineData(-1, Label = "from behind")]
    [InlineData(1, Label = "from before")]
    public void Who_is_pushed_by_a_player_gives_way_at_once(int side)
    {
        using var watch = new StreetWatch(seed: 30, Orchard);
        var (driver, lane) = watch.PutOnStraightLane();
        // The driver first gets 20 metres into the open part of the lane, so that there is room
        // behind it as well as before it.
        Assert.True(watch.RunUntil(() => lane.Along(driver.Place) > lane.Open.From + 20, seconds: 20));
        // With side -1 the car stands 4.7 metres behind and faces along the lane; with side 1 it
        // stands 4.7 metres ahead and faces the driver. Its nose points at the driver both times.
        var car = watch.BringDriver(driver.Place + lane.Direction * (4.7f * side), -side * lane.Direction);
        // The gap shrinks by 4 metres a second either way: from behind the car goes at Speed + 4,
        // from before at Speed - 4.
        for (var frame = 0; frame < 15; frame++)
            watch.Drive(car, lane.Direction * (driver.Speed - side * 4)); // a blow, after which it rests
        Assert.True(watch.RunUntil(() => driver.Speed == 0, seconds: 3));
        var place = driver.Place;
        // Drive takes a velocity, so the way that is left, divided by the length of a frame,
        // brings the car there in one call. It stands 4.7 metres from the stopped driver again,
        // whatever the blow has done.
        watch.Drive(car, (place + lane.Direction * (4.7f * side) - new Vector2(car.Position.X, car.Position.Z)) / StreetWatch.Step);
        watch.Drive(car, Vector2.Zero);
        // The player goes one metre beyond the kerb, or the driver might stay where it is because
        // of somebody in the road.
        watch.MoveTo(place + new Vector2(lane.Direction.Y, -lane.Direction.X) * (lane.ToKerb + 1));

        // The car itself is not driven any more. Only its gas pedal is down, so the driver has to
        // give way to the push alone, not to a car that moves into it.
        car.Networked.Object.Get<CarInputSync>().Server.GasInput = 1;
        // Multiplying by -side turns the way into metres away from the car: forwards if it pushes
        // from behind, backwards if it pushes from before.
        Assert.True(watch.RunUntil(() => Vector2.Dot(driver.Place - place, lane.Direction) * -side > 1.5f, seconds: 3));
    }

    [Theory]
    [InlineData(1, Label = "forwards")]
    [InlineData(-1, Label = "in reverse")]
    public void A_player_who_leans_on_the_side_of_a_car_shoves_it_aside_and_later_it_finds_back_into_its_lane(int direction)
    {
        using var watch = new StreetWatch(seed: 30, Orchard);
        var (driver, lane) = watch.PutOnStraightLane();
        watch.MoveTo(lane.At(lane.Open.From + 40)); // on foot, so that it stops
        Assert.True(watch.RunUntil(() => driver.Speed == 0, seconds: 20));
        // The car stands across the lane, 3.4 metres to the side. With direction -1 it shows its
        // back to the driver and drives in reverse, so both cases push towards lane.Left.
        var car = watch.BringDriver(driver.Place - lane.Left * 3.4f, lane.Left * direction);

        var wheel = car.Networked.Object.Get<CarInputSync>().Server;
        (wheel.GasInput, wheel.Direction) = (1, direction);
        // It shoves at 1 metre a second and stops as soon as the driver is 2 metres off the lane.
        // The limit of 150 frames, which make three seconds, ends the loop if nothing gives way,
        // and then the next check fails.
        for (var frame = 0; frame < 150 && lane.DistanceTo(driver.Place) < 2; frame++)
            watch.Drive(car, lane.Left);
        // The dot product gives the distance to the left of the lane with its sign, so being
        // shoved to the wrong side fails. The upper bound of 3 shows that the car was shoved and
        // not flung.
        Assert.InRange(Vector2.Dot(driver.Place - lane.Start, lane.Left), 2, 3);

        wheel.GasInput = 0;
        // One frame takes the car 8 metres back, which clears the way into the lane.
        watch.Drive(car, lane.Left * (-8 / StreetWatch.Step));
        watch.Drive(car, Vector2.Zero);
        Assert.True(watch.RunUntil(() => driver.Speed > 3 && lane.DistanceTo(driver.Place) < 0.1f, seconds: 30));
    }

    [Theory]
    [InlineData(0, 0, Label = "from where it was pushed to")]
    [InlineData(180, 40, Label = "from its roof")]
    [InlineData(0, 85, Label = "from across the street")]
    [InlineData(0, 170, Label = "the other way, if it was turned round")]
    public void Whoever_hits_a_car_moves_it_until_it_rests_and_drives_on_and_later_it_is_replaced(float lean, float turn)
    {
        using var watch = new StreetWatch(seed: 30, Orchard);
        var (driver, lane) = watch.PutOnStraightLane();
        Assert.True(watch.RunUntil(() => lane.Along(driver.Place) > lane.Open.From + 20, seconds: 20));
        watch.MoveTo(driver.Place - lane.Left * 4);
        var (car, place) = (driver.Vehicle, driver.Place);
        using (watch.City.World.Host.Enter())
            watch.City.Resolve<VehicleBodyKeeper>().CmdRequestAuthorityOnCollision(car.Streaming, default, watch.Player.Connection);
        for (var frame = 0; frame < 50; frame++)
            watch.Drive(car, lane.Direction * 6 - lane.Left * 2);
        // Fifty frames make one second, so a velocity of 6 along the lane and 2 against lane.Left
        // must have moved the driver's place by 6 and 2 metres, give or take 0.2. This shows that
        // the driver's place follows its car while somebody else moves it.
        Assert.Equal(new(6, 2), new Vector2(Vector2.Dot(driver.Place - place, lane.Direction), Vector2.Dot(place - driver.Place, lane.Left)), (one, other) => Vector2.Distance(one, other) < 0.2f);

        watch.Drive(car, Vector2.Zero);
        using (watch.City.World.Host.Enter())
        {
            // The turn is about the upright axis and the lean tips the car over, so 180 and 40
            // leave it on its roof and askew. It is set before LetRest, since the driver goes on
            // from the pose in which the car comes to rest.
            car.Networked.Object.Transform.Rotation *= Rotations.FromEuler(0, turn, lean);
            car.LetRest();
        }

        watch.MoveTo(lane.At(lane.Open.From) - lane.Left * (lane.ToKerb + 1));
        // The nearest lane is asked for, not the one it came from, because a car that was turned
        // round by 170 degrees may drive on in another.
        Assert.True(watch.RunUntil(() => driver.Speed > 3 && watch.Streets.Lanes.Near(driver.Place).DistanceTo(driver.Place) < 0.1f, seconds: 30));
        // An Up.Y of 0.95 allows a tilt of about 18 degrees, enough for a slope but not for a car
        // on its side.
        Assert.InRange(car.Networked.Object.Transform.Up.Y, 0.95f, 1);

        watch.MoveTo(Places.Named("shop_6").Position);
        watch.Run(1);
        // With the player far away, the car that was hit can no longer be found by its NetId.
        Assert.Null(watch.City.Resolve<WorldVehicles>().Find(car.NetId));
    }

    [Fact]
    public void Now_and_then_somebody_parks_at_the_kerb_gets_out_and_later_drives_on()
    {
        using var watch = new StreetWatch(seed: 32, Places.Named("shop_2").Position);
        Assert.True(watch.RunUntil(() => watch.Roadway.Drivers.Exists(IsParkedNear), seconds: 900));
        var driver = watch.Roadway.Drivers.Find(IsParkedNear)!;
        // A parked car stands beside its lane, 2.1 to 3 metres from the middle line, so that
        // others can pass.
        Assert.InRange(watch.Streets.Lanes.Near(driver.Place).DistanceTo(driver.Place), 2.1f, 3);
        Assert.False(driver.Vehicle.State.IsEngineRunning);

        var (body, farthest, shown, isStruck, hasLain) = (driver.Car.Driver.Object.Transform, 0f, driver.Car.Driver.Object.Get<SyncDataFromClient>(), false, false);
        Assert.True(watch.RunUntil(() =>
        {
            var place = new Vector2(body.Position.X, body.Position.Z);
            farthest = Math.Max(farthest, Vector2.Distance(place, driver.Place));
            // The driver is struck once they have been more than 2 metres from the car. A strike
            // that is refused is tried again in the next step, and after the first that succeeds
            // isStruck keeps further ones away. So the test also covers a driver who falls down on
            // the way and still has to come back.
            isStruck |= farthest > 2 && !isStruck && watch.City.Resolve<StreetLife>().TryStrike(new(
                watch.Player.Object!.NetId, driver.Car.Driver.NetId, EHitAction.Damage, EHitType.Firearm, 10, body.Position, Vector3.UnitZ));
            hasLain |= shown.AnimationState == EAnimationState.Ragdoll;
            Assert.Equal(driver.Outing is not null, driver.Car.Driver.Object.Get<TrackedNetworkTransform>().Enabled); // or clients would leave them in the car
            Assert.DoesNotContain(watch.Roadway.Drivers, other => other != driver && StreetWatch.BodyOf(other.Vehicle).IsWithin(0.2f, place));
            // The run ends when the driver has left the kerb with the engine on. That can't be
            // true at the start, as the engine was off then.
            return driver is { IsAtKerb: false, Vehicle.State.IsEngineRunning: true };
        }, seconds: 120));
        Assert.InRange(farthest, 2, 5);
        Assert.True(hasLain);
        Assert.Equal(EVehicleSeatState.GotIn, driver.Vehicle.Seats.SeatsSyncData.Single().State);
        Assert.DoesNotContain(driver.Vehicle.Doors.DoorsSyncData, static door => door.IsOpened);

        bool IsParkedNear(LaneDriver driver) => driver.IsParked && Vector2.Distance(driver.Place, watch.Player.Place) < 100;
    }

    [Fact]
    public void Who_races_along_an_avenue_meets_people_and_cars_in_inner_and_outer_lanes()
    {
        const float Speed = 40, Seconds = 40;
        var (from, ahead) = LongAvenue;
        using var watch = new StreetWatch(seed: 33, from);
        var (people, cars, lanes) = (0, 0, new HashSet<int>());
        for (var frame = 0; frame < Seconds / StreetWatch.Step; frame++)
        {
            var place = from + ahead * (Speed * frame * StreetWatch.Step);
            watch.MoveTo(place);
            people += watch.People.Count(person => IsPassed(person.Place));
            foreach (var driver in watch.Roadway.Drivers.Where(driver => IsPassed(driver.Place)))
            {
                cars++;
                // The distance from the middle line, in lane widths and rounded down, numbers the
                // lanes: 0.5 gives 0, 1.5 gives 1, -0.5 gives -1 and -1.5 gives -2. So -1 and 0
                // lie next to the middle line, -2 and 1 outside them.
                lanes.Add((int)MathF.Floor(Vector2.Dot(driver.Place - place, new(ahead.Y, -ahead.X)) / Lane.Width));
            }

            // Each is counted in the frame in which they come level.
            bool IsPassed(Vector2 other) => Vector2.Distance(other, place) < 25 && Vector2.Dot(other - place, ahead) is >= 0 and < Speed * StreetWatch.Step;
        }

        Assert.InRange(people, 60, int.MaxValue);
        Assert.InRange(cars, 12, int.MaxValue);
        // One car in an inner lane and one in an outer lane are enough, on whichever side of the
        // avenue they are.
        Assert.True(lanes.Overlaps([-1, 0]) && lanes.Overlaps([-2, 1]), "Inner or outer lanes stay empty");
    }

    [Fact]
    public void Who_drives_along_an_avenue_at_the_pace_of_the_others_sees_cars_ahead()
    {
        const float Speed = 12, Seconds = 60, HalfAvenue = 7, Sight = 100;
        var (from, ahead) = LongAvenue;
        using var watch = new StreetWatch(seed: 35, from);
        watch.Player.Get<SyncDataFromServer>().Server.VehicleNetId = uint.MaxValue; // or all would stop for somebody in the road
        var empty = 0f;
        for (var time = 0f; time < Seconds; time += StreetWatch.Step)
        {
            watch.MoveTo(from + ahead * (Speed * time));
            // The strip reaches 100 metres ahead of the player and 7 metres to each side, so it
            // moves along with them and covers the width of the avenue.
            var sight = new Footprint(watch.Player.Place, watch.Player.Place + ahead * Sight, HalfAvenue);
            if (!watch.Roadway.Drivers.Exists(driver => sight.IsWithin(0, driver.Place)))
                empty += StreetWatch.Step;
        }

        // At 12 metres a second the player covers 720 metres in the minute, and the road ahead may
        // be empty for 20 seconds of it in all.
        Assert.InRange(empty, 0, Seconds / 3);
    }
}
