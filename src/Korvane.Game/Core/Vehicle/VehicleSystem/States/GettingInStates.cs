/*
 * Takes the player from the ground into a seat in up to three steps, each leading to the next when
 * its animation ends, or at once when there is none. The boarding point travels through the first
 * two as payload, while the third needs only its side. GotInState ends the chain and does the
 * seating itself.
 */
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Seat;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Vehicle.VehicleSystem.States;

/// <summary>Stands beside the door and opens it.</summary>
public sealed class OpenDoorState(VehicleInteractionStateMachine machine)
    : BaseVehicleInteractionState(machine), IPayloadEnterableState<BoardingKeyPoint>, IExitableState
{
    public void Enter(BoardingKeyPoint point)
    {
        // Null means that GetInState was already entered inside this call, so posing the player or
        // subscribing now would disturb the later step.
        if (Play(EVehicleAnimationState.OpenDoor, point.SitSide, () => Machine.Enter<GetInState, BoardingKeyPoint>(point)) is null)
            return;

        StandAt(point);
        Body.DoorOpening += OpenDoor;
    }

    /// <summary>
    /// Body is shared by the steps, so a handler left on it could open the door again during a
    /// later one.
    /// </summary>
    public void Exit() => Body.DoorOpening -= OpenDoor;
}

/// <summary>Climbs from the ground into the seat.</summary>
public sealed class GetInState(VehicleInteractionStateMachine machine)
    : BaseVehicleInteractionState(machine), IPayloadEnterableState<BoardingKeyPoint>, IExitableState
{
    public void Enter(BoardingKeyPoint point)
    {
        if (Play(EVehicleAnimationState.GetIn, point.SitSide, () => SitDown(point.SitSide)) is not { } animation)
            return;

        StandAt(point);
        Network.SendInteraction(EVehicleSeatState.GetIn);
        Service.EnableCamera();
        Move(animation, point.Transform, Seat.Transform, point.SitSide, isGettingIn: true);
    }

    public void Exit() => Player.Animation.StopMove();

    private void SitDown(ESitSide side)
    {
        // Without a door there is nothing to pull shut, so the closing step is left out.
        if (Seat.Door is null)
            Machine.Enter<GotInState>();
        else
            Machine.Enter<CloseDoorInsideState, ESitSide>(side);
    }
}

/// <summary>Pulls the door shut.</summary>
public sealed class CloseDoorInsideState(VehicleInteractionStateMachine machine)
    : BaseVehicleInteractionState(machine), IPayloadEnterableState<ESitSide>, IExitableState
{
    public void Enter(ESitSide side)
    {
        if (Play(EVehicleAnimationState.CloseDoorInside, side, Machine.Enter<GotInState>) is not null)
            Body.DoorClosing += CloseDoor;
    }

    public void Exit() => Body.DoorClosing -= CloseDoor;
}
