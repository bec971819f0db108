namespace Korvane.Game.Core.Player.Actions.MeleeCombat;

/// <summary>Whom somebody who strikes turns to, in metres.</summary>
public sealed record MeleeCombatWarpingConfig
{
    public int MaxDetectableTargets { get; init; } = 5;

    /// <summary>Of the search above the feet.</summary>
    public float CastYOffset { get; init; } = 1;

    public float AgroRadius { get; init; } = 3;
    public float WallCastDistance { get; init; } = 1;

    /// <summary>Share of the angle that is turned in a second.</summary>
    public float RotationSmoothSpeed { get; init; } = 10;

    public LayerMask TargetLayer { get; init; } = LayerMask.Of(Layers.Player);
    public LayerMask BlockableLayer { get; init; } = LayerMask.World;
}
