/*
 * Bridges the stand and the steady walk. A tick can end it early, for EndLocomotionState or a
 * motion state; otherwise the end of the animation leads to LocomotionState.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>The first steps from a stand.</summary>
public sealed class StartLocomotionState(PlayerActionStateMachine machine)
    : ActionStateBase<States.StartLocomotionState>(machine, EAnimationState.StartLocomotion), IExitableState, IUpdatableState
{
    public override bool CheckPossibility() => HasPossibility(EPossibility.Move);
    public override bool CheckConditions() => State.IsGrounded && HasInput;

    public override void Enter()
    {
        AnimationState.AnimationEnded += OnAnimationEnded;
        base.Enter();
    }

    public void Exit() => AnimationState.AnimationEnded -= OnAnimationEnded;

    public void BatchedUpdate()
    {
        // Asked first, because the default motion list begins with IdleState, which could
        // otherwise be chosen instead.
        if (Machine.CheckConditions<EndLocomotionState>())
            Machine.Enter<EndLocomotionState>();
        else
            Machine.TryEnterMotionStates();
    }

    private void OnAnimationEnded()
    {
        // The walk begins at the desired speed and need not build it up.
        State.ForwardSpeed = State.DesiredForwardSpeed;
        Machine.Enter<LocomotionState>();
    }
}
