/*
 * Builds one PlayerSkill for each progression when constructed and answers lookups by type; for a
 * type without a skill the level is PlayerSkill.MinLevel and the progress 0.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korvane.Game.Meta.Skills;

/// <summary>All that one character can learn.</summary>
public sealed class PlayerSkills
{
    private readonly Dictionary<ESkillType, PlayerSkill> _skills = [];

    /// <summary>
    /// Entries of type None are skipped, and of two with the same type the later one wins, because
    /// the indexer overwrites.
    /// </summary>
    public PlayerSkills(uint characterId, IEnumerable<SkillProgressionData> progressions)
    {
        CharacterId = characterId;
        foreach (var progression in progressions.Where(static progression => progression.SkillType != ESkillType.None))
            _skills[progression.SkillType] = new PlayerSkill(progression);
    }

    public uint CharacterId { get; }
    public IReadOnlyCollection<PlayerSkill> All => _skills.Values;

    public bool TryGet(ESkillType type, [NotNullWhen(true)] out PlayerSkill? skill) => _skills.TryGetValue(type, out skill);

    public int GetLevel(ESkillType type) => TryGet(type, out var skill) ? skill.Level : PlayerSkill.MinLevel;

    public long GetProgress(ESkillType type) => TryGet(type, out var skill) ? skill.Progress : 0;
}
