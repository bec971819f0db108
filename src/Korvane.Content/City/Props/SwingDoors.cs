/*
 * Builds a hinged leaf as two nested objects: a still frame at the hinge with a trigger volume,
 * and a solid leaf inside it that swings. The leaf's component is given the volume so that it can
 * tell who is near. A garden gate is the same build with a proxy added to the leaf, which supplies
 * a loose copy for when the leaf is knocked off.
 */
using System.Numerics;
using Korvane.Game.Core.Doors;
using Korvane.Game.Core.Props.Destructible;
using Korvane.Plan;
using Quillon;
using Quillon.Physics;
using Quillon.Rendering;

namespace Korvane.Content.City;

/// <summary>A leaf in a passage that swings to both sides.</summary>
/// <param name="Bottom">Above the floor; a short leaf hangs in the air.</param>
internal sealed record SwingLeaf(Vector3 Hinge, Vector2 Along, float Width, float Bottom, float Top, Skin Skin, string Hex);

/// <summary>Leaves that bodies push open: in passages, and in garden fences.</summary>
internal static class SwingDoors
{
    /// <summary>From post to post.</summary>
    public const float GateWidth = 1.7f;

    private const float DrawDistance = 165;

    /// <summary>Makes way for whoever walks against it.</summary>
    public static GameObject Build(SwingLeaf leaf, Material[]? materials)
    {
        const float Thickness = 0.04f, Near = 1.5f;
        var frame = new GameObject("Swing door") { Layer = Layers.Trigger };
        frame.Transform.LocalPosition = leaf.Hinge;
        // Turns the local X axis to run along the leaf, so everything below measures its width
        // from the hinge at 0.
        frame.Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -MathF.Atan2(leaf.Along.Y, leaf.Along.X));
        // Reaches 1.5 m to both sides of the leaf, as it may be pushed from either.
        var volume = frame.Add(new BoxCollider { IsTrigger = true, Center = new(leaf.Width / 2, 1, 0), Size = new(leaf.Width + 0.3f, 1.8f, Near * 2) });
        var door = new GameObject("Leaf") { Layer = Layers.Doors };
        var (height, middle) = (leaf.Top - leaf.Bottom, (leaf.Top + leaf.Bottom) / 2);
        door.Add(new BoxCollider { Center = new(leaf.Width / 2, middle, 0), Size = new(leaf.Width, height, Thickness) });
        door.Add(new PushedDoor(leaf.Width, volume));
        // Without materials the door still collides and swings but has no mesh.
        if (materials is not null)
        {
            var pen = new Pen().With(leaf.Skin, Color.FromHex(leaf.Hex), 0.9f);
            pen.Box(new(leaf.Width / 2, leaf.Bottom, 0), Vector2.UnitX, leaf.Width, Thickness, height, bottom: true);
            pen.With(Skin.Metal, Color.FromHex("D9A441"), 0.8f);
            // The handle sits 9 cm from the free edge and is 5 cm thicker than the leaf, so it
            // stands out 2.5 cm on both faces.
            pen.Box(new(leaf.Width - 0.09f, middle - 0.05f, 0), Vector2.UnitX, 0.05f, Thickness + 0.05f, 0.22f, bottom: true);
            door.Add(new MeshRenderer(pen.ToMesh("Leaf")!, materials) { DrawDistance = DrawDistance });
        }

        frame.Add(door);
        return frame;
    }

    /// <summary>A car breaks it off its hinges.</summary>
    /// <param name="foot">In the middle of the way.</param>
    public static GameObject BuildGardenGate(Vector3 foot, Vector2 ahead, Material[] materials, PropActivationService service)
    {
        var aside = Polygon.LeftOf(ahead);
        // The hinge is 0.77 m from the middle and the leaf 1.54 m wide, which leaves 8 cm free at
        // either post.
        var hinge = foot - new Vector3(aside.X, 0, aside.Y) * (GateWidth / 2 - 0.08f);
        var gate = Build(new(hinge, aside, GateWidth - 0.16f, 0.1f, 1, Skin.Planks, "F4EFE4"), materials);
        var leaf = gate.FindInChildren<PushedDoor>()!.Object;
        // The callback builds the fallen piece only when it is called. It reads the collider and
        // the mesh from the leaf, so the gate has to be built with materials.
        leaf.Add(new PropProxy(new() { Mass = 12, KnockImpulse = 60, ShotThrough = true, Despawn = true }, service, () =>
        {
            var (solid, fallen) = (leaf.Get<BoxCollider>(), new GameObject("Broken off"));
            fallen.Add(new BoxCollider { Center = solid.Center, Size = solid.Size });
            fallen.Add(new MeshRenderer(leaf.Get<MeshRenderer>().Mesh!, materials) { DrawDistance = DrawDistance });
            return [fallen];
        }));
        return gate;
    }
}
