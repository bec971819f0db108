using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Gets up after a fall.</summary>
public sealed class StandUpState(PlayerActionStateMachine machine, LyingView view)
    : ActionStateBase<States.StandUpState>(machine, EAnimationState.StandUp), IExitableState
{
    public override void Enter()
    {
        StandUpright();
        AnimationState.AnimationEnded += OnAnimationEnded;
        base.Enter();
        view.Show();
    }

    public void Exit()
    {
        AnimationState.AnimationEnded -= OnAnimationEnded;
        view.Hide();
    }

    private void OnAnimationEnded()
    {
        StandUpright();
        Machine.TryEnterMotionStates();
    }
}
