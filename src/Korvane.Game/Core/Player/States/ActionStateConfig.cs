namespace Korvane.Game.Core.Player.States;

/// <summary>What may follow an action.</summary>
public sealed record ActionStateConfig
{
    public EAnimationState Type { get; init; }
    public EAnimationState[] Transitions { get; init; } = [];
}
