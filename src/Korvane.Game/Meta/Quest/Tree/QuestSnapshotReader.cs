using Korvane.Game.API.Response;

namespace Korvane.Game.Meta.Quest.Tree;

/// <summary>Turns stored rows into stories. Rows that make no sense are left out.</summary>
public static class QuestSnapshotReader
{
    public static IReadOnlyList<QuestTreeSnapshot> Read(IEnumerable<QuestsResponse?>? rows, QuestsTable table) =>
    [
        .. (rows ?? []).OfType<QuestsResponse>()
            .Where(row => !string.IsNullOrWhiteSpace(row.Id) && !IsLegacyNodeRow(row.Id, table))
            .GroupBy(static row => row.Id, static (_, same) => same.Last()) // the later row wins
            .GroupBy(static row => QuestNodeKey.GetRootId(row.Id))
            .Where(story => table.TryGetQuest(story.Key, out _))
            .Select(static story => new QuestTreeSnapshot(story.Key, [.. story.Select(ToNodeSnapshot)])),
    ];

    /// <summary>Once, parts of stories were stored under their own id alone.</summary>
    public static bool IsLegacyNodeRow(string? key, QuestsTable table) => QuestNodeKey.IsRoot(key) && table.IsSubQuest(key);

    public static QuestNodeSnapshot ToNodeSnapshot(QuestsResponse row) => new(row.Id!, row.Status, row.Value ?? QuestNode.UncapturedStartValue);
}
