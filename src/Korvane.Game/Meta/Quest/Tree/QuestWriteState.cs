// Only a server that several worlds share asks for these.
namespace Korvane.Game.Meta.Quest.Tree;

/// <summary>What of a story is stored already, and what still waits to be.</summary>
public sealed class QuestWriteState
{
    public HashSet<string> PersistedKeys { get; } = [];
    public Dictionary<string, QuestNode> Dirty { get; } = [];
    public bool FlushScheduled { get; set; }
}
