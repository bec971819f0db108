/*
 * Moves a kinematic visitor or car towards a door leaf in small steps and reads the angle the leaf
 * ends up at. The constructor builds the scene both tests share: a frame with a trigger volume,
 * the leaf as its child, and a visitor parked 20 units away. Time passes through the test host, so
 * a new position has to be set before the run that is meant to notice it.
 */
using System.Numerics;
using Korvane.Game.Core.Doors;
using Quillon;
using Quillon.Physics;
using Quillon.Testing;

namespace Korvane.Game.Tests.Doors;

public sealed class PushedDoorTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly GameObject _visitor = new("visitor") { Layer = Layers.Player };
    private readonly PushedDoor _door;

    public PushedDoorTests()
    {
        _host.Host.Add(new PhysicsWorld(_host.Host));
        var frame = new GameObject("frame") { Layer = Layers.Trigger };
        // The volume is 3 deep and centred on the frame, so it reaches 1.5 to either side: a
        // visitor at 1.4 is just inside it, one at 20 far outside.
        var volume = frame.Add(new BoxCollider { IsTrigger = true, Size = new(1.2f, 2, 3), Center = new(0.5f, 0, 0) });
        var leaf = new GameObject("leaf") { Layer = Layers.Doors };
        leaf.Add(new BoxCollider { Size = new(1, 2, 0.04f), Center = new(0.5f, 0, 0) });
        _door = leaf.Add(new PushedDoor(width: 1, volume));
        frame.Add(leaf);
        _host.Scene.Add(frame);

        _visitor.Add(new SphereCollider { Radius = 0.24f });
        _visitor.Add(new Body { IsKinematic = true });
        _visitor.Transform.Position = new(0.6f, 0, 20);
        _host.Scene.Add(_visitor);
    }

    public void Dispose() => _host.Dispose();

    [Theory]
    [InlineData(1, Label = "from the front")]
    [InlineData(-1, Label = "from behind")]
    public void It_makes_way_to_the_other_side_and_falls_back(int side)
    {
        // One step of 0.04 takes 0.04 seconds. The last stop is near 0.16, where a sphere of
        // radius 0.24 would overlap a closed leaf. Multiplying the angle by the side lets one
        // check demand opposite signs for the two directions.
        for (var z = 1.4f; z > 0.15f; z -= 0.04f)
            Stand(z * side);
        Assert.True(_door.Angle * side > 20, $"It stands at {_door.Angle:0} degrees");

        _visitor.Transform.Position = new(0.6f, 0, 20);
        _host.Run(3);
        Assert.Equal(0, _door.Angle, 0.5f);
    }

    [Theory]
    [InlineData(0, Label = "straight")]
    [InlineData(25, Label = "askew")]
    public void A_car_that_rolls_against_it_pushes_it_open_without_touching_it(int turn)
    {
        var car = new GameObject("car") { Layer = Layers.Vehicles };
        car.Add(new BoxCollider { Size = new(1.8f, 1.4f, 4) });
        car.Add(new Body { IsKinematic = true });
        car.Transform.SetPose(new(0.9f, 0, 20), Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.PI / 180));
        _host.Scene.Add(car);
        var presses = 0;
        _door.Object.Get<Collider>().Pressed += (in _) => presses++;
        // The car is 4 long, so when straight its nose goes from 2 in front of the closed leaf to
        // about 0.4 past it.
        for (var z = 4f; z > 1.6f; z -= 0.04f) // two metres a second
        {
            car.Transform.Position = new(0.9f, 0, z);
            _host.Run(0.02);
        }

        Assert.True(_door.Angle > 30, $"It stands at {_door.Angle:0} degrees");
        Assert.Equal(0, presses);
    }

    private void Stand(float z)
    {
        _visitor.Transform.Position = new(0.6f, 0, z);
        _host.Run(0.04);
    }
}
