/*
 * Lets an officer hold a citizen by the arm and later lets go. ConvoyBehaviour calls Begin only
 * while Citizen is null, and Stop only while it isn't, so the two come in pairs. Begin hangs the
 * citizen on the convoy point and lets the officer's right arm follow targets on the citizen; Stop
 * undoes both.
 */
using Korvane.Game.Core.Player;
using Korvane.Game.Core.Player.IK;
using Korvane.Game.Infrastructure.Enums;
using static Korvane.Game.Core.Player.IK.IKServiceData;

namespace Korvane.Game.Meta.Fraction.Mechanics.Convoy;

/// <summary>An officer's right hand on somebody's arm.</summary>
internal sealed class ConvoyIKService(IPlayer officer, Transform convoyPoint, float grabSeconds)
{
    private readonly HandHold _hand = new(officer.Transform.Object.Get<PlayerPropSlots>(), EHandUse.Activity);

    /// <summary>Null while the hand is free.</summary>
    public IPlayer? Citizen { get; private set; }

    public void Begin(IPlayer citizen, EStartType how)
    {
        Citizen = citizen;
        // Collider and impact detector stay off for the whole escort, until Stop turns them on
        // again.
        citizen.ToggleCollider(false);
        citizen.Ragdoll.SetActiveImpactDetector(false);
        citizen.AttachTo(convoyPoint, resetLocalTransform: true);
        _hand.Take(EPropSlot.RightHand);

        if (citizen.LocalSystems.Get<IConvoyBehaviour>() is { } held)
        {
            officer.IKService.IKTargets.SetFollow(EIKTarget.RightHandTarget, held.IKConvoyTarget);
            officer.IKService.IKTargets.SetFollow(EIKTarget.RightHandHint, held.IKConvoyHint);
        }

        SetArm(1);
        // Only Start blends in over grabSeconds; any other value, such as StartImmediately, takes
        // hold at once.
        officer.IKService.LerpRigWeight(1, how == EStartType.Start ? grabSeconds : 0);
    }

    public void Stop(EStartType how)
    {
        officer.IKService.IKTargets.RemoveFollow(EIKTarget.RightHandTarget);
        officer.IKService.IKTargets.RemoveFollow(EIKTarget.RightHandHint);
        SetArm(0);
        officer.IKService.LerpRigWeight(0, how == EStartType.Stop ? grabSeconds : 0);
        _hand.GiveBack();
        // A citizen whose object is already destroyed is skipped, but the officer's arm and hand
        // are freed all the same.
        if (Citizen is { Transform.Object.IsDestroyed: false } citizen)
        {
            citizen.AttachTo(null, resetLocalTransform: false);
            citizen.Ragdoll.SetActiveImpactDetector(true);
            citizen.ToggleCollider(true);
        }

        Citizen = null;
    }

    private void SetArm(float weight) => officer.IKService.SetTwoBoneWeight(ETwoBoneIK.RightArm, new TwoBoneTargetData(weight, null, null, weight, weight, weight));
}
