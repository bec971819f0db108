/*
 * Puts vehicles through crashes, water, burst tyres, lost connections and awkward positions, and
 * checks what the driver, other players and the server see of it. The constructor invites the
 * driver; a test parks a vehicle on the server, gives the driver control of its copy and builds
 * obstacles along the Z axis. Input stays in force until it is replaced, while Run and RunUntil
 * let time pass. Those who join late show whether something is kept as state or was only told to
 * those present.
 */
using System.Numerics;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Props.Destructible;
using Korvane.Game.Core.RadialMenu.ButtonHandlers;
using Korvane.Game.Core.Vehicle;
using Korvane.Game.Core.Vehicle.EmissionLight;
using Korvane.Game.Core.Vehicle.Parts;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Core.WaterSystem;
using Korvane.Game.Infrastructure.Network;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.UI.Alert;
using Korvane.Game.UI.Notification;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Vehicles;
using Korvane.Scenarios.Bodies;
using Quillon;
using Quillon.Maths;
using Quillon.Messaging;
using Quillon.Physics;
using Quillon.Physics.Vehicles;
using Quillon.Rendering;

namespace Korvane.Scenarios.Driving;

/// <summary>Walls, water and too much right foot.</summary>
public sealed class MishapTests : IDisposable
{
    /// <summary>
    /// Ids of models as Park takes them.
    /// </summary>
    private const uint Kettle = 1, Biscuit = 2, Walnut = 3, Mustard = 7, Ginger = 8, Chestnut = 9, Paprika = 12, Saffron = 13, Grater = 16, Prototype = 116;

    private readonly Yard _yard = new();
    private readonly Motorist _driver;

    public MishapTests() => _driver = _yard.Invite(default);

    public void Dispose() => _yard.Dispose();

    [Fact]
    public void A_wall_leaves_the_same_dents_a_lost_bumper_and_dark_lamps_for_everybody_until_the_repair()
    {
        var friend = _yard.Invite(new(-6, 0, 0));
        var parked = _yard.Park(Walnut, new(3, 0.1f, 0));
        var car = _yard.LetDrive<Car>(_driver, parked);
        // The parts are looked up before the crash, so the bumper can still be reached by name
        // once it has come off.
        List<Dictionary<string, GameObject>> copies = [Parts(car), Parts(_yard.Find<Car>(friend, parked))];
        _driver.Key("l");
        // All lamps must shine first, or their darkness after the crash would prove nothing.
        _yard.RunUntil(() => copies.TrueForAll(IsLit));

        HitWall(car, ahead: 45);
        // Joins after the blow, so the dents can reach this copy only through what has been kept
        // of them.
        var latecomer = _yard.Invite(new(-2, 0, 40));
        copies.Add(Parts(_yard.Find<Car>(latecomer, parked)));

        Assert.All(copies, parts =>
        {
            Assert.False(Metal(parts, "Bonnet").IsWhole);
            Assert.False(Metal(parts, "FrontLampLeft").IsWhole); // or it would hang before the nose
            Assert.True(parts["FrontBumper"].Get<DetachablePart>().IsBroken);
            Assert.False(IsLit(parts));
            Assert.True(Metal(parts, "RearBumper").IsWhole);
            // Each copy is held against the driver's, corner by corner, and may differ by 3 cm.
            foreach (var (here, there) in Metal(parts, "Bonnet").Vertices.ToArray().Zip(Metal(copies[0], "Bonnet").Vertices.ToArray()))
                Assert.InRange(Vector3.Distance(here, there), 0, 0.03f);
        });

        // The repair is asked for by the latecomer, not by the driver, and must still reach all
        // three copies.
        latecomer.Client.LocalPlayer!.Object.Get<NetworkVehicleInteractionProvider>()
            .RequestOutsideAction(parked.NetId, EVehicleOutsideRadialMenuButtonType.Repair);
        _yard.Run(0.5);
        Assert.All(copies, parts =>
        {
            Assert.True(IsLit(parts) && Metal(parts, "Bonnet").IsWhole);
            // A bumper that is back on shares its root with the bonnet.
            Assert.Same(parts["Bonnet"].Root, parts["FrontBumper"].Root);
        });

        static DentableMesh Metal(Dictionary<string, GameObject> parts, string name) => parts[name].Get<DentedPanel>().Metal;
        static bool IsLit(Dictionary<string, GameObject> parts) =>
            parts["Bonnet"].Root.FindInChildren<VehicleHeadlight>()!.Object.Get<Light>().Enabled;
    }

