/*
 * Stands on the ground without input, and asks in each update, after the speed control, whether
 * one of the motion states should take over.
 */
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

public sealed class IdleState(PlayerActionStateMachine machine)
    : ActionStateBase<States.IdleState>(machine, EAnimationState.Idle), IUpdatableState
{
    public override bool CheckConditions() => State.IsGrounded && !HasInput;

    public void BatchedUpdate()
    {
        Player.Movement.UpdateSpeedControl();
        Machine.TryEnterMotionStates();
    }
}
