/*
 * Plays whole rides through the keys of the players and checks them on the server and on other
 * clients. F asks for the wheel and also lets people out, while G asks for a passenger seat; where
 * F can't give the wheel, it may lead to another vehicle, a passenger seat or an offer of hire.
 * The tests park vehicles in a Yard, wait with Find until a client has its copy, and run time
 * after each input. LetDrive is the short way to a seated driver where getting in isn't the
 * subject.
 */
using System.Numerics;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.Ownership;
using Korvane.LocalWorld.Vehicles;
using Quillon.Physics;
using Quillon.Physics.Vehicles;

namespace Korvane.Scenarios.Driving;

/// <summary>Getting in, driving off, being seen, taking somebody along, and getting out.</summary>
public sealed class RideTests : IDisposable
{
    /// <summary>
    /// Model ids for Park. The first two are found as Car by the clients and the last two as
    /// Motorcycle, so the type given to Find has to fit the model.
    /// </summary>
    private const uint Walnut = 3, Cauldron = 14, Whisk = 15, Grater = 16;

    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void Two_people_share_a_ride()
    {
        var parked = _yard.Park(Walnut, new(0, 0.3f, 0));
        var driver = _yard.Invite(new(-1.8f, 0, 0));
        var friend = _yard.Invite(new(1.8f, 0, 0.5f));
        var car = _yard.Find<Car>(driver, parked);
        var seen = _yard.Find<Car>(friend, parked);
        _yard.Run(0.5);

        driver.Key("f");
        _yard.RunUntil(() => driver.Vehicles.InVehicle);
        // The body hangs on the seat and so moves along with the car; getting out has to undo
        // this, which the null parent near the end confirms.
        Assert.Same(driver.Vehicles.Seat!.Transform, driver.Body.Transform.Parent);
        // Asked of the friend's copy, so the seat has travelled from the driver's client through
        // the server to somebody else.
        Assert.True(seen.NetworkSeats.ContainsPlayer(driver.Body.NetworkIdentity.NetId));

        friend.Key("g");
        _yard.RunUntil(() => friend.Vehicles.InVehicle);

        driver.Input = new CarInput { Throttle = 1 }; // the engine starts by itself
        _yard.RunUntil(() => car.Transform.Position.Z > 60, 20);
        Assert.InRange(Vector3.Distance(seen.Transform.Position, car.Transform.Position), 0, 4); // a fraction of a second behind
        // Compared with the friend's own copy of the car, not the driver's, since a passenger has
        // to stay in the car that they see.
        Assert.InRange(Vector3.Distance(friend.Body.Position, seen.Transform.Position), 0, 2);

        driver.Key("l");
        driver.Key("z");
        friend.Key("h"); // a passenger has no hand on the switches
        // Waits on the friend's copy, which shows that the lights and the left indicator reach
        // others and not only the client that pressed the keys.
        _yard.RunUntil(() => seen.Controller is { LowBeam: true, Indicators: Indicators.Left });

        // Setting only the brake releases the throttle as well, and the handbrake then holds the
        // car still while both get out.
        driver.Input = new CarInput { Brake = 1 };
        _yard.RunUntil(() => car.Controller.SpeedKmh < 2);
        driver.Input = new CarInput { Handbrake = 1 };
        _yard.Run(1);
        driver.Key("f");
        friend.Key("f");
        _yard.RunUntil(() => !driver.Vehicles.InVehicle && !friend.Vehicles.InVehicle);
        Assert.Null(driver.Body.Transform.Parent);
        _yard.RunUntil(() => parked.Seats.IsEmpty);

        // Nobody needs it any more: everybody lets it rest in the same place.
        _yard.RunUntil(() => !parked.Streaming.HasStreamer, 25);
        Assert.InRange(Vector3.Distance(seen.Transform.Position, car.Transform.Position), 0, 0.5f);
    }

