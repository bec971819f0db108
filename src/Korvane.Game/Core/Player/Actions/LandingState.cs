/*
 * Plays the landing on the ground and hands over to walking, to a fall or to whichever motion
 * state fits. The Enter with a StepData stores the step and then runs the plain one, so both make
 * the same subscriptions. BatchedUpdate, the end of the run transition and the end of the clip can
 * each lead out of the state, and Exit drops both subscriptions.
 */
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Touches down on the feet, and walks on as soon as the clip allows it.</summary>
public sealed class LandingState(PlayerActionStateMachine machine)
    : ActionStateBase<States.LandingState>(machine, EAnimationState.Landing),
        IPayloadEnterableState<StepData>, IExitableState, IUpdatableState
{
    public override bool CheckConditions() => State.IsGrounded;

    public void Enter(StepData step)
    {
        AnimationState.SetStepData(step);
        Enter();
    }

    public override void Enter()
    {
        State.ForwardSpeed = State.DesiredForwardSpeed;
        AnimationState.AnimationEnded += OnAnimationEnded;
        AnimationState.RunTransitionEnded += WalkOn;
        base.Enter();
    }

    public void Exit()
    {
        AnimationState.AnimationEnded -= OnAnimationEnded;
        AnimationState.RunTransitionEnded -= WalkOn;
    }

    public void BatchedUpdate()
    {
        if (Machine.CheckConditions<FallState>())
            Machine.Enter<FallState>();
        else
            Player.Movement.UpdateSpeedControl();
        if (AnimationState.CanPlayNextAnimation)
            WalkOn();
    }

    private void WalkOn()
    {
        // Locomotion needs ground and input. Without them the machine looks for another motion
        // state.
        if (Machine.CheckConditions<LocomotionState>())
            Machine.Enter<LocomotionState>();
        else
            Machine.TryEnterMotionStates();
    }

    private void OnAnimationEnded() => Machine.TryEnterMotionStates();
}
