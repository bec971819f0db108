/*
 * Takes gravity off the player for as long as the vehicle state lasts; leaving it breaks the
 * interaction, turns gravity on again and clears the vehicle data.
 */
using Korvane.Game.Core.Player.States;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>In or at a vehicle, which moves the player until something else begins.</summary>
public sealed class VehicleState(PlayerActionStateMachine machine, IVehicleInteractionService vehicles)
    : ActionStateBase<States.VehicleState.VehicleState>(machine, EAnimationState.Vehicle), IExitableState
{
    public override void Enter()
    {
        Player.Movement.IsApplyingGravity = false;
        base.Enter();
    }

    public void Exit()
    {
        vehicles.BreakInteraction();
        Player.Movement.IsApplyingGravity = true;
        // Cleared on the way out, so that no data of this ride is left for later readers.
        State.VehicleStateData = default;
    }
}
