using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Quillon.Physics.Solver;

/// <summary>
/// Vehicles push people and what is much lighter than they are along the road. Where their shapes meet aslant, one would otherwise throw
/// the other into the air. Fallen people never push back: below a car they would lift it like a jack.
/// </summary>
internal sealed class LevelBlows(World solver, INarrowPhaseFilter? next) : INarrowPhaseFilter
{
    /// <summary>Of the heavy one's mass.</summary>
    public const float LightShare = 0.35f;

    private const float LeastFlat = 0.4f; // what is steeper lies below the other, which drives over it

    public bool Filter(RigidBodyShape shapeA, RigidBodyShape shapeB, ref JVector pointA, ref JVector pointB, ref JVector normal, ref float penetration)
    {
        if (next is not null && !next.Filter(shapeA, shapeB, ref pointA, ref pointB, ref normal, ref penetration))
            return false;
        if (IsFallen(shapeA) && IsVehicle(shapeB))
            return Push(ContactData.SolveMode.FullBody2, pointA, pointB, normal);
        if (IsVehicle(shapeA) && IsFallen(shapeB))
            return Push(ContactData.SolveMode.FullBody1, pointA, pointB, normal);
        if (shapeA is not Piece { Collider: { Layer: Layers.Vehicles or Layers.Player, Body: { } one } }
            || shapeB is not Piece { Collider: { Layer: Layers.Vehicles or Layers.Player, Body: { } two } }
            || Math.Min(one.Mass, two.Mass) > LightShare * Math.Max(one.Mass, two.Mass))
            return true;

        var flat = MathF.Sqrt(normal.X * normal.X + normal.Z * normal.Z);
        if (flat < LeastFlat)
            return false;

        (normal, penetration) = (new(normal.X / flat, 0, normal.Z / flat), penetration * flat);
        return true;

        bool Push(ContactData.SolveMode spared, in JVector a, in JVector b, in JVector way)
        {
            solver.RegisterContact(shapeA.ShapeId, shapeB.ShapeId, shapeA.RigidBody!, shapeB.RigidBody!, a, b, way, spared);
            return false; // or the solver would add its own
        }
    }

    private static bool IsVehicle(RigidBodyShape shape) => shape is Piece { Collider.Layer: Layers.Vehicles };
    private static bool IsFallen(RigidBodyShape shape) => shape is Piece { Collider.Layer: Layers.Ragdoll };
}
