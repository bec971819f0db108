using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>The last steps to a stand. New input leaves it at once.</summary>
public sealed class EndLocomotionState(PlayerActionStateMachine machine)
    : ActionStateBase<States.EndLocomotionState>(machine, EAnimationState.EndLocomotion),
        IPayloadEnterableState<StepData>, IExitableState, IUpdatableState
{
    public override bool CheckConditions() => State.IsGrounded && !HasInput;

    /// <summary>Begins with this foot; otherwise the steps so far decide.</summary>
    public void Enter(StepData step)
    {
        AnimationState.SetStepData(step);
        Enter();
    }

    public override void Enter()
    {
        AnimationState.AnimationEnded += Machine.Enter<IdleState>;
        base.Enter();
    }

    public void Exit() => AnimationState.AnimationEnded -= Machine.Enter<IdleState>;

    public void BatchedUpdate()
    {
        Player.Movement.UpdateSpeedControl();
        Machine.TryEnterMotionStates();
    }
}
