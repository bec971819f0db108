/*
 * Checks that an automatic door opens for a visitor, waits before it closes and turns round for
 * one who comes back. The constructor builds a trigger with the leaf below it, and a visitor with
 * a collider of its own. MoveVisitor puts the visitor somewhere and runs the host, so that physics
 * can notice the change and the leaf can move.
 */
using System.Numerics;
using Korvane.Game.Core.Doors;
using Quillon;
using Quillon.Physics;
using Quillon.Testing;

namespace Korvane.Game.Tests.Doors;

public sealed class AutomaticDoorTests : IDisposable
{
    private readonly TestHost _host = new();
    /// <summary>
    /// The leaf opens in two steps, first along x and then along z, so (1, 0, 1) is fully open.
    /// </summary>
    private readonly AutomaticDoor _leaf = new([new(new(1, 0, 0), Quaternion.Identity, 1), new(new(1, 0, 1), Quaternion.Identity, 0.5f)]);
    private readonly GameObject _visitor = new("visitor") { Layer = Layers.Player };

    public AutomaticDoorTests()
    {
        _host.Host.Add(new PhysicsWorld(_host.Host));
        var doors = new GameObject("doors") { Layer = Layers.Trigger };
        doors.Add(new BoxCollider { IsTrigger = true, Size = new(2) });
        var leaf = new GameObject("leaf");
        leaf.Add(_leaf);
        doors.Add(leaf);
        doors.Add(new AutomaticDoorsComplex(openedPause: 1));
        _host.Scene.Add(doors);

        _visitor.Add(new SphereCollider());
        _visitor.Add(new Body { IsKinematic = true });
        _host.Scene.Add(_visitor);
        // 50 units away is well outside the trigger of size 2, so every test starts with a closed
        // door.
        MoveVisitor(50, 0.1);
    }

    public void Dispose() => _host.Dispose();

    [Fact]
    public void It_opens_for_a_visitor_and_closes_a_moment_after()
    {
        var openings = 0;
        _leaf.Opened += () => openings++;
        MoveVisitor(0, 2);
        // Opened has to come once for the whole movement, not once for each step.
        Assert.Equal((new Vector3(1, 0, 1), 1), (Leaf, openings));

        // 0.8 seconds are less than the pause of 1, so the leaf must not have moved yet.
        MoveVisitor(50, 0.8);
        Assert.Equal(new Vector3(1, 0, 1), Leaf);
        _host.Run(2);
        Assert.Equal(Vector3.Zero, Leaf);
    }

    [Fact]
    public void Whoever_comes_back_turns_a_closing_leaf_on_its_way()
    {
        MoveVisitor(0, 2);
        // The pause takes 1 of the 1.8 seconds, which leaves 0.8 for closing. An X between 0.2 and
        // 0.9 then proves that the leaf is still on its way.
        MoveVisitor(50, 1.8);
        var halfWay = Leaf;
        Assert.InRange(halfWay.X, 0.2f, 0.9f);

        MoveVisitor(0, 0.1);
        // After only 0.1 seconds X must already have grown; a leaf that finished closing first
        // would be lower.
        Assert.True(Leaf.X > halfWay.X, "It closed first");
    }

    private Vector3 Leaf => _leaf.Transform.LocalPosition;

    private void MoveVisitor(float x, double seconds)
    {
        _visitor.Transform.Position = new(x, 0, 0);
        _host.Run(seconds);
    }
}
