using Korvane.Game.Infrastructure.Audio;
using Korvane.Game.Infrastructure.ConfigService;
using Korvane.Game.Infrastructure.LocalPlayerProvider;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Achievements.Configs;
using Quillon.Scopes;

namespace Korvane.Game.Meta.Achievements;

/// <summary>An achievement, and how far the player has come.</summary>
public sealed record AchievementInfoData(AchievementInfo Info, long CurrentProgress, uint TotalProgress, bool IsUnlocked);

/// <summary>Joins what there is to achieve with what the server has counted.</summary>
public sealed class AchievementsService(
    Own<INetworkAchievementProvider> achievements, GameConfig<AchievementsServiceConfig> config, Host host)
    : IScopeStart
{
    private int _unlocked; // as many as have been heard

    /// <summary>Of all that there are.</summary>
    public int TotalCount => config.Value.Achievements.Count;

    public void OnScopeStart()
    {
        achievements.Follow(_ => _unlocked = CountUnlocked());
        achievements.Follow(line => line.AchievementsChanged += OnChanged, line => line.AchievementsChanged -= OnChanged);
    }

    /// <summary>The unlocked ones first, and of the others those whose turn has come.</summary>
    public AchievementInfoData[] GetCurrentAchievements()
    {
        var records = (achievements.Value?.GetAchievements() ?? []).DistinctBy(static record => record.AchievementId).ToDictionary(static record => record.AchievementId ?? "");
        var known = from info in config.Value.Achievements
                    let record = records.GetValueOrDefault(info.Id)
                    where record.IsUnlocked || IsAvailable(info)
                    select new AchievementInfoData(info, record.CurrentProgress, record.TotalProgress, record.IsUnlocked);
        return [.. known.OrderBy(static found => !found.IsUnlocked).ThenBy(static found => found.Info.Id, StringComparer.CurrentCulture)];

        bool IsAvailable(AchievementInfo info) => info.Previous is not { } previous || (records.GetValueOrDefault(previous.Id).IsUnlocked && IsAvailable(previous));
    }

    private int CountUnlocked() => achievements.Value?.GetAchievements().Count(static record => record.IsUnlocked) ?? 0;

    private void OnChanged()
    {
        var unlocked = CountUnlocked();
        if (unlocked > _unlocked)
            host.Audio?.PlayInstanceOnce("event:/Jingle/LevelUp");
        _unlocked = unlocked;
    }
}
