/*
 * Keeps a grounded player with input moving: each update refreshes the speed, then asks whether
 * EndLocomotionState can take over, and only if it can't lets the machine try its motion states.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Walks and runs.</summary>
public sealed class LocomotionState(PlayerActionStateMachine machine)
    : ActionStateBase<States.LocomotionState>(machine, EAnimationState.Locomotion), IUpdatableState
{
    public override bool CheckPossibility() => HasPossibility(EPossibility.Move);
    public override bool CheckConditions() => State.IsGrounded && HasInput;

    public void BatchedUpdate()
    {
        Player.Movement.UpdateSpeedControl();
        if (Machine.CheckConditions<EndLocomotionState>())
            Machine.Enter<EndLocomotionState>();
        else
            Machine.TryEnterMotionStates();
    }
}
