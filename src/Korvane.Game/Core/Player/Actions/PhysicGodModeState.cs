using Korvane.Game.Core.Player.Actions.Movement;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Developers run through the city at the speed of a car.</summary>
public sealed class PhysicGodModeState(PlayerActionStateMachine machine, FreeCamera camera)
    : ActionStateBase<States.GodModeState>(machine, EAnimationState.GodMode), IExitableState, IUpdatableState
{
    private const float Speed = 50;

    private MovementConfig? _before; // this player's alone, so nothing stays when the player goes

    public override void Enter()
    {
        _before = Player.Movement.Config;
        Player.Movement.Config = _before with { MaxSpeed = Speed };
        camera.Take();
        base.Enter();
    }

    public void BatchedUpdate() => Player.Controller.Position += State.MovementDirection * (Speed * Host.Current.Time.Delta);

    public void Exit()
    {
        camera.GiveBack();
        Player.Movement.Config = _before!;
    }
}
