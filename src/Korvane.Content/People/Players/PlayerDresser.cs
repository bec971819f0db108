/*
 * Turns a bare player object into one with an animated body, by adding components and child
 * objects in a fixed order. The heavy parts, which are clips, states, ragdoll bones, poses and hit
 * boxes, are made once for men and once for women, and then shared by the players of that kind.
 * Dress fetches the kind, adds the animator that the rest hangs on, lets PlayerStates add the
 * states, and then adds constraints, rig, ragdoll, hit boxes, convoy places and step sounds. The
 * player must already carry its IPlayer before Dress is called.
 */
using System.Numerics;
using Korvane.Content.Audio;
using Korvane.Content.Items;
using Korvane.Content.People.Body;
using Korvane.Content.Storage;
using Korvane.Game.Core.ActiveRagdoll;
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Player.HitBox;
using Korvane.Game.Meta.Fraction.Mechanics.Convoy;
using Quillon;
using Quillon.Animation;

namespace Korvane.Content.People.Players;

/// <summary>Gives the players that a client sees their bodies: bones, movements, hands and sounds of steps.</summary>
public sealed class PlayerDresser(Stock? stock = null)
{
    /// <summary>
    /// Bone and Tip are names without the rig's prefix. The way from Bone to Tip in the bind pose
    /// gives the limb its direction and length. MiddleOf and DamageAt choose by the same Bone names
    /// and have default cases, so a row renamed here falls silently into those defaults.
    /// </summary>
    private static readonly (string Bone, string Tip, float Radius, float Mass, float Swing)[] Limbs =
    [
        ("Hips", "Spine1", 0.13f, 16, 0), ("Spine2", "Neck", 0.14f, 24, 25), ("Head", "Eyelids", 0.10f, 5, 35),
        ("LeftUpLeg", "LeftLeg", 0.075f, 9, 35), ("LeftLeg", "LeftFoot", 0.055f, 4, 45),
        ("RightUpLeg", "RightLeg", 0.075f, 9, 35), ("RightLeg", "RightFoot", 0.055f, 4, 45),
        ("LeftArm", "LeftForeArm", 0.05f, 2.5f, 80), ("LeftForeArm", "LeftHand", 0.04f, 2, 60),
        ("RightArm", "RightForeArm", 0.05f, 2.5f, 80), ("RightForeArm", "RightHand", 0.04f, 2, 60),
    ];

    private static readonly string[] Cloth = [.. new[] { "LeftSkirt", "RightSkirt", "LeftTail", "RightTail" }.Select(static bone => HumanRig.Prefix + bone)];

    /// <summary>
    /// Maps the name of each ground kind to its enum number as a float, so reordering GroundKind
    /// changes the values that the step sounds receive.
    /// </summary>
    private static readonly IReadOnlyDictionary<string, float> Surfaces =
        Enum.GetValues<GroundKind>().ToDictionary(static kind => kind.ToString(), static kind => (float)kind);

    private readonly HandItems _items = new(stock);
    private Kind? _man, _woman; // each is made for the first of its kind