    /// <summary>
    /// Nobody drives here; the blows are dealt on the server directly.
    /// </summary>
    [Fact]
    public void A_lost_tailgate_stays_lost_for_those_who_come_after_many_more_blows_and_gets_its_own_plate_by_the_repair()
    {
        var parked = _yard.Park(Ginger, new(3, 0.1f, 0));
        var car = _yard.Find<Car>(_driver, parked);
        var (plates, tailgate) = (PlatesOf(car), Parts(car)["Boot"]);
        // Where the tailgate sits, seen from the vehicle's position. Its negative is the point
        // opposite, for the blows at the other end.
        var rear = tailgate.Transform.Position - parked.Position;
        using (_yard.Server.Host.Enter())
        {
            // Thirty blows at the tailgate come first, then fifty harder ones at the other end.
            // The viewer who joins after all eighty must still learn of the loss.
            for (var i = 0; i < 30; i++)
                parked.Dent(new(rear, Vector3.UnitZ * 900));
            for (var i = 0; i < 50; i++)
                parked.Dent(new(-rear, -Vector3.UnitZ * 2_000));
        }

        _yard.RunUntil(() => tailgate.Get<DetachablePart>().IsBroken);
        var seen = _yard.Find<Car>(_yard.Invite(new(-6, 0, 0)), parked);
        Assert.True(Parts(seen)["Boot"].Get<DetachablePart>().IsBroken);

        using (_yard.Server.Host.Enter())
            parked.Repair();
        _yard.RunUntil(() => PlatesOf(seen).SequenceEqual(plates));

        // The texture coordinates of the plates' corners decide which signs are shown, so equal
        // lists mean the same plate.
        static Vector2[] PlatesOf(Car car) =>
            [.. car.Object.FindAllInChildren<INumberPlate>().SelectMany(static plate => ((Component)plate).Object.Get<MeshRenderer>().Mesh!.Vertices).Select(static corner => corner.Uv)];
    }

    [Fact]
    public void Who_drives_into_a_parked_car_dents_it_for_everybody()
    {
        var friend = _yard.Invite(new(-6, 0, 0));
        var (parked, hit) = (_yard.Park(Walnut, new(3, 0.1f, 0)), _yard.Park(Kettle, new(3, 0.1f, 30)));
        Car[] copies = [_yard.Find<Car>(_driver, hit), _yard.Find<Car>(friend, hit)];
        _yard.LetDrive<Car>(_driver, parked);

        _driver.Input = new(1, 0, 0);
        // The parked car stands at 30 on the server, so this waits until the push of more than a
        // metre has arrived there.
        _yard.RunUntil(() => hit.Position.Z > 31);
        _driver.Input = new(0, 0, 0, Handbrake: 1);
        _yard.Run(2);

        // Counts dented panels, not the depth of the dents; both viewers must find the same
        // number.
        var deepest = Array.ConvertAll(copies, static car => car.Object.FindAllInChildren<DentedPanel>().Count(static panel => !panel.Metal.IsWhole));
        Assert.True(deepest[0] > 0 && deepest[0] == deepest[1], $"{deepest[0]} and {deepest[1]} panels are dented");
    }

