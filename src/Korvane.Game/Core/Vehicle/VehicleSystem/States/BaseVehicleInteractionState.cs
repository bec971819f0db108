using Korvane.Game.Core.Player;
using Korvane.Game.Core.Vehicle.Seat;
using Korvane.Game.Infrastructure.StateMachine;
using Quillon.Maths;
using BodyState = Korvane.Game.Core.Player.States.VehicleState.VehicleState;

namespace Korvane.Game.Core.Vehicle.VehicleSystem.States;

/// <summary>One step on the way in or out. A seat without an animation for it skips the step.</summary>
public abstract class BaseVehicleInteractionState(VehicleInteractionStateMachine machine) : StateBase(machine)
{
    protected VehicleInteractionStateMachine Machine => machine;
    protected VehicleInteractionService Service => machine.Service;
    protected IPlayer Player => machine.Player;
    protected IVehicle Vehicle => machine.Service.Vehicle!; // the service has both before any step begins
    protected IVehicleSeat Seat => machine.Service.Seat!;

    protected INetworkVehicleInteractionProvider Network { get; } =
        machine.Player.NetworkProviders.Get<INetworkVehicleInteractionProvider>()!;

    /// <summary>What the body shows, here and to everybody else.</summary>
    protected BodyState Body { get; } = machine.Player.Animation.GetState<BodyState>();

    /// <summary>Shows the step and goes on when its animation ends. Null when there is none: then the next step has begun.</summary>
    protected Player.States.VehicleState.VehicleAnimation? Play(EVehicleAnimationState step, ESitSide side, Action next)
    {
        if (!Seat.TryGetAnimation(step, out var animation) || Body.Config.Motions(animation.Id) is null)
        {
            next();
            return null;
        }

        Body.SetOnStateEndedCallback(next);
        Body.EnterState(step, animation.Id, side == ESitSide.Left);
        return animation;
    }

    protected void StandAt(BoardingKeyPoint point) =>
        Player.Transform.SetPose(point.Transform.Position, Rotations.FromEuler(0, point.Transform.Euler.Y, 0));

    /// <summary>Leads the body from the one place to the other while the animation plays.</summary>
    protected void Move(Player.States.VehicleState.VehicleAnimation animation, Transform start, Transform end, ESitSide side,
        bool isGettingIn)
    {
        if (animation.Curves?.GetValueOrDefault(side) is { } curves)
            Player.Animation.StartCurvesMove(start.Rotation, start, curves, asChild: isGettingIn);
        else if (animation.EasingCurves is { } easing)
            Player.Animation.StartLerpEasingMove(start, end, easing, fixStartRotation: isGettingIn, fixEndRotation: !isGettingIn);
        else
            Player.Animation.StartLerpMove(start, end);
    }

    protected void OpenDoor()
    {
        Seat.Door?.Open();
        Network.SendOpenDoor();
    }

    protected void CloseDoor()
    {
        Seat.Door?.Close();
        Network.SendCloseDoor();
    }

    protected void OpenDoorUnlessOpen()
    {
        if (Seat.Door is { IsWideOpened: false })
            OpenDoor();
    }
}
