/*
 * Brings the player out of a seat by climbing, by being set on a given spot, or by falling.
 * GetOutState leads to GotOutState, by way of CloseDoorState when the door is within reach and the
 * vehicle stands. GotOutState gives back collisions, movement and camera, lets go of the vehicle
 * and reports the end to the server. FallOutState hands the player to the ragdoll state of the
 * action machine instead of entering a next step here.
 */
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Seat;
using Korvane.Game.Infrastructure.StateMachine;
using Quillon.Maths;

namespace Korvane.Game.Core.Vehicle.VehicleSystem.States;

/// <summary>Climbs from the seat to the ground.</summary>
public sealed class GetOutState(VehicleInteractionStateMachine machine)
    : BaseVehicleInteractionState(machine), IPayloadEnterableState<BoardingKeyPoint>, IExitableState
{
    /// <summary>Metres from the door and km/h, up to which one turns round to close it.</summary>
    private const float DoorReach = 1, StandingSpeed = 1;

    public void Enter(BoardingKeyPoint point)
    {
        OpenDoorUnlessOpen();
        if (!Seat.TryGetAnimation(EVehicleAnimationState.GetOut, out _))
        {
            // The place goes along as payload because no animation has carried the body there; the
            // plain Enter would leave the player where the seat is.
            Machine.Enter<GotOutState, Vector3>(point.Transform.Position);
            return;
        }

        Player.AttachTo(null, false);
        if (Play(EVehicleAnimationState.GetOut, point.SitSide, () => StepAway(point)) is not { } animation)
            return;

        Network.SendInteraction(EVehicleSeatState.GetOut);
        Service.SwitchCameraToPlayer();
        Service.TagVehicle();
        Move(animation, Seat.Transform, point.Transform, point.SitSide, isGettingIn: false);
    }

    public void Exit()
    {
        Player.Animation.StopMove();
        Service.UntagVehicle();
    }

    private void StepAway(BoardingKeyPoint point)
    {
        // The vehicle may roll on during the climb. With the player 1.5 m from the point, or at 3
        // km/h forwards or backwards, the door stays open and the closing step is skipped.
        if (Seat.Door is not null && Vector3.Distance(Player.Position, point.Transform.Position) < DoorReach
            && MathF.Abs(Vehicle.StateListener.Speed) < StandingSpeed)
            Machine.Enter<CloseDoorState, BoardingKeyPoint>(point);
        else
            Machine.Enter<GotOutState>();
    }
}

/// <summary>Shuts the door from outside.</summary>
public sealed class CloseDoorState(VehicleInteractionStateMachine machine)
    : BaseVehicleInteractionState(machine), IPayloadEnterableState<BoardingKeyPoint>
{
    public void Enter(BoardingKeyPoint point)
    {
        if (Play(EVehicleAnimationState.CloseDoor, point.SitSide, Machine.Enter<GotOutState>) is null)
            return;

        // Only the heading is set; the position stays where the climb ended.
        Player.Transform.Rotation = Rotations.FromEuler(0, point.Transform.Euler.Y, 0);
        // Shuts as the animation starts, whereas CloseDoorInsideState waits for the body's
        // DoorClosing event.
        CloseDoor();
    }
}

/// <summary>On foot again.</summary>
public sealed class GotOutState(VehicleInteractionStateMachine machine)
    : BaseVehicleInteractionState(machine), IEnterableState, IPayloadEnterableState<Vector3>
{
    public void Enter(Vector3 place)
    {
        Player.AttachTo(null, false);
        Player.Transform.Position = place;
        Enter();
    }

    public void Enter()
    {
        Player.AttachTo(null, false);
        // Keeps the heading and drops any tilt from the seat or the climb: angles of (20, 135, 5)
        // become (0, 135, 0).
        Player.Transform.Rotation = Rotations.FromEuler(0, Player.Transform.Euler.Y, 0);
        Body.EnterState(EVehicleAnimationState.None, "", false);
        Player.ImpactDetector.Enable();
        Player.ToggleVehicleCollision(true);
        Player.Controller.Move(Vector3.Zero, stick: true); // finds the ground
        Service.LetGo();
        Network.SendInteraction(EVehicleSeatState.GotOut);
        Service.InVehicle = false;
        // Idle is the fallback when no motion state takes over, so that the action machine is not
        // left in its vehicle state.
        if (!Player.ActionStateMachine!.TryEnterMotionStates())
            Player.ActionStateMachine.Enter<IdleState>();
        Service.SwitchCameraToPlayer();
    }
}

/// <summary>Leaves a vehicle that still moves, and rolls over the road.</summary>
public sealed class FallOutState(VehicleInteractionStateMachine machine, FallOutStateConfig config)
    : BaseVehicleInteractionState(machine), IEnterableState, IExitableState
{
    public void Enter()
    {
        OpenDoorUnlessOpen();
        if (Seat.IsDriver && Vehicle is Motorcycle motorcycle)
            motorcycle.Crash();
        // A seat on neither side borrows the left animation, though Throw gives it no push
        // sideways.
        var side = Seat.SitSide == ESitSide.Right ? ESitSide.Right : ESitSide.Left;
        // Taken now and kept for the end of the animation. With the default config 15 m/s gives
        // 6.75, while 30 m/s would give 13.5 and is cut to 10.
        var velocity = AtMost(Vehicle.Rigidbody.Velocity * config.VelocityFactor, config.MaxVelocity);
        var start = Seat.Transform;
        if (!Seat.TryGetAnimation(EVehicleAnimationState.FallOut, out _))
        {
            Throw();
            return;
        }

        Player.AttachTo(null, false);
        if (Play(EVehicleAnimationState.FallOut, side, () => Fall(velocity, isVelocity: true)) is not { } animation)
            return;

        Network.SendInteraction(EVehicleSeatState.GetOut);
        Service.SwitchCameraToPlayer();
        Service.TagVehicle();
        // Unlike Move, this has no path between two points to fall back on, since no landing place
        // is known; without curves no move is started.
        if (animation.Curves?.GetValueOrDefault(side) is { } curves)
            Player.Animation.StartCurvesMove(start.Rotation, start, curves, asChild: true);
        Player.ImpactDetector.Enable();
    }

    public void Exit()
    {
        Player.Animation.StopMove();
        Service.UntagVehicle();
    }

    private void Throw()
    {
        // Mass times velocity gives Newton seconds: 75 kg at 15 m/s makes 1125, at 25 m/s 1875,
        // which the default limit cuts to 1500. The sideways push of 1 is added after the cut.
        var push = AtMost(Vehicle.Rigidbody.Velocity * Player.Ragdoll.PlayerMass, config.MaxImpulse);
        Fall(push + Vehicle.Transform.Right * (Seat.SitSide switch { ESitSide.Left => -1, ESitSide.Right => 1, _ => 0 }),
            isVelocity: false);
    }

    /// <summary>Ends the ride: the body leaves the vehicle for the fall.</summary>
    private void Fall(Vector3 impulse, bool isVelocity) => Player.ActionStateMachine!.Enter<RagdollState, RagdollStateData>(
        new(true, true, EActiveRagdollAnimation.Protect, impulse, isVelocity));

    /// <summary>
    /// With a limit of zero or more, a zero vector comes back as it is and never reaches Normalize,
    /// which would turn it into NaN.
    /// </summary>
    private static Vector3 AtMost(Vector3 value, float length) =>
        value.Length() > length ? Vector3.Normalize(value) * length : value;
}
