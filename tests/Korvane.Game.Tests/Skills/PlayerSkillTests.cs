/*
 * Checks how total progress becomes a level, a remainder and a share of the current level, with
 * thresholds at 100, 300 and 600.
 */
using Korvane.Game.Meta.Skills;

namespace Korvane.Game.Tests.Skills;

public sealed class PlayerSkillTests
{
    /// <summary>
    /// Reaching a threshold already counts. At 200 the level is 2, 100 are missing to 300, and the
    /// share is (200 - 100) / (300 - 100) = 0.5. Past the last threshold nothing remains and the
    /// share is 1.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 100, 0)]
    [InlineData(100, 2, 200, 0)]
    [InlineData(200, 2, 100, 0.5)]
    [InlineData(299, 2, 1, 0.995)]
    [InlineData(600, 4, 0, 1)]
    public void Progress_makes_levels(long progress, int level, long remaining, float part)
    {
        var skill = new PlayerSkill(new() { SkillType = ESkillType.Fishing, LevelUpThresholds = [100, 300, 600] });
        Assert.Equal(level > 1, skill.SetProgress(progress));
        Assert.Equal((level, remaining), (skill.Level, skill.GetRemainingToNextLevel()));
        Assert.Equal(part, skill.GetLevelProgressNormalized(), 0.001f);

        // Progress stops at 0 instead of going negative, and a level once reached is kept.
        Assert.False(skill.AddProgress(-1000));
        Assert.Equal((level, 0), (skill.Level, skill.Progress));
    }
}
