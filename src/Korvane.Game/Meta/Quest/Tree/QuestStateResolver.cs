namespace Korvane.Game.Meta.Quest.Tree;

public static class QuestStateResolver
{
    /// <summary>A quest may stand in several stories: in progress anywhere counts most, then finished, then broken.</summary>
    public static EQuestState Fold(IEnumerable<KeyValuePair<string, QuestNodeState>> nodes, string? questId)
    {
        var folded = EQuestState.None;
        foreach (var (key, node) in nodes)
        {
            if (!QuestNodeKey.IsNodeOfQuest(key, questId))
                continue;
            if (node.State == EQuestState.InProgress)
                return EQuestState.InProgress;
            if (folded == EQuestState.None || node.State == EQuestState.Finished)
                folded = node.State;
        }

        return folded;
    }
}
