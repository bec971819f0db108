using Quillon.Interface;

namespace Korvane.Game.Meta.Achievements;

/// <summary>How an achievement looks and what it is called.</summary>
public sealed record AchievementInfo(Picture? Icon, Picture? CompletedIcon, string TitleKey, string DescriptionKey);

/// <summary>An achievement, and how far the player has come.</summary>
public sealed record AchievementInfoData(AchievementInfo Info, long CurrentProgress, uint TotalProgress, bool IsUnlocked);

public abstract class AchievementsService
{
    /// <summary>Of all that there are.</summary>
    public abstract int TotalCount { get; }

    /// <summary>The unlocked ones first.</summary>
    public abstract AchievementInfoData[] GetCurrentAchievements();
}
