/*
 * Runs one blow from its entry to the end of its clip. The constructor ties MeleeCombatAction and
 * MeleeCombatWarping to the same animation state, whose events tell them when to strike and when
 * to turn, and BatchedUpdate drives both. Enter chooses the clip and readies the action before the
 * base class takes over.
 */
using Korvane.Game.Core.Player.Actions.MeleeCombat;
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Weapon.System;
using Korvane.Game.Infrastructure.StateMachine;
using Quillon.Physics;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Strikes with the fists, or with what they hold. One blow each time it is entered.</summary>
public sealed class MeleeCombatState : ActionStateBase<States.MeleeCombatState>, IExitableState, IUpdatableState
{
    private readonly MeleeCombatAction _action;
    private readonly MeleeCombatWarping _warping;
    private readonly INetworkHealth? _health;
    private readonly INetworkWeaponSystem? _weapons;

    public MeleeCombatState(PlayerActionStateMachine machine, PhysicsWorld world) : base(machine, EAnimationState.MeleeCombat)
    {
        _action = new MeleeCombatAction(AnimationState, machine.Player, world);
        _warping = new MeleeCombatWarping(machine.Config.MeleeCombatWarpingConfig, AnimationState, machine.Player, world);
        _health = machine.Player.NetworkSystems.Get<INetworkHealth>();
        _weapons = machine.Player.NetworkSystems.Get<INetworkWeaponSystem>();
    }

    public override bool CheckPossibility() => HasPossibility(EPossibility.MeleeCombat);

    /// <summary>
    /// A missing weapon system doesn't prevent a blow, but a missing health system does.
    /// </summary>
    public override bool CheckConditions() =>
        State.IsGrounded && !Player.SyncDataFromServer.IsKnocked && _health is { CurrentHealth: > 0 } && _weapons is not { HasWeapon: true }
        && AnimationState is { ClipsCount: > 0, CanPlayNextAnimation: true };

    public override void Enter()
    {
        State.ForwardSpeed = 0;
        // The last id is the starting point of the choice. With 4 clips and a last id of 2, an
        // offset of 3 gives (2 + 3) % 4 = 1, and no offset from 1 to 3 leads back to 2. A single
        // clip gives 0.
        State.MeleeCombatAnimationId = ChooseBlow(State.MeleeCombatAnimationId, AnimationState.ClipsCount);
        _action.BeginAttack();
        AnimationState.AnimationEnded += OnAnimationEnded;
        base.Enter();
    }

    public void BatchedUpdate()
    {
        _action.BatchedUpdate();
        _warping.BatchedUpdate();
    }

    public void Exit()
    {
        // Both helpers stay subscribed to the animation between blows, so leaving only has to
        // clear their hand and target.
        _action.EndAttack();
        _warping.StopWarping();
        AnimationState.AnimationEnded -= OnAnimationEnded;
    }

    /// <summary>Any but the last one.</summary>
    private static byte ChooseBlow(byte last, int count) =>
        count > 1 ? (byte)((last + Host.Current.RandomFor(nameof(MeleeCombatState)).Range(1, count)) % count) : (byte)0;

    private void OnAnimationEnded() => Machine.TryEnterMotionStates();
}
