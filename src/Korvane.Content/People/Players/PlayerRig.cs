/*
 * Adds the inverse kinematics of a player: one service with constraints for chest, arms, legs, aim
 * and hips, and one with the places for cuffed hands. AddTo creates every target as a child of the
 * player and enters it in a dictionary by its EIKTarget while the constraints are being built.
 * Game code can thus find a target by key and move it, and the constraint that holds the same
 * transform follows. The animator's skeleton has to be the one passed in.
 */
using System.Numerics;
using Korvane.Content.People.Body;
using Korvane.Game.Core.Handcuffs;
using Korvane.Game.Core.Player.IK;
using Quillon;
using Quillon.Animation;
using Quillon.Maths;
using static Korvane.Game.Core.Player.IK.IKServiceData;

namespace Korvane.Content.People.Players;

/// <summary>The limbs and bones of a person that can be led to a target, and the places behind the back for cuffed hands.</summary>
internal static class PlayerRig
{
    public static void AddTo(GameObject player, Skeleton skeleton)
    {
        // Filled by the assignments nested in the code below. IKTargets receives the dictionary
        // before the chest and limb entries are written, so it must refer to this same instance to
        // see them.
        var targets = new Dictionary<EIKTarget, Transform>();
        var hips = new HipsConstraint { RotationWeight = 0.25f };
        hips.Sources.Set(targets[EIKTarget.Hip] = Place("Hip", Vector3.UnitY));
        // Of the aim constraints, only this one gets a source, an axis and a limit here.
        // EMultiAim.Hand turns the same bone, but through a constraint of its own.
        var weapon = new AimConstraint(HumanRig.Bone("RightHand")) { Axis = Vector3.UnitX, MaxAngle = 35 }; // a fist points along its fingers
        weapon.Sources.Set(targets[EIKTarget.Aim] = Place("Aim", new(0, 1.5f, 5)));
        player.Add(new IKService
        {
            IKTargets = new IKTargets { TargetsMap = targets },
            TwoBoneMap = new Dictionary<ETwoBoneIK, LimbConstraint>
            {
                // Before the arms, which hang on it.
                [ETwoBoneIK.Chest] = new(Limb.Arm(skeleton, Bone("", "Spine"), Bone("", "Spine2"), Bone("", "Neck")))
                {
                    // The chest is treated as an arm from Spine over Spine2 to Neck. It has a
                    // target but no hint, and with a rotation weight of 0 the target's rotation
                    // doesn't turn it.
                    Target = targets[EIKTarget.Chest] = Place("Chest", Vector3.UnitY), RotationWeight = 0,
                },
                [ETwoBoneIK.RightArm] = Lead(Arm("Right"), EIKTarget.RightHandTarget, EIKTarget.RightHandHint),
                [ETwoBoneIK.LeftArm] = Lead(Arm("Left"), EIKTarget.LeftHandTarget, EIKTarget.LeftHandHint),
                [ETwoBoneIK.RightFoot] = Lead(Leg("Right"), EIKTarget.RightFootTarget, EIKTarget.RightFootHint),
                [ETwoBoneIK.LeftFoot] = Lead(Leg("Left"), EIKTarget.LeftFootTarget, EIKTarget.LeftFootHint),
            },
            MultiAimMap = new Dictionary<EMultiAim, AimConstraint>
            {
                [EMultiAim.Spine] = new(HumanRig.Bone("Spine")),
                [EMultiAim.Spine1] = new(HumanRig.Bone("Spine1")),
                [EMultiAim.Spine2] = new(HumanRig.Bone("Spine2")),
                [EMultiAim.Head] = new(HumanRig.Bone("Head")),
                [EMultiAim.Hand] = new(HumanRig.Bone("RightHand")),
                [EMultiAim.Weapon] = weapon,
            },
            MultiParentMap = new Dictionary<EMultiParent, HipsConstraint> { [EMultiParent.Hip] = hips },
        });
        // The three places share the height 0.96 and lie 0.17 behind the player's origin. The
        // cuffs sit 0.055 to either side of the middle, so the wrists are 0.11 apart.
        player.Add(new HandcuffsIKService
        {
            HandSpawnPoint = Place("Handcuffs", new(0, 0.96f, -0.17f)),
            RightHandPoint = Cuff("RightCuff", 1),
            LeftHandPoint = Cuff("LeftCuff", -1),
        });

        Limb Arm(string side) => Limb.Arm(skeleton, Bone(side, "Arm"), Bone(side, "ForeArm"), Bone(side, "Hand"));
        Limb Leg(string side) => Limb.Leg(skeleton, Bone(side, "UpLeg"), Bone(side, "Leg"), Bone(side, "Foot"));

        // Creates target and hint for one limb and registers both under their keys. The hint
        // starts with no weight, so it bends the elbow or knee only once its weight is raised.
        // HintOf treats any key it doesn't list as the left foot, so a new hint needs its own case
        // there.
        LimbConstraint Lead(Limb limb, EIKTarget target, EIKTarget hint) => new(limb)
        {
            Target = targets[target] = Place("Target", Vector3.UnitY),
            Hint = targets[hint] = Place("Hint", HintOf(hint)),
            HintWeight = 0,
        };

        // The fingers hang down, and the palm faces away from the back.
        Transform Cuff(string name, float side)
        {
            var wrist = Place(name, new(side * 0.055f, 0.96f, -0.17f));
            // Side is 1 for the right and -1 for the left, which mirrors the wrists: both angles
            // are -90 for the right and 90 for the left. The order of the two factors matters,
            // since rotations don't commute.
            wrist.LocalRotation = Rotations.FromEuler(0, -side * 90, 0) * Rotations.FromEuler(0, 0, -side * 90);
            return wrist;
        }

        // Positions are relative to the player's origin, with Y as the height above it.
        Transform Place(string name, Vector3 position)
        {
            var place = new GameObject(name);
            place.Transform.LocalPosition = position;
            player.Add(place);
            return place.Transform;
        }
    }

    /// <summary>Elbows out and back, knees ahead.</summary>
    private static Vector3 HintOf(EIKTarget hint) => hint switch
    {
        EIKTarget.RightHandHint => new(0.6f, 1.1f, -0.45f),
        EIKTarget.LeftHandHint => new(-0.6f, 1.1f, -0.45f),
        EIKTarget.RightFootHint => new(0.15f, 0.6f, 1),
        _ => new(-0.15f, 0.6f, 1),
    };

    /// <summary>
    /// Gives the full bone name for looking up limbs, so "Right" and "Arm" become the prefix
    /// followed by RightArm. Bones of the spine have no side and pass an empty one.
    /// </summary>
    private static string Bone(string side, string name) => HumanRig.Prefix + side + name;
}