    /// <summary>
    /// The nudge also gets only a quarter of the throttle. A thrown rider is out of the vehicle,
    /// and the bike lies more than 60° off the vertical.
    /// </summary>
    [Theory]
    [InlineData(3.5f, false, Label = "a nudge")]
    [InlineData(40, true, Label = "at speed")]
    public void A_wall_throws_a_rider(float ahead, bool isThrown)
    {
        var bike = _yard.LetDrive<Motorcycle>(_driver, _yard.Park(Grater, new(3, 0.1f, 0)));

        HitWall(bike, ahead, isThrown ? 1 : 0.25f);

        Assert.Equal(isThrown, !_driver.Vehicles.InVehicle);
        Assert.Equal(isThrown, bike.Rigidbody.Up.Y < 0.5f);
        // The face of the wall stands at ahead, so the bike has neither gone through it nor been
        // flung back past its start.
        Assert.InRange(bike.Transform.Position.Z, 0, ahead);
    }

    /// <summary>
    /// The bin stands at 14 m. The ride ends when the rider is off or the bike is 20 m beyond that.
    /// </summary>
    [Fact]
    public void A_bin_that_flies_on_ahead_is_no_wall()
    {
        var bike = _yard.LetDrive<Motorcycle>(_driver, _yard.Park(Grater, new(3, 0.1f, 0)));
        PutBefore(bike, 14, new());

        _driver.Input = new(1, 0, 0);
        _yard.RunUntil(() => !_driver.Vehicles.InVehicle || bike.Transform.Position.Z > 34);
        Assert.True(_driver.Vehicles.InVehicle);
    }

    [Theory]
    [InlineData(3, false, Label = "a traffic cone")]
    [InlineData(60, true, Label = "a hydrant")]
    public void Only_what_is_heavy_dents_the_car_that_knocks_it_over(float mass, bool isDented)
    {
        var car = _yard.LetDrive<Car>(_driver, _yard.Park(Walnut, new(3, 0.1f, 0)));
        PutBefore(car, 40, new() { Mass = mass });

        _driver.Input = new(1, 0, 0);
        _yard.RunUntil(() => car.Transform.Position.Z > 50);
        // Parts without a dented panel don't match the pattern and count as undamaged.
        Assert.Equal(isDented, Parts(car).Values.Any(static part => part.Find<DentedPanel>() is { Metal.IsWhole: false }));
    }

    /// <summary>
    /// The hedge is 0.7 m deep around z = 40. Speed is read at 36 m and again at 44 m: a vehicle
    /// that comes at 20 m/s must leave with 8 to 16.
    /// </summary>
    [Theory]
    [InlineData(Walnut)]
    [InlineData(Grater)]
    public void A_hedge_holds_a_vehicle_back_and_lets_it_through(uint model)
    {
        var vehicle = _yard.LetDrive<BaseVehicle>(_driver, _yard.Park(model, new(3, 0.1f, 0)));
        _yard.Build(static scene =>
        {
            var hedge = new GameObject("Hedge") { Layer = Layers.Plants };
            hedge.Transform.Position = new(0, 0.5f, 40);
            hedge.Add(new BoxCollider { Size = new(30, 1, 0.7f) });
            scene.Add(hedge);
        });

        _driver.Input = new(1, 0, 0);
        _yard.RunUntil(() => vehicle.Transform.Position.Z > 36);
        var before = vehicle.Rigidbody.Velocity.Length();
        // Without throttle, so that the engine can't make up for what the hedge takes.
        _driver.Input = default;
        _yard.RunUntil(() => vehicle.Transform.Position.Z > 44);

        Assert.InRange(vehicle.Rigidbody.Velocity.Length(), before * 0.4f, before * 0.8f);
        Assert.True(_driver.Vehicles.InVehicle);
    }

    [Fact]
    public void A_car_in_deep_water_is_lost_and_its_driver_swims()
    {
        var parked = _yard.Park(Walnut, new(3, 0.1f, 0));
        var car = _yard.LetDrive<Car>(_driver, parked);
        // The water begins 20 m ahead and is 4 m deep.
        Flood(depth: 4);

        _driver.Input = new(1, 0, 0);
        _yard.RunUntil(() => parked.State.IsSunken);
        _driver.Input = default;
        // The car comes to rest first; the throttle that follows then shows that the engine won't
        // run again, neither on the server nor in the driver's copy.
        _yard.RunUntil(() => car.Controller.SpeedKmh < 1, 4);
        _driver.Input = new(1, 0, 0);
        _yard.Run(1);
        Assert.False(parked.State.IsEngineRunning || car.Controller.IsEngineRunning);

        _driver.Input = default;
        _driver.Key("f");
        // The ground is at 0, so a body above 2 m is swimming and not standing on the bottom.
        _yard.RunUntil(() => !_driver.Vehicles.InVehicle && _driver.Body.Position.Y > 2, 15);
    }

