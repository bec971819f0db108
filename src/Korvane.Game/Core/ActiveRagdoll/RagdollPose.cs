/*
 * Moves a body's pose both ways between an animated skeleton and a chain of limb objects. The
 * constructor builds the chain, with each limb below its nearest limb towards the hips. TakeFrom
 * copies the skeleton's pose to the limbs, ShowOn copies theirs back, and Hold samples the clip
 * into a separate goal pose to aim the joints. All three rely on limb 0 being the hips and on
 * parents standing before children in the list.
 */
using Quillon.Animation;
using Quillon.Physics.Joints;

namespace Korvane.Game.Core.ActiveRagdoll;

/// <summary>Carries poses between the skeleton and the limbs that fall.</summary>
internal sealed class RagdollPose
{
    private readonly RagdollLimb[] _limbs;
    private readonly int[] _bones; // of each limb, in the skeleton
    private readonly int[] _parents; // of each limb, in that list
    private readonly int[] _cloth;
    private readonly PosedBody _goal;

    public RagdollPose(Skeleton skeleton, IReadOnlyList<RagdollBone> bones, IReadOnlyList<string> cloth)
    {
        _cloth = [.. cloth.Select(skeleton.Require)];
        _goal = new PosedBody(skeleton);
        // These must be complete before the next line, since FindParent searches them.
        _bones = [.. bones.Select(bone => skeleton.Require(bone.Bone))];
        _parents = [.. _bones.Select(bone => FindParent(skeleton, bone))];
        _limbs = new RagdollLimb[bones.Count];
        for (var i = 0; i < _limbs.Length; i++)
        {
            var limb = new GameObject(bones[i].Bone);
            // The parent must already exist here, so the list of bones has to name it before its
            // children.
            if (i > 0)
                _limbs[_parents[i]].Bone.Add(limb);
            _limbs[i] = new RagdollLimb(limb, bones[i].Tip, bones[i].Radius, bones[i].Mass, bones[i].Swing, bones[i].Twist, bones[i].Middle);
        }
    }

    /// <summary>What the muscles try to hold; null for nothing.</summary>
    public AnimationClip? Clip { get; set; }

    public IReadOnlyList<RagdollLimb> Limbs => _limbs;

    /// <summary>Puts the limbs where the animation has the bones.</summary>
    public void TakeFrom(SkeletonAnimator animator)
    {
        var origin = animator.Transform;
        for (var i = 0; i < _limbs.Length; i++)
        {
            // Poses are set in world space, parents first, so moving a parent can't shift a child
            // that is already placed.
            _limbs[i].Bone.Transform.SetPose(
                origin.ToWorldPoint(animator.Body.PositionOf(_bones[i])), origin.Rotation * animator.Body.RotationOf(_bones[i]));
        }

        foreach (var bone in _cloth)
            animator.Body.Local.Rotations[bone] = Quaternion.Identity;
    }

    public void ShowOn(SkeletonAnimator animator)
    {
        var (body, origin) = (animator.Body, animator.Transform);
        // Undoes the animator's own rotation, because the skeleton's pose is relative to it.
        var back = Quaternion.Conjugate(origin.Rotation);
        body.Local.HipsPosition = origin.ToLocalPoint(_limbs[0].Bone.Transform.Position);
        for (var i = 0; i < _limbs.Length; i++)
            body.Rotate(_bones[i], Quaternion.Normalize(back * _limbs[i].Bone.Transform.Rotation));
        animator.Show(body.Local);
    }

    /// <summary>Tells the muscles where the clip has the limbs at this time.</summary>
    public void Hold(float seconds)
    {
        if (Clip is null)
            return;

        // Sampling takes a share of the clip: 0.5 seconds into one of 2 seconds gives 0.25.
        Clip.Sample(seconds / Clip.Length, _goal.Local);
        _goal.Update();
        // Starts after the hips, which have no limb before them to be aimed against.
        for (var i = 1; i < _limbs.Length; i++)
        {
            var parent = Quaternion.Conjugate(_goal.RotationOf(_bones[_parents[i]]));
            _limbs[i].Bone.Find<BallJoint>()?.AimAt(Quaternion.Normalize(parent * _goal.RotationOf(_bones[i])));
        }
    }

    /// <summary>The nearest limb towards the hips.</summary>
    private int FindParent(Skeleton skeleton, int bone)
    {
        // Bones without a limb are passed over; -1 means that none was found up to the root.
        for (var above = skeleton.Bones[bone].Parent; above >= 0; above = skeleton.Bones[above].Parent)
        {
            if (Array.IndexOf(_bones, above) is >= 0 and var limb)
                return limb;
        }

        return -1;
    }
}
