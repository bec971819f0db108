using Korvane.Game.Core.Player.Actions.Jump;
using Korvane.Game.Core.Player.Actions.MeleeCombat;
using Korvane.Game.Core.Player.Actions.Parkour;
using Korvane.Game.Core.Player.States;

namespace Korvane.Game.Core.Player.Actions;

/// <summary>What people can do, in what order, and how it feels.</summary>
public sealed record PlayerActionStateMachineConfig
{
    public IReadOnlyList<ActionStateConfig> ActionStateConfigs { get; init; } = ActionTransitions.Default;

    /// <summary>
    /// The way back to ordinary movement: the first that may be entered. Swimming is not among them, since it asks for no
    /// water; the swimming service begins it.
    /// </summary>
    public IReadOnlyList<Type> MotionStates { get; init; } = [typeof(IdleState), typeof(StartLocomotionState), typeof(FallState)];

    public JumpConfig JumpConfig { get; init; } = new();
    public FallStateConfig FallStateConfig { get; init; } = new();
    public RagdollStateConfig RagdollStateConfig { get; init; } = new();
    public ParkourContainerConfig ParkourContainerConfig { get; init; } = new();
    public MeleeCombatWarpingConfig MeleeCombatWarpingConfig { get; init; } = new();
    public WeaponStateConfig WeaponStateConfig { get; init; } = new();

    public ActionStateConfig GetConfigFor(EAnimationState type) =>
        ActionStateConfigs.FirstOrDefault(config => config.Type == type)
        ?? throw new InvalidOperationException($"Nothing says what may follow {type}");
}
