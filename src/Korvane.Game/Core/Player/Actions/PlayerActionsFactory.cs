/*
 * Builds the state machine of one player and fills it with the states, passing each the services
 * it needs. The machine files states under their class and the states name each other by class, so
 * whatever one of them enters has to be added here. The same goes for the types in the config's
 * MotionStates, which the machine looks up when it first needs them, after all four groups are in.
 */
using Korvane.Game.Core.Player.Actions.ObstacleDetector;
using Korvane.Game.Core.Vehicle.VehicleSystem;
using Korvane.Game.Infrastructure.Camera;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.GroundRaycast;
using Korvane.Game.Infrastructure.Input;
using Korvane.Game.UI.ViewService;
using Quillon.Network;
using Quillon.Physics;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>Gives the local player what people can do.</summary>
public sealed class PlayerActionsFactory(IInputService input, IViewService views, ICameraService camera, SwimmingService water,
    IObstacleDetectionService obstacles, IVehicleInteractionService vehicles, GroundRaycastService ground, PhysicsWorld world,
    NetworkClient network, GameConfig<PlayerActionStateMachineConfig> config)
{
    public PlayerActionStateMachine CreateActionStateMachine(IPlayer player)
    {
        var machine = new PlayerActionStateMachine(player, config.Value);
        AddMovement(machine);
        AddFalling(machine);
        AddWork(machine);
        AddFlying(machine);
        return machine;
    }

    private void AddMovement(PlayerActionStateMachine machine)
    {
        machine.Add(new IdleState(machine));
        machine.Add(new StartLocomotionState(machine));
        machine.Add(new LocomotionState(machine));
        machine.Add(new EndLocomotionState(machine));
        machine.Add(new JumpState(machine));
        // The machine's TryGrabEdge looks for this state and catches no edge without it.
        machine.Add(new ParkourState(machine, world));
        machine.Add(new SwimmingState(machine, water, camera));
    }

    private void AddFalling(PlayerActionStateMachine machine)
    {
        // One view for both: RagdollState hides it on exit, and StandUpState shows it again on
        // entry and hides it when the player is up.
        var view = new LyingView(views, camera);
        machine.Add(new FallState(machine));
        machine.Add(new LandingState(machine));
        machine.Add(new FlinchState(machine));
        // Enters StandUpState by its class once the body has rested, so the two belong together.
        machine.Add(new RagdollState(machine, view, ground));
        machine.Add(new StandUpState(machine, view, world));
    }

    private void AddWork(PlayerActionStateMachine machine)
    {
        machine.Add(new MeleeCombatState(machine, world));
        machine.Add(new VehicleState(machine, vehicles));
        machine.Add(new CarryState(machine));
        machine.Add(new ScriptedAnimationState(machine));
        machine.Add(new WeaponState(machine, camera, input.GetInputMap<ICameraInputMap>()));
        machine.Add(new FishingState(machine));
    }

    private void AddFlying(PlayerActionStateMachine machine)
    {
        // Shared by the three flying states. Only one state is active at a time, and each has to
        // give the camera back on exit before another takes it.
        var free = new FreeCamera(camera);
        machine.Add(new GodModeState(machine, free, input.GetInputMap<IPlayerInputMap>(), obstacles, ground));
        machine.Add(new PhysicGodModeState(machine, free));
        machine.Add(new SpectateState(machine, free, obstacles, network, views));
    }
}
