using Quillon.Assets;

namespace Korvane.Game.Core.Fishing;

public sealed record FishZoneSpawnerConfig
{
    public string TriggersContainerName { get; init; } = "Fishing";
    public string TriggersContainerPostfix { get; init; } = "_Triggers";

    /// <summary>A spot: it has a FishingTriggerZone at its root.</summary>
    public AssetReference Prefab { get; init; }

    public IReadOnlyList<FishZoneConfig> ZoneConfigs { get; init; } = [];
}
