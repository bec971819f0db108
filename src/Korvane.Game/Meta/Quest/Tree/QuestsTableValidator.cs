/*
 * Gathers what is wrong with a quest table as messages, so that one run can report many errors.
 * Validate looks at the table as a whole first, for null entries and for empty or repeated ids,
 * then lets ValidateTree build each story and check its nodes. It reads Quests and not QuestsById,
 * because making that dictionary would itself throw on null entries and repeated ids.
 */
using Korvane.Game.Meta.Quest.Handler;

namespace Korvane.Game.Meta.Quest.Tree;

/// <summary>Finds what would only be noticed by the player who gets there. The tests ask it about the content.</summary>
public static class QuestsTableValidator
{
    /// <summary>As much as the back end stores.</summary>
    public const int MaxNodeKeyLength = 191;

    public static IReadOnlyList<string> Validate(QuestsTable table)
    {
        List<string> errors = [.. table.Quests.Index().Where(static entry => entry.Item is null).Select(static entry => $"Quests table has a null entry at index {entry.Index}")];
        Quest[] quests = [.. table.Quests.OfType<Quest>()];
        errors.AddRange(quests.Where(static quest => string.IsNullOrWhiteSpace(quest.Id)).Select(static quest => $"Quest asset '{quest.Name}' has an empty Id"));
        errors.AddRange(quests.Where(static quest => !string.IsNullOrWhiteSpace(quest.Id)).GroupBy(static quest => quest.Id).Where(static same => same.Count() > 1)
            .Select(static same => $"Quest id '{same.Key}' is used by {same.Count()} assets: {string.Join(", ", same.Select(static quest => quest.Name))}"));
        foreach (var quest in quests)
            ValidateTree(quest, errors);
        return errors;
    }

    public static void ValidateTree(Quest root, List<string> errors)
    {
        // Stories that are only displayed are never built here, so neither their shape nor their
        // handlers are checked.
        if (root.IsDisplayOnly)
            return;

        QuestTree tree;
        try
        {
            tree = QuestTreeFactory.Build(root);
        }
        catch (InvalidOperationException e)
        {
            // The factory throws at the first flaw, so a story reports one such error per run, and
            // its nodes are checked only once it can be built.
            errors.Add(e.Message);
            return;
        }

        foreach (var node in tree.Nodes)
        {
            // The whole path counts, not the single id: "first_day/arrival/vera" takes 22
            // characters, so deep stories come near the limit even with short ids.
            if (node.Key.Length > MaxNodeKeyLength)
                errors.Add($"Quest node key '{node.Key}' is {node.Key.Length} characters long, which exceeds the persisted id limit of {MaxNodeKeyLength}");
            // A node with parts needs a handler that is composite. The reverse isn't checked: a
            // composite handler on a leaf gives no error.
            if (node.Quest.HandlerConfig is not { } handler)
                errors.Add($"Quest node '{node.Key}' has no HandlerConfig");
            else if (!node.IsLeaf && !IsComposite(handler))
                errors.Add($"Quest node '{node.Key}' has {node.Children.Count} sub quests but uses leaf handler {handler.GetType().Name}");
        }
    }

    public static bool IsComposite(QuestHandlerConfig handler) => handler is ICompositeQuestConfig;
}
