using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Picks a load up or puts it down.</summary>
public sealed class CarryState(PlayerActionStateMachine machine)
    : ActionStateBase<States.CarryState>(machine, EAnimationState.Carry), IUpdatableState
{
    public override bool CheckPossibility() => HasPossibility(EPossibility.Carry);

    /// <summary>Who has no firm ground under the feet when the back is straight again goes on as soon as there is some.</summary>
    public void BatchedUpdate()
    {
        if (!AnimationState.IsBending)
            Machine.TryEnterMotionStates();
    }
}
