/*
 * Checks how vehicles without a driver behave on the server and on the clients around them: they
 * rest at once, recover from an overlap, resist pushing, come to a stop after a crash and can be
 * set upright. Each test invites players into a Yard, parks vehicles on the server and uses Find
 * to get a client's own copy. Server positions are read from the parked vehicle and client
 * positions from the copy, and simulated time passes through Run and RunUntil.
 */
using System.Numerics;
using Autofac;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.LocalWorld.Vehicles;
using Quillon.Maths;

namespace Korvane.Scenarios.Driving;

/// <summary>What nobody drives stays where it is, for everybody.</summary>
public sealed class ParkedTests : IDisposable
{
    private const uint Kettle = 1, Walnut = 3, Dumpling = 6, Chestnut = 9, Cauldron = 14;

    /// <summary>
    /// xUnit creates a new instance of the class for each case, so no case sees the cars or players
    /// of another.
    /// </summary>
    private readonly Yard _yard = new();

    public void Dispose() => _yard.Dispose();

    [Theory]
    [InlineData(Kettle)]
    [InlineData(Dumpling)]
    [InlineData(Cauldron)]
    public void A_car_that_appears_stands_at_once(uint model)
    {
        var player = _yard.Invite(new(-6, 0, 0));
        var parked = _yard.Park(model, new(3, 0.08f, 0));
        var car = _yard.Find<Car>(player, parked);

        // Checked before the test itself lets any time pass: the car was parked at 0.08 and has to
        // lie at 0 already, asleep, rather than drop there in view of the player.
        Assert.True(car.Rigidbody.IsAsleep);
        Assert.InRange(car.Transform.Position.Y, -0.01f, 0.01f);
        Assert.DoesNotContain(car.Controller.Wheels, static wheel => wheel.TakeBump());
        var place = car.Transform.Position;
        // A sleeping body would keep its place in any case. Waking it shows that the place is a
        // real rest, from which two seconds of physics move it by 2 cm at most.
        car.Rigidbody.Wake();
        _yard.Run(2);
        Assert.InRange(Vector3.Distance(place, car.Transform.Position), 0, 0.02f);
    }

    /// <summary>That is what throws parked cars over: the solver parts them, and one of them ends up on its side.</summary>
    [Fact]
    public void Two_cars_that_appear_in_one_place_stand_again_soon()
    {
        var player = _yard.Invite(new(-6, 0, 0));
        var (one, other) = (_yard.Park(Walnut, new(0, 0.08f, 0)), _yard.Park(Kettle, new(0.5f, 0.08f, 0.5f)));
        Car[] cars = [_yard.Find<Car>(player, one), _yard.Find<Car>(player, other)];
        Array.ForEach(cars, static car => car.Rigidbody.Wake());
        // Up.Y is the cosine of the tilt: below 0.5 a car leans by more than 60 degrees, and above
        // 0.99 by less than about 8. Waiting for the fall first proves that there was something to
        // recover from.
        _yard.RunUntil(() => cars.Any(static car => car.Transform.Up.Y < 0.5f), 3);

        _yard.RunUntil(() => cars.All(static car => car.Transform.Up.Y > 0.99f), 5);
        Assert.Equal([one.Position.X, other.Position.X], cars.Select(static car => car.Transform.Position.X), (there, here) => MathF.Abs(there - here) < 0.15f);
    }

