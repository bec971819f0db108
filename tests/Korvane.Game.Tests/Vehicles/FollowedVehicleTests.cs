using System.Numerics;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Streaming;
using Quillon;
using Quillon.Maths;
using Quillon.Network;
using Quillon.Physics;
using Quillon.Testing;

namespace Korvane.Game.Tests.Vehicles;

/// <summary>A vehicle that drives on another machine, as a busy one shows it.</summary>
public sealed class FollowedVehicleTests
{
    private const float Speed = 10, Turn = 60; // m/s, and degrees per second

    [Fact]
    public void Frames_of_very_different_length_neither_fling_nor_spin_it()
    {
        var templates = new NetworkTemplates();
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
        using var network = new TestNetwork(templates);
        var client = network.AddClient(static host => host.Add(new PhysicsWorld(host)));
        Transform driven;
        using (network.Server.Host.Enter())
            driven = network.Server.Spawn(1, static _ => { }).Object.Transform;
        network.RunUntil(() => client.Objects.Count == 1);
        var body = client.Objects.Values.Single().Object.Get<Body>();

        var random = new Random(1);
        var (fastest, spin) = (0f, 0f);
        for (var i = 0; i < 3000; i++)
        {
            driven.LocalRotation = Rotations.FromEuler(0, Turn / 60, 0) * driven.LocalRotation;
            driven.Position += driven.Forward * (Speed / 60);
            network.Frame();
            client.Host.Frame(random.Next(20) switch { 0 => 0.3, < 10 => 0.00002, _ => 0.001 });
            (fastest, spin) = (Math.Max(fastest, body.Velocity.Length()), Math.Max(spin, body.AngularVelocity.Length()));
        }

        Assert.InRange(fastest, Speed * 0.9f, Speed + 15); // it may hurry to catch up
        Assert.InRange(spin, 0.9f, 25); // radians per second
    }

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
