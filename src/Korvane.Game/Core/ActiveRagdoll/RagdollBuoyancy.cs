using Quillon.Physics;
using Quillon.Physics.Joints;

namespace Korvane.Game.Core.ActiveRagdoll;

/// <summary>
/// Water in which one can stand bears a limp body up, or it would lie on the ground, where nobody finds it. Deeper water is a
/// matter of the swimming state.
/// </summary>
internal sealed class RagdollBuoyancy(IReadOnlyList<RagdollLimb> limbs)
{
    private const float Deepest = 1.7f; // metres, a little more than that from which on one swims
    private const float Draught = 0.2f; // metres below the surface from which on a limb is borne up with all the force
    private const float Lift = 30, Drag = 5; // metres a second squared; and shares of its speed that a limb loses in a second

    private static readonly QueryFilter Water = new(LayerMask.Of(Layers.Water)) { Triggers = true };

    /// <summary>Before each step of the physics, on each machine that shows the body.</summary>
    public void Update(PhysicsWorld world)
    {
        var above = limbs[0].Bone.Transform.Position + Vector3.UnitY * Deepest;
        if (!world.Ray(above, -Vector3.UnitY, out var surface, 2 * Deepest, Water) || !world.Ray(surface.Point, -Vector3.UnitY, out _, Deepest, LayerMask.World))
            return;

        for (var i = 0; i < limbs.Count; i++)
        {
            var body = limbs[i].Bone.Get<Body>();
            var share = Math.Clamp((surface.Point.Y - body.Position.Y) / Draught, 0, 1);
            if (share > 0 && !body.IsAsleep)
                body.AddAcceleration(Vector3.UnitY * (Lift * share) - body.Velocity * Drag);
        }
    }
}
