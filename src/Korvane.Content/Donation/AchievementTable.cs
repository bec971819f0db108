/*
 * Lists the achievements, each a metric with the count to reach. The friendship ones form a chain
 * of 3, 9 and 30 in which each step names the one before it.
 */
using Korvane.Game.Core.Metrics;
using Korvane.Game.Meta.Achievements.Configs;

namespace Korvane.Content.Donation;

/// <summary>What can be achieved, and how often one has to do it.</summary>
public static class AchievementTable
{
    /// <summary>
    /// Must stay above All, and SecondBowl before FullTable: static fields are filled in the order
    /// of the text, and a later one would still be null here.
    /// </summary>
    private static readonly MetricCountInfo
        SecondBowl = Info(1, EMetricType.FriendshipAmount, 3), FullTable = Info(2, EMetricType.FriendshipAmount, 9, SecondBowl);

    public static IReadOnlyList<MetricCountInfo> All { get; } =
    [
        SecondBowl, FullTable, Info(3, EMetricType.FriendshipAmount, 30, FullTable),
        Info(4, EMetricType.FarmHarvestAmount, 100),
        Info(5, EMetricType.CallAmount, 25),
    ];

    private static MetricCountInfo Info(int number, EMetricType type, uint count, AchievementInfo? previous = null) => new(
        $"achievement{number}", MaterialIconKind.TrophyOutline, MaterialIconKind.Trophy,
        $"_achievement{number}", $"_achievement{number}Text", type, count, previous);
}
