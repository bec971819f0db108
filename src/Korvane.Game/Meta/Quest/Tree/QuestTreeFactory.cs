/*
 * Turns a quest definition into a tree of nodes, depth first, and joins the ids on the way into
 * keys. BuildNode checks each quest before it goes down into the parts, and throws instead of
 * returning half a tree. The cycle check has to come before the descent, or the recursion would
 * not end.
 */
namespace Korvane.Game.Meta.Quest.Tree;

public static class QuestTreeFactory
{
    /// <exception cref="InvalidOperationException">The quest can't be played; the message says why.</exception>
    public static QuestTree Build(Quest? root) =>
        new(BuildNode(root ?? throw new InvalidOperationException("Quest tree root is null"), root.Id, null, []));

    private static QuestNode BuildNode(Quest quest, string key, QuestNode? parent, List<string> ancestorIds)
    {
        if (string.IsNullOrWhiteSpace(quest.Id))
            throw new InvalidOperationException($"Quest '{quest.Name}' has an empty Id (parent node '{parent?.Key ?? "<root>"}')");
        if (ancestorIds.Contains(quest.Id))
            throw new InvalidOperationException($"Quest tree '{ancestorIds[0]}' contains a cycle: '{quest.Id}' is its own ancestor");

        var node = new QuestNode(quest, key, parent);
        if (quest.SubQuests is not { Length: > 0 } parts)
            return node;
        // Only siblings are compared. The same quest may stand under two parents, since its keys
        // then differ.
        if (parts.OfType<Quest>().GroupBy(static part => part.Id).FirstOrDefault(static same => same.Count() > 1) is { } twins)
            throw new InvalidOperationException($"Quest '{key}' references sub quest '{twins.Key}' more than once, which collides on node key");

        // Holds the ids from the root down to here, not all that were seen. Taking the id off
        // again after the parts lets the quest appear in another branch.
        ancestorIds.Add(quest.Id);
        node.SetChildren([.. parts.Select((part, index) => part is null
            ? throw new InvalidOperationException($"Quest '{key}' has a null sub quest at index {index}")
            : BuildNode(part, QuestNodeKey.Combine(key, part.Id), node, ancestorIds))]);
        ancestorIds.RemoveAt(ancestorIds.Count - 1);
        return node;
    }
}