    [Theory]
    [InlineData(Grater)]
    [InlineData(Prototype)]
    public void A_motorcycle_off_a_quay_sinks_and_goes_no_farther_than_feet_push_it(uint model)
    {
        // The quay reaches from -20 to 20 along Z, and the water begins where it ends, so the bike
        // drops straight in.
        const float Quay = 5;
        _yard.Build(static scene => Gym.AddBox(scene, new(0, Quay / 2, 0), new(30, Quay, 40)));
        Flood(depth: 4);
        var parked = _yard.Park(model, new(3, Quay + 0.1f, 0));
        var motorcycle = _yard.LetDrive<Motorcycle>(_driver, parked);

        _driver.Input = new(1, 0, 0);
        _yard.RunUntil(() => motorcycle.Transform.Position.Y < 1);
        parked.TurnEngine(false); // the city does that, in a sea that it knows
        // Four seconds to settle, then four in which it may move 5 m at most, about 1.25 m/s,
        // though the throttle is still fully open.
        _yard.Run(4);
        var place = motorcycle.Transform.Position;
        _yard.Run(4);

        Assert.InRange(Vector3.Distance(place, motorcycle.Transform.Position), 0, 5);
        // Near 0 it rests on the bottom; a floating one would be higher.
        Assert.InRange(motorcycle.Transform.Position.Y, -0.5f, 0.5f);
    }

    [Theory]
    [InlineData(Biscuit, true, Label = "front wheels driven")]
    [InlineData(Paprika, false, Label = "rear wheels driven")]
    [InlineData(Saffron, false, Label = "all wheels driven")]
    public void Both_pedals_burn_the_tyres_of_one_axle_until_they_burst_for_everybody(uint model, bool isFront)
    {
        var friend = _yard.Invite(new(-6, 0, 0));
        var parked = _yard.Park(model, new(3, 0.1f, 0));
        Car[] copies = [_yard.LetDrive<Car>(_driver, parked), _yard.Find<Car>(friend, parked)];

        _driver.Input = new(1, 1, 0);
        // After four seconds two tyres smoke in each client's scenes, but none has burst. The nine
        // seconds below take the burn to thirteen.
        _yard.Run(4);
        Assert.All(copies, car => Assert.Equal(2, car.Host.Scenes.FindAll<ParticleSystem>().Count(smoke => smoke.IsEmitting)));
        Assert.DoesNotContain(copies[0].Controller.Wheels, wheel => wheel.IsDeflated);

        _yard.Run(9);
        // The wheels that steer are the front ones. With isFront true those must be flat and the
        // others whole; with false, a wheel that doesn't steer gives false == false and must be
        // flat.
        Assert.All(copies, car => Assert.All(car.Controller.Wheels, wheel => Assert.Equal(wheel.Steers == isFront, wheel.IsDeflated)));
        // Burning the tyres must not carry the car away.
        Assert.InRange(parked.Position.Z, -0.5f, 3);
    }

    [Theory]
    [InlineData(Walnut)]
    [InlineData(Grater)]
    [InlineData(Prototype)]
    public void Whose_game_ends_at_the_brakes_takes_the_foot_off_them_for_everybody(uint model)
    {
        var parked = _yard.Park(model, new(3, 0.1f, 0));
        var (driven, seen) = (_yard.LetDrive<BaseVehicle>(_driver, parked), _yard.Find<BaseVehicle>(_yard.Invite(new(-8, 0, 20)), parked));
        _driver.Input = new(1, 0, 0);
        _yard.RunUntil(() => driven.StateListener.Speed > 30);
        _driver.Input = new(0, 1, 0);
        // The viewer must have seen the brake lamp shine before its going out means anything.
        _yard.RunUntil(() => BrakeLamp() > 2);

        EndGameOfDriver();
        _yard.RunUntil(() => !parked.Streaming.HasStreamer);
        _yard.Run(3);
        // Looks at twenty frames in a row, so that a lamp that flickers is noticed too.
        for (var frame = 0; frame < 20; frame++)
        {
            _yard.Run(0.02);
            Assert.Equal(0, BrakeLamp());
        }

        // The brightest brake lamp on the viewer's copy; zero means that all of them are dark.
        float BrakeLamp() => seen.EmissionLightController.GetAllLights().Where(static lamp => lamp.Serves(ELightType.BrakeLight)).Max(static lamp => lamp.Intensity);
    }

