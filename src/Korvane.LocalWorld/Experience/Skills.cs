/*
 * Keeps a level and progress for each skill of a character, fed by harvests and catches from the
 * chronicle or set by an admin's console word. The stored values are plain numbers in the world
 * state; PlayerSkill, built anew from them by Of, does the reckoning by its thresholds. Changes go
 * through SetLevel or SetProgress, which write the numbers back and have the state kept.
 */
using Korvane.Content.Farm;
using Korvane.Content.Fishing;
using Korvane.Game.Core.Admin;
using Korvane.Game.Infrastructure.Network.NetworkProviders;
using Korvane.Game.Meta.Skills;
using Korvane.LocalWorld.Infrastructure.Chronicles;
using Korvane.LocalWorld.Infrastructure.Console;
using Korvane.LocalWorld.Infrastructure.Notices;
using Korvane.LocalWorld.Infrastructure.Players;
using Korvane.LocalWorld.Infrastructure.Storage;
using Quillon.Scopes;

namespace Korvane.LocalWorld.Experience;

/// <summary>What people have learnt by doing it.</summary>
public sealed class Skills(WorldPlayers players, WorldState state, Chronicle chronicle, ConsoleWords words) : IScopeStart
{
    /// <summary>
    /// A skill type has to be listed here before Of or SetLevel is called with it, as First throws
    /// when it finds none.
    /// </summary>
    private static readonly SkillProgressionData[] Known = [FarmTable.Skill, FishingTable.Skill];

    public void OnScopeStart()
    {
        chronicle.Told += fact => Add(fact, fact.Count);
        chronicle.TakenBack += fact => Add(fact, -fact.Count);
        words.Add("skill", "skill fishing 4, skill farming 7: your level in it", call =>
        {
            if (!Enum.TryParse<ESkillType>(call.Text(0), ignoreCase: true, out var type) || type == ESkillType.None)
                throw new ConsoleException($"Nobody learns {call.Text(0)}");
            SetLevel(call.Player.Holder, type, call.Whole(1));
        }, EAdminLevel.Admin);
    }

    /// <summary>To read. A new one each time.</summary>
    public PlayerSkill Of(Holder who, ESkillType type)
    {
        // The level is set before the progress, since setting progress can itself move the level,
        // as SetProgress below relies on.
        var (skill, learnt) = (new PlayerSkill(Known.First(known => known.SkillType == type)), LearntBy(who, type));
        skill.SetLevel(learnt.Level);
        skill.SetProgress(learnt.Progress);
        return skill;
    }

    public void SetLevel(Holder who, ESkillType type, int level)
    {
        // There is one level more than there are thresholds: with four thresholds, a request for 9
        // becomes 5. Progress stays as it was.
        LearntBy(who, type).Level = Math.Clamp(level, PlayerSkill.MinLevel, Known.First(known => known.SkillType == type).LevelUpThresholds.Count + 1);
        state.Keep(who);
    }

    public void SetProgress(Holder who, ESkillType type, long progress)
    {
        var (skill, learnt) = (Of(who, type), LearntBy(who, type));
        // The copy works out what the progress means for the level; both results are then written
        // to the stored entry.
        skill.SetProgress(progress);
        (learnt.Level, learnt.Progress) = (skill.Level, skill.Progress);
        state.Keep(who);
    }

    private void Add(Fact fact, long amount)
    {
        var type = fact.Verb switch { Verb.Harvested => ESkillType.Farming, Verb.Landed => ESkillType.Fishing, _ => ESkillType.None };
        if (type == ESkillType.None || fact.Who.Kind != HolderKind.Character)
            return;

        // A copy of its own, so its level stays the old one after SetProgress and can be compared
        // with the new one below.
        var before = Of(fact.Who, type);
        // The amount is negative for a fact taken back. The notice below goes out only when the
        // level has risen.
        SetProgress(fact.Who, type, before.Progress + amount);
        if (Of(fact.Who, type).Level is var level && level > before.Level)
            players.FindCharacter(fact.Who.Id)?.Notify(ENotificationType.Success, type == ESkillType.Farming ? "_farmLearnt" : "_fishingLearnt", $"{level}");
    }

    private Learnt LearntBy(Holder who, ESkillType type)
    {
        // An entry is made on first use, even for reading, and starts at the lowest level.
        var all = state.Of(who).Get<LearntSkills>().All;
        if (!all.TryGetValue(type, out var learnt))
            all[type] = learnt = new();
        return learnt;
    }

    private sealed class LearntSkills
    {
        public Dictionary<ESkillType, Learnt> All { get; init; } = [];
    }

    private sealed class Learnt
    {
        public int Level { get; set; } = PlayerSkill.MinLevel;
        public long Progress { get; set; }
    }
}
