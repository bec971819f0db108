/*
 * Launches the player upwards and stays until an edge is grabbed, the ground is met or the clip
 * ends. Enter sets the vertical speed once, and BatchedUpdate then looks for the ways out, while
 * OnAnimationEnded offers another through the landing or the motion states. Exit resets the flags
 * and drops the subscription that Enter made.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

public sealed class JumpState(PlayerActionStateMachine machine)
    : ActionStateBase<States.JumpState>(machine, EAnimationState.Jump), IExitableState, IUpdatableState
{
    public override bool CheckPossibility() => HasPossibility(EPossibility.Jump);
    public override bool CheckConditions() => State.IsGrounded;

    public override void Enter()
    {
        State.isJumpAvailable = false;
        State.IsJumping = true;
        State.VerticalSpeed = Machine.Config.JumpConfig.JumpSpeed;
        AnimationState.AnimationEnded += OnAnimationEnded;
        base.Enter();
    }

    public void Exit()
    {
        Player.Movement.UpdateSpeedControl();
        State.isJumpAvailable = true;
        State.IsJumping = false;
        AnimationState.AnimationEnded -= OnAnimationEnded;
    }

    public void BatchedUpdate()
    {
        if (Machine.TryGrabEdge())
            return;

        // Covers the rise only. Until the speed is down to zero, a player who still counts as
        // grounded just after take-off doesn't land at once.
        if (State.VerticalSpeed <= 0)
            State.IsJumping = false;
        if (State.IsJumping || !State.IsGrounded)
            return;

        Machine.Enter<LandingState, StepData>(new StepData(AnimationState.IsLeft, 0));
    }

    private void OnAnimationEnded()
    {
        if (Machine.CheckConditions<LandingState>())
            Machine.Enter<LandingState>();
        else
            Machine.TryEnterMotionStates();
    }
}