    public void Dress(GameObject player, bool isWoman)
    {
        // The first player of a kind pays for building it, and later ones get the same instances.
        // Whatever is changed in them afterwards changes for that whole kind.
        var (motions, states, bones, poses, hitBoxes) = isWoman ? _woman ??= CreateKind(true) : _man ??= CreateKind(false);
        // Comes first, since the prop slots, the head's name place and the constraints below all
        // need this animator.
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
        animator.BoneTransform(HumanRig.Prefix + "Head").Object.Add(new GameObject(PlayerBody.NamePlace));
        // Must run before the next line, which looks up the WeaponState that is added here.
        states.AddTo(player, animator);
        animator.Constraints.Add(new AimPitch(player.Get<Game.Core.Weapon.Animation.WeaponState>()) { Weight = 1 });
        animator.Constraints.Add(new FootPlacement(motions.Skeleton, player.Get<IPlayer>()) { Weight = 1 });
        PlayerRig.AddTo(player, motions.Skeleton);
        PlayerBody.AddTo(player, new ActiveRagdollBehaviour { Bones = bones, Poses = poses, Cloth = Cloth });
        player.Add(new HitBoxes { Limbs = hitBoxes });
        player.Add(new ConvoyBehaviour
        {
            Handcuffs = _items.BuildHandcuffs,
            // Ahead and to the right, so that two fit through a door.
            ConvoyPoint = Place(player, "Convoy", new(0.32f, 0, 0.48f)),
            IKConvoyTarget = Place(player, "Held arm", new(-0.24f, 1.16f, -0.1f)),
            IKConvoyHint = Place(player, "Held elbow", new(-0.3f, 0.9f, -0.6f)),
        });
        player.Add(new AudioBehaviour { Surfaces = Surfaces });
    }

    /// <summary>
    /// Makes a named child of the player at a fixed local position, so the place moves and turns
    /// along with the player.
    /// </summary>
    private static Transform Place(GameObject player, string name, Vector3 position)
    {
        var place = new GameObject(name);
        place.Transform.LocalPosition = position;
        player.Add(place);
        return place.Transform;
    }

    /// <summary>Degrees to the back. Whatever the body does when it falls, it can unfold from there; arms may stay as they are.</summary>
    private static float? MiddleOf(string limb) => limb switch
    {
        "LeftLeg" or "RightLeg" => 45,
        "LeftUpLeg" or "RightUpLeg" => -15,
        "Spine2" or "Head" => 0,
        _ => null,
    };

    /// <summary>
    /// CreateKind puts the prefix before each bone name, so it is cut off here before comparing. A
    /// hit on the head counts 2, on hips or chest 1, and on an arm or a leg 0.7.
    /// </summary>
    private static float DamageAt(RagdollBone limb) => limb.Bone[HumanRig.Prefix.Length..] switch
    {
        "Head" => 2,
        "Hips" or "Spine2" => 1,
        _ => 0.7f,
    };

    private Kind CreateKind(bool isWoman)
    {
        var motions = new PlayerMotions(isWoman);
        // Bind positions are indexed by HumanRig.Bone, which takes names without the prefix, while
        // RagdollBone is given the full name.
        var places = motions.Skeleton.BindPositions.ToArray();
        // The tip's position minus the bone's gives the limb's vector. MiddleOf yields degrees
        // around X: a lower leg gets 45, about 0.785 radians, while hips and arms yield null and
        // so have no middle.
        var bones = Array.ConvertAll(Limbs, limb => new RagdollBone(HumanRig.Prefix + limb.Bone,
            places[HumanRig.Bone(limb.Tip)] - places[HumanRig.Bone(limb.Bone)], limb.Radius, limb.Mass, limb.Swing,
            Middle: MiddleOf(limb.Bone) is { } bend ? Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(bend)) : null));
        var poses = new Dictionary<EActiveRagdollAnimation, AnimationClip>
        {
            [EActiveRagdollAnimation.None] = motions["ragdoll_limp"],
            [EActiveRagdollAnimation.Protect] = motions["ragdoll_protect"],
            [EActiveRagdollAnimation.Taser] = motions["ragdoll_taser"],
            [EActiveRagdollAnimation.Fall] = motions["ragdoll_fall"],
        };
        // Both kinds are handed the same HandItems, so only motions and states differ between
        // them. Hit boxes reuse the ragdoll's bones, each paired with its damage factor.
        return new Kind(motions, new PlayerStates(motions, _items), bones, poses, [.. bones.Select(static bone => (bone, DamageAt(bone)))]);
    }

    private sealed record Kind(PlayerMotions Motions, PlayerStates States, RagdollBone[] Bones,
        Dictionary<EActiveRagdollAnimation, AnimationClip> Poses, (RagdollBone, float)[] HitBoxes);
}