    [Fact]
    public void Whoever_comes_during_a_honk_hears_it_until_the_game_of_its_driver_ends_and_the_siren_too()
    {
        var parked = _yard.Park(Walnut, new(3, 0.1f, 0));
        _yard.LetDrive<Car>(_driver, parked).NetworkVehicle.CmdHonk(true);
        // The siren is set in the server's state while the horn goes through the driver's command;
        // both must end with the driver's game.
        parked.State.Server.IsEmergencyLightsActive = true;
        _yard.Run(0.2);
        // Joins when the horn is already sounding, and so has missed its beginning.
        var seen = _yard.Find<Car>(_yard.Invite(new(-8, 0, 20)), parked);
        _yard.RunUntil(() => seen.NetworkVehicle is { IsHonking: true, IsEmergencyLightsActive: true });

        EndGameOfDriver();
        _yard.RunUntil(() => seen.NetworkVehicle is { IsHonking: false, IsEmergencyLightsActive: false });
    }

    [Fact]
    public void A_horn_fills_nobodys_line_however_fast_it_is_pressed()
    {
        var parked = _yard.Park(Walnut, new(3, 0.1f, 0));
        var car = _yard.LetDrive<Car>(_driver, parked);
        var seen = _yard.Find<Car>(_yard.Invite(new(-8, 0, 20)), parked);
        // Taken right after the viewer has joined, so the last connection is the viewer's.
        var line = _yard.Server.Connections[^1];
        // What the line carries in a second without the horn is the measure for the next one.
        var quiet = BytesInASecond(presses: 0);
        // Fifty presses in each of 60 frames are 3,000 calls, for which 2,000 more bytes are
        // allowed, less than one a call.
        Assert.InRange(BytesInASecond(presses: 50), 0, quiet + 2_000);
        // After that flood, a single press and release must still get through.
        car.NetworkVehicle.CmdHonk(true);
        _yard.RunUntil(() => seen.NetworkVehicle.IsHonking);
        car.NetworkVehicle.CmdHonk(false);
        _yard.RunUntil(() => !seen.NetworkVehicle.IsHonking);

        // Returns the bytes sent in 60 frames. Neighbouring presses alternate between on and off,
        // so each asks for a change.
        long BytesInASecond(int presses) // in each frame
        {
            var before = line.BytesSent;
            for (var frame = 0; frame < 60; frame++)
            {
                for (var press = 0; press < presses; press++)
                    car.NetworkVehicle.CmdHonk((frame + press) % 2 == 0);
                _yard.Run(1 / 60.0);
            }

            return line.BytesSent - before;
        }
    }

    [Fact]
    public void An_empty_tank_stops_the_engine_and_the_driver_reads_why()
    {
        // The provider is given brokers of the test's own, with the subscription in place before
        // the tank runs dry, so the notice can't be missed.
        var (notices, heard) = (new Broker<NotificationMessage>(), new List<string>());
        notices.Subscribe(notice => heard.Add(notice.Data.Message));
        _driver.Client.LocalPlayer!.Object.Get<NetworkNotificationProvider>().Construct(notices, new Broker<AlertMessage>());
        var parked = _yard.Park(Walnut, new(3, 0.1f, 0));
        var car = _yard.LetDrive<Car>(_driver, parked);

        // Set only when the driver is at the wheel, so that the engine has run and stops for want
        // of fuel.
        parked.Fuel = 0.05f;

        _yard.RunUntil(() => car is { Fuel.LabelAmount: 0, Controller.IsEngineRunning: false });
        Assert.Equal(58, car.Fuel.MaxRefuelAmount);
        _yard.RunUntil(() => heard.Contains("_vehicleNoFuel"));
    }

