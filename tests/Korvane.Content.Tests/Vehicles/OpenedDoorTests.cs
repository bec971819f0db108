/*
 * Opens a car's left door against a tree standing close beside it and checks that the collision
 * doesn't push the car away. The car first settles without input, then the tree is placed in the
 * car's own space, and the door gets its collider before it is opened.
 */
using System.Numerics;
using Korvane.Content.Vehicles;
using Korvane.Game.Core.Vehicle.Door;
using Quillon;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.Tests.Vehicles;

public sealed class OpenedDoorTests
{
    private static readonly VehicleMeshes Meshes = new();

    /// <param name="ahead">From the middle of the car to the tree, in metres, like the next.</param>
    [Theory]
    [InlineData("Kettle", 0.3f, 1.0f)]
    [InlineData("Kettle", 0.6f, 1.05f)]
    [InlineData("Kettle", 0.1f, 1.1f)]
    [InlineData("Kettle", 0.7f, 0.95f)]
    [InlineData("Saffron", 0.5f, 1.3f)]
    public void A_door_that_opens_against_a_tree_leaves_the_car_where_it_stands(string name, float ahead, float left)
    {
        using var track = new TestTrack(Meshes, VehicleModels.Get(name));
        track.Drive(1, default);
        var place = track.Body.Position;
        var tree = new GameObject("tree") { Layer = Layers.Props };
        // Left is negative X in the car's space. The box is 3 m high, so a middle at 1.5 m lets it
        // reach down to the car's zero height.
        tree.Transform.Position = track.Vehicle.Transform.ToWorldPoint(new(-left, 1.5f, ahead));
        tree.Add(new BoxCollider { Size = new(0.25f, 3, 0.25f) });
        track.Vehicle.Host.Scenes.Active.Add(tree);

        var fastest = 0f;
        var part = track.Vehicle.Parts.First(static part => part.Key.Contains("Door") && part.Key.EndsWith("Left")).Value;
        var bounds = part.Get<MeshRenderer>().Mesh!.Bounds;
        part.Add(new BoxCollider { Enabled = false, Center = bounds.Center, Size = bounds.Size });
        part.Add<VehicleDoor>().Open();
        track.Drive(3, default, () =>
        {
            fastest = Math.Max(fastest, track.Body.Velocity.Length());
            return false;
        });
        // The peak speed catches a short jolt after which the car comes back to its place, and the
        // distance catches a slow creep.
        Assert.True(fastest < 0.5f && Vector3.Distance(place, track.Body.Position) < 0.2f, $"It moves {Vector3.Distance(place, track.Body.Position):0.0} m, at up to {fastest:0.0} m/s");
    }
}
