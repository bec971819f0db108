using Korvane.Game.Meta.Premium;

namespace Korvane.Content.Donation;

/// <summary>What a long row of premium days brings.</summary>
public static class PremiumTable
{
    public const uint WatchReward = 1, MoneyReward = 2, JailReward = 3, BagReward = 4;

    public const double SupperDays = 7, LevelDays = 2; // that the first supper and each new level bring
    public const int LevelKv = 50;

    /// <summary>Hours before its end at which its owner is told, the last one first.</summary>
    public static readonly int[] Warnings = [1, 6, 24];

    public const uint Watch = 2205; // the item
    public const ulong Money = 15_000;
    public const float JailShare = 0.8f; // of the time that everybody sits
    public const float BagKilograms = 10; // more than everybody's

    /// <summary>As they are for somebody without a single day.</summary>
    public static PremiumRewardData[] Rewards { get; } = [Reward(WatchReward, 7), Reward(MoneyReward, 14), Reward(JailReward, 21), Reward(BagReward, 30)];

    private static PremiumRewardData Reward(uint id, uint days) =>
        new(id, days, EPremiumRewardState.Locked, $"_premiumReward{id}", $"_premiumReward{id}", (int)id - 1);
}
