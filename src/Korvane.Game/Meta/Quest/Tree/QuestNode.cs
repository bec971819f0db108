using Korvane.Game.Meta.Quest.Handler;

namespace Korvane.Game.Meta.Quest.Tree;

/// <summary>One place in a story, as one player stands there.</summary>
public sealed class QuestNode(Quest quest, string key, QuestNode? parent)
{
    public const long UncapturedStartValue = -1;

    public Quest Quest => quest;
    public string Key => key;
    public QuestNode? Parent => parent;

    /// <summary>In the order of the quest's parts.</summary>
    public IReadOnlyList<QuestNode> Children { get; private set; } = [];

    public EQuestState State { get; set; }

    /// <summary>What was counted already when the node began.</summary>
    public long StartValue { get; set; } = UncapturedStartValue;

    public long Progress { get; set; }

    /// <summary>Null while nobody follows it.</summary>
    public QuestHandler? Handler { get; set; }

    public bool IsLeaf => Children.Count == 0;
    public int FinishedChildrenCount => Children.Count(static child => child.State == EQuestState.Finished);
    public bool AllChildrenFinished => !IsLeaf && FinishedChildrenCount == Children.Count;
    public QuestNode? FirstUnfinishedChild => Children.FirstOrDefault(static child => child.State != EQuestState.Finished);

    public void SetChildren(IReadOnlyList<QuestNode> children) => Children = children;

    /// <summary>Each before its parts.</summary>
    public IEnumerable<QuestNode> SelfAndDescendants() => Children.SelectMany(static child => child.SelfAndDescendants()).Prepend(this);
}
