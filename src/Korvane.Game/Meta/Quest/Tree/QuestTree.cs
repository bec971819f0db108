/*
 * Indexes the nodes of one story by key and moves their saved state in and out: Apply writes a
 * snapshot onto the nodes, ToSnapshot makes one from them, and Reset takes them back to the start.
 * The index is made once, in the constructor, so the children of the nodes have to be set before
 * that.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korvane.Game.Meta.Quest.Tree;

/// <summary>A story, as one player stands in it.</summary>
public sealed class QuestTree(QuestNode root)
{
    private readonly Dictionary<string, QuestNode> _nodesByKey = root.SelfAndDescendants().ToDictionary(static node => node.Key);

    public QuestNode Root => root;
    public string RootId => root.Key;

    /// <summary>Each before its parts.</summary>
    public IEnumerable<QuestNode> Nodes => _nodesByKey.Values;

    public bool TryGetNode(string? key, [NotNullWhen(true)] out QuestNode? node) => _nodesByKey.TryGetValue(key ?? "", out node);

    /// <summary>Returns the keys that the story doesn't have any more.</summary>
    public IReadOnlyList<string> Apply(QuestTreeSnapshot snapshot)
    {
        List<string> unknown = [];
        // Nodes that the snapshot doesn't name keep what they have, so this merges; call Reset
        // first for a clean start.
        foreach (var saved in snapshot.Nodes ?? [])
        {
            if (TryGetNode(saved.Key, out var node))
                (node.State, node.StartValue) = (saved.State, saved.StartValue);
            else
                unknown.Add(saved.Key);
        }

        return unknown;
    }

    /// <summary>
    /// Nodes in state None are left out, and Progress isn't saved: only state and start value
    /// survive the round trip.
    /// </summary>
    public QuestTreeSnapshot ToSnapshot() => new(RootId,
        [.. Nodes.Where(static node => node.State != EQuestState.None).Select(static node => new QuestNodeSnapshot(node.Key, node.State, node.StartValue))]);

    public void Reset()
    {
        foreach (var node in Nodes)
            (node.Handler, node.State, node.StartValue, node.Progress) = (null, EQuestState.None, QuestNode.UncapturedStartValue, 0);
    }
}

public sealed record QuestTreeSnapshot(string RootId, IReadOnlyList<QuestNodeSnapshot>? Nodes);

public sealed record QuestNodeSnapshot(string Key, EQuestState State, long StartValue = QuestNode.UncapturedStartValue);
