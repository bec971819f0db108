namespace Korvane.Game.Core.Player.Actions;

public sealed record FallStateConfig
{
    /// <summary>Metres a second, downwards and so negative. Whoever falls faster doesn't land on the feet.</summary>
    public float RagdollThreshold { get; init; } = -10;

    /// <summary>Shares of the momentum and of the vertical speed that the limbs take over.</summary>
    public float RagdollImpulseMultiplier { get; init; } = 1;

    public float RagdollImpulseGravityMultiplier { get; init; } = 1;
}