    /// <summary>
    /// The car drives along x = 3 and the walker stands aside from that line: 0.3 m is in its way,
    /// 1.8 m is just beside it.
    /// </summary>
    [Theory]
    [InlineData(0.3f, 8, true, Label = "setting off")]
    [InlineData(0.3f, 80, true, Label = "at speed")]
    [InlineData(1.8f, 25, false, Label = "within reach of its doors")]
    public void A_car_knocks_down_only_those_whom_it_touches(float aside, float ahead, bool isHit)
    {
        var walker = _yard.Invite(new(3 + aside, 0, ahead));
        var car = _yard.LetDrive<Car>(_driver, _yard.Park(Walnut, new(3, 0.1f, 0)));
        var hasFallen = false;
        walker.Body.Ragdoll.Impacted += (_, _) => hasFallen = true;

        _driver.Input = new(1, 0, 0);
        // Ends at the first fall, or 10 m beyond the walker if there is none.
        _yard.RunUntil(() => hasFallen || car.Transform.Position.Z > ahead + 10);

        Assert.Equal(isHit, hasFallen);
    }

    [Theory]
    [InlineData(1, 1, Label = "on the way ahead")]
    [InlineData(-1, -1.5f, Label = "on the way back")]
    public void Whoever_has_fallen_below_a_small_car_does_not_lift_it(int way, float along)
    {
        // Filled in by the callback while the server spawns the player. It stands 3 m to the side
        // until the driver is in the car, and is then moved below it.
        SyncDataFromClient fallen = null!;
        using (_yard.Server.Host.Enter())
        {
            _yard.Server.Spawn((uint)ENetworkObject.Player, built =>
            {
                built.Object.Transform.Position = new(6, 0, along);
                fallen = built.Object.Get<SyncDataFromClient>();
            });
        }

        var car = _yard.LetDrive<Car>(_driver, _yard.Park(Kettle, new(3, 0.1f, 0)));
        using (_yard.Server.Host.Enter())
            fallen.Object.Transform.Position = new(3.2f, 0, along);
        // Throttle takes the car forwards; the brake, held from a standstill, takes it backwards.
        _driver.Input = way > 0 ? new(0.4f, 0, 1) : new(0, 0.4f, 1);
        _yard.Run(0.5);
        fallen.AnimationState = EAnimationState.Ragdoll;

        var upright = 1f;
        // The condition also keeps the lowest uprightness so far, so a short lift isn't lost
        // between checks. It stops at a clear tilt or when the car is 4 m away; 0.98 allows a tilt
        // of about 11°.
        _yard.RunUntil(() => (upright = Math.Min(upright, car.Rigidbody.Up.Y)) < 0.9f || Vector3.Distance(car.Transform.Position, fallen.Transform.Position) > 4);
        Assert.InRange(upright, 0.98f, 1);
    }

    [Theory]
    [InlineData(Paprika, Chestnut, 0)]
    [InlineData(Saffron, Chestnut, 90)]
    [InlineData(Saffron, Mustard, 180)]
    public void A_low_nose_slips_below_no_high_car(uint low, uint high, float heading)
    {
        _yard.LetDrive<Car>(_driver, _yard.Park(low, new(3, 0.1f, 0)));
        var hit = _yard.Find<Car>(_driver, _yard.Park(high, new(3.3f, 0.1f, 18), heading));
        _driver.Input = new(1, 0, 0);
        // The first movement of the hit car marks the impact; the throttle is then released, and
        // two seconds let both settle.
        _yard.RunUntil(() => hit.Rigidbody.Velocity.Length() > 1);
        _driver.Input = default;
        _yard.Run(2);

        // It was parked at 0.1 m, so 0.2 m leaves no room for a nose below it, and 0.97 allows a
        // tilt of about 14°.
        Assert.True(hit.Transform.Position.Y < 0.2f && hit.Transform.Up.Y > 0.97f, $"it stands {hit.Transform.Position.Y:0.00} m high, upright by {hit.Transform.Up.Y:0.00}");
    }

