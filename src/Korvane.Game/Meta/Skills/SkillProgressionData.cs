namespace Korvane.Game.Meta.Skills;

/// <summary>How a skill grows.</summary>
public sealed class SkillProgressionData
{
    public ESkillType SkillType { get; init; }
    public string NameLocalizationKey { get; init; } = "";

    /// <summary>The progress that ends level 1, level 2 and so on, ascending.</summary>
    public IReadOnlyList<int> LevelUpThresholds { get; init; } = [];
}
