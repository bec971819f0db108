/*
 * Builds a pair of glass leaves under one trigger object that stands in the doorway and faces the
 * street. Each leaf carries its own mesh and opened pose, and the parent holds the component that
 * works them together.
 */
using System.Numerics;
using Korvane.Game.Core.Doors;
using Korvane.Plan;
using Quillon;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>The glass doors of shops and offices. They make way for whoever comes near.</summary>
internal static class SlidingDoors
{
    /// <summary>Metres across that open them. Hosts stand beside the door, and don't.</summary>
    public const float SensorWidth = 2.4f;

    private const float OpeningSeconds = 0.7f, OpenedPause = 1.5f;

    public static GameObject Build(Building house, Material[] materials)
    {
        var (middle, outward) = house.Doorway;
        var doors = new GameObject("Doors") { Layer = Layers.Trigger };
        doors.Transform.SetPose(Pen.At(middle, house.Ground), Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Atan2(outward.X, outward.Y)));
        // The box reaches from 0.7 m behind the doorway to 4.3 m ahead of it, so people are
        // noticed mostly from the street.
        doors.Add(new BoxCollider { IsTrigger = true, Size = new(SensorWidth, 2.5f, 5), Center = new(0, 1.2f, 1.8f) });
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var leaf = new GameObject("Leaf");
            leaf.Add(new MeshRenderer(DoorShapes.BuildLeaf(house), materials) { DrawDistance = 120, CastsShadow = false });
            var closed = new Vector3(side * DoorShapes.GlassWidth / 4, 0, DoorShapes.LeafAhead);
            leaf.Transform.LocalPosition = closed;
            // Each leaf slides 0.92 m outwards from its closed place at 0.525 m, which leaves a
            // gap of about 1.85 m.
            leaf.Add(new AutomaticDoor([new(closed + new Vector3(side * DoorShapes.GlassWidth * 0.44f, 0, 0.03f), Quaternion.Identity, OpeningSeconds)]));
            doors.Add(leaf);
        }

        doors.Add(new AutomaticDoorsComplex(OpenedPause));
        return doors;
    }
}
