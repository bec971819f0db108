/*
 * Snapshots a skill's type, level and progress; later changes to the skill don't reach it.
 */
namespace Korvane.Game.Meta.Skills;

public readonly record struct SkillData(ESkillType SkillType, int Level, long Progress)
{
    public SkillData(PlayerSkill skill) : this(skill.SkillType, skill.Level, skill.Progress)
    {
    }
}