    /// <summary>
    /// The car stands at the origin and its wheel is taken, so the side and the z of the first
    /// friend decide the seat. At x 1.8, z 0.5 leads to seat 1 and -0.9 to seat 3; at x -1.8 it is
    /// seat 2, even for F.
    /// </summary>
    [Theory]
    [InlineData("g", 1.8f, 0.5f, 1)]
    [InlineData("g", 1.8f, -0.9f, 3)]
    [InlineData("g", -1.8f, -0.9f, 2)]
    [InlineData("f", -1.8f, -0.3f, 2, Label = "the wheel is taken")]
    public void Who_rides_along_gets_the_nearest_seat_and_the_next_one_when_two_want_it(string key, float x, float z, int seat)
    {
        var parked = _yard.Park(Walnut, new(0, 0.1f, 0));
        _yard.LetDrive<Car>(_yard.Invite(new(-6, 0, 0)), parked);
        // The second friend stands 0.6 m further out on the same side, at 2.4 or -2.4, so both
        // want the same seat and the nearer one has to get it.
        Motorist[] friends = [_yard.Invite(new(x, 0, z)), _yard.Invite(new(x + MathF.Sign(x) * 0.6f, 0, z))];
        foreach (var friend in friends)
            _yard.Find<Car>(friend, parked);
        _yard.Run(0.5);

        var (leap, place) = (0f, friends[0].Body.Position);
        foreach (var friend in friends)
            friend.Key(key);
        // The condition also measures: at each check it keeps the longest way that the first
        // friend has covered since the check before. Somebody who is put into the seat in one
        // jump, instead of moving there, would exceed 1.2 m.
        _yard.RunUntil(() =>
        {
            (leap, place) = (Math.Max(leap, Vector3.Distance(place, friends[0].Body.Position)), friends[0].Body.Position);
            return friends.All(static friend => friend.Vehicles.InVehicle);
        });

        Assert.Equal(seat, friends[0].Vehicles.Seat!.Index);
        Assert.NotEqual(seat, friends[1].Vehicles.Seat!.Index);
        Assert.True(leap < 1.2f, $"A leap of {leap:0.0} m");

        // Joins when everybody is seated already, so this client has to learn who sits in the car
        // from the present state and not from the events of getting in.
        var late = _yard.Invite(new(0, 0, 8));
        var seen = _yard.Find<Car>(late, parked);
        _yard.RunUntil(() => friends.All(friend => late.Client.Objects[friend.Player.Object!.NetId].Object.Transform.Parent?.Object.FindInParent<Car>() == seen));
    }

    [Theory]
    [InlineData(true, Label = "their own motorcycle lies there")]
    [InlineData(false, Label = "that one is somebody else's")]
    public void Who_wants_to_drive_where_a_stranger_does_takes_their_own_vehicle_or_rides_along(bool isOwn)
    {
        var stranger = _yard.Invite(new(-6, 0, 0));
        var taken = _yard.Park(Walnut, new(0, 0.3f, 0));
        _yard.LetDrive<Car>(stranger, taken);
        var walker = _yard.Invite(new(1.8f, 0, 0.5f));
        var motorcycle = _yard.Park(Grater, new(4.4f, 0.4f, 0.5f));
        // Rented either to the walker or to character 99. The motorcycle is 2.6 m away and the
        // middle of the car only 1.8, so ownership has to count for more than distance.
        motorcycle.GiveTo(OwnerData.CreateRentData(isOwn ? walker.Player.CharacterId : 99));
        _yard.Find<Motorcycle>(walker, motorcycle);
        _yard.Run(0.5);

        walker.Key("f");
        _yard.RunUntil(() => walker.Vehicles.InVehicle);

        Assert.Equal((isOwn ? motorcycle : taken).NetId, walker.Vehicles.Vehicle!.NetworkVehicle.NetId);
        // On their own motorcycle the walker drives; in the stranger's car the wheel is taken and
        // F makes them a passenger.
        Assert.Equal(isOwn, walker.Vehicles.Seat!.IsDriver);
    }

    [Fact]
    public void Before_the_door_of_a_lorry_one_means_the_lorry_and_not_the_car_beside_it()
    {
        var lorry = _yard.Park(Cauldron, new(0, 0.3f, 0));
        var door = lorry.Config.Layout.DriverSeat.Entry;
        // The lorry stands unturned at x and z 0, so the entry of its driver's seat can serve as a
        // place in the world once Y is set to the ground.
        var driver = _yard.Invite(door with { Y = 0 });
        _yard.Find<Car>(driver, _yard.Park(Walnut, new(door.X - 1.8f, 0.3f, door.Z)));
        _yard.Find<Car>(driver, lorry);
        _yard.Run(0.5);

        driver.Key("f");
        _yard.RunUntil(() => driver.Vehicles.InVehicle);
        Assert.Equal(lorry.NetId, driver.Vehicles.Vehicle!.NetworkVehicle.NetId);
    }