    [Theory]
    [InlineData(17, 88, Label = "a road bike that lies")]
    [InlineData(16, 0, Label = "a scrambler that stands")]
    public void A_motorcycle_is_neither_a_ramp_nor_a_ball(uint motorcycle, float roll)
    {
        var car = _yard.LetDrive<Car>(_driver, _yard.Park(Paprika, new(0, 0.1f, 10)));
        WorldVehicle hurdle;
        // Spawned directly, since it needs a roll as well as a heading. It lies across the way,
        // 120 m ahead of the car.
        using (_yard.Server.Host.Enter())
            hurdle = _yard.World.Resolve<WorldVehicles>().Spawn(motorcycle, new(0, 0.4f, 130), Rotations.FromEuler(0, 90, roll));
        var hit = _yard.Find<Motorcycle>(_driver, hurdle);
        _driver.Input = new CarInput(1, 0, 0);
        var (carHeight, hurdleHeight) = (0f, 0f);
        // Keeps the greatest heights of both while it waits. It gives up by itself when the
        // client's clock passes 40 s, so a car that gets stuck still comes to the checks below.
        _yard.RunUntil(() =>
        {
            (carHeight, hurdleHeight) = (Math.Max(carHeight, car.Transform.Position.Y), Math.Max(hurdleHeight, hit.Transform.Position.Y));
            return car.Transform.Position.Z > 220 || _driver.Client.Host.Time.RealTime > 40;
        }, 60);

        Assert.True(carHeight < 0.8f && hurdleHeight < 2, $"the car flies {carHeight:0.0} m high, the motorcycle {hurdleHeight:0.0}");
        Assert.True(car.Transform.Up.Y > 0.7f);
    }

    [Fact]
    public void A_car_on_its_roof_stands_up_for_whoever_sits_in_it()
    {
        var car = _yard.LetDrive<Car>(_driver, _yard.Park(Walnut, new(3, 0.1f, 0)));
        // Turned over 1.5 m above its place, in the driver's client, whose copy of the car is the
        // one being driven.
        using (_driver.Client.Host.Enter())
            car.Rigidbody.Teleport(car.Rigidbody.Position + Vector3.UnitY * 1.5f, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI));
        _yard.Run(1.5);
        // Makes sure that it really lies on its roof, or the recovery below would prove nothing.
        Assert.True(car.Rigidbody.Up.Y < -0.8f);

