using Korvane.Game.Core.Inventory;

namespace Korvane.Game.Core.Fishing;

/// <summary>What can bite.</summary>
/// <param name="Chance">Its weight in the draw.</param>
/// <param name="Speed">How fast it swims on the hook.</param>
public sealed record FishConfig(FishInventoryItemConfig InventoryInfo, float Chance, float Speed, int Tier = 1);

/// <summary>What somebody can catch who knows that much of it.</summary>
/// <param name="LowTierMultiplier">How often the commonest fish still bite.</param>
public sealed record FishingSkillLevelData(int MaxTier = 1, float LowTierMultiplier = 1);

/// <summary>What it takes to fish in a zone, and what swims there.</summary>
public sealed record ServerZoneData(FishZoneConfig Zone, uint NecessarySkillLevel, EFishingRodClass NecessaryRodClass, IReadOnlyList<FishConfig> FishData);

public sealed record FishingServiceConfig
{
    /// <summary>Seconds until a fish bites.</summary>
    public float TimeBeforeMinigameMin { get; init; } = 3;

    public float TimeBeforeMinigameMax { get; init; } = 8;

    /// <summary>Seconds below which nobody can have landed a fish.</summary>
    public float MinMinigameDuration { get; init; } = 3;

    public IReadOnlyList<ServerZoneData> ZoneData { get; init; } = [];

    /// <summary>The first is that of skill level 1.</summary>
    public IReadOnlyList<FishingSkillLevelData> SkillLevels { get; init; } = [];

    /// <summary>Null without any levels. Beyond the last one nothing changes.</summary>
    public FishingSkillLevelData? GetSkillLevelData(int skillLevel) =>
        SkillLevels.Count == 0 ? null : SkillLevels[Math.Clamp(skillLevel - 1, 0, SkillLevels.Count - 1)];
}
