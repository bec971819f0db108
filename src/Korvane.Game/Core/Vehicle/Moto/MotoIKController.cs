/*
 * Poses a rider through target transforms on the motorcycle, which the rider's IK follows.
 * OnCreated records the rest poses, OnMounted links targets and limbs, and BatchedUpdate then
 * moves the targets of head, chest, hips and feet from steering, lean and front wheel blows.
 * OnDismounted undoes the links and fades the rig out.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.IK;
using Quillon.Maths;
using static Korvane.Game.Core.Player.IK.IKServiceData;

namespace Korvane.Game.Core.Vehicle.Moto;

/// <summary>
/// Holds a rider's hands on the bar and feet on the pegs. With speed, hips, chest and head follow too: into bends, and
/// after every blow of the front wheel.
/// </summary>
public sealed class MotoIKController : RiderAnimator
{
    /// <summary>Metres aside that the rider looks at full lock.</summary>
    private const float LookIntoBend = 1.5f;

    private static readonly ETwoBoneIK[] Limbs = [ETwoBoneIK.LeftArm, ETwoBoneIK.RightArm, ETwoBoneIK.LeftFoot, ETwoBoneIK.RightFoot];

    /// <summary>
    /// Taken once in OnCreated, before a frame has moved the targets. Offsets are added to these
    /// and not to the current pose, so they don't pile up.
    /// </summary>
    private RestPose _head, _chest, _hip, _leftFoot, _rightFoot;
    /// <summary>
    /// The velocity belongs to the smoothing of _impact and has to survive between frames.
    /// </summary>
    private Vector3 _impact, _impactVelocity;
    private float _airborneFactor;

    public MotoIKControllerConfig Config { get; init; } = new();
    public required MotoIKTargets Targets { get; init; }

    /// <summary>
    /// Built on first use, when the init-only Targets is set. Mounting and dismounting walk the
    /// same pairs, so each follow that is set is also removed.
    /// </summary>
    private (EIKTarget Own, Transform Followed)[] Follows => field ??=
    [
        (EIKTarget.Chest, Targets.Chest), (EIKTarget.Hip, Targets.Hip),
        (EIKTarget.LeftFootTarget, Targets.LeftFoot), (EIKTarget.LeftFootHint, Targets.LeftFootHint),
        (EIKTarget.RightFootTarget, Targets.RightFoot), (EIKTarget.RightFootHint, Targets.RightFootHint),
        (EIKTarget.LeftHandTarget, Targets.LeftHand), (EIKTarget.RightHandTarget, Targets.RightHand),
    ];

    public override void BatchedUpdate()
    {
        var (delta, steer) = (Host.Time.Delta, Moto.CurrentSteer);
        // With the default multiplier, 10 km/h gives a weight of 0.55, and 1 is reached at about
        // 18 km/h.
        WeighBody(Rider!.IKService, Moto.Speed * Config.WeightMultiplier);
        _airborneFactor = float.Lerp(_airborneFactor, Moto.IsGrounded ? 0 : 1, Math.Min(delta * Config.AirborneFactorLerpSpeed, 1));

        // The minus throws the body against the wheel's change of speed. With the defaults, a
        // change of 0.2 m/s gives 1, and from 0.3 on the cap of 1.5 holds.
        var blow = AtMost(Moto.FrontWheelVelocityDifference * -Config.ForwardWheelVelocityDifferenceMultiplier, Config.MaxImpactMagnitude);
        _impact = Smooth.Damp(_impact, blow, ref _impactVelocity, Config.SmoothTime, delta, Config.MaxImpactSpeed);
        // Smoothing runs in world space, so a turning motorcycle doesn't swing the blow around
        // with it; only the result is brought into local axes. The cap here leaves _impact itself
        // as it is.
        var jolt = AtMost(Transform.ToLocalDirection(_impact), Config.MaxImpactOffset);
        var (shake, shift) = (jolt * Config.ImpactDirectionMultiplier, Vector3.UnitX * (Config.IKLeanMultiplier * steer));

        // Chest and hips take the shift with opposite signs, which bends the torso instead of
        // sliding it sideways as a whole.
        Pose(Targets.Chest, _chest, shake - shift, yaw: -steer / 2, roll: steer / 2);
        Pose(Targets.Hip, _hip, shake + shift, yaw: 0, roll: steer / 2);
        Targets.Head.LocalPosition = _head.Position + jolt + Vector3.UnitX * (LookIntoBend * steer);
        // The feet get the lean with opposite signs, so it is positive for the inner foot only and
        // the outer one stays on its peg.
        PoseFoot(Targets.LeftFoot, _leftFoot, Moto.CurrentLeanAngle, shake + Config.LeftFootPositionOffset, Config.LeftFootRotationOffset);
        PoseFoot(Targets.RightFoot, _rightFoot, -Moto.CurrentLeanAngle, shake + Config.RightFootPositionOffset, Config.RightFootRotationOffset);
    }

    protected override void OnCreated() => (_head, _chest, _hip, _leftFoot, _rightFoot) =
        (new(Targets.Head), new(Targets.Chest), new(Targets.Hip), new(Targets.LeftFoot), new(Targets.RightFoot));

    protected override void OnMounted(IPlayer rider)
    {
        var rig = rider.IKService;
        foreach (var (own, followed) in Follows)
            rig.IKTargets.SetFollow(own, followed);

        rig.SetMultiAimData(EMultiAim.Head, new(0, (Targets.Head, 1)));
        foreach (var limb in Limbs)
        {
            // Hands and feet keep the turn that the animation gives them.
            var hint = limb is ETwoBoneIK.LeftFoot or ETwoBoneIK.RightFoot ? 1 : 0;
            rig.SetTwoBoneWeight(limb, new TwoBoneTargetData(1, null, null, PositionWeight: 1, RotationWeight: 0, hint));
        }

        rig.LerpRigWeight(1, Config.LerpDuration);
    }

    protected override void OnDismounted(IPlayer rider)
    {
        var rig = rider.IKService;
        // Body weights drop at once, while the limbs and the whole rig fade over LerpDuration.
        WeighBody(rig, 0);
        foreach (var (own, _) in Follows)
            rig.IKTargets.RemoveFollow(own);
        foreach (var limb in Limbs)
            rig.LerpTwoBoneWeight(limb, 0, Config.LerpDuration);

        rig.SetMultiAimData(EMultiAim.Head, new(0));
        rig.LerpRigWeight(0, Config.LerpDuration);
    }

    private static void WeighBody(IKService rig, float weight)
    {
        rig.SetTwoBoneWeight(ETwoBoneIK.Chest, weight);
        rig.SetMultiParentWeight(EMultiParent.Hip, weight);
        rig.SetAimWeight(EMultiAim.Head, weight);
    }

    /// <summary>It stays upright while the motorcycle leans, and in the air as it was.</summary>
    private void Pose(Transform target, RestPose rest, Vector3 offset, float yaw, float roll)
    {
        var bike = Moto.Transform.Euler;
        // The motorcycle's own roll is left out and only the small roll from steering goes in,
        // which keeps the torso upright in a lean.
        var upright = Rotations.FromEuler(bike.X, bike.Y + yaw, roll) * rest.Rotation;
        target.LocalPosition = rest.Position + offset;
        // On the ground the factor nears 0 and the upright pose wins; in the air it nears 1 and
        // the target keeps its present world rotation.
        target.Rotation = Quaternion.Lerp(upright, target.Rotation, _airborneFactor);
    }

    /// <param name="lean">Degrees to this foot's side.</param>
    private void PoseFoot(Transform foot, RestPose peg, float lean, Vector3 offset, Vector3 turn)
    {
        // Fades in over two degrees: with a MinLeanAngle of 20, a lean of 20 gives 0, 21 gives 0.5
        // and 22 gives 1. In the air it is 0, which brings the foot back to its peg.
        var reach = Config.EnableFootLeanOut && Moto.IsGrounded ? Math.Clamp((lean - Config.MinLeanAngle) / 2, 0, 1) : 0;
        var share = Math.Min(Host.Time.Delta * Config.FootIKLerpSpeed, 1);
        // Starts from the foot's current pose, so it glides: at a speed of 10 and a frame of 0.02
        // s it covers a fifth of the remaining way.
        foot.SetLocalPose(Vector3.Lerp(foot.LocalPosition, peg.Position + offset * reach, share),
            Quaternion.Lerp(foot.LocalRotation, Quaternion.Lerp(peg.Rotation, Rotations.FromEuler(turn), reach), share));
    }

    /// <summary>
    /// Moves from zero towards the value by no more than the length, so long vectors are shortened
    /// in their own direction and short ones pass unchanged.
    /// </summary>
    private static Vector3 AtMost(Vector3 value, float length) => Smooth.MoveTowards(Vector3.Zero, value, length);

    private readonly record struct RestPose(Vector3 Position, Quaternion Rotation)
    {
        public RestPose(Transform target) : this(target.LocalPosition, target.LocalRotation) { }
    }
}
