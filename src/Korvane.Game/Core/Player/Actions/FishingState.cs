/*
 * Adds only the permission to fish to what the base does; without an update of its own it lasts
 * until other code enters another state.
 */
using Korvane.Game.Core.Player.Network;
using Korvane.Game.Core.Player.States;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Stands by the water with a rod.</summary>
public sealed class FishingState(PlayerActionStateMachine machine)
    : ActionStateBase<Fishing.System.FishingState>(machine, EAnimationState.Fishing)
{
    public override bool CheckPossibility() => HasPossibility(EPossibility.Fishing);
}
