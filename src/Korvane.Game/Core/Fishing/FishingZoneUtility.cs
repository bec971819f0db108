/*
 * Draws one fish at random in proportion to its weight. SelectFishData has GetWeight turn each
 * Chance into a weight from skill and rod, then walks the list until the drawn number is used up.
 * The weight list is reused between calls, so draws on one instance must not overlap.
 */
using Korvane.Game.Core.Inventory;
using Quillon.Maths;

namespace Korvane.Game.Core.Fishing;

/// <summary>Draws the fish that bites: skill opens the rare ones, and a good rod calls them.</summary>
public sealed class FishingZoneUtility(RandomSource random)
{
    private readonly List<float> _weights = [];

    /// <summary>Null where nothing swims.</summary>
    public FishConfig? SelectFishData(IReadOnlyList<FishConfig> fishData, FishingSkillLevelData? skill, FishingRodInventoryItemConfig? rod)
    {
        if (fishData.Count == 0)
            return null;

        _weights.Clear();
        _weights.AddRange(fishData.Select(fish => GetWeight(fish, skill, rod)));
        var left = random.Range(0, _weights.Sum());
        for (var i = 0; i < fishData.Count; i++)
        {
            // With weights 3 and 1, a draw of 3.2 leaves 0.2, then -0.8: the second fish. A weight
            // of 0 can't push the rest below zero, so closed tiers are passed over.
            left -= _weights[i];
            if (left < 0)
                return fishData[i];
        }

        // Reached when no weight took the rest below zero, as when all are 0.
        var maxTier = skill?.MaxTier ?? 1;
        return fishData.Where(fish => fish.Tier <= maxTier).MinBy(static fish => fish.Tier) ?? fishData[0];
    }

    public static float GetWeight(FishConfig fish, FishingSkillLevelData? skill, FishingRodInventoryItemConfig? rod)
    {
        if (fish.Tier > (skill?.MaxTier ?? 1))
            return 0;

        var factor = fish.Tier == 1 ? (skill?.LowTierMultiplier ?? 1) * (rod?.LowTierChanceMultiplier ?? 1)
            : rod is not null && fish.Tier >= rod.HighTierFrom ? rod.HighTierChanceMultiplier
            : 1;
        return Math.Max(fish.Chance * factor, 0);
    }
}
