using Korvane.Game.Core.Player.Actions.ObstacleDetector;
using Korvane.Game.Core.Player.States;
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
public sealed class PlayerActionsFactory
{
    private readonly IInputService _input;
    private readonly IViewService _views;
    private readonly ICameraService _camera;
    private readonly SwimmingService _water;
    private readonly IObstacleDetectionService _obstacles;
    private readonly IVehicleInteractionService _vehicles;
    private readonly GroundRaycastService _ground;
    private readonly PhysicsWorld _world;
    private readonly NetworkClient _network;
    private PlayerActionStateMachineConfig _config = new();

    public PlayerActionsFactory(IInputService input, IViewService views, ICameraService camera, SwimmingService water,
        IObstacleDetectionService obstacles, IVehicleInteractionService vehicles, GroundRaycastService ground, PhysicsWorld world,
        NetworkClient network, IConfigService configs)
    {
        (_input, _views, _camera, _water, _obstacles, _vehicles) = (input, views, camera, water, obstacles, vehicles);
        (_ground, _world, _network) = (ground, world, network);
        configs.GetOnGameScopeLoaded<PlayerActionStateMachineConfig>(config => _config = config);
    }

    public PlayerActionStateMachine CreateActionStateMachine(IPlayer player)
    {
        var machine = new PlayerActionStateMachine(player, _config);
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
        machine.Add(new ParkourState(machine, _world));
        machine.Add(new SwimmingState(machine, _water));
    }

    private void AddFalling(PlayerActionStateMachine machine)
    {
        var view = new LyingView(_views, _camera);
        machine.Add(new FallState(machine));
        machine.Add(new LandingState(machine));
        machine.Add(new FlinchState(machine));
        machine.Add(new RagdollState(machine, view, _ground));
        machine.Add(new StandUpState(machine, view, _world));
    }

    private void AddWork(PlayerActionStateMachine machine)
    {
        machine.Add(new MeleeCombatState(machine, _world));
        machine.Add(new VehicleState(machine, _vehicles));
        machine.Add(new CarryState(machine));
        machine.Add(new ScriptedAnimationState(machine));
        machine.Add(new WeaponState(machine, _camera, _input.GetInputMap<ICameraInputMap>()));
        machine.Add(new FishingState(machine));
    }

    private void AddFlying(PlayerActionStateMachine machine)
    {
        var camera = new FreeCamera(_camera);
        machine.Add(new GodModeState(machine, camera, _input.GetInputMap<IPlayerInputMap>(), _obstacles, _ground));
        machine.Add(new PhysicGodModeState(machine, camera));
        machine.Add(new SpectateState(machine, camera, _obstacles, _network));
    }
}
