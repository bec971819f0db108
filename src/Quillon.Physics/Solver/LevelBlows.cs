using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Quillon.Physics.Solver;

/// <summary>
/// Vehicles push each other and people along the road. Where their shapes meet aslant, one would otherwise tip the other over or throw it
/// into the air. People never push a vehicle: those who stand only hold back one that comes at them, and fallen ones not even that,
/// since below a car they would lift it like a jack.
/// </summary>
internal sealed class LevelBlows(World solver, INarrowPhaseFilter? next) : INarrowPhaseFilter
{
    /// <summary>Of the heavy one's mass.</summary>
    public const float LightShare = 0.35f;

    /// <summary>Metres per second: a parked car sways on its springs.</summary>
    public const float Rolling = 0.3f;

    private const float LeastFlat = 0.4f; // what is steeper lies below the other, which drives over it if it is light

    public bool Filter(RigidBodyShape shapeA, RigidBodyShape shapeB, ref JVector pointA, ref JVector pointB, ref JVector normal, ref float penetration)
    {
        if (next is not null && !next.Filter(shapeA, shapeB, ref pointA, ref pointB, ref normal, ref penetration))
            return false;
        if (AreRoadUsers(shapeA, shapeB, out var lightness) && !TryLevel(ref normal, ref penetration) && lightness <= LightShare)
            return false;

        var spared = IsSpared(shapeA, shapeB, normal) ? ContactData.SolveMode.FullBody1
            : IsSpared(shapeB, shapeA, -normal) ? ContactData.SolveMode.FullBody2
            : ContactData.SolveMode.None;
        if (spared == ContactData.SolveMode.None)
            return true;

        solver.RegisterContact(shapeA.ShapeId, shapeB.ShapeId, shapeA.RigidBody!, shapeB.RigidBody!, pointA, pointB, normal, spared);
        return false; // or the solver would add its own
    }

    /// <param name="lightness">The mass of the light one as a share of the other's.</param>
    private static bool AreRoadUsers(RigidBodyShape shapeA, RigidBodyShape shapeB, out float lightness)
    {
        lightness = 1;
        if (shapeA is not Piece { Collider: { Layer: Layers.Vehicles or Layers.Player, Body: { } one } }
            || shapeB is not Piece { Collider: { Layer: Layers.Vehicles or Layers.Player, Body: { } two } })
            return false;

        lightness = Math.Min(one.Mass, two.Mass) / Math.Max(one.Mass, two.Mass);
        return true;
    }

    private static bool TryLevel(ref JVector normal, ref float penetration)
    {
        var flat = MathF.Sqrt(normal.X * normal.X + normal.Z * normal.Z);
        if (flat < LeastFlat)
            return false;

        (normal, penetration) = (new(normal.X / flat, 0, normal.Z / flat), penetration * flat);
        return true;
    }

    /// <param name="way">From the vehicle to the other.</param>
    private static bool IsSpared(RigidBodyShape vehicle, RigidBodyShape other, in JVector way) =>
        vehicle is Piece { Collider.Layer: Layers.Vehicles } && other is Piece { Collider.Layer: var layer }
        && (layer == Layers.Ragdoll || layer == Layers.Player && JVector.Dot(vehicle.RigidBody!.Velocity, way) < Rolling);
}