    /// <summary>The machine of somebody on foot may tell what it likes.</summary>
    [Fact]
    public void Whoever_pushes_a_parked_car_on_foot_moves_it_some_metres_and_no_further()
    {
        var (thief, friend) = (_yard.Invite(new(-2, 0, 0)), _yard.Invite(new(-6, 0, 0)));
        var parked = _yard.Park(Walnut, default);
        var (car, seen) = (_yard.Find<Car>(thief, parked), _yard.Find<Car>(friend, parked));
        List<float> ways = [];
        for (var push = 0; push < 5; push++)
        {
            var before = parked.Position;
            // Calls the server's command directly with the connection of the thief, as if their
            // client had reported a collision with the car.
            using (_yard.Server.Host.Enter())
                _yard.World.Resolve<VehicleBodyKeeper>().CmdRequestAuthorityOnCollision(parked.Streaming, default, thief.Player.Connection);
            _yard.Run(0.3);
            // 100 steps of 0.02 s are two seconds at 3 m/s, about 6 m if nothing held the car
            // back. The first push may yield only 1 to 4 m of that.
            for (var step = 0; step < 100; step++)
            {
                using (thief.Client.Host.Enter())
                {
                    car.Rigidbody.Wake();
                    car.Rigidbody.Velocity = new(0, 0, 3);
                }

                _yard.Run(0.02);
                // Keeps the thief two metres beside the car on the server, so that a growing
                // distance can't be what ends the push.
                thief.Player.Object!.Object.Transform.Position = parked.Position - Vector3.UnitX * 2;
            }

            ways.Add(Vector3.Distance(before, parked.Position));
            _yard.Run(3);
        }

        // The second push has to bring less than the first and the fifth less than 5 cm, so
        // repeating it doesn't carry the car away.
        Assert.True(ways[0] is > 1 and < 4 && ways[1] < ways[0] && ways[^1] < 0.05f, string.Join(' ', ways));
        Assert.False(parked.Streaming.HasStreamer);
        Assert.All([car, seen], copy => Assert.InRange(Vector3.Distance(copy.Transform.Position, parked.Position), 0, 0.15f));
    }

    [Fact]
    public void A_rammed_car_ends_its_way()
    {
        var driver = _yard.Invite(new(-6, 0, 0));
        var (ram, hit) = (_yard.Park(Chestnut, new(3, 0.1f, 0)), _yard.Park(Kettle, new(3, 0.1f, 60)));
        _yard.Find<Car>(driver, hit);
        _yard.LetDrive<Car>(driver, ram);

        driver.Input = new(1, 0, 0);
        // The car stood at 60, so 61 means that the ram has struck it; from here on the driver
        // only brakes and the hit car has to roll on by itself.
        _yard.RunUntil(() => hit.Position.Z > 61);
        driver.Input = new(0, 1, 0, Handbrake: 1);
        _yard.RunUntil(() => hit.Position.Z > 64); // further than anybody pushes it
        _yard.RunUntil(() => !hit.Streaming.HasStreamer, 35);
        Assert.InRange(hit.Velocity.Length(), 0, 0.1f);
    }

    [Theory]
    [InlineData(115)]
    [InlineData(180)]
    public void Everybody_puts_a_lying_car_upright_for_all(float roll)
    {
        var (passer, friend) = (_yard.Invite(new(-3, 0, 0)), _yard.Invite(new(-6, 0, 0)));
        WorldVehicle lying;
        using (_yard.Server.Host.Enter())
            lying = _yard.World.Resolve<WorldVehicles>().Spawn(Walnut, new(0, 1.4f, 0), Rotations.FromEuler(0, 30, roll));
        Car[] copies = [_yard.Find<Car>(passer, lying), _yard.Find<Car>(friend, lying)];
        _yard.Run(2);
        // A roll of 115 degrees gives an Up.Y of about -0.42 and one of 180 gives -1, so the limit
        // of 0.4 makes sure that the car hasn't righted itself while it settled.
        Assert.All(copies, static car => Assert.InRange(car.Transform.Up.Y, -1, 0.4f));

        passer.Client.LocalPlayer!.Object.Get<NetworkVehicleInteractionProvider>().RequestOutsideAction(lying.NetId, EVehicleOutsideRadialMenuButtonType.PutUpright);
        _yard.Run(1);

        Assert.All(copies, car => Assert.True(car.Transform.Up.Y > 0.99f && MathF.Abs(car.Transform.Position.Y) < 0.05f, $"{car.Transform.Position} {car.Transform.Up}"));
        Assert.InRange(Vector3.Distance(copies[0].Transform.Position, copies[1].Transform.Position), 0, 0.05f);
    }
}