    [Fact]
    public void Between_a_locked_car_and_the_own_one_one_gets_into_the_own()
    {
        var driver = _yard.Invite(new(0, 0, 0));
        // The stranger's car is nearer, at 1.5 against 2.1 m, and both are locked. Choosing by
        // distance alone would pick the wrong one, and the lock must not keep the owner out.
        foreach (var (place, owner) in new[] { (1.5f, 99u), (-2.1f, driver.Player.CharacterId) })
        {
            var car = _yard.Park(Walnut, new(place, 0.3f, 0));
            car.GiveTo(OwnerData.CreatePrivateData(owner, []));
            car.State.Server.IsLocked = true;
            _yard.Find<Car>(driver, car);
        }

        _yard.Run(0.5);
        driver.Key("f");
        _yard.RunUntil(() => driver.Vehicles.InVehicle);
        // Only the own car stands on the negative side, so the sign of X tells which one the
        // driver sits in.
        Assert.True(driver.Body.Position.X < 0);
    }

    [Theory]
    [InlineData(true, Label = "they have rented one, and mean that")]
    [InlineData(false, Label = "theirs isn't rented, and they may want both")]
    public void Beside_another_scooter_for_hire_one_gets_onto_the_own_one(bool isRented)
    {
        var (driver, offers) = (_yard.Invite(new(0, 0, 0)), 0);
        foreach (var (place, owner) in new[] { (1.2f, 0u), (-1.8f, driver.Player.CharacterId) })
        {
            var scooter = _yard.Park(Whisk, new(place, 0.1f, 0));
            scooter.GiveTo(OwnerData.CreateRentData(owner));
            // An offer only counts here. The free scooter always has one, and the driver's own has
            // one only if it is rented.
            scooter.Offer = owner == 0 || isRented ? _ => offers++ : null;
            _yard.Find<Motorcycle>(driver, scooter);
        }

        _yard.Run(0.5);
        driver.Key("f");
        _yard.RunUntil(() => driver.Vehicles.InVehicle || offers > 0);
        // With a rented scooter, F goes to the own one and no offer is made. Otherwise the nearer
        // free scooter, at 1.2 m, makes its offer once, and the wait ends on that instead of on a
        // seat.
        Assert.Equal(isRented ? 0 : 1, offers);
    }

    [Fact]
    public void An_engine_runs_for_whoever_takes_the_wheel_and_is_silent_after_them()
    {
        var parked = _yard.Park(Walnut, new(0, 0.3f, 0));
        var driver = _yard.Invite(new(-1.8f, 0, 0));
        var friend = _yard.Invite(new(1.8f, 0, 0.5f));
        var seen = _yard.Find<Car>(friend, parked);
        friend.Key("g");
        _yard.RunUntil(() => friend.Vehicles.InVehicle);
        // A passenger alone doesn't start the engine, so what runs later is the work of the
        // driver.
        Assert.False(seen.Controller.IsEngineRunning);

        driver.Input = new CarInput { Throttle = 1 }; // a foot that is on the gas already doesn't stop it again
        driver.Key("f");
        _yard.RunUntil(() => driver.Vehicles.InVehicle);
        _yard.Run(2);
        Assert.True(seen.Controller.IsEngineRunning);

        driver.Input = new CarInput { Brake = 1 };
        _yard.RunUntil(() => parked.SpeedKmh < 1);
        driver.Input = new CarInput { Handbrake = 1 };
        driver.Key("f");
        // The friend is still seated as a passenger, so the engine has to stop because the wheel
        // is empty and not because the car is.
        _yard.RunUntil(() => !driver.Vehicles.InVehicle && !seen.Controller.IsEngineRunning);
        var left = parked.Fuel;
        _yard.Run(10);
        // An exact comparison: ten seconds with the engine off may not use any fuel at all.
        Assert.Equal(left, parked.Fuel);
    }

