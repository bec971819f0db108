using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Picks a load up or puts it down.</summary>
public sealed class CarryState(PlayerActionStateMachine machine)
    : ActionStateBase<States.CarryState>(machine, EAnimationState.Carry)
{
    public override bool CheckPossibility() => HasPossibility(EPossibility.Carry);
}
