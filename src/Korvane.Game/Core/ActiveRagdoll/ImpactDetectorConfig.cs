namespace Korvane.Game.Core.ActiveRagdoll;

/// <summary>What it takes to knock somebody over. Impulses are in newton seconds, masses in kilograms.</summary>
public sealed record ImpactDetectorConfig
{
    /// <summary>The player has to get more than this.</summary>
    public float ForceToPlayerThreshold { get; init; } = 200;

    /// <summary>What strikes has to bring more than this.</summary>
    public float OtherForceThreshold { get; init; } = 200;

    public float ForceMultiplier { get; init; } = 0.4f;
    public float PlayerMass { get; init; } = 80;

    /// <summary>The player's own speed counts only so much, or a runner falls over every bin.</summary>
    public float PlayerVelocityMultiplier { get; init; } = 0.3f;

    public bool UseImpactToOther { get; init; } = true;
    public float OtherForceAmount { get; init; } = 1;
}
