/*
 * Stops the player, plays the reel and returns to movement, early on input or when the clip ends;
 * Exit unsubscribes, so an early leave isn't followed by a second one.
 */
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Reels from a blow.</summary>
public sealed class FlinchState(PlayerActionStateMachine machine)
    : ActionStateBase<States.FlinchState>(machine, EAnimationState.Flinch), IExitableState, IUpdatableState
{
    public override void Enter()
    {
        State.ForwardSpeed = 0;
        AnimationState.AnimationEnded += OnAnimationEnded;
        base.Enter();
    }

    public void Exit() => AnimationState.AnimationEnded -= OnAnimationEnded;

    public void BatchedUpdate()
    {
        // Asks CheckConditions, not CanEnter, because the default transitions from Flinch don't
        // include Locomotion.
        if (AnimationState.CanPlayNextAnimation && Machine.CheckConditions<LocomotionState>())
            Machine.Enter<LocomotionState>();
    }

    private void OnAnimationEnded() => Machine.TryEnterMotionStates();
}