    [Fact]
    public void Those_whose_car_vanishes_stand_beside_the_road()
    {
        var driver = _yard.Invite(new(-1.8f, 0, 0));
        var friend = _yard.Invite(new(1.8f, 0, 0.5f));
        var parked = _yard.Park(Walnut, new(0, 0.3f, 0));
        _yard.LetDrive<Car>(driver, parked);
        _yard.Find<Car>(friend, parked);
        friend.Key("g");
        _yard.RunUntil(() => friend.Vehicles.InVehicle);
        driver.Input = new CarInput { Throttle = 1 };
        _yard.RunUntil(() => parked.Position.Z > 30, 20);
        var place = parked.Position;
        // Removing the vehicle is the server's work, so its host has to be the entered one while
        // this runs.
        using (_yard.Server.Host.Enter())
            _yard.World.Resolve<WorldVehicles>().Remove(parked);

        driver.Input = default;
        _yard.Run(3);
        foreach (var person in new[] { driver, friend })
        {
            Assert.False(person.Vehicles.InVehicle);
            Assert.Null(person.Body.Transform.Parent);
            Assert.InRange(person.Body.Position.Y, -0.1f, 0.2f);
            Assert.InRange(Vector3.Distance(place, person.Body.Position), 0, 12);
            // The server and the person's own client have to agree on where they stand, or they
            // would be somewhere else for others.
            Assert.InRange(Vector3.Distance(person.Player.Position, person.Body.Position), 0, 0.5f);
        }

        // The lower limit keeps the two from being put down inside each other.
        Assert.InRange(Vector3.Distance(driver.Body.Position, friend.Body.Position), 0.5f, 10);
    }

    [Theory]
    [InlineData(0.8, Label = "at the door")]
    [InlineData(1.6, Label = "on the way in")]
    [InlineData(2.4, Label = "while they shut the door")]
    public void Whose_car_vanishes_while_they_get_in_stays_solid_for_others(double seconds)
    {
        // The delays are counted from pressing F and end at different stages of getting in, so the
        // car goes while the driver is neither simply on foot nor seated.
        var parked = _yard.Park(Walnut, new(0, 0.1f, 0));
        var (driver, other) = (_yard.Invite(new(-1.8f, 0, 0)), _yard.Invite(new(0, 0, 8)));
        _yard.Find<Car>(driver, parked);
        _yard.Find<Car>(other, parked);
        driver.Key("f");
        _yard.Run(seconds);
        using (_yard.Server.Host.Enter())
            _yard.World.Resolve<WorldVehicles>().Remove(parked);

        _yard.Run(4);
        // Looks at the driver's body as another client has it. Whatever getting in switches off
        // must be on again there, although the entry never came to its usual end.
        Assert.True(other.Client.Objects[driver.Player.Object!.NetId].Object.Get<Body>().Enabled);
        Assert.False(driver.Vehicles.InVehicle);
    }

    [Fact]
    public void Whoever_wants_to_get_in_while_a_fist_flies_does_so_afterwards()
    {
        var parked = _yard.Park(Cauldron, new(0, 0.3f, 0));
        var driver = _yard.Invite(new(-2, 0, 2));
        _yard.Find<Car>(driver, parked);

        // The state is entered just before the key, and F is pressed only once, so the wish has to
        // be kept until the blow is over.
        using (driver.Client.Host.Enter())
            driver.Body.ActionStateMachine!.Enter<MeleeCombatState>();
        driver.Key("f");
        _yard.RunUntil(() => driver.Vehicles.InVehicle);
    }

    [Fact]
    public void A_car_waits_in_its_place_until_the_ground_is_there()
    {
        var driver = _yard.Invite(new(-1.8f, 0, 0));
        var parked = _yard.Park(Walnut, new(0, 0.1f, 0));
        var car = _yard.LetDrive<Car>(driver, parked);
        var ground = driver.Client.Host.Scenes.Active.Roots.First(static found => found.Name == "Yard");
        // The ground goes only on the driver's client, which is the one that drives the car. In
        // three seconds of free fall it would drop by about 44 m; instead it has to stay near 0.
        using (driver.Client.Host.Enter())
            ground.Active = false;
        _yard.Run(3);
        Assert.InRange(car.Transform.Position.Y, -0.1f, 0.2f);

        using (driver.Client.Host.Enter())
            ground.Active = true;
        driver.Input = new CarInput { Throttle = 1 };
        // Driving 20 m at normal height shows that the car doesn't stay frozen once the ground is
        // back.
        _yard.RunUntil(() => parked.Position.Z > 20);
        Assert.InRange(car.Transform.Position.Y, -0.1f, 0.2f);
    }
}
