using Korvane.Game.Core.Player.Actions.Parkour;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;
using Quillon.Physics;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Climbs onto or over what stands in the way.</summary>
public sealed class ParkourState : ActionStateBase<States.ParkourState>, IExitableState, IUpdatableState
{
    private readonly ParkourAction _action;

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
        State.isJumpAvailable = false;
        _action.StartPerform();
        _action.Finished += OnFinished;
        base.Enter();
    }

    public void BatchedUpdate() => _action.Perform();

    public void Exit()
    {
        _action.Finished -= OnFinished;
        _action.StopPerform();
        Player.Movement.IsApplyingGravity = true;
        State.isJumpAvailable = true;
        StandUpright();
    }

    private void OnFinished()
    {
        State.IsGrounded = true;
        Machine.TryEnterMotionStates();
    }
}
