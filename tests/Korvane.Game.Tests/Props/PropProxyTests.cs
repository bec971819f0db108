/*
 * Drives, shoots and kicks at props in a real physics world. AddProp puts a prop 6 m ahead on the
 * Z axis, Drive starts a box from the origin towards it, and running the host lets them meet. A
 * PropProxy stays Dormant until it is knocked, and then a separate body made by its callback takes
 * over. The knocked props are counted by one PropActivationService, which all props of a test
 * share.
 */
using System.Numerics;
using Korvane.Game.Core.Props;
using Korvane.Game.Core.Props.Destructible;
using Quillon;
using Quillon.Physics;
using Quillon.Testing;

namespace Korvane.Game.Tests.Props;

public sealed class PropProxyTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly PropActivationService _knocked = new();

    public PropProxyTests()
    {
        _host.Host.Add(new PhysicsWorld(_host.Host));
        var floor = new GameObject("floor");
        // One metre thick and centred half a metre down, so its upper side lies at height 0.
        floor.Add(new BoxCollider { Size = new(200, 1, 200), Center = new(0, -0.5f, 0) });
        floor.Add(_knocked);
        _host.Scene.Add(floor);
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void A_car_runs_over_a_bin_that_flies_on_and_later_sinks()
    {
        var bin = AddProp(new() { Mass = 10, Despawn = true });
        var car = Drive(mass: 1500, speed: 15);
        // The car's front is at 2 and the bin begins at 5.7, so at 15 m/s they meet after about a
        // quarter of a second.
        _host.Run(0.5);

        Assert.Equal(EPropState.Knocked, bin.State);
        Assert.Equal(1, _knocked.KnockedCount);
        // A bin of 10 kg may cost a car of 1500 kg no more than a tenth of its speed.
        Assert.InRange(car.Velocity.Z, 13.5f, 15);
        var body = bin.Object.FindInChildren<Body>()!;
        Assert.True(body.Velocity.Z > 8, $"The bin flies at {body.Velocity.Z:0.0} m/s");

        _host.Run(16);
        Assert.Equal(EPropState.Dead, bin.State);
        Assert.Equal(0, _knocked.KnockedCount);
        // Inactive objects are searched too, so a body that is merely switched off would fail
        // here.
        Assert.Null(bin.Object.FindInChildren<Body>(includeInactive: true));
    }

    [Theory]
    [InlineData(15)]
    [InlineData(5)]
    [InlineData(2)]
    public void A_car_runs_through_a_fence_whose_pieces_touch(float speed)
    {
        // Pieces 4.2 m wide stand 4.2 m apart, so their edges meet at 2.1 m to either side. The
        // car reaches only 0.9 m to each side and hits the middle one alone.
        var pieces = new[] { -4.2f, 0, 4.2f }.Select(x => AddProp(new() { Mass = 25, KnockImpulse = 40 }, new(4.2f, 1.05f, 0.12f), x)).ToArray();
        var car = Drive(mass: 1500, speed);
        // Gives each speed time for the same 20 m: about 1.3 s at 15 m/s, 10 s at 2 m/s.
        _host.Run(20 / speed);

        // The neighbour must stay, although it touches the piece that falls.
        Assert.Equal(EPropState.Dormant, pieces[0].State);
        Assert.NotEqual(EPropState.Dormant, pieces[1].State);
        Assert.InRange(car.Velocity.Z, speed * 0.5f, speed);
        // The car has no gravity, so any upward speed would come from riding up on a piece.
        Assert.True(car.Velocity.Y < 1);
    }

    [Fact]
    public void Nobody_gains_speed_along_a_fence()
    {
        // A fence from -4 to 50.6 m with gaps of 0.1 m, long enough for a car that slides along it
        // at 14 m/s for 3 s.
        for (var i = 0; i < 14; i++)
            AddProp(new() { Mass = 25, KnockImpulse = 40 }, new(4.1f, 1.05f, 0.12f), i * 4.2f - 4);
        // The speed is replaced right after: 14 along the fence and 5 into it make about 14.9 m/s,
        // so the limit of 15.5 leaves little room for a gain.
        var car = Drive(mass: 1500, speed: 5);
        (car.Velocity, car.AngularVelocity) = (new(14, 0, 5), new(0, 1.5f, 0));
        // Looks every 0.02 s, because a short kick from one edge could be gone again by the end.
        for (var i = 0; i < 150; i++)
        {
            _host.Run(0.02);
            Assert.True(car.Velocity.Length() < 15.5f && car.AngularVelocity.Length() < 8, $"{car.Velocity} and {car.AngularVelocity} after {i}");
        }
    }

    [Fact]
    public void What_is_too_heavy_for_the_blow_stands_like_a_wall()
    {
        // The whole momentum of the car, 1500 kg at 15 m/s, is 22,500, far below the 100,000
        // needed to knock the post over.
        var post = AddProp(new() { Mass = 300, KnockImpulse = 100_000 });
        var car = Drive(mass: 1500, speed: 15);
        _host.Run(0.5);

        Assert.Equal(EPropState.Dormant, post.State);
        Assert.True(car.Velocity.Z < 3);
    }

    [Theory]
    [InlineData(true, EPropState.Knocked)]
    [InlineData(false, EPropState.Dormant)]
    public void Bullets_knock_over_only_what_they_may(bool receives, EPropState expected)
    {
        var prop = AddProp(new() { ReceiveBulletImpact = receives, ShotThrough = true });
        var result = prop.ProcessHit(new(default, Vector3.UnitZ, Damage: 30));

        // Passing through does not depend on falling over: the bullet goes on in both cases.
        Assert.True(result.CanPenetrate);
        Assert.Equal(expected, prop.State);
    }

    [Theory]
    [InlineData(true, EPropState.Knocked)]
    [InlineData(false, EPropState.Dormant)]
    public void Who_falls_upsets_only_what_people_can_push(bool isPushable, EPropState expected)
    {
        var bench = AddProp(new() { Mass = 45, KnockImpulse = 45, PlayerPushable = isPushable });
        // At 80 kg and 8 m/s the momentum is 640 against the 45 needed, so the blow is strong
        // enough in both cases and only PlayerPushable decides.
        Drive(mass: 80, speed: 8).Object.Layer = Layers.Ragdoll;
        _host.Run(1);

        Assert.Equal(expected, bench.State);
    }

    /// <summary>
    /// The two pushes lie on either side of the least push of 0.5.
    /// </summary>
    [Theory]
    [InlineData(0.4f, false)]
    [InlineData(0.6f, true)]
    public void A_ball_sleeps_until_somebody_kicks_it_hard_enough(float push, bool rolls)
    {
        // With a radius of 0.13 the ball starts 0.07 m above the floor and first has to settle.
        var ball = new GameObject("ball") { Transform = { Position = new(0, 0.2f, 0) } };
        ball.Add(new SphereCollider { Radius = 0.13f });
        ball.Add(new Body { Mass = 0.45f });
        var prop = ball.Add(new PropBehaviour(leastPush: 0.5f));
        _host.Scene.Add(ball);

        prop.ApplyForce(Vector3.UnitX * push);
        _host.Run(1);
        Assert.Equal(rolls, ball.Transform.Position.X > 0.5f);
    }

    /// <summary>
    /// Positions the prop before it joins the scene; aside shifts it across the car's path. The
    /// callback builds the fallen body with a collider of the same size, so that it fills the same
    /// space as the standing prop.
    /// </summary>
    private PropProxy AddProp(PropSlotData slot, Vector3? size = null, float aside = 0)
    {
        var prop = new GameObject("prop") { Layer = Layers.SmallProps };
        prop.Transform.Position = new(aside, 0, 6);
        prop.Add(CreateCollider(size));
        var proxy = prop.Add(new PropProxy(slot, _knocked, () =>
        {
            var body = new GameObject("fallen");
            body.Add(CreateCollider(size));
            return [body];
        }));
        _host.Scene.Add(prop);
        return proxy;
    }

    /// <summary>
    /// Makes a new collider each time, as the standing prop and the fallen body each need their
    /// own. The default is 1 m high with its centre at 0.5, so it stands exactly on the floor.
    /// </summary>
    private static BoxCollider CreateCollider(Vector3? size) => new() { Size = size ?? new(0.6f, 1, 0.6f), Center = new(0, 0.5f, 0) };

    private Body Drive(float mass, float speed)
    {
        var car = new GameObject("car") { Layer = Layers.Vehicles };
        car.Transform.Position = new(0, 0.8f, 0);
        // Friction 0 with the minimum rule wins over any other material, so the box loses speed
        // only through what it hits.
        car.Add(new BoxCollider { Size = new(1.8f, 1.2f, 4), Material = new("ice") { Friction = 0, FrictionRule = CombineRule.Minimum } });
        // Without gravity the box keeps its height, its underside 0.2 m above the floor, and needs
        // no wheels.
        var body = car.Add(new Body { Mass = mass, UsesGravity = false, Velocity = new(0, 0, speed) });
        _host.Scene.Add(car);
        return body;
    }
}
