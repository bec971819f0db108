/*
 * Connects two or three clients to one yard and checks that their own copies of the same vehicle
 * behave alike. A test invites people, parks a vehicle on the server, and takes each client's copy
 * from LetDrive or Find; it then sets inputs, lets the network run and compares the copies with
 * each other or with the server's vehicle. Time passes only inside the yard's calls, so what is
 * read between two of them belongs to one moment. Link faults are set once people and copies are
 * in place, so that joining doesn't suffer from them.
 */
using System.Numerics;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Door;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Vehicles;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Scenarios.Driving;

/// <summary>Everybody near sees the same car do the same thing.</summary>
public sealed class SharingTests : IDisposable
{
    private const uint Kettle = 1, Walnut = 3, Chestnut = 9, Marzipan = 11, Cauldron = 14, Grater = 16, Prototype = 116;

    /// <summary>
    /// xUnit makes a new instance for each test case, so no vehicle, player or link fault is
    /// carried over from one case to the next.
    /// </summary>
    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData(Walnut)]
    [InlineData(Grater)]
    [InlineData(Prototype)]
    public void On_a_bad_line_another_ones_vehicle_rolls_and_steers_instead_of_sliding(uint model)
    {
        // The friend is invited first, so an onlooker, if one is wanted, follows the client that
        // only watches.
        var (friend, driver) = (_yard.Invite(new(-8, 0, 30)), _yard.Invite(default));
        var parked = _yard.Park(model, new(3, 0.1f, 0));
        var (driven, seen) = (_yard.LetDrive<BaseVehicle>(driver, parked), _yard.Find<BaseVehicle>(friend, parked));
        _yard.Faults = new LinkFaults { DelaySeconds = 0.15, JitterSeconds = 0.03, Loss = 0.05 };
        driver.Input = new(0.6f, 0, 0);
        // The measuring below divides by the speed of the copy, so that one has to be well under
        // way first.
        _yard.RunUntil(() => seen.StateListener.Speed > 25);

        var (sideways, jolt, behind, turned) = (0f, 0f, 0f, 0f);
        for (var frame = 0; frame < 400; frame++)
        {
            // The steering swings both ways: one full sine takes 2π · 45 ≈ 283 frames, or 5.7 s,
            // and the 400 frames last 8 s. The throttle is let go from 45 on, which keeps the
            // speed about level.
            driver.Input = new(driven.StateListener.Speed < 45 ? 0.5f : 0, 0, 0.45f * MathF.Sin(frame / 45f));
            var before = seen.Rigidbody.Velocity;
            _yard.Run(0.02);
            var velocity = seen.Rigidbody.Velocity;
            // The share of the speed that goes along the car's right-hand axis: 0.5 m/s sideways
            // at 10 m/s gives 0.05. The axis is flattened first, so that a leaning motorcycle's
            // movement up or down doesn't count as sliding.
            sideways = Math.Max(sideways, MathF.Abs(Vector3.Dot(velocity, Vector3.Normalize(seen.Rigidbody.Right with { Y = 0 }))) / velocity.Length());
            // The change of velocity within one step of 0.02 s; a copy that is corrected by a
            // sudden push shows up here, even if its position stays close.
            jolt = Math.Max(jolt, Vector3.Distance(before, velocity));
            behind = Math.Max(behind, Vector3.Distance(seen.Transform.Position, driven.Transform.Position));
            // The angle is taken as a signed difference from zero, so a heading of 350° counts as
            // 10° and not as a wide turn.
            turned = Math.Max(turned, MathF.Abs(Smooth.DeltaAngle(0, seen.Transform.Euler.Y)));
        }

        // The lower limit on the turn keeps the others honest: a copy that only went straight
        // ahead would hardly slide or jolt.
        Assert.True(sideways < 0.1f && jolt < 1 && behind < 9 && turned > 25,
            $"{sideways:0.00} of its speed sideways, jolts of {jolt:0.0} m/s, {behind:0.0} m behind, turned by {turned:0}°");
        // A wheel that rolls without slipping has spin times radius equal to the speed, as 40
        // rad/s · 0.3 m = 12 m/s; 2 m/s of difference are allowed. A vehicle that isn't a Car, or
        // has no front left wheel, skips this.
        if (seen is Car { Controller.FrontLeft: { } wheel })
            Assert.Equal(seen.Rigidbody.Velocity.Length(), wheel.Spin * wheel.Radius, 2f);
    }

    [Theory]
    [InlineData(Walnut)]
    [InlineData(Marzipan, Label = "its wheels lock")]
    [InlineData(Cauldron)]
    public void Tyres_that_squeal_at_the_brakes_do_so_for_those_who_ride_along_and_stand_by(uint model)
    {
        var (driver, rider) = (_yard.Invite(default), _yard.Invite(new(-8, 0, 30)));
        var parked = _yard.Park(model, new(3, 0.1f, 0));
        var (driven, ridden) = (_yard.LetDrive<Car>(driver, parked), _yard.Find<Car>(rider, parked));
        _yard.World.Resolve<Seating>().TryPutIn(rider.Player, parked, parked.Config.Layout.Seats[1]);
        // The server has seated the passenger already; this waits until the passenger's own client
        // knows it too.
        _yard.RunUntil(() => rider.Vehicles.InVehicle);
        driver.Input = new(0.5f, 0, 0);
        _yard.RunUntil(() => driven.Controller.SpeedKmh > 20);
        // The order matters below: index 0 is the driver, against whom the others are measured.
        // The third client joins while the car is moving, so its copy has to pick up a drive that
        // it didn't see begin.
        Car[] cars = [driven, ridden, _yard.Find<Car>(_yard.Invite(new(-8, 0, 60)), parked)]; // the last one has just come
        driver.Input = new(1, 0, 0);
        _yard.RunUntil(() => driven.Controller.SpeedKmh > 60, 15);

        driver.Input = new(0, 1, 0);
        var seconds = new float[cars.Length];
        for (var frame = 0; frame < 150; frame++)
        {
            _yard.Run(0.02);
            // A frame counts once, however many wheels skid in it, so the sum is the time in which
            // anything is heard. Skids with a volume of 0.1 or less are left out.
            foreach (var (i, car) in cars.Index())
                seconds[i] += car.Controller.Wheels.Any(static wheel => wheel.IsSkidding(out var volume, out _) && volume > 0.1f) ? 0.02f : 0;
        }

        // Without this, silence for everybody would pass the comparison below, as 0 lies between 0
        // and 0.
        Assert.True(seconds[0] > 0.5f, $"Its driver hears {seconds[0]:0.0} s");
        // The others may hear between half and twice the driver's time: with 1.2 s for the driver,
        // from 0.6 to 2.4 s.
        Assert.All(seconds, heard => Assert.InRange(heard, 0.5f * seconds[0], 2 * seconds[0]));
    }

    [Fact]
    public void Two_who_push_one_car_agree_where_it_stands()
    {
        var (one, other) = (_yard.Invite(new(-6, 0, -8)), _yard.Invite(new(6, 0, -8)));
        // Turned by 90°, it stands broadside to the two cars, which come from behind it along Z
        // and push near its two ends.
        var pushed = _yard.Park(Kettle, new(0, 0.1f, 0), heading: 90);
        _yard.LetDrive<Car>(one, _yard.Park(Chestnut, new(-1.1f, 0.1f, -6)));
        _yard.LetDrive<Car>(other, _yard.Park(Chestnut, new(1.1f, 0.1f, -6.5f)));
        var (first, second) = (_yard.Find<Car>(one, pushed), _yard.Find<Car>(other, pushed));
        _yard.Faults = new LinkFaults { DelaySeconds = 0.05 };

        one.Input = other.Input = new(0.7f, 0, 0);
        _yard.RunUntil(() => pushed.Position.Z > 6, 15);
        // Two booleans that differ mean that exactly one of the two clients owns the pushed car,
        // although both are in touch with it.
        Assert.NotEqual(first.NetworkVehicle.IsOwned, second.NetworkVehicle.IsOwned);

        one.Input = other.Input = new(0, 1, 0);
        _yard.Run(3);
        one.Input = other.Input = new(0, 0, 0, Handbrake: 1);
        // The places are compared only when nobody streams the car any more; the further second
        // lets the last state reach both clients.
        _yard.RunUntil(() => !pushed.Streaming.HasStreamer, 35);
        _yard.Run(1);

        Assert.InRange(Vector3.Distance(first.Transform.Position, second.Transform.Position), 0, 0.15f);
        // Both clients' places are tied to the first one's, so the second client can be at most
        // 0.3 m away from the server.
        Assert.InRange(Vector3.Distance(first.Transform.Position, pushed.Position), 0, 0.15f);
        Assert.InRange(Rotations.Angle(first.Transform.Rotation, second.Transform.Rotation), 0, 3);
    }

    /// <summary>On a line with delays, only one of them may have seen the rider get off at speed.</summary>
    [Fact]
    public void A_motorcycle_that_was_left_standing_stands_for_everybody()
    {
        var (friend, rider) = (_yard.Invite(new(-6, 0, 3)), _yard.Invite(default));
        var parked = _yard.Park(Grater, new(3, 0.1f, 0));
        var (left, seen) = (_yard.LetDrive<Motorcycle>(rider, parked), _yard.Find<Motorcycle>(friend, parked));
        rider.Key("f");
        _yard.RunUntil(() => !rider.Vehicles.InVehicle);
        // Only the friend's copy is told to crash, so the two clients start from different states
        // and have to come to the same one.
        seen.Crash();
        _yard.RunUntil(() => !parked.Streaming.HasStreamer, 35);
        _yard.Run(5);

        // The height of the up axis is the cosine of the lean, so 0.95 allows about 18° from
        // upright.
        Assert.InRange(left.Transform.Up.Y, 0.95f, 1);
        Assert.InRange(seen.Transform.Up.Y, 0.95f, 1);
    }

    [Fact]
    public void A_motorcycle_whose_driver_has_left_the_game_stays_where_that_happened_also_with_a_passenger()
    {
        var (driver, rider) = (_yard.Invite(default), _yard.Invite(new(-8, 0, 5)));
        var parked = _yard.Park(Grater, new(3, 0.1f, 0));
        var (driven, ridden) = (_yard.LetDrive<Motorcycle>(driver, parked), _yard.Find<Motorcycle>(rider, parked));
        _yard.World.Resolve<Seating>().TryPutIn(rider.Player, parked, parked.Config.Layout.Seats[1]);
        _yard.RunUntil(() => rider.Vehicles.InVehicle);
        driver.Input = new(1, 0, 0);
        _yard.RunUntil(() => driven.StateListener.Speed > 45);

        driver.Client.Disconnect();
        // The connection is cut first and the player is taken out of the world after that, in the
        // server's host, with no time in between.
        using (_yard.Server.Host.Enter())
            _yard.World.Resolve<WorldPlayers>().Remove(driver.Player);
        // Half a second goes by before the place is noted, so the way covered while the loss is
        // being dealt with isn't measured, only what follows.
        _yard.Run(0.5);
        var place = ridden.Transform.Position;
        _yard.Run(5);

        Assert.InRange(Vector3.Distance(place, ridden.Transform.Position), 0, 1.5f);
    }

    /// <summary>People are where the city has them, even in a car that came to stand there.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_parked_car_stays_where_it_is_among_people_who_stand_and_walk_in_it(bool wasDriven)
    {
        var player = _yard.Invite(new(-6, 0, 0));
        var parked = _yard.Park(Kettle, new(0, 0.1f, 0));
        var car = _yard.Find<Car>(player, parked);
        // A car that was driven has had a streamer and may come to rest in another state than one
        // that was only parked, so both are tried.
        if (wasDriven)
        {
            _yard.LetDrive<Car>(player, parked);
            parked.TurnEngine(false);
            player.Key("f");
            _yard.RunUntil(() => !player.Vehicles.InVehicle);
        }

        // The car settles on its springs before its place is noted; otherwise that would count as
        // having been moved.
        _yard.Run(2);
        var (place, rotation) = (car.Transform.Position, car.Transform.Rotation);
        List<GameObject> people = [];
        // Build calls this once for each client. With the single player here the list gets two
        // people; further players would add more, and people[1] would move in the first client's
        // scene only.
        _yard.Build(scene =>
        {
            for (var i = 0; i < 2; i++)
            {
                var person = new GameObject("Passer-by") { Layer = Layers.Player };
                person.Transform.Position = new(0.5f, 0, -1.5f);
                // The capsule's centre is at half its height, which puts its foot at the person's
                // own position on the ground.
                person.Add(new CapsuleCollider { Radius = 0.24f, Height = 1.8f, Center = new(0, 0.9f, 0) });
                person.Add(new Body { IsKinematic = true, GivesWay = true, Mass = 80 });
                scene.Add(person);
                people.Add(person);
            }
        });
        for (var step = 0; step < 500; step++)
        {
            // The product is taken before the remainder, so x runs from 3 down to -3 at 0.028 m a
            // step, or 1.4 m/s, and starts again after some 214 steps. In 500 steps the second
            // person walks through more than twice, while the first one stands still.
            people[1].Transform.Position = new(3 - step * 0.028f % 6, 0, 1.2f);
            _yard.Run(0.02);
        }

        var (moved, turned) = (Vector3.Distance(place, car.Transform.Position), Rotations.Angle(rotation, car.Transform.Rotation));
        Assert.True(moved < 0.1f && turned < 2, $"It was moved by {moved:0.00} m and turned by {turned:0}°, streamer {parked.Streaming.HasStreamer}");
    }

    [Fact]
    public void Whoever_needs_long_to_sit_down_drives_all_the_same()
    {
        var driver = _yard.Invite(default);
        var parked = _yard.Park(Walnut, new(3, 0.1f, 0));
        _yard.Find<Car>(driver, parked);
        _yard.Faults = new LinkFaults { DelaySeconds = 8 };
        _yard.World.Resolve<Seating>().TryPutIn(driver.Player, parked, parked.Config.Layout.DriverSeat);
        _yard.RunUntil(() => driver.Vehicles.InVehicle, 30);
        // The delay holds for each message, so 20 s leave room for one to go out and its answer to
        // come back before the line is made good.
        _yard.Run(20); // until both have heard of it
        _yard.Faults = new LinkFaults();

        driver.Input = new(1, 0, 0);
        // The server's position is asked, not the driver's copy, so the drive has to have arrived
        // there.
        _yard.RunUntil(() => parked.Position.Z > 15, 20);
    }

    [Fact]
    public void Who_gets_in_from_the_far_side_leaves_the_car_where_it_is()
    {
        var (driver, friend) = (_yard.Invite(new(-6, 0, 0)), _yard.Invite(new(-1.8f, 0, 0.5f)));
        var parked = _yard.Park(Marzipan, new(0, 0.1f, 0)); // it has a single seat beside the driver's
        // The driver is seated directly, without walking or opening a door, so the friend's entry
        // is the only one that could disturb the car.
        var car = _yard.LetDrive<Car>(driver, parked);
        _yard.Find<Car>(friend, parked);
        driver.Input = new(0, 0, 0, Handbrake: 1);
        _yard.Run(1);

        var most = 0f;
        friend.Key("g");
        _yard.RunUntil(() =>
        {
            // The condition is also the measuring: it is asked again and again while the friend
            // gets in, and keeps the highest speed on the driver's copy.
            most = Math.Max(most, car.Rigidbody.Velocity.Length());
            return friend.Vehicles.InVehicle;
        });
        Assert.True(most < 0.3f, $"It is shoved at {most:0.0} m/s");
    }

    [Fact]
    public void An_open_door_is_seen_open_from_across_the_square()
    {
        var friend = _yard.Invite(new(-40, 0, 0));
        var parked = _yard.Park(Walnut, new(0, 0.1f, 0));
        var door = _yard.Find<Car>(friend, parked).NetworkDoors.Find(0)!;
        var look = door.Transform.Object.Get<MeshRenderer>();

        parked.SetDoor(0, true);
        // The friend stands 40 m away, between the two draw distances: an open door must be drawn
        // beyond 60 m, a closed one needn't be beyond 30 m.
        _yard.RunUntil(() => door.IsWideOpened && look.DrawDistance > 60);

        parked.SetDoor(0, false);
        _yard.RunUntil(() => door.State == EVehicleDoorState.Closed && look.DrawDistance < 30);
    }
}
