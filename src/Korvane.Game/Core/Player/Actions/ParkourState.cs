/*
 * Hands the body over to a ParkourAction while the state is active. Enter turns off gravity and
 * the controller and starts the action, BatchedUpdate drives it, and Exit takes both subscriptions
 * back and restores movement. OnFinished leads on to the next state, either when the action
 * reports its end or earlier, when a vault is coming down and there is input.
 */
using Korvane.Game.Core.Player.Actions.Parkour;
using Korvane.Game.Core.Player.Actions.Parkour.Actions;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;
using Quillon.Physics;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Climbs onto or over what stands in the way.</summary>
public sealed class ParkourState : ActionStateBase<States.ParkourState>, IExitableState, IUpdatableState
{
    private const float GroundReach = 0.3f;

    private readonly ParkourAction _action;
    private bool _isComingDown;

    public ParkourState(PlayerActionStateMachine machine, PhysicsWorld world) : base(machine, EAnimationState.Parkour) =>
        _action = new ParkourAction(AnimationState, machine.Config.ParkourContainerConfig, machine.Player, world);

    /// <summary>An edge is within reach of somebody in the air.</summary>
    public bool CanParkourGrab => _action.CanParkourGrab();

    public override bool CheckConditions() =>
        Player.SyncDataFromServer is { IsConvoyed: false, IsConvoyer: false, IsHandcuffed: false }
        && State.IsGrounded && _action.CanParkour();

    public override void Enter()
    {
        Player.Movement.IsApplyingGravity = false;
        Player.Controller.Enabled = false; // or it would push the body back from the edge
        (State.isJumpAvailable, State.VerticalSpeed) = (false, 0);
        _action.StartPerform();
        _action.Finished += OnFinished;
        AnimationState.MatchingStarted += ComeDown;
        _isComingDown = false;
        base.Enter();
    }

    public void BatchedUpdate()
    {
        _action.Perform();
        // The flag is needed because target matching is also inactive before it has first begun.
        if (_isComingDown && !AnimationState.IsActiveTargetMatching && State.ParkourType == EParkourType.Vault && HasInput)
            OnFinished(); // whoever runs on needs no stand
    }

    public void Exit()
    {
        _action.Finished -= OnFinished;
        AnimationState.MatchingStarted -= ComeDown;
        _action.StopPerform();
        Player.Movement.IsApplyingGravity = true;
        // Stays off if the ragdoll already has the body.
        Player.Controller.Enabled = !Player.Ragdoll.Enabled;
        State.isJumpAvailable = true;
        StandUpright();
    }

    private void OnFinished()
    {
        Player.Controller.Enabled = true;
        // Up 0.3 m, then down by as much as 0.6 m: ground up to 0.3 m above or below the present
        // place is reached.
        Player.Controller.Position += Vector3.UnitY * GroundReach;
        Player.Controller.Move(-Vector3.UnitY * (2 * GroundReach), stick: false);
        // Set before the next state is chosen, since StartLocomotionState refuses anybody who is
        // not grounded.
        State.IsGrounded = true;
        if (Machine.CheckConditions<LocomotionState>())
        {
            State.ForwardSpeed = State.DesiredForwardSpeed;
            Machine.Enter<LocomotionState>();
        }
        else
        {
            Machine.TryEnterMotionStates();
        }
    }

    private void ComeDown(float endTime) => _isComingDown = true;
}
