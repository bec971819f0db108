using Korvane.Content.City;
using Korvane.Content.People.Body;
using Korvane.Game.Core.ActiveRagdoll;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Quillon;
using Quillon.Animation;

namespace Korvane.Content.People.Players;

/// <summary>Gives the players that a client sees their bodies: bones, movements, hands and sounds of steps.</summary>
public sealed class PlayerDresser
{
    private static readonly (string Bone, string Tip, float Radius, float Mass, float Swing)[] Limbs =
    [
        ("Hips", "Spine1", 0.13f, 16, 0), ("Spine2", "Neck", 0.14f, 24, 25), ("Head", "Eyelids", 0.10f, 5, 35),
        ("LeftUpLeg", "LeftLeg", 0.075f, 9, 55), ("LeftLeg", "LeftFoot", 0.055f, 4, 45),
        ("RightUpLeg", "RightLeg", 0.075f, 9, 55), ("RightLeg", "RightFoot", 0.055f, 4, 45),
        ("LeftArm", "LeftForeArm", 0.05f, 2.5f, 80), ("LeftForeArm", "LeftHand", 0.04f, 2, 60),
        ("RightArm", "RightForeArm", 0.05f, 2.5f, 80), ("RightForeArm", "RightHand", 0.04f, 2, 60),
    ];

    private static readonly IReadOnlyDictionary<string, float> Surfaces =
        Enum.GetValues<GroundKind>().ToDictionary(static kind => kind.ToString(), static kind => (float)kind);

    private readonly PlayerMotions _man = new(isWoman: false);
    private readonly PlayerMotions _woman = new(isWoman: true);

    public void Dress(GameObject player, bool isWoman)
    {
        var motions = isWoman ? _woman : _man;
        var animator = player.Add(new SkeletonAnimator(motions.Skeleton));
        player.Add(new LayeredAnimationManager { UpMask = motions.UpperBody, ReactMask = motions.UpperBody, HandsMask = motions.Arms });
        player.Add(new PlayerPropSlots
        {
            Slots = new Dictionary<EPropSlot, Transform>
            {
                [EPropSlot.RightHand] = animator.BoneTransform(HumanRig.Prefix + "RightHand"),
                [EPropSlot.LeftHand] = animator.BoneTransform(HumanRig.Prefix + "LeftHand"),
            },
        });
        PlayerStates.AddTo(player, motions, animator);
        PlayerRig.AddTo(player, motions.Skeleton);
        PlayerBody.AddTo(player, CreateRagdoll(motions));
        player.Add(new AudioBehaviour { Surfaces = Surfaces });
    }

    private static ActiveRagdollBehaviour CreateRagdoll(PlayerMotions motions)
    {
        var places = motions.Skeleton.BindPositions;
        var bones = new RagdollBone[Limbs.Length];
        for (var i = 0; i < bones.Length; i++)
        {
            var (bone, tip, radius, mass, swing) = Limbs[i];
            var way = places[HumanRig.Bone(tip)] - places[HumanRig.Bone(bone)];
            bones[i] = new RagdollBone(HumanRig.Prefix + bone, way, radius, mass, swing);
        }

        return new ActiveRagdollBehaviour
        {
            Bones = bones,
            Poses = new Dictionary<EActiveRagdollAnimation, AnimationClip>
            {
                [EActiveRagdollAnimation.Protect] = motions["ragdoll_protect"],
                [EActiveRagdollAnimation.Taser] = motions["ragdoll_taser"],
                [EActiveRagdollAnimation.Fall] = motions["ragdoll_fall"],
            },
        };
    }
}
