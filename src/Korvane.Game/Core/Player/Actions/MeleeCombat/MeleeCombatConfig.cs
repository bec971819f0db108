using Korvane.Game.Core.Player.Network;

namespace Korvane.Game.Core.Player.Actions.MeleeCombat;

/// <summary>How blows work, in metres and seconds.</summary>
public sealed record MeleeCombatConfig
{
    public int MaxDetectableTargets { get; init; } = 10;
    public int Damage { get; init; } = 10;
    public float AttackRadius { get; init; } = 0.25f;

    /// <summary>The share of an attack after which the next one may begin.</summary>
    public float NormalizedLengthToNextAttack { get; init; } = 0.65f;

    public EHitAction HitAction { get; init; } = EHitAction.Damage;
    public float WallCastDistance { get; init; } = 1;
    public float WallCastYOffset { get; init; } = 0.5f;
    public LayerMask TargetLayers { get; init; } = LayerMask.Of(Layers.Player);
    public LayerMask BlockableLayer { get; init; } = LayerMask.World;
}
