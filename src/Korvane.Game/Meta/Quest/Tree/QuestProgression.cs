namespace Korvane.Game.Meta.Quest.Tree;

/// <summary>What whoever follows a quest by its parts does with one of them.</summary>
public enum QuestChildAction
{
    Skip = 0,
    Subscribe = 1,
    Start = 2,
    Resume = 3,
}

/// <summary>How a quest goes on over its parts, one after the other or side by side.</summary>
public static class QuestProgression
{
    public static QuestChildAction ResolveChildAction(QuestNode child) => child switch
    {
        { State: EQuestState.Finished } => QuestChildAction.Skip,
        { Handler: not null } => QuestChildAction.Subscribe,
        { State: EQuestState.InProgress } => QuestChildAction.Resume,
        _ => QuestChildAction.Start,
    };

    public static QuestNode? NextRowChild(QuestNode node) => node.FirstUnfinishedChild;
    public static bool IsRowComplete(QuestNode node) => node.FirstUnfinishedChild is null;
    public static bool IsParallelComplete(QuestNode node) => node.AllChildrenFinished;
    public static IReadOnlyList<QuestNode> PendingChildren(QuestNode node) => [.. node.Children.Where(static child => child.State != EQuestState.Finished)];
    public static QuestNode? SettledChild(QuestNode node) => node.Children.FirstOrDefault(static child => child.State is EQuestState.Finished or EQuestState.Broken);
}

/// <summary>Which step counts for a player who is in several stories: that of the last one.</summary>
public static class QuestActiveNode
{
    /// <summary>Empty for who is in none.</summary>
    public static string Resolve(IEnumerable<QuestTree> trees) =>
        trees.LastOrDefault(static tree => tree.Root.State == EQuestState.InProgress) is { } story ? ResolveDeepest(story.Root).Key : "";

    public static QuestNode ResolveDeepest(QuestNode node)
    {
        while (node.FirstUnfinishedChild is { } next)
            node = next;
        return node;
    }
}

/// <summary>For steps that count on from a number which was there before.</summary>
public static class MetricQuestMath
{
    public static long ResolveBaseline(long persistedStartValue, long currentMetric) => persistedStartValue >= 0 ? persistedStartValue : currentMetric;
    public static long Progress(long currentMetric, long startValue) => Math.Max(0, currentMetric - startValue);
    public static bool IsComplete(long currentMetric, long startValue, long minValue) => currentMetric - startValue >= minValue;
}
