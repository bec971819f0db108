/*
 * Keeps a skill's level and progress against the thresholds of its progression. SetProgress
 * derives the level from the thresholds reached and only ever raises it, while SetLevel sets it
 * directly and leaves the progress alone.
 */
namespace Korvane.Game.Meta.Skills;

/// <summary>What somebody has learnt of one thing. Progress can be lost, a level can't.</summary>
public sealed class PlayerSkill(SkillProgressionData progression)
{
    public const int MinLevel = 1;

    public int ApiId { get; private set; }
    public int Level { get; private set; } = MinLevel;
    public long Progress { get; private set; }

    public ESkillType SkillType => progression.SkillType;
    public string NameLocalizationKey => progression.NameLocalizationKey;
    public bool ExistsInApi => ApiId > 0;
    /// <summary>
    /// Two thresholds make three levels: at level 3, 3 - 1 &gt;= 2 holds.
    /// </summary>
    public bool IsMaxLevel => Level - 1 >= Thresholds.Count;

    private IReadOnlyList<int> Thresholds => progression.LevelUpThresholds;

    public void SetApiId(int id) => ApiId = id;

    public void SetLevel(int level) => Level = Math.Max(level, MinLevel);

    /// <returns>The level has risen.</returns>
    public bool SetProgress(long progress)
    {
        Progress = Math.Max(progress, 0);
        // Counting stops at the first threshold not reached, so they must ascend. With 100 and
        // 300, a progress of 150 gives level 2.
        var level = MinLevel + Thresholds.TakeWhile(threshold => Progress >= threshold).Count();
        if (level <= Level)
            return false;

        Level = level;
        return true;
    }

    /// <inheritdoc cref="SetProgress"/>
    public bool AddProgress(long amount) => SetProgress(Progress + amount);

    /// <summary>Below zero when the level was set lower than the progress.</summary>
    public long GetRemainingToNextLevel() => IsMaxLevel ? 0 : Thresholds[Level - 1] - Progress;

    public float GetLevelProgressNormalized()
    {
        if (IsMaxLevel)
            return 1;

        // The level's own span counts: with 100 and 300, level 2 and progress 150 give (150 - 100)
        // / 200 = 0.25. Progress lost below 100 makes it negative.
        var lower = Level == MinLevel ? 0 : Thresholds[Level - 2];
        var span = Thresholds[Level - 1] - lower;
        return span > 0 ? (Progress - lower) / (float)span : 1;
    }
}
