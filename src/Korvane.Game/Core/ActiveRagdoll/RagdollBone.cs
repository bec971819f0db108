namespace Korvane.Game.Core.ActiveRagdoll;

/// <summary>One limb of a falling body. Those nearer to the hips come first, the hips themselves at the head.</summary>
/// <param name="Bone">Its name in the skeleton.</param>
/// <param name="Tip">Where the limb ends, seen from the bone.</param>
/// <param name="Swing">Degrees to each side of the middle.</param>
/// <param name="Middle">
/// Seen from the limb before it; for a knee half bent, so that it never goes past straight. Null is the pose in which the fall
/// begins: whoever sits would stay folded if that went for legs.
/// </param>
public sealed record RagdollBone(string Bone, Vector3 Tip, float Radius, float Mass, float Swing = 40, float Twist = 20,
    Quaternion? Middle = null);
