using Korvane.Game.Core.Player.States;

namespace Korvane.Game.Core.Player.ScriptedAnimation;

public sealed record ScriptedAnimationServiceConfig
{
    /// <summary>In these the upper body can go on with what it does. Empty means all.</summary>
    public IReadOnlyList<EAnimationState> AdditiveCompatibleStates { get; init; } =
    [
        EAnimationState.Idle, EAnimationState.Locomotion, EAnimationState.StartLocomotion, EAnimationState.EndLocomotion,
        EAnimationState.Landing,
    ];

    public ScriptedAnimationConfig ScriptedAnimationConfig { get; init; } = new();
}
