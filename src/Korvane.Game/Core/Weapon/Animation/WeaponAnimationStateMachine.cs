/*
 * Keeps one state object for each type it can show and reuses it for as long as the machine lives.
 * Enter leaves the active state, records the new one and then enters it. WeaponState calls it,
 * directly for the local player and after a change of the synced type for others.
 */
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Weapon.Animation;

/// <summary>Shows what somebody does with a weapon. One value leads it, so all machines see the same.</summary>
public sealed class WeaponAnimationStateMachine : StateMachine
{
    private readonly Dictionary<EWeaponAnimationStateType, WeaponAnimationStateBase> _states;

    public WeaponAnimationStateMachine(WeaponState weapon) => _states = new()
    {
        [EWeaponAnimationStateType.None] = new EmptyState(this, weapon),
        [EWeaponAnimationStateType.Handle] = new HandleState(this, weapon),
        [EWeaponAnimationStateType.Aim] = new AimState(this, weapon, EWeaponAnimationStateType.Aim),
        [EWeaponAnimationStateType.HipAim] = new AimState(this, weapon, EWeaponAnimationStateType.HipAim),
        [EWeaponAnimationStateType.Reload] = new ReloadState(this, weapon),
    };

    public EWeaponAnimationStateType CurrentType { get; private set; }

    /// <summary>Also leaves and enters again what is current.</summary>
    public void Enter(EWeaponAnimationStateType type)
    {
        // Fire and Raise are motions without a state of their own, so asking for one leaves the
        // current state as it is.
        if (!_states.TryGetValue(type, out var state))
            return;

        (ActiveState as IExitableState)?.Exit();
        (CurrentType, ActiveState) = (type, state);
        state.Enter();
    }

    public void ExitToEmptyStateImmediately()
    {
        // Unlike Enter, this doesn't wait for fades: apart from the empty state, each one cuts the
        // arm weights to 0 here.
        _states[CurrentType].ExitImmediately();
        (CurrentType, ActiveState) = (EWeaponAnimationStateType.None, _states[EWeaponAnimationStateType.None]);
        _states[CurrentType].Enter();
    }
}
