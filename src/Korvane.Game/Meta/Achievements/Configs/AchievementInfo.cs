using Korvane.Game.Core.Metrics;

namespace Korvane.Game.Meta.Achievements.Configs;

/// <summary>How an achievement looks and what it is called. Those that follow another one are a secret until then.</summary>
/// <param name="Previous">Null for the first of a chain.</param>
public record AchievementInfo(string Id, MaterialIconKind Icon, MaterialIconKind CompletedIcon, string TitleKey, string DescriptionKey, AchievementInfo? Previous = null);

/// <summary>Reached by doing something so many times.</summary>
public sealed record MetricCountInfo(
    string Id, MaterialIconKind Icon, MaterialIconKind CompletedIcon, string TitleKey, string DescriptionKey, EMetricType Type, uint Count, AchievementInfo? Previous = null)
    : AchievementInfo(Id, Icon, CompletedIcon, TitleKey, DescriptionKey, Previous);

public sealed record AchievementsServiceConfig
{
    public IReadOnlyList<AchievementInfo> Achievements { get; init; } = [];
}
