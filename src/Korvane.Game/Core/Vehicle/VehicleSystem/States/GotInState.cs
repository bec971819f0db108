/*
 * Keeps the player seated and gives the driver control for as long as the state lasts. It is
 * reached after the boarding steps or directly, so Enter itself makes sure that the action machine
 * is in its vehicle state. Exit takes back the crash handler, camera, sounds, radio and control,
 * but leaves the attachment and InVehicle to the states that lead out.
 */
using Korvane.Game.Core.Player.Actions;
using Korvane.Game.Core.Vehicle.Network;
using Korvane.Game.Core.Vehicle.Seat;
using Korvane.Game.Infrastructure.StateMachine;

namespace Korvane.Game.Core.Vehicle.VehicleSystem.States;

/// <summary>Seated. Whoever sits at the wheel drives.</summary>
public sealed class GotInState(VehicleInteractionStateMachine machine)
    : BaseVehicleInteractionState(machine), IEnterableState, IExitableState
{
    public void Enter()
    {
        var actions = Player.ActionStateMachine!;
        if (!actions.CurrentStateIs(typeof(VehicleState)))
            actions.Enter<VehicleState>();
        // Must be read before attaching, because it depends on where the player still is.
        var side = Seat.GetSitSide(Player.Position);
        Player.AttachTo(Seat.Transform, true);
        Player.ImpactDetector.Disable();
        if (Vehicle is ICrashable crashable)
            crashable.Crashed += FallOff;
        Service.EnableCamera();
        ShowSeated(side);
        Vehicle.EnableInteriorSounds();
        Vehicle.RadioBehaviour?.Enable();
        if (Seat.IsDriver)
            Vehicle.SetCanControl(true);
        Service.ReportEntered();
        Network.SendInteraction(EVehicleSeatState.GotIn);
        Service.InVehicle = true;
    }

    public void Exit()
    {
        if (Vehicle is ICrashable crashable)
            crashable.Crashed -= FallOff;
        Service.DisableCamera();
        Service.ReportExited();
        Vehicle.DisableInteriorSounds();
        Vehicle.RadioBehaviour?.Disable();
        Vehicle.SetCanControl(false);
    }

    /// <summary>A seat without a pose of its own still takes people.</summary>
    private void ShowSeated(ESitSide side)
    {
        var step = Seat.IsDriver ? EVehicleAnimationState.Drive : EVehicleAnimationState.Sit;
        // Play calls back at once when the pose is missing, so here the callback only warns and
        // Enter carries on with the seating.
        Play(step, side, () => Log.Warning($"Seat {Seat.Index} of model {Vehicle.Model.ModelId} has no pose for {step}"));
    }

    /// <summary>Leaving the seat follows from the fall.</summary>
    private void FallOff(Vector3 velocity)
    {
        // When the ragdoll is refused, the crash leaves the player in the seat.
        if (Player.ActionStateMachine!.CanEnter<RagdollState>())
            Player.ActionStateMachine.Enter<RagdollState, RagdollStateData>(
                new(true, true, EActiveRagdollAnimation.Protect, velocity, UseSetVelocity: true));
    }
}
