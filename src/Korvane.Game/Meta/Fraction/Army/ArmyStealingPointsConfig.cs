using Korvane.Game.Meta.Shared;
using Quillon.Assets;

namespace Korvane.Game.Meta.Fraction.Army;

/// <summary>Where the garrison leaves its crates.</summary>
public sealed record ArmyStealingPointsConfig
{
    public AssetReference TriggerPrefab { get; init; }
    public TriggerData[] Points { get; init; } = [];
}
