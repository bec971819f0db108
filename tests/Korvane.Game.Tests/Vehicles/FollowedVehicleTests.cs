/*
 * Drives a car in a circle on a server and watches the physics body that follows it on a client.
 * Drive moves the server's transform by one step of 1/60 s and lets the network run a frame; the
 * tests then measure the body's speed, spin or distance from the circle's centre. One test gives
 * the client extra frames of very uneven length, the other lets it fall behind the server.
 */
using System.Numerics;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Streaming;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Physics;
using Quillon.Testing;

namespace Korvane.Game.Tests.Vehicles;

/// <summary>A vehicle that drives in a circle on another machine, as a busy one shows it.</summary>
public sealed class FollowedVehicleTests : IDisposable
{
    private const float Speed = 10, Turn = 60; // m/s, and degrees per second

    private readonly TestNetwork _network;
    private readonly NetworkClient _client;
    private readonly Transform _driven;
    private readonly Body _body;

    public FollowedVehicleTests()
    {
        var templates = new NetworkTemplates();
        // The body is added only where the current host has a physics world, which the constructor
        // gives to the client.
        templates.Add(1, static () =>
        {
            var car = new GameObject("Car");
            car.Add<NetworkObject>();
            car.Add<Wheel>();
            car.Add(new ReconcilingVehicleNetworkTransform());
            if (Host.Current.TryGet<PhysicsWorld>(out _))
                car.Add(new Body { UsesGravity = false });
            return car;
        });
        _network = new TestNetwork(templates);
        _client = _network.AddClient(static host => host.Add(new PhysicsWorld(host)));
        using (_network.Server.Host.Enter())
            _driven = _network.Server.Spawn(1, static _ => { }).Object.Transform;
        // The client's copy arrives some frames later, and Single below would throw without it.
        _network.RunUntil(() => _client.Objects.Count == 1);
        _body = _client.Objects.Values.Single().Object.Get<Body>();
    }

    public void Dispose() => _network.Dispose();

    [Fact]
    public void Frames_of_very_different_length_neither_fling_nor_spin_it()
    {
        var random = new Random(1);
        var (fastest, spin) = (0f, 0f);
        for (var i = 0; i < 3000; i++)
        {
            Drive();
            // Of the 20 numbers that can be drawn, one gives 0.3 s, nine give 0.00002 s and ten
            // give 0.001 s.
            _client.Host.Frame(random.Next(20) switch { 0 => 0.3, < 10 => 0.00002, _ => 0.001 });
            (fastest, spin) = (Math.Max(fastest, _body.Velocity.Length()), Math.Max(spin, _body.AngularVelocity.Length()));
        }

        Assert.InRange(fastest, Speed * 0.9f, Speed + 15); // it may hurry to catch up
        Assert.InRange(spin, 0.9f, 25); // radians per second
    }

    /// <param name="frames">Of the other machine, while this one makes one.</param>
    [Theory]
    [InlineData(10)]
    [InlineData(30)]
    public void Where_physics_cannot_keep_up_it_neither_cuts_the_bend_nor_hurries(int frames)
    {
        // 10 / (60 * π / 180) = 9.55 m. Cutting the bend would bring the body nearer to the centre
        // than that; 1 m is allowed.
        const float Radius = Speed / (Turn * MathF.PI / 180);
        (_network.FramesInOne, _client.Host.Time.LongestFrame) = (frames, 0.1);
        var centre = _driven.Position + _driven.Right * Radius;
        var (nearest, fastest) = (Radius, 0f);
        for (var i = 0; i < 1800; i++)
        {
            Drive();
            // The first 301 steps, about 5 s of driving, are left out so that the start does not
            // count.
            if (i > 300)
                (nearest, fastest) = (Math.Min(nearest, Vector3.Distance(_body.Position, centre)), Math.Max(fastest, _body.Velocity.Length()));
        }

        Assert.InRange(nearest, Radius - 1, Radius);
        Assert.InRange(fastest, Speed * 0.9f, Speed * 1.3f);
    }

    private void Drive()
    {
        // One degree, then 0.167 m along the new heading, so 360 steps close the circle.
        _driven.LocalRotation = Rotations.FromEuler(0, Turn / 60, 0) * _driven.LocalRotation;
        _driven.Position += _driven.Forward * (Speed / 60);
        _network.Frame();
    }

    /// <summary>
    /// Reports the motion that Drive makes, 10 m/s ahead and 1.05 rad/s about the vertical, and a
    /// streamer that does not change.
    /// </summary>
    private sealed class Wheel : Component, INetworkVelocitySync, IOwnershipStreamable
    {
        public Vector3 Velocity => Transform.Forward * Speed;
        public Vector3 AngularVelocity => Vector3.UnitY * (Turn * MathF.PI / 180);
        public bool HasAuthority => true;
        public bool HasStreamer => true;
        public bool HasRemoteStreamer => true;
        public bool IsStruck => false;
        public uint StreamerId => 1;
        public event Action<NetworkStreamerData>? StreamerChanged { add { } remove { } }
        public event Action? Returned { add { } remove { } }
        public void ResetVelocity() { }
    }
}
