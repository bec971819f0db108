namespace Korvane.Game.Core.ActiveRagdoll;

/// <summary>One limb of a falling body. Those nearer to the hips come first, the hips themselves at the head.</summary>
/// <param name="Bone">Its name in the skeleton.</param>
/// <param name="Tip">Where the limb ends, seen from the bone.</param>
/// <param name="Swing">Degrees to each side of the pose in which the fall begins.</param>
/// <param name="Middle">For a knee: half bent. The swing then counts from there, and never goes past straight.</param>
public sealed record RagdollBone(string Bone, Vector3 Tip, float Radius, float Mass, float Swing = 40, float Twist = 20,
    Quaternion? Middle = null);
