using Quillon.Physics;
using Quillon.Physics.Joints;

namespace Korvane.Game.Core.ActiveRagdoll;

/// <summary>
/// Lets nobody stay leaning against a wall: who isn't flat yet slides down, and who lies keeps their place, on a slope too.
/// </summary>
internal sealed class RagdollGrip(IReadOnlyList<RagdollLimb> limbs)
{
    /// <summary>Metres between the lowest joint and the highest of somebody who lies, also on a slope of 20 degrees.</summary>
    private const float HighestLying = 0.4f;

    private static readonly PhysicsMaterial Sliding = new("Sliding limb") { Friction = 0.05f, FrictionRule = CombineRule.Minimum };

    public void Update()
    {
        var (lowest, highest) = (float.MaxValue, float.MinValue);
        for (var i = 0; i < limbs.Count; i++)
        {
            var height = limbs[i].Bone.Transform.Position.Y;
            (lowest, highest) = (Math.Min(lowest, height), Math.Max(highest, height));
        }

        Become(highest - lowest > HighestLying ? Sliding : PhysicsMaterial.Default);
    }

    private void Become(PhysicsMaterial material)
    {
        for (var i = 0; i < limbs.Count; i++)
        {
            var collider = limbs[i].Bone.Get<Collider>();
            if (collider.Material == material)
                return; // all have the same

            collider.Material = material;
            collider.Rebuild();
        }
    }
}