        _yard.RunUntil(() => car.Rigidbody.Up.Y > 0.95f, 8);
        // Standing up isn't enough; it must drive on as well.
        _driver.Input = new(1, 0, 0);
        _yard.RunUntil(() => car.Transform.Position.Z > 10);
    }

    /// <summary>
    /// The input is given before the car is tipped and held until it stands, so the recovery has to
    /// work against it.
    /// </summary>
    [Theory]
    [InlineData(Mustard, -95, 0, 1, -1, Label = "it rocks")]
    [InlineData(Saffron, 80, 1, 0, 1, Label = "it goes round")]
    public void A_car_on_its_side_stands_up_also_while_its_driver_tries_to_get_away(uint model, float roll, float throttle, float brake, float steer)
    {
        var car = _yard.LetDrive<Car>(_driver, _yard.Park(model, new(3, 0.1f, 0)));
        _driver.Input = new(throttle, brake, steer);
        using (_driver.Client.Host.Enter())
            car.Rigidbody.Teleport(new(3, 1.3f, 0), Rotations.FromEuler(0, 0, roll));

        _yard.RunUntil(() => car.Rigidbody.Up.Y > 0.95f, 6);
    }

    [Theory]
    [InlineData(Walnut)]
    [InlineData(Saffron)]
    public void A_car_wedged_in_a_gap_comes_free_when_the_driver_has_tried_both_ways(uint model)
    {
        var parked = _yard.Park(model, new(3, 0.1f, 0));
        var car = _yard.LetDrive<Car>(_driver, parked);
        // Half the width of the widest solid box; triggers take up no room.
        var half = car.Object.FindAllInChildren<BoxCollider>().Where(static box => !box.IsTrigger).Max(static box => box.Size.X) / 2;
        _yard.Build(scene =>
        {
            // The inner faces stand 2 cm inside each flank. With half = 0.9 they are at 2.12 and
            // 3.88, a gap of 1.76 m for a car of 1.8 m.
            Gym.AddBox(scene, new(3 - half + 0.02f - 1, 1, 20), new(2, 2, 6));
            Gym.AddBox(scene, new(3 + half - 0.02f + 1, 1, 20), new(2, 2, 6));
        });
        _driver.Input = new(0.6f, 0, 0);
        _yard.RunUntil(() => car.Transform.Position.Z > 10);
        // Four more seconds at the same throttle wedge it between the blocks, which begin at z =
        // 17.
        _yard.Run(4);

        var stuckAt = car.Transform.Position.Z;
        _driver.Input = new(0, 1, 0);
        _yard.Run(8);
        Assert.True(car.Transform.Position.Z < stuckAt - 3, $"{stuckAt:0.0} -> {car.Transform.Position.Z:0.0}");
        // The server's position must have followed the car out.
        Assert.True(Vector3.Distance(car.Transform.Position, parked.Position) < 3);
    }

    /// <summary>
    /// A dictionary made at the time of the call, which keeps its objects when parts leave the
    /// vehicle later.
    /// </summary>
    private static Dictionary<string, GameObject> Parts(Car car) => car.Object.FindInChildren<Content.Vehicles.Vehicle>()!.Parts.ToDictionary();

    /// <summary>From 20 m ahead on.</summary>
    private void Flood(float depth) => _yard.Build(scene =>
    {
        var water = new GameObject("Water") { Layer = Layers.Water };
        water.Transform.Position = new(0, depth / 2, 60);
        water.Add(new BoxCollider { Size = new(80, depth, 80), IsTrigger = true });
        water.Add<WaterTrigger>();
        scene.Add(water);
    });

    /// <summary>Something as large as a bin that can be knocked over.</summary>
    private void PutBefore(BaseVehicle vehicle, float ahead, PropSlotData slot)
    {
        _yard.Build(scene =>
        {
            var (bin, knocked) = (new GameObject("Bin") { Layer = Layers.SmallProps }, new PropActivationService());
            bin.Transform.Position = new(vehicle.Transform.Position.X, 0, ahead);
            bin.Add(CreateCollider());
            bin.Add(knocked);
            bin.Add(new PropProxy(slot, knocked, () =>
            {
                var fallen = new GameObject("Fallen bin");
                fallen.Add(CreateCollider());
                return [fallen];
            }));
            scene.Add(bin);
        });

        static BoxCollider CreateCollider() => new() { Size = new(0.6f, 1.05f, 0.6f), Center = new(0, 0.525f, 0) };
    }

    /// <summary>
    /// The wall's face stands at a world Z of ahead. Throttle is held until 2.5 m before it and for
    /// one second more, which carries the vehicle into it; three seconds without input then let
    /// everything come to rest.
    /// </summary>
    private void HitWall(BaseVehicle vehicle, float ahead, float throttle = 1)
    {
        _yard.Build(scene => Gym.AddBox(scene, new(0, 1.5f, ahead + 0.5f), new(30, 3, 1)));
        _driver.Input = new(throttle, 0, 0);
        _yard.RunUntil(() => vehicle.Transform.Position.Z > ahead - 2.5f);
        _yard.Run(1);
        _driver.Input = default;
        _yard.Run(3);
    }

    /// <summary>
    /// Cuts the driver's connection and then takes the player out of the server's world, which
    /// needs the server's host to be entered.
    /// </summary>
    private void EndGameOfDriver()
    {
        _driver.Client.Disconnect();
        using var entered = _yard.Server.Host.Enter();
        _yard.World.Resolve<WorldPlayers>().Remove(_driver.Player);
    }
}
