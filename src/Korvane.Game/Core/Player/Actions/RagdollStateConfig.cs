namespace Korvane.Game.Core.Player.Actions;

/// <summary>When a fallen body counts as at rest, in seconds and metres a second.</summary>
public sealed record RagdollStateConfig
{
    /// <summary>After so long at rest the player gets up.</summary>
    public float RestTime { get; init; } = 0.8f;

    public float RestVelocity { get; init; } = 0.8f;

    /// <summary>After so long the limbs no longer try to hold a pose.</summary>
    public float InactiveTime { get; init; } = 0.5f;

    public float InactiveVelocity { get; init; } = 1;

    /// <summary>How far below the hips the ground is looked for, in metres.</summary>
    public float RaycastDistance { get; init; } = 2;

    public LayerMask LayerMask { get; init; } = LayerMask.World;
}
