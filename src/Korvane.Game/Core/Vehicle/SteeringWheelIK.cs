/*
 * Points a driver's two arm chains at the hand targets of a seat, and gives them back to the
 * player's own targets afterwards. Enable takes hold of one player and fades the rig in, Disable
 * undoes that, and OnDestroyed calls it for whoever is still held. _driver guards both ways: a
 * second Enable, or a Disable for somebody else, does nothing.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.IK;
using Quillon.Animation;
using static Korvane.Game.Core.Player.IK.IKServiceData;

namespace Korvane.Game.Core.Vehicle;

/// <summary>On a driver's seat: holds the driver's hands on the wheel.</summary>
public sealed class SteeringWheelIK : Component, IVehiclePlayerAnimator
{
    private const float FadeSeconds = 0.5f;

    private const string LeftShoulder = "mixamorig:LeftShoulder", LeftArm = "mixamorig:LeftArm",
        RightShoulder = "mixamorig:RightShoulder", RightArm = "mixamorig:RightArm";

    private readonly Action<IPlayer> _letGo; // kept, since people get into cars all the time
    private IPlayer? _driver;

    public SteeringWheelIK() => _letGo = LetGo;

    public required Transform LeftHandTarget { get; set; }
    public required Transform RightHandTarget { get; set; }

    /// <summary>The arms reach from the collar bones, for a wheel that is far away.</summary>
    public bool UseShoulder { get; init; }

    /// <summary>For the next driver.</summary>
    public void SetTargets(Transform leftHand, Transform rightHand) => (LeftHandTarget, RightHandTarget) = (leftHand, rightHand);

    public void Enable(IPlayer player)
    {
        if (_driver is not null)
            return;

        _driver = player;
        // If the player is destroyed in the seat, LetGo frees it for the next one without touching
        // the rig.
        player.Destroying += _letGo;
        // The targets are read here, so SetTargets changes nothing for a driver who is already
        // held.
        Lead(player.IKService, ETwoBoneIK.RightArm, UseShoulder ? RightShoulder : RightArm, RightHandTarget, 1);
        Lead(player.IKService, ETwoBoneIK.LeftArm, UseShoulder ? LeftShoulder : LeftArm, LeftHandTarget, 1);
        player.IKService.LerpRigWeight(1, FadeSeconds);
    }

    public void Disable(IPlayer player)
    {
        if (_driver != player)
            return;

        LetGo(player);
        var (rig, own) = (player.IKService, player.IKService.IKTargets.TargetsMap);
        // The weight drops to 0 without a fade before the arms change. Both then start from the
        // upper arm again, even if UseShoulder had moved their root to the shoulder.
        rig.LerpRigWeight(0, 0);
        Lead(rig, ETwoBoneIK.RightArm, RightArm, own.GetValueOrDefault(EIKTarget.RightHandTarget), 0);
        Lead(rig, ETwoBoneIK.LeftArm, LeftArm, own.GetValueOrDefault(EIKTarget.LeftHandTarget), 0);
    }

    protected override void OnDestroyed()
    {
        if (_driver is { } driver)
            Disable(driver);
    }

    private void LetGo(IPlayer player)
    {
        player.Destroying -= _letGo;
        _driver = null;
    }

    /// <summary>The hand keeps the turn that the animation gives it.</summary>
    private static void Lead(IKService rig, ETwoBoneIK arm, string root, Transform? target, float weight)
    {
        // A rig without this arm is left as it is.
        if (!rig.TwoBoneMap.TryGetValue(arm, out var chain))
            return;

        chain.Limb = chain.Limb with { Root = rig.Object.Get<SkeletonAnimator>().Skeleton.Require(root) };
        rig.SetTwoBoneTarget(arm, new(weight, target, chain.Hint, PositionWeight: 1, RotationWeight: 0, HintWeight: 0));
    }
}
