/*
 * Each state plays its motion through the shared WeaponState, sets the weights of the arms on
 * Enter and gives the upper body back on Exit. The machine reuses these objects and may enter the
 * current one again, so Exit has to take off the handlers that Enter added and reset what the
 * state remembers. Only AimState grants IsReadyToFire, when AnimationEnded reaches it.
 */
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Weapon.Animation;

internal abstract class WeaponAnimationStateBase(WeaponAnimationStateMachine machine, WeaponState weapon) : StateBase(machine), IEnterableState, IExitableState
{
    protected WeaponState Weapon => weapon;

    public abstract void Enter();
    public abstract void Exit();

    /// <summary>The weapon is gone all at once.</summary>
    public virtual void ExitImmediately()
    {
        // Exit may start slow fades of the same weights, so the immediate cut has to come after
        // it.
        Exit();
        weapon.IK.DisableRigWeight();
    }
}

internal sealed class EmptyState(WeaponAnimationStateMachine machine, WeaponState weapon) : WeaponAnimationStateBase(machine, weapon)
{
    public override void Enter()
    {
        // Even with no motion for None, this call clears the aiming flag that scales the steps.
        Weapon.PlayAnimation(EWeaponAnimationStateType.None);
        Weapon.FadeOutAction();
    }

    public override void Exit() => Weapon.FadeOutAction();

    /// <summary>
    /// This state raises no arm weights, so there are none to cut.
    /// </summary>
    public override void ExitImmediately() => Exit();
}

/// <summary>Carries it.</summary>
internal sealed class HandleState(WeaponAnimationStateMachine machine, WeaponState weapon) : WeaponAnimationStateBase(machine, weapon)
{
    public override void Enter()
    {
        if (Weapon.HasWeapon) // or a phone that was taken out during a reload would sink to the hip
            Weapon.PlayAnimation(EWeaponAnimationStateType.Handle);
        OverrideIdle(Weapon.Weapon?.Transitions.IdleHandle);
        Weapon.State.AnimationStateChanged += OnAnimationStateChanged;
        // The event tells only of later changes; somebody already in the air needs the arms freed
        // now.
        Weapon.LeadArms(Weapon.State.AnimationState);
    }

    public override void Exit()
    {
        Weapon.State.AnimationStateChanged -= OnAnimationStateChanged;
        OverrideIdle(null);
        Weapon.FadeOutAction();
    }

    private void OnAnimationStateChanged(EAnimationState old, EAnimationState state) => Weapon.LeadArms(state);

    /// <summary>
    /// Does nothing if the body has no idle state, or one that can't be overridden.
    /// </summary>
    private void OverrideIdle(Quillon.Animation.Motion? motion) => (Weapon.Others.GetValueOrDefault(EAnimationState.Idle) as IOverridable)?.Override(motion);
}

/// <summary>Aims along the sights or from the hip, and lowers the weapon while something stands before it.</summary>
internal sealed class AimState(WeaponAnimationStateMachine machine, WeaponState weapon, EWeaponAnimationStateType type) : WeaponAnimationStateBase(machine, weapon)
{
    /// <summary>
    /// The obstacle state last acted on, so that a repeated report doesn't restart the motion.
    /// </summary>
    private bool _isLowered;

    public override void Enter()
    {
        Weapon.IK.EnableRigWeight();
        // EnableRigWeight has just asked for the left hand with the usual fade time; this asks
        // again with the one for aiming, so it must follow.
        Weapon.IK.ToggleSecondHandIKAim(true);
        Raise();
        // Something may stand there already. If not, both values are false and the call returns at
        // once, leaving the raise to go on.
        OnObstacleChanged(Weapon.State.IsObstacleDetected);
        Weapon.State.ObstacleDetectedChanged += OnObstacleChanged;
    }

    public override void Exit()
    {
        Weapon.State.ObstacleDetectedChanged -= OnObstacleChanged;
        Weapon.AnimationEnded -= OnAnimationEnded;
        (Weapon.IsReadyToFire, _isLowered) = (false, false);
        Weapon.IK.FadeOutAimIK();
        Weapon.IK.DisableRigWeightWithLerp();
        Weapon.FadeOutAction();
    }

    private void Raise()
    {
        // Raising can begin again before the last one has ended; without this the handler would be
        // added twice.
        Weapon.AnimationEnded -= OnAnimationEnded;
        Weapon.AnimationEnded += OnAnimationEnded;
        Weapon.PlayAnimation(type);
        Weapon.IK.EnableAimIK();
    }

    private void OnObstacleChanged(bool isDetected)
    {
        if (isDetected == _isLowered)
            return;

        _isLowered = isDetected;
        if (!isDetected)
        {
            Raise();
            return;
        }

        Weapon.IsReadyToFire = false;
        Weapon.IK.FadeOutAimIK();
        Weapon.PlayAnimation(EWeaponAnimationStateType.Raise);
    }

    private void OnAnimationEnded()
    {
        // Takes itself off, so the ends of later actions don't arrive here until Raise adds it
        // again.
        Weapon.AnimationEnded -= OnAnimationEnded;
        Weapon.IsReadyToFire = true;
    }
}

internal sealed class ReloadState(WeaponAnimationStateMachine machine, WeaponState weapon) : WeaponAnimationStateBase(machine, weapon)
{
    public override void Enter()
    {
        // The reload motion moves the left hand, which would otherwise be held to its place on the
        // weapon.
        Weapon.IK.ToggleSecondHandIK(false);
        Weapon.PlayAnimation(EWeaponAnimationStateType.Reload);
        Weapon.Weapon?.PlayInteractionSound(EWeaponInteractionType.Reload);
    }

    public override void Exit()
    {
        Weapon.FadeOutAction();
        Weapon.IK.ToggleSecondHandIK(true);
    }
}
